/*
 * Lists the products on sale with their price and the points they earn. The dialog fills the
 * scroll view on opening and empties it on hiding, and the cell writes one product's texts.
 */
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The points that each price earns.</summary>
public sealed partial class ChargeAdditionHelpInfoUIDialog : ChargeAdditionHelpInfoUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Rows that share a product id are shown once, by the first of them, cheapest first.
        c_scrollview_vip.Show(IapProductConfig.ConfigMap.Values.DistinctBy(x => x.getProductId()).OrderBy(x => x.price).ToList());
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_vip.Clear();
    }
}

public sealed class ChargeAdditionHelpInfoUITpl : ChargeAdditionHelpInfoUITplGen, ICell<IapProductConfig>
{
    public void ScrollCellContent(IapProductConfig product)
    {
        GameObject.Name = $"ChargeAdditionHelpInfoUITpl_{product.id}";
        c_text_iap.Text = product.GetPriceText();
        c_text_vip_score.Text = NumberText.Of(product.vip_score);
    }
}
