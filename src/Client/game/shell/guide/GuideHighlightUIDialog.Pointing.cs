/*
 * Points at the highlighted control with a moving hand and a bubble of text. Both are placed from
 * Center and Size, measured from the middle of the page with y upwards, so these and the record
 * must be set before SetUpHand and SetUpBubble run. What the record gives wins; what it leaves out
 * is worked out from the free room around the control. The two share IsBubbleBelow, so that the
 * hand keeps out of the bubble's way. MoveHand takes the hand's place from the clock and has to be
 * called again and again while the hand taps.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using static GuideHighlightConfig;

// The hand and the bubble.
public sealed partial class GuideHighlightUIDialog
{
    const float BUBBLE_ARROW_X = 40, BUBBLE_ARROW_Y = 7, CURSOR_PINGPONG = 25;
    const float BUBBLE_GAP = 20, ARROW_ROOM = 26, SECONDS_A_LETTER = 0.05f;
    /// <summary>How far from the middle of the page a bubble may reach, and the room that bubble and hand need.</summary>
    const float PAGE_EDGE = 348, BUBBLE_ROOM = 320, HAND_ROOM = 150;

    /// <summary>
    /// Set while letters are still appearing, null once they are all there.
    /// </summary>
    Tween? _typing;
    /// <summary>
    /// The start of the tapping, from which MoveHand counts; null while the hand rests.
    /// </summary>
    double? _tapping_since;
    Direction _hand_side;

    /// <summary>
    /// True when the control's upper edge leaves less than BUBBLE_ROOM above it. On a page 1280
    /// high the limit is 640 - 320 = 320, so a control 100 high at Y 300 reaches 350 and gets its
    /// bubble below.
    /// </summary>
    bool IsBubbleBelow => Center.Y + Size.Y / 2 > Rect_Transform.Height / 2 - BUBBLE_ROOM;

    public void OnShowCursorAction() => _tapping_since = _config is { show_cursor: true } ? Clock.Time : null;

    protected override void _OnClickButton_continue()
    {
        PlayClick();
        // Completes the text at once. The callback is asked for too, as it sets _typing back to
        // null; when nothing is being typed, only the click remains.
        _typing?.Finish(calls: true);
    }

    void SetUpHand()
    {
        c_panel_cursor.GameObject.Active = Record.show_cursor;
        // Chosen first, because FingertipAtRest below and MoveHand later go by it.
        _hand_side = Record.cursor_dir ?? FreeSide();
        c_image_cursor.Sprite = c_spriteatlas_guide.GetSprite(GuideUtils.GetSpriteName(Record.cursor_sprite));
        c_panel_cursor.AnchoredPosition = Record.cursor_offset ?? FingertipAtRest();
        // One picture serves all sides: it is turned, and for BOTTOM_LEFT and LEFT also mirrored
        // by a negative scale. The last case is TOP_LEFT.
        var (degrees, x, y) = _hand_side switch
        {
            Direction.TOP => (135, 1, 1),
            Direction.TOP_RIGHT => (90, 1, 1),
            Direction.RIGHT => (45, 1, 1),
            Direction.BOTTOM_RIGHT => (0, 1, 1),
            Direction.BOTTOM => (-45, 1, 1),
            Direction.BOTTOM_LEFT => (0, -1, 1),
            Direction.LEFT => (135, 1, -1),
            _ => (180, 1, 1),
        };
        (c_image_cursor.Transform.LocalAngles, c_image_cursor.Transform.LocalScale) = (new(0, 0, degrees), new(x, y, 1));
        OnShowCursorAction();
    }

    /// <summary>Where neither the bubble nor the edge of the screen is.</summary>
    Direction FreeSide()
    {
        var is_low = Center.Y - Size.Y / 2 < HAND_ROOM - Rect_Transform.Height / 2;
        // Below the control there is no room, so the hand comes from the side.
        if (IsBubbleBelow || is_low)
        {
            // The furthest Center.X that leaves HAND_ROOM beside the control. On a page 720 wide,
            // a control 100 wide gives 310 - 150 = 160: its right edge is then at 210, 150 from
            // the border. For very wide controls the value is negative, and when neither side has
            // room the hand comes from the lower left.
            var room = (Rect_Transform.Width - Size.X) / 2 - HAND_ROOM;
            if (Center.X < room) return Direction.RIGHT;
            if (Center.X > -room) return Direction.LEFT;
            return Direction.BOTTOM_LEFT;
        }
        // A control far to the left gets the hand from straight below, since the lower left would
        // lead off the page.
        return Center.X < -HAND_ROOM ? Direction.BOTTOM : Direction.BOTTOM_LEFT;
    }

    /// <summary>Near the rim, so that the hand covers no word.</summary>
    Vector2 FingertipAtRest() => _hand_side switch
    {
        Direction.RIGHT => new(Size.X / 2 - CURSOR_PINGPONG, 0),
        Direction.LEFT => new(-Size.X / 2, 0),
        Direction.BOTTOM => new(0, -Size.Y * 0.4f - CURSOR_PINGPONG),
        Direction.BOTTOM_LEFT => Size * new Vector2(-0.22f, -0.3f) - new Vector2(CURSOR_PINGPONG),
        _ => default,
    };

    /// <summary>There and back once a second; the second frame breathes with it.</summary>
    void MoveHand()
    {
        if (_tapping_since is not { } since) return;
        // Runs 0, 0.5, 1, 0.5, 0 over one second, starting at rest.
        var part = (1 - MathF.Cos((float)((Clock.Time - since) % 1) * MathF.Tau)) / 2;
        // RIGHT and LEFT share a direction because their resting places differ: from the right the
        // hand starts inside the rim and moves out to it, from the left it starts at the rim and
        // moves in.
        Vector3 way = _hand_side switch
        {
            Direction.TOP => new(0, -1, 0),
            Direction.RIGHT or Direction.LEFT => new(1, 0, 0),
            Direction.BOTTOM => new(0, 1, 0),
            _ => new(1, 1, 0),
        };
        c_image_cursor.Transform.LocalPosition = way * CURSOR_PINGPONG * part;
        c_image_highlight2.Alpha = part;
    }

    void SetUpBubble()
    {
        c_panel_bubble.GameObject.Active = Record.show_bubble;
        if (!Record.show_bubble) return;
        var text = c_text_type_writer;
        (text.Text, text.Shown) = (Record.bubble_text, -1);
        // The text's distance from the upper left corner of its background; Y is negative, hence
        // the minus below. A text of 200 x 60 with an inset of (20, -15) gets a background of 240
        // x 90. ArrangeBubble and CenterBubble need these sizes, so they come later.
        var inset = text.RectTransform.AnchoredPosition;
        GuideUtils.SetSize(text.RectTransform, text.PreferredWidth, text.PreferredHeight);
        GuideUtils.SetSize(c_image_bubble_bg.RectTransform, text.PreferredWidth + 2 * inset.X, text.PreferredHeight - 2 * inset.Y);
        var corner = Record.bubble_dir ?? (IsBubbleBelow ? Direction.TOP_LEFT : Direction.BOTTOM_LEFT);
        ArrangeBubble(corner);
        if (Record.bubble_offset is { } offset) c_panel_bubble.AnchoredPosition = offset;
        else CenterBubble(corner is Direction.TOP_LEFT or Direction.TOP_RIGHT);
        if (Record.bubble_type == GuideConst.GuideBubbleType.TYPE_WRITER) Type(text);
    }

    void ArrangeBubble(Direction corner)
    {
        // Sides have no corner for the arrow; the layout stays as it is.
        if (corner is Direction.TOP or Direction.RIGHT or Direction.BOTTOM or Direction.LEFT) return;
        var right = corner is Direction.TOP_RIGHT or Direction.BOTTOM_RIGHT ? 1 : -1;
        var up = corner is Direction.BOTTOM_LEFT or Direction.BOTTOM_RIGHT ? 1 : -1;
        var (arrow, bubble) = (c_image_bubble_arrow.RectTransform, c_image_bubble_bg.RectTransform);
        // BOTTOM_LEFT gives the anchor (0, 0), TOP_RIGHT gives (1, 1).
        arrow.AnchorLow = arrow.AnchorHigh = new Vector2(1 + right, 1 - up) / 2;
        (arrow.Pivot, arrow.LocalScale, arrow.AnchoredPosition) = (Vector2.One, new(right, up, 1), new(-right * BUBBLE_ARROW_X, up * BUBBLE_ARROW_Y));
        (bubble.Pivot, bubble.AnchoredPosition) = (new((1 + right) / 2f, 1), new(0, up * (c_panel_bubble.Height / 2 + BUBBLE_GAP)));
    }

    /// <summary>Over or under the control, as far as the page lets it; the arrow stays at the control.</summary>
    void CenterBubble(bool below)
    {
        var (arrow, bubble) = (c_image_bubble_arrow.RectTransform, c_image_bubble_bg.RectTransform);
        // A bubble 400 wide may have its middle up to 348 - 200 = 148 from the page's. One too
        // wide for the page gets 0 and stays in the middle; a negative reach would make Math.Clamp
        // throw.
        var reach = Math.Max(0, PAGE_EDGE - bubble.Width / 2);
        // With a reach of 148, a control at 250 shifts the bubble by -102.
        var shift = Math.Clamp(Center.X, -reach, reach) - Center.X;
        // The bubble's pivot lies on its upper edge, so above the control its height is added.
        c_panel_bubble.AnchoredPosition = new(shift + (bubble.Pivot.X - 0.5f) * bubble.Width, below ? -ARROW_ROOM : ARROW_ROOM + bubble.Height);
        var slide = bubble.Width / 2 - arrow.Width;
        // Moves the arrow back by what the bubble was shifted, but not past its ends. In the
        // example it lies 102 + 200 = 302 from the left edge, which is the control's middle again.
        var tip = Math.Clamp(-shift, -slide, slide) + (0.5f - arrow.AnchorLow.X) * bubble.Width;
        // The arrow's pivot is at its edge and its scale may be mirrored, so half a width in the
        // direction of the scale centres it on the tip.
        arrow.AnchoredPosition = arrow.AnchoredPosition with { X = tip + arrow.LocalScale.X * arrow.Width / 2 };
    }

    void Type(TextGraphic text)
    {
        var letters = text.Length;
        // Hidden before the tween's first step, so the full text does not flash up.
        text.Shown = 0;
        // The time grows with the text, 12 letters taking 0.6 seconds, so the pace stays the same.
        _typing = Tween.Value(0, letters, letters * SECONDS_A_LETTER, x => text.Shown = (int)x).With(Ease.Linear).Then(() => _typing = null);
    }
}
