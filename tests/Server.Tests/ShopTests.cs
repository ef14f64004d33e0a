/*
 * Drives the shop through a guest's requests and checks limits, refusals, listings and paid
 * orders. Tests that trade open a town of their own and move its clock to renew a limit, while the
 * catalogue tests only compare rows of the tables. Goods go through the local Buy, paid orders
 * through the guest's own Buy, and balances read before and after show whether a refusal cost
 * anything.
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

/// <summary>The catalogue, and the till with diamonds as its goods.</summary>
public sealed class ShopTests
{
    /// <summary>
    /// The thousands of a shop id are its type, so 4001 is of type 4. PINCH_AT_TILL is a ProductRow
    /// id, where the hundreds are the type: 801 is of type 8.
    /// </summary>
    const int CHESTS = 1001, PINCH = 4001, PINCH_AT_TILL = 801, BARREL = 4006;

    static Task<ResultCode> Buy(Guest me, int product, long amount) => me.Do(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", product), ("amount", amount));

    static Task<MsgUserShop> Pull(Guest me) => me.Ask<MsgUserShop>(ServerApi.SERVER_API_SHOP_PULL_ALL_PRODUCTS);

    /// <summary>
    /// Pulls anew at each call, so the counts compared are those that the server holds at that
    /// moment.
    /// </summary>
    static async Task<IEnumerable<(int, int)>> Counts(Guest me) => (await Pull(me)).limit_products_list.Select(x => (x.product_id, x.count));

    [Fact]
    public async Task Goods_are_sold_up_to_their_limit_and_a_new_day_says_0()
    {
        // A newcomer gets FuncLock for CHESTS, so he must be grown before any limit can answer.
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        await me.Act(x => x.GiveSilently("1#2#1000"));
        // Read after the gift, so the sums below hold whatever he began with.
        var (diamonds, chests) = (await me.Money(MoneyType.Diamond), await me.Money(MoneyType.Box));

        Assert.True((await Buy(me, CHESTS, 2)).IsSuccess());
        // Two are bought already, so int.MaxValue would wrap round if it were added to them as an
        // int. PINCH is refused here although the till sells it. Product and amount stand on both
        // sides of the comparison so that a failure names its case.
        foreach (var (product, amount, refusal) in new[]
        {
            (CHESTS, 2, ResultCode.Reject), (CHESTS, int.MaxValue, ResultCode.Reject), (CHESTS, 0, ResultCode.InvalidParam), (CHESTS, -1, ResultCode.InvalidParam),
            (999, 1, ResultCode.InvalidParam), (PINCH, 1, ResultCode.Reject), (2009, 1, ResultCode.Reject),
        })
            Assert.Equal((product, amount, refusal), (product, amount, await Buy(me, product, amount)));

        // Two chests cost 2 x 50 diamonds and bring 2 x 100 boxes. The exact sums also show that
        // no refusal in the loop took or gave anything.
        Assert.Equal((diamonds - 100, chests + 200), (await me.Money(MoneyType.Diamond), await me.Money(MoneyType.Box)));
        Assert.Equal([(CHESTS, 2)], await Counts(me));
        town.Clock.Advance(Clock.DAY);
        // The entry stays in the list with 0 and does not vanish.
        Assert.Equal([(CHESTS, 0)], await Counts(me));
        // Three chests cost 150, so 149 leaves him one diamond short.
        await me.Act(x => x.Spend(MoneyType.Diamond, x.Money(MoneyType.Diamond) - 149));
        Assert.Equal(ResultCode.MoneyNotEnough, await Buy(me, CHESTS, 3));
        // A purchase that fails for want of money must not use up the limit.
        Assert.Equal([(CHESTS, 0)], await Counts(me));
    }

    [Fact]
    public async Task A_newcomer_is_listed_only_what_is_checked_at_purchase()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();

        Assert.DoesNotContain((await Pull(me)).products_list, x => x.product_type is 1 or 2 or 9);
        Assert.Contains((await Pull(me)).products_list, x => x.product_id == PINCH);
        Assert.Empty((await me.Ask<MsgUserShop>(ServerApi.SERVER_API_SHOP_PULL_SPECIFIC_TYPE_INFO, ("product_type", 6))).products_list);
        // PINCH is in his list and still locked at the till, so being listed does not promise a
        // sale.
        Assert.Equal((ResultCode.FuncLock, ResultCode.FuncLock), (await Buy(me, CHESTS, 1), await me.Buy(PINCH_AT_TILL, PINCH)));
    }

    /// <summary>
    /// Kept in the player's state, so the rule changes the coin shop only for a player who has
    /// switched it on.
    /// </summary>
    sealed class Fair
    {
        public bool Rules { get; set; }
    }

    static class FairShop
    {
        /// <summary>
        /// The attribute binds the rule to the whole COIN type, hence the empty ShopRule for
        /// players without the switch.
        /// </summary>
        [RulesShop(ShopProductType.COIN)]
        static ShopRule Rule(Player player) => !player.State<Fair>().Rules ? new() : new()
        {
            IsOnSale = x => x.id != 2002,
            Not_On_Sale = ResultCode.FishShopProductNotSale,
            Over_Limit = ResultCode.FishShopProductLimitNumNotEnough,
        };
    }

    [Fact]
    public async Task A_shop_with_a_rule_refuses_in_its_own_codes()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        await me.Act(x => x.State<Fair>().Rules = true);

        Assert.Equal((ResultCode.FishShopProductNotSale, ResultCode.FishShopProductLimitNumNotEnough), (await Buy(me, 2002, 1), await Buy(me, 2001, 2)));
        // Two were over the limit and one is not, so the refused attempt was not counted.
        Assert.True((await Buy(me, 2001, 1)).IsSuccess());
    }

    [Fact]
    public void The_catalogue_keeps_its_own_rules()
    {
        Assert.Equal(ShopRow.All.Count, ShopRow.All.DistinctBy(x => x.id).Count());
        Assert.All(ShopRow.All, x => Assert.True(x.id / 1000 == (int)x.type && x.type != ShopProductType.COUNT && Thing.Parse(x.goods).Count > 0, $"{x.id}"));
        // A row 801 with price 1 must have type 8, the store id sprig.1 and a score of 10.
        Assert.All(ProductRow.All, x => Assert.Equal(((int)x.product_type, $"sprig.{x.price}", 10 * x.price), (x.id / 100, x.product_id_googleplay, (float)x.vip_score)));
    }

    [Table("cfg_money")]
    sealed class WaysRow : Row<WaysRow>
    {
        [Col(0)] public int money_type { get; set; }
        [Col(5)] public string navigation { get; set; } = "";
    }

    /// <summary>
    /// The comparison works both ways: a missing link fails, and so does a link to a tab that does
    /// not sell the money. Only the expected side is sorted and freed of duplicates, so cfg_money
    /// itself must list its types in ascending order.
    /// </summary>
    [Theory]
    [InlineData(ShopProductType.ITEM, "16")]
    [InlineData(ShopProductType.COIN, "39")]
    [InlineData(ShopProductType.DIAMOND, "40")]
    public void A_way_to_get_names_a_tab_exactly_when_it_is_sold_there(ShopProductType tab, string link) => Assert.Equal(
        ShopRow.All.Where(x => x.type == tab).Select(x => Thing.Parse(x.goods).Id).Distinct().Order(),
        WaysRow.All.Where(x => x.navigation.Split('#').Contains(link)).Select(x => x.money_type));

    [Fact]
    public async Task An_order_is_delivered_once_and_confirmed_last_and_each_time()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        var diamonds = await me.Money(MoneyType.Diamond);
        using (var channel = await Channel.Open(town, me))
        {
            Assert.True((await me.Buy(PINCH_AT_TILL, PINCH, order: 1)).IsSuccess());
            // Reading stops at BuySucc, so finding the other two pushes in the list proves that
            // they came before it.
            List<int> pushes = [];
            while (!pushes.Contains((int)ProcDefination.BuySucc)) pushes.Add((await channel.Next()).Process);
            Assert.Contains((int)ProcDefination.ThingGive, pushes);
            Assert.Contains((int)ProcDefination.ChargeAdditionUpdate, pushes);
        }
        // The restart makes sure that the order is remembered outside the running server.
        await town.Restart();
        await me.Login(4);
        using var again = await Channel.Open(town, me);

        Assert.True((await me.Buy(PINCH_AT_TILL, PINCH, order: 1)).IsSuccess());
        // Apart from data syncs, BuySucc must be the first push: the repeated order is confirmed
        // again, but no goods are announced.
        var push = await again.Next();
        while (push.Process == (int)ProcDefination.UserDataSync) push = await again.Next();
        Assert.Equal((int)ProcDefination.BuySucc, push.Process);
        Assert.True(push.Read<MsgBuyResult>() is { iap_id: PINCH_AT_TILL, param: "4001" });
        // 60 diamonds and one purchase after two deliveries of order 1.
        Assert.Equal((diamonds + 60, 1, 1.0), (await me.Money(MoneyType.Diamond), me.Hero.purchase_info!.purchase_cnt, me.Hero.purchase_info.purchase_price));

        // Without the old order number this is a new purchase, and the weekly limit stops it.
        // Seven days later it passes and brings 30, which makes 60 + 30 = 90.
        Assert.Equal(ResultCode.Reject, await me.Buy(PINCH_AT_TILL, PINCH));
        town.Clock.Advance(7 * Clock.DAY);
        Assert.True((await me.Buy(PINCH_AT_TILL, PINCH)).IsSuccess());
        Assert.Equal(diamonds + 90, await me.Money(MoneyType.Diamond));
    }

    [Fact]
    public async Task The_till_trusts_no_field()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        // Uses up order 1, which the first case below presents again for other goods.
        await me.Buy(PINCH_AT_TILL, PINCH, order: 1);
        var diamonds = await me.Money(MoneyType.Diamond);

        // Each case spoils one field: a used number, another uid, no uid, a store id of another
        // price, goods that do not belong to the product, missing goods, or another product.
        foreach (var (id, store_id, param) in new[]
        {
            ($"{me.Uid}|1", "sprig.2", "802|4002"), ($"{me.Uid}0|2", "sprig.2", "802|4002"), ("2", "sprig.2", "802|4002"), ($"{me.Uid}|2", "sprig.1", "802|4002"),
            ($"{me.Uid}|2", "sprig.2", $"802|{BARREL}"), ($"{me.Uid}|2", "sprig.2", $"802|{CHESTS}"), ($"{me.Uid}|2", "sprig.2", "802"), ($"{me.Uid}|2", "sprig.2", "7|4002"),
        })
            Assert.Equal((id, param, ResultCode.PayFail), (id, param, await me.Do(ServerApi.SERVER_API_BUY_TEST, ("order_id", id), ("productId", store_id), ("param", param))));
        // With the till switched off the answer is Reject, not PayFail, even for matching fields.
        town.Edit("\"till\": true", "\"till\": false");
        Assert.Equal(ResultCode.Reject, await me.Buy(802, 4002));
        Assert.Equal(diamonds, await me.Money(MoneyType.Diamond));
    }
}
