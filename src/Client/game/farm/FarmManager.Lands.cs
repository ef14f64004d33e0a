/*
 * Keeps the levels, crops and contests of the player's lands in _lands, and sends the requests
 * that unlock, upgrade and resow them. Replies and pushed crops are stored before their event is
 * raised, so listeners can read the new state. Each of these requests hands LookAgain, which pulls
 * the whole farm, to OnFailure.CatchUp. The badge tests join the server's hints with the levels
 * and crops known here.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// The lands and what grows on them.
public sealed partial class FarmManager
{
    const string FARM_CROP_AUTO_REFREH_TIMER = "FARM_CROP_AUTO_REFREH_TIMER";
    const float AUTO_REFRESH_CROP_DURATION = 300;

    readonly FarmLands _lands = new();

    /// <summary>The server's hints that a crop waits: at the sign-in, and from the timer.</summary>
    bool _has_collectable_crop, _auto_refresh_collectable_crop;

    /// <summary>
    /// Initialize, the login reply and ShowFarm may each ask for the timer; this lets the first one
    /// through until ClearLands resets it.
    /// </summary>
    bool _is_timer_on;

    /// <summary>
    /// -1 stands for a land with no stored level. UserBaseFarmInfoManager answers 0 in that case,
    /// so the two results must not be mixed.
    /// </summary>
    public int GetFarmLandLevel(int farm_land_index) => _lands.Levels.GetValueOrDefault(farm_land_index, -1);

    public FarmCrop? GetLandCrop(int land_index) => _lands.Pickable(land_index);

    public bool IsFarmlandCanbeUnlocked(int farm_land_index) => _level >= UnlockLevelOf(farm_land_index);

    /// <summary>No land outgrows the farm.</summary>
    public bool IsFarmlandMaxLevel(int farm_land_index) => GetFarmLandLevel(farm_land_index) == _level;

    public void UnlockFarmLand(int farm_land_index)
    {
        if (!IsFarmlandCanbeUnlocked(farm_land_index)) Prompt.AutoAlert(Lang.Get("FARM_UNLOCK_CONDITION", "{level}", UnlockLevelOf(farm_land_index)));
        else GameService.PostOnce<MsgUserFarmLandWithCrop>(ServerApi.SERVER_API_UNLOCK_FARM_LAND, new() { ["farm_land_index"] = farm_land_index }, reply =>
        {
            // Raises FARM_SINGLE_LAND_UPDATE before the crop is stored; a listener that needs the
            // crop has to wait for FARM_UNLOCK_LAND.
            StoreLand(reply.farm_land);
            if (reply.land_crop is { } crop) _lands.Store(crop);
            Raise(ClientEventDef.FARM_UNLOCK_LAND, farm_land_index);
            TADataSubmitUtils.SendUnlockFarmLand(farm_land_index, _lands.Levels.Count);
        }, OnFailure.CatchUp(LookAgain));
    }

    public void UpgradeFarmLand(int farm_land_index) =>
        GameService.PostOnce<MsgUserFarmLand?>(ServerApi.SERVER_API_UPGRADE_FARM_LAND, new() { ["farm_land_index"] = farm_land_index }, StoreLand, OnFailure.CatchUp(LookAgain));

    /// <param name="is_custom">One of the day's five; else for the table's diamonds.</param>
    /// <param name="is_ignore_ad">Diamonds in place of the advert.</param>
    public void RefreshCrops(bool is_custom, bool is_ignore_ad) => GameService.PostOnce<MsgUserSow>(
        ServerApi.SERVER_API_REFRESH_CROP, new() { ["is_custom"] = is_custom ? 1 : 0, ["is_ignore_ad"] = is_ignore_ad ? 1 : 0 }, reply =>
        {
            reply.user_farm_crops.ForEach(StoreSown);
            (Custom_Refresh_Times, Super_Refresh_Times) = (reply.custom_refresh_times, reply.super_refresh_times);
            Raise(ClientEventDef.FARM_REFRESH_CROPS);
        }, OnFailure.CatchUp(LookAgain));

    /// <summary>And somebody who could pick it: else nothing would put out the badge.</summary>
    public bool HasCollectableCrop()
    {
        // The hints win outright, without a look at power or idle sprites.
        if (_has_collectable_crop) return true;
        if (Power < 1 || GetIdleSprite() < 1) return false;
        // A land without a contest gives null here, and null != true holds, so its crop counts. A
        // crop the owner is already collecting does not.
        foreach (var (land, crop) in _lands.Crops)
            if (crop.Crop_State != CropState.CROP_STATE_EMPTY && GetLandCollect(land)?.IsOwnerCollecting() != true) return true;
        return false;
    }

    static int UnlockLevelOf(int land) => FarmUnlockLandConfigManager.Instance.GetLandUnlockLevel(land);

    bool _CanFarmLandUpgrade()
    {
        if (FarmUnlockLandConfig.Get(_level) is not { } open) return false;
        // A free place is enough, whatever it costs: with 3 lands stored and an unlock_land_count
        // of 4 the answer is true.
        if (_lands.Levels.Count < open.unlock_land_count) return true;
        // Lands at the farm's level are passed over. On a farm of level 5 with lands at 5 and 4,
        // the price of level 4 alone decides.
        foreach (var level in _lands.Levels.Values)
            if (level < _level && FarmLandLevelConfigManager.Instance.GetCostThing(level) is { Is_Affordable: true }) return true;
        return false;
    }

    void StoreLand(MsgUserFarmLand? land)
    {
        if (land is null) return;
        _lands.Levels[land.farm_land_index] = land.farm_land_level;
        Raise(ClientEventDef.FARM_SINGLE_LAND_UPDATE, land.farm_land_index);
    }

    /// <summary>Before the first pull there is nothing to add to.</summary>
    internal void OnCropNews(MsgUserFarmCrop crop)
    {
        if (_last_refresh_time == 0) return;
        // Read before StoreSown overwrites it. The event marks the change from nothing to pick to
        // something, so news of a crop that already stood there stays silent.
        var was_empty = GetLandCrop(crop.farm_land_index) is null;
        StoreSown(crop);
        if (was_empty && GetLandCrop(crop.farm_land_index) is not null) Raise(ClientEventDef.FARM_NEW_CROP, crop.farm_land_index);
    }

    /// <summary>A contest whose claim was lost would hide the new crop.</summary>
    void StoreSown(MsgUserFarmCrop crop)
    {
        _lands.Store(crop);
        // A contest still running is kept; with none, null == true is false and nothing is
        // removed.
        if (GetLandCollect(crop.farm_land_index)?.IsFinished() == true) _lands.Collects.Remove(crop.farm_land_index);
    }

    void _AddCropAutoRefreshTimer()
    {
        if (_is_timer_on) return;
        _is_timer_on = true;
        // ClearLands resets the flag but leaves the timer registered, so an earlier one of this
        // name may still exist.
        Scheduler.Instance?.Remove(FARM_CROP_AUTO_REFREH_TIMER);
        Scheduler.Instance?.CreateScheduler(FARM_CROP_AUTO_REFREH_TIMER,
            () => GameService.ServerPost<bool>(ServerApi.SERVER_API_AUTO_REFRESH_CROP, null, x => _auto_refresh_collectable_crop = x), 0, 0, AUTO_REFRESH_CROP_DURATION);
    }

    /// <summary>
    /// Covers the sprites' work list and nearest contest as well. Lowering _is_timer_on lets the
    /// next login start the timer again.
    /// </summary>
    void ClearLands()
    {
        _lands.Clear();
        _elf_collect.Clear();
        _nearest_collect = new();
        _has_collectable_crop = _auto_refresh_collectable_crop = _is_timer_on = false;
    }
}
