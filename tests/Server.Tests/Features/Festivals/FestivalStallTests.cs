/*
 * Checks the hoard with its passes, the packs and the title path over the life of a festival and
 * into its next round. Tests bring a guest in through Visitor, act through the small request
 * helpers, and move the town's clock to cross a day or a festival's end. Fourteen days end the
 * fair and twenty-eight bring it round again. What a player gained is read from balances, counters
 * or letters, because a repeated claim may answer Success and pay nothing.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>Hoard, packs and title path. A new server begins with the Blossom Fair.</summary>
public sealed class FestivalStallTests
{
    const int HOARD = 22, PACKS = 23, TITLES = 25, NIGHTS_HOARD = 12;
    /// <summary>
    /// A purchase names a product and the pass or pack it is for, and the two must belong together:
    /// SILVER goes with FAIR_SILVER, GOLD with FAIR_GOLD.
    /// </summary>
    const int SILVER = 1601, GOLD = 1602, FAIR_SILVER = 3, FAIR_GOLD = 4, FREE_PACK = 231;

    /// <summary>
    /// Both growing and opening the festivity function come before the guest is used; a guest who
    /// has only entered is turned away from the stalls, as the newcomer test shows.
    /// </summary>
    static async Task<Guest> Visitor(Town town)
    {
        var me = await town.Enter();
        await me.Act(x => Growing.To(x, new(0.125)));
        await me.Act(x => x.Open(FunctionType.Festivity_Open));
        return me;
    }

    static Task<ResultCode> ClaimHoard(Guest me, int stall = HOARD) => me.Do(ServerApi.SERVER_API_GET_HOARD_REWARD, ("sub_festivity_id", stall));

    static Task<MsgHoard> PullHoard(Guest me) => me.Ask<MsgHoard>(ServerApi.SERVER_API_GET_HOARD_DATA, ("sub_festivity_id", HOARD));

    static Task<ResultCode> TakePack(Guest me, int pack) => me.Do(ServerApi.SERVER_API_BUY_FESTIVITY_FREE_GIFT, ("sub_festivity_id", PACKS), ("gift_id", pack));

    static Task<ResultCode> ClaimTitle(Guest me, int task) => me.Do(ServerApi.SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_REWARD, ("sub_festivity_id", TITLES), ("task_id", task));

    /// <summary>
    /// The rewards are sorted, so expected lists must be written in sorted order and not in order
    /// of arrival.
    /// </summary>
    static async Task<List<string>> Sent(Guest me, string title) =>
        [.. (await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list.Where(x => x.title == "#" + title).Select(x => x.reward).Order()];

    [Fact]
    public async Task One_claim_pays_the_missed_days_once_and_a_pass_opens_its_column_back_to_the_first()
    {
        await using var town = await Town.Open();
        var me = await Visitor(town);
        // Three days on is the fourth day of the fair, so one claim covers four days.
        town.Clock.Advance(3 * Clock.DAY);
        var diamonds = await me.Money(MoneyType.Diamond);
        await ClaimHoard(me);
        // The second claim succeeds with nothing left to pay; the 40 diamonds below are those of a
        // single claim.
        Assert.Equal(ResultCode.Success, await ClaimHoard(me));
        Assert.Equal(diamonds + 40, await me.Money(MoneyType.Diamond));

        Assert.Equal(ResultCode.PayFail, await me.Buy(SILVER, FAIR_GOLD));
        Assert.Equal(ResultCode.Success, await me.Buy(SILVER, FAIR_SILVER));
        Assert.Equal(ResultCode.PayFail, await me.Buy(SILVER, FAIR_SILVER));
        await ClaimHoard(me);
        // The pass adds 80 diamonds for the same four days, though the free column had already
        // been claimed for them.
        Assert.Equal(diamonds + 120, await me.Money(MoneyType.Diamond));
        Assert.True(await PullHoard(me) is { free_picked: 4, silver_unlock: 1, silver_picked: 4, gold_unlock: 0, gold_picked: 0 });

        Assert.Equal(ResultCode.HoardModelNotExist, await ClaimHoard(me, PACKS));
        Assert.Equal(ResultCode.SubFestivityNotIntime, await ClaimHoard(me, NIGHTS_HOARD));
        Assert.Equal(ResultCode.SubFestivityNotIntime, await me.Buy(SILVER, 1));
    }

    [Fact]
    public async Task What_is_left_at_the_end_and_what_is_bought_too_late_come_by_letter_and_the_next_fair_begins_anew()
    {
        await using var town = await Town.Open();
        var me = await Visitor(town);
        // Only the first day is claimed, and before the pass is bought, so the rest of the free
        // column and the whole silver one are still owed at the end.
        await ClaimHoard(me);
        await me.Buy(SILVER, FAIR_SILVER);
        town.Clock.Advance(14 * Clock.DAY);
        Assert.Equal(ResultCode.SubFestivityNotIntime, await ClaimHoard(me));
        Assert.Contains("1#2#580", Assert.Single(await Sent(me, "MAIL_FESTIVAL_TITLE")));

        // The silver pass is already held, so it is refused even now, while the gold pass and the
        // pack, not bought before, are still sold after the end and delivered by letter.
        Assert.Equal(ResultCode.PayFail, await me.Buy(SILVER, FAIR_SILVER));
        await me.Buy(GOLD, FAIR_GOLD);
        await me.Buy(1701, 232);
        Assert.Equal(["1#3#110", "1#3#936|1#9#2"], await Sent(me, "MAIL_LATE_PACK_TITLE"));

        // Twenty-eight days in total bring the same fair back, with its picks and passes reset.
        town.Clock.Advance(14 * Clock.DAY);
        Assert.True(await PullHoard(me) is { free_picked: 0, silver_unlock: 0, gold_unlock: 0 });
    }

    [Fact]
    public async Task Packs_are_sold_up_to_their_limits_and_only_the_free_one_is_free()
    {
        await using var town = await Town.Open();
        var me = await Visitor(town);
        // Pack 232 is real but sold for money, so asking for it as a free gift must fail just like
        // an id from elsewhere or 0.
        foreach (var forged in new[] { 232, 131, 0 }) Assert.Equal(ResultCode.FestivityGiftNotExist, await TakePack(me, forged));
        Assert.Equal(ResultCode.PayFail, await me.Buy(1701, 234));
        await TakePack(me, FREE_PACK);
        // A repeat answers Success, yet the count of 1 below shows that the pack was taken once.
        Assert.Equal(ResultCode.Success, await TakePack(me, FREE_PACK));
        await me.Buy(1702, 233);
        await me.Buy(1702, 233);
        Assert.Equal(ResultCode.FestivityGiftNotExist, await me.Buy(1702, 233));
        var packs = await me.Ask<MsgUserFestivityGift>(ServerApi.SERVER_API_GET_FESTIVITY_GIFT_DATA, ("sub_festivity_id", PACKS));
        // The counts follow the order of the packs: the free one once, 233 twice up to its limit,
        // and the other two never, since the mismatched purchase of 234 left no trace.
        Assert.Equal([1, 0, 2, 0], packs.festivity_gifts.Select(x => x.Buy_Num));
    }

    [Fact]
    public async Task A_title_pays_once_in_a_life()
    {
        await using var town = await Town.Open();
        var me = await Visitor(town);
        var diamonds = await me.Money(MoneyType.Diamond);
        Assert.Equal(ResultCode.ActivityChallengeTaskNotExist, await ClaimTitle(me, 1));
        Assert.Equal(ResultCode.ActivityChallengeTaskNotCompelete, await ClaimTitle(me, 13));
        await ClaimTitle(me, 3);
        town.Clock.Advance(14 * Clock.DAY);
        Assert.Equal(ResultCode.SubFestivityNotIntime, await ClaimTitle(me, 2));
        town.Clock.Advance(14 * Clock.DAY);
        // The fair is on again and the claim is accepted, but the balance has grown by one payment
        // of 15 over both rounds. Unlike the hoard, titles do not start anew.
        Assert.Equal(ResultCode.Success, await ClaimTitle(me, 3));
        Assert.Equal(diamonds + 15, await me.Money(MoneyType.Diamond));
    }

    [Fact]
    public async Task A_newcomer_reads_all_gets_nothing_and_is_owed_nothing()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // A newcomer sees all fourteen days as already picked, so the client has nothing to offer
        // him.
        Assert.Equal(14, (await PullHoard(me)).free_picked);
        Assert.Empty((await me.Ask<MsgUserFestivityGift>(ServerApi.SERVER_API_GET_FESTIVITY_GIFT_DATA, ("sub_festivity_id", PACKS))).festivity_gifts);
        Assert.Empty((await me.Ask<NewMsgActivityChallenge>(ServerApi.SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_DATA, ("sub_festivity_id", TITLES))).task_info);
        Assert.All([await ClaimHoard(me), await TakePack(me, FREE_PACK), await me.Buy(SILVER, FAIR_SILVER)], x => Assert.Equal(ResultCode.SubFestivityNotIntime, x));
        town.Clock.Advance(14 * Clock.DAY);
        Assert.Empty(await Sent(me, "MAIL_FESTIVAL_TITLE"));
    }
}
