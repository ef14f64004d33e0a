using System;
using System.Diagnostics;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>The farm's speed, and "Bench farm": 90 days of a player who picks twenty crops a day and spends what they bring.</summary>
static class Farming
{
    const int DAYS = 90, PICKS_A_DAY = 20, LOOKS_A_DAY = 8, BETWEEN_LOOKS = 1800;

    static readonly MoneyType[] _paid =
        [MoneyType.Box, MoneyType.Coin, MoneyType.Accelerated, MoneyType.Diamond, MoneyType.Feature, MoneyType.Horn, MoneyType.NormalPartnerContract];

    [Measured("the farm with six contests, a frame between two ticks", Bytes = 0)]
    static Action Contests()
    {
        var frame = HeroPage.Frame();
        var beds = Enumerable.Range(1, Picking.BEDS).ToList();
        FarmManager.Instance.OnGetFarmInfo(new()
        {
            farm_get_result = new()
            {
                farm_land_list = beds.ConvertAll(x => new MsgUserFarmLand { farm_land_index = x, farm_land_level = 1 }),
                farm_crop_list = beds.ConvertAll(x => new MsgUserFarmCrop { farm_land_index = x, crop_level = 5, crop_type = (CropType)x, crop_state = CropState.CROP_STATE_NORMAL }),
            },
            farm_collect_list = beds.ConvertAll(x => new MsgUserFarmCropCollect
            {
                farm_land_index = x,
                self_elf_count = 2,
                enemy_elf_count = 1,
                self_check_time = TimeUtil.Now,
                self_finish_time = TimeUtil.Now + 99999,
            }),
        });
        for (var i = 0; i < 120; i++) frame();
        return () => App.Step(0.0001f);
    }

    [Measured("server: the farm after a month away, against after 20 minutes", Most = 1.5)]
    static Func<double> Away() => () =>
    {
        ComeBack(1200).Wait(); // for the compiler
        return ComeBack(30 * GameConst.DAY_SECONDS).Result / ComeBack(1200).Result;
    };

    [Measured("server: a held list of neighbours, against the server's time", Ratio = 5)]
    static (Action, Action) Neighbours()
    {
        var me = Town.Open(grown: 7).Result.Enter().Result;
        return (() => me.Do(ServerApi.SERVER_API_FARM_GET_NEIGHBOR_LIST).Wait(), () => me.Do(ServerApi.SERVER_API_GET_SERVER_TIME).Wait());
    }

    /// <summary>The middle one of his looks after signing in. Few runs: the clock has only so many months left.</summary>
    static async Task<double> ComeBack(int seconds)
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        var times = new double[41];
        for (var i = 0; i < times.Length; i++)
        {
            await me.SendSprites(me.Uid, 1, 1);
            town.Clock.Advance(seconds);
            await me.Login(4);
            var start = Stopwatch.GetTimestamp();
            await me.Look();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            town.Clock.Advance(GameConst.DAY_SECONDS);
        }
        return times.Order().ElementAt(times.Length / 2);
    }

    internal static async Task Play()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Act(player => Array.ForEach([FunctionType.FARM, FunctionType.WINGS, FunctionType.MOUNT, FunctionType.GEM, FunctionType.PARTNER], player.Open));
        var before = await me.Act(player => Array.ConvertAll(_paid, player.Money));
        Console.WriteLine($"{"day",5}{"farm",6}{"beds",6}{"sprites",9}{"power left",12}");
        for (var day = 1; day <= DAYS; day++)
        {
            for (var (look, picks) = (0, 0); look < LOOKS_A_DAY; look++)
            {
                picks += await Tend(me, PICKS_A_DAY - picks);
                town.Clock.Advance(BETWEEN_LOOKS);
            }
            var farm = (await me.Look()).farm_get_result!;
            if (day is 1 or 3 or 7 or 14 || day % 30 == 0) Console.WriteLine(
                $"{day,5}{farm.farm_info!.farm_level,6}{farm.farm_land_list.Average(x => x.farm_land_level),6:0.0}{farm.farm_info.elf_count,9}{farm.farm_info.power,12}");
            town.Clock.Advance(GameConst.DAY_SECONDS - LOOKS_A_DAY * BETWEEN_LOOKS);
        }
        foreach (var (index, type) in _paid.Index()) Console.WriteLine($"{type} a day: {(await me.Money(type) - before[index]) / (double)DAYS:0.#}");
    }

    /// <summary>He buys all that he can, and sends one sprite to each crop.</summary>
    static async Task<int> Tend(Guest me, int most)
    {
        var farm = await me.Look();
        await me.Do(ServerApi.SERVER_API_UPGRADE_FARM);
        await me.Do(ServerApi.SERVER_API_RECURIT_ELF);
        await me.Do(ServerApi.SERVER_API_UNLOCK_FARM_LAND, ("farm_land_index", farm.farm_get_result!.farm_land_list.Count + 1));
        foreach (var bed in farm.farm_get_result.farm_land_list.OrderBy(x => x.farm_land_level).Take(3))
            await me.Do(ServerApi.SERVER_API_UPGRADE_FARM_LAND, ("farm_land_index", bed.farm_land_index));
        var sent = 0;
        foreach (var crop in farm.farm_get_result.farm_crop_list.Where(x => !farm.farm_collect_list.Exists(y => y.farm_land_index == x.farm_land_index)))
            if (sent < most && await me.TrySprites(me.Uid, crop.farm_land_index, 1) == ResultCode.Success) sent++;
        return sent;
    }
}
