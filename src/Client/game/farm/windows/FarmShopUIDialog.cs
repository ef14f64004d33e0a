/*
 * Lists the farm's supplies in a scroll view and sells them through BuyManager. The dialog hands
 * the product ids to the scroll view, and ScrollCellContent fills a cell for one id, with either
 * the buy button or the bought mark. A finished purchase comes back as an event, on which the
 * dialog refreshes the cells and shows the award.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Supplies for the farm, at the till.</summary>
public sealed partial class FarmShopUIDialog : FarmShopUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FARM_BUY_RESOURCE_SUCCESS, _BuyProductSuccess);
        c_scrollview_products.Show(IapFarmShopConfigManager.Instance.GetProductList(), FarmShopUITplPrefabSource.Instance);
    }

    public override void OnHideDialog()
    {
        c_scrollview_products.Clear();
        base.OnHideDialog();
    }

    /// <summary>The grant has opened the same award a moment ago, unless that was in an earlier run.</summary>
    void _BuyProductSuccess(object? param)
    {
        // Done before the id is read, so the list is refreshed even if the event carries no text
        // that parses as a known product.
        c_scrollview_products.Refresh();
        if (int.TryParse(param as string, out var id) && IapFarmShopConfig.Get(id)?.GetProduct() is { } product)
            PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, new List<ThingBase> { product });
    }
}

public sealed class FarmShopUITpl : FarmShopUITplGen, ICell<int>
{
    /// <summary>
    /// Both come from the same row: the first names the supply in this shop, the second finds the
    /// price and is what BuyManager is asked to sell.
    /// </summary>
    int _product_id, _iap_id;

    public void ScrollCellContent(int record)
    {
        if (IapFarmShopConfig.Get(record) is not { } row || row.GetProduct() is not { } thing) return;
        (_product_id, _iap_id) = (record, row.iap_id);
        t_item_product.UpdateView(thing);
        if (IapProductConfig.Get(_iap_id) is { } product) (c_text_cost.Text, c_text_des.Text, c_text_name.Text) = (product.GetPriceText(), thing.GetDesc(), thing.GetName());
        var is_bought = FarmManager.Instance.Bought_Supplies.Contains(record);
        c_button_buy.GameObject.SetActiveIfNeeded(!is_bought);
        c_text_bought.GameObject.SetActiveIfNeeded(is_bought);
    }

    protected override void _OnClickButton_Buy()
    {
        PlayClick();
        BuyManager.Instance.buy(_iap_id, false, _product_id);
    }
}

public sealed class FarmShopUITplPool : CellPool<FarmShopUITpl, FarmShopUITplPool>;

public sealed class FarmShopUITplPrefabSource : CellSource<FarmShopUITpl, FarmShopUITplPool, FarmShopUITplPrefabSource>;
