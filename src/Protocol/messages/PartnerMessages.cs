using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;
using Vantrel;

namespace ProtobufLibrary;

[ProtoContract]
public partial class MsgPartnerResult : IMessage
{
    [ProtoMember(1)] public MsgPartnerInfo? info { get; set; }
    [ProtoMember(2)] public List<MsgPartner> partner_list { get; set; } = [];
    [ProtoMember(3)] public MsgPartnerBattlePos? partner_battle_pos { get; set; }
}

/// <summary>The shared partner level.</summary>
[ProtoContract]
public partial class MsgPartnerInfo : IMessage
{
    [ProtoMember(1)] public int level { get; set; }
}

[ProtoContract]
public partial class MsgPartner : IMessage
{
    [ProtoMember(1)] public int partner_id { get; set; }
    [ProtoMember(2)] public int star_level { get; set; }
    [ProtoMember(3)] public int fragment { get; set; }
}

/// <summary>The partners in battle slots.</summary>
[ProtoContract]
public partial class MsgPartnerBattlePos : IMessage
{
    /// <summary>Partner id in the main battle slot.</summary>
    [ProtoMember(1)] public int main_battle_pos { get; set; }
    /// <summary>
    /// Records joined by "|", each at least three integers joined by "#": slot id, partner id, 1 when the slot is unlocked; empty records
    /// are skipped.
    /// </summary>
    [ProtoMember(2)] public string slave_battle_pos { get; set; } = "";
}

/// <summary>A newly collected partner.</summary>
[ProtoContract]
public partial class MsgPartnerNew : IMessage
{
    /// <summary>false: nothing new.</summary>
    [ProtoMember(1)] public bool have_new { get; set; }
    [ProtoMember(2)] public int partner_id { get; set; }
}

/// <summary>A partner hint (combine or star-up possible).</summary>
[ProtoContract]
public partial class MsgPartnerTips : IMessage
{
    /// <summary>NONE (0) shows nothing.</summary>
    [ProtoMember(1)] public PartnerTipsType tips_type { get; set; }
}

[ProtoContract]
public partial class MsgUserRelic : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    /// <summary>Id list text: relic id per slot in slot order (slot 0 first); 0 marks an empty slot.</summary>
    [ProtoMember(2)] public string equipped_relic_id { get; set; } = "";
    /// <summary>Pair list text: relic id # level; entries that are not two integers are skipped.</summary>
    [ProtoMember(3)] public string relic_level { get; set; } = "";
    /// <summary>Pair list text: relic id # fragment count.</summary>
    [ProtoMember(4)] public string relic_fragment { get; set; } = "";
    [ProtoMember(5)] public int summon_count { get; set; }
    /// <summary>Number of unlocked relic slots.</summary>
    [ProtoMember(6)] public int pos_unlock_count { get; set; }
    [ProtoMember(7)] public int last_summon_time { get; set; }
    [ProtoMember(8)] public int today_summon_count { get; set; }
}

[ProtoContract]
public partial class MsgUserRelicSummon : IMessage
{
    [ProtoMember(1)] public MsgUserRelic? user_info { get; set; }
    /// <summary>Relic ids summoned, in order.</summary>
    [ProtoMember(2, IsPacked = false)] public List<int> summon_result { get; set; } = [];
    /// <summary>The summon was a guaranteed one.</summary>
    [ProtoMember(3)] public bool is_guarantee { get; set; }
}

/// <summary>The mount being trained.</summary>
[ProtoContract]
public partial class MsgMount : IMessage
{
    [ProtoMember(1)] public int level { get; set; }
    [ProtoMember(2)] public int progress { get; set; }
    [ProtoMember(3)] public int stage { get; set; }
    [ProtoMember(4)] public int ride_id { get; set; }
}

[ProtoContract]
public partial class MsgMountAndTrainResult : IMessage
{
    [ProtoMember(1)] public MsgMount? mount { get; set; }
    /// <summary>Training progress gained.</summary>
    [ProtoMember(2)] public int add_progress { get; set; }
}

/// <summary>The result of a one-tap training series.</summary>
[ProtoContract]
public partial class MsgMountAndOneKeyTrainResult : IMessage
{
    [ProtoMember(1)] public MsgMount? mount { get; set; }
    /// <summary>Progress gained by each training of the series, in order.</summary>
    [ProtoMember(2, IsPacked = false)] public List<int> add_progresses { get; set; } = [];
}

[ProtoContract]
public partial class MsgMountAndInfo : IMessage
{
    [ProtoMember(1)] public MsgMount? mount { get; set; }
    [ProtoMember(2)] public MsgMountInfos? mount_infos { get; set; }
}

/// <summary>Mount records.</summary>
[ProtoContract]
public partial class MsgMountInfos : IMessage
{
    [ProtoMember(1)] public List<MsgMountInfo> mount_info_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgMountInfo : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public MountInfoState state { get; set; }
    [ProtoMember(3)] public long progress { get; set; }
    [ProtoMember(4)] public long target { get; set; }
}

[ProtoContract]
public partial class MsgUserWings : IMessage
{
    [ProtoMember(1)] public int stage { get; set; }
    [ProtoMember(2)] public int level { get; set; }
    [ProtoMember(3)] public int now_equipped { get; set; }
    /// <summary>Wing kinds joined by "#", each a ServerCommon.GameProperty name or number.</summary>
    [ProtoMember(4)] public string unlocked_wings { get; set; } = "";
}

[ProtoContract]
public partial class MsgFashionAttire : IMessage
{
    /// <summary>Pair list text: attire id # integer.</summary>
    [ProtoMember(1)] public string unlock_info { get; set; } = "";
    [ProtoMember(2)] public int equipped_id { get; set; }
    /// <summary>Pair list text: attire id # count (int64).</summary>
    [ProtoMember(3)] public string fashion_counts { get; set; } = "";
}

[ProtoContract]
public partial class MsgFashionScene : IMessage
{
    /// <summary>Pair list text: scene id # integer.</summary>
    [ProtoMember(1)] public string unlock_info { get; set; } = "";
    [ProtoMember(2)] public int equipped_id { get; set; }
    /// <summary>Pair list text: scene id # count (int64).</summary>
    [ProtoMember(3)] public string fashion_counts { get; set; } = "";
}

[ProtoContract]
public partial class MsgGoddess : IMessage
{
    [ProtoMember(1)] public int unseal_progress { get; set; }
    [ProtoMember(2)] public int unseal_finish_time { get; set; }
    [ProtoMember(3)] public int godhood { get; set; }
    [ProtoMember(4)] public int god_power { get; set; }
    /// <summary>Non-zero: the god power can be upgraded.</summary>
    [ProtoMember(5)] public int can_upgrade_power { get; set; }
    /// <summary>Pair list text: skill id # skill level.</summary>
    [ProtoMember(6)] public string god_skills_data { get; set; } = "";
    [ProtoMember(7)] public int current_use_skill { get; set; }
    /// <summary>Non-zero: unsealed.</summary>
    [ProtoMember(8)] public int is_unsealed { get; set; }
    /// <summary>Non-zero: play the unseal-finished effect.</summary>
    [ProtoMember(9)] public int is_unseal_finish { get; set; }
}

[ProtoContract]
public partial class MsgGoddessSkillUpgrade : IMessage
{
    [ProtoMember(1)] public int skill_id { get; set; }
    [ProtoMember(2)] public int skill_level { get; set; }
}

/// <summary>Goddess chapter progress.</summary>
[ProtoContract]
public partial class MsgGoddessChapter : IMessage
{
    [ProtoMember(1)] public int current_chapter { get; set; }
    [ProtoMember(2)] public int chapter_state { get; set; }
    /// <summary>Task record text.</summary>
    [ProtoMember(3)] public string chapter_task_datas { get; set; } = "";
    /// <summary>Monsters of the chapter.</summary>
    [ProtoMember(4)] public List<MsgMonsterPropertys> monsters { get; set; } = [];
}

[ProtoContract]
public partial class MsgGoddessChapterTaskFinish : IMessage
{
    /// <summary>Task id.</summary>
    [ProtoMember(1)] public int id { get; set; }
}

[ProtoContract]
public partial class MsgGoddessGodpowerTask : IMessage
{
    /// <summary>Task record text.</summary>
    [ProtoMember(1)] public string datas { get; set; } = "";
}

[ProtoContract]
public partial class MsgGoddessGodpowerTaskFinish : IMessage;
