using System;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>Puts a speech bubble beside a button.</summary>
public static class BubblePlace
{
    const float ASIDE = 5, CORNER = 56, TAIL = 7;

    /// <summary>On top of the anchor, or below it where the screen ends, and never beyond its sides.</summary>
    /// <param name="bubble">A child of something that fills the screen.</param>
    /// <param name="anchor">Without one, the button just tapped.</param>
    /// <param name="own">The camera that shows the bubble.</param>
    public static void Beside(RectTransform bubble, RectTransform tail, Button? anchor, Camera? own)
    {
        tail.GameObject.SetActiveIfNeeded(false);
        if ((anchor ?? UiTouch.Selected?.GetBelow<Button>())?.RectTransform is not { } button || own is null) return;
        if (Canvas.Of(button) is not { } canvas || canvas.Root.Camera is not { } camera) return;
        var screen = (RectTransform)bubble.Parent!;
        var half = new Vector2(button.Rect.Width, button.Rect.Height) / 2
            * new Vector2(button.WorldScale.X / canvas.Transform.WorldScale.X, button.WorldScale.Y / canvas.Transform.WorldScale.Y);
        bubble.RebuildNow();
        var (width, height) = (bubble.Width, bubble.PreferredHeight);
        var found = screen.ToLocal(camera.WorldToScreen(MiddleOf(button)), own, out var middle);
        var point = found ? middle + new Vector2(width / 2 + ASIDE - half.X, half.Y + height / 2) : middle;
        screen.ToLocal(new Vector2(Device.ScreenWidth, Device.ScreenHeight), own, out var top_right);
        screen.ToLocal(Vector2.Zero, own, out var bottom_left);
        point.X = Math.Max(bottom_left.X + width / 2, Math.Min(point.X, top_right.X - width / 2));
        var below = point.Y > top_right.Y - height / 2;
        if (below) point.Y -= 2 * half.Y + height;
        bubble.LocalPosition = new Vector3(point, 0);
        if (found) PointAt(tail, Math.Clamp(middle.X - point.X, CORNER - width / 2, width / 2 - CORNER), below);
    }

    static void PointAt(RectTransform tail, float x, bool upwards)
    {
        tail.Pivot = new Vector2(0.5f);
        tail.AnchorLow = tail.AnchorHigh = new Vector2(0.5f, upwards ? 1 : 0);
        tail.AnchoredPosition = new Vector2(x, upwards ? TAIL : -TAIL);
        tail.LocalAngles = new Vector3(0, 0, upwards ? 0 : 180);
        tail.GameObject.Active = true;
    }

    static Vector3 MiddleOf(RectTransform rect) => rect.ToWorld(new Vector3(rect.Rect.X + rect.Rect.Width / 2, rect.Rect.Y + rect.Rect.Height / 2, 0));
}
