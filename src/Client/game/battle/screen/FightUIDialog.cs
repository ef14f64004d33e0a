using System;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>
/// The screen over a replay. Opening it with a <see cref="FightParam"/> plays the fight; the result dialog closes it, and that
/// ends the fight.
/// </summary>
public sealed partial class FightUIDialog : FightUIDialogGen
{
    const int X2_OPEN_ADVENTURE_ID = 103, SKIP_ENABLE_ROUND = 3;
    const string KEY_X2_ONOFF = "x2_onoff";
    /// <summary>The field is drawn this far below the screen, a highlighted unit as far above.</summary>
    const float CAMERA_STEP = 0.1f;

    Camera? _ui_camera;

    public FightFieldManger? Fight_Field { get; private set; }

    static string Speed_Key => User.Instance.GetLocalSaveKey(KEY_X2_ONOFF);

    int Rounds_Until_Skip => SKIP_ENABLE_ROUND - (Fight_Field?.GetTotalRoundId() ?? 0);

    bool Can_Skip => Rounds_Until_Skip <= 0 || CardPrivilegeManager.Instance.IsYearCard();

    (FightEventType Type, Action<FightEvent> Listener)[] Fight_Listeners => field ??=
    [
        .. Numbers.Listeners, (FightEventType.DIE, OnUnitDie), (FightEventType.REVIVE, OnUnitRevive),
        (FightEventType.PLAY_SKILL, OnPlaySkill), (FightEventType.HP_CHANGE, OnUnitHpChange),
    ];

    public override bool Has_Own_Music => true;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_ige_mask.GameObject.Active = false;
        if (param is not FightParam fight) return;
        FightUnitHpBarPool.Instance.Despawn(_hp_bars);
        _ui_camera = PopUpManager.Instance.GetCamera(this);
        UpdateTitle(fight);
        SoundManager.Instance.PlayBgMusic(SoundNameConfig.Instance.FIGHT_BGM, false, true, 1, 0);
        SoundManager.Instance.PlaySound("round_start.opus", false, 1, 0);
        RegisterEvent(); // first: the fight may begin, or even end, while it is started
        Fight_Field = FightFieldManger.Instance;
        FightManager.Instance.StartFight(fight, ChooseTimeScale(fight));
        if (Fight_Field is null) return;
        _SetFightCameraDepth(Fight_Field);
        foreach (var (type, listener) in Fight_Listeners) FightManager.Instance.AddListener(type, listener);
        c_button_skip.GameObject.Active = true;
        OnUpdateRound(null);
        UpdateX2OnOff();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _ClearPauseFightSkillEffect();
        FightUnitHpBarPool.Instance.Despawn(_hp_bars);
        FightManager.Instance.ExitFight(); // takes all listeners off the fight's bus
    }

    /// <summary>Where a point of the field is seen, as a point of the panel that holds bars and numbers.</summary>
    public Vector2 WorldPointToAnchoredPosition(Vector3 world) =>
        Fight_Field?.Camera is { } camera && c_panel_field.RectTransform.ToLocal(camera.WorldToScreen(world), _ui_camera, out var local) ? local : default;

    protected override void _OnClickButton_x1()
    {
        PlayClick();
        if (AdventureManager.Instance.IsPass(X2_OPEN_ADVENTURE_ID)) SwitchSpeed();
        else if (AdventureConfig.Get(X2_OPEN_ADVENTURE_ID) is { } stage) Prompt.AutoAlert(Lang.Get("ADVENTURE_CHAPTER_LIMIT", "{param}", stage.name));
    }

    protected override void _OnClickButton_x2()
    {
        PlayClick();
        SwitchSpeed();
    }

    protected override void _OnClickButton_skip()
    {
        PlayClick();
        if (Can_Skip || Fight_Field?.IsGetStuck() == true) Skip();
        else Prompt.AutoAlert(Lang.Get("SKIP_ENABLE_ROUND", "{round}", SKIP_ENABLE_ROUND));
    }

    protected override void _OnClickBtn_FullScreen_Skip()
    {
        if (!Can_Skip) return;
        PlayClick();
        Skip();
    }

    /// <summary>The fight in which double speed is won shows it, unless the player has chosen before.</summary>
    static int ChooseTimeScale(FightParam fight)
    {
        var just_won = fight.Report.module_type == ModuleType.FB && AdventureManager.Instance.Last_Adventure == X2_OPEN_ADVENTURE_ID;
        if (just_won && !EncryptLocalSave.HasKey(Speed_Key)) EncryptLocalSave.SetInt(Speed_Key, 1);
        return EncryptLocalSave.GetInt(Speed_Key, 0) > 0 ? 2 : 1;
    }

    void RegisterEvent()
    {
        ListenWhileShown(ClientEventDef.FIGHT_UPDATE_WAVE, OnUpdateRound);
        ListenWhileShown(ClientEventDef.FIGHT_UPDATE_ROUND, OnUpdateRound);
        ListenWhileShown(ClientEventDef.FIGHT_UNIT_GROUP_CHANGE, InitHpBar);
    }

    /// <summary>In the space rift the boss's bar stands there.</summary>
    void UpdateTitle(FightParam fight)
    {
        c_panel_title.GameObject.Active = fight.Report.module_type != ModuleType.SPACE_RIFT;
        c_text_title.Text = fight.Title;
    }

    void _SetFightCameraDepth(FightFieldManger field)
    {
        var depth = _ui_camera?.Depth ?? 0;
        field.Camera?.Depth = depth - CAMERA_STEP;
        field.Camera_HighLight?.Depth = depth + CAMERA_STEP;
    }

    void OnUpdateRound(object? _)
    {
        c_text_round.Text = Lang.Get("ROUND", "{round}", Fight_Field?.GetRoundText());
        foreach (var bar in _hp_bars.Values) bar.UpdateBuff();
        _UpdateSkipTipsArea();
    }

    /// <summary>The button over the whole screen always catches taps: the dark below it would close the fight.</summary>
    void _UpdateSkipTipsArea()
    {
        c_text_skiptips.Text = Can_Skip ? Lang.Get("CLICK_SKIP_BUTTON_SKIP") : Lang.Get("REMAIN_ROUND_CAN_SKIP", "{round}", Rounds_Until_Skip);
        c_btn_fullscreen_skip.Interactable = Can_Skip;
    }

    internal void Skip()
    {
        _ClearPauseFightSkillEffect();
        Fight_Field?.Skip();
    }

    void SwitchSpeed()
    {
        if (Fight_Field is not { } field) return;
        var doubled = field.Time_Scale < 2;
        field.Time_Scale = doubled ? 2 : 1;
        EncryptLocalSave.SetInt(Speed_Key, doubled ? 1 : 0);
        EncryptLocalSave.Save();
        UpdateX2OnOff();
    }

    void UpdateX2OnOff()
    {
        var doubled = Fight_Field?.Time_Scale > 1;
        (c_button_x1.GameObject.Active, c_button_x2.GameObject.Active) = (!doubled, doubled);
    }
}
