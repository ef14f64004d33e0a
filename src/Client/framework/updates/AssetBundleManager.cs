/*
 * Leads one update check from the version file to the installed packs and reports the outcome to
 * the caller's callback. CheckVersion starts AssetBundleSystem, which calls back the On methods
 * here; they drive UpdateTalk and begin the next step. A failed version file is tried again
 * without asking, while a later failure offers the player a retry.
 */
using System;
using Corvel;
using Engine;
using Version = Corvel.Version;

/// <summary>The update of the packs as the player meets it: a prompt, a bar, and an alert when it fails.</summary>
public sealed class AssetBundleManager : SingletonBehaviour<AssetBundleManager>, IAssetBundleManager
{
    const int MANIFEST_ATTEMPTS = 3;
    /// <summary>The prompt names so many bytes more than the packs have.</summary>
    const int ADDED_BYTES = 36_200_000;

    Action<UpdateState>? _on_update_succ;
    int _try_download_version_file_cnt;
    string _version = "", _patch_url = "";

    /// <summary>
    /// Made at first use, because it needs this object, which a field initializer cannot pass.
    /// </summary>
    AssetBundleSystem _asset_bundle_system => field ??= new(this);

    public string GetRemoteVersion() => _version;

    public string GetRemotePatchUrl() => _patch_url;

    public void CheckVersion(Action<UpdateState> on_update_succ)
    {
        // Ends an earlier check first, so that its answers do not reach the new callback.
        Stop();
        (_on_update_succ, _try_download_version_file_cnt) = (on_update_succ, 0);
        CheckVersionImpl();
    }

    /// <summary>Ends the check that runs; it reports nothing.</summary>
    public void Stop()
    {
        StopRoutines();
        _asset_bundle_system.Stop();
    }

    public void OnVersionFileNeedDownload(Version version) => _asset_bundle_system.StartDownloadVersion(this);

    public void OnDownloadStart(Version version) { }

    public void OnDownloadVersionError(Version version, float max_size_m)
    {
        _try_download_version_file_cnt++;
        CheckVersionImpl();
    }

    public void OnDownloadVersionSucc(Version version)
    {
        // A retry after failed packs starts again with all attempts.
        _try_download_version_file_cnt = 0;
        UpdateTalk.Announce(version, _asset_bundle_system.GetDownLoadResSize() + ADDED_BYTES, () =>
        {
            TADataSubmitUtils.SendLoginProgress("login_download_res_7");
            _asset_bundle_system.StartDownloadRes();
        });
    }

    public void OnDownloadProgress(float progress, float m, float max_size_m) => UpdateTalk.ShowProgress(progress, m, max_size_m);

    public void OnDownloadError(string msg)
    {
        Log.Write(LogKind.Error, $"The update has failed: {msg}");
        UpdateTalk.OfferRetry(UpdateTalk.NO_ANSWER, CheckVersionImpl);
    }

    public void OnAllUpdateSucc()
    {
        UpdateTalk.Complete();
        // With a restart pending, the running game has already read packs that the update
        // replaces, so this step is left out.
        if (!_asset_bundle_system.Needs_Restart) FilePathHelper.InitPatchDict();
        _on_update_succ?.Invoke(_asset_bundle_system.Needs_Restart ? UpdateState.NEED_RESTART : UpdateState.UPDATE_SUCCEED);
    }

    public void OnDontNeedUpdate()
    {
        UpdateTalk.Complete();
        _on_update_succ?.Invoke(UpdateState.DO_NOT_NEED_UPDATE);
    }

    void CheckVersionImpl()
    {
        // Counts 0, 1 and 2 each start a download; after the third failure the caller is told that
        // no update is needed and can go on.
        if (_try_download_version_file_cnt >= MANIFEST_ATTEMPTS)
        {
            _on_update_succ?.Invoke(UpdateState.DO_NOT_NEED_UPDATE);
            return;
        }
        (_version, _patch_url) = (RemoteVersionManager.Instance.GetRemoteVersion(), RemoteVersionManager.Instance.GetPatchUrl());
        _asset_bundle_system.StartUpdateVersionFile(_version, _patch_url);
    }
}
