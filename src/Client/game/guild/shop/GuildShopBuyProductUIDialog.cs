using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>Shows a ware of the guild before it is bought. Opened with its <see cref="GuildShopItemConfig"/>.</summary>
public sealed partial class GuildShopBuyProductUIDialog : GuildShopBuyProductUIDialogGen
{
    GuildShopItemConfig? _config;

    Price Price => field ??= Price.On(c_button_buy, c_text_cost);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if ((_config = param as GuildShopItemConfig) is not { Product_Thing: { } product })
        {
            CloseDialog();
            return;
        }
        c_image_thing_quality.SetImage(product.GetQualityBg());
        c_image_thing.SetImage(product.GetIcon());
        (c_text_product_count.Text, c_text_name.Text, c_text_description.Text) = (NumberText.Of(product.Count), product.GetName(), product.GetDesc());
        if (_config.Cost_Thing is { } cost) Price.Show(cost);
    }

    protected override void _OnClickButton_buy()
    {
        if (_config is null) return;
        PlayClick();
        Price.Pay(() =>
        {
            GuildManager.Instance.BuyShopItem(_config.Id);
            CloseDialog();
        });
    }
}
