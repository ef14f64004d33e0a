using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The night stall, where star dust buys footprints.</summary>
public sealed partial class PartnerShopMainUIDialog : PartnerShopMainUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS, FillShelves);
        ListenWhileShown(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, OnBought);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, OnMoney);
        ListenWhileShown(ClientEventDef.NEXT_DAY, Renew);
        ShowDust();
        Renew(null);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_products.Clear();
    }

    /// <summary>A game that stays open over night would keep yesterday's "sold out".</summary>
    static void Renew(object? _) => ShopManager.Instance.PullSpecificTypeProductsInfo(ShopProductType.PARTNER, force: true);

    void FillShelves(object? type)
    {
        if (type is (int)ShopProductType.PARTNER) ShopSingleListUITplPrefabSource.Fill(c_scrollview_products, ShopProductType.PARTNER);
    }

    /// <summary>No push tells of footprints, and the book below must count them.</summary>
    void OnBought(object? data)
    {
        c_scrollview_products.Refresh();
        PartnerManager.Instance.GetPartnerList();
    }

    void OnMoney(object? type)
    {
        if (type is not MoneyType.PartnerSummonDust) return;
        ShowDust();
        c_scrollview_products.Refresh();
    }

    void ShowDust() => c_text_money.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.PartnerSummonDust));
}
