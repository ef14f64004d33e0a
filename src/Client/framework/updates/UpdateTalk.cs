using System;
using System.Globalization;
using System.Text.Json.Nodes;
using Corvel;
using ServerCommon;

/// <summary>What the steps of the update chain have in common: their question to the service, and what they tell the player.</summary>
static class UpdateTalk
{
    public const float MEGABYTE = 1_024_000;
    /// <summary>From this many bytes on the player is told before a download.</summary>
    public const int PROMPT_FROM = 5_120_000;
    public const string NO_ANSWER = "UPDATE_ALERT_CHECK_WEB_DATA_ERROR";

    public static object Form(string channel_id) => new { VersionConfig.Instance.version, os = Platform.getDeviceType(), channel_id };

    /// <summary>Empty for what is absent or null.</summary>
    public static string TextOf(JsonObject? reply, string key) => reply?[key]?.ToString() ?? "";

    /// <summary>Written as a number or as a text; 0 for anything else.</summary>
    public static int NumberOf(JsonObject? reply, string key) =>
        int.TryParse(TextOf(reply, key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static void OfferRetry([TextKey] string text_key, Action retry) => CommonAlertUIDialog.ShowAlert(Lang.Get(text_key), Lang.Get("RETRY"), retry);

    public static void Announce(Corvel.Version version, float bytes, Action download)
    {
        var size = (bytes / MEGABYTE).ToString("F2", CultureInfo.InvariantCulture) + "M";
        var text = Lang.Get("UPDATE_ALERT_NEED_DOWNLOAD_PATCH", "{version}", version.ver_str, "{size}", size);
        CommonAlertUIDialog.ShowAlert(text, Lang.Get("ALERT_CONFIRM"), download);
    }

    public static void ShowProgress(float progress, float m, float max_size_m) =>
        ClientEventManager.Instance.Update(ClientEventDef.APP_UPDATE_PROGRESS, new LoadingProgressData(progress, m, max_size_m));

    public static void Complete() => ClientEventManager.Instance.Update(ClientEventDef.APP_UPDATE_COMPLETE);
}
