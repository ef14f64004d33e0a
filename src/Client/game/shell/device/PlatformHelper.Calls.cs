using System.Text.Json.Nodes;
using Corvel;
using Corvel.Hotfix;
using Engine;

/// <summary>Whether and how the program ends after this frame.</summary>
public enum Leave { No, ForGood, ToStartAgain }

/// <summary>What the game asks of the device. Most of it exists on phones only and has a fixed answer here.</summary>
public sealed partial class PlatformHelper
{
    const string ACCOUNT_IS_BOUND = "account_is_bound";

    /// <summary>The program looks at it after every frame.</summary>
    public static Leave Leaving { get; private set; }

    public static string GetU8Channel() => "2";
    public static string GetRealU8Channel() => "2";
    public static string GetDeviceInfo() => """{"brand":"editor","model":"test","version":"test","os":"windows"}""";
    public static string GetDeviceOneUdidInfo() => """{"deviceDXUdid":"","deviceAndroidUdid":""}""";
    public static string GetSDKStatusInfo() => "Other Platform";
    public static string GetTADistinctID() => "testTADistinctID";
    public static string GetPresetProperties() => "";
    public static string GetAppFlyerID() => "";
    public static string GetGaid() => "test_gaid";
    public static string GetAdid() => "test_adid";
    public static string GetAndroidId() => "test_android_id";
    public static string GetPatchDir() => FilePathHelper.PATCH_BIN_TEMP_ROOT_DIR;

    /// <summary>Set by tests: no advert can be shown, and this is the device's reason.</summary>
    internal static string? Advert_Fault { get; set; }

    /// <summary>A desktop has none: new code comes as a new program.</summary>
    internal static IHotfixAdaptor? Patcher { get; set; }

    /// <summary>The key to this installation's account.</summary>
    public static string GetVantrelUuid() => Installation.Id;

    /// <summary>Whether nothing is left to ask the player for.</summary>
    public static bool CheckAndRequestPermissions() => true;

    /// <summary>Answers through <see cref="OnAccountLoginSuccess"/>. A name that somebody typed is no visitor's.</summary>
    public static void AccountLogin(string account)
    {
        TADataSubmitUtils.SendLoginProgress("login_u8_login_3");
        _last_account = account;
        var answer = new JsonObject { ["login_type"] = account == GetVantrelUuid() ? 0 : 1, ["account"] = account }.ToJsonString();
        MainThread.Post(() => Instance?.OnAccountLoginSuccess(answer));
    }

    public static void ShowAccountCenter() { }

    /// <summary>There is nothing outside to link with: the player agrees, and this machine remembers it.</summary>
    public static void BindAccount() => CommonConfirmUIDialog.Show(Lang.Get("UI_SOCIAL_LINK_TITLE"), Lang.Get("UI_SOCIAL_PRACTICE_LINK"), null, "", () =>
    {
        LocalSave.SetInt(ACCOUNT_IS_BOUND, 1);
        LocalSave.Save();
        Instance?.onAccountBindSuccess("");
    }, "");

    /// <param name="params_json">The order; what its "extension" says comes back with the answer.</param>
    public static void BuyItem(string params_json) => Till.Instance.Offer((JsonNode.Parse(params_json) as JsonObject)?["extension"]?.ToString() ?? "");

    public static void Resume(string paramsJson) { }
    public static void GetProductsInfo(int serverId) => Instance?.OnProductsInfoBack("");

    public static void InitAdSDK() { }

    /// <summary>Shows a card of the game's own. Like a video it always reports: its end, or that there was nothing to show.</summary>
    public static void LoadAd(string? code_id, string ad_type_id, int rit_scene, string? open_id, string reward_name, int reward_count) => MainThread.Post(() =>
    {
        if (Advert_Fault is { } fault) Instance?.OnLoadAdVideoFail(fault);
        else if (!AdvertCurtain.Open()) Instance?.OnLoadAdVideoFail("1");
    });

    public static void BlockPersonalizedAds(bool flag) { }

    public static bool IsOpenShowFAQ() => false;
    public static bool IsOpenConversation() => false;
    public static void ShowFAQ() { }
    public static void ShowConversation() { }
    public static void InitUserSurver(string role_id, string server_id, string callback_url) { }
    public static void OpenUserSurveyActivity() { }
    public static void GotoRatingAndReview() => Device.OpenAddress(Corvel.Settings.ratingUrl);
    /// <summary>On a desktop sharing is copying: the link, or a sentence about the game.</summary>
    public static void Share(string image_url)
    {
        CopyToClipboard(image_url != "" ? image_url : Lang.Get("SOCIAL_SHARE_SENTENCE"));
        Prompt.AutoAlert(Lang.Get("SOCIAL_SHARE_COPIED"));
        MainThread.Post(() => Instance?.OnShareSuccess(""));
    }
    public static void SendNotify(int type, string title, string sub_title, string content, long interval) { }
    public static void InitSDK() { }
    public static void OpenSetting() { }

    public static void CopyToClipboard(string content) => Device.Clipboard = content;

    /// <summary>The whole program, with the same command line.</summary>
    public static void RestartApplication() => Leaving = Leave.ToStartAgain;
    public static void ExitApplication() => Leaving = Leave.ForGood;
    public static void QuitApplication() => Leaving = Leave.ForGood;

    /// <param name="bin_file">A download whose length and checksum were right.</param>
    public static bool DoPatch(string bin_file, string patch_version) => HotfixComponent.Patch(patch_version, bin_file, null);
}
