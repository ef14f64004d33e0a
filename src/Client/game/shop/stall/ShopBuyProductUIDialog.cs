using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>Asks how many of a product the player wants. It opens with the product's id.</summary>
public sealed class ShopBuyProductUIDialog : ShopBuyProductUIDialogGen
{
    const float PARTNER_SCALE = 1.5f;

    int _product_id, _current_count, _max_amount;
    long _unit_price, _unit_product_amount;

    public static ShopBuyProductUIDialog? Instance => Single<ShopBuyProductUIDialog>();

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _product_id = param as int? ?? 0;
        if (ShopManager.Instance.GetSpecificProductDetail(_product_id) is not { product: { } goods, cost: { } cost } product) return;
        (_unit_price, _unit_product_amount) = (cost.Count, goods.Count);
        var bought = ShopManager.Instance.GetLimitedCurrentCount(_product_id);
        var affordable = _unit_price == 0 ? 0 : UserMoneyManager.Instance.GetMoney((MoneyType)cost.Id) / _unit_price;
        _max_amount = (int)long.Min(affordable, product.Is_Limited ? int.Max(0, product.limit_count - bought) : int.MaxValue);
        c_text_limit.GameObject.SetActiveIfNeeded(product.Is_Limited);
        c_text_limit.Text = product.GetLimitText(bought);
        c_image_cost_thing.SetImage(UserMoneyManager.Instance.GetIcon((MoneyType)cost.Id));
        ShowGoods(goods);
        ShowAmount(1);
    }

    protected override void _OnClickbutton_add() => Choose(_current_count + 1);

    protected override void _OnClickbutton_sub() => Choose(_current_count - 1);

    protected override void _OnClickbutton_clear() => Choose(0);

    protected override void _OnClickbutton_max() => Choose(_max_amount);

    protected override void _OnClickbutton_close() => CloseDialog();

    protected override void _OnClickButton_buy()
    {
        PlayClick();
        ShopManager.Instance.BuyProduct(_product_id, _current_count);
        CloseDialog();
    }

    void Choose(int amount)
    {
        PlayClick();
        ShowAmount(amount);
    }

    void ShowAmount(int amount)
    {
        _current_count = amount;
        UIGray.SetUsable(c_button_sub, amount >= 1);
        UIGray.SetUsable(c_button_add, amount < _max_amount);
        c_text_frame_count.Text = $"{amount}/{_max_amount}";
        c_text_cost.Text = NumberText.Of(amount * _unit_price);
        c_text_product_count.Text = NumberText.Of(amount * _unit_product_amount);
    }

    void ShowGoods(ThingBase goods)
    {
        c_image_thing.SetImage(goods.GetIcon());
        c_image_thing_bg.SetImage(goods.GetQualityBg());
        c_text_description.Text = goods.GetDesc();
        ShowPicture(c_image_prompt, goods.GetPromptImage());
        ShowPicture(c_image_quality_bg, goods switch { ThingOfPartner partner => partner.GetIconBg(), ThingMount mount => mount.GetIconBg(), _ => null });
        c_image_thing.Transform.LocalScale = goods is ThingOfPartner ? new(PARTNER_SCALE, PARTNER_SCALE, 1) : Vector3.One;
    }

    static void ShowPicture(Image image, Sprite? sprite)
    {
        image.GameObject.SetActiveIfNeeded(sprite is not null);
        image.SetImage(sprite);
    }
}
