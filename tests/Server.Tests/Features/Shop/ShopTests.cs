/*
 * Checks the shop catalogue and the two ways of buying from it: the shop API, paid with things the
 * player holds, and the till, which takes an order and delivers diamonds. The tests that need a
 * server open a Town, enter as a Guest and compare result codes, balances and pushes, moving the
 * town's clock by hand to reach a new day or week. The others read the config rows directly and
 * look for broken ids, rounds of exchange that gain, and links to places that do not give the
 * item. Buy, Pull and Counts are the shared calls.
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
    /// CHESTS, PINCH and BARREL are ids of shop rows, whose thousands give the type, so 4001 is of
    /// type 4. PINCH_AT_TILL is the id of a till row, whose hundreds give its type. A purchase at
    /// the till names one of each.
    /// </summary>
    const int CHESTS = 1001, PINCH = 4001, PINCH_AT_TILL = 801, BARREL = 4006;

    static Task<ResultCode> Buy(Guest me, int product, long amount) => me.Do(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", product), ("amount", amount));

    static Task<MsgUserShop> Pull(Guest me) => me.Ask<MsgUserShop>(ServerApi.SERVER_API_SHOP_PULL_ALL_PRODUCTS);

    /// <summary>
    /// Pairs of product id and how many were bought so far, as the server reports them.
    /// </summary>
    static async Task<IEnumerable<(int, int)>> Counts(Guest me) => (await Pull(me)).limit_products_list.Select(x => (x.product_id, x.count));

    [Fact]
    public async Task Goods_are_sold_up_to_their_limit_and_a_new_day_says_0()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        // The string reads type#id#count, and type 1 is money.
        await me.Act(x => x.GiveSilently("1#2#1000"));
        var (diamonds, chests) = (await me.Money(MoneyType.Diamond), await me.Money(MoneyType.Box));

        Assert.True((await Buy(me, CHESTS, 2)).IsSuccess());
        // Two are already bought when this table runs. The int.MaxValue case is refused with
        // Reject and not MoneyNotEnough, so the limit is checked before the purse, and adding it
        // to the 2 in 32 bits would overflow. PINCH is a real product, but this API does not sell
        // it: it goes through the till.
        foreach (var (product, amount, refusal) in new[]
        {
            (CHESTS, 2, ResultCode.Reject), (CHESTS, int.MaxValue, ResultCode.Reject), (CHESTS, 0, ResultCode.InvalidParam), (CHESTS, -1, ResultCode.InvalidParam),
            (999, 1, ResultCode.InvalidParam), (PINCH, 1, ResultCode.Reject), (2009, 1, ResultCode.Reject),
        })
            Assert.Equal((product, amount, refusal), (product, amount, await Buy(me, product, amount)));

        // Two at 50 diamonds and 100 chests each. The refused purchases above must have moved
        // neither balance.
        Assert.Equal((diamonds - 100, chests + 200), (await me.Money(MoneyType.Diamond), await me.Money(MoneyType.Box)));
        Assert.Equal([(CHESTS, 2)], await Counts(me));
        // The product stays in the list with a count of 0 after the day turns; it does not drop
        // out.
        town.Clock.Advance(Clock.DAY);
        Assert.Equal([(CHESTS, 0)], await Counts(me));
        // Leaves exactly 149 diamonds, one short of 3 * 50. As the limit is checked first,
        // MoneyNotEnough also shows that 3 in a day are allowed, while 2 + 2 above were too many.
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
        // Being listed is no promise of a sale: the same product is refused with FuncLock at the
        // till below.
        Assert.Contains((await Pull(me)).products_list, x => x.product_id == PINCH);
        // A type with nothing to show answers with an empty list, not with a refusal.
        Assert.Empty((await me.Ask<MsgUserShop>(ServerApi.SERVER_API_SHOP_PULL_SPECIFIC_TYPE_INFO, ("product_type", 6))).products_list);
        Assert.Equal((ResultCode.FuncLock, ResultCode.FuncLock), (await Buy(me, CHESTS, 1), await me.Buy(PINCH_AT_TILL, PINCH)));
    }

    /// <summary>
    /// Per-player switch for the rule below. It is off by default, so players of the other tests
    /// buy coins under an empty rule.
    /// </summary>
    sealed class Fair
    {
        public bool Rules { get; set; }
    }

    static class FairShop
    {
        /// <summary>
        /// Nothing here calls this method; the attribute ties it to coin products. With the switch
        /// on, a cost whose count is exactly 20 is not on sale: "1#2#20" ends with "#20", "1#2#120"
        /// does not. The two codes replace the shop's usual Reject.
        /// </summary>
        [RulesShop(ShopProductType.COIN)]
        static ShopRule Rule(Player player) => !player.State<Fair>().Rules ? new() : new()
        {
            IsOnSale = x => !x.cost.EndsWith("#20"),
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

        // Which purses a player sees depends on his chest level, so the list is taken inside Act.
        // In shop order the first must be the one that costs 20 and the last one that may be
        // bought once.
        var purses = await me.Act(player => ShopRow.All.Where(x => x.type == ShopProductType.COIN && x.Suits(player.Deeds.Total(Deed.ChestLevel))).OrderBy(x => x.order).Select(x => x.id).ToList());
        // The first purse is off sale by the rule; two of the last exceed its limit. The purchase
        // of one that follows shows that the refusal used up nothing.
        Assert.Equal((ResultCode.FishShopProductNotSale, ResultCode.FishShopProductLimitNumNotEnough), (await Buy(me, purses[0], 1), await Buy(me, purses[^1], 2)));
        Assert.True((await Buy(me, purses[^1], 1)).IsSuccess());
    }

    [Fact]
    public void The_catalogue_keeps_its_own_rules()
    {
        Assert.Equal(ShopRow.All.Count, ShopRow.All.DistinctBy(x => x.id).Count());
        // Integer division takes the type out of the id: 4006 / 1000 is 4. COUNT is no type to
        // sell under, and goods must parse to a positive count.
        Assert.All(ShopRow.All, x => Assert.True(x.id / 1000 == (int)x.type && x.type != ShopProductType.COUNT && Thing.Parse(x.goods).Count > 0, $"{x.id}"));
        // A till row repeats its price in three forms that must agree: a price of 2 needs the
        // store id "sprig.2" and a vip_score of 20. Its id divided by 100 is its type, as 801
        // gives 8.
        Assert.All(ProductRow.All, x => Assert.Equal(((int)x.product_type, $"sprig.{x.price}", 10 * x.price), (x.id / 100, x.product_id_googleplay, (float)x.vip_score)));
    }

    [Fact]
    public void Purses_follow_the_chest()
    {
        foreach (var chest in ChestRow.All)
        {
            var purses = ShopRow.All.Where(x => x.type == ShopProductType.COIN && x.Suits(chest.level)).ToList();
            Assert.InRange(purses.Count, 2, 3);
            // A purse must hold more coins than the sale price eight levels above the chest. The
            // level is capped at the number of sale rows, so that the highest chests still find a
            // row.
            Assert.All(purses, x => Assert.True(Thing.Parse(x.goods).Count > SaleRow.Get(int.Min(chest.level + 8, SaleRow.All.Count)).money, $"{x.id} at chest {chest.level}"));
        }
    }

    /// <summary>
    /// A view of the money table for these tests, by column position: moving a column in the table
    /// breaks it. navigation holds link numbers joined by '#'.
    /// </summary>
    [Table("cfg_money")]
    sealed class WaysRow : Row<WaysRow>
    {
        [Col(0)] public int money_type { get; set; }
        [Col(5)] public string navigation { get; set; } = "";
    }

    /// <summary>
    /// Compares both ways: a money sold in the tab must name the link, and one that names it must
    /// be sold there. The left side is sorted and the right keeps the table's order, so the table
    /// must list money types in rising order. Links are compared whole after the split, so "4" does
    /// not match "40".
    /// </summary>
    [Theory]
    [InlineData(ShopProductType.ITEM, "16")]
    [InlineData(ShopProductType.COIN, "39")]
    [InlineData(ShopProductType.DIAMOND, "40")]
    public void A_way_to_get_names_a_tab_exactly_when_it_is_sold_there(ShopProductType tab, string link) => Assert.Equal(
        ShopRow.All.Where(x => x.type == tab).Select(x => Thing.Parse(x.goods).Id).Distinct().Order(),
        WaysRow.All.Where(x => x.navigation.Split('#').Contains(link)).Select(x => x.money_type));

    /// <summary>All that turns one thing into others, at most so many of them for one.</summary>
    static IEnumerable<(Thing From, Thing To, double Rate)> Exchanges()
    {
        // Goods without a cost have no rate and are skipped, and so are diamonds, which are bought
        // at the till and not for a thing.
        foreach (var row in ShopRow.All.Where(x => x.type != ShopProductType.DIAMOND && x.cost != "")) yield return Exchange(row.cost, row.goods, 1);
        // Wares with a price of 0 are left out, since the rate divides by the price.
        foreach (var row in GuildStall.GuildWareRow.All.Where(x => x.price > 0)) yield return Exchange($"1#13#{row.price}", row.product, 1);
        // Each extra is entered at the full chance of an extra, which makes its rate an upper
        // bound.
        foreach (var row in ChestExtraRow.All) yield return Exchange("1#3#1", row.reward, 1.0 / Chest.EXTRA_CHANCE);
        foreach (var pool in SummonPoolRow.All)
            foreach (var price in new[] { pool.perferred_cost, pool.alternative_cost })
            {
                // The fixed reward comes with each summon, so its chance is 1, at either price.
                yield return Exchange(price, pool.fixed_reward, 1);
                var answers = SummonAnswerRow.Groups[pool.contain_group].ToList();
                // The chance is the answer's share of its group's weight: 1 out of 4 gives 0.25.
                // The cast keeps the division from rounding down to 0.
                foreach (var answer in answers) yield return Exchange(price, answer.extract_thing, answer.weight / (double)answers.Sum(x => x.weight));
            }
        // The guaranteed reward is spread over the draws it takes to reach it.
        yield return Exchange(RelicSummonRow.Only.diamond_cost, RelicSummonRow.Only.guarantee_reward, 1.0 / RelicSummonRow.Only.guarantee_count);

        // Both things are set to a count of 1 so that the same thing always makes the same key,
        // and the counts go into the rate: 50 diamonds for 100 chests is 2 chests for a diamond.
        // The patterns match anything, so the default is never returned; they only name the two
        // parsed values.
        static (Thing, Thing, double) Exchange(string price, string goods, double chance) =>
            Thing.Parse(price) is var cost && Thing.Parse(goods) is var gain ? (cost with { Count = 1 }, gain with { Count = 1 }, chance * gain.Count / cost.Count) : default;
    }

    [Fact]
    public void No_round_of_buying_ends_with_more_than_it_began()
    {
        // Where several offers turn one thing into the same other, the best rate counts.
        var best = Exchanges().GroupBy(x => (x.From, x.To)).ToDictionary(x => x.Key, x => x.Max(y => y.Rate));
        var things = best.Keys.SelectMany(x => new[] { x.From, x.To }).Distinct().ToList();
        // Shortest paths after Floyd and Warshall, with products in place of sums and the largest
        // kept. middle must stay the outermost loop, or longer chains are missed. from and to may
        // be the same thing, which is how a round gets its rate.
        foreach (var middle in things)
            foreach (var from in things)
                foreach (var to in things)
                    if (best.TryGetValue((from, middle), out var first) && best.TryGetValue((middle, to), out var second) && first * second > best.GetValueOrDefault((from, to)))
                        best[(from, to)] = first * second;
        // A thing with no way back has rate 0. If A gives 2 B and B gives 0.6 A, the round makes
        // 1.2 of itself and fails; breaking even at 1 fails too.
        Assert.All(things, x => Assert.True(best.GetValueOrDefault((x, x)) < 1, $"{x} makes {best.GetValueOrDefault((x, x)):0.00} of itself"));
    }

    /// <summary>The tables of what is given at the end of a link. Coins for pieces, idle rewards and tickets out of chests have none.</summary>
    static readonly Dictionary<string, string[]> _given_at = new()
    {
        ["3"] = ["cfg_chest_random", "=1#1", "=1#22"],
        ["4"] = ["cfg_adventure"],
        ["5"] = ["cfg_world_adventure"],
        ["8"] = ["=1#1"],
        ["10"] = ["cfg_gem"],
        ["11"] = ["cfg_arena_fight_reward", "DailyRank/cfg_arena_daily_rank_reward"],
        ["13"] = ["cfg_chest_star_up_reward"],
        ["14"] = ["server/rift_drop", "cfg_space_rift_reward", "DailyRank/cfg_space_rift_daily_rank_reward"],
        ["15"] = ["cfg_sky_tower", "server/shop"],
        ["16"] = ["server/shop"],
        ["17"] = ["Guild/cfg_guild_award", "Guild/cfg_guild_task"],
        ["18"] = ["cfg_card_privilege"],
        ["19"] = ["cfg_space_rift_reward", "DailyRank/cfg_space_rift_daily_rank_reward"],
        ["20"] = ["=1#1", "=1#3"],
        ["21"] = ["cfg_battle_pass"],
        ["22"] = ["server/special_gift"],
        ["23"] = ["server/special_gift"],
        ["33"] = ["server/special_gift"],
        ["25"] = ["DailyTask/cfg_daily_task", "DailyTask/cfg_daily_activation_chest"],
        ["26"] = ["cfg_adventure_chapter"],
        ["27"] = ["cfg_sky_tower_rank_reward", "DailyRank/cfg_sky_tower_daily_rank_reward"],
        ["28"] = ["cfg_arena_rank_reward", "DailyRank/cfg_arena_daily_rank_reward"],
        ["29"] = ["cfg_relic_summon", "=18"],
        ["30"] = ["cfg_treasure_exploration_reward"],
        ["31"] = ["Bounty/cfg_bounty_boss_reward"],
        ["32"] = ["cfg_farm_crop"],
        ["34"] = ["Fish/cfg_fish", "Fish/cfg_fish_opr_level", "Fish/cfg_fish_task", "Fish/Match/cfg_fish_match_rank_reward", "server/shop", "=1#14"],
        ["35"] = ["Fish/cfg_fish_task"],
        ["36"] = ["Fish/cfg_fish_tank_level"],
        ["37"] = ["Goddess/cfg_goddess_chapter", "Goddess/cfg_goddess_chapter_task"],
        ["39"] = ["server/shop"],
        ["40"] = ["server/shop"],
        ["41"] = ["Pay/cfg_iap_farm_shop"],
        ["42"] = ["Heroboard/cfg_heroboard_rank_reward", "Heroboard/cfg_heroboard_section", "Heroboard/cfg_heroboard_fight_reward"],
        ["43"] = ["cfg_level_fund"],
        ["44"] = ["cfg_level_fund"],
        ["45"] = ["cfg_extract_base", "cfg_extract_things_lib", "server/shop"],
        ["47"] = ["DayAdventure/cfg_day_adventure"],
        ["48"] = ["server/guild_shop"],
    };

    /// <summary>
    /// The same view for things that are not money; here the links are in column 4.
    /// </summary>
    [Table("cfg_thing_getway")]
    sealed class ThingWaysRow : Row<ThingWaysRow>
    {
        [Col(0)] public int thing_type { get; set; }
        [Col(4)] public string navigation { get; set; } = "";
    }

    [Fact]
    public void Every_way_to_get_an_item_leads_to_a_place_that_gives_it()
    {
        // Money is written "1#type" and other things by their type alone, the forms in which the
        // reward tables begin an entry.
        var ways = WaysRow.All.Select(x => (Item: $"1#{x.money_type}", x.navigation)).Concat(ThingWaysRow.All.Select(x => (Item: $"{x.thing_type}", x.navigation)));
        // A link is good if one of its places in _given_at either names the item outright, as
        // "=1#1" does, or is a table in which Gives finds it. An unlisted link has no places and
        // fails. Joining the failures into one string shows them all at once.
        Assert.Equal("", string.Join(", ", from way in ways
                                           from link in way.navigation.Split('#', System.StringSplitOptions.RemoveEmptyEntries)
                                           where !_given_at.GetValueOrDefault(link, []).Any(x => x == $"={way.Item}" || x[0] != '=' && Gives(x, way.Item))
                                           select $"{way.Item} at {link}"));

        // Crops keep type and id in separate columns, so they are read as rows. Other tables are
        // searched as text, cell by cell; the '#' added to the item keeps "1#1" from matching
        // "1#14#5".
        static bool Gives(string table, string item) => table == "cfg_farm_crop"
            ? CropRow.All.Any(x => item == (x.thing_type == ThingType.MONEY ? $"1#{x.thing_id}" : $"{(int)x.thing_type}"))
            : System.IO.File.ReadAllText(System.IO.Path.Combine(System.AppContext.BaseDirectory, "config", table + ".csv")).Split('|', ',', '\n').Any(x => x.StartsWith(item + "#", System.StringComparison.Ordinal));
    }

    [Fact]
    public async Task An_order_is_delivered_once_and_confirmed_last_and_each_time()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        var diamonds = await me.Money(MoneyType.Diamond);
        using (var channel = await Channel.Open(town, me))
        {
            Assert.True((await me.Buy(PINCH_AT_TILL, PINCH, order: 1)).IsSuccess());
            // Reading stops at BuySucc, so the two pushes looked for below must have come before
            // it.
            List<int> pushes = [];
            while (!pushes.Contains((int)ProcDefination.BuySucc)) pushes.Add((await channel.Next()).Process);
            Assert.Contains((int)ProcDefination.ThingGive, pushes);
            Assert.Contains((int)ProcDefination.ChargeAdditionUpdate, pushes);
        }
        // The restart shows that the delivered order is remembered in storage and not just in
        // memory.
        await town.Restart();
        await me.Login(4);
        using var again = await Channel.Open(town, me);

        // The same order again is answered with success and confirmed again. Only UserDataSync is
        // skipped, so a second ThingGive would fail the next assertion.
        Assert.True((await me.Buy(PINCH_AT_TILL, PINCH, order: 1)).IsSuccess());
        var push = await again.Next();
        while (push.Process == (int)ProcDefination.UserDataSync) push = await again.Next();
        Assert.Equal((int)ProcDefination.BuySucc, push.Process);
        Assert.True(push.Read<MsgBuyResult>() is { iap_id: PINCH_AT_TILL, param: "4001" });
        // 60 diamonds and one purchase in all, though the order was sent twice.
        Assert.Equal((diamonds + 60, 1, 1.0), (await me.Money(MoneyType.Diamond), me.Hero.purchase_info!.purchase_cnt, me.Hero.purchase_info.purchase_price));

        // Without the old order number this counts as a new purchase and meets the product's
        // limit. After seven days it is sold again, for 30 diamonds instead of the first 60.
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
        await me.Buy(PINCH_AT_TILL, PINCH, order: 1);
        var diamonds = await me.Money(MoneyType.Diamond);

        // A good request has the order "uid|number", the store id of the till product, and the
        // param "till product|shop product". Each case spoils one part: an order number already
        // used, another uid, no uid, the wrong store id, a shop product that does not belong to
        // 802, no shop product, another till product. The uid with a 0 added would pass a mere
        // prefix check.
        foreach (var (id, store_id, param) in new[]
        {
            ($"{me.Uid}|1", "sprig.2", "802|4002"), ($"{me.Uid}0|2", "sprig.2", "802|4002"), ("2", "sprig.2", "802|4002"), ($"{me.Uid}|2", "sprig.1", "802|4002"),
            ($"{me.Uid}|2", "sprig.2", $"802|{BARREL}"), ($"{me.Uid}|2", "sprig.2", $"802|{CHESTS}"), ($"{me.Uid}|2", "sprig.2", "802"), ($"{me.Uid}|2", "sprig.2", "7|4002"),
        })
            Assert.Equal((id, param, ResultCode.PayFail), (id, param, await me.Do(ServerApi.SERVER_API_BUY_TEST, ("order_id", id), ("productId", store_id), ("param", param))));
        // The setting takes effect without a restart. A closed till answers Reject even to a
        // well-formed order, where the cases above got PayFail.
        town.Edit("\"till\": true", "\"till\": false");
        Assert.Equal(ResultCode.Reject, await me.Buy(802, 4002));
        Assert.Equal(diamonds, await me.Money(MoneyType.Diamond));
    }
}
