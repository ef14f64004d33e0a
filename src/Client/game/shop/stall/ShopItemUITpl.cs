/*
 * Draws one product of the shop and starts its purchase. InitView stores the product and sets
 * price, marks and goods, then leaves the limit and sold-out state to UpdateLimited, which can
 * also be called alone. A diamond product is paid through an in-app purchase; others cost a
 * currency or, without a cost, are free.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A product on its shelf. The price tag is the button.</summary>
public sealed class ShopItemUITpl : ShopItemUITplGen
{
    QuickSymbol? _discount_sym;
    ShopProductDetail? _product;

    /// <summary>
    /// Reads 0 until InitView has stored a product.
    /// </summary>
    public int Product_Id => _product?.product_id ?? 0;

    static ShopManager Shop => ShopManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _discount_sym = c_image_button.GameObject.GetBelow<QuickSymbol>();
    }

    public void InitView(ShopProductDetail product)
    {
        _product = product;
        var at_till = product is ShopDiamondProductDetail;
        _discount_sym?.SetActiveState(at_till);
        c_text_diamond_price.GameObject.SetActiveIfNeeded(at_till);
        c_text_price.GameObject.SetActiveIfNeeded(!at_till);
        c_image_cost.GameObject.SetActiveIfNeeded(!at_till && product.cost is not null);
        // The first-buy mark shows while the shop has no purchase record for this diamond product.
        c_panel_first_buy.GameObject.SetActiveIfNeeded(at_till && Shop.GetSpecificLimitProduct(Product_Id) is null);
        // The dot needs a free product and also the word of SkyTowerManager.
        c_reddot_free.GameObject.SetActiveIfNeeded(!at_till && product.cost is null && SkyTowerManager.Instance.ShowReddot());
        ShowPrice(product);
        if (product.product is { } goods) t_product_item.UpdateView(goods);
        // Comes after _product is stored, because the limit is read from there.
        UpdateLimited();
    }

    public void UpdateLimited()
    {
        if (_product is null) return;
        var shows_limit = _product.Is_Limited && _product is not ShopDiamondProductDetail;
        // Without a purchase record the comparison with null is false, so the product isn't sold
        // out; with a limit of 5 it is from a count of 5.
        var sold_out = shows_limit && Shop.GetSpecificLimitProduct(Product_Id)?.count >= _product.limit_count;
        if (shows_limit) c_text_limit.Text = _product.GetLimitText(Shop.GetLimitedCurrentCount(Product_Id));
        // A limited product with some left shows both limit and buy panel, a sold-out one just the
        // sold-out panel, an unlimited one just the buy panel.
        c_panel_limit.GameObject.SetActiveIfNeeded(shows_limit && !sold_out);
        c_panel_can_buy.GameObject.SetActiveIfNeeded(!sold_out);
        c_panel_sold_out.GameObject.SetActiveIfNeeded(sold_out);
        // The button is set either way, so a grey look doesn't stay on when the cell later draws a
        // product that can be bought.
        if (sold_out) UIGray.SetUIGray(c_image_button);
        else UIGray.Recovery(c_image_button);
    }

    /// <summary>The purse is asked now: coins that came since the last drawing count.</summary>
    protected override void _OnClickButton_buy()
    {
        PlayClick();
        var purse = UserMoneyManager.Instance;
        // The order of cases matters: diamonds go to the in-app purchase, a free product is bought
        // once without asking, and a lack of money raises the alert before a dialog opens. Fish
        // bait from the fish shop has its own dialog, and the rest ask for an amount.
        if (_product is ShopDiamondProductDetail diamonds) BuyManager.Instance.buy(diamonds.iap_cost_id, false, Product_Id);
        else if (_product?.cost is not { } cost) Shop.BuyProduct(Product_Id, 1);
        else if (!purse.IsEnough((MoneyType)cost.Id, cost.Count)) purse.NotEnoughAlert((MoneyType)cost.Id);
        else if (_product is { product_type: ShopProductType.FISH, product.Type: ThingType.FISH_BAIT }) PopUpManager.Instance.AddPopUp(FishShopBuyProductUIDialog.Instance, Product_Id);
        else PopUpManager.Instance.AddPopUp(ShopBuyProductUIDialog.Instance, Product_Id);
    }

    void ShowPrice(ShopProductDetail product)
    {
        if (product is ShopDiamondProductDetail diamonds)
        {
            // Without a product row the former price text stays.
            if (IapProductConfig.Get(diamonds.iap_cost_id) is { } row) c_text_diamond_price.Text = row.GetPriceText();
            c_text_diamond_price.Color = CommonColor.COLOR_ENOUGH;
        }
        else if (product.cost is { } cost)
        {
            c_image_cost.SetImage(UserMoneyManager.Instance.GetIcon((MoneyType)cost.Id));
            c_text_price.Text = NumberText.Of(cost.Count);
        }
        else c_text_price.Text = Lang.Get("FREE");
    }
}

/// <summary>
/// Lets cells be reused, so InitView has to set whatever a former product may have left behind.
/// </summary>
public sealed class ShopItemUITplPool : CellPool<ShopItemUITpl, ShopItemUITplPool>;
