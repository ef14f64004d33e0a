using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;
using Vantrel;

namespace ProtobufLibrary;

/// <summary>The user login reply; most members each start one feature manager.</summary>
[ProtoContract]
public partial class MsgUserGetResult : IMessage
{
    [ProtoMember(1)] public MsgUser? user { get; set; }
    /// <summary>The role was created by this login.</summary>
    [ProtoMember(2)] public bool new_create_user { get; set; }
    [ProtoMember(3)] public List<MsgUserMoney> money { get; set; } = [];
    [ProtoMember(4)] public MsgUserRedDotList? red_dot_info { get; set; }
    [ProtoMember(5)] public bool is_dev { get; set; }
    [ProtoMember(6)] public MsgAdventureAndAfkReward? adventure { get; set; }
    [ProtoMember(7)] public MsgMainTask? main_task_info { get; set; }
    [ProtoMember(8)] public MsgUserAllEquipment? equip_result { get; set; }
    [ProtoMember(9)] public MsgUserChest? chest_info { get; set; }
    [ProtoMember(10)] public MsgGameGlobalList? game_global_list { get; set; }
    [ProtoMember(11)] public MsgUserWings? wings_info { get; set; }
    [ProtoMember(12)] public MsgUserFarmBaseInfo? farm_base_info { get; set; }
    [ProtoMember(13)] public List<MsgUserFarmResource> farm_resource { get; set; } = [];
    [ProtoMember(14)] public MsgNewbieGiftLogin? newbie_gift { get; set; }
    [ProtoMember(15)] public MsgPurchase? purchase_info { get; set; }
    /// <summary>Initial value of the online-time counter.</summary>
    [ProtoMember(16)] public int statistic_online_time { get; set; }
    /// <summary>The player's fight power at login.</summary>
    [ProtoMember(17)] public long fight_power { get; set; }
    [ProtoMember(18)] public int entry_open_time { get; set; }
    [ProtoMember(19)] public MsgUserSocial? msg_social { get; set; }
}

/// <summary>The signed-in player's base record.</summary>
[ProtoContract]
public partial class MsgUser : IMessage
{
    /// <summary>User id, sent as the standard field "uid".</summary>
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public string name { get; set; } = "";
    [ProtoMember(3)] public int level { get; set; } = 1;
    [ProtoMember(4)] public long exp { get; set; }
    [ProtoMember(5)] public int vip_level { get; set; }
    [ProtoMember(6)] public long vip_exp { get; set; }
    [ProtoMember(7)] public int login_days { get; set; }
    [ProtoMember(8)] public string face { get; set; } = "";
    [ProtoMember(9)] public int face_frame_id { get; set; }
    [ProtoMember(10)] public int rename_times { get; set; }
    [ProtoMember(11)] public int create_time { get; set; }
}

/// <summary>Another player's card (name, level, power, guild).</summary>
[ProtoContract]
public partial class MsgUserBasicInfo : IMessage
{
    [ProtoMember(1)] public string name { get; set; } = "";
    [ProtoMember(2)] public int level { get; set; } = 1;
    [ProtoMember(3)] public int vip_level { get; set; }
    /// <summary>Fight power (for the signed-in player the local value is shown instead).</summary>
    [ProtoMember(4)] public long fight_value { get; set; }
    [ProtoMember(5)] public string face { get; set; } = "";
    [ProtoMember(6)] public int face_frame_id { get; set; }
    [ProtoMember(7)] public int last_login_time { get; set; }
    [ProtoMember(8)] public int last_offline_time { get; set; }
    [ProtoMember(9)] public int entry_id { get; set; }
    [ProtoMember(10)] public int chapter_id { get; set; }
    [ProtoMember(11)] public string guild_name { get; set; } = "";
    [ProtoMember(12)] public int guild_role { get; set; }
    [ProtoMember(13)] public int guild_icon { get; set; }
}

[ProtoContract]
public partial class MsgUserReName : IMessage
{
    /// <summary>
    /// A ResultCode: 0 success (then rename_times and new_name apply), 108 taken, 109 not allowed, 110 too long, 115 unchanged; others are
    /// ignored.
    /// </summary>
    [ProtoMember(1)] public int msg_error { get; set; }
    [ProtoMember(2)] public int rename_times { get; set; }
    [ProtoMember(3)] public string new_name { get; set; } = "";
}

/// <summary>Experience change (indexed record).</summary>
[ProtoContract]
public partial class MsgUserExp : IMessage, IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public long exp { get; set; }
    [ProtoMember(3)] public int level { get; set; }
    [ProtoMember(4)] public int old_level { get; set; }
}

[ProtoContract]
public partial class MsgUserLevelUpgrade : IMessage
{
    [ProtoMember(1)] public int level_from { get; set; }
    [ProtoMember(2)] public int level_to { get; set; }
    [ProtoMember(3)] public string reward { get; set; } = "";
}

/// <summary>VIP experience change (indexed record).</summary>
[ProtoContract]
public partial class MsgUserVipExp : IMessage, IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public long vip_exp { get; set; }
    [ProtoMember(3)] public int vip_level { get; set; }
    [ProtoMember(4)] public int old_vip_level { get; set; }
}

/// <summary>A VIP level-up.</summary>
[ProtoContract]
public partial class MsgUserVipUpgrade : IMessage
{
    [ProtoMember(1)] public int level_from { get; set; }
    [ProtoMember(2)] public int level_to { get; set; }
}

/// <summary>One currency amount (indexed record).</summary>
[ProtoContract]
public partial class MsgUserMoney : IMessage, IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public MoneyType type { get; set; }
    /// <summary>The new amount (replaces the stored amount of type).</summary>
    [ProtoMember(3)] public long count { get; set; }
}

/// <summary>One goods amount (indexed record).</summary>
[ProtoContract]
public partial class MsgUserGoods : IMessage, IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public int cfg_id { get; set; }
    [ProtoMember(3)] public long count { get; set; }
}

[ProtoContract]
public partial class MsgBagItem : IMessage
{
    [ProtoMember(1)] public string sign { get; set; } = "";
    [ProtoMember(2)] public int item_id { get; set; }
    [ProtoMember(3)] public int deadline { get; set; }
    [ProtoMember(4)] public int count { get; set; }
}

/// <summary>Granted items with their reason.</summary>
[ProtoContract]
public partial class MsgThingArrayResult : IMessage
{
    /// <summary>One item text per element.</summary>
    [ProtoMember(1)] public List<string> thing_param_list { get; set; } = [];
    /// <summary>Why the items were granted; decides how they are shown.</summary>
    [ProtoMember(2)] public ReasonId reason_id { get; set; }
}

/// <summary>One attribute with an integer value.</summary>
[ProtoContract]
public partial class MsgGameProperty : IMessage
{
    [ProtoMember(1)] public GameProperty property { get; set; }
    [ProtoMember(2)] public int value { get; set; }
}

/// <summary>One attribute with a float value.</summary>
[ProtoContract]
public partial class MsgPropertyKeyValue
{
    [ProtoMember(1)] public GameProperty property { get; set; }
    [ProtoMember(2)] public float value { get; set; }
}

/// <summary>The attribute set of one source.</summary>
[ProtoContract]
public partial class MsgPropertyProvider : IMessage
{
    [ProtoMember(1)] public int speed { get; set; }
    [ProtoMember(2)] public int hp { get; set; }
    [ProtoMember(3)] public int attack { get; set; }
    [ProtoMember(4)] public int defense { get; set; }
    [ProtoMember(5)] public float suck_blood { get; set; }
    [ProtoMember(6)] public float hit_back { get; set; }
    [ProtoMember(7)] public float continues_hit { get; set; }
    [ProtoMember(8)] public float dodge { get; set; }
    [ProtoMember(9)] public float crit { get; set; }
    [ProtoMember(10)] public float stun { get; set; }
    [ProtoMember(11)] public float ignore_suck_blood { get; set; }
    [ProtoMember(12)] public float ignore_hit_back { get; set; }
    [ProtoMember(13)] public float ignore_continues_hit { get; set; }
    [ProtoMember(14)] public float ignore_dodge { get; set; }
    [ProtoMember(15)] public float ignore_crit { get; set; }
    [ProtoMember(16)] public float ignore_stun { get; set; }
    [ProtoMember(17)] public float attack_enhance { get; set; }
    [ProtoMember(18)] public float attack_reduce { get; set; }
    [ProtoMember(19)] public float crit_enhance { get; set; }
    [ProtoMember(20)] public float crit_reduce { get; set; }
    [ProtoMember(21)] public float partner_attack_enhance { get; set; }
    [ProtoMember(22)] public float partner_attack_reduce { get; set; }
}

/// <summary>Additions to the base attributes.</summary>
[ProtoContract]
public partial class MsgPropertyAddProvider : IMessage
{
    [ProtoMember(1)] public float speed { get; set; }
    [ProtoMember(2)] public float hp { get; set; }
    [ProtoMember(3)] public float attack { get; set; }
    [ProtoMember(4)] public float defense { get; set; }
}

/// <summary>Another player's full view.</summary>
[ProtoContract]
public partial class MsgProvideData : IMessage
{
    [ProtoMember(1)] public int ResultCode { get; set; }
    [ProtoMember(2)] public MsgUserBasicDataProvider? basic_data { get; set; }
    [ProtoMember(3)] public MsgWearEquipmentProvider? equip_data { get; set; }
    [ProtoMember(4)] public MsgPropertyProvider? property { get; set; }
    [ProtoMember(5)] public MsgCheckUserWings? wings_data { get; set; }
    [ProtoMember(6)] public MsgCheckUserMount? mount_data { get; set; }
    [ProtoMember(7)] public MsgCheckUserPartners? partner_data { get; set; }
    /// <summary>Worn attire id.</summary>
    [ProtoMember(8)] public int fashion_attire_data { get; set; }
    [ProtoMember(9)] public int fashion_scene_data { get; set; }
    [ProtoMember(10)] public long fight_power { get; set; }
    /// <summary>When present, its additions are applied to the view.</summary>
    [ProtoMember(11)] public MsgPropertyAddProvider? property_add { get; set; }
}

/// <summary>The view of a ranked player.</summary>
[ProtoContract]
public partial class MsgProvideRankData : IMessage
{
    [ProtoMember(1)] public int ResultCode { get; set; }
    [ProtoMember(2)] public string uid { get; set; } = "";
    [ProtoMember(3)] public MsgWearEquipmentProvider? equip_data { get; set; }
    [ProtoMember(4)] public MsgCheckUserWings? wings_data { get; set; }
    /// <summary>Worn attire id.</summary>
    [ProtoMember(5)] public int fashion_attire_data { get; set; }
}

/// <summary>Base data of a viewed player.</summary>
[ProtoContract]
public partial class MsgUserBasicDataProvider : IMessage
{
    [ProtoMember(1)] public string user_name { get; set; } = "";
    /// <summary>Avatar (face) id as text.</summary>
    [ProtoMember(2)] public string portrait_id { get; set; } = "";
    [ProtoMember(3)] public int portrait_frame_id { get; set; }
    [ProtoMember(4)] public int level { get; set; }
    [ProtoMember(5)] public string society_name { get; set; } = "";
    [ProtoMember(6)] public int society_pos { get; set; }
    [ProtoMember(7)] public int title_id { get; set; }
    /// <summary>Functions open for the viewed player.</summary>
    [ProtoMember(8, IsPacked = false)] public List<FunctionType> open_funcs { get; set; } = [];
    [ProtoMember(9)] public int guild_icon { get; set; }
}

/// <summary>Worn equipment of a viewed player.</summary>
[ProtoContract]
public partial class MsgWearEquipmentProvider : IMessage
{
    [ProtoMember(1)] public List<MsgUserEquipment> equip_list { get; set; } = [];
}

/// <summary>A viewed player's mount.</summary>
[ProtoContract]
public partial class MsgCheckUserMount : IMessage
{
    [ProtoMember(1)] public int stage { get; set; }
    [ProtoMember(2)] public int level { get; set; }
    [ProtoMember(3)] public int ride_id { get; set; }
    [ProtoMember(4)] public int unlock_num { get; set; }
    [ProtoMember(5)] public MsgPropertyProvider? provider { get; set; }
}

/// <summary>A viewed player's partners.</summary>
[ProtoContract]
public partial class MsgCheckUserPartners : IMessage
{
    [ProtoMember(1)] public int level { get; set; }
    [ProtoMember(2)] public int main_battle_pos { get; set; }
    /// <summary>
    /// Records joined by "|", each four integers joined by "#": slot id, partner id, 1 when the slot is unlocked, star level; empty records
    /// are skipped.
    /// </summary>
    [ProtoMember(3)] public string slave_battle_pos { get; set; } = "";
    [ProtoMember(4)] public MsgPropertyProvider? main_battle_provider { get; set; }
    [ProtoMember(5)] public MsgPropertyProvider? book_provider { get; set; }
    [ProtoMember(6)] public MsgPropertyProvider? book_percent_provider { get; set; }
    [ProtoMember(7)] public int star_level { get; set; }
}

/// <summary>A viewed player's relics.</summary>
[ProtoContract]
public partial class MsgCheckUserRelic : IMessage
{
    /// <summary>
    /// Records joined by "|", each three integers joined by "#": slot, relic id, relic level (the level is kept only for a relic id above
    /// 0).
    /// </summary>
    [ProtoMember(1)] public string equipped_relics_and_level { get; set; } = "";
    /// <summary>Attribute values by ServerCommon.GameProperty.</summary>
    [ProtoMember(2)] public List<MsgPropertyKeyValue> propertys { get; set; } = [];
    [ProtoMember(3)] public MsgPropertyProvider? provider { get; set; }
    /// <summary>Number of unlocked relic slots.</summary>
    [ProtoMember(4)] public int pos_unlock_count { get; set; }
}

/// <summary>A viewed player's wings.</summary>
[ProtoContract]
public partial class MsgCheckUserWings : IMessage
{
    [ProtoMember(1)] public int stage { get; set; }
    [ProtoMember(2)] public int level { get; set; }
    [ProtoMember(3)] public int now_equipped { get; set; }
}

[ProtoContract]
public partial class MsgUserTitle : IMessage
{
    [ProtoMember(1)] public string had_titles { get; set; } = "";
    [ProtoMember(2)] public string had_rewarded_titles { get; set; } = "";
    [ProtoMember(3)] public int current_title { get; set; }
    [ProtoMember(4, IsPacked = false)] public List<int> can_get_titles { get; set; } = [];
}

/// <summary>The answer to taking a title reward.</summary>
[ProtoContract]
public partial class MsgUserTitleGetReward : IMessage
{
    [ProtoMember(1)] public int result_code { get; set; }
    [ProtoMember(2)] public string had_reward_titles { get; set; } = "";
    [ProtoMember(3)] public MsgUseTitlerChange? change_title_msg { get; set; }
}

/// <summary>The current title after a change.</summary>
[ProtoContract]
public partial class MsgUseTitlerChange : IMessage
{
    [ProtoMember(1)] public int current_title { get; set; }
}

[ProtoContract]
public partial class MsgUserTitleNewMain : IMessage
{
    [ProtoMember(1)] public MsgUserTitleNew? msg_title { get; set; }
    [ProtoMember(2)] public MsgUserTitleConditionProgress? msg_condition { get; set; }
}

/// <summary>The current title and its reward conditions.</summary>
[ProtoContract]
public partial class MsgUserTitleNew : IMessage
{
    [ProtoMember(1)] public int current_title { get; set; }
    /// <summary>Id list text joined by "#": condition ids.</summary>
    [ProtoMember(2)] public string reward_condition { get; set; } = "";
}

[ProtoContract]
public partial class MsgUserTitleConditionProgress : IMessage
{
    /// <summary>
    /// One text per condition: condition id, progress and required progress joined by "#"; texts with fewer than three parts are skipped.
    /// </summary>
    [ProtoMember(1)] public List<string> condition_progress_list { get; set; } = [];
}

/// <summary>A title upgrade with its rewards.</summary>
[ProtoContract]
public partial class MsgUserTitleUpgrade : IMessage
{
    [ProtoMember(1)] public MsgUserTitleNewMain? msg_title { get; set; }
    /// <summary>Items granted by the upgrade.</summary>
    [ProtoMember(2)] public MsgThingArrayResult? msg_thing_list { get; set; }
}

/// <summary>Progress of one title condition.</summary>
[ProtoContract]
public partial class MsgUserTitleProgress : IMessage
{
    [ProtoMember(1)] public string condition_progress { get; set; } = "";
}
