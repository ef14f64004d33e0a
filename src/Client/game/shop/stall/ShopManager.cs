/*
 * Keeps the shop's catalogue twice, by product id and by type in display order, and beside it one
 * record per product of how much the player has bought. The two product pulls ask the server,
 * merge the reply into these dictionaries and then raise a client event. Purchases made here go
 * through BuyProduct, those at the till through OnBuyStart, OnBuySucc and OnBuyFail, with a guard
 * held in between; both ways end in a new count for the product. Until a reply has come the
 * lookups give null or 0, and Clear goes back to that state.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The catalogue of all shops and what the player has bought of it, as the server last told.</summary>
[Buys(PayType.PAY_TYPE_SHOP_DIAMOND_GIFT)]
public sealed class ShopManager : GameSingleton<ShopManager>, IBuyManager, IGameSingleton, IEnterSceneAction
{
    public const int PRODUCTS_IN_A_ROW = 3;

    readonly Dictionary<int, ShopProductDetail> _products_dictionary = [];
    readonly Dictionary<ShopProductType, List<ShopProductDetail>> _products_sort_dic = [];
    readonly Dictionary<int, MsgUserShopLimitProduct> _limit_dictionary = [];
    readonly PurchaseGuard _guard = new();
    bool _is_initialized;

    public bool Can_Buy_Diamond_Gift => !_guard.IsBusy();

    /// <summary>Never true with our server, which lists nothing as COUNT: so each opening of the shop brings fresh counts.</summary>
    bool Has_All_Types => Enum.GetValues<ShopProductType>().All(x => x is ShopProductType.NONE or ShopProductType.IOS_REVIEW_IAP || _products_sort_dic.ContainsKey(x));

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.NONE, 3, 0);

    public void SceneAction() => PullAllProducts(true);

    /// <summary>
    /// Set by AddProducts alone, once a reply to the pull of all products is not null. A pull of
    /// one type does not make the shop ready.
    /// </summary>
    public bool IsReady() => _is_initialized;

    public void Clear()
    {
        _guard.Clear();
        _products_dictionary.Clear();
        _products_sort_dic.Clear();
        _limit_dictionary.Clear();
        _is_initialized = false;
    }

    /// <summary>The list itself, in display order: a later pull shows in it.</summary>
    public List<ShopProductDetail>? GetProductSortList(ShopProductType type) => _products_sort_dic.GetValueOrDefault(type);

    /// <summary>
    /// Index counts rows from 0. With 7 products, index 1 gives those at 3 to 5 and index 2 only
    /// the last one; beyond the end the list is empty, and for an unknown type the result is null.
    /// </summary>
    public List<ShopProductDetail>? GetProductDetailsViewList(ShopProductType type, int index) =>
        GetProductSortList(type)?.Skip(index * PRODUCTS_IN_A_ROW).Take(PRODUCTS_IN_A_ROW).ToList();

    public ShopProductDetail? GetSpecificProductDetail(int product_id) => _products_dictionary.GetValueOrDefault(product_id);

    /// <summary>Null for what was never bought.</summary>
    public MsgUserShopLimitProduct? GetSpecificLimitProduct(int product_id) => _limit_dictionary.GetValueOrDefault(product_id);

    public int GetLimitedCurrentCount(int product_id) => GetSpecificLimitProduct(product_id)?.count ?? 0;

    /// <summary>
    /// Even a forced pull empties nothing first: AddProducts leaves known products alone and brings
    /// only new ones and fresh counts.
    /// </summary>
    public void PullAllProducts(bool force)
    {
        if (!force && Has_All_Types) Raise(ClientEventDef.SHOP_PULL_PRODUCTS_SUCCESS);
        else GameService.ServerPost<MsgUserShop>(ServerApi.SERVER_API_SHOP_PULL_ALL_PRODUCTS, null, AddProducts);
    }

    /// <param name="action">Runs when the type is known, also if it has no products.</param>
    public void PullSpecificTypeProductsInfo(ShopProductType type, bool force, Action? action = null)
    {
        // A known type is answered from memory, so event and action run before this method
        // returns; otherwise they wait for the reply.
        if (!force && _products_sort_dic.ContainsKey(type))
        {
            Raise(ClientEventDef.SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS, (int)type);
            action?.Invoke();
            return;
        }
        GameService.ServerPost<MsgUserShop>(ServerApi.SERVER_API_SHOP_PULL_SPECIFIC_TYPE_INFO, new() { ["product_type"] = (int)type }, shop =>
        {
            // The lists are renewed before the action runs, so it can read them. It runs even when
            // ReplaceProducts turned the reply down as null or empty.
            ReplaceProducts(shop);
            action?.Invoke();
        });
    }

    public void BuyProduct(int product_id, int amount)
    {
        if (amount < 1) return;
        GameService.PostOnce<MsgUserShopLimitProduct>(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, new() { ["product_id"] = product_id, ["amount"] = amount }, OnBought,
            OnFailure.CatchUp(() => PullSpecificProductLimit(product_id)));
    }

    public void PullSpecificProductLimit(int product_id) =>
        GameService.ServerPost<MsgUserShopLimitProduct?>(ServerApi.SERVER_API_SHOP_PULL_SPECIFIC_PRODUCT_LIMIT, new() { ["product_id"] = product_id }, limit =>
        {
            // OnBought raises the same event as a purchase, so its listeners also run when a count
            // was merely fetched again.
            if (limit is not null) OnBought(limit);
        });

    /// <summary>The tags of diamonds show no limit, so a tap on what is sold out says when it returns. Each is limited by the week.</summary>
    public bool OnBuyStart(IapProductConfig config, string gift_id)
    {
        // With a limit of 2, a count of 1 goes on to the guard and a count of 2 ends in the alert.
        // An id that is no number, an unknown product and one without limit go straight to the
        // guard. The alert's way out never takes the guard, so nothing has to be released after
        // it.
        if (!int.TryParse(gift_id, CultureInfo.InvariantCulture, out var id) || GetSpecificProductDetail(id) is not { Is_Limited: true } product
            || GetLimitedCurrentCount(id) < product.limit_count) return _guard.TryStart();
        Prompt.AutoAlert(Lang.Get("SHOP_SOLD_OUT_THIS_WEEK"));
        return false;
    }

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void OnBuySucc(MsgBuyResult result)
    {
        if (int.TryParse(result.param, CultureInfo.InvariantCulture, out var product_id)) PullSpecificProductLimit(product_id);
        // Released whether or not param was a product id, and without waiting for the count that
        // was just asked for.
        _guard.End();
    }

    static void Raise(string event_key, object? data = null) => ClientEventManager.Instance.Update(event_key, data);

    /// <summary>What is known stays as it is.</summary>
    void AddProducts(MsgUserShop? shop)
    {
        if (shop is null) return;
        _is_initialized = true;
        foreach (var msg in shop.products_list)
            if (!_products_dictionary.ContainsKey(msg.product_id)) Add(msg);
        // Add only appends, so the order has to be restored here. This sort is not stable:
        // products of equal weight may change places.
        foreach (var list in _products_sort_dic.Values) list.Sort(static (a, b) => a.sort_weight.CompareTo(b.sort_weight));
        shop.limit_products_list.ForEach(Keep);
        Raise(ClientEventDef.SHOP_PULL_PRODUCTS_SUCCESS);
    }

    void ReplaceProducts(MsgUserShop? shop)
    {
        // An empty reply leaves the old list standing and raises no event.
        if (shop is not { products_list.Count: > 0 }) return;
        var products = shop.products_list.OrderBy(x => x.sort_weight).ToList();
        // The reply is taken to hold a single type: the first product names the list to empty, the
        // last one the type in the event. The list is emptied, not exchanged, so whoever holds it
        // sees the new products.
        GetProductSortList((ShopProductType)products[0].product_type)?.Clear();
        products.ForEach(Add);
        shop.limit_products_list.ForEach(Keep);
        Raise(ClientEventDef.SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS, products[^1].product_type);
    }

    void Add(MsgUserShopProductDetail msg)
    {
        // Both dictionaries share one object. The id overwrites but the list appends, so a caller
        // must prevent doubles: AddProducts skips known ids, ReplaceProducts empties the list
        // first.
        var product = _products_dictionary[msg.product_id] = ShopProductFactory.GetProductDetail(msg);
        if (!_products_sort_dic.TryGetValue(product.product_type, out var list)) _products_sort_dic[product.product_type] = list = [];
        list.Add(product);
    }

    void Keep(MsgUserShopLimitProduct limit) => _limit_dictionary[limit.product_id] = limit;

    void OnBought(MsgUserShopLimitProduct? limit)
    {
        if (limit is not null) Keep(limit);
        Raise(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS);
    }
}
