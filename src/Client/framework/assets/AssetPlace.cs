using System;
using System.Collections.Generic;

namespace Corvel;

/// <summary>Where an asset stands: the name of its pack, and its own name in there.</summary>
readonly record struct AssetPlace(string Pack, string Name)
{
    static readonly Dictionary<string, AssetPlace> _known = [];

    static AssetPlace() => FreshStart.Join(() => _known.Clear());

    /// <summary>Paths come with single and with doubled slashes for the same file.</summary>
    public static AssetPlace Of(string path)
    {
        if (_known.TryGetValue(path, out var place)) return place;
        var plain = path;
        while (plain.Contains("//", StringComparison.Ordinal)) plain = plain.Replace("//", "/", StringComparison.Ordinal);
        return _known[path] = new(PackOf(plain), plain.ToLowerInvariant());
    }

    static string PackOf(string path)
    {
        try
        {
            return FilePathHelper.AssetBundlePathToName(path);
        }
        catch (ArgumentOutOfRangeException)
        {
            return path; // a layout outside all module folders: no pack bears this name
        }
    }
}
