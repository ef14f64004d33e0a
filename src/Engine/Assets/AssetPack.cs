using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>What each pack needs, directly and indirectly.</summary>
public sealed class PackManifest : Asset
{
    readonly Dictionary<string, string[]> needs;

    internal PackManifest(string json) => needs = JsonSerializer.Deserialize<Dictionary<string, string[]>>(json)!;

    public IReadOnlyList<string> DependenciesOf(string pack) => needs.GetValueOrDefault(pack, []);
}

public sealed class PendingAsset<T> : Pending where T : class
{
    readonly Task work;
    readonly Func<T?> finish;
    T? result;

    /// <param name="work">What can be done in the background.</param>
    /// <param name="finish">The rest, on the main thread.</param>
    internal PendingAsset(Task work, Func<T?> finish)
    {
        (this.work, this.finish) = (work, finish);
        work.ContinueWith(_ => MainThread.Post(() => Finish()), TaskScheduler.Default);
    }

    /// <summary>Read early, it completes the load on the spot.</summary>
    public T? Result => Finish();

    T? Finish()
    {
        if (Done) return result;
        work.Wait();
        result = finish();
        Done = true;
        return result;
    }
}

/// <summary>One zip file of assets, named by their lower-case full paths.</summary>
public sealed class AssetPack : EngineObject
{
    readonly ZipArchive zip;
    readonly Lock reading = new();
    readonly Dictionary<string, ZipArchiveEntry> entries = [];
    readonly Dictionary<(string, Type?), EngineObject> loaded = [];

    AssetPack(Stream file)
    {
        zip = new ZipArchive(file);
        foreach (var entry in zip.Entries) entries[entry.FullName] = entry;
    }

    /// <summary>The game's own file endings, each with one of ours.</summary>
    public static Dictionary<string, string> Endings { get; } = new()
    {
        [".prefab"] = ".tree.json",
        [".spriteatlas"] = ".atlas.json",
        [".asset"] = ".config.json",
        [".controller"] = ".anim.json",
        [".shader"] = ".shader.json",
        [".mat"] = ".mat.json",
    };

    internal IEnumerable<string> Names => entries.Keys;

    /// <summary>Null for a missing or damaged file.</summary>
    public static AssetPack? Open(string file)
    {
        var pack = Read(file);
        if (pack is not null) Assets.Enter(pack);
        return pack;
    }

    public static PendingAsset<AssetPack> OpenLater(string file)
    {
        var reading = Task.Run(() => Read(file));
        return new(reading, () =>
        {
            if (reading.Result is { } pack) Assets.Enter(pack);
            return reading.Result;
        });
    }

    /// <summary>No type takes whatever is there, a wrong one gives null.</summary>
    public EngineObject? Load(string path, Type? type = null)
    {
        path = NameOf(path);
        var part = path.IndexOf('#');
        if (part >= 0) return Load(path[..part], typeof(Atlas)) is Atlas atlas && type?.IsAssignableFrom(typeof(Sprite)) != false ? atlas.Find(path[(part + 1)..]) : null;
        if (Gone || !entries.ContainsKey(path)) return null;
        var key = (path, AssetReader.DependsOnType(path) ? type : null);
        if (!loaded.TryGetValue(key, out var asset))
        {
            try
            {
                asset = AssetReader.Read(this, path, type);
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                Log.Once(LogKind.Error, $"{path} cannot be read: {e.Message}");
            }
            if (asset is null) return null;
            lock (loaded) loaded[key] = asset;
        }
        return type?.IsInstanceOfType(asset) != false ? asset : null;
    }

    public T? Load<T>(string path) where T : EngineObject => Load(path, typeof(T)) as T;

    /// <summary>Pictures are decoded in the background, also those of other packs that the asset shows.</summary>
    public PendingAsset<EngineObject> LoadLater(string path, Type? type = null)
    {
        var name = NameOf(path).Split('#')[0];
        return new(Task.Run(() => Prepare(name, [])), () => Load(path, type));
    }

    /// <summary>With its assets, what still shows them draws nothing.</summary>
    public void Close(bool withAssets)
    {
        if (Gone) return;
        Gone = true;
        Assets.Leave(this);
        lock (reading) zip.Dispose();
        if (withAssets)
            foreach (var asset in loaded.Values) Assets.Discard(asset);
        loaded.Clear();
    }

    internal bool Has(string name) => entries.ContainsKey(name);

    internal bool IsLoaded(string name)
    {
        lock (loaded) return loaded.ContainsKey((name, null));
    }

    internal byte[] Bytes(string name)
    {
        // one stream reads the file
        lock (reading)
        {
            using var from = entries[name].Open();
            var bytes = new byte[entries[name].Length];
            from.ReadExactly(bytes);
            return bytes;
        }
    }

    internal string Text(string name)
    {
        var bytes = Bytes(name).AsSpan();
        return Encoding.UTF8.GetString(bytes.StartsWith(Encoding.UTF8.Preamble) ? bytes[3..] : bytes);
    }

    /// <summary>Lower case, with one of our endings.</summary>
    static string NameOf(string path)
    {
        var part = path.IndexOf('#');
        if (part >= 0) return NameOf(path[..part]) + path[part..];
        path = path.ToLowerInvariant();
        var dot = path.LastIndexOf('.');
        return dot >= 0 && Endings.TryGetValue(path[dot..], out var ours) ? path[..dot] + ours : path;
    }

    static AssetPack? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            return new AssetPack(File.OpenRead(file));
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Works in the background: touches nothing but pictures' pixels.</summary>
    void Prepare(string name, HashSet<string> done)
    {
        if (!done.Add(name) || !Has(name)) return;
        try
        {
            if (name.EndsWith(".png", StringComparison.Ordinal)) Pictures.Prepare(this, name);
            else if (name.EndsWith(".json", StringComparison.Ordinal))
                foreach (var other in AssetReader.Mentions(name, Text(name))) Assets.PackOf(other)?.Prepare(other, done);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or ObjectDisposedException or JsonException) { } // the load itself will tell
    }
}

/// <summary>Assets shipped with the program itself, by their names below the folder "builtin".</summary>
public static class BuiltIn
{
    const string Folder = "builtin$";

    public static T? Load<T>(string name) where T : EngineObject
    {
        pack = pack.OrNull() ?? AssetPack.Open($"{Device.ShippedFolder}/{Folder}.ab");
        if (pack is null) return null;
        name = $"{Folder}/{name}".ToLowerInvariant();
        foreach (var entry in pack.Names)
            if (entry.StartsWith(name, StringComparison.Ordinal) && entry.AsSpan(name.Length).StartsWith(".") && pack.Load<T>(entry) is { } found) return found;
        return null;
    }

    static AssetPack? pack;
}
