/*
 * Routes purchases between the shops and the store. Initialize maps each pay type to the
 * IBuyManager that sells it; without that map no purchase starts and no answer finds its shop. A
 * call to buy asks the owner first, then sends an order whose extension carries the product and
 * gift. A failure or cancellation brings that extension back, and Release finds the owner from it;
 * a delivery arrives separately, as a MsgBuyResult from the server.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>Orders of all shops on their way to the store and back. Only the server's confirmation means that something was bought.</summary>
public sealed class BuyManager : GameSingleton<BuyManager>, IGameSingleton
{
    public const string JSON_PREFIX = "JSON_PREFIX|";

    /// <summary>
    /// Found by reflection once per run, so a new concrete IBuyManager in this assembly joins
    /// without being registered by hand.
    /// </summary>
    static readonly Type[] _owners = Array.FindAll(typeof(BuyManager).Assembly.GetTypes(), x => x.IsAssignableTo(typeof(IBuyManager)) && !x.IsAbstract);

    readonly Dictionary<PayType, IBuyManager> _buy_manager_dic = [];

    /// <summary>As of the sign-in.</summary>
    public int Purchase_Count { get; private set; }
    /// <summary>What the player had spent at the sign-in.</summary>
    public double Total_Purchase { get; private set; }

    public void Initialize(MsgPurchase? msg)
    {
        // The map must be empty before it is filled, because Add throws on a pay type that is
        // already there.
        Clear();
        foreach (var type in _owners)
        {
            // A static Instance that is declared in a base class, like this class's own, is found
            // only with FlattenHierarchy.
            var owner = (IBuyManager)type.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!.GetValue(null)!;
            // Initialize throws here if two owners name the same pay type or an owner has no
            // BuysAttribute.
            foreach (var pay_type in type.GetCustomAttribute<BuysAttribute>()!.Types) _buy_manager_dic.Add(pay_type, owner);
        }
        if (msg is not null) (Purchase_Count, Total_Purchase) = (msg.purchase_cnt, msg.purchase_price);
        // Comes last: an order taken up again is posted from a timer, and its answers need the
        // filled map.
        Till.Instance.TakeUp();
    }

    public void Clear()
    {
        _buy_manager_dic.Clear();
        (Purchase_Count, Total_Purchase) = (0, 0);
        Till.Instance.Leave();
    }

    public void buy(int iap_id, bool is_subscrib, int gift_id) => buy(iap_id, is_subscrib, (long)gift_id);

    public void buy(int iap_id, bool is_subscrib, long gift_id) => buy(iap_id, is_subscrib, gift_id.ToString(CultureInfo.InvariantCulture));

    public void buy(int iap_id, bool is_subscrib, string gift_id)
    {
        // OnBuyStart has to be the last check, since true starts the purchase: a check that failed
        // after it would leave the owner waiting for an answer to an order never sent.
        if (!PopUpManager.Instance.Is_Awaited || IapProductConfig.Get(iap_id) is not { } product || !OnBuyStart(product, gift_id)) return;
        PlatformHelper.BuyItem(OrderOf(product, is_subscrib, gift_id).ToJsonString());
        TADataSubmitUtils.SendChargeClick(product.getProductId(), product.product_type, product.price, gift_id);
    }

    public bool OnBuyStart(IapProductConfig? iap_config, string gift_id) => iap_config is not null && OwnerOf(iap_config)?.OnBuyStart(iap_config, gift_id) == true;

    /// <summary>The store's success changes nothing: the owner stays busy until the server has delivered.</summary>
    public void onBuyCallback(string jsonParam) { }

    public void OnBuyItemFail(string jsonParam) => Release(jsonParam, "Pay_Result_Fail");

    public void OnBuyItemCancel(string jsonParam) => Release(jsonParam, "Pay_Result_Cancenl");

    public void OnBuyItemUnknow(string jsonParam) => Release(jsonParam, "Pay_Result_Unknow");

    /// <summary>Every confirmation counts, also that of an order from an earlier run.</summary>
    public void OnBuySucc(MsgBuyResult result)
    {
        if (IapProductConfig.Get(result.iap_id) is not { } product || OwnerOf(product) is not { } owner) return;
        GameService.Insist(() => owner.OnBuySucc(result)); // or what is bought would still be on offer
        Prompt.AutoAlert(Lang.Get("Pay_Result_Succ"));
    }

    /// <summary>Asks the store for subscriptions of an earlier installation.</summary>
    public void Resume() => PlatformHelper.Resume(new JsonObject
    {
        ["serverId"] = User.Instance.Entry_Id,
        ["extra"] = JSON_PREFIX + NewExtension().ToJsonString(),
    }.ToJsonString());

    internal static JsonObject OrderOf(IapProductConfig product, bool is_subscrib, string gift_id)
    {
        var player = User.Instance;
        // With product 12 and gift "7" the param becomes "12|7", from which OrderExtension.Parse
        // regains both.
        var extension = NewExtension();
        (extension["type"], extension["productId"], extension["param"]) = (product.product_type, product.getProductId(), OrderExtension.ParamOf(product.id, gift_id));
        var order = new JsonObject
        {
            ["productName"] = product.product_name,
            ["productDesc"] = product.product_name,
            ["productId"] = product.getProductId(),
            ["price"] = product.price,
            ["buyNum"] = 1,
            ["coinNum"] = UserMoneyManager.Instance.GetMoney(MoneyType.Diamond),
            ["roleId"] = player.Uid,
            ["roleName"] = string.IsNullOrWhiteSpace(player.Name) ? "unknown" : player.Name,
            ["roleLevel"] = player.Level,
            ["serverId"] = player.Entry_Id,
            ["serverName"] = player.Entry_Name,
            ["vip"] = "1",
            ["extension"] = JSON_PREFIX + extension.ToJsonString(),
        };
        // On a review server one notify address is added: this one for a subscription,
        // payNotifyUrl for a single purchase.
        if (is_subscrib && GameGlobal.IsReviewServer()) order["paySubNotifyUrl"] = Settings.reviewSubscriptionNotifyUrl;
        order["skuType"] = is_subscrib ? "subs" : "inapp";
        if (!is_subscrib && GameGlobal.IsReviewServer()) order["payNotifyUrl"] = Settings.reviewPayNotifyUrl;
        return order;
    }

    /// <summary>
    /// Uid "u1", time 5000 and a draw of 345 give the order_id "u1|5000345"; the draw tells apart
    /// orders of the same second.
    /// </summary>
    static JsonObject NewExtension() => new()
    {
        ["openid"] = User.Instance.Uid,
        ["order_id"] = string.Create(CultureInfo.InvariantCulture, $"{User.Instance.Uid}|{TimeUtil.Now}{Rng.Dice.Next(101, 999)}"),
    };

    /// <summary>
    /// Null for a pay type that no owner names; callers then stop without an error.
    /// </summary>
    IBuyManager? OwnerOf(IapProductConfig product) => _buy_manager_dic.GetValueOrDefault((PayType)product.product_type);

    void Release(string jsonParam, [TextKey] string toast)
    {
        if (string.IsNullOrWhiteSpace(jsonParam))
        {
            Log.Write(LogKind.Error, "BuyManager.OnBuyItemFail jsonParam is null");
            return;
        }
        // Text that names no order, an unknown product or a pay type without an owner ends here,
        // with no toast.
        if (OrderExtension.Parse(jsonParam) is not { } order || IapProductConfig.Get(order.Iap_Id) is not { } product || OwnerOf(product) is not { } owner) return;
        owner.OnBuyFail(product, order.Gift_Id);
        Prompt.AutoAlert(Lang.Get(toast));
    }
}
