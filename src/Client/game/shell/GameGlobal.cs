/*
 * Holds, in static properties, what is known of the current run: the last account, the version
 * answer, the request path and the settings the server sends. Other code writes some of them
 * directly, while the account, the real-name state and the settings change only through methods
 * here. UnpackSetting copies the settings it recognises, one key at a time. Forget, handed to
 * FreshStart, puts every stored value back to its start.
 */
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;

/// <summary>Values of this run that many ask for. A restart keeps them.</summary>
public static class GameGlobal
{
    /// <summary>
    /// Runs before the first use of any member, so Forget has joined before a value can be set.
    /// </summary>
    static GameGlobal() => FreshStart.Join(Forget);

    /// <summary>Whom the phone's account layer signed in last.</summary>
    public static string Last_Passport { get; private set; } = "";
    public static int Last_Login_Type { get; private set; }

    public static MsgVersionInfo? Msg_Version_Info { get; set; }
    /// <summary>Stands before the path of every request; empty until the sign-in begins.</summary>
    public static string Server_Url { get; set; } = "";
    public static bool Is_Switching_Account { get; set; }
    /// <summary>The announcement of this sign-in, to be read again.</summary>
    public static string Annc_Text { get; set; } = "";

    public static string FB_URL { get; private set; } = "";
    public static string RENAME_CONSUME { get; private set; } = "";
    /// <summary>What the first, second ... change of name costs.</summary>
    public static List<ThingBase>? ACCOUNT_RENAME_COST_THING_LIST { get; private set; }
    public static int GUILD_ACCELERATE_ADD_EXP { get; private set; }

    public static string Customer_Text { get; set; } = "";
    public static long Server_Version { get; set; }
    public static bool Is_SDK_Inited { get; set; }
    public static bool Is_Realname_Verified { get; private set; }
    public static bool Is_Adult { get; private set; }

    /// <summary>
    /// These three are read from GameCommonGlobal on each access and store nothing here, so Forget
    /// need not touch them.
    /// </summary>
    public static string Request_Url => GameCommonGlobal.requestUrl;
    public static string Check_Force_Upgrade_Url => GameCommonGlobal.checkForceUpgradeUrl;
    public static string Check_Version_Url => GameCommonGlobal.checkVersionUrl;

    public static void SetLastPassport(string passport, int login_type) => (Last_Passport, Last_Login_Type) = (passport, login_type);

    public static void UpdateRealNameInfo(bool is_varified, bool isAdult) => (Is_Realname_Verified, Is_Adult) = (is_varified, isAdult);

    /// <summary>
    /// Without a version answer the left side is null, which equals no server type, so the result
    /// is false.
    /// </summary>
    public static bool IsReviewServer() => Msg_Version_Info?.server_type == ServerType.Review;

    /// <summary>Takes over the server's settings. What it does not name stays as it was.</summary>
    public static void UnpackSetting(MsgGameGlobalList? msg_list)
    {
        // A null message or a null list counts as empty. If a key comes twice, the later entry
        // wins.
        foreach (var setting in msg_list?.list ?? [])
        {
            switch (setting.key_name)
            {
                case "fb_url":
                    FB_URL = setting.value;
                    break;
                case "rename_consume":
                    RENAME_CONSUME = setting.value;
                    // The raw text and the parsed list come from the same value and must change
                    // together.
                    ACCOUNT_RENAME_COST_THING_LIST = ThingFactory.ParseList(setting.value);
                    break;
                case "guild_accelerate_help_add_exp":
                    // Spaces around the number and a sign are accepted, separators are not: "12"
                    // gives 12, while "1,000" is logged and the old value stays.
                    if (int.TryParse(setting.value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var exp)) GUILD_ACCELERATE_ADD_EXP = exp;
                    else Log.Write(LogKind.Error, $"{setting.key_name} is no number: {setting.value}");
                    break;
            }
        }
    }

    public static string GetUserDevice()
    {
        var device = PlatformHelper.GetVantrelUuid();
        // The saved name is read only when the device gives a blank one. If both are blank, the
        // device's blank value is returned as it is, so callers must expect that.
        return string.IsNullOrWhiteSpace(device) && LocalSave.GetString("USER_UUID_CACHE") is var kept && !string.IsNullOrWhiteSpace(kept) ? kept : device;
    }

    /// <summary>
    /// A new property with a setter must be added here too, or its value would outlive the reset.
    /// </summary>
    static void Forget()
    {
        (Last_Passport, Last_Login_Type, Msg_Version_Info, Server_Url, Is_Switching_Account, Annc_Text) = ("", 0, null, "", false, "");
        (FB_URL, RENAME_CONSUME, ACCOUNT_RENAME_COST_THING_LIST, GUILD_ACCELERATE_ADD_EXP) = ("", "", null, 0);
        (Customer_Text, Server_Version, Is_SDK_Inited, Is_Realname_Verified, Is_Adult) = ("", 0, false, false, false);
    }
}
