/*
 * Holds the tables for what is sold for money: the store products and the offers that refer to
 * them, such as those of the farm shop, the festivals' hoard, the weekly tasks and the partners'
 * race. An offer's iap_id leads to an IapProductConfig row, which supplies the store id and the
 * price to show. Farm and weekly rewards are parsed from the row on first demand, whereas a race
 * pack gets its product and rewards from a server message. Unpack therefore has to run before
 * those two are read.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>What can be bought at the till. Its id is the "iap_id" of all other tables.</summary>
public sealed class IapProductConfig : ConfigRow<int, IapProductConfig, IapProductConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="PayType"/>.</summary>
    [Col(1)] public int product_type { get; set; }
    [Col(2)] public string currency { get; set; } = "";
    /// <summary>
    /// Plays no part in the price shown, which GetPriceText takes from the store or from
    /// price_text.
    /// </summary>
    [Col(3)] public float price { get; set; }
    [Col(4)] public string price_text { get; set; } = "";
    [Col(5)] public string product_id_appstore { get; set; } = "";
    [Col(6)] public string product_id_googleplay { get; set; } = "";
    /// <summary>A text key.</summary>
    [Col(7)] public string product_name { get; set; } = "";
    /// <summary>The points that a purchase earns.</summary>
    [Col(8)] public int vip_score { get; set; }

    /// <summary>
    /// The same id with which GetPriceText asks for the price, so both speak of one product.
    /// </summary>
    public string getProductId() => product_id_googleplay;

    /// <summary>
    /// Prefers the price that IapProductManager reports; a null or empty answer falls back to
    /// price_text. It asks on each call, so a price that becomes known later replaces the fallback:
    /// first the table's "$0.99", then what the store tells.
    /// </summary>
    public string GetPriceText() => IapProductManager.Instance.GetProductPrice(product_id_googleplay) is { Length: > 0 } told ? told : price_text;
}

public sealed class IapProductConfigManager() : ConfigTable<int, IapProductConfig, IapProductConfigManager>("Pay/cfg_iap_product");

/// <summary>An older form of the products, which no feature reads.</summary>
[Spare]
public sealed class PayConfig : ConfigRow<int, PayConfig, PayConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int type { get; set; }
    [Col(2)] public string product_id { get; set; } = "";
    [Col(3)] public int money { get; set; }
    [Col(4)] public string currency { get; set; } = "";
    [Col(5)] public int coin { get; set; }
    [Col(6)] public int free_coin { get; set; }
    [Col(7)] public string name { get; set; } = "";
    [Col(8)] public string intro { get; set; } = "";
}

[Spare]
public sealed class PayConfigManager() : ConfigTable<int, PayConfig, PayConfigManager>("cfg_pay");

/// <summary>An older form of the packs, which no feature reads.</summary>
[Spare]
public sealed class GiftConfig : ConfigRow<int, GiftConfig, GiftConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int type { get; set; }
    [Col(3)] public int buy_type { get; set; }
    [Col(4)] public int buy_param { get; set; }
    [Col(5)] public int limit_type { get; set; }
    [Col(6)] public int buy_num { get; set; }
    [Col(7)] public int display_type { get; set; }
    [Col(8)] public int display_param { get; set; }
    [Col(9)] public string rewards { get; set; } = "";
    [Col(10)] public int sort { get; set; }
    [Col(11)] public string extra_rewards { get; set; } = "";
}

[Spare]
public sealed class GiftConfigManager() : ConfigTable<int, GiftConfig, GiftConfigManager>("cfg_gift");

/// <summary>An offer of the farm's shop.</summary>
public sealed class IapFarmShopConfig : ConfigRow<int, IapFarmShopConfig, IapFarmShopConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";

    ThingBase? _product;

    /// <summary>
    /// Parses on the first call and then returns the same object. A null result is not kept, so the
    /// next call parses again.
    /// </summary>
    public ThingBase? GetProduct() => _product ??= ThingFactory.Parse(rewards);
}

public sealed class IapFarmShopConfigManager() : ConfigTable<int, IapFarmShopConfig, IapFarmShopConfigManager>("Pay/cfg_iap_farm_shop")
{
    /// <summary>
    /// Handed out by GetProductList as it is, not as a copy, so a caller that sorts or trims it
    /// changes the shop for all others.
    /// </summary>
    readonly List<int> _farm_shop_product_list = [];

    /// <summary>The ids, in the order of the file.</summary>
    public List<int> GetProductList() => _farm_shop_product_list;

    /// <summary>
    /// Appends without looking for duplicates, so loading the table twice into this manager would
    /// list each id twice.
    /// </summary>
    protected override void OnConfigLoaded(int key, IapFarmShopConfig row) => _farm_shop_product_list.Add(key);
}

/// <summary>The silver or gold pass of a festival's hoard.</summary>
public sealed class IapHoardConfig : ConfigRow<int, IapHoardConfig, IapHoardConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sub_festivity_id { get; set; }
    /// <summary>
    /// A HoardPassType as a number; together with sub_festivity_id it selects the row.
    /// </summary>
    [Col(2)] public int type { get; set; }
    [Col(3)] public int iap_id { get; set; }
}

public sealed class IapHoardConfigManager() : ConfigTable<int, IapHoardConfig, IapHoardConfigManager>("Pay/cfg_iap_hoard")
{
    /// <summary>
    /// Searches the rows from the start, so if two share festival and type, the first one counts.
    /// Null when the festival has no pass of that type.
    /// </summary>
    public IapHoardConfig? GetIapHoardConfig(int sub_festivity_id, HoardPassType type) =>
        ConfigMap.Values.FirstOrDefault(x => x.sub_festivity_id == sub_festivity_id && x.type == (int)type);
}

/// <summary>The better prizes of the weekly tasks: row 0.</summary>
public sealed class IapWeeklyTaskUpgradeConfig : ConfigRow<int, IapWeeklyTaskUpgradeConfig, IapWeeklyTaskUpgradeConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string buy_reward { get; set; } = "";

    /// <summary>
    /// Null until GetRewardThing has parsed buy_reward with success.
    /// </summary>
    ThingBase? _thing;

    public ThingBase? GetRewardThing() => _thing ??= ThingFactory.Parse(buy_reward);
}

public sealed class IapWeeklyTaskUpgradeConfigManager()
    : ConfigTable<int, IapWeeklyTaskUpgradeConfig, IapWeeklyTaskUpgradeConfigManager>("Pay/cfg_iap_weekly_task_upgrade");

/// <summary>How a pack of a festival shows. Its price and contents come from the server.</summary>
public sealed class FestivityGiftConfig : ConfigRow<int, FestivityGiftConfig, FestivityGiftConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sort { get; set; }
    [Col(2)] public int original_iap_id { get; set; }
    [Col(3)] public string on_sale_rate { get; set; } = "";
    /// <summary>
    /// Localised gets 4 here and not 1, in step with the column.
    /// </summary>
    [Col(4)] public string name { get => Localised(ref field, 4); set; } = "";
}

public sealed class FestivityGiftConfigManager() : ConfigTable<int, FestivityGiftConfig, FestivityGiftConfigManager>("Pay/cfg_festivity_gift");

/// <summary>A pack of the partners' race. Its price and contents come from the server.</summary>
public sealed class PartnerAdventureGiftConfig : ConfigRow<int, PartnerAdventureGiftConfig, PartnerAdventureGiftConfigManager>, IActGiftConfig
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";

    /// <summary>Free when it names no product.</summary>
    public int iap_id { get; private set; }
    /// <summary>
    /// Replaced as a whole by each Unpack with data, not added to, so repeated messages do not pile
    /// up rewards.
    /// </summary>
    public List<ThingBase> Rewards { get; private set; } = [];

    /// <summary>
    /// Until this has run with data, iap_id is 0 and Rewards is empty, so the row cannot yet tell
    /// whether the pack is free.
    /// </summary>
    public void Unpack(MsgPartnerAdventureGiftConfig? data)
    {
        // Null keeps the earlier values and does not clear them. The right side is evaluated in
        // full before either property is set, so if parsing throws, product and rewards both stay
        // as they were and still match.
        if (data is not null) (iap_id, Rewards) = (data.iap_id, ThingFactory.ParseList(data.reward));
    }
}

public sealed class PartnerAdventureGiftConfigManager()
    : ConfigTable<int, PartnerAdventureGiftConfig, PartnerAdventureGiftConfigManager>("Pay/cfg_partner_adventure_gift");
