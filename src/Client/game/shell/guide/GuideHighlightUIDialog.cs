/*
 * Puts one highlight record on the screen at a time. Show looks up the record's control and
 * camera, sizes a frame panel around it, and starts a round or rectangular mask that gets Point as
 * the callback that brings out frame, hand and bubble. EachFrame keeps panel and mask on the
 * control while it moves. A tap lands on the dummy button, which passes it on and, for a CLICK
 * record, ends the step. HideGuide reports the end to the caller's action; StepAside drops that
 * action uncalled.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;
using static GuideConst;

/// <summary>Dims all but one control, frames it, and hands the player's tap on to it. It lies above the dialogs and is none of them.</summary>
public sealed partial class GuideHighlightUIDialog : GuideHighlightUIDialogGen
{
    const string ATLAS = "Assets/Res/BundleRes/Textures/UI/Guide/atlas_Guide.spriteatlas";
    /// <summary>Room between a control and its frame.</summary>
    const float ROOM = 10;

    /// <summary>The glow of a frame's picture, which lies outside the hole.</summary>
    static readonly Vector2 _glow = new(74, 76);

    /// <summary>
    /// StepAside leaves it set, so that HideGuide can still hand it to the end action afterwards.
    /// </summary>
    GuideHighlightConfig? _config;
    Action<GuideHighlightConfig?>? _end_action;
    RectTransform? _highlight_object;
    Camera? _source_camera;
    Vector3 _highlight_position;
    RectMaskControl _rect_mask_ctl = null!;
    CircleMaskControl _circle_mask_ctl = null!;

    /// <summary>The id of the record on the screen; 0 for none.</summary>
    public int Shown_Id => IsShow() ? Record.id : 0;

    GuideHighlightConfig Record => _config!;
    bool IsRound => Record.highlight_sprite == HighlightSprite.CIRCLE;
    /// <summary>Of the control, from the middle of the screen.</summary>
    Vector2 Center => c_panel_highlight.LocalPosition.AsVector2();
    Vector2 Size => new(c_panel_highlight.Width, c_panel_highlight.Height);

    public void Show(int id, Action<GuideHighlightConfig?>? end_action, bool editor_mode)
    {
        // Must come before the new action is stored, since it clears that field.
        StepAside();
        _end_action = end_action;
        var record = GuideConfigAssetManager.Instance?.GetHighlightConfig(id);
        // With an unknown id the former record stays, and the end action receives that one, or
        // null if there was none yet.
        _config = record ?? _config;
        _highlight_object = record is null ? null : GuideUtils.FindControl(record) as RectTransform;
        // Without a control the step ends at once: the end action runs before Show returns.
        if (_highlight_object is null)
        {
            HideGuide();
            return;
        }
        _source_camera = GuideUtils.GetSourceCamera(_highlight_object);
        LayerManager.Instance.AddToLayer(this, LayerType.GUIDE);
        OnShowDialog(null);
        foreach (var button in new[] { c_event_blocker, c_button_continue, c_button_dummy }) button.GameObject.Active = Record.target_type != HighlightTargetType.DISPLAY;
        SetUpArea(_highlight_object);
        SetUpMasks(_highlight_object);
    }

    /// <summary>Ends the step.</summary>
    public void HideGuide()
    {
        // Taken out before StepAside clears it and called last, so an action that shows the next
        // record finds this one already gone.
        var end = _end_action;
        StepAside();
        end?.Invoke(_config);
    }

    /// <summary>Leaves the screen; the step is not taken.</summary>
    public void StepAside()
    {
        _end_action = null;
        if (!IsShow()) return;
        _typing?.Kill();
        _tapping_since = null;
        c_image_mask_rect.GameObject.Active = c_image_mask_circle.GameObject.Active = false;
        OnHideDialog();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        c_spriteatlas_guide.spriteAtlas = LoadAsset<Atlas>(ATLAS);
        (_rect_mask_ctl, _circle_mask_ctl) = (c_image_mask_rect.Get<RectMaskControl>()!, c_image_mask_circle.Get<CircleMaskControl>()!);
    }

    protected override void EachFrame()
    {
        if (!IsShow() || !_highlight_object.IsAlive()) return;
        MoveHand();
        // Place stored this position, so the work is done when the control has moved. Center is
        // read after Place has shifted the panel.
        if (!Record.show_highlight || _highlight_object.Position == _highlight_position) return;
        Place(_highlight_object);
        (IsRound ? _circle_mask_ctl : (SpotlightMask)_rect_mask_ctl).SetCenter(Center);
    }

    protected override void _OnClickButton_dummy()
    {
        // something may have come between since the step last looked
        if (!IsShow() || Record.target_type == HighlightTargetType.DISPLAY || !GuideUtils.StandsFree(_highlight_object)) return;
        var control = _highlight_object!.GameObject;
        if (GuideUtils.IsClickable(control)) UiTouch.Click(control);
        else if (control.GetBelow<ITouchHandler>() is { } handler)
        {
            handler.OnTouchBegan(Vector2.Zero);
            handler.OnTouchEnded(Vector2.Zero);
        }
        if (Record.target_type == HighlightTargetType.CLICK) HideGuide();
    }

    protected override void _OnClickButton_skip()
    {
        // The overlay is not closed here: the manager marks the lesson finished, and ending it
        // calls StepAside, so the step's end action does not run.
        PlayClick();
        GuideManager.Instance.SkipGuideStep();
    }

    void SetUpArea(RectTransform control)
    {
        c_image_highlight.GameObject.Active = Record.show_highlight;
        c_image_highlight.Sprite = c_image_highlight2.Sprite = c_spriteatlas_guide.GetSprite(GuideUtils.GetSpriteName(Record.highlight_sprite));
        c_image_highlight.Mode = c_image_highlight2.Mode = IsRound ? ImageMode.Simple : ImageMode.Sliced;
        (c_image_highlight.RectTransform.CornerLow, c_image_highlight.RectTransform.CornerHigh) = (Record.highlight_offset_min, Record.highlight_offset_max);
        c_panel_highlight.GameObject.Active = false;
        // A size in the record is taken as it stands, without scale or room. Otherwise a 200 by 80
        // control at scale 0.5 gives 100 by 40, and room on both sides makes it 120 by 60.
        var size = Record.highlight_size ?? new Vector2(control.Width, control.Height) * ScaleOf(control) + new Vector2(2 * ROOM);
        GuideUtils.SetSize(c_panel_highlight, size.X, size.Y);
        GuideUtils.SetSize(c_panel_bubble, size.X, size.Y);
        Place(control);
    }

    void Place(RectTransform control)
    {
        _highlight_position = control.Position;
        // Viewport coordinates carry the spot from the control's camera over to the guide camera;
        // without a source camera the zero point is used.
        var point = _source_camera?.WorldToViewport(_highlight_position) ?? default;
        GuideUtils.SetPositionWithViewportPoint(c_panel_highlight, point, GuideUtils.GetRectCenterOffset(control) * ScaleOf(control));
    }

    void SetUpMasks(RectTransform control)
    {
        c_panel_masks.GameObject.Active = Record.show_highlight;
        (c_image_mask_circle.GameObject.Active, c_image_mask_rect.GameObject.Active) = (IsRound, !IsRound);
        // The offsets move the picture's corners, and its glow is taken off again: a 220 by 100
        // panel with offsets (-37, -38) and (37, 38) leaves a hole of 220 by 100.
        var hole = Size + Record.highlight_offset_max - Record.highlight_offset_min - _glow;
        var camera = LayerManager.Instance.GetCamera(LayerType.GUIDE);
        if (!Record.show_highlight) Point();
        else if (IsRound) _circle_mask_ctl.SetCurTarget(control, Rect_Transform, _source_camera, camera, hole.X - 1, Center, Point);
        else _rect_mask_ctl.SetCurTarget(control, Rect_Transform, _source_camera, camera, hole, Center, Point);
    }

    void Point()
    {
        c_panel_highlight.GameObject.Active = true;
        SetUpHand();
        SetUpBubble();
    }

    /// <summary>
    /// A mirrored control has a negative scale; without Abs, one 200 wide at -1 would count as
    /// -200.
    /// </summary>
    static Vector2 ScaleOf(Transform control) => Vector2.Abs(control.WorldScale.AsVector2());
}
