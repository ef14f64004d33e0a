/*
 * Tests the limited-time events: the balloon race, the partner patrol and the wishing well, with a
 * festival running beside them in the longest test. Players act through requests, and the clock is
 * moved by hand to enter, leave and repeat an event. Lane, Chase and Patrol work together: Lane
 * reads the patrol's state, Patrol picks a monster and a party from it, and Chase sends them. Sent
 * reads the letters that bring prizes and unclaimed rewards after an event closes. Two tests
 * measure balance instead of rules, so a change to reward or score tables can fail them.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class EventTests
{
    const int HOUR = 3600, GREAT_PRIZE = 1;

    static Task<MsgPartnerAdventure> Lane(Guest me) => me.Ask<MsgPartnerAdventure>(ServerApi.SERVER_API_PARTNER_ADVENTURE_PULL_DATA);

    static Task<ResultCode> Chase(Guest me, int pos, int monster, string partners) =>
        me.Do(ServerApi.SERVER_API_PARTNER_ADVENTURE_DISPEL, ("pos", pos), ("monster_id", monster), ("use_partner_ids", partners));

    /// <summary>
    /// Asks for 300 places, well above the 40 to 51 that the balloon race test expects, so that the
    /// list is not cut short.
    /// </summary>
    static Task<MsgNewServerActRankData> List(Guest me, int act) =>
        me.Ask<MsgNewServerActRankData>(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_RANK_LIST, ("act_id", act), ("rank_num", 300));

    static Task<MsgCommonSummonActivitySummonResult> Wish(Guest me, int count) =>
        me.Ask<MsgCommonSummonActivitySummonResult>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON, ("act_id", 3), ("count", count));

    static async Task<List<string>> Sent(Guest me, string title) =>
        [.. (await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list.Where(x => x.title == "#" + title).Select(x => x.reward)];

    /// <summary>
    /// An entry reads position#monster#state, and state 0 means not chased yet: from "1#2#1|2#3#0"
    /// the result is [2, 3, 0]. First throws when no monster is left.
    /// </summary>
    static int[] FirstFoe(MsgPartnerAdventure lane) => lane.monsters.Split('|').Select(x => x.Split('#').Select(int.Parse).ToArray()).First(x => x[2] == 0);

    /// <summary>Spends his tokens on the best partners that are still fresh.</summary>
    static async Task Patrol(Guest me, int most_at_once)
    {
        // The lane is read anew on each turn, because a chase changes both the monsters and the
        // list of used partners.
        while (await Lane(me) is var lane && await me.Money(MoneyType.PartnerAdventureToken) > 0)
        {
            var foe = FirstFoe(lane);
            // Ids are sorted as numbers before they become text, since as text 10 would rank below
            // 9. Except then drops the partners already used today and keeps the order, and Take
            // cuts the party to the places this monster has or to the caller's cap, whichever is
            // smaller.
            var party = lane.possess_partner_list.Select(x => x.partner_id).OrderDescending().Select(x => $"{x}").Except(lane.used_partners.Split('|')).Take(int.Min(TroublemakerRow.Get(foe[1]).pos_count, most_at_once)).ToList();
            // Tokens may remain when all partners are tired; going on would send an empty party,
            // which the server refuses.
            if (party.Count == 0) return;
            // A refusal fails the test here, where otherwise the loop would repeat the same chase
            // without end.
            Assert.Equal(ResultCode.Success, await Chase(me, foe[0], foe[1], string.Join('|', party)));
        }
    }

    /// <summary>
    /// The text lists act:days until its start, and a negative number is an event under way: on day
    /// 16 act 2 starts in five days, act 3 began two days ago and act 1 is no longer listed.
    /// </summary>
    [Theory]
    [InlineData(0, "1:0 2:7 3:0")]
    [InlineData(7, "2:0 3:7")]
    [InlineData(16, "2:5 3:-2")]
    public async Task Each_event_comes_with_its_running_or_next_week_and_a_newcomer_reads_all_without_a_refusal(int day, string begins_in_days)
    {
        await using var town = await Town.Open();
        await town.Enter("first");
        town.Clock.Advance(day * Clock.DAY);
        // Enters only after the clock has moved, so he is a newcomer to a town whose events are
        // already in progress.
        var me = await town.Enter();
        var today = await me.Act(_ => Period.Today.Start);
        var acts = (await me.Ask<MsgNewServerActMain>(ServerApi.SERVER_API_NEW_SERVER_ACT_MAIN)).act_list;
        Assert.Equal(begins_in_days, string.Join(' ', acts.Select(x => $"{x.act_id}:{(x.start_time - today) / Clock.DAY}")));
        // The end is the last second that belongs to the event, hence seven days less one second.
        Assert.All(acts, x => Assert.Equal(7 * Clock.DAY - 1, x.end_time - x.start_time));

        var (lane, now) = (await Lane(me), await me.Act(_ => Clock.Now));
        // The token clock of a newcomer starts less than one two-hour step back, so he is owed
        // nothing for the time before he came.
        Assert.InRange(now - lane.token_calculate_time, 0, 2 * HOUR - 1);
        Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_CHECK_OVER, ("act_id", 3)));
        Assert.Equal(0, (await me.Ask<MsgCommonSummonActivityRedDot>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_REDDOT_DATA, ("act_id", 3))).show_gift_red_dot);
        // Reading is allowed, but taking a gift is still locked for him, and no tokens have
        // gathered.
        Assert.Equal(ResultCode.FuncLock, await me.Do(ServerApi.SERVER_API_PARTNER_ADVENTURE_GIFT_BUY_FREE, ("gift_id", 1)));
        Assert.Equal(0, await me.Money(MoneyType.PartnerAdventureToken));
    }

    [Fact]
    public async Task The_balloon_race_pays_a_task_once_and_its_prize_and_leftovers_by_letter()
    {
        await using var town = await Town.Open(1);
        var me = await town.Enter();
        var list = await List(me, 1);
        Assert.Equal(list.rank_list!.user_list.Take(3).Select(x => x.uid), list.provide_data.Select(x => x.uid));
        // my_rank counts from 1 and the list from 0.
        Assert.Equal(me.Uid, list.rank_list.user_list[list.rank_list.my_rank - 1].uid);
        Assert.InRange(list.rank_list.user_list.Count, 40, 51);

        var diamonds = await me.Money(MoneyType.Diamond);
        // Both claims report success, yet the balance grows by 20 once.
        for (var i = 0; i < 2; i++) Assert.Equal(ResultCode.Success, await Claim(1));
        Assert.Equal(ResultCode.NewServerActTaskNotReached, await Claim(10));
        Assert.Equal(diamonds + 20, await me.Money(MoneyType.Diamond));

        // Entries read id#state, and state 2 marks tasks that are reached but unclaimed. Their
        // rewards are gathered now, before the race closes, to be compared with the letter.
        var left = (await me.Ask<MsgNewServerActUserTask>(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_DATA, ("act_id", 1))).task_info.Split('|').Select(x => x.Split('#'))
            .Where(x => x[1] == "2").SelectMany(x => Thing.ParseList(RaceTaskRow.Get(int.Parse(x[0])).rewards));
        town.Clock.Advance(30 * Clock.DAY);
        Assert.Equal(ResultCode.SubFestivityNotIntime, await Claim(2));
        // The answer is dropped on purpose: this loads the mail a day early, so that the Single
        // below would catch a race letter sent again on the next day.
        await Sent(me, "");
        town.Clock.Advance(Clock.DAY);
        Assert.Single(await Sent(me, "MAIL_RACE_TITLE"));
        Assert.Equal([string.Join('|', Thing.Merge([.. left]))], await Sent(me, "MAIL_RACE_TASKS_TITLE"));

        Task<ResultCode> Claim(int id) => me.Do(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_REWARD, ("act_id", 1), ("task_id", id));
    }

    [Fact]
    public async Task A_forged_chase_changes_nothing_and_a_true_one_rests_its_partner_until_midnight()
    {
        await using var town = await Town.Open(8);
        var me = await town.Enter();
        var lane = await Lane(me);
        Assert.Equal(3, lane.monsters.Split('|').Select(x => x.Split('#')[1]).Distinct().Count());
        // Monster ids run from 1 to 3, so monster % 3 + 1 in the table below is another valid id:
        // 1 gives 2, and 3 gives 1.
        var (monster, own, score) = (FirstFoe(lane)[1], lane.possess_partner_list.ConvertAll(x => x.partner_id), await me.Money(MoneyType.PartnerAdventureScore));
        (int, int, string)[] forged =
            [(0, monster, $"{own[0]}"), (4, monster, $"{own[0]}"), (1, monster % 3 + 1, $"{own[0]}"), (1, monster, ""), (1, monster, "99"), (1, monster, $"{own[0]}|{own[0]}"), (1, monster, string.Join('|', own.Take(4)))];
        // Each row breaks one rule: position 0, position 4, a monster that stands elsewhere, no
        // partner, a partner he does not have, the same partner twice, and four partners.
        foreach (var (pos, id, partners) in forged) Assert.Equal(ResultCode.InvalidParam, await Chase(me, pos, id, partners));
        // An untouched list of used partners reads "|", and all five tokens are still there, so
        // the refusals cost nothing.
        Assert.Equal(("|", 5), ((await Lane(me)).used_partners, await me.Money(MoneyType.PartnerAdventureToken)));

        Assert.Equal(ResultCode.Success, await Chase(me, 1, monster, $"{own[0]}"));
        Assert.True(await me.Money(MoneyType.PartnerAdventureScore) >= score + 30);
        // A fresh partner cannot chase the same monster twice, and on the next line a used partner
        // cannot chase the next monster.
        Assert.Equal(ResultCode.InvalidParam, await Chase(me, 1, monster, $"{own[1]}"));
        Assert.Equal(ResultCode.InvalidParam, await Chase(me, 2, FirstFoe(await Lane(me))[1], $"{own[0]}"));
        town.Clock.Advance(Clock.DAY);
        // The new day clears the used partners, and the purse holds five tokens again.
        Assert.Equal(("|", 5), ((await Lane(me)).used_partners, await me.Money(MoneyType.PartnerAdventureToken)));
    }

    [Fact]
    public async Task A_patrol_ends_with_empty_pockets_and_a_late_purchase_comes_by_letter()
    {
        await using var town = await Town.Open(8);
        var me = await town.Enter();
        Assert.Equal(ResultCode.FestivityGiftNotExist, await me.Do(ServerApi.SERVER_API_PARTNER_ADVENTURE_GIFT_BUY_FREE, ("gift_id", 4)));
        Assert.Equal(ResultCode.PayFail, await me.Buy(1901, 4));
        // Pack 2 sells once in a patrol; the repeat is refused with a code of its own.
        Assert.Equal([ResultCode.Success, ResultCode.FestivityGiftNotExist], [await me.Buy(1901, 2), await me.Buy(1901, 2)]);
        for (var i = 0; i < 2; i++) await me.Do(ServerApi.SERVER_API_PARTNER_ADVENTURE_GIFT_BUY_FREE, ("gift_id", 1));
        // The free gift was asked for twice, and a second payment would lift the total above 12.
        Assert.Equal(12, await me.Money(MoneyType.PartnerAdventureToken));
        // These deeds finish patrol tasks that he does not claim, so that their reward has to come
        // by letter.
        await me.Act(x => x.Did(Deed.OpenChest, 500));
        await me.Act(x => x.Did(Deed.WinArena, 2));

        town.Clock.Advance(7 * Clock.DAY);
        // The patrol is over but the purchase still succeeds: the pack comes by letter, while
        // tokens and score stay at 0.
        Assert.Equal(ResultCode.Success, await me.Buy(1902, 3));
        Assert.Equal((0, 0), (await me.Money(MoneyType.PartnerAdventureToken), await me.Money(MoneyType.PartnerAdventureScore)));
        Assert.Equal(["1#2#10"], await Sent(me, "MAIL_PATROL_TASKS_TITLE"));
        Assert.Equal(["1#26#12|1#8#8"], await Sent(me, "MAIL_LATE_PACK_TITLE"));
        Assert.Single(await Sent(me, "MAIL_PATROL_TITLE"));

        // Given between two patrols; the next one must still start with its own five tokens and
        // nothing on top.
        await me.Act(x => x.GiveSilently("1#26#1"));
        town.Clock.Advance(7 * Clock.DAY);
        await Lane(me);
        Assert.Equal(5, await me.Money(MoneyType.PartnerAdventureToken));
    }

    /// <summary>
    /// The columns are the town's age in days, visits a day, and the best and worst place allowed.
    /// One visit should land between places 10 and 25, three visits should win.
    /// </summary>
    [Theory]
    [InlineData(7, 1, 10, 25)]
    [InlineData(35, 1, 10, 25)]
    [InlineData(91, 1, 10, 25)]
    [InlineData(7, 3, 1, 1)]
    [InlineData(91, 3, 1, 1)]
    public async Task One_patrol_a_day_ends_in_the_upper_middle_and_every_token_wins(int age, int visits, int best, int worst)
    {
        await using var town = await Town.Open(age);
        var me = await town.Enter();
        // Starts at noon, so three visits fall at 12, 17 and 22 o'clock, all before the midnight
        // that rests the partners.
        town.Clock.Advance(await me.Act(_ => Period.Today.Start + 12 * HOUR - Clock.Now));
        for (var day = 0; day < 7; day++)
        {
            for (var visit = 0; visit < visits; visit++)
            {
                // With several visits, all but the last send one partner at a time, which spares
                // fresh partners for later in the day; the last visit, or a single one, sends up
                // to three.
                await Patrol(me, visits > 1 && visit < visits - 1 ? 1 : 3);
                town.Clock.Advance(5 * HOUR);
            }
            // Makes up a full day: after three visits it is 3 o'clock at night, and nine more
            // hours lead back to noon.
            town.Clock.Advance(Clock.DAY - visits * 5 * HOUR);
        }
        var list = (await List(me, 2)).rank_list!;
        Assert.True(list.my_rank >= best && list.my_rank <= worst, $"Place {list.my_rank} with {list.user_list[list.my_rank - 1].score}; the 1st has {list.user_list[0].score}, the 17th {list.user_list[16].score}");
    }

    /// <summary>A fair with a week of wishes and one of patrols. He does a usual day's deeds, takes what is due and buys nothing at the till.</summary>
    [Fact]
    public async Task A_fortnight_of_events_brings_about_560_diamonds_700_chests_and_28_letters()
    {
        await using var town = await Town.Open(28);
        var me = await town.Enter();
        // Empties the coins he starts with, so that the wishes below are paid from what the events
        // bring.
        await me.Act(x => x.Spend(MoneyType.RelicWishCoin, x.Money(MoneyType.RelicWishCoin)));
        MoneyType[] kinds = [MoneyType.Diamond, MoneyType.Box, MoneyType.NormalPartnerContract];
        var before = await me.Act(x => kinds.Select(x.Money).ToList());
        (Deed Deed, int Count)[] usual =
            [(Deed.OpenChest, 2000), (Deed.SpendDiamonds, 250), (Deed.SummonPartner, 6), (Deed.WinArena, 3), (Deed.PickCrop, 6), (Deed.RollForTreasure, 3), (Deed.SummonRelic, 3), (Deed.FightRift, 2), (Deed.PolishStone, 8)];
        await me.Do(ServerApi.SERVER_API_BUY_FESTIVITY_FREE_GIFT, ("sub_festivity_id", 23), ("gift_id", 231));
        for (var day = 0; day < 14; day++)
        {
            // The first day is played before the clock moves, so fourteen days need thirteen
            // steps.
            if (day > 0) town.Clock.Advance(Clock.DAY);
            // Deeds come before the claims, since the rewards depend on them. The results of the
            // claims are ignored, as an event may not be running or a task not be finished that
            // day.
            await me.Act(x => usual.ToList().ForEach(y => x.Did(y.Deed, y.Count)));
            await me.Do(ServerApi.SERVER_API_GET_HOARD_REWARD, ("sub_festivity_id", 22));
            await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_BUY_FREE_GIFT, ("act_id", 3), ("gift_id", 1));
            for (var id = 1; id <= 5; id++) await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_TASK_REWARD, ("act_id", 3), ("task_id", id));
            // Wishes one by one until refused, which ends the loop both when the coins run out and
            // when the well is closed.
            while (await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON, ("act_id", 3), ("count", 1)) == ResultCode.Success) { }
            // Follows the wishes because these rewards are due for the number of wishes made.
            for (var id = 1; id <= 5; id++) await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_PROGRESS_REWARD, ("act_id", 3), ("progress_id", id));
            for (var id = 1; id <= 4; id++) await me.Do(ServerApi.SERVER_API_PARTNER_ADVENTURE_TASK_GET_REWARD, ("task_id", id));
            await Patrol(me, 3);
        }
        // Sweeps a range of ids and ignores refusals.
        for (var id = 2111; id < 2170; id++) await me.Do(ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_REWARD, ("sub_festivity_id", 21), ("task_id", id));
        foreach (var (product, amount) in new[] { (8201, 1), (8203, 8), (8204, 8), (8205, 5) })
            Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", product), ("amount", amount)));
        // Taken before the clock moves on, so nothing from the next day is counted; the patrol
        // prize, which comes by letter, is added separately.
        var after = await me.Act(x => kinds.Select(x.Money).ToList());
        town.Clock.Advance(Clock.DAY);
        var prize = Thing.ParseList((await Sent(me, "MAIL_PATROL_TITLE")).Single());

        var gained = kinds.Select((kind, i) => after[i] - before[i] + prize.Where(x => x.Id == (int)kind).Sum(x => x.Count)).ToList();
        // Each gain may stray by a quarter: 420 to 700 diamonds, 525 to 875 chests and 21 to 35
        // letters. The message shows the real figures for retuning.
        Assert.True(gained.Zip([560, 700, 28], (got, wanted) => double.Abs((double)got / wanted - 1) <= 0.25).All(x => x), string.Join(", ", gained));
    }

    [Fact]
    public async Task Caps_hold_for_a_round_the_great_prize_comes_by_the_300th_wish_and_milestones_are_not_lost()
    {
        await using var town = await Town.Open(14);
        var me = await town.Enter();
        // Pays for a hundred wishes of ten and leaves 5, too few for another ten; the same 5 are
        // looked for two weeks later.
        await me.Act(x => x.TopUp(MoneyType.RelicWishCoin, 1005));
        Assert.Equal(ResultCode.InvalidParam, await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON, ("act_id", 3), ("count", 5)));
        Assert.Equal(ResultCode.NewServerActTaskNotReached, await Milestone(1));
        List<int> won = [];
        MsgCommonSummonActivitySummonResult last = new();
        for (var i = 0; i < 100; i++) won.AddRange((last = await Wish(me, 10)).get_rewards_id);
        // Prizes 2 and 3 are capped at two and three in a round, and a thousand wishes must reach
        // both caps without passing them.
        Assert.Equal((2, 3), (won.Count(x => x == 2), won.Count(x => x == 3)));
        // Checks every run of 300 wishes in a row: starts 0 to 700 make 701 windows, the last one
        // ending at wish 1000.
        Assert.All(Enumerable.Range(0, 701), x => Assert.Contains(GREAT_PRIZE, won.GetRange(x, 300)));
        // The counter holds the wishes since the last great prize: won at index 990 of 999, it
        // reads 9.
        Assert.Equal(999 - won.LastIndexOf(GREAT_PRIZE), last.info!.protect_count);
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON, ("act_id", 3), ("count", 10)));
        foreach (var id in new[] { 1, 1, 2, 3 }) Assert.Equal(ResultCode.Success, await Milestone(id));
        await me.Act(x => x.Did(Deed.OpenChest, 500));

        town.Clock.Advance(7 * Clock.DAY);
        // Milestone 4 was left unclaimed; once the round is over the claim is refused and a letter
        // comes instead.
        Assert.Equal(ResultCode.SubFestivityNotIntime, await Milestone(4));
        Assert.Equal(["1#28#2|1#16#2|1#9#1"], await Sent(me, "MAIL_WELL_TITLE"));
        town.Clock.Advance(7 * Clock.DAY);
        var next = (await me.Ask<MsgCommonSummonActivityDatas>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_DATA, ("act_id", 3), ("pull_cfg", 0))).summon_data!;
        // In the next round progress and caps start anew, while the count towards the great prize
        // and the leftover coins carry over.
        Assert.Equal((0, last.info.protect_count, "", 5), (next.progress_count, next.protect_count, next.limit_item_get_record, await me.Money(MoneyType.RelicWishCoin)));

        Task<ResultCode> Milestone(int id) => me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_PROGRESS_REWARD, ("act_id", 3), ("progress_id", id));
    }
}
