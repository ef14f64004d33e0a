using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;

namespace Corvel;

/// <summary>Brings the packs up to a version: finds out here what has changed, and fetches it in AssetBundleSystem.Packs.cs.</summary>
public sealed partial class AssetBundleSystem
{
    const int LARGEST_MANIFEST = 4 * 1024 * 1024;
    const string VERSION_INFO = FilePathHelper.VERSION_INFO;

    static AssetResManifest? _remote_manifest;

    readonly IAssetBundleManager _update_client;
    readonly string _temp_storage_path = FilePathHelper.PATCH_TEMP_ROOT_DIR;
    AssetResManifest? _local_manifest;
    Version _server_version = new(null);
    /// <summary>Empty for the game's own packs.</summary>
    string _module = "";

    static AssetBundleSystem() => FreshStart.Join(() => _remote_manifest = null);

    public AssetBundleSystem(IAssetBundleManager client)
    {
        _update_client = client;
        download_queue = new GameObject("res_downloader").Add<DownloadQueue>();
        download_queue.GameObject.KeepForever();
        download_queue.SetOwner(this);
        download_queue.SetMaxLoader(1);
    }

    string _storage_path => PatchInstaller.FolderOf(_module);

    public AssetResManifest? localManifest() => _local_manifest;

    public AssetResManifest? remoteManifest() => _remote_manifest;

    /// <summary>The local manifest is read anew: an update may have come since the last check.</summary>
    public void StartUpdateVersionFile(string version, string url)
    {
        _local_manifest = AssetResManifest.parseFile(FileUtil.getInstance().LoadStreamOrPatchTextAsset(VERSION_INFO));
        _module = "";
        Check(_local_manifest is null ? null : version, url);
    }

    /// <param name="local_manifest">Null: every version is newer.</param>
    public void StartUpdateVersionFile_Module(string version, string url, AssetResManifest? local_manifest, string packageName)
    {
        (_local_manifest, _remote_manifest, _module) = (local_manifest, null, packageName);
        Check(AssetResManifest.IsPlainName(packageName) ? version : null, url);
    }

    public void StartDownloadVersion(Component runner) => runner.StartRoutine(DownloadVersion(runner, _server_version));

    /// <summary>Bytes of the packs that have to be fetched.</summary>
    public float GetDownLoadResSize() => Compare().Update.Values.Sum(x => (float)x.size);

    public void Replaceversionfile()
    {
        if (!File.Exists(_temp_storage_path + VERSION_INFO)) return;
        Directory.CreateDirectory(_storage_path);
        File.Copy(_temp_storage_path + VERSION_INFO, _storage_path + VERSION_INFO, overwrite: true);
    }

    void Check(string? version, string url)
    {
        _try_cnt = 0;
        _download_fail_dic.Clear();
        if (PatchInstaller.IsPending) InstallLate();
        else if (string.IsNullOrWhiteSpace(url) || Version.Read(version) is not { } offered || !IsNew(offered)) _update_client.OnDontNeedUpdate();
        else
        {
            var folder = Join(url, offered.ver_str);
            offered.setPatchUrl(_module.Length == 0 ? folder : Join(folder, _module));
            _server_version = offered;
            _update_client.OnVersionFileNeedDownload(offered);
        }
    }

    bool IsNew(Version version) => _local_manifest is null || version.isNewerThan(_local_manifest.version);

    IEnumerator DownloadVersion(Component runner, Version version)
    {
        var size_m = version.getLength() / UpdateTalk.MEGABYTE;
        _update_client.OnDownloadStart(version);
        var download = new FileDownloader(LARGEST_MANIFEST) { OnProgress = (share, _, _) => _update_client.OnDownloadProgress(share, size_m * share, size_m) };
        yield return runner.StartRoutine(download.DownloadByWWW(AddressOf(VERSION_INFO)));
        if (download.FileData is not { } bytes) _update_client.OnDownloadVersionError(version, size_m);
        else if ((_remote_manifest = AssetResManifest.parseFile(bytes)) is null) _update_client.OnDownloadVersionError(version, 0);
        else if (!IsNew(_remote_manifest.version)) _update_client.OnDontNeedUpdate();
        else if (FileUtil.EmptyFolder(_temp_storage_path) && CreateFile(_temp_storage_path + VERSION_INFO, bytes)) _update_client.OnDownloadVersionSucc(version);
        else Fail("The manifest cannot be written");
    }

    (Dictionary<string, DownloadUnit> Update, Dictionary<string, DownloadUnit> Delete) Compare()
    {
        Dictionary<string, DownloadUnit> update = [], delete = [];
        if (_remote_manifest is null) return (update, delete);
        if (_local_manifest is null) _remote_manifest.getNeedUpdateAssetBundle(update);
        else _local_manifest.getNeedUpdateOrDeleteAssetBundle(_remote_manifest, update, delete);
        return (update, delete);
    }

    string AddressOf(string file) => Join(_server_version.getPatchUrl()!, file);

    static string Join(string url, string name) => url + (url.EndsWith('/') ? "" : "/") + Uri.EscapeDataString(name);
}
