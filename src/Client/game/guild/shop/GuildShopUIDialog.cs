using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The guild's stall: today's wares for contribution.</summary>
public sealed partial class GuildShopUIDialog : GuildShopUIDialogGen
{
    readonly List<GuildShopItemUITpl> _item_uis = [];

    Countdown _countdown = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _countdown = new("GUILD_SHOP_COUNT_DOWN", c_txt_time, left => Lang.Get("GUILD_SHOP_COUNT_DOWN", "{time}", TimeUtil.GetTimeStrHHMMSS(left)));
    }

    Price Price => field ??= Price.On(c_button_refresh, t_diamond_cost, Price.Red);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_REFRESH_SHOP, _UpdateView);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _OnUpdateMoney);
        ListenWhileShown(ClientEventDef.NEXT_DAY, _ => GuildManager.Instance.CheckRefreshShop());
        _UpdateView(null);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        GuildShopItemUITplPool.Instance.Despawn(_item_uis);
        _countdown.Stop();
    }

    protected override void _OnClickButton_Refresh()
    {
        PlayClick();
        Price.AskToPay(Lang.Get("GUILD_REFRESH_SHOP_CONFIRM"), GuildManager.Instance.BuyRefreshShop);
    }

    void _UpdateView(object? data)
    {
        _OnUpdateMoney(null);
        GuildShopItemUITplPool.Instance.Fill(_item_uis, c_panel_products.Transform, GuildManager.Instance.Shop_Display_Item_cfgs_Set, (cell, ware) => cell.UpdateView(ware));
        _countdown.Start(TimeUtil.GetTimeOfTomorrow());
    }

    void _OnUpdateMoney(object? data)
    {
        t_money_ctr.InitView(GuildManager.Contribution, true, null);
        Price.Show(MoneyType.Diamond, GuildConst.GUILD_REFRESH_SHOP_CONSUME);
    }
}
