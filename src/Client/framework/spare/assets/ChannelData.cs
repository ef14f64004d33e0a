/*
 * Plain holders for a channel's settings and for the outcome of a version check, without logic:
 * strings start empty instead of null, numbers at zero and flags at false.
 */
namespace Corvel;

/// <summary>A shop that carries the game, and what it offers.</summary>
public sealed class ChannelData
{
    public string channel_name { get; set; } = "";
    public string channel_code { get; set; } = "";
    public string channel_subcode { get; set; } = "";
    public string last_client_version { get; set; } = "";
    public string last_res_version { get; set; } = "";
    public string patch_url_root { get; set; } = "";
    public string android_apk_url { get; set; } = "";
    public string ios_ipa_url { get; set; } = "";
}

/// <summary>What a channel's newest version asks of this program.</summary>
public sealed class VersionResultInfo
{
    /// <summary>
    /// This and the next property also stand in ChannelData; nothing here copies them, so whoever
    /// fills this object sets both.
    /// </summary>
    public string last_res_version { get; set; } = "";
    public string last_client_version { get; set; } = "";
    public string patch_url { get; set; } = "";
    public string app_url { get; set; } = "";
    public int patch_size { get; set; }
    public string patch_md5 { get; set; } = "";
    /// <summary>
    /// Independent of the next flag: both may be true, and neither is derived from the addresses or
    /// the size.
    /// </summary>
    public bool is_need_download_app { get; set; }
    public bool is_need_download_res { get; set; }
    public string login_server_address { get; set; } = "";
    public int include_server_type { get; set; }
}
