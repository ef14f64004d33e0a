/*
 * Lists the fishing products and keeps them and the diamonds up to date while it is shown. Opening
 * asks the server for the products, and so does a new day; the list is filled only when the
 * success event arrives. Purchases and changes of diamonds just refresh the cells already there.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The otter's stall: bait, soup and tickets, a few of each a day.</summary>
public sealed partial class FishShopUIDialog : FishShopUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS, UpdateView);
        ListenWhileShown(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, _ => c_scrollview_products.Refresh());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, OnMoney);
        ListenWhileShown(ClientEventDef.NEXT_DAY, Renew);
        ShowDiamonds();
        Renew(null);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_products.Clear();
    }

    static void Renew(object? _) => ShopManager.Instance.PullSpecificTypeProductsInfo(ShopProductType.FISH, force: true);

    void UpdateView(object? type)
    {
        // The event must carry the type as an int: a boxed enum value would not match.
        if (type is (int)ShopProductType.FISH) ShopSingleListUITplPrefabSource.Fill(c_scrollview_products, ShopProductType.FISH);
    }

    void OnMoney(object? type)
    {
        // Here the event carries the enum itself, and other kinds of money are ignored.
        if (type is not MoneyType.Diamond) return;
        ShowDiamonds();
        c_scrollview_products.Refresh();
    }

    void ShowDiamonds() => c_text_diamond.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.Diamond));
}
