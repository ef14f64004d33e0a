using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;
using Vantrel;

namespace ProtobufLibrary;

/// <summary>Running festivals.</summary>
[ProtoContract]
public partial class MsgFestivityData : IMessage
{
    [ProtoMember(1)] public List<MsgFestivity> festivity_list { get; set; } = [];
    [ProtoMember(2)] public int recent_start_time { get; set; }
}

[ProtoContract]
public partial class MsgFestivity : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public int start_time { get; set; }
    [ProtoMember(3)] public int finish_time { get; set; }
    [ProtoMember(4)] public List<MsgSubFestivity> sub_activity_list { get; set; } = [];
}

/// <summary>One sub-activity of a festival.</summary>
[ProtoContract]
public partial class MsgSubFestivity : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public int start_time { get; set; }
    [ProtoMember(3)] public int finish_time { get; set; }
    /// <summary>Player level needed to see the sub-activity.</summary>
    [ProtoMember(4)] public int limit_level { get; set; }
}

/// <summary>Badge state of a sub-activity.</summary>
[ProtoContract]
public partial class MsgSubFestivityReddot : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
}

/// <summary>A challenge task changed (pushed).</summary>
[ProtoContract]
public partial class MsgActivityChallengeAsync : IMessage
{
    [ProtoMember(1)] public int sub_festivity_id { get; set; }
}

[ProtoContract]
public partial class MsgActivityChallenge : IMessage
{
    [ProtoMember(1)] public int sub_festivity_id { get; set; }
    [ProtoMember(2)] public int refresh_time { get; set; }
    [ProtoMember(3)] public List<MsgActivityChallengeTaskInfo> task_info { get; set; } = [];
}

[ProtoContract]
public partial class MsgActivityChallengeTaskInfo : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public ActivityChallengeTaskState state { get; set; } = ActivityChallengeTaskState.UNCOMPLETE;
    [ProtoMember(3)] public long progress { get; set; }
    [ProtoMember(4)] public long target { get; set; }
}

/// <summary>Second-generation challenge change.</summary>
[ProtoContract]
public partial class NewMsgActivityChallengeAsync : IMessage
{
    [ProtoMember(1)] public int sub_festivity_id { get; set; }
}

/// <summary>A second-generation activity challenge.</summary>
[ProtoContract]
public partial class NewMsgActivityChallenge : IMessage
{
    [ProtoMember(1)] public int sub_festivity_id { get; set; }
    [ProtoMember(2)] public int refresh_time { get; set; }
    [ProtoMember(3)] public List<NewMsgActivityChallengeTaskInfo> task_info { get; set; } = [];
}

/// <summary>One second-generation challenge task.</summary>
[ProtoContract]
public partial class NewMsgActivityChallengeTaskInfo : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public ActivityChallengeTaskState state { get; set; } = ActivityChallengeTaskState.UNCOMPLETE;
    [ProtoMember(3)] public long progress { get; set; }
    [ProtoMember(4)] public long target { get; set; }
}

/// <summary>A hoard (a festival pass with free, silver and gold tracks).</summary>
[ProtoContract]
public partial class MsgHoard : IMessage
{
    [ProtoMember(1)] public int sub_festivity_id { get; set; }
    /// <summary>Non-zero: the silver track is unlocked.</summary>
    [ProtoMember(2)] public int silver_unlock { get; set; }
    /// <summary>Non-zero: the gold track is unlocked.</summary>
    [ProtoMember(3)] public int gold_unlock { get; set; }
    /// <summary>Last day whose free reward was taken; every day up to it counts as taken.</summary>
    [ProtoMember(4)] public int free_picked { get; set; }
    /// <summary>Last day whose silver reward was taken.</summary>
    [ProtoMember(5)] public int silver_picked { get; set; }
    /// <summary>Last day whose gold reward was taken.</summary>
    [ProtoMember(6)] public int gold_picked { get; set; }
}

/// <summary>Festival gifts of one sub-activity.</summary>
[ProtoContract]
public partial class MsgUserFestivityGift : IMessage
{
    [ProtoMember(1)] public int sub_festivity_id { get; set; }
    [ProtoMember(2)] public List<MsgFestivityGift> festivity_gifts { get; set; } = [];
}

[ProtoContract]
public partial class MsgFestivityGift : IMessage
{
    [ProtoMember(1)] public int Id { get; set; }
    /// <summary>Item list text.</summary>
    [ProtoMember(2)] public string Award_Thing { get; set; } = "";
    /// <summary>Store product of a paid gift; 0 for a free one.</summary>
    [ProtoMember(3)] public int Iap_Id { get; set; }
    [ProtoMember(4)] public int Type { get; set; }
    [ProtoMember(5)] public int Type_Id { get; set; }
    [ProtoMember(6)] public int Buy_Num { get; set; }
    [ProtoMember(7)] public int Buy_Limit_Num { get; set; }
}

/// <summary>The super-worth shop of one sub-activity.</summary>
[ProtoContract]
public partial class MsgUserFestivitySuperShop : IMessage
{
    [ProtoMember(1)] public int sub_festivity_id { get; set; }
    [ProtoMember(2)] public List<MsgFestivitySuperShop> festivity_shop_items { get; set; } = [];
    /// <summary>Pair list text: item id # times bought.</summary>
    [ProtoMember(3)] public string shop_buy_record { get; set; } = "";
}

/// <summary>One super-worth shop item.</summary>
[ProtoContract]
public partial class MsgFestivitySuperShop : IMessage
{
    [ProtoMember(1)] public int Id { get; set; }
    /// <summary>Item text.</summary>
    [ProtoMember(2)] public string Award_Thing { get; set; } = "";
    /// <summary>Item text.</summary>
    [ProtoMember(3)] public string Cost_Thing { get; set; } = "";
    [ProtoMember(4)] public int Buy_Limit_Num { get; set; }
    [ProtoMember(5)] public int Show_Original_Cost { get; set; }
    [ProtoMember(6)] public int Show_Discount { get; set; }
    [ProtoMember(7)] public int Sort_Weight { get; set; }
}

/// <summary>One festival coin amount.</summary>
[ProtoContract]
public partial class MsgUserFestivityCoin : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public long count { get; set; }
}

/// <summary>A summon activity with its tasks and gifts.</summary>
[ProtoContract]
public partial class MsgCommonSummonActivityDatas
{
    [ProtoMember(1)] public MsgCommonSummonActivity? summon_data { get; set; }
    [ProtoMember(2)] public MsgCommonSummonActivityTask? task_data { get; set; }
    [ProtoMember(3)] public MsgCommonSummonActivityGift? gift_data { get; set; }
    /// <summary>What the latest draw of this round has brought, for a player whose answer got lost.</summary>
    [ProtoMember(4)] public MsgCommonSummonActivitySummonResult? last_summon { get; set; }
}

[ProtoContract]
public partial class MsgCommonSummonActivity : IMessage
{
    [ProtoMember(1)] public int act_id { get; set; }
    [ProtoMember(2)] public int progress_count { get; set; }
    [ProtoMember(3)] public int protect_count { get; set; }
    /// <summary>Pair list text of integers.</summary>
    [ProtoMember(4)] public string limit_item_get_record { get; set; } = "";
    /// <summary>Id list text of progress rewards taken.</summary>
    [ProtoMember(5)] public string got_progress_rewards { get; set; } = "";
}

[ProtoContract]
public partial class MsgCommonSummonActivitySummonResult : IMessage
{
    [ProtoMember(1)] public MsgCommonSummonActivity? info { get; set; }
    [ProtoMember(2, IsPacked = false)] public List<int> get_rewards_id { get; set; } = [];
    /// <summary>Item list text of the rewards.</summary>
    [ProtoMember(3)] public string rewards_thing { get; set; } = "";
}

[ProtoContract]
public partial class MsgCommonSummonActivityTask : IMessage
{
    [ProtoMember(1)] public int refresh_time { get; set; }
    /// <summary>Task record text.</summary>
    [ProtoMember(2)] public string task_info { get; set; } = "";
    [ProtoMember(3)] public int act_id { get; set; }
}

[ProtoContract]
public partial class MsgCommonSummonActivityTaskFinish : IMessage;

[ProtoContract]
public partial class MsgCommonSummonActivityGift : IMessage
{
    /// <summary>Id list text of gifts bought.</summary>
    [ProtoMember(1)] public string buy_record_infos { get; set; } = "";
    [ProtoMember(2)] public List<MsgCommonSummonActivityGiftConfig> gift_cfgs { get; set; } = [];
    [ProtoMember(3)] public int act_id { get; set; }
}

[ProtoContract]
public partial class MsgCommonSummonActivityGiftConfig : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    /// <summary>Store product.</summary>
    [ProtoMember(2)] public int iap_id { get; set; }
    /// <summary>Item list text.</summary>
    [ProtoMember(3)] public string rewards { get; set; } = "";
}

/// <summary>Badges of a summon activity.</summary>
[ProtoContract]
public partial class MsgCommonSummonActivityRedDot : IMessage
{
    /// <summary>Non-zero shows the badge.</summary>
    [ProtoMember(1)] public int show_task_red_dot { get; set; }
    /// <summary>Non-zero shows the badge.</summary>
    [ProtoMember(2)] public int show_gift_red_dot { get; set; }
    /// <summary>Non-zero shows the badge.</summary>
    [ProtoMember(3)] public int show_summon_red_dot { get; set; }
    [ProtoMember(4)] public int act_id { get; set; }
}

/// <summary>New-server activities.</summary>
[ProtoContract]
public partial class MsgNewServerActMain : IMessage
{
    [ProtoMember(1)] public List<MsgNewServerAct> act_list { get; set; } = [];
    /// <summary>Pair list text: activity id # badge flag (above 0 shows the badge).</summary>
    [ProtoMember(2)] public string reddot_data { get; set; } = "";
}

/// <summary>One new-server activity.</summary>
[ProtoContract]
public partial class MsgNewServerAct : IMessage
{
    [ProtoMember(1)] public int act_id { get; set; }
    [ProtoMember(2)] public int start_time { get; set; }
    [ProtoMember(3)] public int end_time { get; set; }
    [ProtoMember(4)] public bool is_open { get; set; }
}

/// <summary>A new-server activity ranking with the top views.</summary>
[ProtoContract]
public partial class MsgNewServerActRankData : IMessage
{
    [ProtoMember(1)] public MsgNewServerActRankList? rank_list { get; set; }
    /// <summary>Views of the top three players.</summary>
    [ProtoMember(2)] public List<MsgProvideRankData> provide_data { get; set; } = [];
}

/// <summary>A new-server activity ranking.</summary>
[ProtoContract]
public partial class MsgNewServerActRankList : IMessage
{
    [ProtoMember(1)] public List<MsgNewServerActUser> user_list { get; set; } = [];
    [ProtoMember(2)] public int my_rank { get; set; }
}

/// <summary>One ranking row.</summary>
[ProtoContract]
public partial class MsgNewServerActUser : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public string name { get; set; } = "";
    [ProtoMember(3)] public int level { get; set; }
    [ProtoMember(4)] public long score { get; set; }
    [ProtoMember(5)] public long fight_power { get; set; }
}

/// <summary>Tasks of a new-server activity.</summary>
[ProtoContract]
public partial class MsgNewServerActUserTask : IMessage
{
    [ProtoMember(1)] public int refresh_time { get; set; }
    [ProtoMember(2)] public int act_id { get; set; }
    /// <summary>Task record text.</summary>
    [ProtoMember(3)] public string task_info { get; set; } = "";
}

[ProtoContract]
public partial class MsgPartnerAdventure : IMessage
{
    /// <summary>Records joined by "|", each three integers joined by "#": position, monster id, state (non-zero true).</summary>
    [ProtoMember(1)] public string monsters { get; set; } = "";
    /// <summary>Id list text of partners used today.</summary>
    [ProtoMember(2)] public string used_partners { get; set; } = "";
    [ProtoMember(3)] public List<MsgPartner> possess_partner_list { get; set; } = [];
    [ProtoMember(4)] public int token_calculate_time { get; set; }
}

[ProtoContract]
public partial class MsgPartnerAdventureTask : IMessage
{
    [ProtoMember(1)] public int refresh_time { get; set; }
    /// <summary>Task record text.</summary>
    [ProtoMember(2)] public string task_info { get; set; } = "";
}

[ProtoContract]
public partial class MsgTaskInfo : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public GameTaskState state { get; set; } = GameTaskState.TASK_NORMAL;
    [ProtoMember(3)] public long progress { get; set; }
    [ProtoMember(4)] public long target { get; set; }
}

[ProtoContract]
public partial class MsgPartnerAdventureGift : IMessage
{
    /// <summary>Id list text of gifts bought.</summary>
    [ProtoMember(1)] public string buy_record_infos { get; set; } = "";
    [ProtoMember(2)] public List<MsgPartnerAdventureGiftConfig> gift_cfgs { get; set; } = [];
}

[ProtoContract]
public partial class MsgPartnerAdventureGiftConfig : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    /// <summary>Store product.</summary>
    [ProtoMember(2)] public int iap_id { get; set; }
    /// <summary>Item list text.</summary>
    [ProtoMember(3)] public string reward { get; set; } = "";
}

/// <summary>Partner adventure badges.</summary>
[ProtoContract]
public partial class MsgPartnerAdventureRedDot : IMessage
{
    /// <summary>Non-zero shows the badge.</summary>
    [ProtoMember(1)] public int show_task_red_dot { get; set; }
    /// <summary>Non-zero shows the badge.</summary>
    [ProtoMember(2)] public int show_gift_red_dot { get; set; }
    /// <summary>Non-zero shows the adventure badge.</summary>
    [ProtoMember(3)] public int show_event_red_dot { get; set; }
}

[ProtoContract]
public partial class MsgUserDailyTask : IMessage
{
    [ProtoMember(1)] public int refresh_time { get; set; }
    [ProtoMember(2)] public int activation { get; set; }
    [ProtoMember(3)] public List<MsgDailyTaskInfo> daily_task_info { get; set; } = [];
    [ProtoMember(4, IsPacked = false)] public List<int> acitivation_chest_info { get; set; } = [];
}

[ProtoContract]
public partial class MsgDailyTaskInfo : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public DailyTaskState state { get; set; } = DailyTaskState.UNCOMPLETE;
    [ProtoMember(3)] public long progress { get; set; }
    [ProtoMember(4)] public long target { get; set; }
}

/// <summary>The answer to taking a daily task reward.</summary>
[ProtoContract]
public partial class MsgUserDailyTaskReward : IMessage
{
    [ProtoMember(1)] public MsgUserDailyTask? daily_task_msg { get; set; }
    [ProtoMember(2)] public int reward_activation { get; set; }
    /// <summary>Granted items.</summary>
    [ProtoMember(3)] public MsgThingArrayResult? thing_array_result { get; set; }
}

[ProtoContract]
public partial class MsgUserWeeklyTask : IMessage
{
    [ProtoMember(1)] public int refresh_time { get; set; }
    [ProtoMember(2)] public int activation { get; set; }
    [ProtoMember(3)] public List<MsgWeeklyTaskInfo> task_info { get; set; } = [];
    /// <summary>
    /// Records joined by "|", each three integers joined by "#": key, then two values kept as a pair; empty records and records of another
    /// length are skipped.
    /// </summary>
    [ProtoMember(4)] public string reward_info { get; set; } = "";
    /// <summary>1 means true.</summary>
    [ProtoMember(5)] public int upgrade_unlock { get; set; }
    [ProtoMember(6)] public int week_type { get; set; }
}

[ProtoContract]
public partial class MsgWeeklyTaskInfo : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public WeeklyTaskState state { get; set; } = WeeklyTaskState.UNCOMPLETE;
    [ProtoMember(3)] public long progress { get; set; }
    [ProtoMember(4)] public long target { get; set; }
}

[ProtoContract]
public partial class MsgSevenDayTask : IMessage
{
    [ProtoMember(1)] public List<MsgSevenDayTaskInfo> task_info { get; set; } = [];
    /// <summary>1 means the final reward was taken.</summary>
    [ProtoMember(2)] public int get_final_reward { get; set; }
    [ProtoMember(3)] public int now_day { get; set; }
    /// <summary>1 means true.</summary>
    [ProtoMember(4)] public int finish { get; set; }
    [ProtoMember(5)] public int finish_time { get; set; }
}

[ProtoContract]
public partial class MsgSevenDayTaskInfo : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public SevenDayTaskState state { get; set; } = SevenDayTaskState.UNCOMPLETE;
    [ProtoMember(3)] public long progress { get; set; }
    [ProtoMember(4)] public long target { get; set; }
}

/// <summary>The current main task.</summary>
[ProtoContract]
public partial class MsgMainTask : IMessage
{
    [ProtoMember(1)] public int task_id { get; set; }
    [ProtoMember(2)] public long progress { get; set; }
    /// <summary>State of the current main task.</summary>
    [ProtoMember(3)] public MainTaskState state { get; set; }
}
