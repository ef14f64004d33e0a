/*
 * Builds the JSON texts in which the game reports events and player data, and hands them to
 * Listener, one static callback. SendTAEvent goes out through SubmitTaUserInfo, SendAfEvent and
 * sendGameEvent through SubmitExtraData; the first argument tells the listener which of the two it
 * was. The three builders return at once when Listener is null, so the player and the managers are
 * not read then. The reset that this class joins to FreshStart clears Listener, which must be set
 * again afterwards.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Corvel;
using Vantrel;

/// <summary>What is reported: an event, or something about the player that is set, set once or added to.</summary>
public enum TAEventType { TYPE_TA_EVENT = 0, TYPE_TA_USER_SET = 1, TYPE_TA_USER_SETONCE = 2, TYPE_TA_USER_ADD = 3, TYPE_TA_UPDATE_EVENT = 7 }

/// <summary>Messages to the services that count how the game is played. On the desktop nobody listens, and nothing is put together.</summary>
public sealed partial class PlatformHelper
{
    static readonly JsonSerializerOptions _compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Hears the name and the text of each message. They name the account: never log or keep them.</summary>
    internal static Action<string, string>? Listener { get; set; }

    public static void SubmitTaUserInfo(string data) => Listener?.Invoke("submitTAUserInfo", data);
    public static void SubmitExtraData(string data) => Listener?.Invoke("submitExtraData", data);

    /// <summary>
    /// The data becomes JSON text first and is then set into the message as a string, so a receiver
    /// has to parse twice. The type travels as its number, 7 for TYPE_TA_UPDATE_EVENT.
    /// </summary>
    public static void SendTAEvent(TAEventType event_type, string event_name, IReadOnlyDictionary<string, string?> event_data)
    {
        if (Listener is null) return;
        SubmitTaUserInfo(Text(new JsonObject { ["eventType"] = (int)event_type, ["eventID"] = event_name, ["eventData"] = Text(event_data) }));
    }

    public static void SendAfEvent(string event_name, IReadOnlyDictionary<string, string?>? event_data, DataTypeDef data_type)
    {
        if (Listener is null) return;
        var player = User.Instance;
        // The coin amount is cut to an int unchecked: one beyond 2,147,483,647 wraps round instead
        // of throwing.
        SubmitExtraData(Text(new JsonObject
        {
            ["dataType"] = (int)data_type,
            ["serverId"] = player.Entry_Id,
            ["serverName"] = player.Entry_Name,
            ["roleId"] = OrElse(player.Uid, "0"),
            ["roleName"] = OrElse(player.Name, "unknown"),
            ["roleLevel"] = player.Level,
            ["moneyNum"] = unchecked((int)UserMoneyManager.Instance.GetMoney(MoneyType.Coin)),
            ["roleCreateTime"] = player.Create_Time,
            ["roleLevelUpTime"] = 0,
            ["vip"] = 0,
            ["eventID"] = event_name,
            ["eventData"] = Text(event_data),
        }));
    }

    public static void sendGameEvent(DataTypeDef dataType, IReadOnlyDictionary<string, string?>? event_data = null)
    {
        if (Listener is null) return;
        var player = User.Instance;
        var message = new JsonObject
        {
            ["dataType"] = (int)dataType,
            ["eventID"] = DataTypeAfUtil.GetAfID(dataType),
            ["eventData"] = Text(event_data),
            ["roleId"] = OrElse(player.Uid, "0"),
            ["roleName"] = OrElse(player.Name, "unknown"),
            ["roleLevel"] = player.Level,
            ["serverId"] = player.Entry_Id,
            ["serverName"] = player.Entry_Name,
        };
        // Must come before Text(message), because it adds to the same object and the text no
        // longer changes once made.
        _PackAIHelp(message);
        SubmitExtraData(Text(message));
    }

    /// <summary>What customer service sees of a player who asks for help.</summary>
    static void _PackAIHelp(JsonObject message)
    {
        message["userTags"] = $"Platform_GooglePlay,Language_{Lang.getLangType()}";
        message["customData"] = new JsonObject
        {
            ["client_version"] = VersionConfig.Instance.version.ToString(CultureInfo.InvariantCulture),
            ["total_charge"] = BuyManager.Instance.Total_Purchase.ToString(CultureInfo.InvariantCulture),
        };
    }

    /// <summary>
    /// Blank counts as missing too: a Uid of two spaces is reported as "0".
    /// </summary>
    static string OrElse(string text, string instead) => string.IsNullOrWhiteSpace(text) ? instead : text;

    static string Text(JsonObject message) => message.ToJsonString(_compact);

    /// <summary>
    /// No dictionary gives an empty text, an empty dictionary gives {}.
    /// </summary>
    static string Text(IReadOnlyDictionary<string, string?>? data) => data is null ? "" : JsonSerializer.Serialize(data, _compact);
}
