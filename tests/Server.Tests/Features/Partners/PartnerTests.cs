/*
 * Covers partners from the closed function to a grown hero: joining, feeding, stars, recycling,
 * and the team of a leader with four helper places. Friend prepares a guest whose level has opened
 * the function, and requests are then sent by path and fields. Book and Team turn the answers into
 * short texts, so a whole state is compared at once. News does the same for pushes and empties the
 * channel as it reads, so each call covers only what came since the one before.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Testing;
using Vantrel;
using Xunit;
using static ServerCommon.ResultCode;

namespace Server.Tests;

public sealed class PartnerTests
{
    const string FEED = ServerApi.SERVER_API_PARTNER_UP_LEVEL, JOIN = ServerApi.SERVER_API_PARTNER_COMBINE, STAR = ServerApi.SERVER_API_PARTNER_UP_STAR,
        RECYCLE = ServerApi.SERVER_API_PARTNER_RECYCLE_FRAGMENT, LEAD = ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_UP,
        REPLACE = ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_REPLACE, UNLEAD = ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_DOWN,
        HELP = ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_UP, UNHELP = ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_DOWN,
        BATCH = ServerApi.SERVER_API_PARTNER_SLAVE_BANTCH_UP_DOWN, SWAP = ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_EXCHANGE_POS,
        CHEAT = ServerApi.SERVER_API_TEST_ADD_PARTNER;

    /// <summary>
    /// Level 12 is enough to open partners, which brings the opening gift: partner 6 with 10
    /// footprints, 120 carrots and 10 contracts. The numbers in the tests build on these.
    /// </summary>
    static async Task<Guest> Friend(Town town, string things = "", int level = 12)
    {
        var me = await town.Enter();
        await Raise(me, level);
        await me.Act(x => x.GiveSilently(things));
        return me;
    }

    /// <summary>
    /// Asks for just what the player still lacks to the given level, so it can be called again for
    /// a higher one. The GM reason keeps these gifts out of News.
    /// </summary>
    static async Task Raise(Guest me, int level) =>
        await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", await me.Act(x => LevelCost.UpTo(x, level))), ("reason", ReasonId.GM));

    static Task<MsgPartnerResult> List(Guest me) => me.Ask<MsgPartnerResult>(ServerApi.SERVER_API_PARTNER_GET_LIST);

    /// <summary>id:stars:footprints of each.</summary>
    static string Book(MsgPartnerResult list) => string.Join(' ', list.partner_list.Select(x => $"{x.partner_id}:{x.star_level}:{x.fragment}"));

    /// <summary>The leader, then the four helpers.</summary>
    static string Team(MsgPartnerBattlePos places) => $"{places.main_battle_pos} {string.Join('|', places.slave_battle_pos.Split('|').Select(x => x.Split('#')[1]))}";

    /// <summary>
    /// Turns "partner_id=2 pos=0" into two pairs with text values. A part without an equals sign,
    /// or an empty text, throws.
    /// </summary>
    static (string, object)[] Fields(string text) => [.. text.Split(' ').Select(x => x.Split('=')).Select(x => (x[0], (object)x[1]))];

    /// <summary>What was pushed about partners since the last call. A gift of one coin marks the end.</summary>
    static async Task<string> News(Guest me, Channel channel)
    {
        // Given last, so what was pushed earlier stands before it in the channel.
        await me.Act(x => x.Give("1#1#1", ReasonId.SHOP));
        var news = new List<string>();
        // Packets of other kinds match no case and are dropped. The loop ends only at the marker.
        while (true)
        {
            var packet = await channel.Next();
            switch ((ProcDefination)packet.Process)
            {
                case ProcDefination.PartnerNew: news.Add($"new {packet.Read<MsgPartnerNew>().partner_id}"); break;
                case ProcDefination.PartnerTips: news.Add($"{packet.Read<MsgPartnerTips>().tips_type}"); break;
                case ProcDefination.Partner_Slave_Pos_Unlock: news.Add(packet.Read<MsgPartnerBattlePos>().slave_battle_pos); break;
                // The SHOP reason marks the end, so a test must not hand out anything else with
                // it. GM gifts are the test's own and are skipped. Others read like "1#11#51 for
                // 149".
                case ProcDefination.ThingGive:
                    var gift = packet.Read<MsgThingArrayResult>();
                    if (gift.reason_id == ReasonId.SHOP) return string.Join(", ", news);
                    if (gift.reason_id != ReasonId.GM) news.Add($"{string.Join('|', gift.thing_param_list)} for {(int)gift.reason_id}");
                    break;
            }
        }
    }

    [Fact]
    public async Task Before_the_opening_only_the_list_answers_and_what_is_given_waits_without_effect()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        // Taken before any gift, to show later that a waiting partner adds no strength.
        var (list, power) = (await List(me), await me.Act(x => Strength.Of(x).Fight_Power));
        // A place is written place#partner#open, so all four are empty and closed.
        Assert.Equal((1, "", "0#0#0|1#0#0|2#0#0|3#0#0"), (list.info!.level, Book(list), list.partner_battle_pos!.slave_battle_pos));
        // No fields are sent: the lock has to answer before they are looked at. The path stands on
        // both sides so that a failure names it.
        foreach (var path in new[] { FEED, JOIN, STAR, RECYCLE, LEAD, REPLACE, UNLEAD, HELP, UNHELP, BATCH, SWAP, CHEAT })
            Assert.Equal((path, FuncLock), (path, await me.Do(path)));

        // Partner 6 joins at once and is announced. The 25 footprints of partner 2 would be enough
        // to join him, yet no tip comes while the function is closed.
        await me.Act(x => x.GiveSilently("8#6#1|7#2#25"));
        Assert.Equal(("2:-1:25 6:0:0", "new 6", power), (Book(await List(me)), await News(me, channel), await me.Act(x => Strength.Of(x).Fight_Power)));

        await me.Act(x => x.Open(FunctionType.PARTNER));
        // The opening gift brings partner 6 a second time. A double turns into 20 footprints,
        // which with the gift's own 10 make 30.
        Assert.Equal("2:-1:25 6:0:30", Book(await List(me)));
        Assert.True(await me.Act(x => Strength.Of(x).Fight_Power) > power);
    }

    [Fact]
    public async Task The_opening_gift_comes_once_and_pays_a_star_and_three_levels()
    {
        await using var town = await Town.Open();
        await Friend(town);
        await town.Restart();
        // Raised again after a restart, he still has 10 footprints and 10 contracts, so the gift
        // was not repeated.
        var me = await Friend(town);
        var list = await List(me);
        Assert.Equal(("6:0:10", "0 0|0|0|0", 10), (Book(list), Team(list.partner_battle_pos!), await me.Money(MoneyType.NormalPartnerContract)));

        // A level costs 20 carrots times the present one: 120 less 20, 40 and 60 leaves nothing.
        foreach (var (level, carrots) in new[] { (2, 100), (3, 60), (4, 0) })
            Assert.Equal((level, carrots), ((await me.Ask<MsgPartnerInfo>(FEED)).level, await me.Money(MoneyType.PartnerExp)));
        // Level 4 would cost 80. The refusal leaves the level where it was.
        Assert.Equal((PartnerExpNotEnough, 4), (await me.Do(FEED), (await List(me)).info!.level));
        var skylark = await me.Ask<MsgPartner>(STAR, ("partner_id", 6));
        Assert.Equal((6, 1, 0, 1), (skylark.partner_id, skylark.star_level, skylark.fragment, await me.Act(x => x.Deeds.Total(Deed.RaisePartnerStar))));
    }

    [Fact]
    public async Task Level_and_stars_end_at_their_tops()
    {
        await using var town = await Town.Open();
        var me = await Friend(town, "1#11#5000|7#6#990|8#7#1|7#7#1000");
        // Set directly, one below the top, because feeding up from level 1 would need far more
        // carrots.
        await me.Act(x => x.State<PartnerState>().Level = 249);
        // 120 from the opening and 5000 given make 5120. The last level costs 20 * 249 = 4980, and
        // the refused feeding takes nothing.
        Assert.Equal((Success, PartnerReachMaxLevel, 5120 - 4980), (await me.Do(FEED), await me.Do(FEED), await me.Money(MoneyType.PartnerExp)));
        // Partner 6 ends at five stars and partner 7 at ten. One try more than the top must be
        // refused.
        foreach (var (id, top) in new[] { (6, 5), (7, 10) })
            for (var star = 1; star <= top + 1; star++) Assert.Equal(star <= top ? Success : PartnerReachMaxStar, await me.Do(STAR, ("partner_id", id)));
        // Partner 6 had 10 + 990 footprints and paid 100 for five stars. Partner 7 paid 325 of his
        // 1000 for ten.
        Assert.Equal("6:5:900 7:10:675", Book(await List(me)));
    }

    [Fact]
    public async Task Forged_and_poor_requests_change_nothing()
    {
        await using var town = await Town.Open();
        // Partner 3 is one footprint short of the 20 that joining costs. Level 20 opens the first
        // two helper places and leaves the others closed.
        var me = await Friend(town, "8#1#1|8#2#1|7#3#19", level: 20);
        await me.Do(LEAD, ("partner_id", 6));
        await me.Do(BATCH, ("partner_ids", "1|0|0|0"));
        // Each request meets the same team, 6 leading and 1 helping in place 0. Taking down
        // somebody who does not stand there succeeds without effect, while a taken or closed place
        // and a partner already in the team are rejected. A batch needs exactly four ids, and one
        // bad id refuses a whole recycling list.
        foreach (var (path, fields, code) in new[]
        {
            (JOIN, "partner_id=6", PartnerExist), (JOIN, "partner_id=3", PartnerFragmentNotEnough), (JOIN, "partner_id=4", PartnerFragmentNotEnough),
            (JOIN, "partner_id=17", InvalidParam), (STAR, "partner_id=1", PartnerFragmentNotEnough), (STAR, "partner_id=3", PartnerNotCombine),
            (STAR, "partner_id=-1", InvalidParam), (RECYCLE, "id_list=3|6|17", InvalidParam), (RECYCLE, "id_list=3|x", InvalidParam),
            (LEAD, "partner_id=1", Reject), (LEAD, "partner_id=3", PartnerNotCombine), (LEAD, "partner_id=0", InvalidParam),
            (REPLACE, "partner_id=1", Reject), (REPLACE, "partner_id=17", InvalidParam),
            (UNLEAD, "partner_id=2", Success), (UNHELP, "partner_id=2 pos=0", Success), (UNHELP, "partner_id=1 pos=1", Success),
            (HELP, "partner_id=2 pos=0", Reject), (HELP, "partner_id=2 pos=2", Reject), (HELP, "partner_id=1 pos=1", Reject), (HELP, "partner_id=6 pos=1", Reject),
            (HELP, "partner_id=3 pos=1", PartnerNotCombine), (HELP, "partner_id=2 pos=4", InvalidParam), (HELP, "partner_id=2 pos=-1", InvalidParam),
            (BATCH, "partner_ids=2|1|0", InvalidParam), (BATCH, "partner_ids=2|1|0|0|0", InvalidParam), (BATCH, "partner_ids=2|2|0|0", Reject),
            (BATCH, "partner_ids=2|6|0|0", Reject), (BATCH, "partner_ids=2|0|1|0", Reject), (BATCH, "partner_ids=2|3|0|0", PartnerNotCombine),
            (SWAP, "pos1=0 pos2=2", Reject), (SWAP, "pos1=0 pos2=0", Reject), (SWAP, "pos1=0 pos2=4", InvalidParam), (CHEAT, "partner_id=16 count=1", Reject),
        })
        {
            Assert.Equal((path, fields, code), (path, fields, await me.Do(path, Fields(fields))));
            // Read anew after each request, so a change is pinned on the one that made it. The
            // fields are compared only to name the case.
            var list = await List(me);
            Assert.Equal((fields, "1:0:0 2:0:0 3:-1:19 6:0:10", "6 1|0|0|0"), (fields, Book(list), Team(list.partner_battle_pos!)));
        }
        Assert.Equal(120, await me.Money(MoneyType.PartnerExp));
    }

    [Fact]
    public async Task The_team_is_set_place_by_place_and_goes_into_fights()
    {
        await using var town = await Town.Open();
        var me = await Friend(town, "8#1#1|8#2#1|8#3#1", level: 20);
        // Both places are open at level 20, but there is nobody to exchange.
        Assert.Equal(PartnerSlavePosEmpty, await me.Do(SWAP, Fields("pos1=0 pos2=1")));
        // Each step starts from the team the one before has left, so the order cannot be changed.
        // Replacing the leader by 0 clears his place, and an exchange with an empty place simply
        // moves the helper.
        foreach (var (path, fields, team) in new[]
        {
            (LEAD, "partner_id=6", "6 0|0|0|0"), (REPLACE, "partner_id=1", "1 0|0|0|0"), (REPLACE, "partner_id=0", "0 0|0|0|0"),
            (LEAD, "partner_id=2", "2 0|0|0|0"), (UNLEAD, "partner_id=2", "0 0|0|0|0"), (HELP, "partner_id=1 pos=1", "0 0|1|0|0"),
            (SWAP, "pos1=1 pos2=0", "0 1|0|0|0"), (BATCH, "partner_ids=2|1|0|0", "0 2|1|0|0"), (UNHELP, "partner_id=2 pos=0", "0 0|1|0|0"),
            (LEAD, "partner_id=3", "3 0|1|0|0"),
        }) Assert.Equal((path, fields, team), (path, fields, Team(await me.Ask<MsgPartnerBattlePos>(path, Fields(fields)))));

        // The leader comes before the hero among the fighters. Helpers keep their places, so the
        // empty ones are null and only the second is set.
        var side = await me.Act(Fighting.SideOf);
        Assert.Equal([FightUnitType.PARTNER, FightUnitType.HERO], side.Fighters.Select(x => x.Kind));
        Assert.Equal([false, true, false, false], side.Helpers.Select(x => x != null));
    }

    [Fact]
    public async Task Joinings_possible_stars_and_new_places_are_told_once()
    {
        await using var town = await Town.Open();
        var me = await Friend(town);
        using var channel = await Channel.Open(town, me);
        // Clears what entering and the opening have pushed.
        await News(me, channel);
        // The twentieth footprint makes joining possible and is told, five more are not. Three of
        // partner 2 are one joining and two doubles, whose 40 footprints allow a star. A further
        // double repeats no tip.
        foreach (var (things, news) in new[] { ("7#1#19", ""), ("7#1#1", "COMBINE"), ("7#1#5", ""), ("8#2#3", "new 2, UP_STAR"), ("8#2#1", "") })
        {
            await me.Act(x => x.GiveSilently(things));
            Assert.Equal((things, news), (things, await News(me, channel)));
        }
        var joined = await me.Ask<MsgPartner>(JOIN, ("partner_id", 1));
        // Joining took 20 of the 25 footprints. Partner 2 has 60 from three doubles.
        Assert.Equal((0, 5, "new 1", "1:0:5 2:0:60 6:0:10"), (joined.star_level, joined.fragment, await News(me, channel), Book(await List(me))));

        // Level 20 opens two places in one push that lists all four. The levels beside it push
        // nothing.
        foreach (var (level, news) in new[] { (19, ""), (20, "0#0#1|1#0#1|2#0#0|3#0#0"), (21, "") })
        {
            await Raise(me, level);
            Assert.Equal((level, news), (level, await News(me, channel)));
        }
    }

    [Fact]
    public async Task Footprints_are_recycled_once_in_one_award()
    {
        await using var town = await Town.Open();
        var me = await Friend(town, "7#16#7|7#1#3");
        using var channel = await Channel.Open(town, me);
        await News(me, channel);
        // Partner 6 has 10 footprints and 16 has 7, paid with three carrots each: 17 * 3 = 51.
        // Naming 6 twice adds nothing, 9 has none and is passed over, and 1 is not named and keeps
        // his 3. The second round finds nothing and gives no award.
        foreach (var award in new[] { $"1#11#{17 * 3} for 149", "" })
            Assert.Equal(("1:-1:3 6:0:0", award), (Book(await me.Ask<MsgPartnerResult>(RECYCLE, ("id_list", "6|16|6|9"))), await News(me, channel)));
        Assert.Equal(120 + 51, await me.Money(MoneyType.PartnerExp));
    }

    [Fact]
    public async Task What_was_kept_as_unknown_things_is_taken_over_once()
    {
        await using var town = await Town.Open();
        // He has to enter first, because the rows below need his id.
        var me = await town.Enter();
        // Without pooling the file is let go when the connection is disposed, before the server
        // reads it again.
        using (var file = new SqliteConnection($"Data Source={town.Folder}/server.db;Pooling=False"))
        {
            file.Open();
            // Written past the server: two of partner 11 and five footprints of partner 3, in the
            // order kind, id, count.
            using var keep = new SqliteCommand("INSERT INTO things VALUES ($uid, 8, 11, 2), ($uid, 7, 3, 5)", file);
            keep.Parameters.AddWithValue("$uid", await me.Act(x => x.Id));
            keep.ExecuteNonQuery();
        }
        // This entry takes the rows over. The next must not do so again: two of partner 11 stay
        // one joining and 20 footprints.
        await town.Enter();
        Assert.Equal("3:-1:5 11:0:20", Book(await List(await town.Enter())));
    }

    [Fact]
    public async Task A_reward_that_names_nobody_still_gives_the_rest()
    {
        await using var town = await Town.Open();
        town.Expect("partner 99");
        // The unknown partner stands in front, as a partner and as footprints, so partner 1 comes
        // only if the rest is still handled.
        Assert.Equal("1:0:0 6:0:10", Book(await List(await Friend(town, "8#99#1|7#99#5|8#1#1"))));
    }

    /// <summary>
    /// Adds nothing of its own. It only gives the test a book whose StateOf can be called.
    /// </summary>
    sealed class AnyBook : TaskBook;

    /// <summary>
    /// One feeding makes level 2, one star is raised, and partner 10 is there for the quality. Each
    /// case asks for what is just reached and for one more.
    /// </summary>
    [Theory]
    [InlineData(CheckConditionType.Condition_Partner_Level, "2", "3")]
    [InlineData(CheckConditionType.Condition_Partner_Star_Time, "1", "2")]
    [InlineData(CheckConditionType.Condition_Get_Quality_Partner, "4", "5")]
    public async Task Conditions_see_level_stars_and_the_best_quality(CheckConditionType type, string met, string unmet)
    {
        await using var town = await Town.Open();
        var me = await Friend(town, "8#10#1");
        await me.Do(FEED);
        await me.Do(STAR, ("partner_id", 6));
        var states = await me.Act(x => (Of(x, met), Of(x, unmet)));
        Assert.Equal((TaskState.Finished, TaskState.Open), states);

        // A new book for each question, so neither answer can depend on the other.
        TaskState Of(Player player, string param) => new AnyBook().StateOf(player, Conditions.GoalOf(1, type, param));
    }

    /// <summary>
    /// The first hero is three hours old: an eighth of a day.
    /// </summary>
    [Theory]
    [InlineData(1 / 8.0, 8, 5)]
    [InlineData(7, 24, 13)]
    [InlineData(90, 100, 16)]
    public async Task A_grown_hero_has_the_partners_of_his_age_in_every_open_place(double days, int level, int partners)
    {
        await using var town = await Town.Open(grown: days);
        var me = await town.Enter();
        var list = await List(me);
        // Partners known by footprints alone have -1 stars and do not count as joined.
        var joined = list.partner_list.Where(x => x.star_level >= 0).Select(x => x.partner_id).ToList();
        Assert.Equal((level, partners), (list.info!.level, joined.Count));
        var places = list.partner_battle_pos!.slave_battle_pos.Split('|').Select(x => x.Split('#').Select(int.Parse).ToList()).ToList();
        // Holds both ways: an open place has a helper and a closed one has none.
        Assert.All(places, x => Assert.Equal(x[2] == 1, x[1] != 0));
        List<int> team = [list.partner_battle_pos.main_battle_pos, .. places.Select(x => x[1]).Where(x => x != 0)];
        // Intersect drops repeats and whoever has not joined, but keeps the order. Equality thus
        // means that nobody stands twice, all have joined and the leader's place is not 0.
        Assert.Equal(team, team.Intersect(joined));
    }

    [Fact]
    public async Task Only_a_server_for_developers_hands_out_partners()
    {
        await using var town = await Town.Open();
        var me = await Friend(town);
        // Works on the running town, without a restart. With the flag off the same request is
        // rejected.
        town.Edit("\"dev\": false", "\"dev\": true");
        // An unknown partner, then counts just outside both ends of what is allowed.
        foreach (var (id, count) in new[] { (99, 1), (10, 0), (10, 101) })
            Assert.Equal(ResultCode.InvalidParam, await me.Do(CHEAT, ("partner_id", id), ("count", count)));
        var known = await me.Act(x => x.Deeds.Total(Deed.Partners));
        Assert.True((await me.Do(CHEAT, ("partner_id", 10), ("count", 2))).IsSuccess());
        // Two of the same partner are one new partner and a double, so the deed grows by one.
        Assert.Equal(known + 1, await me.Act(x => x.Deeds.Total(Deed.Partners)));
    }
}
