using System;
using System.IO;
using Engine;

namespace Corvel;

/// <summary>
/// Moves a verified update from the temporary folder into place. Nothing moves before the folder is marked complete, and every
/// step may be done again: whenever the process dies, the next start finishes the work before a pack opens.
/// </summary>
static class PatchInstaller
{
    /// <summary>Holds the name of the module that the packs belong to; nothing for the game's own.</summary>
    public const string MARK = "complete";

    static string Temp => FilePathHelper.PATCH_TEMP_ROOT_DIR;

    /// <summary>An update waits for its install, or is half installed.</summary>
    public static bool IsPending => File.Exists(Temp + MARK);

    public static string FolderOf(string module) => module.Length == 0 ? FilePathHelper.PATCH_GAME_RES_DIR : FilePathHelper.PATCH_GAME_RES_MODULE_DIR + module + "/";

    public static bool MarkComplete(string module) => FileUtil.getInstance().saveFileString(Temp + MARK, module);

    /// <summary>False when an update is still pending afterwards.</summary>
    public static bool Finish()
    {
        if (!IsPending) return true;
        try
        {
            // the manifest leaves last: without it only the mark is left to do
            if (AssetResManifest.parseFile(FileUtil.getInstance().loadFileString(Temp + FilePathHelper.VERSION_INFO)) is { } manifest)
                Move(manifest, FolderOf(File.ReadAllText(Temp + MARK)));
            Directory.Delete(Temp, recursive: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogKind.Error, $"The update cannot be installed. {e.Message}");
            return false;
        }
    }

    static void Move(AssetResManifest manifest, string into)
    {
        var packs = manifest.assets_version_info.assets;
        Directory.CreateDirectory(into);
        foreach (var name in packs.Keys)
            if (AssetResManifest.IsPlainName(name) && File.Exists(Temp + name)) File.Move(Temp + name, into + name, overwrite: true);
        foreach (var file in Directory.GetFiles(into))
            if (Path.GetFileName(file) is var name && name != FilePathHelper.VERSION_INFO && !packs.ContainsKey(name)) File.Delete(file);
        File.Move(Temp + FilePathHelper.VERSION_INFO, into + FilePathHelper.VERSION_INFO, overwrite: true);
    }
}
