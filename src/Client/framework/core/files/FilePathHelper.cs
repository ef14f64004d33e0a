using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;

namespace Corvel;

/// <summary>Where things stand on the device, and which packs an update has replaced.</summary>
public sealed partial class FilePathHelper
{
    internal const string MANIFEST = "AssetsBundle", VERSION_INFO = "assets_version_info.txt";

    static readonly HashSet<string> patch_ab_path_dict = [];
    static readonly Dictionary<string, string> patch_module_ab_path_dict = [];
    static FilePathHelper? _instance;

    static FilePathHelper() => FreshStart.Join(() =>
    {
        ForgetPatches();
        (_instance, Was_Damaged) = (null, false);
    });

    /// <summary>The installed update was unsound, and thrown away.</summary>
    public static bool Was_Damaged { get; private set; }

    /// <summary>Grows whenever other packs may have come.</summary>
    internal static int UpdateCount { get; private set; }

    public static FilePathHelper getInstance() => _instance ??= new FilePathHelper();

    public static string getResFolderRW() => Device.DataFolder;
    public static string RW_ROOT_DIR => getResFolderRW() + "/";
    public static string BASE_VERSION_FILE => RW_ROOT_DIR + "base_version";
    public static string PATCH_ROOT_DIR => RW_ROOT_DIR + "patch/";
    public static string PATCH_TEMP_ROOT_DIR => RW_ROOT_DIR + Settings.Joined + "patch_temp/";
    public static string PATCH_BIN_TEMP_ROOT_DIR => RW_ROOT_DIR + "patch_bin_temp/";
    public static string PATCH_AB_ROOT_DIR => RW_ROOT_DIR + Settings.Joined + "ab_patch/";
    /// <summary>Packs that an update brought, with their manifest.</summary>
    public static string PATCH_GAME_RES_DIR => PATCH_AB_ROOT_DIR + "bundleres/";
    public static string PATCH_GAME_RES_MODULE_DIR => PATCH_AB_ROOT_DIR + "module/";
    public static string UPDATE_VERSION_FILE => PATCH_ROOT_DIR + "update_version.txt";
    public static string EXTRA_RES_DIR => PATCH_ROOT_DIR + "extra_res/";
    public static string PersistentPath => RW_ROOT_DIR;
    public static string WebPersistentPath => "file://" + RW_ROOT_DIR;

    /// <summary>The packs that came with the program.</summary>
    public static string GetPlatformStreamingPath(bool useForWWW = false) => Device.ShippedFolder + "/";

    /// <summary>The file of a pack. It need not exist.</summary>
    public static string GetFilePathAbsolute(string bundleName)
    {
        if (patch_module_ab_path_dict.TryGetValue(bundleName, out var module)) return PATCH_GAME_RES_MODULE_DIR + module.ToLowerInvariant() + "/" + bundleName;
        return (patch_ab_path_dict.Contains(bundleName) ? PATCH_GAME_RES_DIR : GetPlatformStreamingPath()) + bundleName;
    }

    public static string GetManifestAssetBundleFullPath() =>
        (!PatchInstaller.IsPending && File.Exists(PATCH_GAME_RES_DIR + MANIFEST) ? PATCH_GAME_RES_DIR : GetPlatformStreamingPath()) + MANIFEST;

    /// <summary>The replaced copy of a file; empty when there is none.</summary>
    public static string GetPatchFilePath(string asset_name)
    {
        if (patch_ab_path_dict.Contains(asset_name)) return PATCH_GAME_RES_DIR + asset_name;
        var parts = asset_name.Split('/');
        if (parts.Length < 2) return "";
        var module = parts[^2].ToLowerInvariant();
        return patch_module_ab_path_dict.ContainsValue(module) ? PATCH_GAME_RES_MODULE_DIR + module + "/" + parts[^1] : "";
    }

    /// <summary>
    /// Looks up what updates have replaced. A program at least as new as the update throws the update away. What can't be read
    /// or deleted is not used, nor is an update that is half installed.
    /// </summary>
    public static void InitPatchDict()
    {
        UpdateCount++;
        ForgetPatches();
        try
        {
            if (!Directory.Exists(PATCH_GAME_RES_DIR) || PatchInstaller.IsPending) return;
            var manifest = AssetResManifest.parseFile(FileUtil.getInstance().LoadPatchTextAsset(VERSION_INFO));
            var files = Directory.GetFiles(PATCH_GAME_RES_DIR);
            var fits = manifest is null || new Version(Device.Facts.AppVersion).isOlderThan(manifest.version) && IsWhole(manifest);
            Was_Damaged = fits && File.Exists(PATCH_GAME_RES_DIR + VERSION_INFO) && !IsSound(manifest);
            if (!fits || Was_Damaged)
            {
                // the manifest goes last: old packs without one would be used at the next start
                foreach (var file in files)
                    if (Path.GetFileName(file) != VERSION_INFO) File.Delete(file);
                Directory.Delete(PATCH_GAME_RES_DIR, recursive: true);
                return;
            }
            foreach (var file in files) patch_ab_path_dict.Add(Path.GetFileName(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Write(LogKind.Error, $"The updated packs cannot be used, the shipped ones serve. {e.Message}");
        }
    }

    public static void InitModulePatchDict() { }

    public static void InitSingleModulePatchDict(string moduleName) { }

    /// <summary>An update holds only what differed from the program of its day. Beside another program it may lack packs.</summary>
    static bool IsWhole(AssetResManifest update)
    {
        Dictionary<string, DownloadUnit> differing = [];
        AssetResManifest.parseFile(FileUtil.getInstance().loadFileString(GetPlatformStreamingPath() + VERSION_INFO))?.getNeedUpdateOrDeleteAssetBundle(update, differing, []);
        return differing.Keys.All(x => File.Exists(PATCH_GAME_RES_DIR + x));
    }

    static bool IsSound(AssetResManifest? update) => update is not null
        && update.assets_version_info.assets.AsParallel().All(x => x.Value is null || !File.Exists(PATCH_GAME_RES_DIR + x.Key) || x.Value.IsIn(PATCH_GAME_RES_DIR + x.Key));

    static void ForgetPatches()
    {
        patch_ab_path_dict.Clear();
        patch_module_ab_path_dict.Clear();
    }
}
