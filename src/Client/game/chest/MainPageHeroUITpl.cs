/*
 * Fills the hero page from User.Instance and repaints the part that a client event concerns.
 * OnAwake adds the components and builds the event table, which WhenEnabled attaches and
 * WhenDisabled detaches. Events raised while the page is disabled do not reach it, so OnShow
 * repaints everything. The handlers ignore their argument and read the current state, which is why
 * they can also be called directly with null.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The hero page: the hero, what the hero wears, and the chest.</summary>
public sealed class MainPageHeroUITpl : MainPageHeroUITplGen
{
    /// <summary>Attributes below it are written in full.</summary>
    const int SHORTENED_FROM = 100_000;

    (string Event, Action<object?> Handler)[] _events = [];
    /// <summary>
    /// Set in OnAwake; UpdateTitle relies on it and must not run earlier.
    /// </summary>
    MainPageTitleUITpl _title_ui_tpl = null!;

    public Vector3 GetFightPowerPosition() => c_effect_pos.Position;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_main_chest.GameObject.AddComponentIfNeeded<MainChestUITpl>();
        c_node_avatar.GameObject.AddComponentIfNeeded<AvatarController>();
        _title_ui_tpl = c_panel_title.GameObject.AddComponentIfNeeded<MainPageTitleUITpl>();
        // Attaching and detaching both walk this one table, so a new event needs only a line here.
        _events =
        [
            (ClientEventDef.UPDATE_USER_LEVEL, UpdatePlayer), (ClientEventDef.USER_RENAME, UpdatePlayer), (ClientEventDef.UPDATE_USER_MONEY, UpdateMoney),
            (ClientEventDef.UPDATE_USER_EXP, UpdateTitle), (ClientEventDef.CHANGE_TITLE_NEW, UpdateTitle),
            (ClientEventDef.USER_PROPERTY_CHANGE, UpdateProperties), (ClientEventDef.FIGHT_POWER_UPDATE, UpdateFightPower),
        ];
    }

    protected override void WhenEnabled()
    {
        foreach (var (name, handler) in _events) ClientEventManager.Instance.Attach(name, handler);
    }

    protected override void WhenDisabled()
    {
        foreach (var (name, handler) in _events) ClientEventManager.Instance.Detach(name, handler);
    }

    protected override void OnShow()
    {
        // UpdatePlayer covers the title and the attributes too, so only money and fight power are
        // left to call.
        base.OnShow();
        UpdatePlayer(null);
        UpdateMoney(null);
        UpdateFightPower(null);
    }

    protected override void _OnClickButton_portrait()
    {
        PlayClick();
        // The dialog opens from the callback, once the server list has been fetched.
        SwitchServerManager.Instance.GetServerList(() => PopUpManager.Instance.AddPopUp(SwitchServerUIDialog.Instance), null);
    }

    void UpdatePlayer(object? data)
    {
        var player = User.Instance;
        c_text_name.Text = player.Name;
        c_text_level.Text = Lang.Get("LEVEL_DESC", "{level}", player.Level);
        c_text_server.Text = player.Entry_Name;
        UpdateTitle(null);
        UpdateProperties(null);
    }

    /// <summary>
    /// The chest count is refreshed here as well, as chests are counted as money.
    /// </summary>
    void UpdateMoney(object? data)
    {
        c_currencybar_gold.GameObject.AddComponentIfNeeded<MainCurrencyBarUITpl>().UpdateView(MoneyType.Coin, true);
        c_currencybar_diamond.GameObject.AddComponentIfNeeded<MainCurrencyBarUITpl>().UpdateView(MoneyType.Diamond, true);
        c_main_chest.GameObject.AddComponentIfNeeded<MainChestUITpl>().ShowCount();
    }

    void UpdateTitle(object? data) => _title_ui_tpl.UpdateView();

    void UpdateFightPower(object? data) => c_text_fight_power.Text = User.Instance.Fight_Power_String;

    void UpdateProperties(object? data)
    {
        // Without a property manager the bars keep what they last showed.
        if (User.Instance.Property_Manager is not { } hero) return;
        Show(c_mainpropertybar_speed, hero.GetSpeed());
        Show(c_mainpropertybar_hp, hero.GetHp());
        Show(c_mainpropertybar_attack, hero.GetAttack());
        Show(c_mainpropertybar_defense, hero.GetDefense());
    }

    /// <summary>
    /// The language is fixed to English, so the short forms do not follow the player's own.
    /// </summary>
    static void Show(UIBinder bar, int value) =>
        bar.GameObject.AddComponentIfNeeded<MainPropertyBarUITpl>().UpdateViewString(FightPowerUtil.FormatNumber(value, 2, false, LanguageType.EN, SHORTENED_FROM));
}
