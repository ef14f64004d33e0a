using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;
using Vantrel;

namespace ProtobufLibrary;

[ProtoContract]
public partial class MsgUserChest : IMessage
{
    [ProtoMember(1)] public int chest_level { get; set; }
    [ProtoMember(2)] public int chest_star_level { get; set; }
    /// <summary>End of the running chest-level upgrade.</summary>
    [ProtoMember(3)] public int level_up_finish_time { get; set; }
    /// <summary>1 while a chest-level upgrade runs; any other value means none.</summary>
    [ProtoMember(4)] public int is_updating { get; set; }
    /// <summary>Time of the last advert speed-up.</summary>
    [ProtoMember(5)] public int last_advertisement_accelerate_time { get; set; }
}

/// <summary>All equipment of the player, as sent at login.</summary>
[ProtoContract]
public partial class MsgUserAllEquipment : IMessage
{
    [ProtoMember(1)] public List<MsgUserEquipment> equip_list { get; set; } = [];
    [ProtoMember(2)] public MsgUserSpecialEquipment? special_equip { get; set; }
    [ProtoMember(3)] public List<MsgUserEquipmentCandidateData> candidate_equip_list { get; set; } = [];
}

/// <summary>One worn equipment.</summary>
[ProtoContract]
public partial class MsgUserEquipment : IMessage
{
    [ProtoMember(1)] public EquipType equip_type { get; set; }
    [ProtoMember(2)] public QualityType quality { get; set; }
    [ProtoMember(3)] public int level { get; set; }
    [ProtoMember(4)] public int icon { get; set; }
    /// <summary>Attribute list text of exactly four pairs.</summary>
    [ProtoMember(5)] public string basic_attribute { get; set; } = "";
    /// <summary>Attribute list text, may be empty.</summary>
    [ProtoMember(6)] public string extra_attribute { get; set; } = "";
    /// <summary>Look chosen for the slot (a look id of MsgUserEquipmentTrans.unlocked).</summary>
    [ProtoMember(7)] public int icon_trans { get; set; }
}

/// <summary>One candidate equipment rolled from a chest, waiting to be worn or sold.</summary>
[ProtoContract]
public partial class MsgUserEquipmentCandidateData : IMessage
{
    [ProtoMember(1)] public int candidate_id { get; set; }
    [ProtoMember(2)] public EquipType equip_type { get; set; }
    [ProtoMember(3)] public QualityType quality { get; set; }
    [ProtoMember(4)] public int level { get; set; }
    [ProtoMember(5)] public int icon { get; set; }
    /// <summary>Attribute list text of exactly four pairs.</summary>
    [ProtoMember(6)] public string basic_attribute { get; set; } = "";
    /// <summary>Attribute list text, may be empty.</summary>
    [ProtoMember(7)] public string extra_attribute { get; set; } = "";
    /// <summary>It was taken off to make room for another.</summary>
    [ProtoMember(8)] public bool was_worn { get; set; }
}

[ProtoContract]
public partial class MsgUserSpecialEquipment : IMessage
{
    [ProtoMember(1)] public EquipType equip_type { get; set; }
    [ProtoMember(2)] public QualityType quality { get; set; }
    [ProtoMember(3)] public int level { get; set; }
    [ProtoMember(4)] public int icon { get; set; }
    /// <summary>Attribute list text of exactly four pairs.</summary>
    [ProtoMember(5)] public string basic_attribute { get; set; } = "";
    /// <summary>Attribute list text, may be empty.</summary>
    [ProtoMember(6)] public string extra_attribute { get; set; } = "";
    /// <summary>Non-zero when the player has the special equipment.</summary>
    [ProtoMember(7)] public int is_exists { get; set; }
    /// <summary>It was taken off to make room for another.</summary>
    [ProtoMember(8)] public bool was_worn { get; set; }
}

/// <summary>The candidates rolled by opening chests.</summary>
[ProtoContract]
public partial class MsgUserExtractEquipmentsResult : IMessage
{
    [ProtoMember(1)] public List<MsgUserEquipmentCandidateData> extract_equipment_result { get; set; } = [];
}

/// <summary>The answer to wearing a candidate.</summary>
[ProtoContract]
public partial class MsgUserCandidateEquipmentChange : IMessage
{
    /// <summary>The equipment now worn.</summary>
    [ProtoMember(1)] public MsgUserEquipment? equip_wear { get; set; }
    /// <summary>The equipment taken off; it takes the place of candidate candidate_equip_id; when absent that candidate is simply removed.</summary>
    [ProtoMember(2)] public MsgUserEquipmentCandidateData? equip_candidate { get; set; }
    /// <summary>Id of the candidate that was worn (removed from the candidates).</summary>
    [ProtoMember(3)] public int candidate_equip_id { get; set; }
}

/// <summary>The answer to wearing the special equipment.</summary>
[ProtoContract]
public partial class MsgUserSpecialEquipmentChange : IMessage
{
    [ProtoMember(1)] public MsgUserEquipment? equip_wear { get; set; }
    [ProtoMember(2)] public MsgUserSpecialEquipment? equip_special { get; set; }
}

[ProtoContract]
public partial class MsgUserSellEquipmentSuccess : IMessage
{
    /// <summary>Ids of the sold equipment.</summary>
    [ProtoMember(1, IsPacked = false)] public List<int> sell_list { get; set; } = [];
}

/// <summary>Unlocked looks of one equipment slot.</summary>
[ProtoContract]
public partial class MsgUserEquipmentTrans : IMessage
{
    [ProtoMember(1)] public EquipType equip_type { get; set; }
    /// <summary>Id list text of unlocked look ids.</summary>
    [ProtoMember(2)] public string unlocked { get; set; } = "";
}

/// <summary>A newly unlocked look.</summary>
[ProtoContract]
public partial class MsgUserEquipmentNewTrans : IMessage
{
    [ProtoMember(1)] public EquipType equip_type { get; set; }
    /// <summary>The look id unlocked for equip_type.</summary>
    [ProtoMember(2)] public int equip_id { get; set; }
}

/// <summary>Partner summon counters.</summary>
[ProtoContract]
public partial class MsgUserExtracts : IMessage
{
    [ProtoMember(1)] public List<MsgUserSpecificExtract> extract_list { get; set; } = [];
}

/// <summary>The counter of one summon kind.</summary>
[ProtoContract]
public partial class MsgUserSpecificExtract : IMessage
{
    /// <summary>ServerCommon.ExtractID number of the summon kind.</summary>
    [ProtoMember(1)] public int extract_id { get; set; }
    [ProtoMember(2)] public int count { get; set; }
    [ProtoMember(3)] public int extract_type { get; set; }
}

/// <summary>The result of a partner summon.</summary>
[ProtoContract]
public partial class MsgUserExtractResult : IMessage
{
    [ProtoMember(1)] public MsgUserSpecificExtract? extract_info { get; set; }
    [ProtoMember(2, IsPacked = false)] public List<int> extract_things { get; set; } = [];
    [ProtoMember(3)] public string fixed_reward { get; set; } = "";
}

[ProtoContract]
public partial class MsgUserGemInfo : IMessage
{
    [ProtoMember(1)] public MsgUserGemBaseInfo? base_info { get; set; }
    [ProtoMember(2)] public MsgUserGems? gems { get; set; }
    /// <summary>Non-zero shows the polishing badge.</summary>
    [ProtoMember(3)] public int Show_Polish_Reddot { get; set; }
}

/// <summary>Inlaid gems and slots.</summary>
[ProtoContract]
public partial class MsgUserGemBaseInfo : IMessage
{
    /// <summary>Pair list text: slot # gem id.</summary>
    [ProtoMember(1)] public string wear_gems { get; set; } = "";
    [ProtoMember(2)] public int gem_interact_level { get; set; }
    /// <summary>Number of unlocked gem slots.</summary>
    [ProtoMember(3)] public int unlock_slot_num { get; set; }
}

/// <summary>The gems held.</summary>
[ProtoContract]
public partial class MsgUserGems : IMessage
{
    [ProtoMember(1)] public List<MsgUserGem> User_Gems { get; set; } = [];
}

/// <summary>One gem kind held.</summary>
[ProtoContract]
public partial class MsgUserGem : IMessage
{
    [ProtoMember(1)] public int gem_id { get; set; }
    [ProtoMember(2)] public long count { get; set; }
}

/// <summary>One polishing stone kind held.</summary>
[ProtoContract]
public partial class MsgUserGemStone : IMessage
{
    /// <summary>ServerCommon.GemStoneType number.</summary>
    [ProtoMember(1)] public int stone_type { get; set; }
    [ProtoMember(2)] public long count { get; set; }
}

[ProtoContract]
public partial class MsgUserGemAllPolishInfo : IMessage
{
    [ProtoMember(1)] public List<MsgUserGemStone> User_Gem_Stones { get; set; } = [];
    [ProtoMember(2)] public List<MsgUserGemPolishingItem> User_Gem_Polishing_Stones { get; set; } = [];
    [ProtoMember(3)] public MsgUserGemPolishInfo? User_Gem_Polish_Info { get; set; }
}

/// <summary>Polishing counters.</summary>
[ProtoContract]
public partial class MsgUserGemPolishInfo : IMessage
{
    [ProtoMember(1)] public int today_normal_polish_num { get; set; }
    [ProtoMember(2)] public int today_advance_polish_num { get; set; }
}

/// <summary>One polishing in progress.</summary>
[ProtoContract]
public partial class MsgUserGemPolishingItem : IMessage
{
    /// <summary>ServerCommon.GemStoneType number.</summary>
    [ProtoMember(1)] public int polish_stone_type { get; set; }
    [ProtoMember(2)] public int current_progress { get; set; }
    [ProtoMember(3)] public int polish_cfg_id { get; set; }
    /// <summary>Non-zero while polishing.</summary>
    [ProtoMember(4)] public int is_polishing { get; set; }
}

[ProtoContract]
public partial class MsgUserGemPolishResult : IMessage
{
    [ProtoMember(1)] public MsgUserGemStone? Polish_Stone { get; set; }
    [ProtoMember(2)] public MsgUserGemPolishingItem? Polishing_Item { get; set; }
    /// <summary>Gems gained.</summary>
    [ProtoMember(3)] public List<MsgUserGem> Polish_Rewards { get; set; } = [];
    [ProtoMember(4)] public MsgUserGemPolishInfo? User_Gem_Polish_Info { get; set; }
    /// <summary>ServerCommon.GamPolishType number.</summary>
    [ProtoMember(5)] public int Polish_Type { get; set; }
}

/// <summary>The result of compounding gems.</summary>
[ProtoContract]
public partial class MsgUserGemCompound : IMessage
{
    [ProtoMember(1)] public MsgUserGem? old_gem { get; set; }
    [ProtoMember(2)] public MsgUserGem? new_gem { get; set; }
}
