using Corvel;
using Engine;
using Vantrel;

/// <summary>
/// Runs the game for as long as the process lives: brings up the loading scene, notices when the player was away for long, and
/// restarts the game in place.
/// </summary>
public sealed class GameRunner : SingletonBehaviour<GameRunner>
{
    /// <summary>Seconds away after which the server's data is too old to go on with.</summary>
    const int LONGEST_ABSENCE = 600;

    bool _is_real;

    /// <summary>Off: the loading scene asks for no update.</summary>
    public bool Enable_Update { get; set; } = true;

    public GameObject? mManagement { get; private set; }

    /// <summary>Puts the boot object on the stage. The server's address must be known by now.</summary>
    public static void Begin() => BuiltIn.Load<GameObject>("Management")?.Clone();

    protected override void WhenWoken()
    {
        base.WhenWoken();
        FrameRateUtils.InitializeFrameRate();
        Device.KeepAwake = true;
        TouchScreenEffect.Initialize();
        TADataSubmitUtils.SendLoginProgress("login_u8_init_1");
        var loading = LoadingUIScene.Instance;
        if (loading is not null) PicturesAhead.Prepare(loading.GameObject, int.MaxValue); // the first frame shows them all
        SceneManager.Instance.PushScene(loading);
        mManagement = GameObject.Find("Management");
        mManagement?.KeepForever();
        App.FocusChanged += OnFocus;
        App.Resting += OnResting;
    }

    protected override void EachFrame()
    {
        UserOnlineTimeManager.Instance.Update();
        FishOprManager.Instance.Update();
    }

    protected override void WhenDestroyed()
    {
        App.FocusChanged -= OnFocus;
        App.Resting -= OnResting;
        base.WhenDestroyed();
        ObjectDelayDestroyManager.Instance.Clear();
    }

    /// <summary>Restarts the game after a long absence, and says so.</summary>
    public bool CheckNeedReLoad()
    {
        if (TimeUtil.Now - LocalTimeUtils.GetLocalSaveTime() < LONGEST_ABSENCE) return false;
        PlatformHelper.RestartGame();
        return true;
    }

    /// <summary>Takes the game down and loads it again, as whoever is signed in then. The order matters.</summary>
    public void RestartGame()
    {
        PopUpManager.Instance.Clear();
        SoundManager.Instance.StopCurrentBgMusic();
        CoroutineRunner.Instance?.StopRoutines(); // the one that called this, too
        AssetBundleManager.Instance?.Stop();
        UpdateClient.Instance?.StopRoutines();
        Scheduler.Instance?.RemoveAll();
        RedDotManager.Instance?.Clear();
        ParticleEffectManager.Instance.DestroyAllPool();
        LayerManager.Instance.Clear();
        EventStopLayerManager.Instance.SwitchState(false); // whoever wanted it on is gone
        if (TouchScreenEffect.Instance.OrNull() is { } sparkle) sparkle.Enabled = false;
        NotifyService.Instance.Destroy();
        ClientEventManager.Instance.DetachAll();
        ClientEventListener.Instance?.RegisterEvent();
        GameObjectPoolManager.Instance.DestroyAllPool();
        GameSingletonService.Instance.ClearGameSingleton();
        CommonConfirmUIDialog.Clear();
        GameService.BeginSession();
        UITemplate.Standing<LoadingUIScene>()?.GameObject.DestroyNow(); // loading itself can be restarted
        SceneManager.Instance.ReplaceScene(LoadingUIScene.Instance);
    }

    static void OnResting()
    {
        GameObjectPoolManager.Instance.DestroyUnused();
        ScrollCellSourcePool.Instance.DestroyUnused();
    }

    internal void OnFocus(bool has_focus)
    {
        if (GameGlobal.Is_Switching_Account) return;
        if (!has_focus)
        {
            LocalTimeUtils.SyncLocalSaveTime();
            _is_real = true;
        }
        else if (_is_real)
        {
            _is_real = false;
            if (!CheckNeedReLoad()) LocalTimeUtils.SyncServerTime();
        }
    }
}
