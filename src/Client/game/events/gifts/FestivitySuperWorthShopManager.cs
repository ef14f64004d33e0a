/*
 * Keeps the goods and the purchase counts of each super-worth stall, both keyed by
 * sub_festivity_id. Pulling and buying share one path for the reply: Unpack hands it to Apply,
 * which stores it, and then runs the caller's follow-up. Views read the result through GetProducts
 * and GetBuyCount, which answer with an empty list and 0 for what is not known.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public static partial class ClientEventDef
{
    public const string FESTIVITY_SUPER_SHOP_BUY_SUCCESS = "FESTIVITY_SUPER_SHOP_BUY_SUCCESS";
}

/// <summary>
/// Wraps one product of the server's reply. The two things are parsed once, at construction, and
/// may be null; the other values are read from the message each time.
/// </summary>
public sealed class FestivitySuperWorthShopItemConfig(MsgFestivitySuperShop msg)
{
    public int Id => msg.Id;
    public ThingBase? Award_Thing { get; } = ThingFactory.Parse(msg.Award_Thing);
    public ThingBase? Cost_Thing { get; } = ThingFactory.Parse(msg.Cost_Thing);
    public int Buy_Limit_Num => msg.Buy_Limit_Num;
    public int Show_Original_Cost => msg.Show_Original_Cost;
    public int Show_Discount => msg.Show_Discount;
    public int Sort_Weight => msg.Sort_Weight;
}

/// <summary>A stall whose goods the server describes in full. It has no dialog and no badge, so no festival lists one.</summary>
public sealed class FestivitySuperWorthShopManager : GameSingleton<FestivitySuperWorthShopManager>, IGameSingleton, IFestivalStall
{
    readonly Dictionary<int, List<FestivitySuperWorthShopItemConfig>> _subid_2_shop_item_cfg_dic = [];
    /// <summary>
    /// From stall to product id to the number bought.
    /// </summary>
    readonly Dictionary<int, Dictionary<int, int>> _subid_2_shop_item_buy_count_dic = [];

    public IReadOnlyList<FestivitySuperWorthShopItemConfig> GetProducts(int sub_festivity_id) => _subid_2_shop_item_cfg_dic.GetValueOrDefault(sub_festivity_id) ?? [];

    public int GetBuyCount(int sub_festivity_id, int product_id) => _subid_2_shop_item_buy_count_dic.GetValueOrDefault(sub_festivity_id)?.GetValueOrDefault(product_id) ?? 0;

    /// <summary>
    /// Asks for the goods with pack_cfg 1 while none are known, and sends 0 once they are. That
    /// saving relies on Apply keeping the known goods when a reply has none.
    /// </summary>
    public void PulData(int sub_festivity_id, Action? action) => GameService.ServerPost(ServerApi.SERVER_API_GET_FESTIVITY_SUPER_SHOP_DATA,
        new() { ["sub_festivity_id"] = sub_festivity_id, ["pack_cfg"] = GetProducts(sub_festivity_id).Count == 0 ? 1 : 0 }, Unpack(action));

    /// <summary>
    /// The success event is raised after Apply, so its listeners already see the new counts.
    /// </summary>
    public void BuyShopProduct(int sub_festivity_id, int product_id, int count) => GameService.PostOnce(ServerApi.SERVER_API_BUY_FESTIVITY_SUPER_SHOP_ITEM,
        new() { ["sub_festivity_id"] = sub_festivity_id, ["product_id"] = product_id, ["count"] = count },
        Unpack(() => ClientEventManager.Instance.Update(ClientEventDef.FESTIVITY_SUPER_SHOP_BUY_SUCCESS)));

    public bool GetRedDot(int sub_festivity_id) => false;

    public void OpenDialog(int sub_festivity_id, FestivityParentType parent_type) { }

    public void Clear() => _subid_2_shop_item_cfg_dic.Clear();

    /// <summary>A reply without goods keeps those that are known.</summary>
    public void Apply(MsgUserFestivitySuperShop? reply)
    {
        // A missing reply, or one whose stall id is not above 0, changes nothing.
        if (reply is not { sub_festivity_id: > 0 and var id }) return;
        // The new goods replace the old list as a whole, with null entries dropped.
        if (reply.festivity_shop_items.Count > 0)
            _subid_2_shop_item_cfg_dic[id] = [.. reply.festivity_shop_items.Where(x => x is not null).Select(x => new FestivitySuperWorthShopItemConfig(x))];
        // Unlike the goods, the counts start afresh with each accepted reply, so a product not in
        // the record falls back to 0.
        var counts = _subid_2_shop_item_buy_count_dic[id] = [];
        // The record "12#3|15#1" gives 3 for product 12 and 1 for product 15. An empty record
        // yields one empty entry, which fails the two-part pattern and is skipped, as is a part
        // that is no number. If a product is named twice, the later count stands.
        foreach (var entry in reply.shop_buy_record.Split('|'))
            if (entry.Split('#') is [var first, var second] && int.TryParse(first, out var product) && int.TryParse(second, out var count)) counts[product] = count;
    }

    void IFestivalStall.PullData(int sub_festivity_id, Action? action) => PulData(sub_festivity_id, action);

    /// <summary>
    /// The follow-up runs even when Apply has passed over the reply.
    /// </summary>
    Action<MsgUserFestivitySuperShop> Unpack(Action? then) => reply =>
    {
        Apply(reply);
        then?.Invoke();
    };
}
