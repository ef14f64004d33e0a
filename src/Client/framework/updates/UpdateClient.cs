using System;
using System.Text.Json.Nodes;
using Corvel;
using Corvel.Hotfix;
using ServerCommon;
using Version = Corvel.Version;

/// <summary>Hands a patch of the game's code to the machine's patcher. A machine without one, such as a desktop, asks for none.</summary>
public sealed class UpdateClient : SingletonBehaviour<UpdateClient>, IUpdateClient
{
    const string DAMAGED = "UPDATE_ALERT_UNZIP_ERROR";

    Action<UpdateState>? OnUpdateSucc;

    /// <summary>Off when the player has just agreed to the packs of the same version.</summary>
    public bool need_show_tip { get; set; } = true;

    VersionSystem _version_system => field ??= new(this, HotfixComponent.GetVersion());

    /// <summary>Length and checksum prove nothing where the reply itself can be forged on its way.</summary>
    static bool IsServiceTrusted => Uri.TryCreate(GameCommonGlobal.checkVersionUrl, UriKind.Absolute, out var uri) && (uri.IsLoopback || uri.Scheme == Uri.UriSchemeHttps);

    public void CheckVersion(Action<UpdateState> OnUpdateSucc)
    {
        StopRoutines();
        this.OnUpdateSucc = OnUpdateSucc;
        if (HotfixComponent._ADAPTOR is null || !IsServiceTrusted) OnDontNeedUpdate();
        else GameService.CheckVersion(UpdateTalk.Form(PlatformHelper.GetRealU8Channel()), _OnCheckVersionSucc, _OnCheckVersionError);
    }

    public void OnWebPatchNeedDownload(Version version)
    {
        if (need_show_tip && version.getLength() >= UpdateTalk.PROMPT_FROM) UpdateTalk.Announce(version, version.getLength(), Download);
        else Download();
    }

    public void OnDownloadStart(Version version) { }

    public void OnDownloadProgress(Version version, float progress, float m, float max_size_m) => UpdateTalk.ShowProgress(progress, m, max_size_m);

    public void OnDownloadSucc(Version version) { }

    /// <summary>A restart without the patch would only fetch it again, for ever.</summary>
    public void OnAllUpdateSucc(string file_name, string version)
    {
        UpdateTalk.Complete();
        if (PlatformHelper.DoPatch(file_name, version)) OnUpdateSucc?.Invoke(UpdateState.NEED_RESTART);
        else OfferRetry(DAMAGED);
    }

    public void OnDontNeedUpdate()
    {
        UpdateTalk.Complete();
        OnUpdateSucc?.Invoke(UpdateState.DO_NOT_NEED_UPDATE);
    }

    public void OnDownloadError(Version version, float max_size_m) => OfferRetry(DAMAGED);

    public void OnWebPatchInfoError() => OfferRetry("UPDATE_ALERT_PATCH_NOT_FOUND");

    void _OnCheckVersionError(JsonObject error) => OfferRetry(UpdateTalk.NO_ANSWER);

    void _OnCheckVersionSucc(JsonObject? reply)
    {
        var version = UpdateTalk.TextOf(reply, "version");
        if (!AssetResManifest.IsPlainName(version) || !Array.TrueForAll(["url", "length", "md5"], reply!.ContainsKey))
        {
            OnDontNeedUpdate();
            return;
        }
        // a folder that cannot be made shows when the patch is saved
        var folder = FilePathHelper.PATCH_BIN_TEMP_ROOT_DIR + version + "/";
        if (FileUtil.EmptyFolder(FilePathHelper.PATCH_BIN_TEMP_ROOT_DIR)) FileUtil.EmptyFolder(folder);
        _version_system.StartUpdateClient(version, UpdateTalk.NumberOf(reply, "length"), UpdateTalk.TextOf(reply, "md5"), UpdateTalk.TextOf(reply, "url"), folder + "patch.bin");
    }

    void Download()
    {
        TADataSubmitUtils.SendLoginProgress("login_download_script_8");
        _version_system.StartDownload(this);
    }

    void OfferRetry([TextKey] string text_key) => UpdateTalk.OfferRetry(text_key, () => CheckVersion(OnUpdateSucc!));
}
