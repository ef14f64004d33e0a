/*
 * Sends a guest's farm requests for the tests: looks at a farm, sends sprites, claims a crop and a
 * whole round of upkeep. The single errands wrap one request each and hand back its message or
 * result code. Tend strings them together on his own farm, then VisitNeighbour does a smaller
 * round elsewhere. Requests about a crop share the fields that Naming builds.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server.Tests;

/// <summary>A guest's errands on his own farm and on others.</summary>
static class Farmer
{
    public static Task<MsgUserFarmAllInfo> Look(this Guest me) => me.Ask<MsgUserFarmAllInfo>(ServerApi.SERVER_API_GET_FARM_INFO);

    public static async Task<MsgUserFarmInfo> FarmRecord(this Guest me) => await me.Ask<MsgUserFarmInfo>(ServerApi.SERVER_API_CHECK_UPGRADE_FARM);

    public static async Task<MsgUserFarmCropCollect> SendSprites(this Guest me, string owner, int bed, int sprites) =>
        (await me.Ask<MsgUserFarmCropCollectResult>(ServerApi.SERVER_API_COLLECT_CROP, Naming(owner, bed, sprites))).crop_collect!;

    /// <summary>
    /// The same request as SendSprites, but only the result code comes back, so a refusal is an
    /// ordinary answer here.
    /// </summary>
    public static Task<ResultCode> TrySprites(this Guest me, string owner, int bed, int sprites) => me.Do(ServerApi.SERVER_API_COLLECT_CROP, Naming(owner, bed, sprites));

    public static Task<ResultCode> ClaimCrop(this Guest me, MsgUserFarmCropCollect contest) => me.Do(
        ServerApi.SERVER_API_GET_FARM_CROP_COLLECT_REWARD, [.. Naming(contest.owner_uid, contest.farm_land_index, 1), ("collect_time", contest.collect_time)]);

    /// <summary>Wood, manure and nectar, as a sign-in tells them.</summary>
    public static async Task<List<long>> Supplies(this Guest me)
    {
        await me.Login(4);
        // Ordered by the enum's values, so a place in the list stands for the same supply at each
        // call.
        return [.. me.Hero.farm_resource.Where(x => x.type != FarmResourceType.FARM_RESOURCE_DOG_FOOD).OrderBy(x => x.type).Select(x => x.count)];
    }

    /// <summary>He buys all that he can, and sends one sprite to each crop and one to a neighbour's.</summary>
    public static async Task Tend(this Guest me)
    {
        var farm = await me.Look();
        await me.Do(ServerApi.SERVER_API_UPGRADE_FARM);
        // Lands are opened one by one: with 3 in the list he asks for 4, and must look again after
        // a success or he would ask for 4 once more.
        await me.Do(ServerApi.SERVER_API_RECURIT_ELF);
        while (await me.Do(ServerApi.SERVER_API_UNLOCK_FARM_LAND, ("farm_land_index", farm.farm_get_result!.farm_land_list.Count + 1)) == ResultCode.Success) farm = await me.Look();
        // The lowest beds come first, so what he can spend goes to them before the higher ones.
        foreach (var bed in farm.farm_get_result.farm_land_list.OrderBy(x => x.farm_land_level)) await me.Do(ServerApi.SERVER_API_UPGRADE_FARM_LAND, ("farm_land_index", bed.farm_land_index));
        await me.VisitNeighbour();
        foreach (var crop in farm.farm_get_result.farm_crop_list.Where(x => !farm.farm_collect_list.Exists(y => y.farm_land_index == x.farm_land_index)))
            await me.TrySprites(me.Uid, crop.farm_land_index, 1);
    }

    static async Task VisitNeighbour(this Guest me)
    {
        await me.Do(ServerApi.SERVER_API_FARM_REFRESH_NEIGHBOR_LIST);
        // A null list and an empty one both end the visit here.
        if ((await me.Ask<MsgFarmCenterNeighborResult>(ServerApi.SERVER_API_FARM_GET_NEIGHBOR_LIST)).neighbor_list is not [var neighbour, ..]) return;
        var farm = await me.Ask<MsgUserFarmAllInfo>(ServerApi.SERVER_API_VISIT_OTHER_FARM, ("target_uid", neighbour.uid));
        await me.Do(ServerApi.SERVER_API_MAIN_TASK_VISIT_NEIGHBOR);
        // Takes the first normal crop on whose bed no collection is listed; without one no sprite
        // goes out.
        if (farm.farm_get_result!.farm_crop_list.Find(x => x.crop_state == CropState.CROP_STATE_NORMAL && !farm.farm_collect_list.Exists(y => y.farm_land_index == x.farm_land_index)) is { } crop)
            await me.TrySprites(neighbour.uid, crop.farm_land_index, 1);
    }

    static (string, object)[] Naming(string owner, int bed, int sprites) => [("target_uid", owner), ("farm_land_index", bed), ("elf_count", sprites)];
}
