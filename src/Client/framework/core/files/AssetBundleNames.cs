using System;

namespace Corvel;

/// <summary>Which pack holds an asset. The packer names them by rules of its own; a test keeps both alike.</summary>
public sealed partial class FilePathHelper
{
    const string LAYOUTS = "Assets/Res/BundleRes/UIPrefabs/";

    /// <summary>
    /// A path with "@" is a pack of its own, one with "$" shares a pack up to its last "$", layouts share one for each module
    /// folder, and all else one for each folder.
    /// </summary>
    public static string AssetBundlePathToName(string assetPath)
    {
        if (assetPath.Contains('@')) return PackName(assetPath.LastIndexOf('.') is >= 0 and var dot ? assetPath[..dot] : assetPath);
        if (assetPath.LastIndexOf('$') is >= 0 and var end) return PackName(assetPath[..(end + 1)]);
        if (assetPath.Contains(LAYOUTS)) return PackName(LAYOUTS + GetUIModuleDirName(assetPath));
        var folder = assetPath[..Math.Max(assetPath.LastIndexOf('/'), 0)];
        while (folder.Contains("//")) folder = folder.Replace("//", "/");
        return PackName(folder.TrimEnd('/'));
    }

    /// <summary>The folder that follows "UIPrefabs/"; empty for other paths.</summary>
    public static string GetUIModuleDirName(string full_path)
    {
        var start = full_path.IndexOf(LAYOUTS, StringComparison.Ordinal);
        if (start < 0) return "";
        var below = full_path[(start + LAYOUTS.Length)..];
        return below[..below.IndexOf('/')].ToLowerInvariant();
    }

    static string PackName(string path) => path.Replace('/', '_').ToLowerInvariant() + ".ab";
}
