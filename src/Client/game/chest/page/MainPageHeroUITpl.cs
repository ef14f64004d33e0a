/*
 * Runs the hero page: binds the laid-out pieces to their slots, currencies and attributes, and
 * fills them from User and the managers. OnAwake builds what lasts for the page's life,
 * WhenEnabled sets the listeners, OnShow redraws the page, and OnHide ends flights and a running
 * celebration. Changes that come while the page is hidden are not heard, so what a listener draws
 * must be drawn by OnShow as well. The maps filled in BindPieces serve both the update methods and
 * the flights.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>
/// The hero page: the hero, what the hero wears, and the chest. It hears of changes while it is shown, and draws itself anew with
/// each show.
/// </summary>
public sealed partial class MainPageHeroUITpl : MainPageHeroUITplGen
{
    /// <summary>Attributes below it are written in full.</summary>
    const int SHORTENED_FROM = 100_000;
    /// <summary>
    /// The same name plays a clip and asks for its length, so CUT_SCENE_ANIMATION and CHEER must
    /// fit both uses.
    /// </summary>
    const string CUT_SCENE_ANIMATION = "ChestCutScene", HERO_LOOKS_UP = "arrive", CHEER = "Cheer";
    /// <summary>How far the page moves together on short screens.</summary>
    const float SHORT_SHIFT = 30, SHORT_CARD_SHIFT = 80;

    /// <summary>
    /// Filled once in BindPieces. Fly and UpdateEquipmentView index it directly and throw for a
    /// slot without a cell, so a new wearable EquipType needs its cell there.
    /// </summary>
    readonly Dictionary<EquipType, EquipmentItemUITpl> _equipment_map = [];
    readonly Dictionary<MoneyType, MainCurrencyBarUITpl> _money_map = [];
    readonly OrderedDictionary<GameProperty, MainPropertyBarUITpl> _main_property_bars = [];

    AvatarController _avatar_controller = null!;
    Animator _animator = null!;
    /// <summary>
    /// _has_adapt_effect_position stays false until a level-up finds the avatar's place;
    /// _awaits_properties is true while the attribute bars are blank because the properties are not
    /// initialized.
    /// </summary>
    bool _is_first_time = true, _has_adapt_effect_position, _awaits_properties;

    public Vector3 GetFightPowerPosition() => c_effect_pos.Position;

    protected override void OnAwake()
    {
        base.OnAwake();
        _avatar_controller = c_node_avatar.GameObject.AddComponentIfNeeded<AvatarController>();
        _animator = GameObject.GetOrAdd<Animator>();
        MakeFlyingImages();
        FitScreen();
        // Also gives each HeroPageFunctionUITpl its function, which must be there before that
        // component registers itself in WhenStarted.
        BindPieces();
        BuildMenus();
    }

    protected override void WhenStarted()
    {
        FuncUnlockManager.Instance.Register(FunctionType.TITLE, c_panel_title.GameObject);
        RegisterMenus();
        if (LoginManager.Instance.Is_New_User) GuideUtils.Raise(GuideEvent.NewUser);
    }

    protected override void WhenEnabled()
    {
        ListenToChanges();
        ListenForMenus();
        ListenForPreview();
        t_main_chest.RegisterEvent();
        t_main_task.RegisterEvent();
        // StopFlights leaves these entries behind; one kept here would make the next flight under
        // its key count as having cut another short.
        _is_flying_dic.Clear();
        StartSurvey();
    }

    protected override void OnShow()
    {
        base.OnShow();
        UpdateEquipmentView(null);
        UpdateMoney(null);
        // Draws the title and the attributes too.
        UpdateLevel();
        UpdateName(null);
        t_main_chest.InitView(UserEquipmentManager.Instance.HaveCandidateEquipment());
        t_main_task.InitView();
        // A gift may have begun to wait while the page was hidden and deaf to the event, so it is
        // announced again.
        if (GiftOnlineManager.Instance.Waiting is not null) ClientEventManager.Instance.Update(ClientEventDef.SHOW_GIFT_ONLINE);
        PlayCutScene();
        UpdateFightPower(null);
        UpdateMenus();
        UpdatePreview();
    }

    /// <summary>After an arrival some features tell their share later than others.</summary>
    protected override void EachFrame()
    {
        // UpdateProperties clears the flag once the manager is initialized, so this draws one time
        // and then rests.
        if (_awaits_properties && User.Instance.Property_Manager is { Is_Initialized: true }) UpdateProperties(null);
    }

    protected override void OnHide()
    {
        // Slots whose flights are stopped are not redrawn here; the next OnShow does that.
        StopFlights();
        EndCelebration();
        base.OnHide();
    }

    /// <summary>
    /// Takes data only to fit the listeners, and redraws all slots whatever it holds. A boxed
    /// EquipType ends up here too; only an argument typed as EquipType picks the overload for one
    /// slot.
    /// </summary>
    public void UpdateEquipmentView(object? data)
    {
        foreach (var slot in _equipment_map.Keys) UpdateEquipmentView(slot);
    }

    public void UpdateEquipmentView(EquipType slot) => _equipment_map[slot].UpdateView(slot, true, true, false);

    public void UpdateProperties() => UpdateProperties(null);

    protected override void _OnClickButton_detail()
    {
        base._OnClickButton_detail();
        PopUpManager.Instance.AddPopUp(PropertyDetailUIDialog.Instance);
    }

    protected override void _OnClickButton_portrait()
    {
        base._OnClickButton_portrait();
        PopUpManager.Instance.AddPopUp(UserInfoUIDialog.Instance);
    }

    protected override void _OnClickButton_fashion()
    {
        PlayClick();
        FashionAttireUIDialog.Open();
    }

    void ListenToChanges()
    {
        // The slot is not redrawn at once: FlyEquipment leaves that to the landing, unless no
        // image has the change's key.
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_CHANGE, FlyEquipment);
        ListenWhileEnabled(ClientEventDef.UPDATE_USER_MONEY, UpdateMoney);
        ListenWhileEnabled(ClientEventDef.UPDATE_USER_EXP, UpdateTitle);
        ListenWhileEnabled(ClientEventDef.UPDATE_USER_LEVEL, OnLevelUp);
        ListenWhileEnabled(ClientEventDef.USER_PROPERTY_CHANGE, UpdateProperties);
        ListenWhileEnabled(ClientEventDef.USER_RENAME, UpdateName);
        ListenWhileEnabled(ClientEventDef.CHANGE_TITLE_NEW, UpdateTitle);
        ListenWhileEnabled(ClientEventDef.UPGRADE_TITLE, OnTitleUpgrade);
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_SET_NEW_MARK, x => SetNew(x, true));
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_REMOVE_NEW_MARK, x => SetNew(x, false));
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_PULL_TRANS_INFO_SUCCESS, UpdateEquipmentView);
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_CHANGE_TRANS_SUCCESS, UpdateEquipmentView);
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_CHANGE_VIEW, UpdateEquipmentView);
        ListenWhileEnabled(ClientEventDef.HERO_PAGE_SHOW_AVATAR, _ => AvatarFieldManager.Standing?.GameObject.SetActiveIfNeeded(true));
        ListenWhileEnabled(ClientEventDef.FIGHT_POWER_UPDATE, UpdateFightPower);
        // Not tied to titles alone; OnRewardShown acts only while a title upgrade waits for its
        // rewards.
        ListenWhileEnabled(ClientEventDef.GET_REWARD_FINSH, OnRewardShown);
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_REFRESH_ALL_EQUIPMENT, UpdateEquipmentView);
    }

    void BindPieces()
    {
        foreach (var (slot, place) in new (EquipType, EquipmentItemUITpl)[]
        {
            (EquipType.MAIN_WEAPON, t_equipmentitem_main_weapon), (EquipType.VICE_WEAPON, t_equipmentitem_vice_weapon), (EquipType.HELMET, t_equipmentitem_helmet),
            (EquipType.GLOVES, t_equipmentitem_gloves), (EquipType.CLOTHES, t_equipmentitem_clothes), (EquipType.NECKLACE, t_equipmentitem_necklace),
            (EquipType.BELT, t_equipmentitem_belt), (EquipType.EARRINGS, t_equipmentitem_earrings), (EquipType.SHOES, t_equipmentitem_shoes), (EquipType.RING, t_equipmentitem_ring),
        }) _equipment_map[slot] = place;

        // Only these two currencies have a bar; UpdateMoney treats boxes and partner contracts
        // apart.
        _money_map[MoneyType.Diamond] = t_currencybar_diamond;
        _money_map[MoneyType.Coin] = t_currencybar_gold;

        foreach (var (property, place) in new (GameProperty, MainPropertyBarUITpl)[]
        {
            (GameProperty.SPEED, t_mainpropertybar_speed), (GameProperty.HP, t_mainpropertybar_hp),
            (GameProperty.ATTACK, t_mainpropertybar_attack), (GameProperty.DEFENSE, t_mainpropertybar_defense),
        }) _main_property_bars[property] = place;

        foreach (var (function, place) in new (FunctionType, HeroPageFunctionUITpl)[]
        {
            (FunctionType.TITLE, t_pagefunction_title), (FunctionType.WINGS, t_pagefunction_wings), (FunctionType.MOUNT, t_pagefunction_mount),
            (FunctionType.PARTNER, t_pagefunction_partner), (FunctionType.GEM, t_pagefunction_gem), (FunctionType.RELICS, t_pagefunction_relics),
            (FunctionType.GODDESS, t_pagefunction_goddess),
        }) place.Init(function);
    }

    /// <summary>Short screens have less room between hero and chest. The title stays: the experience bar hangs on it.</summary>
    void FitScreen()
    {
        if (DeviceUtils.IsHighAspectDevice()) return;
        c_bottom_view.AnchoredPosition = c_bottom_view.AnchoredPosition with { Y = 0 };
        // The shifts add to the present position, a y of 100 becoming 130 here, so FitScreen must
        // run just once.
        foreach (var part in new Component[] { c_image_bgeffect, c_panel_equip, c_panel_fight_power, c_panel_property, c_panel_function, c_button_fashion }) Shift(part, SHORT_SHIFT);
        foreach (var part in new Component[] { c_main_task, c_button_func_preview, c_panel_lb_menu, c_panel_rb_menu }) Shift(part, SHORT_CARD_SHIFT);

        static void Shift(Component part, float up) => part.RectTransform.AnchoredPosition += new Vector2(0, up);
    }

    void UpdateName(object? _) => (c_text_name.Text, c_text_server.Text) = (User.Instance.Name, User.Instance.Entry_Name);

    void UpdateLevel()
    {
        c_text_level.Text = Lang.Get("LEVEL_DESC", "{level}", User.Instance.Level);
        UpdateTitle(null);
        UpdateProperties(null);
    }

    /// <summary>One currency, or all.</summary>
    void UpdateMoney(object? data)
    {
        // With Coin only the gold bar is redrawn, with null both; a type without a bar changes
        // neither.
        foreach (var (type, bar) in _money_map)
            if (data is null || data is MoneyType changed && changed == type) bar.UpdateView(type, false);
        if (data is MoneyType.NormalPartnerContract or MoneyType.AdvancePartnerContract) PartnerManager.Instance.CheckReddot();
        // Boxes are shown by the chest and not by a bar, so it has to be told separately.
        if (data is null or MoneyType.Box) t_main_chest.UpdateMoney();
    }

    void UpdateTitle(object? _) => t_panel_title.UpdateView();

    void UpdateFightPower(object? _) => c_text_fight_power.Text = User.Instance.Fight_Power_String;

    void UpdateProperties(object? _)
    {
        // Without a manager nothing is drawn, and _awaits_properties stays as it was.
        if (User.Instance.Property_Manager is not { } hero) return;
        // Set before the loop, which goes by it: until the properties are ready the bars are blank
        // rather than showing an incomplete sum, and EachFrame tries again.
        _awaits_properties = !hero.Is_Initialized;
        foreach (var (property, bar) in _main_property_bars)
            bar.UpdateViewString(_awaits_properties ? "" : FightPowerUtil.FormatNumber(hero.GetBaseProperty(property), 2, false, LanguageType.EN, SHORTENED_FROM));
    }

    void SetNew(object? slot, bool is_new)
    {
        // Data that is no EquipType, null included, or a slot without a cell is ignored.
        if (slot is EquipType type && _equipment_map.TryGetValue(type, out var cell)) cell.SetNew(is_new);
    }

    void OnLevelUp(object? _)
    {
        UpdateLevel();
        // The place is worked out once and kept. If no avatar field stands or ToLocal fails, the
        // effect plays where it is and the next level-up tries again.
        if (!_has_adapt_effect_position && AvatarFieldManager.Standing is { } field
            && ((RectTransform)c_c_effect_levelup.Parent!).ToLocal(field.GetAvatarScreenPoint(), LayerManager.Instance.GetCamera(LayerType.SCENE), out var place))
        {
            c_c_effect_levelup.AnchoredPosition = place;
            _has_adapt_effect_position = true;
        }
        ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.UI_ShengJiGuangXiao01, c_c_effect_levelup, Vector3.Zero);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.ROLE_LEVEL_UP, false, 1, 0);
        c_text_level_up.Text = Lang.Get("UI_LEVEL_REACHED", "{level}", User.Instance.Level);
        c_panel_level_up.Get<Animator>().Play(CHEER, 0f, 0);
        ScreenGate.Instance.Hold(c_panel_level_up.Get<Animator>().GetClipLength(CHEER));
    }

    /// <summary>Once in the page's life. All that comes after the arrival waits for its end.</summary>
    void PlayCutScene()
    {
        if (!_is_first_time) return;
        // OnShow calls this each time; the flag lets just the first call through.
        _is_first_time = false;
        _animator.Play(CUT_SCENE_ANIMATION);
        // The gate and the routine below use the same length, so CUT_SCENE_COMPLETE comes about
        // when the hold runs out.
        ScreenGate.Instance.Hold(_animator.GetClipLength(CUT_SCENE_ANIMATION));
        AvatarFieldManager.Standing?.Play(HERO_LOOKS_UP);
        // Started on CoroutineRunner and not on the page, with a static Complete, so the event
        // does not depend on the page staying shown.
        CoroutineRunner.Instance?.StartRoutine(Complete(_animator.GetClipLength(CUT_SCENE_ANIMATION)));

        static IEnumerator Complete(float length)
        {
            yield return Wait.Seconds(length);
            ClientEventManager.Instance.Update(ClientEventDef.CUT_SCENE_COMPLETE);
        }
    }
}
