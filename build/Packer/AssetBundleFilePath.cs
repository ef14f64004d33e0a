using System;
using System.Collections.Generic;
using System.IO;

namespace Corvel;

/// <summary>Names the packs of a folder of assets. The game looks for them by rules of its own, which must agree.</summary>
public static class AssetBundleFilePath
{
    const string Layouts = "Assets/Res/BundleRes/UIPrefabs/";

    /// <summary>Each pack once, in the order of the files.</summary>
    public static List<string> GetPackName_AB(string root)
    {
        var names = new List<string>();
        if (root.Length == 0) return names;
        var files = new List<string>();
        GetFliesRecursion(files, root, ".meta");
        foreach (var file in files)
        {
            var name = GetAssetBundleName(root, file).Replace('/', '_');
            if (name.Length > 0 && !names.Contains(name)) names.Add(name);
        }
        return names;
    }

    /// <summary>With "/" between the folders; empty for files that are no assets.</summary>
    public static string GetAssetBundleName(string root, string file) => Path.GetExtension(file) is ".meta" or ".DS_Store"
        ? ""
        : NameOf($"{root.Replace('\\', '/').TrimEnd('/')}/{Path.GetRelativePath(root, file).Replace('\\', '/')}");

    /// <summary>A folder's own files come before those of its subfolders.</summary>
    public static void GetFliesRecursion(List<string> files, string folder, string skipped_extension)
    {
        foreach (var file in Directory.GetFiles(folder))
            if (Path.GetExtension(file) != skipped_extension) files.Add(file);
        foreach (var below in Directory.GetDirectories(folder)) GetFliesRecursion(files, below, ".meta");
    }

    public static string GetModuleDirName(string root, string path)
    {
        path = path.Replace('\\', '/');
        path = path[(path.IndexOf(root, StringComparison.Ordinal) + root.Length)..];
        return path[..path.IndexOf('/')];
    }

    /// <summary>One pack for each file below "@", one for all below "$", one for each folder of screens, else one for each folder.</summary>
    internal static string NameOf(string path)
    {
        string pack;
        if (path.Contains('@')) pack = path.LastIndexOf('.') is >= 0 and var dot ? path[..dot] : path;
        else if (path.Contains('$')) pack = path[..(path.LastIndexOf('$') + 1)];
        else if (path.Contains(Layouts, StringComparison.Ordinal)) pack = Layouts + GetModuleDirName(Layouts, path);
        else pack = path[..Math.Max(0, path.LastIndexOf('/'))];
        return (pack + ".ab").ToLowerInvariant();
    }
}
