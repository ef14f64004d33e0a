using System;
using System.Text.Json.Nodes;
using Corvel;

/// <summary>Asks which version of the packs is current, and where it lies. Once a process; without an answer nothing goes on.</summary>
public sealed class RemoteVersionManager : Singleton<RemoteVersionManager>
{
    Action? _onGetVersionSucc;
    bool _have_get_version;
    string _version = "", _patch_url = "";

    public string GetRemoteVersion() => _version;

    public string GetPatchUrl() => _patch_url;

    public void InitGetRemoteVersion(Action getVersionSucc)
    {
        _onGetVersionSucc = getVersionSucc;
        if (_have_get_version) getVersionSucc();
        else InitGetRemoteVersionImpl();
    }

    void InitGetRemoteVersionImpl() => GameService.CheckVersion(UpdateTalk.Form(PlatformHelper.GetRealU8Channel()), OnReply, _ => OfferRetry());

    void OnReply(JsonObject? reply)
    {
        if (reply is null || !reply.ContainsKey("version") || !reply.ContainsKey("patch_url"))
        {
            OfferRetry();
            return;
        }
        (_version, _patch_url) = (UpdateTalk.TextOf(reply, "version"), UpdateTalk.TextOf(reply, "patch_url"));
        _have_get_version = true;
        _onGetVersionSucc?.Invoke();
    }

    void OfferRetry() => UpdateTalk.OfferRetry(UpdateTalk.NO_ANSWER, InitGetRemoteVersionImpl);
}
