using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;

namespace ProtobufLibrary;

[ProtoContract]
public partial class MsgUserGuildBaseInfo : IMessage
{
    [ProtoMember(1)] public MsgGuild? guild { get; set; }
    [ProtoMember(2)] public GuildRole role { get; set; }
    [ProtoMember(3)] public int join_cd { get; set; }
    [ProtoMember(4)] public List<MsgUserGuildRequest> user_requested_guild_records { get; set; } = [];
    /// <summary>Join requests waiting for the guild.</summary>
    [ProtoMember(5)] public int guild_request_count { get; set; }
    [ProtoMember(6)] public List<MsgGuildAccelerateEachother> user_accelerate_infos { get; set; } = [];
    [ProtoMember(7)] public int week_reward_task_times { get; set; }
    [ProtoMember(8)] public int week_sum_task_times { get; set; }
    [ProtoMember(9)] public int guild_accelerate_count { get; set; }
    [ProtoMember(10)] public int welfare_can_reward_count { get; set; }
    [ProtoMember(11)] public int guild_can_accelerate_count { get; set; }
    /// <summary>Non-zero: a guild task reward can be taken (badge).</summary>
    [ProtoMember(12)] public int can_reward_task { get; set; }
    [ProtoMember(13)] public MsgChatChannelInfo? channel_info { get; set; }
    [ProtoMember(14)] public MsgBountyBaseInfo? bounty_info { get; set; }
    /// <summary>Non-zero: the free shop product can be taken.</summary>
    [ProtoMember(15)] public int can_buy_shop_free_product { get; set; }
}

[ProtoContract]
public partial class MsgGuild : IMessage
{
    [ProtoMember(1)] public string guild_id { get; set; } = "";
    [ProtoMember(2)] public int idx { get; set; }
    [ProtoMember(3)] public int level { get; set; }
    [ProtoMember(4)] public int exp { get; set; }
    [ProtoMember(5)] public string name { get; set; } = "";
    /// <summary>Base64 text.</summary>
    [ProtoMember(6)] public string announcement { get; set; } = "";
    [ProtoMember(7)] public GuildJoinStrategy join_strategy { get; set; }
    [ProtoMember(8)] public int join_require_level { get; set; }
    [ProtoMember(9)] public int member_count { get; set; }
    [ProtoMember(10)] public int icon { get; set; }
    [ProtoMember(11)] public int recommend_bread_overdate { get; set; }
    [ProtoMember(12)] public long fight_power { get; set; }
    [ProtoMember(13)] public int rank { get; set; }
}

[ProtoContract]
public partial class MsgGuildJoin
{
    /// <summary>true: the player joined and guild holds the new guild state.</summary>
    [ProtoMember(1)] public bool join { get; set; }
    [ProtoMember(2)] public MsgUserGuildBaseInfo? guild { get; set; }
}

/// <summary>Guilds found or recommended.</summary>
[ProtoContract]
public partial class MsgGuildList : IMessage
{
    [ProtoMember(1)] public List<MsgGuild> list { get; set; } = [];
}

/// <summary>One page of recommended guilds.</summary>
[ProtoContract]
public partial class MsgFetchBatchGuilds : IMessage
{
    [ProtoMember(1)] public int first_index { get; set; }
    [ProtoMember(2)] public List<MsgGuild> list { get; set; } = [];
}

/// <summary>Guild members.</summary>
[ProtoContract]
public partial class MsgGuildUserList : IMessage
{
    [ProtoMember(1)] public List<MsgGuildUser> list { get; set; } = [];
}

/// <summary>One guild member.</summary>
[ProtoContract]
public partial class MsgGuildUser : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public MsgUserBasicInfo? info { get; set; }
    [ProtoMember(3)] public GuildRole role { get; set; }
    [ProtoMember(4)] public int server_id { get; set; }
    /// <summary>Today's contribution.</summary>
    [ProtoMember(5)] public long today_cntrb { get; set; }
    [ProtoMember(6)] public long all_cntrb { get; set; }
}

/// <summary>Join requests to the guild.</summary>
[ProtoContract]
public partial class MsgGuildRequestList : IMessage
{
    [ProtoMember(1)] public List<MsgGuildRequest> list { get; set; } = [];
}

/// <summary>One join request.</summary>
[ProtoContract]
public partial class MsgGuildRequest : IMessage
{
    [ProtoMember(1)] public MsgUserBasicInfo? user { get; set; }
    [ProtoMember(2)] public string uid { get; set; } = "";
    [ProtoMember(3)] public int timestamp { get; set; }
    [ProtoMember(4)] public int server_id { get; set; }
}

/// <summary>One join request the player sent.</summary>
[ProtoContract]
public partial class MsgUserGuildRequest : IMessage
{
    [ProtoMember(1)] public int timestamp { get; set; }
    [ProtoMember(2)] public string guild_id { get; set; } = "";
}

[ProtoContract]
public partial class MsgGuildLogList : IMessage
{
    [ProtoMember(1)] public List<MsgGuildLog> list { get; set; } = [];
}

/// <summary>One guild log entry.</summary>
[ProtoContract]
public partial class MsgGuildLog : IMessage
{
    [ProtoMember(1)] public string body { get; set; } = "";
    [ProtoMember(2)] public int timestamp { get; set; }
}

[ProtoContract]
public partial class MsgGuildShop : IMessage
{
    [ProtoMember(1)] public MsgGuildShopBaseInfo? base_info { get; set; }
    [ProtoMember(2)] public List<MsgGuildShopCfg> shop_cfgs { get; set; } = [];
}

[ProtoContract]
public partial class MsgGuildShopBaseInfo : IMessage
{
    /// <summary>Id list text of bought product ids.</summary>
    [ProtoMember(1)] public string bought_items { get; set; } = "";
    /// <summary>Id list text of the product ids on display.</summary>
    [ProtoMember(2)] public string shop_items { get; set; } = "";
    [ProtoMember(3)] public int last_refresh_time { get; set; }
    /// <summary>Non-zero: the free product can be taken.</summary>
    [ProtoMember(4)] public int can_buy_shop_free_product { get; set; }
}

/// <summary>One guild shop product.</summary>
[ProtoContract]
public partial class MsgGuildShopCfg : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    /// <summary>Item text.</summary>
    [ProtoMember(2)] public string product { get; set; } = "";
    /// <summary>Item text.</summary>
    [ProtoMember(3)] public string cost { get; set; } = "";
    /// <summary>Display order.</summary>
    [ProtoMember(4)] public int sort_weight { get; set; }
}

[ProtoContract]
public partial class MsgGuildTaskInfo : IMessage
{
    [ProtoMember(1)] public MsgGuildTaskBaseInfo? base_info { get; set; }
    [ProtoMember(2)] public List<MsgGuildTask> tasks { get; set; } = [];
}

/// <summary>Guild task counters.</summary>
[ProtoContract]
public partial class MsgGuildTaskBaseInfo : IMessage
{
    [ProtoMember(1)] public int last_buy_time { get; set; }
    [ProtoMember(2)] public int today_buy_times { get; set; }
    [ProtoMember(3)] public int week_sum_times { get; set; }
    [ProtoMember(4)] public int week_reward_times { get; set; }
}

[ProtoContract]
public partial class MsgGuildTask : IMessage
{
    [ProtoMember(1)] public int index { get; set; }
    [ProtoMember(2)] public int guild_task_id { get; set; }
    [ProtoMember(3)] public int current_progress { get; set; }
    /// <summary>Non-zero: rewarded.</summary>
    [ProtoMember(4)] public int is_rewarded { get; set; }
}

/// <summary>One guild welfare gift.</summary>
[ProtoContract]
public partial class MsgGuildWelfare : IMessage
{
    [ProtoMember(1)] public int index { get; set; }
    [ProtoMember(2)] public string create_user_name { get; set; } = "";
    [ProtoMember(3)] public bool is_rewarded { get; set; }
    [ProtoMember(4)] public int welfare_id { get; set; }
    [ProtoMember(5)] public int create_time { get; set; }
    [ProtoMember(6)] public int param { get; set; }
}

/// <summary>The answer to impeaching the chairman.</summary>
[ProtoContract]
public partial class MsgGuildImpeach
{
    /// <summary>Result code of the attempt; Success (0) when it succeeded.</summary>
    [ProtoMember(1)] public ResultCode result { get; set; }
    [ProtoMember(2)] public MsgGuildUser? chairman { get; set; }
    /// <summary>The chairman's role after the attempt.</summary>
    [ProtoMember(3)] public GuildRole really_role { get; set; }
}

/// <summary>One speed-up help request of a member.</summary>
[ProtoContract]
public partial class MsgGuildAccelerateEachother : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public GuildAccelerateType accelerate_type { get; set; }
    [ProtoMember(3)] public int progress { get; set; }
    [ProtoMember(4)] public int begin_time { get; set; }
    /// <summary>Member uids joined by "|".</summary>
    [ProtoMember(5)] public string helped_mans_str { get; set; } = "";
    /// <summary>Finish time of the helped upgrade.</summary>
    [ProtoMember(6)] public int finsh_time { get; set; }
    [ProtoMember(7)] public int level_up_finsh_time { get; set; }
    [ProtoMember(8)] public int server_id { get; set; }
    [ProtoMember(9)] public string name { get; set; } = "";
}

/// <summary>A help request added or removed.</summary>
[ProtoContract]
public partial class MsgGuildAccelerateAddOrRemove : IMessage
{
    [ProtoMember(1)] public MsgGuildAccelerateEachother? accelerate { get; set; }
    /// <summary>0 removes the request, any other value adds it.</summary>
    [ProtoMember(2)] public int is_add { get; set; }
}

/// <summary>A new finish time of a helped upgrade.</summary>
[ProtoContract]
public partial class MsgSyncGuildAccelerateFinshTime : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public GuildAccelerateType accelerate_type { get; set; }
    /// <summary>New finish time of the helped upgrade.</summary>
    [ProtoMember(3)] public int level_up_finsh_time { get; set; }
}

/// <summary>A guild counter (requests, members or welfare).</summary>
[ProtoContract]
public partial class MsgGuildSyncCount : IMessage
{
    [ProtoMember(1)] public int count { get; set; }
}

/// <summary>The player's new guild role.</summary>
[ProtoContract]
public partial class MsgGuildSyncRole : IMessage
{
    [ProtoMember(1)] public GuildRole role { get; set; }
}

/// <summary>Guild experience.</summary>
[ProtoContract]
public partial class MsgGuildSyncExp : IMessage
{
    [ProtoMember(1)] public int exp { get; set; }
    [ProtoMember(2)] public int level { get; set; }
}

/// <summary>A member went online or offline.</summary>
[ProtoContract]
public partial class MsgOnlineStateChangeData : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    /// <summary>Non-zero: online.</summary>
    [ProtoMember(2)] public int is_login { get; set; }
    [ProtoMember(3)] public int time { get; set; }
}

[ProtoContract]
public partial class MsgChatChannelInfoList : IMessage
{
    [ProtoMember(1)] public List<MsgChatChannelInfo> list { get; set; } = [];
}

[ProtoContract]
public partial class MsgChatChannelInfo : IMessage
{
    [ProtoMember(1)] public string channel_id { get; set; } = "";
    [ProtoMember(2)] public MsgChatChannelMessage? last_message { get; set; }
    [ProtoMember(5)] public string name { get; set; } = "";
    [ProtoMember(6)] public string icon { get; set; } = "";
    [ProtoMember(7)] public ChatChannelType type { get; set; }
    /// <summary>Idx of the last message read.</summary>
    [ProtoMember(8)] public long readed { get; set; }
}

[ProtoContract]
public partial class MsgChatChannelMessageList : IMessage
{
    [ProtoMember(1)] public List<MsgChatChannelMessage> list { get; set; } = [];
}

[ProtoContract]
public partial class MsgChatChannelMessage : IMessage
{
    [ProtoMember(1)] public long idx { get; set; }
    [ProtoMember(2)] public string uid { get; set; } = "";
    [ProtoMember(3)] public string name { get; set; } = "";
    [ProtoMember(4)] public string face { get; set; } = "";
    [ProtoMember(5)] public int face_frame_id { get; set; }
    /// <summary>Type digit and content.</summary>
    [ProtoMember(6)] public string content { get; set; } = "";
    [ProtoMember(7)] public int timestamp { get; set; }
    [ProtoMember(8)] public string guild_name { get; set; } = "";
    [ProtoMember(9)] public GuildRole guild_role { get; set; }
}

/// <summary>A new chat message in a channel.</summary>
[ProtoContract]
public partial class MsgChatChannelChanged : IMessage
{
    [ProtoMember(1)] public string channel_id { get; set; } = "";
    [ProtoMember(2)] public ChatChannelType type { get; set; }
    [ProtoMember(3)] public MsgChatChannelMessage? message { get; set; }
}

[ProtoContract]
public partial class MsgUserChatChannelRecord : IMessage
{
    [ProtoMember(1)] public string channel_id { get; set; } = "";
    [ProtoMember(2)] public ChatChannelType type { get; set; }
    [ProtoMember(3)] public long readed_message_idx { get; set; }
    [ProtoMember(4)] public long last_message_idx { get; set; }
}

/// <summary>A translated chat text.</summary>
[ProtoContract]
public partial class MsgTranslateTextResult : IMessage
{
    [ProtoMember(1)] public int resultCode { get; set; }
    [ProtoMember(2)] public string translatedText { get; set; } = "";
}

[ProtoContract]
public partial class MsgUserMailResult : IMessage
{
    [ProtoMember(1)] public List<MsgUserMail> mail_list { get; set; } = [];
    [ProtoMember(2)] public MsgThingArrayResult? thing_list { get; set; }
}

[ProtoContract]
public partial class MsgUserMail : IMessage
{
    /// <summary>Key of the mail.</summary>
    [ProtoMember(1)] public string mail_id { get; set; } = "";
    /// <summary>Text key or plain text.</summary>
    [ProtoMember(2)] public string title { get; set; } = "";
    /// <summary>Text key or plain text, with placeholders.</summary>
    [ProtoMember(3)] public string content { get; set; } = "";
    /// <summary>Item list text of attached rewards.</summary>
    [ProtoMember(4)] public string reward { get; set; } = "";
    /// <summary>The mail has rewards.</summary>
    [ProtoMember(5)] public bool reward_have { get; set; }
    /// <summary>The rewards were taken.</summary>
    [ProtoMember(6)] public bool reward_received { get; set; }
    [ProtoMember(7)] public bool readed { get; set; }
    /// <summary>Shown as date and time.</summary>
    [ProtoMember(8)] public int send_time { get; set; }
    /// <summary>Placeholder values for content.</summary>
    [ProtoMember(9)] public string extra_param { get; set; } = "";

    public bool HasContent() => !string.IsNullOrEmpty(content);
}

/// <summary>New mail arrived.</summary>
[ProtoContract]
public partial class MsgMailNew : IMessage
{
    [ProtoMember(1)] public MailNewType new_type { get; set; }
}

/// <summary>Share and praise state.</summary>
[ProtoContract]
public partial class MsgUserSocial : IMessage
{
    [ProtoMember(1)] public int bind_time { get; set; }
    [ProtoMember(2)] public int fb_daily_share_time { get; set; }
    [ProtoMember(3)] public int fb_praise_time { get; set; }
    [ProtoMember(4)] public string share_res_url { get; set; } = "";
    [ProtoMember(5)] public string praise_url { get; set; } = "";
}
