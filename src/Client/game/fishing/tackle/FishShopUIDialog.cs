using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The otter's stall: bait, soup and tickets, a few of each a day.</summary>
public sealed partial class FishShopUIDialog : FishShopUIDialogGen
{
    const int RETRY_SECONDS = 5;

    /// <summary>The midnight at which the limits that are known end.</summary>
    int _tomorrow;

    int _last_pull;

    /// <summary>A second late: the server must have its new day.</summary>
    bool Is_Stale => TimeUtil.Now > _tomorrow;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS, UpdateView);
        ListenWhileShown(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, _ => c_scrollview_products.Refresh());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, OnMoney);
        ShowDiamonds();
        Pull();
        TickWhileShown(() =>
        {
            if (Is_Stale && TimeUtil.Now >= _last_pull + RETRY_SECONDS) Pull();
        });
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_products.Clear();
    }

    void Pull()
    {
        var tomorrow = TimeUtil.GetTimeOfTomorrow();
        _last_pull = TimeUtil.Now;
        ShopManager.Instance.PullSpecificTypeProductsInfo(ShopProductType.FISH, Is_Stale, () => _tomorrow = tomorrow);
    }

    void UpdateView(object? type)
    {
        if (type is (int)ShopProductType.FISH) ShopSingleListUITplPrefabSource.Fill(c_scrollview_products, ShopProductType.FISH);
    }

    void OnMoney(object? type)
    {
        if (type is not MoneyType.Diamond) return;
        ShowDiamonds();
        c_scrollview_products.Refresh();
    }

    void ShowDiamonds() => c_text_diamond.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.Diamond));
}
