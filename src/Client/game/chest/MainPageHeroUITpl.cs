using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The hero page: the hero, what the hero wears, and the chest.</summary>
public sealed class MainPageHeroUITpl : MainPageHeroUITplGen
{
    /// <summary>Attributes below it are written in full.</summary>
    const int SHORTENED_FROM = 100_000;

    MainPageTitleUITpl _title_ui_tpl = null!;

    public Vector3 GetFightPowerPosition() => c_effect_pos.Position;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_main_chest.GameObject.AddComponentIfNeeded<MainChestUITpl>();
        c_node_avatar.GameObject.AddComponentIfNeeded<AvatarController>();
        _title_ui_tpl = c_panel_title.GameObject.AddComponentIfNeeded<MainPageTitleUITpl>();
    }

    protected override void WhenEnabled()
    {
        var events = ClientEventManager.Instance;
        events.Attach(ClientEventDef.FIGHT_POWER_UPDATE, UpdateFightPower);
        events.Attach(ClientEventDef.USER_PROPERTY_CHANGE, UpdateProperties);
        events.Attach(ClientEventDef.UPDATE_USER_LEVEL, UpdateProperties);
        events.Attach(ClientEventDef.UPDATE_USER_EXP, UpdateTitle);
        events.Attach(ClientEventDef.CHANGE_TITLE_NEW, UpdateTitle);
    }

    protected override void WhenDisabled()
    {
        var events = ClientEventManager.Instance;
        events.Detach(ClientEventDef.FIGHT_POWER_UPDATE, UpdateFightPower);
        events.Detach(ClientEventDef.USER_PROPERTY_CHANGE, UpdateProperties);
        events.Detach(ClientEventDef.UPDATE_USER_LEVEL, UpdateProperties);
        events.Detach(ClientEventDef.UPDATE_USER_EXP, UpdateTitle);
        events.Detach(ClientEventDef.CHANGE_TITLE_NEW, UpdateTitle);
    }

    protected override void OnShow()
    {
        base.OnShow();
        UpdateTitle(null);
        UpdateProperties(null);
        UpdateFightPower(null);
    }

    void UpdateTitle(object? data) => _title_ui_tpl.UpdateView();

    void UpdateFightPower(object? data) => c_text_fight_power.Text = User.Instance.Fight_Power_String;

    void UpdateProperties(object? data)
    {
        if (User.Instance.Property_Manager is not { } hero) return;
        Show(c_mainpropertybar_speed, hero.GetSpeed());
        Show(c_mainpropertybar_hp, hero.GetHp());
        Show(c_mainpropertybar_attack, hero.GetAttack());
        Show(c_mainpropertybar_defense, hero.GetDefense());
    }

    static void Show(UIBinder bar, int value) =>
        bar.GameObject.AddComponentIfNeeded<MainPropertyBarUITpl>().UpdateViewString(FightPowerUtil.FormatNumber(value, 2, false, LanguageType.EN, SHORTENED_FROM));
}
