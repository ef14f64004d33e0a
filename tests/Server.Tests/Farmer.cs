/*
 * Gives a test guest short calls for farm requests: reading a farm, contesting a crop with
 * sprites, claiming it and counting the stock. Calls through Ask return the decoded answer and
 * those through Do the result code, so TrySprites suits tests of a refusal and SendSprites those
 * of the contest itself. The requests about a bed take their parameters from Naming.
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

    public static Task<ResultCode> TrySprites(this Guest me, string owner, int bed, int sprites) => me.Do(ServerApi.SERVER_API_COLLECT_CROP, Naming(owner, bed, sprites));

    /// <summary>
    /// Owner, bed and collect_time must come from the same contest; the elf_count of 1 goes along
    /// because Naming adds one to its list.
    /// </summary>
    public static Task<ResultCode> ClaimCrop(this Guest me, MsgUserFarmCropCollect contest) => me.Do(
        ServerApi.SERVER_API_GET_FARM_CROP_COLLECT_REWARD, [.. Naming(contest.owner_uid, contest.farm_land_index, 1), ("collect_time", contest.collect_time)]);

    /// <summary>Wood, manure and nectar, as a sign-in tells them.</summary>
    public static async Task<List<long>> Supplies(this Guest me)
    {
        // The counts below are read from me.Hero, so the sign-in goes first; without it they could
        // be older than his last errand.
        await me.Login(4);
        return [.. me.Hero.farm_resource.Where(x => x.type != FarmResourceType.FARM_RESOURCE_DOG_FOOD).OrderBy(x => x.type).Select(x => x.count)];
    }

    static (string, object)[] Naming(string owner, int bed, int sprites) => [("target_uid", owner), ("farm_land_index", bed), ("elf_count", sprites)];
}
