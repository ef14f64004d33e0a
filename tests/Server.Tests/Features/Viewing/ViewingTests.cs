/*
 * Checks what players see of each other and how their fights come out. The first three tests go
 * through requests: views and duels within one server, leaderboards, and the order of ties. The
 * last one enters eight heroes in a town, takes their sides from it and then calls the fight
 * library directly, thousands of times, to measure the balance between equal and raised sides.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ServerCommon;

namespace Server.Tests;

public sealed class ViewingTests(ITestOutputHelper output)
{
    /// <summary>
    /// The type travels as the name of the enum member, which is why a name outside the enum is an
    /// invalid parameter.
    /// </summary>
    static Task<MsgRankEntryRankList> Board(Guest me, RankEntryType type) =>
        me.Ask<MsgRankEntryRankList>(SERVER_API_RANK_ENTRY_PULL_RANK, ("rank_type", type.ToString()));

    [Fact]
    public async Task Only_somebody_of_the_same_server_can_be_seen_or_fought()
    {
        await using var town = await Town.Open();
        var (me, other, stranger) = (await town.Enter(), await town.Enter("other"), await town.Enter("stranger", entry: 3));
        // The same parameters go to all four paths. Path and uid stand on both sides of the
        // comparison only so that a failure names its case.
        foreach (var path in new[] { SERVER_API_CHECK_USER_BASIC_INFO, SERVER_API_CHECK_USER_GEM_INFO, SERVER_API_CHECK_USER_RELIC_INFO, SERVER_API_PK_FIGHT })
            foreach (var (uid, code) in new[] { (other.Uid, ResultCode.Success), (stranger.Uid, ResultCode.Reject), ("7", ResultCode.Reject), ("x", ResultCode.Reject) })
                Assert.Equal((path, uid, code), (path, uid, await me.Do(path, ("check_uid", uid), ("defender_uid", uid), ("is_arena", 1), ("npc_type", 2))));
        Assert.Equal(ResultCode.Reject, await me.Do(SERVER_API_PK_FIGHT, ("defender_uid", me.Uid)));

        var view = await me.Ask<MsgProvideData>(SERVER_API_CHECK_USER_BASIC_INFO, ("check_uid", other.Uid));
        Assert.Equal([FunctionType.TITLE], view.basic_data!.open_funcs);
        Assert.Equal((-1, 4), (view.basic_data.guild_icon, view.partner_data!.slave_battle_pos.Split('|').Length));
        var relics = await me.Ask<MsgCheckUserRelic>(SERVER_API_CHECK_USER_RELIC_INFO, ("check_uid", other.Uid));
        Assert.Equal(("0#0#0|1#0#0|2#0#0|3#0#0", 0), (relics.equipped_relics_and_level, relics.pos_unlock_count));
    }

    [Fact]
    public async Task Leaderboards_hold_the_best_hundred_and_nobody_s_power_is_stale()
    {
        await using var town = await Town.Open(grown: 90);
        var (me, other) = (await town.Enter(), await town.Enter("other"));
        var all = (await me.Ask<MsgRankEntryAllList>(SERVER_API_RANK_ENTRY_PULL_ALL)).rank_list;
        Assert.Equal(4, all.DistinctBy(x => x.rank_type).Count());
        foreach (var list in all)
        {
            Assert.Equal(100, list.user_list.Count);
            // OrderByDescending is stable, so rows of equal score keep their places and the
            // comparison fails only on a real disorder.
            Assert.Equal(list.user_list.OrderByDescending(x => x.score), list.user_list);
            // Details for display come with the first three rows only, in the same order.
            Assert.Equal(list.user_list.Take(3).Select(x => x.uid), list.provide_data.Select(x => x.uid));
            Assert.DoesNotContain(list.user_list, x => x.fight_power == 0);
        }

        foreach (var guest in new[] { me, other })
        {
            await guest.Act(player => player.GiveSilently("20#8#1"));
            await guest.Do(SERVER_API_FASHION_ATTIRE_UNLOCK, ("id", 8));
            // It is me who asks, also when the other guest has just grown stronger, so the row
            // must follow a change its reader had no part in.
            var row = (await Board(me, RankEntryType.FIGHT_POWER)).user_list.Single(x => x.uid == guest.Uid);
            Assert.Equal(await guest.Act(player => player.Fight_Power), row.score);
        }
        Assert.Equal(ResultCode.InvalidParam, await me.Do(SERVER_API_RANK_ENTRY_PULL_RANK, ("rank_type", "BEST")));
    }

    [Fact]
    public async Task A_tie_goes_to_whoever_was_first_even_if_nobody_looked()
    {
        await using var town = await Town.Open();
        // The late one enters first, so an order by entry would give the opposite of what is
        // expected.
        var (late, early) = (await town.Enter(), await town.Enter("early"));
        foreach (var guest in new[] { early, late })
            await guest.Do(SERVER_API_DEV_TEST_ADD_THING, ("things", await guest.Act(player => LevelCost.UpTo(player, 40))), ("reason", ReasonId.GM));
        // The board is first asked for after both have reached the level, so the order can't come
        // from an earlier look at it.
        var uids = (await Board(late, RankEntryType.ROLE_LEVEL)).user_list.Select(x => x.uid);
        Assert.Equal([early.Uid, late.Uid], uids.Where(x => x == early.Uid || x == late.Uid));
    }

    /// <summary>Eight heroes of one age, each against all, and again with a fifth more of the four basic attributes.</summary>
    [Theory]
    [InlineData(1 / 24.0)]
    [InlineData(7)]
    [InlineData(30)]
    public async Task Duels_are_open_between_equals_go_to_the_stronger_and_end_in_time(double days)
    {
        await using var town = await Town.Open(grown: days);
        var sides = new Team[8];
        for (var i = 0; i < sides.Length; i++) sides[i] = await (await town.Enter($"hero {i}")).Act(Fighting.SideOf);
        // Only the attacking side is raised, partners and helpers included; an empty helper place
        // stays null.
        var (even, stronger) = (Fights(x => x), Fights(x => x with { Fighters = [.. x.Fighters.Select(Raised)], Helpers = [.. x.Helpers.Select(y => y is null ? y : Raised(y))] }));
        var (wins, wins_of_stronger) = (Percent(even, x => x.result == FightResult.WIN), Percent(stronger, x => x.result == FightResult.WIN));
        // Counts fights that were not won and whose first wave used up the rounds, so a win in the
        // last round is not undecided.
        var undecided = Percent(even, x => x.result != FightResult.WIN && x.wave_list[0].round_list.Count == Battle.MOST_ROUNDS);
        output.WriteLine($"{days:F2} days: {wins} between equals, {wins_of_stronger} with a fifth more, {undecided} out of rounds");
        Assert.InRange(wins, 45, 60);
        Assert.InRange(wins_of_stronger, 80, 92);
        Assert.InRange(undecided, 0, 9);

        // The number of a fight picks everything: x % 8 the attacker, x / 8 % 8 the defender, x /
        // 64 the form, and x itself is the seed. For 139 hero 3 meets hero 1 in form (2 - 24.5) /
        // 25 = -0.9, and the defender gets 0.9. Both series share their seeds, so they differ only
        // by the change.
        MsgFightReport[] Fights(Func<Team, Team> change) => [.. Enumerable.Range(0, 3200).Select(x =>
        {
            var form = (x / 64 - 24.5) / 25; // each of the 64 pairs in 50 forms
            return Battle.Fight(ModuleType.ARENA, Duel.InForm(change(sides[x % 8]), form), [Duel.InForm(sides[x / 8 % 8], -form)], x).Report;
        })];

        // Integer division rounds down: 1919 wins of 3200 count as 59.
        static int Percent(MsgFightReport[] all, Func<MsgFightReport, bool> test) => 100 * all.Count(test) / all.Length;

        // Relies on the basic attributes being numbered up to DEFENSE. Multiplying before dividing
        // keeps the fraction small: 7 becomes 8, whereas 7 / 5 * 6 would give 6.
        static Fighter Raised(Fighter fighter) =>
            fighter with { Attributes = fighter.Attributes.ToDictionary(x => x.Key, x => x.Key <= GameProperty.DEFENSE ? x.Value * 6 / 5 : x.Value) };
    }
}
