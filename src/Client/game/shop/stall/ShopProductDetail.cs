using System.Globalization;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>A product of the catalogue: its goods, its price, and how often it can be bought.</summary>
public class ShopProductDetail(MsgUserShopProductDetail msg)
{
    public int product_id { get; set; } = msg.product_id;
    public ShopProductType product_type { get; set; } = (ShopProductType)msg.product_type;
    public int sort_weight { get; set; } = msg.sort_weight;
    public ThingBase? product { get; set; } = ThingFactory.Parse(msg.product);
    /// <summary>Null for what is free or sold at the till.</summary>
    public ThingBase? cost { get; set; } = ThingFactory.Parse(msg.cost);
    public int on_sale_original_cost { get; set; } = msg.on_sale_original_cost;
    /// <summary>A <see cref="ShopLimitType"/>.</summary>
    public int limit_type { get; set; } = msg.limit_type;
    public int limit_count { get; set; } = msg.limit_count;

    public bool Is_Limited => limit_type != (int)ShopLimitType.NO_LIMIT;

    /// <summary>"Today: 2/3"</summary>
    public string GetLimitText(int bought) => (ShopLimitType)limit_type switch
    {
        _ when product_type == ShopProductType.FESTIVITY_SHOP => Lang.Get("SHOP_LIMIT", "{count}", bought, "{limit}", limit_count),
        ShopLimitType.DAY_LIMIT => Lang.Get("SHOP_LIMIT_DAY", "{count}", bought, "{limit}", limit_count),
        ShopLimitType.WEEK_LIMIT => Lang.Get("SHOP_LIMIT_WEEK", "{count}", bought, "{limit}", limit_count),
        ShopLimitType.TOTAL_LIMIT => Lang.Get("SHOP_LIMIT_TOTAL", "{count}", bought, "{limit}", limit_count),
        _ => "",
    };
}

public sealed class ShopDiamondProductDetail(MsgUserShopProductDetail msg) : ShopProductDetail(msg)
{
    /// <summary>The till's product; 0, which nobody sells, when the cost is no number.</summary>
    public int iap_cost_id { get; set; } = int.TryParse(msg.cost, CultureInfo.InvariantCulture, out var id) ? id : 0;
}

public static class ShopProductFactory
{
    public static ShopProductDetail GetProductDetail(MsgUserShopProductDetail msg) =>
        msg.product_type == (int)ShopProductType.DIAMOND ? new ShopDiamondProductDetail(msg) : new ShopProductDetail(msg);
}
