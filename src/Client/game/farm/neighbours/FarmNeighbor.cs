/*
 * Holds the visited farm and carries the player's moves there to the server. Unpack replaces the
 * whole state, and the getters read from _lands and _record. Sending sprites, news of a contest
 * and claims each take in the server's message first and then raise an event, on which the screens
 * redraw. Because one object serves each visit in turn, replies about a farm are checked against
 * Uid where they could meet the next one.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The farm that the player visits. Its numbers are the owner's; what is sent to it are the player's sprites.</summary>
public sealed class FarmNeighbor : IFarmUser
{
    readonly FarmLands _lands = new();
    /// <summary>
    /// Starts as an empty record, so the counts can be read before the first visit.
    /// </summary>
    MsgUserFarmInfo _record = new();

    public string Uid { get; private set; } = "";
    public string Name { get; set; } = "";
    public int Working_Sprites { get; private set; }
    public int Total_Sprites => _record.elf_count;
    public int Power => _record.power;

    public void Unpack(string uid, MsgUserFarmAllInfo msg)
    {
        (Uid, Working_Sprites, _record) = (uid, msg.working_elf_count, msg.farm_get_result?.farm_info ?? new());
        _lands.Unpack(msg);
        // Runs after the lands are stored, because a reply to this check is written into them.
        foreach (var collect in _lands.Collects.Values) CheckCollectFinished(collect);
    }

    public string GetUid() => Uid;

    public int GetFarmLevel() => _record.farm_level;

    /// <summary>
    /// A land the server did not list gives -1, which the land cell draws as locked.
    /// </summary>
    public int GetFarmLandLevel(int farm_land_index) => _lands.Levels.GetValueOrDefault(farm_land_index, -1);

    public FarmLandCollect? GetLandCollect(int land_index) => _lands.Collects.GetValueOrDefault(land_index);

    public void GetLandCollects(List<FarmLandCollect> land_collects) => _lands.ListActive(land_collects);

    public FarmCrop? GetLandCrop(int land_index) => _lands.Pickable(land_index);

    public float GetPowerParam() => Picking.Factor(Power);

    /// <summary>
    /// 10 sprites with 4 at work leave 6; 3 with 4 at work give 0 and not -1.
    /// </summary>
    public int GetIdleSprite() => int.Max(0, Total_Sprites - Working_Sprites);

    /// <summary>
    /// Looks for the player's own unfinished pull on some other land of this farm. The given land
    /// is left out, so sprites already there do not count against it.
    /// </summary>
    public bool IsCollectingInNeghbor(int farm_land_index) =>
        _lands.Collects.Values.Any(x => x.Land_Index != farm_land_index && x.My_Sprites >= 1 && x.Is_Active && !x.IsFinished());

    public void CollectCrop(string target_uid, int land_index, int sprite_count, Action? success_callback) => FarmLands.Send(target_uid, land_index, sprite_count, reply =>
    {
        // FarmManager takes in the reply before the event goes out, so that listeners read the new
        // counts. A refused send reaches LookAgain instead, and success_callback is then not
        // called.
        FarmManager.Instance.OnCollectNeighbor(reply);
        if (reply.crop_collect is { } record) ClientEventManager.Instance.Update(ClientEventDef.FARM_START_COLLECT_NEIGHBOR_CROP, _lands.Store(record));
        success_callback?.Invoke();
    }, () => LookAgain(target_uid));

    /// <summary>Its owner has sent sprites where the player's own are, or called them home.</summary>
    internal void OnCollectNews(MsgUserFarmCropCollect msg)
    {
        // News about a farm other than the one being visited is dropped.
        if (msg.owner_uid == Uid) ClientEventManager.Instance.Update(ClientEventDef.FARM_START_COLLECT_NEIGHBOR_CROP, _lands.Store(msg));
    }

    /// <summary>A contest has ended: the player claims what he has won, and else asks how the land stands now.</summary>
    /// <param name="collect">As the window has it.</param>
    /// <param name="callback">Only for the second case.</param>
    public void GetCollectReward(FarmLandCollect collect, Action? callback)
    {
        if (collect.Is_At_Home) return;
        // When the player is not the one collecting there he has nothing to claim, so the land is
        // fetched anew. In the claim below the callback is not used; the event takes its place.
        if (!collect.IsEnemyCollecting(User.Instance.Uid)) RefreshNeighborCollect(collect, callback, null);
        else _lands.Claim(collect.Owner_Uid, collect.Land_Index, collect.Enemy_Sprites, collect.Collect_Time, reply =>
        {
            FarmManager.Instance.OnCollectRewardSuccess(reply);
            ClientEventManager.Instance.Update(ClientEventDef.FARM_COLLECT_NEIGHBOR_CROP_SUCCESS);
        });
    }

    public void RefreshNeighborCollect(FarmLandCollect collect, Action? succ_callback, Action? fail_callback) => GameService.ServerPost<MsgUserFarmCropAndCollect>(
        ServerApi.SERVER_API_FARM_REFRESH_NEIGHBOR_COLLECT,
        new() { ["target_uid"] = collect.Owner_Uid, ["farm_land_idx"] = collect.Land_Index, ["collect_time"] = collect.Collect_Time }, reply =>
        {
            if (collect.Owner_Uid != Uid) return; // he has walked on meanwhile
            // The crop and the collect are updated in place, so whoever holds them sees the
            // change. A land that is no longer held is skipped, not added.
            if (reply.crop is { } crop) GetLandCrop(collect.Land_Index)?.Unpack(crop);
            if (reply.crop_collect is { } record) GetLandCollect(collect.Land_Index)?.Unpack(record);
            succ_callback?.Invoke();
        }, OnFailure.Quietly(fail_callback));

    /// <summary>
    /// After a failed send the local picture may be out of date, so the whole farm is loaded again.
    /// The success event is reused here to make the screens redraw, and nothing has been won.
    /// </summary>
    void LookAgain(string uid) => GameService.ServerPost<MsgUserFarmAllInfo>(ServerApi.SERVER_API_VISIT_OTHER_FARM, new() { ["target_uid"] = uid }, reply =>
    {
        if (uid != Uid) return;
        Unpack(uid, reply);
        ClientEventManager.Instance.Update(ClientEventDef.FARM_COLLECT_NEIGHBOR_CROP_SUCCESS);
        FarmManager.Instance.CountWork();
    });

    void CheckCollectFinished(FarmLandCollect collect)
    {
        var brief = FarmNeighborManager.Instance.Neighbor_Result?.GetNeighborBriefModel(collect.Owner_Uid)?.GetBriefLand(collect.Land_Index);
        // A finished contest that the list still marks as unsettled is asked about again. Without
        // a list, or for a farm that is not on it, nothing is sent.
        if (collect.IsFinished() && brief is { is_other_sync: false }) RefreshNeighborCollect(collect, null, null);
    }
}
