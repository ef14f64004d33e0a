/*
 * Runs the shop with its three tabs. Opening draws the seller, the tabs and the diamonds at once,
 * then asks ShopManager for products; the shelves are filled when its event arrives. Changing the
 * tab redraws from here without a new request. Purchases and changes of the diamond count refresh
 * the rows in place.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The flower seller's stall: goods, coins and diamonds. It opens on the tab that it is given.</summary>
public sealed partial class ShopMainUIDialog : ShopMainUIDialogGen
{
    /// <summary>
    /// Filled once in OnAwake; ShowStall walks it to mark the chosen tab.
    /// </summary>
    readonly Dictionary<ShopProductType, ShopToggleUITpl> _toggle_map = [];
    ShopProductType _shop_product_type = ShopProductType.ITEM;

    protected override void OnAwake()
    {
        base.OnAwake();
        AddToggle(ShopProductType.COIN, c_shoptoggle_gold);
        AddToggle(ShopProductType.ITEM, c_shoptoggle_item);
        AddToggle(ShopProductType.DIAMOND, c_shoptoggle_diamond);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Paired with the Leave in OnHideDialog.
        PlaceTune.Enter(this, PlaceTune.LANTERNS);
        // The listeners are in place before the pulls below, so an answer can't come too early for
        // them.
        ListenWhileShown(ClientEventDef.SHOP_PULL_PRODUCTS_SUCCESS, _ => UpdateView());
        ListenWhileShown(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, _ => c_scrollview_products.Refresh());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, OnMoney);
        ListenWhileShown(ClientEventDef.NEXT_DAY, _ => ShopManager.Instance.PullAllProducts(true));
        // A null param or one of another type opens the goods tab.
        _shop_product_type = param as ShopProductType? ?? ShopProductType.ITEM;
        ShowStall();
        ShopManager.Instance.PullSpecificTypeProductsInfo(ShopProductType.COIN, force: true); // a grown chest has other purses
        ShopManager.Instance.PullAllProducts(false);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        c_scrollview_products.Clear();
    }

    /// <summary>
    /// The toggle hands its type back to ChangeTab when it is chosen.
    /// </summary>
    void AddToggle(ShopProductType type, Component place) =>
        (_toggle_map[type] = place.GameObject.AddComponentIfNeeded<ShopToggleUITpl>()).Initialize(type, ChangeTab);

    void ChangeTab(ShopProductType type)
    {
        _shop_product_type = type;
        UpdateView();
    }

    void UpdateView()
    {
        ShowStall();
        ShopSingleListUITplPrefabSource.Fill(c_scrollview_products, _shop_product_type);
    }

    /// <summary>All but the shelves, which wait for the server.</summary>
    void ShowStall()
    {
        ShowDiamonds();
        c_text_seller.Text = _shop_product_type switch
        {
            ShopProductType.COIN => Lang.Get("UI_SHOP_SAYS_COINS"),
            ShopProductType.DIAMOND => Lang.Get("UI_SHOP_SAYS_DIAMONDS"),
            _ => Lang.Get("UI_SHOP_SAYS_GOODS"),
        };
        foreach (var (type, toggle) in _toggle_map)
        {
            toggle.SetSelect(type == _shop_product_type);
            toggle.UpdateView();
        }
    }

    void ShowDiamonds() => c_text_diamond.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.Diamond));

    void OnMoney(object? type)
    {
        // The event brings the kind of money as a boxed value; null or another kind is ignored, so
        // a change of coins redraws nothing here.
        if (type is not MoneyType.Diamond) return;
        // The rows are refreshed rather than filled anew, so a change of money doesn't rebuild the
        // list.
        c_scrollview_products.Refresh();
        ShowDiamonds();
    }
}
