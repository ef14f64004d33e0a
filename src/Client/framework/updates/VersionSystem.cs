using System;
using System.Collections;
using Engine;

namespace Corvel;

/// <summary>Fetches a code patch that is newer than the running code, and keeps it only if it is the announced one.</summary>
public sealed class VersionSystem(IUpdateClient client, string running_version)
{
    static Version? _server_last_res_version;

    readonly Version _local_last_res_version = Version.Read(running_version) ?? new(null);

    static VersionSystem() => FreshStart.Join(() => _server_last_res_version = null);

    public static Version? GetServerLastResVersion() => _server_last_res_version;

    public Version localLastResVersion() => _local_last_res_version;

    public Version? serverLastResVersion() => _server_last_res_version;

    public void StartUpdateClient(string version, int length, string md5, string url, string file_path)
    {
        var is_offer = length > 0 && !string.IsNullOrWhiteSpace(url) && !string.IsNullOrWhiteSpace(md5);
        if (!is_offer || (_server_last_res_version = Version.Read(version)) is not { } patch || !patch.isNewerThan(_local_last_res_version))
        {
            client.OnDontNeedUpdate();
            return;
        }
        patch.setMD5(md5);
        patch.setLength(length);
        patch.setPatchUrl(url);
        patch.patch_path = file_path;
        client.OnWebPatchNeedDownload(patch);
    }

    public void StartDownload(Component runner) => runner.StartRoutine(DownloadPatch(runner, _server_last_res_version!));

    IEnumerator DownloadPatch(Component runner, Version patch)
    {
        var size_m = patch.getLength() / UpdateTalk.MEGABYTE;
        client.OnDownloadStart(patch);
        var download = new FileDownloader(patch.getLength()) { OnProgress = (share, _, _) => client.OnDownloadProgress(patch, share, size_m * share, size_m) };
        yield return runner.StartRoutine(download.DownloadByWWW(patch.getPatchUrl()!));
        if (download.FileData is { } bytes && IsAnnounced(patch, bytes) && Save(patch, bytes)) client.OnAllUpdateSucc(patch.patch_path, patch.ver_str);
        else client.OnDownloadError(patch, size_m);
    }

    static bool IsAnnounced(Version patch, byte[] bytes) =>
        bytes.Length == patch.getLength() && Encryption.md5(bytes).Equals(patch.getMd5(), StringComparison.OrdinalIgnoreCase);

    bool Save(Version patch, byte[] bytes)
    {
        client.OnDownloadSucc(patch);
        return FileUtil.getInstance().saveFile(patch.patch_path, bytes);
    }
}
