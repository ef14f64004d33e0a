using System;
using System.Text.Json.Nodes;
using Corvel;

/// <summary>Asks whether this build may still be played. A service that does not answer turns nobody away.</summary>
public sealed class VersionUpdateManager : Singleton<VersionUpdateManager>
{
    const int REQUESTS = 3;

    Action? _start_loading;
    int _retry_times = REQUESTS;

    public void CheckForceUpgrade(Action start_loading)
    {
        (_start_loading, _retry_times) = (start_loading, REQUESTS);
        Ask();
    }

    void Ask() => GameService.CheckForceUpgrade(UpdateTalk.Form(PlatformHelper.GetU8Channel()), OnCheckForceUpgrade, RecheckForceUpgrade);

    void StartLoading()
    {
        var go_on = _start_loading;
        _start_loading = null;
        go_on?.Invoke();
    }

    void OnCheckForceUpgrade(JsonObject? data)
    {
        if (UpdateTalk.NumberOf(data, "need_upgrade") <= 0)
        {
            StartLoading();
            return;
        }
        ClientEventManager.Instance.Attach(ClientEventDef.CANCEL_UPGRADING_APP, OnCancelUpgradingApp, true);
        PopUpManager.Instance.AddPopUp(ForceUpgradeUIDialog.Instance, UpdateTalk.TextOf(data, "upgrade_url"));
    }

    void RecheckForceUpgrade(JsonObject data)
    {
        if (--_retry_times <= 0) StartLoading();
        else Ask();
    }

    void OnCancelUpgradingApp(object? data) => StartLoading();
}
