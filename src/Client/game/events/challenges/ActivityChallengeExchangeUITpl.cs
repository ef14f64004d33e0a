/*
 * Draws a product with its price, its goods and the purchases left, and opens the purchase dialog
 * on a click. UpdateView keeps the product for the click, which checks coins and stock again
 * because both may have changed since the cell was drawn.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>A product of a festival's exchange.</summary>
public class ActivityChallengeExchangeUITpl : ActivityChallengeExchangeUITplGen
{
    ShopProductDetail? _product_detail;

    public void UpdateView(ShopProductDetail product_detail)
    {
        _product_detail = product_detail;
        var can_buy = ActivityChallengeManager.CanExchange(product_detail);
        GameObject.Name = $"Product_{product_detail.product_id}";
        if (product_detail.cost is { } cost) t_item_cost.UpdateView(cost);
        if (product_detail.product is { } goods) t_item_exchange.UpdateView(goods);
        c_text_name.Text = product_detail.product?.GetName() ?? "";
        c_text_times.Text = Lang.Format("FESTIVITY_EXCHANGE_NUM", ActivityChallengeManager.Remaining(product_detail));
        c_image_red_dot.GameObject.SetActiveIfNeeded(can_buy);
        // Both cases are set, because a cell from the pool may still have the colour of its last
        // product.
        if (can_buy) UIGray.RecoveryAll(c_btn_exchange.Transform);
        else UIGray.SetUIGrayAll(c_btn_exchange.Transform);
    }

    protected override void _OnClickbtn_exchange()
    {
        PlayClick();
        // Nothing happens before the first UpdateView or for a product without a cost.
        if (_product_detail is not { cost: { } cost } product || !FestivityCoinManager.Instance.CheckEnough(cost.Id, cost.Count, true)) return;
        if (ActivityChallengeManager.Remaining(product) > 0) PopUpManager.Instance.AddPopUp(ActivityExchangeProductUIDialog.Instance, product.product_id);
    }
}

public sealed class ActivityChallengeExchangeUITplPool : CellPool<ActivityChallengeExchangeUITpl, ActivityChallengeExchangeUITplPool>;
