/*
 * Turns the controller's notices into buttons, needle bar and award card, and passes the player's
 * clicks back to it. WhenEnabled subscribes to the notices of the scene: start offers the cast,
 * cursor runs and then judges the bar, award opens the card. The controller's _Cursor_Id is shared
 * state: Strike or Judge writes the colour there. The subclass for ordinary pools adds a hint that
 * lasts until a cast, and a small component lets a button fire on press.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>
/// Where the player takes part in a cast. Each of its three steps has two buttons: the round one, and the open water. It shows what
/// the controller announces and decides nothing.
/// </summary>
public class FishingOprUITpl : FishingOprUITplGen
{
    static readonly IReadOnlyDictionary<CursorColorType, (DamageNumberType Word, string Chime)> _cursor_effect_map = new Dictionary<CursorColorType, (DamageNumberType, string)>
    {
        [CursorColorType.Red] = (DamageNumberType.FISH_PERFECT, "fish_perfect.opus"),
        [CursorColorType.Blue] = (DamageNumberType.FISH_GREAT, "fish_great.opus"),
        [CursorColorType.Green] = (DamageNumberType.FISH_GOOD, "fish_good.opus"),
    };

    /// <summary>
    /// In order of level: index 0 holds the bar of level 1.
    /// </summary>
    readonly List<FishCursorUITpl> _cursor_tpl_list = [];
    /// <summary>
    /// The bar of the present cast; null until the first cursor notice that shows one.
    /// </summary>
    FishCursorUITpl? _cursor_ui_tpl;
    FishingAwardUITpl _award_ui_tpl = null!;

    /// <summary>For the hub's show hook: all is hidden until the controller speaks.</summary>
    public void UpdateButton()
    {
        ShowPair(c_button_fishing1, c_button_fishing2, false);
        ShowPair(c_button_cursor1, c_button_cursor2, false);
        OnShowButtonAward(false);
        c_node_cursor_tip.GameObject.Active = c_fish_tips.GameObject.Active = c_auto_fish_tips.GameObject.Active = false;
        foreach (var bar in _cursor_tpl_list) bar.GameObject.Active = false;
        _award_ui_tpl.SetActive(false);
    }

    /// <summary>Not while the rod fishes by itself: they would do nothing.</summary>
    public void OnShowButtonAward(bool is_shown) => ShowPair(c_button_award1, c_button_award2, is_shown && _GetFishingOpr()?.Is_Auto != true);

    /// <summary>
    /// A subclass that overrides this changes the controller, the notices and the scene of the bars
    /// together, as all three are chosen by it.
    /// </summary>
    protected virtual FishSceneType _GetFishSceneType() => FishSceneType.FishMain;

    protected FishingOprStateController? _GetFishingOpr() => FishOprManager.Instance.GetOprController(_GetFishSceneType());

    protected virtual FishingAwardUITpl _BindAwardUI(GameObject card) => card.AddComponentIfNeeded<FishingAwardUITpl>();

    /// <summary>The pool whose spot chooses the bar.</summary>
    protected virtual int _GetHookPoolId() => FishManager.Instance.Hook_Info.Pool_ID;

    protected virtual bool _WantsFishingTips() => false;

    protected void _ShowFishingTips() => c_fish_tips.GameObject.Active = _WantsFishingTips();

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var bar in new[] { t_node_cursor1, t_node_cursor2, t_node_cursor3, t_node_cursor4 })
        {
            _cursor_tpl_list.Add(bar);
            bar.Scene_Type = _GetFishSceneType();
            // Count is read after Add, so the bars get levels 1 to 4.
            bar.SetLevel(_cursor_tpl_list.Count);
        }
        _award_ui_tpl = _BindAwardUI(c_award_tpl.GameObject);
        _award_ui_tpl.Init(this);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        var notices = FishNotices.Of(_GetFishSceneType());
        // A notice shows its buttons only when it carries true; null or anything else hides them.
        ListenWhileEnabled(notices.Start, x => _OnStartShow(x is true));
        ListenWhileEnabled(notices.Cursor, x => _OnCursorShow(x is true));
        ListenWhileEnabled(notices.Award, _ => _award_ui_tpl.SetActive(true));
        ListenWhileEnabled(notices.Award_Button, x => _OnShowButtonAward(x is true));
        foreach (var key in notices.Paid) ListenWhileEnabled(key, _OnSellFishReward);
    }

    protected override void _OnClickButton_fishing1() => Cast();

    protected override void _OnClickButton_fishing2() => Cast();

    protected override void _OnClickButton_cursor1() => Strike();

    protected override void _OnClickButton_cursor2() => Strike();

    protected override void _OnClickButton_award1() => ShowCatch();

    protected override void _OnClickButton_award2() => ShowCatch();

    static void ShowPair(Button round, Button water, bool is_shown) => round.GameObject.Active = water.GameObject.Active = is_shown;

    void Cast()
    {
        PlayClick();
        // Without a controller, or when its check fails, the click only sounds.
        if (_GetFishingOpr() is { } controller && controller.CheckClickFishingStart(true)) controller.OnClickFishingStart();
    }

    /// <summary>Once: it comes when the finger goes down, and may come again when it lifts.</summary>
    void Strike()
    {
        // The first strike writes the colour under the needle as the id. Once that is 1 or more, a
        // repeat returns before the sound, and the judged colour stays.
        if (_GetFishingOpr() is not { _Cursor_Id: < 1 } controller || _cursor_ui_tpl is null) return;
        PlayClick();
        controller._Cursor_Id = (int)_cursor_ui_tpl.GetCursorColorType();
    }

    void ShowCatch()
    {
        PlayClick();
        // A missing controller gives null, not false, so the card stays shut then too.
        if (_GetFishingOpr()?.Is_Auto == false) _award_ui_tpl.SetActive(true);
    }

    /// <summary>The card goes with its fish, whoever has taken it off the hook.</summary>
    void _OnShowButtonAward(bool is_shown)
    {
        // The public method moves only the buttons, so closing the card can bring them back while
        // the fish still hangs; a notice of false closes the card as well.
        OnShowButtonAward(is_shown);
        if (!is_shown) _award_ui_tpl.SetActive(false);
    }

    void _OnStartShow(bool is_shown)
    {
        ShowPair(c_button_fishing1, c_button_fishing2, is_shown);
        _ShowFishingTips();
        c_auto_fish_tips.GameObject.Active = _GetFishingOpr()?.Is_Auto ?? false;
    }

    void _OnCursorShow(bool is_shown)
    {
        ShowPair(c_button_cursor1, c_button_cursor2, is_shown);
        // True picks the bar and starts it; false ends the step and judges the needle.
        if (is_shown) _UpdateCursorLevel().Show();
        else Judge();
    }

    FishCursorUITpl _UpdateCursorLevel()
    {
        var level = FishManager.Instance.GetFishOpr(_GetHookPoolId()).Level;
        // Level 1 takes index 0 and level 4 index 3; 0 or 5 falls back to the first bar.
        return _cursor_ui_tpl = _cursor_tpl_list[level >= 1 && level <= _cursor_tpl_list.Count ? level - 1 : 0];
    }

    /// <summary>A needle that nobody has stopped counts where it stands.</summary>
    void Judge()
    {
        if (_GetFishingOpr() is not { } controller || _cursor_ui_tpl is null) return;
        // A strike has already set the id and is kept; otherwise the present colour is written for
        // the controller too.
        if (controller._Cursor_Id < 1) controller._Cursor_Id = (int)_cursor_ui_tpl.GetCursorColorType();
        _cursor_ui_tpl.Linger();
        c_node_cursor_tip.GameObject.Active = true;
        // A colour without an entry in the map earns neither word nor chime, but its id stays set.
        if (!_cursor_effect_map.TryGetValue((CursorColorType)controller._Cursor_Id, out var praise)) return;
        DamageNumberManager.Instance.PopDamageNumber(praise.Word, c_node_cursor_tip);
        SoundManager.Instance.PlaySound(praise.Chime, false, 1, 0);
    }

    void _OnSellFishReward(object? data)
    {
        // Shows only the first thing; an empty list or other data is ignored.
        if (data is List<ThingBase> and [var price, ..]) DamageNumberManager.Instance.PopThing(price, c_node_shell_reward);
    }
}

/// <summary>At the ordinary pools, where a hint stands until the first cast.</summary>
public sealed class FishOprUITpl : FishingOprUITpl
{
    bool _show_fishing_tip;

    protected override bool _WantsFishingTips() => _show_fishing_tip && _GetFishingOpr() is { Is_Auto: false } controller && controller.CheckClickFishingStart(false);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Set anew at each enabling, so the hint can return when the hub is shown again.
        _show_fishing_tip = true;
        ListenWhileEnabled(ClientEventDef.FISH_AFTER_SWITCH_STATE, _OnAfterSwitchState);
    }

    void _OnAfterSwitchState(object? _)
    {
        if (_GetFishingOpr() is not { } controller) return;
        // Cleared before the redraw below, so the hint vanishes with the same event.
        if (controller.Operate_State is FishingState.FISHING_START or FishingState.FISHING_GAIN) _show_fishing_tip = false;
        _ShowFishingTips();
        c_auto_fish_tips.GameObject.Active = controller.Is_Auto;
    }
}

/// <summary>Lets a button act when the finger goes down, where every hundredth of a second counts.</summary>
public sealed class ClickOnPress : Component, IPointerHandler
{
    public PointerKinds Handles => PointerKinds.Press;

    public void OnPointer(PointerEvent e)
    {
        // Runs the same handlers as a normal click, which may follow on release; Strike guards
        // itself against that.
        if (e.Step == PointerStep.Down) Get<Button>()?.Clicked?.Invoke();
    }
}
