/*
 * Lets the player set an amount of one product and buy it. The count, its maximum and the purchase
 * belong to ShopAmount, which is given the controls; Begin ties it to a product before the buttons
 * use it, and they only pass on the wanted amount.
 */
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>Asks how many tins of a bait the player wants. It opens with the product's id.</summary>
public sealed partial class FishShopBuyProductUIDialog : FishShopBuyProductUIDialogGen
{
    ShopAmount Amount => field ??= new(c_button_buy, c_button_sub, c_button_add, c_text_frame_count, c_text_cost, c_image_cost_thing, c_text_limit);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // A parameter that is no int becomes product 0. Only a bait fills the info panel.
        if (Amount.Begin(param as int? ?? 0) is { Type: ThingType.FISH_BAIT } bait)
            t_fish_baitinfo.UpdateView(bait.Id, NumberText.Of(bait.Count));
    }

    protected override void _OnClickbutton_add() => Choose(Amount.Count + 1);

    protected override void _OnClickbutton_sub() => Choose(Amount.Count - 1);

    protected override void _OnClickbutton_clear() => Choose(0);

    protected override void _OnClickbutton_max() => Choose(Amount.Max);

    protected override void _OnClickButton_buy()
    {
        PlayClick();
        Amount.Buy();
        CloseDialog();
    }

    void Choose(int amount)
    {
        PlayClick();
        Amount.Choose(amount);
    }
}
