using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>One ware on the guild's shelves. The one without a price costs an advert.</summary>
public sealed class GuildShopItemUITpl : GuildShopItemUITplGen
{
    GuildShopItemConfig? _config;

    Price Price => field ??= Price.On(c_button_buy, c_text_price, c_image_cost);

    public void UpdateView(GuildShopItemConfig cfg)
    {
        (_config, GameObject.Name) = (cfg, $"Ware_{cfg.Id}");
        var is_bought = GuildManager.Instance.Shop_Bought_Item_Ids_Set.Contains(cfg.Id);
        c_panel_can_buy.GameObject.SetActiveIfNeeded(!is_bought);
        c_panel_sold_out.GameObject.SetActiveIfNeeded(is_bought);
        c_image_cost.GameObject.SetActiveIfNeeded(cfg.Cost_Thing is not null);
        if (cfg.Cost_Thing is { } cost) Price.Show(cost);
        else c_text_price.Text = "";
        c_text_free.GameObject.SetActiveIfNeeded(cfg.Cost_Thing is null);
        if (cfg.Product_Thing is { } product) t_product_item.UpdateView(product);
        if (is_bought) UIGray.SetUIGrayAll(c_product_item.Transform);
        else UIGray.RecoveryAll(c_product_item.Transform);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.USER_GUILD_BUY_SHOP_ITEM, _OnBuyItemSucc);
    }

    protected override void _OnClickButton_buy()
    {
        if (_config is not { } ware) return;
        PlayClick();
        if (ware.Cost_Thing is null) GameAdManager.Instance.ShowAd("ad_guild_shop_free", () => GuildManager.Instance.BuyShopItem(ware.Id), null);
        else Price.Pay(() => PopUpManager.Instance.AddPopUp(GuildShopBuyProductUIDialog.Instance, ware));
    }

    void _OnBuyItemSucc(object? obj)
    {
        if (obj is int id && id == _config?.Id) UpdateView(_config);
    }
}

public sealed class GuildShopItemUITplPool : CellPool<GuildShopItemUITpl, GuildShopItemUITplPool>;
