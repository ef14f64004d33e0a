/*
 * Plays one short message and then returns itself to AutoAlertPool. The caller sets the text and
 * calls AlertNextOne, which registers the flow as the current one and makes it visible. OnShow
 * resets the node, scales it up and starts the routine that moves and fades it. The end of the
 * move, or AutoAlertPool.HideCurrent before that, calls AddToHide; OnHide then gives the flow back
 * and clears Current_Flow.
 */
using System;
using System.Collections;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A message that grows in over everything, rises, fades and is gone after two seconds.</summary>
public sealed class AutoAlertUIFlow : AutoAlertUIFlowGen
{
    const float RISE = 180, WIDEST_TEXT = 480;

    static readonly Wait _growing = Wait.Seconds(0.5f), _rising = Wait.Seconds(1);

    CanvasGroup _canvas_group = null!;
    LayoutItem _text_room = null!;
    Tween? _scale_tween;
    Routine? _auto_hide;
    float _anchored_position_y;
    Color _text_msg_default_color;

    protected override void OnAwake()
    {
        base.OnAwake();
        _canvas_group = c_root_node.GameObject.GetOrAdd<CanvasGroup>();
        _text_room = c_text_msg.GameObject.GetOrAdd<LayoutItem>();
        // The resting height is noted once, before any message has moved the node. ResetAll and
        // the rise both start from it, so reuse doesn't let the message creep upwards.
        _anchored_position_y = c_root_node.AnchoredPosition.Y;
        _text_msg_default_color = c_text_msg.Color;
        AutoAlertPool.Instance.SetTemplatePrefab(GameObject);
    }

    public void SetText(string text, AlertType type, Color color)
    {
        c_text_msg.Text = c_text_msg_value.Text = text;
        var plain = type == AlertType.TEXT;
        c_text_msg.GameObject.SetActiveIfNeeded(plain);
        c_node_withicon.GameObject.SetActiveIfNeeded(!plain);
        if (!plain)
        {
            c_text_msg_type.Text = Lang.Get("GET_ITEM_PREFIX") + Lang.Get("ITEM_NAME_" + type);
            return;
        }
        // Short texts keep their own width and long ones are held to the limit: 300 stays 300, 700
        // becomes 480.
        _text_room.PreferredWidth = Math.Min(c_text_msg.PreferredWidth, WIDEST_TEXT);
        // A default Color has four zero channels and means that none was given, so the layout's
        // colour is used. Opaque black has an alpha of 1 and does count as given.
        var given = color.R * color.R + color.G * color.G + color.B * color.B + color.A * color.A >= 9.9999994e-11f;
        c_text_msg.Color = given ? color : _text_msg_default_color;
    }

    public void AlertNextOne()
    {
        AutoAlertPool.Instance.Current_Flow = this;
        LayerManager.Instance.AddToLayer(this, LayerType.TIPS);
        SetVisible(true);
    }

    public void AddToHide()
    {
        LayerManager.Instance.AddToLayer(this, LayerType.HIDE);
        SetVisible(false);
    }

    protected override void OnShow()
    {
        ResetAll();
        _scale_tween = Tween.Scale(c_root_node, Vector3.One, 0.5f).With(Ease.InOutBack);
        _auto_hide = StartRoutine(AutoHideRoutine());
    }

    protected override void OnHide()
    {
        AutoAlertPool.Instance.DespawnToHideLayer(this);
        StopRoutine(_auto_hide);
        AutoAlertPool.Instance.Current_Flow = null;
    }

    /// <summary>The last message may have been cut off in the middle of its way.</summary>
    void ResetAll()
    {
        _scale_tween?.Kill();
        // The move and the fade are not kept in fields, so they are killed through their targets.
        // One left running would go on changing the position or alpha set below.
        Tween.Kill(c_root_node);
        Tween.Kill(_canvas_group);
        StopRoutine(_auto_hide);
        c_root_node.AnchoredPosition = new Vector2(0, _anchored_position_y);
        c_root_node.LocalScale = Vector3.Zero;
        _canvas_group.Alpha = 1;
    }

    /// <summary>
    /// Growing takes until 0.5 s. The move then runs until 2 s and hides the flow when done; the
    /// fade starts at 1.5 s and ends together with it.
    /// </summary>
    IEnumerator AutoHideRoutine()
    {
        yield return _growing;
        Tween.MoveAnchored(c_root_node, new Vector2(0, _anchored_position_y + RISE), 1.5f).Then(AddToHide);
        yield return _rising;
        Tween.Fade(_canvas_group, 0, 0.5f);
    }
}
