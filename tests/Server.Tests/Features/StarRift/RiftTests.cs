/*
 * Checks the rift at two depths: the fight library alone, and the requests a player sends. The
 * theory fights the boss with fixed seeds and compares each outcome with what ReportChecker works
 * out from the report. The two async tests open a town, enter a guest and move the town's clock by
 * a day or a week to see limits, ranking, mail and prize change. Their requests must stay in
 * order, since each answer depends on the fights and claims before it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class RiftTests
{
    const string PULL = ServerApi.SERVER_API_SPACE_RIFT_PULL_DATA, FIGHT = ServerApi.SERVER_API_SPACE_RIFT_CHALLENGE;
    const string LIST = ServerApi.SERVER_API_SPACE_RIFT_GET_RANK, CLAIM = ServerApi.SERVER_API_SPACE_RIFT_GET_REWARD;
    const int DAY = GameConst.DAY_SECONDS;

    /// <summary>From a hero who never empties a bar to one who goes through the top level again and again.</summary>
    [Theory]
    [InlineData(500, 0)]
    [InlineData(9000, 5)]
    [InlineData(9_000_000, 31)]
    public void The_boss_rises_as_the_replay_will_have_it(int attack, int least_levels)
    {
        var hero = new Fighter(FightUnitType.HERO, 0, new Dictionary<GameProperty, int>
        {
            [GameProperty.ATTACK] = attack,
            [GameProperty.HP] = 9 * attack,
            [GameProperty.SPEED] = attack,
            [GameProperty.CONTINUES_HIT] = 3000,
            [GameProperty.HIT_BACK] = 3000,
        });
        for (var seed = 0; seed < 30; seed++)
        {
            var outcome = Battle.Fight(ModuleType.SPACE_RIFT, new("", hero), [RiftLevelRow.Boss], seed);
            var (verdict, events) = (ReportChecker.Check(outcome.Report, FightTables.Shipped), outcome.Report.event_actions);
            // Adds up the bars from the first to the one the boss ended on. Rows run out at index
            // 29, so deeper levels repeat the last row, and the cast to long keeps the sum from
            // overflowing.
            var bars = Enumerable.Range(0, outcome.Levels_Left + 1).Sum(x => (long)RiftLevelRow.All[int.Min(x, 29)].hp);
            Assert.Empty(verdict.Faults);
            // The bars begun less the damage done must be what is left of the current bar, and the
            // checker has to reach the same number from the report alone.
            Assert.Equal((outcome.HitPoints[2], bars - outcome.Boss_Damage, true), (verdict.HitPoints[2], verdict.HitPoints[2], outcome.Levels_Left >= least_levels));
            // Each event carries a level as text. The appended 1 stands for a fight in which no
            // bar was emptied, where Max would otherwise throw. With 31 levels left behind, the
            // expected level stays at 30.
            Assert.Equal(int.Min(outcome.Levels_Left + 1, 30), events.Select(x => int.Parse(x.extra_param)).Append(1).Max());
            Assert.Distinct(events.Select(x => x.action_id));
        }
    }

    [Fact]
    public async Task Two_free_fights_and_then_one_by_video_pay_each_level_and_rank_the_best()
    {
        await using var town = await Town.Open(grown: 3);
        var me = await town.Enter();
        var (carrots, fights) = (await me.Money(MoneyType.PartnerExp), new List<MsgSpaceRiftChallenge>());
        // The video fight is refused while free fights remain, and 2 is not a valid value for the
        // flag.
        Assert.Equal((ResultCode.Reject, ResultCode.InvalidParam), (await me.Do(FIGHT, ("is_ad", 1)), await me.Do(FIGHT, ("is_ad", 2))));
        for (var i = 0; i < 2; i++) fights.Add(await me.Ask<MsgSpaceRiftChallenge>(FIGHT, ("is_ad", 0)));
        Assert.Equal(ResultCode.Reject, await me.Do(FIGHT, ("is_ad", 0)));
        fights.Add(await me.Ask<MsgSpaceRiftChallenge>(FIGHT, ("is_ad", 1)));
        Assert.Equal(ResultCode.Reject, await me.Do(FIGHT, ("is_ad", 1)));

        // One reward per level left behind: a boss at level 6 means five entries. The closing bar
        // of the prefix also demands a fourth entry.
        Assert.All(fights, x => Assert.Equal((x.boss_level - 1, true), (x.thing_list.Split('|').Length, x.thing_list.StartsWith("1#11#10|1#11#10|9#1#1|"))));
        Assert.Equal(carrots + 10 * fights.Sum(x => x.thing_list.Split('|').Count(y => y == "1#11#10")), await me.Money(MoneyType.PartnerExp));
        // The rank counts from one, the list from zero. The row keeps the best damage of the three
        // fights, not the last.
        var row = (await me.Ask<MsgSpaceRiftRank>(LIST)).rank_list[fights[^1].rank - 1];
        Assert.Equal((me.Uid, fights.Max(x => x.this_time_damage)), (row.uid, row.highest_damage));

        town.Clock.Advance(DAY);
        Assert.Equal(0, (await me.Ask<MsgUserSpaceRift>(PULL)).challenge_count);
        Assert.Single((await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list, x => x.title == "#MAIL_RIFT_TITLE");
    }

    [Fact]
    public async Task The_prize_of_a_week_bars_the_rift_until_it_is_claimed_once()
    {
        await using var town = await Town.Open(grown: 3);
        var me = await town.Enter();
        var rank = (await me.FaceTock()).rank;
        town.Clock.Advance(7 * DAY);
        var state = await me.Ask<MsgUserSpaceRift>(PULL);
        Assert.Equal((rank, 0, 0L), (state.week_reward!.rank, state.week_season!.week_rank, state.highest_damage));
        Assert.Equal(ResultCode.SpaceRiftIsSummarying, await me.Do(FIGHT, ("is_ad", 0)));

        var diamonds = await me.Money(MoneyType.Diamond);
        await me.Do(CLAIM);
        var paid = await me.Money(MoneyType.Diamond);
        // The tuple is evaluated from left to right, so the second claim runs before the last
        // balance is read: it succeeds and yet pays nothing more.
        Assert.Equal((true, ResultCode.Success, paid), (paid >= diamonds + 56, await me.Do(CLAIM), await me.Money(MoneyType.Diamond)));
        Assert.Equal(ResultCode.Success, await me.Do(FIGHT, ("is_ad", 0)));
    }
}
