using System;
using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using Corvel;
using Engine;

/// <summary>How a shared picture was received.</summary>
public sealed record ShareResult(bool succ, string msg);

/// <summary>
/// The game's door to the device it runs on. Here stands what the device reports, always on the main thread; what the game asks
/// of it stands in the other files of this class.
/// </summary>
public sealed partial class PlatformHelper : SingletonBehaviour<PlatformHelper>
{
    const string KEY_FIRST_OPEN = "first_open";

    static readonly Wait _before_restart = Wait.Seconds(1);
    static string _last_account = "";

    static PlatformHelper() => FreshStart.Join(() =>
    {
        (_last_account, isSdkInit, waitForLogin) = ("", false, false);
        (Leaving, Listener, Advert_Fault, Patcher) = (Leave.No, null, null, null);
    });

    /// <summary>The device is ready for a sign-in.</summary>
    public static bool isSdkInit { get; private set; }
    /// <summary>Somebody wanted to sign in before that.</summary>
    public static bool waitForLogin { get; set; }

    /// <summary>A desktop is ready once the first frame has been drawn.</summary>
    protected override void WhenStarted() => MainThread.Post(() => OnSdkInitSuccess(""));

    public void OnSdkInitSuccess(string text)
    {
        isSdkInit = true;
        if (waitForLogin)
        {
            AccountLogin(GetVantrelUuid());
            waitForLogin = false;
        }
        if (EncryptLocalSave.GetInt(KEY_FIRST_OPEN, 0) != 0) return;
        SendAfEvent("first_open", null, DataTypeDef.TYPE_OTHER_EVENT);
        SendAfEvent("open_complete", null, DataTypeDef.TYPE_OTHER_EVENT);
        EncryptLocalSave.SetInt(KEY_FIRST_OPEN, 1);
    }

    public void OnSDKInitFailed(string text) { }

    /// <param name="text">An object with "account" and "login_type"; 0 is a visitor.</param>
    public void OnAccountLoginSuccess(string text)
    {
        if (!Read(text, out var account)) return;
        if (account is null)
        {
            AccountLogin(_last_account);
            return;
        }
        if (KindOf(account) is not { } login_type) return;
        Take(account, login_type);
        Raise(ClientEventDef.ACCOUNT_LOGIN_SUCCESS);
    }

    public void OnAccountLoginFail(string text) =>
        CommonAlertUIDialog.ShowAlert(text, Lang.Get("RETRY"), () => AccountLogin(_last_account), false, null);

    public void OnAccountLoginSuccessImpl() { }

    /// <summary>The player took another account outside the game.</summary>
    public void OnSwitchAccount(string text)
    {
        TADataSubmitUtils.SendLogout_role();
        if (!Read(text, out var account) || account is null || KindOf(account) is not { } login_type) return;
        PreSwitchAccount();
        Take(account, login_type);
        RestartGame();
    }

    public void OnSwitchAccountCallbackImpl() => RestartGame();

    public void OnLogout(string text) => RestartGame();

    public void onAccountBindSuccess(string text)
    {
        User.Instance.Is_Visitor = false;
        Raise(ClientEventDef.UPDATE_SOCIAL);
    }

    public void OnIntoGameBack(string text) => Raise(ClientEventDef.ALLOW_TO_ENTER_GAME);
    public void OnResume(string text) => Raise(ClientEventDef.APP_RESUME, text);
    public void OnRequestPermissionsResult(string text) => Raise(ClientEventDef.REQUEST_PERMISSIONS_RESULT, text);

    public void OnBuyItemSuccess(string text) => BuyManager.Instance.onBuyCallback(text);
    public void OnBuyItemFail(string text) => BuyManager.Instance.OnBuyItemFail(text);
    public void OnBuyItemCancel(string text) => BuyManager.Instance.OnBuyItemCancel(text);
    public void OnBuyItemUnknow(string text) => BuyManager.Instance.OnBuyItemUnknow(text);
    public void OnReSumeSuccess() { }
    public void OnProductsInfoBack(string text) => Raise(ClientEventDef.GET_PRODUCTS_INFO_SUCCESS, text);

    public void OnLoadAdVideoFail(string text) => Raise(ClientEventDef.ADSDK_LOAD_AD_FAIL, text);
    public void OnAdVideoPullSucceed(string text) => Raise(ClientEventDef.ADSDK_PULL_SUCCEED, text);
    public void OnAdVideoComplete(string text) => Raise(ClientEventDef.ADSDK_AD_COMPLETE, text);
    public void OnRewardVideoAdSkipped(string text) => Raise(ClientEventDef.ADSDK_VIDEO_SKIPPED, text);
    public void OnAdVideoClose(string text) => Raise(ClientEventDef.ADSDK_VIDEO_CLOSE, text);

    public void OnReceiveFcmInfo(string text) => Raise(ClientEventDef.GET_FCM_INFO, text);
    public void OnInitUserSurver(string text) => Raise(ClientEventDef.REFRESH_USER_SURVEY_STATE, text);
    public void OnAdidBack(string text) => Raise(ClientEventDef.GET_ADJUST_ID_SUCCESS, text);
    public void OnShareSuccess(string text) => Raise(ClientEventDef.FACEBOOK_SHARE, new ShareResult(true, text));
    public void OnShareFailed(string text) => Raise(ClientEventDef.FACEBOOK_SHARE, new ShareResult(false, text));

    /// <summary>Forgets the player, but not the device: the game loads again and signs in anew.</summary>
    public static void RestartGame()
    {
        CoroutineRunner.Instance?.StartRoutine(Restart());

        static IEnumerator Restart()
        {
            yield return _before_restart;
            GameRunner.Instance?.RestartGame();
        }
    }

    public static void PreSwitchAccount()
    {
        GameGlobal.Is_Switching_Account = true;
        User.Instance.Clear();
    }

    /// <summary>False for a text that is no JSON; the account is null for JSON of another kind.</summary>
    static bool Read(string text, out JsonObject? account)
    {
        account = null;
        if (text.Length == 0) return true;
        try
        {
            account = JsonNode.Parse(text) as JsonObject;
            return true;
        }
        catch (JsonException)
        {
            Log.Write(LogKind.Error, "The device reported an account that cannot be read."); // without the text: it names the account
            return false;
        }
    }

    static int? KindOf(JsonObject account)
    {
        if (account["login_type"] is JsonValue value && value.TryGetValue(out int login_type)) return login_type;
        Log.Write(LogKind.Error, "The device reported an account without its kind.");
        return null;
    }

    static void Take(JsonObject account, int login_type)
    {
        var player = User.Instance;
        player.Is_Visitor = login_type == 0 && !LocalSave.HasKey(ACCOUNT_IS_BOUND);
        player.Passport = account["account"]?.ToString() ?? "";
        player.Login_Type = login_type;
        GameGlobal.SetLastPassport(player.Passport, login_type);
    }

    static void Raise(string event_key, object? data = null) => ClientEventManager.Instance.Update(event_key, data);
}
