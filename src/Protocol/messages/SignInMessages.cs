using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;

namespace ProtobufLibrary;

/// <summary>The login host's version answer.</summary>
[ProtoContract]
public partial class MsgVersionInfo : IMessage
{
    /// <summary>Review (2) marks a review server.</summary>
    [ProtoMember(1)] public ServerType server_type { get; set; }
    [ProtoMember(2)] public int res_veison { get; set; }
    [ProtoMember(3)] public AppUpdateStatus app_update_status { get; set; }
    /// <summary>When not empty and different from the built-in login host, it becomes the login host for the rest of the login chain.</summary>
    [ProtoMember(5)] public string login_url { get; set; } = "";
    [ProtoMember(6)] public string app_link { get; set; } = "";
    [ProtoMember(7)] public List<string> cdn_urls { get; set; } = [];
}

/// <summary>The game setting answer.</summary>
[ProtoContract]
public partial class MsgVersionMain : IMessage
{
    /// <summary>The account may enter while the game is closed.</summary>
    [ProtoMember(1)] public bool in_white_list { get; set; }
    [ProtoMember(2)] public MsgGameSetting? game_setting { get; set; }
}

/// <summary>Maintenance state of the game.</summary>
[ProtoContract]
public partial class MsgGameSetting : IMessage
{
    [ProtoMember(1)] public int open_time { get; set; }
    /// <summary>
    /// true: the game is closed for maintenance; unless white-listed the client shows the maintenance dialog with tips and goes no further.
    /// </summary>
    [ProtoMember(2)] public bool close { get; set; }
    /// <summary>Maintenance text.</summary>
    [ProtoMember(3)] public string tips { get; set; } = "";
}

/// <summary>The passport sign-in answer with the server list.</summary>
[ProtoContract]
public partial class MsgPassportSignInResult : IMessage
{
    [ProtoMember(1)] public MsgPassport? passport { get; set; }
    /// <summary>Every server entry.</summary>
    [ProtoMember(2)] public List<MsgEntry> entry_list { get; set; } = [];
    /// <summary>The account's roles on the entries it has played.</summary>
    [ProtoMember(3)] public List<MsgPassportUser> visitied_entiry_list { get; set; } = [];
    /// <summary>Push-channel nodes.</summary>
    [ProtoMember(4)] public List<MsgNotifyNode> notify_node_list { get; set; } = [];
    /// <summary>Announcement shown after sign-in when not blank.</summary>
    [ProtoMember(5)] public string notice_text { get; set; } = "";
    [ProtoMember(6)] public MsgGameSetting? game_setting { get; set; }
    [ProtoMember(7)] public MsgGameManager? game_manager { get; set; }
    /// <summary>Server clock, applied at once.</summary>
    [ProtoMember(8)] public MsgTimeResult? time { get; set; }
    [ProtoMember(9)] public MsgVersionInfo? version { get; set; }

    /// <summary>Not on the wire: <see cref="entry_list"/> by entry id, filled when the reply has arrived.</summary>
    public Dictionary<int, MsgEntry> entry_dic { get; } = [];

    /// <summary>Not on the wire: <see cref="visitied_entiry_list"/> by entry id.</summary>
    public Dictionary<int, MsgPassportUser> visitied_entry_dic { get; } = [];
}

/// <summary>The signed-in passport.</summary>
[ProtoContract]
public partial class MsgPassport : IMessage
{
    /// <summary>Passport id, sent as the standard field "pid".</summary>
    [ProtoMember(1)] public string pid { get; set; } = "";
    [ProtoMember(2)] public string passport { get; set; } = "";
    /// <summary>Entry the account played last.</summary>
    [ProtoMember(3)] public int last_entry_id { get; set; }
    /// <summary>Sign-in token, sent as the standard field "token".</summary>
    [ProtoMember(4)] public string token { get; set; } = "";
    /// <summary>Creation time of the passport.</summary>
    [ProtoMember(5)] public int create_time { get; set; }
}

/// <summary>One server entry of the server list.</summary>
[ProtoContract]
public partial class MsgEntry : IMessage
{
    /// <summary>Key of the entry in the server list.</summary>
    [ProtoMember(1)] public int entry_id { get; set; }
    [ProtoMember(2)] public int server_id { get; set; }
    /// <summary>Shown name; replaces "{server_name}" in the switch-server prompt.</summary>
    [ProtoMember(3)] public string entry_name { get; set; } = "";
    [ProtoMember(4)] public int server_type { get; set; }
    /// <summary>Server group (tab of the server list).</summary>
    [ProtoMember(5)] public int group_id { get; set; }
    /// <summary>
    /// ServerCommon.ServerState: Stop 0 cannot be entered; New 2 shows as new until show_new_time, then as Hot; any other value shows as
    /// Hot.
    /// </summary>
    [ProtoMember(6)] public int server_state { get; set; }
    /// <summary>The entry can be entered from this time on (and only when not stopped).</summary>
    [ProtoMember(7)] public int open_time { get; set; }
    [ProtoMember(8)] public int show_time { get; set; }
    /// <summary>End of the New label.</summary>
    [ProtoMember(9)] public int show_new_time { get; set; }
}

/// <summary>The account's role on one server entry.</summary>
[ProtoContract]
public partial class MsgPassportUser : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int entry_id { get; set; }
    [ProtoMember(3)] public string name { get; set; } = "";
    /// <summary>The role's last-seen time is the later of this and last_offline_time (now, for the role being played).</summary>
    [ProtoMember(4)] public int last_login_time { get; set; }
    [ProtoMember(5)] public int level { get; set; }
    [ProtoMember(6)] public int last_offline_time { get; set; }
}

/// <summary>Per-account access state.</summary>
[ProtoContract]
public partial class MsgGameManager : IMessage
{
    /// <summary>The account may enter while the game is closed.</summary>
    [ProtoMember(1)] public bool in_white_list { get; set; }
    [ProtoMember(2)] public bool if_stop { get; set; }
    /// <summary>The account's ban, if any.</summary>
    [ProtoMember(3)] public MsgPassportStop? Passport_Stop { get; set; }
}

/// <summary>A ban of the passport.</summary>
[ProtoContract]
public partial class MsgPassportStop : IMessage
{
    [ProtoMember(1)] public string pid { get; set; } = "";
    [ProtoMember(2)] public int type { get; set; }
    /// <summary>The ban is in force while start_time &lt; now &lt; end_time.</summary>
    [ProtoMember(3)] public int start_time { get; set; }
    [ProtoMember(4)] public int end_time { get; set; }
    /// <summary>Text shown in the ban dialog, with the two times shown as dates.</summary>
    [ProtoMember(5)] public string remark { get; set; } = "";
}

/// <summary>One push-channel node.</summary>
[ProtoContract]
public partial class MsgNotifyNode : IMessage
{
    [ProtoMember(1)] public int node_id { get; set; }
    /// <summary>Only nodes of type 1 are used by the push channel.</summary>
    [ProtoMember(2)] public int node_type { get; set; }
    /// <summary>Address to connect to.</summary>
    [ProtoMember(3)] public string ip { get; set; } = "";
    [ProtoMember(4)] public int port { get; set; }
}

/// <summary>An announcement text.</summary>
[ProtoContract]
public partial class MsgNotice : IMessage
{
    [ProtoMember(1)] public string notice_text { get; set; } = "";
}

/// <summary>The server clock.</summary>
[ProtoContract]
public partial class MsgTimeResult : IMessage
{
    /// <summary>The server's current Unix time in seconds.</summary>
    [ProtoMember(1)] public int now { get; set; }
    /// <summary>The server time zone's offset from UTC in seconds.</summary>
    [ProtoMember(2)] public int offset { get; set; }
}

/// <summary>Server-side settings.</summary>
[ProtoContract]
public partial class MsgGameGlobalList : IMessage
{
    [ProtoMember(1)] public List<MsgGameGlobal> list { get; set; } = [];
}

/// <summary>One server-side setting.</summary>
[ProtoContract]
public partial class MsgGameGlobal : IMessage
{
    /// <summary>
    /// Setting key; keys read by the client: "fb_url" (a text), "rename_consume" (item list text: the cost of a rename),
    /// "guild_accelerate_help_add_exp" (an integer).
    /// </summary>
    [ProtoMember(1)] public string key_name { get; set; } = "";
    /// <summary>Setting value as text.</summary>
    [ProtoMember(2)] public string value { get; set; } = "";
}

/// <summary>A body without fields, used by pushes that carry no data.</summary>
[ProtoContract]
public partial class MsgEmpty : IMessage;

/// <summary>Why the account was put offline.</summary>
[ProtoContract]
public partial class MsgUserOffline : IMessage
{
    [ProtoMember(1)] public OfflineType type { get; set; }
}

/// <summary>Tutorial progress of a user.</summary>
[ProtoContract]
public partial class MsgUserTutorial : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public long force { get; set; }
    [ProtoMember(3)] public long optional { get; set; }
}

/// <summary>Finished tutorial guides.</summary>
[ProtoContract]
public partial class MsgUserCompleteGuide : IMessage
{
    /// <summary>Id list text of finished guide ids.</summary>
    [ProtoMember(1)] public string complete_guides { get; set; } = "";
}

/// <summary>Which game functions are open.</summary>
[ProtoContract]
public partial class MsgUserFuncOpenInfo : IMessage
{
    /// <summary>
    /// Pair list text: ServerCommon.FunctionType number # ServerCommon.FuncOpenState number; a function that is new to the client's table
    /// with UnlockAndShow (2) raises the client event "FUNC_UNLOCK" with the function number when the caller asks for notification.
    /// </summary>
    [ProtoMember(1)] public string open_funcs { get; set; } = "";
    /// <summary>
    /// ServerCommon.FunctionType names or numbers joined by "|": functions whose preview reward has been collected; entries that name no
    /// function are skipped.
    /// </summary>
    [ProtoMember(2)] public string func_open_reward { get; set; } = "";
}

/// <summary>Server-side badges.</summary>
[ProtoContract]
public partial class MsgUserRedDotList : IMessage
{
    [ProtoMember(1)] public List<MsgUserRedDot> list { get; set; } = [];
}

/// <summary>One server-side badge.</summary>
[ProtoContract]
public partial class MsgUserRedDot : IMessage
{
    [ProtoMember(1)] public string type { get; set; } = "";
    [ProtoMember(2)] public string reason { get; set; } = "";
    [ProtoMember(3)] public int timestamp { get; set; }
    [ProtoMember(4)] public bool value { get; set; }
    [ProtoMember(5)] public int priority { get; set; }
    [ProtoMember(6)] public string extra { get; set; } = "";
}

/// <summary>The player's stored settings.</summary>
[ProtoContract]
public partial class MsgUserSettingList : IMessage
{
    [ProtoMember(1)] public List<MsgUserSetting> list { get; set; } = [];
}

/// <summary>One stored setting.</summary>
[ProtoContract]
public partial class MsgUserSetting : IMessage
{
    /// <summary>Which setting.</summary>
    [ProtoMember(1)] public UserSettingType type { get; set; }
    [ProtoMember(2)] public int value { get; set; }
}
