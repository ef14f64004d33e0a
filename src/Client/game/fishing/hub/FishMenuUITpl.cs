/*
 * Draws one sign of a fishing screen's menu and, on a click, opens the dialog that belongs to it.
 * Init gives the sign its type and scene, and the red dot, the reel and the click then branch on
 * that type. The controller is looked up by scene, so the auto switch it shows is that scene's
 * own. Dialogs that need fetched data open from the callback of their fetch, and they go through
 * Open, which checks that a hub is still up.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A sign on the edge of a fishing screen, with its badge.</summary>
public class FishMenuUITpl : FishMenuUITplGen
{
    protected FishMenuType Menu_Type { get; private set; }
    protected FishSceneType Scene_Type { get; private set; }
    /// <summary>
    /// Looked up afresh at each use; it is null while the scene has no controller, and the switch
    /// then counts as off.
    /// </summary>
    protected FishingOprStateController? Controller => FishOprManager.Instance.GetOprController(Scene_Type);

    static FishManager Fishing => FishManager.Instance;

    public void Init(FishMenuType type, FishSceneType scene_type) => (Menu_Type, Scene_Type) = (type, scene_type);

    public bool IsSettingAuto() => Controller?.Setting_Auto ?? false;

    public void SetGray(bool is_gray)
    {
        if (is_gray) UIGray.SetUIGrayAll(c_button_icon.Transform);
        else UIGray.RecoveryAll(c_button_icon.Transform);
    }

    /// <summary>Asked three times a second.</summary>
    public void ShowReddot() => c_ui_reddot.GameObject.Active = Menu_Type switch
    {
        FishMenuType.EQUIP => Fishing.IsReddotShow(FishReddotType.EQUIP),
        FishMenuType.TANK => Fishing.Has_Lore_News || Fishing.Fish_Tank.CanGetHangupReward(),
        FishMenuType.BOOK => Fishing.IsReddotShow(FishReddotType.BOOK),
        FishMenuType.POOL => Fishing.IsReddotShow(FishReddotType.POOL),
        FishMenuType.FISH_CARD => Fishing.IsReddotShow(FishReddotType.FISH_CARD),
        FishMenuType.OPERATE => Fishing.CanUpgradeOpr() || Fishing.CanUnlockPool(),
        _ => false,
    };

    /// <summary>The reel turns while the switch is on.</summary>
    public void CheckAutoFishAction()
    {
        if (Menu_Type == FishMenuType.SETTING) Get<Animator>()?.Play(IsSettingAuto() ? "fx_UI_Auto" : "idle");
    }

    /// <summary>For the sign of the weather.</summary>
    public void ShowWeather(FishWeather? weather)
    {
        // No weather is looked up as id 0. Without a row the sign keeps the icon and name it had.
        if (FishWeatherConfig.Get(weather?.Id ?? 0) is not { } row) return;
        c_button_icon.Get<Image>().SetImage(IconManager.Instance.GetFishWeather(row.icon));
        c_text_name.Text = row.name;
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.FISH_MATCH_SET_SETTING_AUTO, _ => CheckAutoFishAction());
        // A change made while the sign was disabled was not heard, so the reel is set once from
        // the present state.
        CheckAutoFishAction();
    }

    protected override void _OnClickButton_icon()
    {
        PlayClick();
        switch (Menu_Type)
        {
            case FishMenuType.EQUIP: Fishing.FetchEquipData(() => Open(FishEquipUIDialog.Instance), null); break;
            case FishMenuType.BOOK: Fishing.FetchFishBookList(() => Open(FishBookUIDialog.Instance), null); break;
            case FishMenuType.POOL: Open(FishPoolUIDialog.Instance); break;
            case FishMenuType.SHOP: Open(FishShopUIDialog.Instance); break;
            case FishMenuType.OPERATE: Open(FishOprUIDialog.Instance, Fishing.GetFishOpr(Fishing.Fish_Info.Pool_Id)); break;
            case FishMenuType.FISH_CARD: CardCommonManager.Instance.PullCardData(UserCardType.FISH_MONTHLY, () => Open(FishMonthlyCardUIDialog.Instance)); break;
            case FishMenuType.TANK: Fishing.FetchTankData(_ => Open(FishTankUIDialog.Instance), null); break;
            case FishMenuType.SETTING: _OnClickSetting(); break;
            case FishMenuType.WEATHER: _OnClickWeather(); break;
            case FishMenuType.MATCH_RANK: _OnClickMatchRank(); break;
        }
    }

    protected virtual void _OnClickSetting()
    {
        // Three outcomes, in this order: not open yet gives a tip, switched on is stopped at once,
        // switched off opens the settings.
        if (!Fishing.IsAutoFishOpen()) Prompt.AutoAlert(Lang.Get("AUTO_FISH_OPEN_TIP"));
        else if (IsSettingAuto()) SwitchOff();
        else Open(FishSettingUIDialog.Instance);
    }

    protected virtual void _OnClickWeather() => Fishing.FetchFishchWeather(() => Open(FishWeatherUIDialog.Instance, Scene_Type), null);

    /// <summary>
    /// Empty unless a subclass overrides it, so here a click on this type only sounds.
    /// </summary>
    protected virtual void _OnClickMatchRank() { }

    protected void SwitchOff()
    {
        Controller?.SetSettingAuto();
        Prompt.AutoAlert(Lang.Get("AUTO_FISH_STOP"));
    }

    /// <summary>Only over a hub: it may have been left while the server was asked.</summary>
    protected static void Open(UIDialog? dialog, object? param = null)
    {
        // The hub raises this flag when it is shown and clears it when it hides, so a late reply
        // opens nothing.
        if (Fishing.Show_Fishing_Tips) PopUpManager.Instance.LeadTo(dialog, param);
    }
}
