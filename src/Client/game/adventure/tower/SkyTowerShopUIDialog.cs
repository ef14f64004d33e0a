/*
 * Sells the tower's goods and keeps the purse, the shelves and the countdown up to date while it
 * is open. Restock starts the countdown to tomorrow and asks for the goods; the shelves are filled
 * only when the answer arrives as an event. A purchase or a change of seals redraws the list that
 * is there.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The stall at the tower's foot, where seals are spent. Its shelves fill again at midnight.</summary>
public sealed partial class SkyTowerShopUIDialog : SkyTowerShopUIDialogGen
{
    Countdown? _countdown;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS, _InitView);
        ListenWhileShown(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, _ => c_scrollview_products.Refresh());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _UpdateMoney);
        ListenWhileShown(ClientEventDef.NEXT_DAY, _ => Restock());
        ShowSeals();
        // The listeners are in place by now, so even an immediate answer reaches _InitView.
        Restock();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _countdown?.Stop();
        c_scrollview_products.Clear();
    }

    void Restock()
    {
        _countdown ??= new(nameof(SkyTowerShopUIDialog), c_text_refresh_time, x => Lang.Get("REFRESH_TIME", "{time}", TimeUtil.GetTimeStrHHMMSS(x)));
        _countdown.Start(TimeUtil.GetTimeOfTomorrow());
        SkyTowerManager.Instance.PullShop(SkyTowerManager.Instance.Is_Shop_Stale);
    }

    void _InitView(object? type)
    {
        // The event must carry a plain int: a boxed ShopProductType would not match this pattern.
        if (type is (int)ShopProductType.SKY_TOWER) ShopSingleListUITplPrefabSource.Fill(c_scrollview_products, ShopProductType.SKY_TOWER);
    }

    void _UpdateMoney(object? type)
    {
        if (type is not MoneyType.SkyTowerProof) return;
        ShowSeals();
        c_scrollview_products.Refresh();
    }

    void ShowSeals() => c_text_money.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.SkyTowerProof));
}
