/*
 * Wraps the server's messages about farms on offer in models for the visit list. The constructors
 * convert nested lists at once, farm by farm and land by land, and work out each land's yield on
 * the way, so later lookups and drawing only read. In FarmCenterNeighborResult the neighbours and
 * their time can be replaced by a refresh, while the enemy list stays as it came.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The farms that are offered for a visit.</summary>
public sealed class FarmCenterNeighborResult(MsgFarmCenterNeighborResult msg)
{
    public int refresh_neighbor_time { get; set; } = msg.refresh_neighbor_time;
    public List<FarmCenterNeighborBriefModel> neighbor_list { get; set; } = msg.neighbor_list.ConvertAll(x => new FarmCenterNeighborBriefModel(x));

    /// <summary>Those who have picked at the player's farm.</summary>
    public List<FarmCenterNeighborBriefModel> evil_enemy_list { get; } = msg.evil_enemy_list.ConvertAll(x => new FarmCenterNeighborBriefModel(x));

    public bool CheckRefreshTime() => GetLeftRefreshTime() <= 0;

    /// <summary>
    /// Seconds until new neighbours may be asked for. If the stay were 600, a list from 1000 would
    /// have 150 left at 1450 and -100 at 1700, so callers must expect values below zero.
    /// </summary>
    public int GetLeftRefreshTime() => refresh_neighbor_time + Picking.NEIGHBOURS_STAY - TimeUtil.Now;

    /// <summary>
    /// The neighbours are searched first, so a farm on both lists gives its neighbour entry; one on
    /// neither gives null.
    /// </summary>
    public FarmCenterNeighborBriefModel? GetNeighborBriefModel(string target_uid) =>
        neighbor_list.Find(x => x.uid == target_uid) ?? evil_enemy_list.Find(x => x.uid == target_uid);
}

/// <summary>New neighbours.</summary>
public sealed class FarmCenterNeighborList(MsgFarmCenterNeighborList msg)
{
    public int refresh_neighbor_time => msg.refresh_neighbor_time;
    public List<FarmCenterNeighborBriefModel> neighbor_list { get; } = msg.neighbor_list.ConvertAll(x => new FarmCenterNeighborBriefModel(x));
}

public sealed class FarmCenterNeighborBriefModel(MsgFarmCenterNeighborBrief msg)
{
    public string uid => msg.uid;
    public string name => msg.name;
    public List<FarmCenterNeighborLandBriefModel> land_list { get; } = msg.land_list.ConvertAll(x => new FarmCenterNeighborLandBriefModel(x));

    public FarmCenterNeighborLandBriefModel? GetBriefLand(int farm_land_index) => land_list.Find(x => x.land_index == farm_land_index);
}

public sealed class FarmCenterNeighborLandBriefModel(MsgFarmCenterNeighborLandBrief msg)
{
    public int land_index => msg.land_index;
    public int crop_level => msg.crop_level;
    public CropType crop_type => msg.crop_type;

    /// <summary>The server has settled this land.</summary>
    public bool is_other_sync => msg.is_other_sync;

    public ThingBase? Reward_Thing { get; } = FarmCropConfig.YieldOf(msg.crop_type, msg.crop_level);
}
