/*
 * Leads from the first picture to the main scene. OnShowScene starts listening and asks for
 * permissions; their answer leads to the account login, and its success to BeginLoading, which
 * resets the stages and starts the update chain. That chain ends in LoadAssets, after which
 * LoginManager signs the player in and calls StartLoadingAssetOver when all data is there. Leave
 * then covers the screen and changes the scene. The bar is drawn only from LoadingDataManager,
 * whenever its event comes.
 */
using System.Collections;
using System.Globalization;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The first scene of every start. It signs the player in and fetches what the game needs; one bar shows how far it is.</summary>
public sealed partial class LoadingUIScene : LoadingUISceneGen
{
    const string KEY_REMEMBER_ACCOUNT = "remember_account";
    /// <summary>
    /// Counted after the spaces at both ends are cut off.
    /// </summary>
    const int SHORTEST_ACCOUNT = 6;

    static readonly Wait _cover_wait = Wait.Seconds(1);

    /// <summary>
    /// Begun in OnAssetsLoaded and waited for in Leave; stays null if there is no main scene.
    /// </summary>
    PicturesAhead? _main_pictures;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_ige_logo.GameObject.Active = c_ige_quick_logo.GameObject.Active = c_fx_gamename.GameObject.Active = false;
        c_ige_discount.GameObject.Active = true;
        c_button_customer.GameObject.Active = PlatformHelper.IsOpenConversation();
    }

    public override void OnShowScene()
    {
        base.OnShowScene();
        // Listening begins before CheckPermissions at the end, because the answers to permissions
        // and login come as these events.
        ListenWhileShown(ClientEventDef.REQUEST_PERMISSIONS_RESULT, OnPermissions);
        ListenWhileShown(ClientEventDef.ACCOUNT_LOGIN_SUCCESS, OnAccountLogin);
        ListenWhileShown(ClientEventDef.APP_LOADING_UPDATE_PROGRESS, ShowProgress);
        c_text_version.Text = "Version:" + VersionText(VersionConfig.Instance.version);
        Lang.initialize();
        DirtyWordHelper.Initialize();
        SoundManager.Instance.Init();
        ShowProgress(null);
        CheckPermissions();
    }

    public override void OnHideScene()
    {
        // Before the destruction, or an event could still reach controls that are gone.
        StopListeningWhileShown();
        GameObject.Destroy();
    }

    /// <summary>The game is loaded: a gust of leaves covers the change to the main scene.</summary>
    public void StartLoadingAssetOver() => CoroutineRunner.Instance?.StartRoutine(Leave());

    /// <summary>For developers, who sign in by name.</summary>
    public void ShowLoginPanel()
    {
        c_panel_login.GameObject.Active = true;
        c_panel_loading.GameObject.Active = false;
        c_input_passport.Text = EncryptLocalSave.GetString(KEY_REMEMBER_ACCOUNT, "");
    }

    /// <summary>A point behind each of the first three digits.</summary>
    internal static string VersionText(long version)
    {
        var text = version.ToString(CultureInfo.InvariantCulture);
        // From the back to the front, so that a point set already does not shift the next place:
        // 10203 becomes 102.03, then 10.2.03, then 1.0.2.03. No point is set at the very end: 12
        // becomes 1.2.
        for (var i = 3; i >= 1; i--)
            if (text.Length > i) text = text.Insert(i, ".");
        return text;
    }

    protected override void _OnClickButton_Customer()
    {
        PlayClick();
        if (PlatformHelper.isSdkInit) PlatformHelper.ShowConversation();
    }

    protected override void _OnClickButton_login()
    {
        PlayClick();
        var account = c_input_passport.Text.Trim();
        if (account.Length < SHORTEST_ACCOUNT)
        {
            Prompt.AutoAlert("Input OpenID (at least 6 characters)");
            return;
        }
        c_panel_login.GameObject.Active = false;
        // Remembered before the login is tried, so the name is there again even if that fails.
        EncryptLocalSave.SetString(KEY_REMEMBER_ACCOUNT, account);
        LogIn(account);
    }

    void CheckPermissions()
    {
        TADataSubmitUtils.SendLoginProgress("login_check_permission_2");
        // True goes on at once; otherwise the same handler is called by
        // REQUEST_PERMISSIONS_RESULT.
        if (PlatformHelper.CheckAndRequestPermissions()) OnPermissions(null);
    }

    /// <summary>
    /// The result is not looked at: the start goes on whatever the player has answered.
    /// </summary>
    void OnPermissions(object? result)
    {
        TADataSubmitUtils.SendLoginProgress("login_check_permission_over");
        c_panel_login.GameObject.Active = false;
        // The flag stays up until LoginManager.OnSignedIn clears it.
        if (!GameGlobal.Is_Switching_Account)
        {
            LogIn(PlatformHelper.GetVantrelUuid());
            return;
        }
        User.Instance.UpdateLastPassport(); // the device has signed the other account in already
        BeginLoading();
    }

    static void LogIn(string account)
    {
        // Before the SDK is ready nothing is sent; only the flag is raised.
        if (PlatformHelper.isSdkInit) PlatformHelper.AccountLogin(account);
        else PlatformHelper.waitForLogin = true;
    }

    void OnAccountLogin(object? data)
    {
        NetWaitingUI.Instance?.Hide();
        BeginLoading();
    }

    void BeginLoading()
    {
        c_panel_login.GameObject.Active = false;
        c_panel_loading.GameObject.Active = true;
        // The chain must stand before CheckRemoteVersion, whose steps report to it. It is built
        // anew each time, which puts the bar back to 0.
        LoadingDataManager.Instance.Initialize();
        CheckRemoteVersion();
    }

    void LoadAssets()
    {
        TADataSubmitUtils.SendLoginProgress("login_loading_res_9");
        if (TouchScreenEffect.Instance.OrNull() is { } sparkle) sparkle.Enabled = true;
        var loading = LoadingDataManager.Instance;
        // Brings the chain to the asset stage, from whichever earlier one it stands in, before the
        // loader reports its first share.
        loading.UpdateLoadingState(LoadingState.Loading_Asset, LoadingUpdateState.None, 0);
        CommonAssetLoaderManager.Instance.LoadModules(OnAssetsLoaded,
            share => loading.UpdateLoadingState(LoadingState.Loading_Asset, LoadingUpdateState.Loading_Asset, share));
        PlatformHelper.sendGameEvent(DataTypeDef.TYPE_DEVICE_LOADING_START);
    }

    void OnAssetsLoaded()
    {
        LoadingDataManager.Instance.UpdateLoadingState(LoadingState.Loading_Asset, LoadingUpdateState.Loading_Asset_Over, 0);
        // The report above moves the chain on to the login stage; the sign-in starts only if it
        // did, since its own reports are counted there.
        if (!LoadingDataManager.Instance.IsLoadingAssetFinish) return;
        // Begun here so that the pictures can load during the sign-in.
        if (MainUIScene.Instance is { } main) _main_pictures = PicturesAhead.Prepare(main.GameObject);
        LoginManager.Instance.SignInPassport(StartLoadingAssetOver);
        PlatformHelper.sendGameEvent(DataTypeDef.TYPE_DEVICE_LOADING_SUCCESS);
    }

    /// <summary>
    /// The effect gets a second before the field is set up behind it, and the field another one.
    /// Only then are the pictures of the main scene waited for, so the change takes two seconds or
    /// more.
    /// </summary>
    IEnumerator Leave()
    {
        c_fx_ui_water02.GameObject.Active = false;
        c_fx_ui_water01.GameObject.Active = true;
        yield return _cover_wait;
        AvatarFieldManager.Instance?.Initialize();
        if (AvatarFieldManager.Standing is { } stage) PicturesAhead.Prepare(stage.GameObject, int.MaxValue); // it is drawn at once
        yield return _cover_wait;
        yield return _main_pictures;
        TADataSubmitUtils.SendLoginProgress("login_enter_game_13");
        SceneManager.Instance.ReplaceScene(MainUIScene.Instance);
        PlatformHelper.SendAfEvent("enter_game", null, DataTypeDef.TYPE_OTHER_EVENT);
    }

    /// <summary>
    /// Takes nothing from the event and reads the manager instead, so it can also be called with
    /// null for the first drawing.
    /// </summary>
    void ShowProgress(object? data)
    {
        var progress = LoadingDataManager.Instance.Progress_Data;
        c_image_progress_bar_fill.FillAmount = progress.percent;
        c_text_progress_value.Text = progress.progressStr;
        var fill = c_image_progress_bar_fill.RectTransform;
        // The bird sits at the end of the filled part: with a left edge of -200, a width of 400
        // and a share of 0.7 its X is 80. Its height is kept.
        c_image_bird.RectTransform.AnchoredPosition = c_image_bird.RectTransform.AnchoredPosition with { X = fill.CornerLow.X + fill.Rect.Width * progress.percent };
    }
}
