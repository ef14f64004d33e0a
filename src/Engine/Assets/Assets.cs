using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>All open packs, by what they hold.</summary>
static class Assets
{
    static readonly Dictionary<string, AssetPack> Holders = [];

    /// <summary>How many loads are still busy in the background.</summary>
    internal static int Reading;

    internal static void Reset()
    {
        Holders.Clear();
        TreeReader.Reset();
        BuiltIn.Reset();
    }

    internal static void Opened(AssetPack pack)
    {
        foreach (var name in pack.Names) Holders[name] = pack;
    }

    internal static void Closed(AssetPack pack)
    {
        foreach (var name in pack.Names)
            if (Holders.GetValueOrDefault(name) == pack) Holders.Remove(name);
    }

    /// <summary>By full path, in all open packs; "path#name" is a sprite of an atlas.</summary>
    internal static EngineObject? Find(string path, Type? type)
    {
        var sprite = path.IndexOf('#', StringComparison.Ordinal);
        var name = NameOf(sprite < 0 ? path : path[..sprite]);
        if (Holders.TryGetValue(name, out var pack))
        {
            if (sprite < 0) return pack.Load(name, type);
            if ((pack.Load(name) as Atlas)?.Find(path[(sprite + 1)..]) is { } found) return found;
        }
        Log.Once(LogKind.Warning, $"No open pack holds {path}");
        return null;
    }

    /// <summary>The name of an entry: lower case, with one of our endings.</summary>
    internal static string NameOf(string path)
    {
        var name = path.ToLowerInvariant();
        var dot = name.LastIndexOf('.');
        return dot > name.LastIndexOf('/') && AssetPack.Endings.TryGetValue(name[dot..], out var ending) ? name[..dot] + ending : name;
    }
}
