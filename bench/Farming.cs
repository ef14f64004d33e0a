/*
 * Times the client with a contest on each bed of the farm, and the server's answers about farms.
 * ComeBack opens a town of its own for each call and plays many absences on that town's clock;
 * Away compares a long absence with a short one through it. Neighbours sets one request against
 * another in a single standing town.
 */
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

static class Farming
{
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
        // Two seconds of frames let the beds and contests settle before anything is measured.
        // Steps of 0.0001 s then need 10,000 frames to pass a second, so hardly any of them meets
        // a tick.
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
        // An odd count gives one true middle, index 20. With a month away, 41 turns of 31 days
        // move the clock on by 1,271 days.
        var times = new double[41];
        for (var i = 0; i < times.Length; i++)
        {
            await me.SendSprites(me.Uid, 1, 1);
            town.Clock.Advance(seconds);
            await me.Login(4);
            // Only the look is timed; the signing in before it and the day that passes after it
            // stay outside.
            var start = Stopwatch.GetTimestamp();
            await me.Look();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            town.Clock.Advance(GameConst.DAY_SECONDS);
        }
        return times.Order().ElementAt(times.Length / 2);
    }
}
