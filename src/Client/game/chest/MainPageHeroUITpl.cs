using System.Globalization;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>The hero page: the hero, what the hero wears, and the chest.</summary>
public sealed class MainPageHeroUITpl : MainPageHeroUITplGen
{
    protected override void OnAwake()
    {
        base.OnAwake();
        HeroStage.Build(this, Transform.Find("Landscape")!, c_node_avatar);
        c_main_chest.GameObject.AddComponentIfNeeded<MainChestUITpl>();
    }

    protected override void OnShow()
    {
        base.OnShow();
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_LEVEL, ShowPlayer);
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, ShowMoney);
        ShowPlayer(null);
        ShowMoney(null);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        ClientEventManager.Instance.Detach(ClientEventDef.UPDATE_USER_LEVEL, ShowPlayer);
        ClientEventManager.Instance.Detach(ClientEventDef.UPDATE_USER_MONEY, ShowMoney);
    }

    protected override void _OnClickButton_portrait()
    {
        PlayClick();
        SwitchServerManager.Instance.GetServerList(() => PopUpManager.Instance.AddPopUp(SwitchServerUIDialog.Instance), null);
    }

    void ShowPlayer(object? data)
    {
        var player = User.Instance;
        c_text_name.Text = player.Name;
        c_text_level.Text = Lang.Get("LEVEL_DESC", "{level}", player.Level);
        c_text_server.Text = player.Entry_Name;
        c_text_fight_power.Text = player.Fight_Power.ToString(CultureInfo.InvariantCulture);
    }

    void ShowMoney(object? data)
    {
        c_currencybar_gold.GameObject.AddComponentIfNeeded<MainCurrencyBarUITpl>().UpdateView(MoneyType.Coin, true);
        c_currencybar_diamond.GameObject.AddComponentIfNeeded<MainCurrencyBarUITpl>().UpdateView(MoneyType.Diamond, true);
        c_main_chest.GameObject.AddComponentIfNeeded<MainChestUITpl>().ShowCount();
    }
}
