/*
 * Moves a text leftwards through a frame, or shows it standing still. The controller calls
 * _InitTransform once to find the parts and measure the frame, then _CheckScroll whenever a text
 * is to begin, and OnUpdate each frame. _CheckScroll measures the text and decides whether it
 * rolls; OnUpdate then moves it, waits at the end of a pass and starts again. The subclasses
 * supply only the names of the parts.
 */
using System.Numerics;
using Corvel;
using Engine;

/// <summary>The frame of a marquee, with a text that stands and one that moves.</summary>
public abstract class MarqueeViewBase : Component
{
    internal MarqueeController _controller = null!;

    RectTransform _root_horizontal = null!;
    TextGraphic c_text_msg = null!, c_text_move = null!;
    bool _is_rolling, _is_pause;
    float _pause_time, _mask_width, _start_pos_x, _horizontal_width;
    Vector2 _pos;

    public abstract void _InitTransform();

    public void _UpdateText(string msg) => c_text_msg.Text = c_text_move.Text = msg;

    protected void Find(string root, string msg, string move)
    {
        (_root_horizontal, c_text_msg, c_text_move) = (Part<RectTransform>(root), Part<TextGraphic>(msg), Part<TextGraphic>(move));
        _mask_width = RectTransform.Rect.Width;
        // The enum's numbers count half frames: with a width of 300, Left gives 0, Middle 150 and
        // Right 300.
        _start_pos_x = _mask_width * (int)_controller.Roll_Start_Pos / 2;

        T Part<T>(string name) where T : class => Transform.FindDeep(name)!.Get<T>()!;
    }

    /// <summary>Begins anew with the text as it is.</summary>
    internal void _CheckScroll()
    {
        _ShowMove(); // what is hidden has no width
        _root_horizontal.RebuildNow();
        _horizontal_width = _root_horizontal.Width;
        // Without a length check even a text that fits will roll; Force_Close overrules both
        // cases.
        _is_rolling = !_controller.Force_Close && (_controller.Check_Type == MarqueeCheckType.None || _CheckMsgLen());
        _MoveToRight();
        if (!_is_rolling) _ShowMsg();
    }

    internal void OnUpdate(float delta_time)
    {
        if (_controller.Force_Close || !_is_rolling) return;
        if (_is_pause)
        {
            _pause_time += delta_time;
            if (_pause_time < _controller.Roll_Duration) return;
            // There is no return after this, so the new pass takes its first step in the same
            // frame.
            _MoveToRight();
        }
        _pos.X -= _controller.Move_Speed * delta_time;
        _root_horizontal.AnchoredPosition = _pos;
        // With a width of 200 the pass ends below -200. The wait is counted from the next frame
        // on, and the text stays where it is until then.
        if (_pos.X < -_horizontal_width) _is_pause = true;
    }

    void _MoveToRight()
    {
        (_is_pause, _pause_time) = (false, 0);
        // Only X is reset; the height set by the layout is kept.
        _pos = new(_start_pos_x, _root_horizontal.AnchoredPosition.Y);
        _root_horizontal.AnchoredPosition = _pos;
    }

    bool _CheckMsgLen() => c_text_msg.PreferredWidth > _mask_width;

    void _ShowMsg() => Show(moving: false);

    void _ShowMove() => Show(moving: true);

    void Show(bool moving)
    {
        c_text_msg.GameObject.SetActiveIfNeeded(!moving);
        c_text_move.GameObject.SetActiveIfNeeded(moving);
    }
}

/// <summary>For plain texts.</summary>
public sealed class MarqueeViewText : MarqueeViewBase
{
    internal const string AREA = "Root_mask";

    public override void _InitTransform() => Find("Root_horizontal", "Text_msg", "Text_msg_move");
}

/// <summary>For texts with markup.</summary>
public sealed class MarqueeViewSdfText : MarqueeViewBase
{
    internal const string AREA = "Root_mask_mesh";

    public override void _InitTransform() => Find("Root_horizontal_mesh", "Text_mesh", "Text_mesh_move");
}
