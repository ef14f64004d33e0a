using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;

namespace Server.Tests;

/// <summary>The world trip, the burrows and the treasure hunt as an ordinary player does them, and his chances there.</summary>
static class Traveller
{
    const int HEROES = 6, FIGHTS = 40, SWEEPS = 2, FIGHTS_A_LEVEL = 6;

    /// <summary>Every stage of the trip, every level of a burrow and every chapter of the goddess's tale, with the level of the hero that it is made for.</summary>
    public static List<Outing> Outings =>
    [
        .. TripRow.All.Select(x => new Outing("trip", x.id, x.open_level, x.Waves)),
        .. BurrowLevelRow.All.Select(x => new Outing($"burrow {x.adventure_type}", x.id, BurrowHeroRow.Get(x.id).hero_level, x.Waves)),
        .. TaleRow.All.Select(x => new Outing("tale", x.id, (int)x.Level, [TaleMonsterRow.Get(x.monster_ids).ToTeam()])),
    ];

    public sealed record Outing(string Mode, int Id, int Level, List<Team> Waves);

    public static async Task<List<Team>> GrownTo(int level, int heroes = HEROES)
    {
        await using var town = await Town.Open(Age.Of(level).Days + 1e-4);
        List<Team> sides = [];
        for (var i = 0; i < heroes; i++) sides.Add(await (await town.Enter($"somebody {i}")).Act(Fighting.SideOf));
        return sides;
    }

    public static List<MsgFightReport> Fights(List<Team> sides, List<Team> waves) =>
        [.. sides.SelectMany(side => Enumerable.Range(0, FIGHTS).Select(seed => Battle.Fight(ModuleType.FB, side, waves, seed).Report))];

    public static double Chance(List<Team> sides, List<Team> waves) => Fights(sides, waves).Average(x => x.result == FightResult.WIN ? 1 : 0);

    /// <summary>A day: he marches and sweeps, uses every try, and rolls in the morning, at noon and after a video at night.</summary>
    public static async Task PlayDay(Town town, Guest me, int day)
    {
        await me.March();
        await me.DigAll(with_video: day % 2 == 0);
        await me.Roll();
        town.Clock.Advance(4 * 3600);
        await me.Roll();
        town.Clock.Advance(4 * 3600);
        await me.Do(ServerApi.SERVER_API_TREASURE_EXPLORATION_WATCH_ADVERTISEMENT);
        await me.Roll();
        town.Clock.Advance(16 * 3600);
    }

    /// <summary>The world trip: as far as he comes, and two sweeps.</summary>
    public static async Task March(this Guest me)
    {
        for (var i = 0; i < FIGHTS_A_LEVEL; i++) await me.Do(ServerApi.SERVER_API_WORLD_ADVENTURE_FIGHT);
        for (var i = 0; i < SWEEPS; i++) await me.Do(ServerApi.SERVER_API_WORLD_ADVENTURE_SWEEP);
    }

    public static async Task DigAll(this Guest me, bool with_video)
    {
        foreach (var burrow in await me.Ask<List<MsgDayAdventure>>(ServerApi.SERVER_API_DAY_ADVENTURE_PULL_DATA) ?? []) await Dig(me, burrow, with_video);
    }

    /// <summary>He fights until he has lost twice. The other tries sweep the deepest level that is won.</summary>
    static async Task Dig(Guest me, MsgDayAdventure burrow, bool with_video)
    {
        var type = ("type", (object)burrow.adventure_type);
        for (var lost = 0; lost < 2 && burrow.adventured_times < GameConst.DAY_ADVENTURE_TIMES && BurrowLevelRow.Find(burrow.current_id) != null;)
        {
            var fight = await me.Ask<MsgDayAdventureFightResult>(ServerApi.SERVER_API_DAY_ADVENTURE_FIGHT, type, ("level_id", burrow.current_id));
            if (fight.msg_fight_report!.result != FightResult.WIN) lost++;
            burrow = fight.msg_adventure!;
        }
        for (var used = burrow.adventured_times; used < GameConst.DAY_ADVENTURE_TIMES + (with_video ? 1 : 0); used++)
        {
            if (used == GameConst.DAY_ADVENTURE_TIMES) await me.Do(ServerApi.SERVER_API_DAY_ADVENTURE_AD_ADD_TIMES, type);
            await me.Do(ServerApi.SERVER_API_DAY_ADVENTURE_SWEEP, type, ("level_id", burrow.current_id - 1));
        }
    }

    /// <summary>The treasure hunt, until his bread is gone.</summary>
    public static async Task Roll(this Guest me)
    {
        while (await me.Do(ServerApi.SERVER_API_TREASURE_EXPLORATION_ROLL_THE_DICE) == ResultCode.Success)
            await me.Do(ServerApi.SERVER_API_TREASURE_EXPLORATION_MONSTER_NEST);
    }

    /// <summary>What a day brings on average, from the third day to the ninetieth. The rest of the game makes him grow meanwhile.</summary>
    public static async Task<Dictionary<MoneyType, double>> Income()
    {
        const int FIRST = 3, LAST = 90;
        await using var town = await Town.Open(FIRST);
        var me = await town.Enter();
        var income = Enum.GetValues<MoneyType>().Distinct().ToDictionary(x => x, _ => 0.0);
        for (var day = FIRST; day <= LAST; day++)
        {
            await me.Act(player => Growing.To(player, new(day)));
            var before = await Purse();
            await PlayDay(town, me, day);
            foreach (var (type, count) in await Purse()) income[type] += (count - before[type]) / (LAST - FIRST + 1.0);
        }
        return income;

        Task<Dictionary<MoneyType, long>> Purse() => me.Act(player => income.Keys.ToDictionary(x => x, player.Money));
    }
}
