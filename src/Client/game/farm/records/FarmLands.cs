/*
 * Stores a farm's land levels, crops and contests in three dictionaries keyed by land index, and
 * sends the picking requests. A full message clears all three before it fills them, while a single
 * crop or contest goes through Store, which refills the record that is there or adds a new one.
 * Claim asks for the reward of a finished contest and clears the land once the answer has come.
 */
using System;
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The lands of one farm, with their crops and contests, and the requests that are the same on every farm.</summary>
sealed class FarmLands
{
    public Dictionary<int, int> Levels { get; } = [];
    public Dictionary<int, FarmCrop> Crops { get; } = [];
    public Dictionary<int, FarmLandCollect> Collects { get; } = [];

    /// <param name="look_again">Runs when the answer was lost, or somebody was faster.</param>
    public static void Send(string target_uid, int land_index, int sprite_count, Action<MsgUserFarmCropCollectResult> sent, Action look_again) => GameService.PostOnce(
        ServerApi.SERVER_API_COLLECT_CROP, new() { ["target_uid"] = target_uid, ["elf_count"] = sprite_count, ["farm_land_index"] = land_index }, sent, OnFailure.CatchUp(look_again));

    public void Unpack(MsgUserFarmAllInfo msg)
    {
        // Lands that the message leaves out must not keep old records. The records are built anew
        // after this, so one that was held from before gets no more updates.
        Clear();
        // Without a farm_get_result the levels and crops stay empty; the contests are still
        // stored.
        SetLevels(msg.farm_get_result?.farm_land_list ?? []);
        msg.farm_get_result?.farm_crop_list.ForEach(Store);
        foreach (var collect in msg.farm_collect_list) Store(collect);
    }

    public void SetLevels(List<MsgUserFarmLand> lands)
    {
        Levels.Clear();
        foreach (var land in lands) Levels[land.farm_land_index] = land.farm_land_level;
    }

    public void Store(MsgUserFarmCrop msg)
    {
        if (Crops.TryGetValue(msg.farm_land_index, out var crop)) crop.Unpack(msg);
        else Crops[msg.farm_land_index] = new(msg);
    }

    /// <summary>Whoever holds the record sees the change.</summary>
    public FarmLandCollect Store(MsgUserFarmCropCollect msg)
    {
        if (!Collects.TryGetValue(msg.farm_land_index, out var collect)) return Collects[msg.farm_land_index] = new(msg);
        collect.Unpack(msg);
        return collect;
    }

    /// <summary>
    /// Null for a land without a crop, for a crop in another state, and for one of level 0.
    /// </summary>
    public FarmCrop? Pickable(int land_index) =>
        Crops.GetValueOrDefault(land_index) is { Crop_State: CropState.CROP_STATE_NORMAL, Crop_Level: >= 1 } crop ? crop : null;

    public void ListActive(List<FarmLandCollect> list)
    {
        list.Clear();
        foreach (var collect in Collects.Values)
            if (collect.Is_Active) list.Add(collect);
    }

    /// <summary>Several may end in one second, so none is dropped. A failure is silent: the next opening pays.</summary>
    public void Claim(string target_uid, int land_index, int sprite_count, long collect_time, Action<MsgUserFarmCropCollectResult> claimed) =>
        GameService.ServerPost<MsgUserFarmCropCollectResult>(ServerApi.SERVER_API_GET_FARM_CROP_COLLECT_REWARD,
            new() { ["target_uid"] = target_uid, ["elf_count"] = sprite_count, ["farm_land_index"] = land_index, ["collect_time"] = collect_time },
            reply =>
            {
                // A new contest may have been stored for this land while the request was under
                // way. Its Collect_Time differs, and then it stays with its crop; claimed runs
                // either way.
                if (Collects.GetValueOrDefault(land_index)?.Collect_Time == collect_time) Empty(land_index);
                claimed(reply);
            }, OnFailure.Quietly());

    public void Clear()
    {
        Levels.Clear();
        Crops.Clear();
        Collects.Clear();
    }

    void Empty(int land_index)
    {
        Collects.Remove(land_index);
        Crops.Remove(land_index);
    }
}
