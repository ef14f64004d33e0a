/*
 * Tests three side modes through a guest's requests: marches through waves of monsters, burrows
 * with daily tries, and a hunt with dice on a board of 20 stones. Trip, Hunt and Burrows pull the
 * present state, which the tests compare before and after an action or a move of town.Clock.
 * Fights may be lost, so several tests repeat them up to a limit and derive the expected state
 * from the result. The last two tests use Traveller to measure win chances and income against the
 * planned values.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ServerCommon;

namespace Server.Tests;

/// <summary>The world trip, the daily burrows and the treasure hunt.</summary>
public sealed class ExcursionTests
{
    const int DAY = 86400;
    const string MARCH = SERVER_API_WORLD_ADVENTURE_FIGHT, SWEEP = SERVER_API_WORLD_ADVENTURE_SWEEP;
    const string DIG = SERVER_API_DAY_ADVENTURE_FIGHT, DIG_AGAIN = SERVER_API_DAY_ADVENTURE_SWEEP, DIG_VIDEO = SERVER_API_DAY_ADVENTURE_AD_ADD_TIMES;
    const string ROLL = SERVER_API_TREASURE_EXPLORATION_ROLL_THE_DICE, NEST = SERVER_API_TREASURE_EXPLORATION_MONSTER_NEST;
    const string BREAD_VIDEO = SERVER_API_TREASURE_EXPLORATION_WATCH_ADVERTISEMENT;

    static Task<MsgWorldAdventure> Trip(Guest me) => me.Ask<MsgWorldAdventure>(SERVER_API_WORLD_ADVENTURE_INFO_GET);

    static Task<MsgUserTreasureExploration> Hunt(Guest me) => me.Ask<MsgUserTreasureExploration>(SERVER_API_TREASURE_EXPLORATION_GET_INFO);

    static Task<List<MsgDayAdventure>> Burrows(Guest me) => me.Ask<List<MsgDayAdventure>>(SERVER_API_DAY_ADVENTURE_PULL_DATA);

    [Fact]
    public async Task A_closed_mode_answers_its_pull_and_nothing_else()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal(1, (await Trip(me)).current_id);
        Assert.Equal((30, 20), ((await Hunt(me)).stamina, (await Hunt(me)).item_list.Split('|').Length));
        Assert.Empty(await Burrows(me));
        // One set of parameters serves all eight paths, so the lock has to answer whatever a
        // request carries.
        foreach (var path in new[] { MARCH, SWEEP, DIG, DIG_AGAIN, DIG_VIDEO, ROLL, NEST, BREAD_VIDEO })
            Assert.Equal(ResultCode.FuncLock, await me.Do(path, ("type", 1), ("level_id", 10001)));

        // Once the mode is open the refusal is Reject instead of FuncLock: this new hero can
        // neither march nor sweep yet.
        await me.Act(x => x.Open(FunctionType.WORLD_ADVENTURE));
        Assert.Equal((ResultCode.Reject, ResultCode.Reject), (await me.Do(MARCH), await me.Do(SWEEP)));
    }

    [Fact]
    public async Task A_march_goes_on_at_the_wave_that_stopped_it_and_pays_when_the_stage_falls()
    {
        await using var town = await Town.Open(grown: 7);
        var stopped = 0;
        // Ten heroes take part because a single one might win at his first march and never show
        // how a stopped march goes on.
        for (var i = 0; i < 10; i++)
        {
            var me = await town.Enter($"somebody {i}");
            var (before, feathers) = (await Trip(me), await me.Money(MoneyType.Feature));
            var stage = TripRow.Get(before.current_id);
            // Ends with the win, which moves current_id on, or after 20 tries. The prize is
            // therefore paid at most once per hero, and feathers can stay the count from before
            // the loop.
            for (var tries = 0; before.current_id == stage.id && tries < 20; tries++)
            {
                var fight = await me.Ask<MsgWorldAdventureFightResult>(MARCH);
                var (report, now) = (fight.msg_fight_report!, fight.msg_world_adventure!);
                var is_won = report.result == FightResult.WIN;
                // Waves beaten on earlier marches do not return, so with progress 2 on a stage of
                // 5 he meets 3.
                Assert.Equal(stage.Waves.Count - before.history_progress, report.defender_wave!.unit_groups.Count);
                // The last wave of a lost march is the one that stopped him and does not count:
                // with progress 2 and two waves fought he stands at 2 + 2 - 1 = 3. A win moves him
                // to the next stage at progress 0.
                Assert.Equal(is_won ? (stage.id + 1, 0) : (stage.id, before.history_progress + report.wave_list.Count - 1), (now.current_id, now.history_progress));
                Assert.Equal(feathers + (is_won ? Thing.ParseList(stage.pass_rewards)[0].Count : 0), await me.Money(MoneyType.Feature));
                // Counts marches that began midway, so the check after the loops can tell whether
                // that case came up at all.
                if (before.history_progress > 0) stopped++;
                before = now;
            }
        }
        Assert.True(stopped > 0, "Nobody was stopped on his way.");
    }

    [Fact]
    public async Task The_last_stage_keeps_its_id_and_is_the_one_to_sweep()
    {
        await using var town = await Town.Open(grown: 90);
        var me = await town.Enter();
        // Lost marches succeed as requests too, so the loop runs until one is refused, with 50 as
        // a bound. The state checked below shows that he really reached the end.
        for (var i = 0; i < 50 && await me.Do(MARCH) == ResultCode.Success;) i++;
        var (trip, feathers) = (await Trip(me), await me.Money(MoneyType.Feature));
        // Other stages hand over to the next id at progress 0. The last has no successor, so it
        // keeps id 40 with its 5 waves beaten, and a further march is refused.
        Assert.Equal((40, 5, ResultCode.Reject), (trip.current_id, trip.history_progress, await me.Do(MARCH)));
        await me.Do(SWEEP);
        Assert.Equal(feathers + Thing.ParseList(TripRow.Get(40).sweep_rewards)[0].Count, await me.Money(MoneyType.Feature));
    }

    [Fact]
    public async Task Sweeps_get_dearer_until_the_next_day()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        // The first sweep is free, the second costs 20 diamonds and the price then doubles up to
        // 160. The purse is read after the sweep, as the tuple is evaluated from left to right.
        foreach (var price in new[] { 0, 20, 40, 80, 160 })
        {
            var diamonds = await me.Money(MoneyType.Diamond);
            Assert.Equal((ResultCode.Success, diamonds - price), (await me.Do(SWEEP), await me.Money(MoneyType.Diamond)));
        }
        Assert.Equal(ResultCode.Reject, await me.Do(SWEEP));

        town.Clock.Advance(DAY);
        // With an empty purse just the free sweep can pass, which shows that the price began
        // again. The refused one is not counted, so sweep_count is 1.
        await me.Act(x => x.Spend(MoneyType.Diamond, x.Money(MoneyType.Diamond)));
        Assert.Equal((ResultCode.Success, ResultCode.MoneyNotEnough), (await me.Do(SWEEP), await me.Do(SWEEP)));
        Assert.Equal(1, (await Trip(me)).sweep_count);
    }

    [Fact]
    public async Task A_burrow_has_three_tries_a_day_and_one_for_a_video()
    {
        await using var town = await Town.Open(Age.Of(34).Days);
        var me = await town.Enter();
        // At this age two burrows are open, and the first stands at 10003: 10001 and 10002 are
        // beaten and may be repeated, 10003 may be fought.
        Assert.Equal([(1, 10003), (2, 20001)], (await Burrows(me)).Select(x => (x.adventure_type, x.current_id)));
        (string Path, int Type, int Level, ResultCode Code)[] steps =
        [
            (DIG, 3, 30001, ResultCode.FuncLock), (DIG, 4, 10003, ResultCode.InvalidParam), (DIG, 1, 20001, ResultCode.InvalidParam), (DIG, 1, 10031, ResultCode.InvalidParam),
            (DIG, 1, 10002, ResultCode.Reject), (DIG, 1, 10004, ResultCode.Reject), (DIG_AGAIN, 1, 10003, ResultCode.Reject), (DIG_VIDEO, 1, 0, ResultCode.Reject),
            (DIG_AGAIN, 1, 10001, ResultCode.Success), (DIG_AGAIN, 1, 10002, ResultCode.Success), (DIG_AGAIN, 1, 10002, ResultCode.Success),
            (DIG_AGAIN, 1, 10002, ResultCode.Reject), (DIG, 1, 10003, ResultCode.Reject), (DIG_VIDEO, 1, 0, ResultCode.Success), (DIG_VIDEO, 1, 0, ResultCode.Reject),
            (DIG_AGAIN, 1, 10002, ResultCode.Success), (DIG_AGAIN, 1, 10002, ResultCode.Reject),
        ];
        // The order of the steps matters. The eight refusals at the top must use up no try, or the
        // three repeats after them would not all pass; the video is granted once the tries are
        // gone, and just once. Comparing the whole step makes a failure name its path, type and
        // level.
        foreach (var step in steps) Assert.Equal(step, step with { Code = await me.Do(step.Path, ("type", step.Type), ("level_id", step.Level)) });
        // Four tries are used, three of the day and one from the video, while the other burrow
        // keeps its own count of 0.
        Assert.Equal([(4, 1), (0, 0)], (await Burrows(me)).Select(x => (x.adventured_times, x.ad_add_times)));

        town.Clock.Advance(DAY);
        var (wins, level) = (0, 10003);
        // A lost fight costs no try: adventured_times follows the wins, so after one win and a
        // loss he is still at (1, 10004). Twelve fights give him room to lose some.
        for (var i = 0; i < 12 && wins < 3; i++)
        {
            var fight = await me.Ask<MsgDayAdventureFightResult>(DIG, ("type", 1), ("level_id", level));
            if (fight.msg_fight_report!.result == FightResult.WIN) (wins, level) = (wins + 1, level + 1);
            Assert.Equal((wins, level), (fight.msg_adventure!.adventured_times, fight.msg_adventure.current_id));
        }
    }

    [Fact]
    public async Task Bread_comes_by_the_clock_up_to_thirty_and_by_videos_beyond()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        await Hunt(me);
        town.Clock.Advance(590); // a full bag gathers no time
        while (await me.Do(ROLL) == ResultCode.Success) await me.Do(NEST);
        // The loop above fights a nest after each roll, since an open nest would hold up the next
        // one. The time kept here is the base for the sums below.
        var empty = await Hunt(me);
        // Two breads come for each full 600 seconds and the remainder is kept: 599 + 1 + 1300 =
        // 1900 seconds make 6 breads and leave 100 over. When the bag fills up, the time moves to
        // the present, hence DAY + 1900 and no multiple of 600.
        foreach (var (seconds, bread, recovered) in new[] { (599, 0, 0), (1, 2, 600), (1300, 6, 1800), (DAY, 30, DAY + 1900) })
        {
            town.Clock.Advance(seconds);
            var now = await Hunt(me);
            Assert.Equal((bread, recovered), (now.stamina, now.last_recover_time - empty.last_recover_time));
        }
        // A video needs 110 seconds since the last one that was granted, so 109 fail and one more
        // second is enough. The fourth is refused although it waited, and three videos add 10
        // breads each to the full 30.
        foreach (var (seconds, code) in new[] { (0, ResultCode.Success), (109, ResultCode.AdvertisementInCooldown), (1, ResultCode.Success), (110, ResultCode.Success), (110, ResultCode.Reject) })
        {
            town.Clock.Advance(seconds);
            Assert.Equal(code, await me.Do(BREAD_VIDEO));
        }
        Assert.Equal(60, (await Hunt(me)).stamina);
    }

    [Fact]
    public async Task Every_landing_pays_what_the_board_shows()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        await me.Act(x => x.GiveSilently("17#0#3000"));
        var (before, seen) = (await Hunt(me), new HashSet<int>());
        for (var i = 0; i < 200; i++)
        {
            var carrots = await me.Money(MoneyType.PartnerExp);
            var roll = await me.Ask<MsgTreasureExplorationRollDiceResult>(ROLL);
            var (now, paid) = (roll.user_msg!, roll.reward_list);
            var stone = now.current_location;
            // Adding 20 before the remainder handles the way past the start: from stone 18 to
            // stone 2 the step is (2 - 18 + 20) % 20 = 4.
            Assert.InRange((stone - before.current_location + 20) % 20, 1, 6);
            // The board is laid out anew on stone 0 and stays the same on any other landing.
            Assert.Equal(stone == 0, now.item_list != before.item_list);
            // Rewards are places on the board. Stone 0 pays three different ones, 4 and 14 pay one
            // place twice, and 10 pays nothing by itself, as its prize depends on the nest.
            Assert.Equal(stone switch { 0 => (3, 3), 4 or 14 => (2, 1), 10 => (0, 0), _ => (1, 1) }, (paid.Count, paid.Distinct().Count()));
            if (paid.Count == 1) Assert.Equal(stone, paid[0]);
            if (stone == 10) paid = await FightNest(me, now);

            // The third field of an item tells its prize, and its position is the stone. The list
            // from this answer is used, because a landing on 0 has already replaced the old board.
            var board = now.item_list.Split('|').Select(x => int.Parse(x.Split('#')[2])).ToList();
            Assert.Equal(17, board.Distinct().Count());
            Assert.DoesNotContain(-1, paid.Select(x => board[x]));
            // Prizes 8, 9 and 10 are the ones that pay PartnerExp. A place named twice counts
            // twice, so a 9 on such a landing must bring 160; prizes of a nest are part of the
            // same sum.
            Assert.Equal(carrots + paid.Sum(x => board[x] switch { 8 => 50, 9 => 80, 10 => 120, _ => 0 }), await me.Money(MoneyType.PartnerExp));
            seen.Add(stone);
            before = now;
        }
        // Without this check a stone that was never reached would pass unnoticed.
        Assert.Equal(20, seen.Count);
    }

    /// <summary>No roll before the fight, and no second prize after it.</summary>
    static async Task<List<int>> FightNest(Guest me, MsgUserTreasureExploration landed)
    {
        // The roll is answered but changes nothing: he stays on stone 10, keeps his stamina and
        // still has his one fight.
        var held = (await me.Ask<MsgTreasureExplorationRollDiceResult>(ROLL)).user_msg!;
        Assert.Equal((10, landed.stamina, 1), (held.current_location, held.stamina, held.nest_qualification));
        // The first call uses up the fight, won or lost. The second repeats the same reward list,
        // and the caller's sum of PartnerExp would show if it paid again.
        var (fight, again) = (await me.Ask<MsgTreasureExplorationMonsterNestResult>(NEST), await me.Ask<MsgTreasureExplorationMonsterNestResult>(NEST));
        Assert.Equal((fight.msg_fight_report!.result == FightResult.WIN ? 3 : 0, 0), (fight.reward_list.Distinct().Count(), fight.user_msg!.nest_qualification));
        Assert.Equal(fight.reward_list, again.reward_list);
        return fight.reward_list;
    }

    [Fact]
    public async Task The_grown_hero_wins_two_of_three_that_are_made_for_his_level_and_nine_nests_of_ten()
    {
        const int EVERY = 4, HEROES = 12;
        List<(string Mode, double Chance)> chances = [];
        // Takes the outings with id 1, 5, 9 and so on to save time. Grouping by level lets one set
        // of twelve heroes serve all outings of that level and its nest.
        foreach (var level in Traveller.Outings.Where(x => x.Id % EVERY == 1).GroupBy(x => x.Level))
        {
            var sides = await Traveller.GrownTo(level.Key, HEROES);
            chances.AddRange(level.Select(x => (x.Mode, Traveller.Chance(sides, x.Waves))));
            chances.Add(("nest", Traveller.Chance(sides, [WaveMonsterRow.InNest(level.Key)])));
        }
        foreach (var mode in chances.GroupBy(x => x.Mode, x => x.Chance))
        {
            // An average above the upper bound fails as well, since a mode that is too easy is
            // also out of balance. The least chance of 0.35 catches a single hard outing that a
            // good average would hide.
            var (least, most) = mode.Key == "nest" ? (0.8, 0.97) : (0.55, 0.78);
            Assert.True(mode.Average() > least && mode.Average() < most && mode.Min() > 0.35,
                $"{mode.Key}: {string.Join(' ', mode.Select(x => $"{x:P0}"))}. Has the hero changed? Run \"Bench excursions\", then build/Balance.");
        }
    }

    [Fact]
    public async Task Ninety_days_bring_what_prices_are_set_against()
    {
        var income = await Traveller.Income();
        (MoneyType Type, int A_Day)[] planned =
        [
            (MoneyType.Feature, 150), (MoneyType.Dust, 15), (MoneyType.Box, 80), (MoneyType.Accelerated, 5), (MoneyType.MountFeed, 80), (MoneyType.Horn, 8),
            (MoneyType.PartnerExp, 200), (MoneyType.GemHammer, 6),
        ];
        // A quarter either way is allowed: 150 planned feathers a day pass from 112.5 to 187.5.
        Assert.All(planned, x => Assert.InRange(income[x.Type], 0.75 * x.A_Day, 1.25 * x.A_Day));
    }
}
