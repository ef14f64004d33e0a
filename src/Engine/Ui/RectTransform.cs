using System;
using System.Numerics;

namespace Engine;

/// <summary>A transform with a size, tied to the rect above it by anchors.</summary>
public sealed class RectTransform : Transform
{
    public Vector2 AnchorLow { get; set; } = new(0.5f);
    public Vector2 AnchorHigh { get; set; } = new(0.5f);
    public Vector2 Pivot { get; set; } = new(0.5f);
    public Vector2 AnchoredPosition { get; set; }
    public Vector2 ExtraSize { get; set; } = new(100);
    public Vector2 CornerLow { get; set; }
    public Vector2 CornerHigh { get; set; }
    /// <summary>Around the pivot.</summary>
    public Rect Rect => throw new NotImplementedException();
    public float Width { get; set; }
    public float Height { get; set; }
    public float PreferredWidth => LayoutQueue.Preferred(this, 0);
    public float PreferredHeight => LayoutQueue.Preferred(this, 1);

    /// <summary>What the layout knows of this element; null while no group or fitter has to do with it.</summary>
    internal LayoutNode? Layout;

    /// <summary>Fills the parent.</summary>
    public void Stretch() => throw new NotImplementedException();
    /// <summary>Settles this rect and all below it, hidden or not.</summary>
    public void RebuildNow() => LayoutQueue.SettleBelow(this);
    /// <summary>From the lower left, clockwise.</summary>
    public void WorldCorners(Span<Vector3> four) => throw new NotImplementedException();
    public bool ToLocal(Vector2 screen, Camera? camera, out Vector2 local) => throw new NotImplementedException();
    public bool Contains(Vector2 screen, Camera? camera) => throw new NotImplementedException();

    /// <summary>Hangs the rect on the upper left corner of its parent.</summary>
    internal void PlaceInGroup(Vector2 anchored, Vector2 size)
    {
        AnchorLow = AnchorHigh = new Vector2(0, 1);
        ExtraSize = size;
        AnchoredPosition = anchored;
    }
}
