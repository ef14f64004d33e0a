/*
 * Lets the player spend a stall's coins: one dialog lists the products, the other asks for the
 * amount of one. The list is drawn at once from what ShopManager holds, and again when products, a
 * purchase or a new balance are reported. A product belongs to the stall when its price is in one
 * of the stall's coins. Both dialogs start a countdown to the stall's end on showing and stop it
 * on hiding.
 */
using System.Collections.Generic;
using System.Linq;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What the coins of one stall buy. It opens with the stall's <see cref="FestivityParam"/>.</summary>
public partial class ActivityExchangeUIDialog : ActivityExchangeUIDialogGen
{
    protected readonly List<ActivityChallengeExchangeUITpl> _activity_challenge_exchange_ui_tpls = [];
    int _sub_festivity_id;

    Countdown Time_Left => field ??= new("FESTIVITY_EXCHANGE_LEFT_TIME_SCHEDULE", c_text_left_time, TimeUtil.FormatTimeToLocalDDHHMMSS);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // The stall's id decides which products are listed, so without it nothing is drawn or
        // listened to.
        if (param is not FestivityParam stall) return;
        _sub_festivity_id = stall.id;
        _UpdateView();
        Time_Left.CloseAtEnd(_sub_festivity_id, this);
        ListenWhileShown(ClientEventDef.SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS, type =>
        {
            // Other shops report through the same event. The pattern matches only a boxed int, so
            // a sender that passed the enum value itself would not be heard.
            if (type is (int)ShopProductType.FESTIVITY_SHOP) _UpdateView();
        });
        ListenWhileShown(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, _ => _UpdateView());
        ListenWhileShown(ClientEventDef.UPDATE_FESTIVITY_COIN, _ => _UpdateView());
        FestivityManager.PullExchange(true); // the answer to a purchase may have been lost
    }

    public override void OnHideDialog()
    {
        // The cells come from a shared pool, so they are handed back on hiding and can serve the
        // next dialog.
        _DespawnItems();
        base.OnHideDialog();
        Time_Left.Stop();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Clears the layout's own children before the first cells from the pool are placed there.
        c_content_list.Transform.DestroyChildren();

        // The new balance can come before the new stock, and then the last piece would leave its dot lit.
        ListenWhileAlive(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, _ => ActivityChallengeManager.Instance.CheckExchangeReddot());
    }

    protected virtual void _DespawnItems() => ActivityChallengeExchangeUITplPool.Instance.Despawn(_activity_challenge_exchange_ui_tpls);

    protected virtual ActivityChallengeExchangeUITpl? GetItem() => ActivityChallengeExchangeUITplPool.Instance.Spawn(c_content_list.Transform);

    void _UpdateView()
    {
        _DespawnItems();
        // A stall may have several coins, and a price in any of them will do. Without coins or
        // products the list stays empty.
        var coins = FestivityCoinConfig.Manager.GetFestivityCoinIdListBySubFestivityId(_sub_festivity_id) ?? [];
        var products = ShopManager.Instance.GetProductSortList(ShopProductType.FESTIVITY_SHOP) ?? [];
        _activity_challenge_exchange_ui_tpls.AddCells(products.Where(x => x.cost is ThingFestivityCoin cost && coins.Contains(cost.Id)), GetItem, (cell, x) => cell.UpdateView(x));
        FestivityCoinManager.Instance.ShowPurse(_sub_festivity_id, c_img_coin_icon, c_text_coin_count);
    }
}

/// <summary>Asks how many, until the stall ends. It opens with the product's id.</summary>
public sealed partial class ActivityExchangeProductUIDialog : ShopBuyProductUIDialog
{
    /// <summary>
    /// The callback is empty because no time is shown here; the countdown serves only to close the
    /// dialog with the stall.
    /// </summary>
    readonly Countdown _end = new("FESTIVITY_EXCHANGE_PRODUCT_SCHEDULE", _ => { });

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // The way to the stall's end goes from the product's id to its price, from the coin to its
        // config row, and from there to the stall. If a link is missing, no countdown starts.
        if (ShopManager.Instance.GetSpecificProductDetail(param as int? ?? 0)?.cost is ThingFestivityCoin coin && FestivityCoinConfig.Get(coin.Id) is { } row)
            _end.CloseAtEnd(row.sub_festivity_id, this);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _end.Stop();
    }
}
