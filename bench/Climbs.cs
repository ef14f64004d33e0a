using System;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>"Bench climbs": 90 days in the sky tower and the star rift, with a hero who is as strong each day as an ordinary player's.</summary>
static class Climbs
{
    const int DAYS = 90;

    static readonly MoneyType[] _paid =
    [
        MoneyType.Diamond, MoneyType.NormalPartnerContract, MoneyType.PartnerExp, MoneyType.SkyTowerProof,
        MoneyType.GemHammer, MoneyType.AdvancedGemHammer, MoneyType.RelicHolyWater, MoneyType.RelicUniversalFragment,
    ];

    internal static async Task Play()
    {
        await using var town = await Town.Open(grown: 1.5);
        var me = await town.Enter();
        var (tower, rift) = (new long[_paid.Length], new long[_paid.Length]);
        Console.WriteLine($"{"day",5}{"floor",7}{"place",7}{"Tock",7}{"rounds",7}{"place",7}");
        for (var day = 1; day <= DAYS; day++)
        {
            await me.Act(x => GrowAllButTheClimb(x, new(day)));
            var floor = await Count(me, tower, "TOWER", async () =>
            {
                await me.Do(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", 5001), ("amount", 1));
                return await me.Climb();
            });
            var fight = await Count(me, rift, "RIFT", me.FaceTock);
            var place = (await me.Ask<MsgSkyTowerInfo>(ServerApi.SERVER_API_SKY_TOWER_INFO_GET)).season!.week_rank;
            if (day is 1 or 3 or 7 or 14 || day % 30 == 0)
                Console.WriteLine($"{day,5}{floor,7}{place,7}{fight.boss_level,7}{fight.fight_report!.wave_list[0].round_list.Count,7}{fight.rank,7}");
            town.Clock.Advance(GameConst.DAY_SECONDS);
            if (day is 30 or DAYS) PrintIncome(day, tower, rift);
        }
    }

    static void PrintIncome(int days, long[] tower, long[] rift)
    {
        Console.WriteLine($"{$"a day of {days}",-24}{"tower",8}{"rift",8}");
        foreach (var (i, type) in _paid.Index()) Console.WriteLine($"{type,-24}{(double)tower[i] / days,8:0.0}{(double)rift[i] / days,8:0.0}");
    }

    [Measured("server: the tower's list with the own place, against a fight there", Ratio = 2)]
    static (Action, Action) List()
    {
        var me = Town.Open(grown: 7).Result.Enter().Result;
        // he loses the last floor, so each request is a whole fight
        me.Act(x => x.State<TowerState>().Floor = GameConst.SKY_TOWER_MAX_LEVEL - 1).Wait();
        return (() => me.Do(ServerApi.SERVER_API_SKY_TOWER_PULL_RANK_LIST).Wait(), () => me.Do(ServerApi.SERVER_API_SKY_TOWER_FIGHT).Wait());
    }

    static void GrowAllButTheClimb(Player player, Age age)
    {
        var state = player.State<TowerState>();
        var own = (state.Week, state.Floor, state.Best, state.May_Jump, state.Runes, state.Offers);
        Growing.To(player, age);
        (state.Week, state.Floor, state.Best, state.May_Jump, state.Runes, state.Offers) = own;
    }

    /// <summary>Adds up what a mode's letters and its play have brought.</summary>
    static async Task<T> Count<T>(Guest me, long[] sums, string mode, Func<Task<T>> play)
    {
        var before = await me.Act(x => Array.ConvertAll(_paid, x.Money));
        foreach (var letter in (await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list.Where(x => x.title.Contains(mode)))
            await me.Do(ServerApi.SERVER_API_MAIL_RECEIVE_REWARD, ("mail_id", letter.mail_id));
        var result = await play();
        foreach (var (i, count) in (await me.Act(x => Array.ConvertAll(_paid, x.Money))).Index()) sums[i] += count - before[i];
        return result;
    }
}
