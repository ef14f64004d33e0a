using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;
using Vantrel;

namespace ProtobufLibrary;

/// <summary>Farm level and land levels, as sent at login.</summary>
[ProtoContract]
public partial class MsgUserFarmBaseInfo : IMessage
{
    [ProtoMember(1)] public int farm_level { get; set; }
    /// <summary>Pair list text: land index # land level.</summary>
    [ProtoMember(2)] public string farm_land_info { get; set; } = "";
}

/// <summary>One farm resource amount (indexed record).</summary>
[ProtoContract]
public partial class MsgUserFarmResource : IMessage, IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public FarmResourceType type { get; set; }
    /// <summary>The new amount (replaces the stored amount of type).</summary>
    [ProtoMember(3)] public long count { get; set; }
}

/// <summary>The farm's badge and collection state.</summary>
[ProtoContract]
public partial class MsgUserFarmLoginInfo : IMessage
{
    [ProtoMember(1)] public MsgUserFarmRedDotInfo? red_dot_info { get; set; }
    [ProtoMember(2)] public MsgUserFarmCollectRewardInfo? collect_reward_info { get; set; }
}

/// <summary>What the farm badges need.</summary>
[ProtoContract]
public partial class MsgUserFarmRedDotInfo : IMessage
{
    [ProtoMember(1)] public int farm_level { get; set; }
    /// <summary>End of the running farm upgrade.</summary>
    [ProtoMember(2)] public int finish_upgrade_time { get; set; }
    [ProtoMember(3)] public FarmUpgradeState upgrade_state { get; set; }
    [ProtoMember(4)] public List<MsgUserFarmLand> farm_land { get; set; } = [];
    [ProtoMember(5)] public int sprite_slot { get; set; }
    [ProtoMember(6)] public bool has_collectable_crop { get; set; }
}

/// <summary>The nearest collection reward.</summary>
[ProtoContract]
public partial class MsgUserFarmCollectRewardInfo : IMessage
{
    [ProtoMember(1)] public bool has_reward { get; set; }
    [ProtoMember(2)] public int finish_time { get; set; }
}

/// <summary>A farm (the player's or a neighbour's) with its collections.</summary>
[ProtoContract]
public partial class MsgUserFarmAllInfo : IMessage
{
    [ProtoMember(1)] public MsgUserFarmGetResult? farm_get_result { get; set; }
    [ProtoMember(2)] public List<MsgUserFarmCropCollect> farm_collect_list { get; set; } = [];
    /// <summary>Sprites currently out collecting.</summary>
    [ProtoMember(3)] public int working_elf_count { get; set; }
}

/// <summary>A farm's record, lands and crops.</summary>
[ProtoContract]
public partial class MsgUserFarmGetResult : IMessage
{
    [ProtoMember(1)] public MsgUserFarmInfo? farm_info { get; set; }
    [ProtoMember(2)] public List<MsgUserFarmLand> farm_land_list { get; set; } = [];
    [ProtoMember(3)] public List<MsgUserFarmCrop> farm_crop_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgUserFarmInfo : IMessage
{
    [ProtoMember(1)] public int power { get; set; }
    [ProtoMember(2)] public int farm_level { get; set; }
    /// <summary>Sprites owned.</summary>
    [ProtoMember(3)] public int elf_count { get; set; }
    /// <summary>Sprite slots.</summary>
    [ProtoMember(4)] public int elf_vacancy { get; set; }
    [ProtoMember(5)] public int finish_upgrade_time { get; set; }
    [ProtoMember(6)] public FarmUpgradeState upgrade_state { get; set; }
    [ProtoMember(7)] public int custom_refresh_times { get; set; }
    [ProtoMember(8)] public int super_refresh_times { get; set; }
    /// <summary>Sprites recruited so far.</summary>
    [ProtoMember(9)] public int recruit_times { get; set; }
    /// <summary>Time of the last advert used for the farm upgrade.</summary>
    [ProtoMember(10)] public int last_advertisement_time { get; set; }
    /// <summary>What the farm shop has sold to the player this week.</summary>
    [ProtoMember(11)] public List<int> bought_supplies { get; set; } = [];
}

[ProtoContract]
public partial class MsgUserFarmLand : IMessage
{
    /// <summary>Land index (key of the farm's lands).</summary>
    [ProtoMember(1)] public int farm_land_index { get; set; }
    [ProtoMember(2)] public int farm_land_level { get; set; }
}

/// <summary>An unlocked land with its crop.</summary>
[ProtoContract]
public partial class MsgUserFarmLandWithCrop
{
    [ProtoMember(1)] public MsgUserFarmLand? farm_land { get; set; }
    [ProtoMember(2)] public MsgUserFarmCrop? land_crop { get; set; }
}

/// <summary>The crop on one land.</summary>
[ProtoContract]
public partial class MsgUserFarmCrop : IMessage
{
    [ProtoMember(1)] public int farm_land_index { get; set; }
    [ProtoMember(2)] public int crop_level { get; set; }
    [ProtoMember(3)] public CropType crop_type { get; set; }
    [ProtoMember(4)] public int refresh_time { get; set; }
    [ProtoMember(5)] public CropState crop_state { get; set; }
}

/// <summary>Crops after sowing.</summary>
[ProtoContract]
public partial class MsgUserSow : IMessage
{
    [ProtoMember(1)] public List<MsgUserFarmCrop> user_farm_crops { get; set; } = [];
    [ProtoMember(2)] public int custom_refresh_times { get; set; }
    [ProtoMember(3)] public int super_refresh_times { get; set; }
}

/// <summary>One collection of a land's crop by sprites.</summary>
[ProtoContract]
public partial class MsgUserFarmCropCollect : IMessage
{
    /// <summary>Owner of the land.</summary>
    [ProtoMember(1)] public string owner_uid { get; set; } = "";
    [ProtoMember(2)] public int entry_id { get; set; }
    [ProtoMember(3)] public int farm_land_index { get; set; }
    [ProtoMember(4)] public CropType crop_type { get; set; }
    [ProtoMember(5)] public int crop_level { get; set; }
    /// <summary>Sprites the player sent.</summary>
    [ProtoMember(6)] public int self_elf_count { get; set; }
    [ProtoMember(7)] public float self_progress { get; set; }
    [ProtoMember(8)] public int self_check_time { get; set; }
    [ProtoMember(9)] public int self_finish_time { get; set; }
    [ProtoMember(10)] public string enemy_uid { get; set; } = "";
    [ProtoMember(11)] public int enemy_entry_id { get; set; }
    [ProtoMember(12)] public int enemy_elf_count { get; set; }
    [ProtoMember(13)] public float enemy_progress { get; set; }
    [ProtoMember(14)] public int enemy_check_time { get; set; }
    [ProtoMember(15)] public int enemy_finish_time { get; set; }
    /// <summary>Start of the collection; with owner_uid and farm_land_index it identifies the collection.</summary>
    [ProtoMember(16)] public long collect_time { get; set; }
    [ProtoMember(17)] public string owner_name { get; set; } = "";
    [ProtoMember(18)] public string enemy_name { get; set; } = "";
}

[ProtoContract]
public partial class MsgUserFarmCropCollectResult : IMessage
{
    [ProtoMember(1)] public int working_elf_count { get; set; }
    [ProtoMember(2)] public MsgUserFarmCropCollect? crop_collect { get; set; }
}

/// <summary>A land's crop with its collection.</summary>
[ProtoContract]
public partial class MsgUserFarmCropAndCollect : IMessage
{
    [ProtoMember(1)] public MsgUserFarmCrop? crop { get; set; }
    [ProtoMember(2)] public MsgUserFarmCropCollect? crop_collect { get; set; }
}

/// <summary>Collections that the player's sprites work on.</summary>
[ProtoContract]
public partial class MsgUserFarmElfTargetResult : IMessage
{
    [ProtoMember(1)] public int working_elf_count { get; set; }
    [ProtoMember(2)] public List<MsgUserFarmCropCollect> elf_target_crop_collect_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgUserFarmLogList : IMessage
{
    [ProtoMember(1)] public List<MsgUserFarmLog> farm_log_list { get; set; } = [];
}

/// <summary>One farm log entry.</summary>
[ProtoContract]
public partial class MsgUserFarmLog : IMessage
{
    [ProtoMember(1)] public int time { get; set; }
    [ProtoMember(2)] public FarmLogType type { get; set; }
    /// <summary>The other player of the entry.</summary>
    [ProtoMember(3)] public string target_uid { get; set; } = "";
    [ProtoMember(4)] public int crop_level { get; set; }
    [ProtoMember(5)] public CropType crop_type { get; set; }
    [ProtoMember(6)] public string target_name { get; set; } = "";
    [ProtoMember(7)] public int target_entry_id { get; set; }
}

[ProtoContract]
public partial class MsgFarmCenterNeighborList : IMessage
{
    [ProtoMember(1)] public int refresh_neighbor_time { get; set; }
    [ProtoMember(2)] public List<MsgFarmCenterNeighborBrief> neighbor_list { get; set; } = [];
}

/// <summary>Neighbours and enemies.</summary>
[ProtoContract]
public partial class MsgFarmCenterNeighborResult : IMessage
{
    [ProtoMember(1)] public int refresh_neighbor_time { get; set; }
    [ProtoMember(2)] public List<MsgFarmCenterNeighborBrief> neighbor_list { get; set; } = [];
    [ProtoMember(3)] public List<MsgFarmCenterNeighborBrief> evil_enemy_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgFarmCenterNeighborBrief : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public string name { get; set; } = "";
    [ProtoMember(3)] public List<MsgFarmCenterNeighborLandBrief> land_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgFarmCenterNeighborLandBrief : IMessage
{
    [ProtoMember(1)] public int land_index { get; set; }
    [ProtoMember(2)] public int crop_level { get; set; }
    [ProtoMember(3)] public CropType crop_type { get; set; }
    [ProtoMember(4)] public bool is_other_sync { get; set; }
}
