/*
 * Lists the products of all shops and sells them. Buy takes the cost from what the player holds,
 * while SellDiamonds serves a payment order. Both go through TakeFromShelf, which checks sale and
 * limit and records the count in ShopPurchases. LimitOf reads that count back for the client and
 * for the next check. What differs between shops comes from the ShopRule of the product's type.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Sells from the one catalogue, for all shops.</summary>
static class Shop
{
    const int FIRST_PURCHASE_TIMES = 2;

    /// <summary>
    /// For product types whose shop brings no rule of its own.
    /// </summary>
    static readonly ShopRule _usual = new();

    /// <summary>So many in the period that began on this day.</summary>
    sealed record Bought(int Day, int Count);

    sealed class ShopPurchases
    {
        /// <summary>Whatever was bought once stays here: the client never drops a count, so it must be told the 0 of a new period.</summary>
        public Dictionary<int, Bought> Products { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_SHOP_PULL_ALL_PRODUCTS)]
    static MsgUserShop PullAll(Player player) => Describe(player, ShopRow.All);

    [Answers(ServerApi.SERVER_API_SHOP_PULL_SPECIFIC_TYPE_INFO)]
    static MsgUserShop PullType(Player player, Form form)
    {
        var type = (ShopProductType)form.Int("product_type");
        return Describe(player, [.. ShopRow.All.Where(x => x.type == type)]);
    }

    [Answers(ServerApi.SERVER_API_SHOP_PULL_SPECIFIC_PRODUCT_LIMIT)]
    static MsgUserShopLimitProduct? PullLimit(Player player, Form form) => LimitOf(player, ShopRow.Get(form.Int("product_id")));

    [Answers(ServerApi.SERVER_API_SHOP_BUY_PRODUCT)]
    static MsgUserShopLimitProduct? Buy(Player player, Form form)
    {
        // Zero and negative amounts stop here, before they reach the count and the price.
        var (row, amount) = (ShopRow.Get(form.Int("product_id")), form.Int("amount", min: 1));
        if (row.type == ShopProductType.DIAMOND) throw new ResultCodeException(ResultCode.Reject, "SHOP_ONLY_AT_TILL");
        // Comes before the payment, so that nobody is charged for what is not on sale or over its
        // limit.
        TakeFromShelf(player, row, amount);
        player.Spend(row.cost, amount, RuleOf(player, row).Poor);
        player.Give([Thing.Parse(row.goods).Times(amount)], ReasonId.SHOP);
        return LimitOf(player, row);
    }

    [Sells(PayType.PAY_TYPE_SHOP_DIAMOND_GIFT)]
    static string SellDiamonds(Player player, Order order)
    {
        if (ShopRow.Find(order.Gift_Id) is not { type: ShopProductType.DIAMOND } row) throw new ResultCodeException(ResultCode.PayFail);
        // For diamonds the cost is a plain number and has to match the order. In the other shops
        // it is a text that Spend reads.
        order.MustBe(int.Parse(row.cost, CultureInfo.InvariantCulture));
        // Must be read before TakeFromShelf, which records the purchase and so ends the first one.
        // A first purchase of 60 gives 120.
        var times = LimitOf(player, row) is null ? FIRST_PURCHASE_TIMES : 1;
        TakeFromShelf(player, row, 1);
        player.Give([Thing.Parse(row.goods).Times(times)], ReasonId.SHOP_DIAMOND);
        return Thing.Text(row.id);
    }

    static void TakeFromShelf(Player player, ShopRow row, int amount)
    {
        if (row.function != FunctionType.NONE) player.Needs(row.function);
        var rule = RuleOf(player, row);
        if (!row.Suits(player.Deeds.Total(Deed.ChestLevel)) || !rule.IsOnSale(row)) throw Refusal(rule.Not_On_Sale, "SHOP_NOT_ON_SALE");
        // Added as long, since an int could overflow with a huge amount. A count from a past
        // period comes back from LimitOf as 0.
        var count = (long)(LimitOf(player, row)?.count ?? 0) + amount;
        // Even without a limit the count stays within int, so the cast below loses nothing. With a
        // limit of 3 and 2 bought, 1 more passes and 2 are refused.
        if (count > (row.limit_type == ShopLimitType.NO_LIMIT ? int.MaxValue : row.limit_count)) throw Refusal(rule.Over_Limit, "SHOP_OVER_LIMIT");
        // The first day of the period is stored with the count. Once a later period begins,
        // LimitOf sees the older day and tells 0, so nothing has to be reset.
        player.State<ShopPurchases>().Products[row.id] = new(PeriodOf(player, row).First_Day, (int)count);
    }

    /// <summary>A shop's own code has its own words.</summary>
    static ResultCodeException Refusal(ResultCode code, [TextKey] string sentence) => new(code, code == ResultCode.Reject ? sentence : "");

    static MsgUserShop Describe(Player player, IReadOnlyList<ShopRow> rows)
    {
        var (shop, chest_level) = (new MsgUserShop(), player.Deeds.Total(Deed.ChestLevel));
        foreach (var row in rows)
        {
            if (IsListed(player, row, chest_level)) shop.products_list.Add(DetailOf(row));
            // Told even for a product that was not listed above.
            if (LimitOf(player, row) is { } limit) shop.limit_products_list.Add(limit);
        }
        return shop;
    }

    /// <summary>Only goods and coins are asked for with each opening. The other shops are read once, and so get their whole list.</summary>
    static bool IsListed(Player player, ShopRow row, long chest_level) => row.type is not (ShopProductType.ITEM or ShopProductType.COIN)
        || row.Suits(chest_level) && (row.function == FunctionType.NONE || player.Has(row.function));

    static MsgUserShopProductDetail DetailOf(ShopRow row) => new()
    {
        product_id = row.id,
        product_type = (int)row.type,
        sort_weight = row.order,
        product = row.goods,
        cost = row.cost,
        limit_type = (int)row.limit_type,
        limit_count = row.limit_count,
    };

    /// <summary>None for what was never bought: that is the client's mark of a first purchase.</summary>
    static MsgUserShopLimitProduct? LimitOf(Player player, ShopRow row) => player.State<ShopPurchases>().Products.TryGetValue(row.id, out var bought)
        ? new() { product_id = row.id, count = bought.Day >= PeriodOf(player, row).First_Day ? bought.Count : 0 } : null;

    /// <summary>
    /// Decides when a count starts again. Products without a limit are counted over Period.Ever.
    /// </summary>
    static Period PeriodOf(Player player, ShopRow row) => row.limit_type switch
    {
        ShopLimitType.DAY_LIMIT => Period.Today,
        ShopLimitType.WEEK_LIMIT => Period.Week,
        ShopLimitType.TOTAL_LIMIT => RuleOf(player, row).Total_Period,
        _ => Period.Ever,
    };

    /// <summary>
    /// Asked for anew each time with the player, because a shop's rule may depend on him.
    /// </summary>
    static ShopRule RuleOf(Player player, ShopRow row) => Hooks.Find<RulesShopAttribute>(row.type)?.Call(player) ?? _usual;
}
