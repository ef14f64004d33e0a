using System.IO;

namespace Engine;

/// <summary>Assets shipped with the program itself, in a pack of their own.</summary>
public static class BuiltIn
{
    const string Folder = "builtin$/";

    static AssetPack? pack;

    internal static void Reset() => pack = null;

    /// <summary>By name without an ending, such as "Prefabs/PopUpLayer".</summary>
    public static T? Load<T>(string name) where T : EngineObject
    {
        pack ??= AssetPack.Open(Path.Combine(Device.ShippedFolder, "builtin$.ab"));
        if (pack is null) return null;
        var start = Folder + name.ToLowerInvariant() + ".";
        foreach (var entry in pack.Names)
            if (entry.StartsWith(start, System.StringComparison.Ordinal) && pack.Load<T>(entry) is { } asset) return asset;
        return null;
    }
}
