/*
 * Runs a needle over a bar of coloured zones and tells which zone it stands in. EachFrame either
 * counts down a fade begun by Linger or moves the needle, the latter while the controller of
 * Scene_Type reports cursor id 0. GetCursorColorType measures needle and zones as they lie at that
 * moment, so a width set by SetLevel counts at once. Show ends a fade under way.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

public readonly record struct CursorRange(float Left_Range, float Right_Range)
{
    /// <summary>
    /// Takes the position as the middle of the zone: at 10 with a width of 40 it reaches from -10
    /// to 30.
    /// </summary>
    public static CursorRange Of(RectTransform zone) => new(zone.LocalPosition.X - zone.Width / 2, zone.LocalPosition.X + zone.Width / 2);

    /// <summary>Edges that touch count.</summary>
    public bool Overlaps(CursorRange other) => Left_Range <= other.Right_Range && other.Left_Range <= Right_Range;
}

/// <summary>The bar of zones, and the needle that runs to and fro. It starts where it last stood.</summary>
public sealed class FishCursorUITpl : FishCursorUITplGen
{
    const float SPEED = 300, LINGER_SECONDS = 0.9f, FADE_SECONDS = 0.35f;

    /// <summary>By level of the spot.</summary>
    static readonly float[] _red_widths = [28, 36, 46, 58];

    int _cursor_dir = 1;
    float _linger;

    /// <summary>Whose needle it is; without one it stands still.</summary>
    public FishSceneType? Scene_Type { get; set; }

    float X
    {
        get => c_image_cursor.Transform.LocalPosition.X;
        set => c_image_cursor.Transform.LocalPosition = c_image_cursor.Transform.LocalPosition with { X = value };
    }

    float Max_X => c_node_rect.Width / 2;

    /// <summary>The red zone grows to the right.</summary>
    public void SetLevel(int level)
    {
        // Levels outside 1 to 4 are clamped: 0 gives a width of 28, and 9 gives 58.
        var (red, width) = (c_image_red.RectTransform, _red_widths[int.Clamp(level, 1, _red_widths.Length) - 1]);
        // Read before the width changes, because the edge is derived from it. With the left edge
        // at -20, growing from 28 to 36 moves the middle from -6 to -2.
        var left = CursorRange.Of(red).Left_Range;
        red.Width = width;
        red.LocalPosition = red.LocalPosition with { X = left + width / 2 };
    }

    public void Show()
    {
        GameObject.Active = true;
        Fade(0, 1);
    }

    /// <summary>It stays for a moment, so that the player sees where he has stopped.</summary>
    public void Linger() => Fade(LINGER_SECONDS, 1);

    public CursorColorType GetCursorColorType()
    {
        var (needle, green) = (CursorRange.Of(c_image_cursor.RectTransform), CursorRange.Of(c_image_green.RectTransform));
        if (needle.Right_Range < green.Left_Range) return CursorColorType.Under_Green;
        // The order decides where zones meet: a needle that touches both green and blue counts as
        // green, and blue goes before red.
        if (needle.Overlaps(green)) return CursorColorType.Green;
        if (needle.Overlaps(CursorRange.Of(c_image_blue.RectTransform))) return CursorColorType.Blue;
        return needle.Overlaps(CursorRange.Of(c_image_red.RectTransform)) ? CursorColorType.Red : CursorColorType.Other;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // The first run starts at the left end.
        X = -Max_X;
    }

    protected override void EachFrame()
    {
        if (_linger > 0) FadeOut();
        else if (Scene_Type is { } type && FishOprManager.Instance.GetOprController(type)?.GetCursorId() == 0) Run();
    }

    void Run()
    {
        // Turns before it moves. The clamp below sets the needle exactly on the end, so this test
        // holds in the next frame. At 60 frames a second a step is 5 units.
        if (X >= Max_X) _cursor_dir = -1;
        if (X <= -Max_X) _cursor_dir = 1;
        X = float.Clamp(X + SPEED * _cursor_dir * TimeUtil.frameDeltaTime, -Max_X, Max_X);
    }

    void FadeOut()
    {
        var left = _linger - TimeUtil.frameDeltaTime;
        // Stays fully visible until 0.35 seconds are left, then fades evenly: 0.07 seconds left
        // give an alpha of 0.2.
        Fade(left, float.Clamp(left / FADE_SECONDS, 0, 1));
        GameObject.Active = left > 0;
    }

    /// <summary>
    /// Sets both together, so a linger of 0 ends the fade and lets the needle run again.
    /// </summary>
    void Fade(float linger, float alpha) => (_linger, GameObject.GetOrAdd<CanvasGroup>().Alpha) = (linger, alpha);
}
