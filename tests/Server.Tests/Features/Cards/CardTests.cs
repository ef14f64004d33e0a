/*
 * Checks what is sold for real money: daily cards, the smith's week, the battle pass and the level
 * funds. The tests buy through the guest or put a card straight into the player's hands, then move
 * the clock to a midnight, because cards are counted in calendar days. Claims are compared by the
 * balance or by the list of things returned, and repeated to show that nothing is paid twice.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>Cards, the pass and the funds.</summary>
public sealed class CardTests
{
    const string CLAIM = ServerApi.SERVER_API_CARD_PRIVILEGE_GET_EVERYDAY_REWARD_V104;

    static Task<MsgUserCardPrivilegeInfoV104> Pull(Guest me) => me.Ask<MsgUserCardPrivilegeInfoV104>(ServerApi.SERVER_API_CARD_PRIVILEGE_PULL_DATA_V104);

    static Task Give(Guest me, string things) => me.Act(x => x.GiveSilently(things));

    /// <summary>
    /// Lands exactly on the start of a day, whatever the hour now. From midnight itself, 28 days
    /// are 28 full days.
    /// </summary>
    static async Task ToMidnight(Town town, Guest me, int days = 1) => town.Clock.Advance(await me.Act(_ => Clock.StartOf(Clock.Today + days) - Clock.Now));

    /// <summary>
    /// The third number is a gift that does not belong to the product, and buying with it must fail
    /// without using up the single sale. Before level 3 even the right gift is refused.
    /// </summary>
    [Theory]
    [InlineData(301, 1, 2)]
    [InlineData(302, 2, 1)]
    [InlineData(901, 1, 2)]
    [InlineData(902, 2, 0)]
    [InlineData(1201, 1, 2)]
    [InlineData(1202, 2, 3)]
    [InlineData(1801, 1, 2)]
    public async Task A_product_is_sold_once_for_its_own_goods_and_not_before_its_level(int product, int gift, int other_gift)
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal(ResultCode.FuncLock, await me.Buy(product, gift));
        await me.Act(x => Growing.To(x, new(3)));
        Assert.Equal(ResultCode.PayFail, await me.Buy(product, other_gift));
        var diamonds = await me.Money(MoneyType.Diamond);
        Assert.Equal((ResultCode.Success, ResultCode.Reject), (await me.Buy(product, gift), await me.Buy(product, gift)));
        Assert.True(await me.Money(MoneyType.Diamond) > diamonds);
    }

    [Fact]
    public async Task A_card_pays_once_a_day_up_to_its_last_midnight_and_another_one_extends_it()
    {
        await using var town = await Town.Open(3);
        var me = await town.Enter();
        Assert.Equal(ResultCode.UserCardOutdated, await me.Do(CLAIM, ("is_month", 1)));
        await me.Buy(301, 1);
        // Read after the purchase, so that diamonds which come with the card are not taken for
        // daily pay.
        var diamonds = await me.Money(MoneyType.Diamond);
        Assert.Equal((ResultCode.Success, ResultCode.UserCardDailyRewarded), (await me.Do(CLAIM, ("is_month", 1)), await me.Do(CLAIM, ("is_month", 1))));
        await ToMidnight(town, me);
        Assert.Equal(ResultCode.Success, await me.Do(CLAIM, ("is_month", 1)));
        // Day 29 after the purchase is the last of the thirty, so one day remains. Three claims
        // have been paid by then, 150 diamonds or 50 each, and the next midnight ends the card.
        await ToMidnight(town, me, 28);
        Assert.Equal(1, (await me.Ask<MsgUserCardPrivilegeInfoV104>(CLAIM, ("is_month", 1))).month_card_remain_day);
        Assert.Equal(diamonds + 150, await me.Money(MoneyType.Diamond));
        await ToMidnight(town, me);
        Assert.Equal(ResultCode.UserCardOutdated, await me.Do(CLAIM, ("is_month", 1)));
        // Two cards given at once add up to 60 days, and the restart shows that this was stored.
        await Give(me, "13#1#1|13#1#1");
        await town.Restart();
        Assert.Equal(60, (await Pull(me)).month_card_remain_day);
    }

    /// <summary>The basket is emptied some hours before the card's last midnight, and looked at two days later.</summary>
    [Theory]
    [InlineData(1, 30, 4, 13)]
    [InlineData(2, 365, 4, 13)]
    [InlineData(2, 365, 20, 25)]
    [InlineData(2, 365, 40, 45)]
    public async Task The_basket_s_time_is_split_at_the_card_s_end(int card, int days, int hours_left, int hours_paid)
    {
        // The rows fit a quarter more while the card runs, with a limit of 12 hours without it and
        // 36 with the second card: 4 x 1.25 + 8 = 13, 20 x 1.25 = 25, and 40 cut to 36 gives 45.
        // An hour is worth 110 chests, and the one chest of play allows for rounding.
        await using var town = await Town.Open(3);
        var me = await town.Enter();
        await me.Buy(300 + card, card);
        // With the card in hand, the request to watch an advert is refused.
        Assert.Equal(ResultCode.Reject, await me.Do(ServerApi.SERVER_API_AFK_REWARD_ADVERTISEMENT, ("accelerate_type", GameConst.ADVERTISE_WATCH_AD)));
        town.Clock.Advance(await me.Act(_ => Clock.StartOf(Clock.Today + days) - Clock.Now) - hours_left * 3600);
        await me.Do(ServerApi.SERVER_API_AFK_REWARD_GET);
        var chests = await me.Money(MoneyType.Box);
        town.Clock.Advance(2 * Clock.DAY);
        await me.Do(ServerApi.SERVER_API_AFK_REWARD_GET);
        Assert.InRange(await me.Money(MoneyType.Box) - chests, hours_paid * 110, hours_paid * 110 + 1);
    }

    /// <summary>
    /// After six days the last day is running and ten chests still open together. After seven the
    /// same request succeeds but opens one.
    /// </summary>
    [Theory]
    [InlineData(6, 10)]
    [InlineData(7, 1)]
    public async Task The_smith_opens_ten_and_after_his_week_the_batch_shrinks(int days, int pieces)
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await Give(me, "27#0#1|1#3#10");
        await ToMidnight(town, me, days);
        var found = await me.Ask<MsgUserExtractEquipmentsResult>(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, ("count", 10));
        var card = await me.Ask<MsgUserCardIronsmithWeekly>(ServerApi.SERVER_API_IRONSMITH_PULL_DATA);
        Assert.Equal((pieces, 7 - days, 7 - days), (found.extract_equipment_result.Count, card.left_day, card.can_get_reward));
    }

    [Fact]
    public async Task A_claim_pays_all_that_is_due_on_the_tracks_that_are_held()
    {
        await using var town = await Town.Open(3);
        var me = await town.Enter();
        // Without a purchase a claim succeeds and brings nothing, and it must not mark the steps
        // as taken, for they are all due below.
        Assert.Equal(("", ""), (await Pass(), await Fund("Role_Level")));
        await me.Buy(902, 2);
        await me.Buy(1201, 1);
        var (stage, level) = await me.Act(x => (x.Deeds.Total(Deed.Stage), x.Level));
        // The expected prizes come from the tables themselves, for each step reached by stage or
        // level. The second fund was not bought and stays empty.
        var due = (Merged(PassStepRow.All.Where(x => x.unlock_adventure_id <= stage).Select(x => x.gold_award)), Merged(FundStepRow.All.Where(x => x.type == LevelFundType.Role_Level && x.level <= level).Select(x => x.advance_reward)), "");
        Assert.Equal(due, (await Pass(), await Fund(1), await Fund(2)));
        Assert.Equal(("", ""), (await Pass(), await Fund(1)));
        Assert.Equal(ResultCode.InvalidParam, await me.Do(ServerApi.SERVER_API_LEVEL_FUND_GET_AWARD, ("type", 3)));

        // Adds up equal things, since a claim returns one merged list and not a list for each
        // step.
        static string Merged(IEnumerable<string> prizes) => string.Join('|', Thing.Merge(prizes.SelectMany(Thing.ParseList)));

        async Task<string> Pass() => (await me.Ask<MsgBattlePickAward>(ServerApi.SERVER_API_BATTLE_PASS_PICK_AWARD)).pick_thing_res;

        // The type is an object because the request takes the fund's name as well as its number.
        async Task<string> Fund(object type) => (await me.Ask<MsgLevelFundPickAward>(ServerApi.SERVER_API_LEVEL_FUND_GET_AWARD, ("type", type))).pick_thing_res;
    }
}
