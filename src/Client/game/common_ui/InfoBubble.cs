/*
 * Places a panel beside an anchor that may belong to another canvas and camera. PlaceBeside
 * carries the anchor's middle through screen space into the root's coordinates, keeps the panel on
 * the screen and picks a side; PointAt then sets the tail by what is left between anchor and
 * panel.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>A bubble on the layer of tips, whose tail points at what was tapped.</summary>
readonly struct InfoBubble(RectTransform root, RectTransform panel, RectTransform tail)
{
    const float ASIDE = 5, CORNER = 56, TAIL = 7;

    /// <summary>On top of the anchor, or below it where the screen ends, and never beyond its sides.</summary>
    public void PlaceBeside(RectTransform anchor)
    {
        if (Canvas.Of(anchor) is not { } canvas || canvas.Root.Camera is not { } camera || LayerManager.Instance.GetCamera(LayerType.TIPS) is not { } own) return;
        // Half the anchor's size in canvas units: 100 wide at world scale 0.02, on a canvas at
        // 0.01, gives 100.
        var half = new Vector2(anchor.Rect.Width, anchor.Rect.Height) / 2
            * new Vector2(anchor.WorldScale.X / canvas.Transform.WorldScale.X, anchor.WorldScale.Y / canvas.Transform.WorldScale.Y);
        // Must come before the sizes are read, as they decide the whole placement.
        panel.RebuildNow();
        var (width, height) = (panel.Width, panel.PreferredHeight);
        var found = root.ToLocal(camera.WorldToScreen(MiddleOf(anchor)), own, out var middle);
        var point = found ? middle + new Vector2(width / 2 + ASIDE - half.X, half.Y + height / 2) : middle;
        root.ToLocal(new Vector2(Device.ScreenWidth, Device.ScreenHeight), own, out var top_right);
        root.ToLocal(Vector2.Zero, own, out var bottom_left);
        // With Max outermost the left edge wins when the panel is wider than the screen;
        // Math.Clamp would throw there.
        point.X = Math.Max(bottom_left.X + width / 2, Math.Min(point.X, top_right.X - width / 2));
        var below = point.Y > top_right.Y - height / 2;
        // Mirrors the panel about the anchor's middle: with half.Y 20 and height 100 it goes from
        // +70 to -70, hence 140.
        if (below) point.Y -= 2 * half.Y + height;
        panel.LocalPosition = new Vector3(point, 0);
        if (found) PointAt(middle.X - point.X, below);
    }

    void PointAt(float x, bool upwards)
    {
        // Keeps the tail off the corners: a panel 300 wide lets it move 94 either way.
        var side = panel.Width / 2 - CORNER;
        tail.Pivot = new Vector2(0.5f);
        tail.AnchorLow = tail.AnchorHigh = new Vector2(0.5f, upwards ? 1 : 0);
        tail.AnchoredPosition = new Vector2(Math.Clamp(x, -side, side), upwards ? TAIL : -TAIL);
        tail.LocalAngles = new Vector3(0, 0, upwards ? 0 : 180);
        tail.GameObject.Active = true;
    }

    static Vector3 MiddleOf(RectTransform rect) => rect.ToWorld(new Vector3(rect.Rect.X + rect.Rect.Width / 2, rect.Rect.Y + rect.Rect.Height / 2, 0));
}
