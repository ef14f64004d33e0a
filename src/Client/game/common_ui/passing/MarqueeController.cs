/*
 * Picks one of two text views when it wakes, by the stored text type, and drives it from then on.
 * UpdateView hands the view a new text and begins its pass anew, and each frame passes on the time
 * gone by. The view reads the settings stored here through its back reference, most of them while
 * it runs; the start position is worked out just once, when the view is set up.
 */
using System;
using Corvel;
using Engine;

public enum MarqueeCheckType { None = 0, CheckMsgLen = 1 }

public enum MarqueeTextType { Text = 0, SdfText = 1 }

/// <summary>Where a pass begins.</summary>
public enum MarqueeRollStartPos { Left = 0, Middle = 1, Right = 2 }

/// <summary>One line of text that wanders through its frame when it is too long for it.</summary>
public sealed class MarqueeController : Component
{
    [Stored] public bool Force_Close;
    [Stored] public MarqueeCheckType Check_Type = MarqueeCheckType.CheckMsgLen;
    /// <summary>Units a second.</summary>
    [Stored] public float Move_Speed = 1;
    [Stored] public MarqueeRollStartPos Roll_Start_Pos = MarqueeRollStartPos.Middle;
    /// <summary>Seconds between two passes.</summary>
    [Stored] public float Roll_Duration = 3;
    [Stored] public MarqueeTextType _text_type;

    MarqueeViewBase _marquee_text = null!;

    public void UpdateView(string msg)
    {
        _marquee_text._UpdateText(msg);
        _marquee_text._CheckScroll();
    }

    protected override void WhenWoken()
    {
        // Both areas are hidden first, so that a layout with both shows only the one chosen below.
        // A missing area is passed over here, but the chosen one must exist.
        foreach (var name in new[] { MarqueeViewText.AREA, MarqueeViewSdfText.AREA }) Transform.FindDeep(name)?.GameObject.SetActiveIfNeeded(false);
        _marquee_text = _text_type switch
        {
            MarqueeTextType.Text => ViewOn<MarqueeViewText>(MarqueeViewText.AREA),
            MarqueeTextType.SdfText => ViewOn<MarqueeViewSdfText>(MarqueeViewSdfText.AREA),
            _ => throw new ArgumentOutOfRangeException(nameof(_text_type), _text_type, "No such kind of text."),
        };
        // Must come before _InitTransform, which reads Roll_Start_Pos through this reference.
        _marquee_text._controller = this;
        _marquee_text._InitTransform();
        _marquee_text.GameObject.SetActiveIfNeeded(true);
    }

    protected override void WhenStarted() => _marquee_text._CheckScroll();

    protected override void EachFrame() => _marquee_text.OnUpdate(Clock.Delta);

    T ViewOn<T>(string area) where T : MarqueeViewBase => Transform.FindDeep(area)!.GameObject.AddComponentIfNeeded<T>();
}
