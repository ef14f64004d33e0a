/*
 * Runs the checks that come before the assets, each handing the next one on as a callback. A step
 * reports its stage first, so the bar follows, and then asks the manager in charge. A failed check
 * is asked again, and a finished update restarts the program.
 */
using Corvel;

/// <summary>The update chain: version, forced upgrade, packs, code. Each step calls the next; the last one loads the assets.</summary>
public sealed partial class LoadingUIScene
{
    void CheckRemoteVersion()
    {
        TADataSubmitUtils.SendLoginProgress("login_check_remote_version_4");
        // Without a runner, or with updates off, the checks are skipped; the asset report in
        // LoadAssets then drops their stages.
        if (GameRunner.Instance is { Enable_Update: true }) RemoteVersionManager.Instance.InitGetRemoteVersion(InitCheckVersionUpdate);
        else LoadAssets();
    }

    void InitCheckVersionUpdate()
    {
        LoadingDataManager.Instance.UpdateLoadingState(LoadingState.Loading_Force_Upgrade, LoadingUpdateState.None, 0);
        TADataSubmitUtils.SendLoginProgress("login_check_forceupgrade_5");
        VersionUpdateManager.Instance.CheckForceUpgrade(CheckAssetBundle);
    }

    void CheckAssetBundle()
    {
        LoadingDataManager.Instance.UpdateLoadingState(LoadingState.Loading_Hot_Update, LoadingUpdateState.None, 0);
        TADataSubmitUtils.SendLoginProgress("login_check_res_version_6");
        AssetBundleManager.Instance?.CheckVersion(OnCheckAssetBundle);
    }

    void OnCheckAssetBundle(UpdateState state)
    {
        // A failure repeats the pack check without a limit; states other than these two lead on to
        // the code.
        if (state == UpdateState.NEED_RESTART) PlatformHelper.RestartApplication();
        else if (state == UpdateState.UPDATE_FAILED) CheckAssetBundle();
        else
        {
            // True only if the packs were already up to date.
            UpdateClient.Instance?.need_show_tip = state == UpdateState.DO_NOT_NEED_UPDATE;
            CheckVersion();
        }
    }

    void CheckVersion() => UpdateClient.Instance?.CheckVersion(OnCheckVersion);

    void OnCheckVersion(UpdateState state)
    {
        // Only DO_NOT_NEED_UPDATE leads on to the assets; states not named here do nothing.
        if (state == UpdateState.NEED_RESTART) PlatformHelper.RestartApplication();
        else if (state == UpdateState.UPDATE_FAILED) CheckVersion();
        else if (state == UpdateState.DO_NOT_NEED_UPDATE) LoadAssets();
    }
}
