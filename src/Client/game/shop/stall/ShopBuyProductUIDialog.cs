/*
 * Lets the player choose an amount of one product and buy it. ShopAmount keeps the amount, its
 * maximum and the price; the dialog adds the picture, the description and the total of goods.
 * Opening begins with one, and the buttons all go through Choose, so both counts change together.
 */
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Asks how many of a product the player wants. It opens with the product's id.</summary>
public partial class ShopBuyProductUIDialog : ShopBuyProductUIDialogGen
{
    const float PARTNER_SCALE = 1.5f;

    /// <summary>
    /// What a single purchase brings; Choose multiplies it, so 3 purchases of 10 show 30.
    /// </summary>
    long _unit_product_amount;

    /// <summary>
    /// Built on first use and then kept, since a field initializer can't reach the dialog's
    /// elements.
    /// </summary>
    ShopAmount Amount => field ??= new(c_button_buy, c_button_sub, c_button_add, c_text_frame_count, c_text_cost, c_image_cost_thing, c_text_limit);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (Amount.Begin(param as int? ?? 0) is not { } goods) return;
        c_text_product_count.Text = NumberText.Of(_unit_product_amount = goods.Count);
        ShowGoods(goods);
    }

    /// <summary>
    /// The range isn't checked here: ShopAmount.Choose sets add usable below the maximum and sub
    /// usable from 1 upwards.
    /// </summary>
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
        c_text_product_count.Text = NumberText.Of(amount * _unit_product_amount);
    }

    void ShowGoods(ThingBase goods)
    {
        c_image_thing.SetImage(goods.GetIcon());
        c_image_thing_bg.SetImage(goods.GetQualityBg());
        c_text_description.Text = goods.GetDesc();
        ShowPicture(c_image_prompt, goods.GetPromptImage());
        ShowPicture(c_image_quality_bg, goods switch { ThingOfPartner partner => partner.GetIconBg(), ThingMount mount => mount.GetIconBg(), _ => null });
        // The image serves one product after another, so the scale is set back for goods that
        // aren't partners.
        c_image_thing.Transform.LocalScale = goods is ThingOfPartner ? new(PARTNER_SCALE, PARTNER_SCALE, 1) : Vector3.One;
    }

    static void ShowPicture(Image image, Sprite? sprite)
    {
        image.GameObject.SetActiveIfNeeded(sprite is not null);
        image.SetImage(sprite);
    }
}
