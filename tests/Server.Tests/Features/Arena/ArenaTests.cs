/*
 * Plays the arena in a test town, from the first group of thirty through fights, ranks and tickets
 * to the prize after a season. A guest enters a group with OpenArena, fights by naming an
 * opponent's uid and reads the outcome from the returned group or from Log. Groups are listed by
 * rank, so index 27 holds rank 28. Tests often keep the first list and use its uids after places
 * have changed.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class ArenaTests
{
    const string GREET = ServerApi.SERVER_API_ARENA_GET_LOGIN_INFO, FIGHT = ServerApi.SERVER_API_ARENA_FIGHT_USER;
    const string CLAIM = ServerApi.SERVER_API_ARENA_GET_RANK_REWARD, LOG = ServerApi.SERVER_API_ARENA_VIEW_RANK_LOG;
    const int DAY = GameConst.DAY_SECONDS;

    /// <summary>
    /// Raises the tickets to the given count and does not add it: from 4, a count of 6 gives 6.
    /// </summary>
    static Task Tickets(Guest me, int count) => me.Act(x => x.TopUp(MoneyType.ArenaTicket, count));

    /// <summary>Far stronger than his group, which he has entered before.</summary>
    static Task Grow(Guest me, double days) => me.Act(x => Growing.To(x, new(days)));

    /// <summary>
    /// With past set, the request asks for the fights of the finished season, which the present log
    /// no longer holds.
    /// </summary>
    static async Task<List<MsgArenaRankLog>> Log(Guest me, bool past = false) => (await me.Ask<MsgArenaRankLogsWithGroup>(LOG, ("has_reward", past))).log_list;

    static async Task<int> Letters(Guest me) => (await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list.Count(x => x.title.Contains("ARENA"));

    [Fact]
    public async Task A_new_hero_of_level_10_starts_last_among_thirty_with_weaker_ones_to_beat()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal((ResultCode)733, await me.Do(ServerApi.SERVER_API_ARENA_GET_INFO));
        // The greeting answers even while the arena is closed to him, and group 0 stands for
        // having none.
        Assert.Equal(0, (await me.Ask<MsgUserArenaInfo>(GREET)).user_season!.group_id);
        await Grow(me, Age.Of(10).Days);
        // Being old enough is not sufficient: until OpenArena has put him into a group, a fight is
        // refused.
        Assert.Equal(ResultCode.ArenaIsSummarying, await me.Do(FIGHT, ("defender_uid", "1")));

        var group = (await me.OpenArena()).arena_group;
        Assert.Equal(Enumerable.Range(1, 30), group.Select(x => x.rank));
        Assert.Equal((me.Uid, 3), (group[^1].uid, await me.Money(MoneyType.ArenaTicket)));
        Assert.True(group.Count(x => x.fight_power < group[^1].fight_power) >= 4 && group.All(x => x.level >= 10));
    }

    [Fact]
    public async Task A_win_swaps_and_pays_and_a_refusal_keeps_the_ticket()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        var group = (await me.OpenArena()).arena_group;
        // Refused before any fight: himself, an unknown uid, and rank 27, which is too far above
        // his 30. These cost no ticket, or the three fights below could not all take place.
        foreach (var (uid, code) in new[] { (me.Uid, 125), ("nobody", 125), (group[26].uid, 126) }) Assert.Equal(code, (int)await me.Do(FIGHT, ("defender_uid", uid)));
        var chests = await me.Money(MoneyType.Box);

        // From 30 he beats rank 28 and they trade places, so the loser is found at index 29.
        var up = await me.Challenge(group[27].uid);
        Assert.Equal((28, me.Uid, group[27].uid, chests + 10), (up.defender_rank, up.arena_group[27].uid, up.arena_group[29].uid, await me.Money(MoneyType.Box)));
        // He now stands at 28 and beats rank 29 below him, which must not move him down.
        Assert.Equal(me.Uid, (await me.Challenge(group[28].uid)).arena_group[27].uid);
        // The newest fight comes first, and the ranks are those after it: the first opponent had
        // dropped to 30.
        Assert.Equal([(28, 29), (28, 30)], (await Log(me)).Select(x => (x.attacker_rank, x.defender_rank)));
        await me.Challenge(group[28].uid);
        Assert.Equal(ResultCode.ArenaTicketNotEnough, await me.Do(FIGHT, ("defender_uid", group[28].uid)));
        // The deed counts for place 28, which he reached, but not for the better place 27.
        Assert.Equal((1, 0), await me.Act(x => (x.Deeds.Total(Deed.ArenaPlace, 28), x.Deeds.Total(Deed.ArenaPlace, 27))));
    }

    [Fact]
    public async Task Five_of_a_class_share_a_group_and_attacks_at_once_leave_every_place_held()
    {
        await using var town = await Town.Open(grown: 1);
        List<Guest> all = [];
        List<int> groups = [];
        for (var i = 0; i < 7; i++)
        {
            all.Add(await town.Enter($"hero {i}"));
            if (i == 1) await Grow(all[i], 30);
            groups.Add((await all[i].OpenArena()).user_season!.group_id);
        }
        // The second hero is of a stronger class and gets group 2. The first, third, fourth, fifth
        // and sixth fill group 1 with five guests, so the seventh opens group 3.
        Assert.Equal([1, 2, 1, 1, 1, 1, 3], groups);

        var before = (await all[0].OpenArena()).arena_group;
        // Both go for the same place at once. Who wins is left open; what must hold is that nobody
        // is lost or doubled and the ranks still run from 1 to 30.
        await Task.WhenAll(new[] { all[0], all[2] }.Select(x => x.Do(FIGHT, ("defender_uid", before[24].uid))));
        var after = (await all[0].OpenArena()).arena_group;
        Assert.Equal(before.Select(x => x.uid).Order(), after.Select(x => x.uid).Order());
        Assert.Equal(Enumerable.Range(1, 30), after.Select(x => x.rank));
    }

    [Fact]
    public async Task A_month_away_leaves_a_letter_for_the_day_of_his_fights_and_one_prize()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        await me.UseTickets();
        town.Clock.Advance(30 * DAY);
        var place = (await me.Ask<MsgUserArenaInfo>(GREET)).arena_reward!.rank;
        // Until the prize is claimed he gets no new group, while the old log still holds his three
        // attacks. A month away brings one letter, not one for each season missed.
        Assert.Equal((1, 0, 3), (await Letters(me), (await me.OpenArena()).arena_group.Count, (await Log(me, past: true)).Count(x => x.attacker_uid == me.Uid)));
        Assert.Equal(me.Uid, (await me.Ask<List<MsgArenaGroupUser>>(ServerApi.SERVER_API_ARENA_VIEW_RANK))[place - 1].uid);
        Assert.Equal((ResultCode.ArenaIsSummarying, 3), (await me.Do(FIGHT, ("defender_uid", "1")), await me.Money(MoneyType.ArenaTicket)));

        var diamonds = await me.Money(MoneyType.Diamond);
        // The second claim answers 0 instead of failing and pays nothing, so the purse grows by 50
        // once.
        Assert.Equal((place, 0, diamonds + 50), (await me.Ask<int>(CLAIM), await me.Ask<int>(CLAIM), await me.Money(MoneyType.Diamond)));
        // The claim opens the way into a new group, which starts with an empty log.
        Assert.Equal((30, 0), ((await me.OpenArena()).arena_group.Count, (await Log(me)).Count));
    }

    [Fact]
    public async Task After_his_third_win_a_townsperson_strikes_back()
    {
        await using var town = await Town.Open(grown: 3);
        var me = await town.Enter();
        var group = (await me.OpenArena()).arena_group;
        // Each win moves him up two places, from 30 to 28, 26 and 24. The first list still names
        // the right opponents, because those above him have not moved yet.
        foreach (var place in new[] { 28, 26, 24 }) await me.Challenge(group[place - 1].uid);
        await me.Act(x => ArenaGroups.Of(x)!.Set(x, 1000)); // above those who are far stronger
        await me.AwaitRevenge(town);
        // The former first attacks him at the top and takes the place back, so he drops to 2. One
        // entry in the log means that nobody else struck.
        Assert.Equal([(group[0].uid, 2)], (await Log(me)).Where(x => x.defender_uid == me.Uid).Select(x => (x.attacker_uid, x.defender_rank)));
    }

    [Fact]
    public async Task Every_1500th_chest_holds_a_ticket_which_is_lost_when_they_are_full()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        // The chests add up over the steps: 1499 give nothing, the next one makes 1500 and brings
        // the fourth ticket. At 3000 another would be due but is lost, as he already has 4.
        foreach (var (chests, tickets) in new[] { (1499, 3), (1, 4), (1500, 4) })
        {
            await me.Act(x => x.Did(Deed.OpenChest, chests));
            Assert.Equal(tickets, await me.Money(MoneyType.ArenaTicket));
        }
        await Tickets(me, 6);
        town.Clock.Advance(DAY);
        // A new day leaves a count above the daily refill as it is, neither adding to it nor
        // cutting it down.
        Assert.Equal(6, await me.Money(MoneyType.ArenaTicket));
    }
}
