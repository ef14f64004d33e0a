using System;
using Corvel;

/// <summary>
/// Shows one rewarded video at a time. Music and the automatic opening of chests rest meanwhile. Only who watches to the end is
/// rewarded.
/// </summary>
public sealed class AdManager : Singleton<AdManager>
{
    const string SCHEDULER_KEY_AD_MANAGER = "SCHEDULER_KEY_AD_MANAGER";
    const int COOL_DOWN = 5;

    static bool _nativeInitialized;

    Action? _successCallback, _failCallback;
    bool _videoPlayComplete;

    static AdManager() => FreshStart.Join(() => _nativeInitialized = false);

    /// <summary>Where the current video was asked for.</summary>
    public string adTypeId { get; private set; } = "";
    public string codeId { get; } = "0";
    public bool is_ad_showing { get; private set; }

    /// <summary>Seconds until the next video can be asked for.</summary>
    public int _cd { get; private set; }

    /// <summary>At every sign-in: a restart has taken the timer and all listeners away.</summary>
    public void Initialize()
    {
        Scheduler.Instance?.RegisterSecond(SCHEDULER_KEY_AD_MANAGER, CoolDown);
        if (!_nativeInitialized) PlatformHelper.InitAdSDK();
        _nativeInitialized = true;
        (_successCallback, _failCallback) = (null, null); // they belong to whoever played before
        Listen(ClientEventDef.ADSDK_LOAD_AD_FAIL, OnLoadFail);
        Listen(ClientEventDef.ADSDK_AD_COMPLETE, OnComplete);
        Listen(ClientEventDef.ADSDK_VIDEO_CLOSE, OnClose);

        static void Listen(string event_key, Action<object?> handler)
        {
            ClientEventManager.Instance.Detach(event_key, handler);
            ClientEventManager.Instance.Attach(event_key, handler);
        }
    }

    /// <summary>During the cool-down nothing happens, and neither action is ever called.</summary>
    /// <param name="name">Where the player watches it.</param>
    public void ShowAd(string name, Action? successCallback, Action? failCallback)
    {
        if (_cd >= 1) return;
        (adTypeId, _successCallback, _failCallback) = (name, successCallback, failCallback);
        (_cd, _videoPlayComplete, is_ad_showing) = (COOL_DOWN, false, true);
        PlatformHelper.LoadAd(codeId, name, 0, null, "default", 0);
        SoundManager.Instance.PauseAllMusic();
        if (UserChestManager.Instance.Is_Auto_Openning) UserChestManager.Instance.PauseDelegate();
    }

    /// <summary>The server counts what was watched, and what a card has spared the player.</summary>
    public void ServerStaisticCount() => GameService.ServerPost(ServerApi.SERVER_API_AD_WATCH);

    void CoolDown()
    {
        if (_cd > 0) _cd--;
    }

    void OnComplete(object? data) => _videoPlayComplete = true;

    void OnClose(object? data)
    {
        if (!_videoPlayComplete)
        {
            Fail();
            return;
        }
        ResumeGame();
        ClientEventManager.Instance.Update(ClientEventDef.WATCH_ADS, adTypeId);
        TADataSubmitUtils.SendAdView(adTypeId);
        var reward = _successCallback;
        _successCallback = null;
        reward?.Invoke();
        is_ad_showing = false;
        ServerStaisticCount();
    }

    void OnLoadFail(object? data)
    {
        Fail();
        CommonAlertUIDialog.ShowAlert(Lang.Get("AD_ERROR_TIP", "{error_code}", data as string), show_cancel: true);
    }

    void Fail()
    {
        ResumeGame();
        var action = _failCallback;
        _failCallback = null;
        action?.Invoke();
        is_ad_showing = false;
    }

    static void ResumeGame()
    {
        NetWaitingUI.Instance?.Hide();
        SoundManager.Instance.ResumeAllMusic();
        if (UserChestManager.Instance.Is_Auto_Openning) UserChestManager.Instance.ResumeDelegate();
    }
}
