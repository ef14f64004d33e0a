/*
 * Plays one change of the fight power. ScrollNumber ends an earlier run, draws the starting state,
 * joins the effect layer and starts Roll. Roll waits, slides the difference away and starts the
 * number scrolling; the end of the scroll starts Rest, which waits once more and calls the
 * callback. _sequence links these steps: while it is set a run is in progress, Clear can stop it,
 * and LateFrame lets the manager follow the dialogs.
 */
using System;
using System.Collections;
using System.Globalization;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The fight power rolling from its old to its new value. What it gained or lost stands left of it, where the page is free, and slides behind it when the number starts to roll.</summary>
public sealed class FightPowerUITpl : FightPowerUITplGen
{
    /// <summary>
    /// The manager adds this to the roll's duration when it holds the screen gate: a duration of 1
    /// gives 1.8, which leaves out the rest at the end.
    /// </summary>
    public const float DELAY_MOVE_TO_HIDE_TIME = 0.8f;
    const float RIGHT_MOVE_TO_HIDE_TIME = 0.8f, HIDE_SCROLL_NUMBER_TIME = 1;

    static readonly object _delay = Wait.Seconds(DELAY_MOVE_TO_HIDE_TIME), _rest = Wait.Seconds(HIDE_SCROLL_NUMBER_TIME);

    Image[] _list_numbers = [];
    CanvasGroup _fade_canvas_group = null!;
    Tween? _move_tween, _fade_tween;
    /// <summary>
    /// Stays set from ScrollNumber to the end of Rest, also while the number scrolls and Roll
    /// itself has finished.
    /// </summary>
    Routine? _sequence;
    Action? _after_scroll_callback;

    protected override void OnAwake()
    {
        base.OnAwake();
        _list_numbers = [c_num_1, c_num_2, c_num_3, c_num_4, c_num_5, c_num_6, c_num_7, c_num_8, c_num_9, c_num_10, c_num_11, c_num_12, c_num_13];
        _fade_canvas_group = c_root_fight_power.GameObject.AddComponentIfNeeded<CanvasGroup>();
    }

    protected override void LateFrame()
    {
        if (_sequence is not null) FightPowerNumberManager.Instance.FollowDialogs();
    }

    public void ScrollNumber(long origin_num, long target_num, float duration, int scroll_count, bool show_symbol, Vector3 world_position, Action? after_scroll_callback)
    {
        // Nothing is shown and the callback is not called when there is no change.
        if (origin_num == target_num) return;
        // Stops the routine and tweens of an earlier run, which would otherwise go on moving and
        // fading the new one.
        Clear();
        UpdateNumber(origin_num, target_num, show_symbol);
        UpdateFightPower(origin_num, target_num);
        LayerManager.Instance.AddToLayer(this, LayerType.EFFECT);
        // A world position, set after the cell has joined its layer so that the new parent cannot
        // shift it.
        Transform.Position = world_position;
        _after_scroll_callback = after_scroll_callback;
        _sequence = CoroutineRunner.Instance?.StartRoutine(Roll(origin_num, target_num, duration, scroll_count));
    }

    public void UpdateNumber(long origin_num, long target_num, bool show_symbol)
    {
        t_commonnumberuitpl.UpdateView(origin_num, target_num, show_symbol, CommonNumberColor.Yellow);
        t_commonnumberuitpl.Clear();
    }

    /// <summary>Shows the difference, green or red, left of the number.</summary>
    public void UpdateFightPower(long origin_num, long target_num)
    {
        var change = target_num - origin_num;
        c_image_up.GameObject.SetActiveIfNeeded(change >= 0);
        c_image_down.GameObject.SetActiveIfNeeded(change < 0);
        var text = change.ToString(CultureInfo.InvariantCulture);
        // The text brings its own minus: -1234 fills five pictures, the first of them "red_-". A
        // gain has no plus. Pictures past the end are switched off, since a reused cell may have
        // shown a longer number.
        for (var i = 0; i < _list_numbers.Length; i++)
        {
            _list_numbers[i].GameObject.SetActiveIfNeeded(i < text.Length);
            if (i < text.Length) _list_numbers[i].SetImage(IconManager.Instance.GetNumber((change < 0 ? "red_" : "green_") + text[i]));
        }
        // Half the number's width to the left: 200 wide gives -100. The width comes from the
        // number control, so UpdateNumber has to run before this.
        MoveTo(c_root_mask.Transform, t_commonnumberuitpl.GetRootWidth(true) * -0.5f);
        // The last run slid the row away by its own width; this brings it back.
        MoveTo(c_root_fight_power.Transform, 0);
    }

    public void Clear()
    {
        // Stopping a run this way does not call its callback.
        if (_sequence is not null) CoroutineRunner.Instance?.StopRoutine(_sequence);
        _move_tween?.Kill();
        _fade_tween?.Kill();
        (_sequence, _move_tween, _fade_tween) = (null, null, null);
        _fade_canvas_group.Alpha = 1;
    }

    IEnumerator Roll(long origin_num, long target_num, float duration, int scroll_count)
    {
        yield return _delay;
        var row = (RectTransform)c_root_fight_power.Transform;
        // The digits have just been switched on or off, and the width read in the next step must
        // already fit them.
        row.RebuildNow();
        _move_tween = Tween.MoveX(row, row.Rect.Width, RIGHT_MOVE_TO_HIDE_TIME);
        _fade_tween = Tween.Fade(_fade_canvas_group, 0, RIGHT_MOVE_TO_HIDE_TIME);
        yield return null;
        // Roll ends here. The scroll's own callback carries on and stores Rest in _sequence, so
        // Clear can stop that part as well.
        t_commonnumberuitpl.StartScroll(origin_num, target_num, duration, scroll_count, () => _sequence = CoroutineRunner.Instance?.StartRoutine(Rest()));
    }

    IEnumerator Rest()
    {
        yield return _rest;
        // Emptied before the callback, because the manager's callback calls Clear, which would
        // otherwise stop the routine that is still running.
        _sequence = null;
        _after_scroll_callback?.Invoke();
    }

    static void MoveTo(Transform place, float x) => place.LocalPosition = place.LocalPosition with { X = x };
}
