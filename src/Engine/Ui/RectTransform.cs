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
    public float PreferredWidth => throw new NotImplementedException();
    public float PreferredHeight => throw new NotImplementedException();

    /// <summary>Fills the parent.</summary>
    public void Stretch() => throw new NotImplementedException();
    /// <summary>Settles this rect and all below it, hidden or not.</summary>
    public void RebuildNow() => throw new NotImplementedException();
    /// <summary>From the lower left, clockwise.</summary>
    public void WorldCorners(Span<Vector3> four) => throw new NotImplementedException();
    public bool ToLocal(Vector2 screen, Camera? camera, out Vector2 local) => throw new NotImplementedException();
    public bool Contains(Vector2 screen, Camera? camera) => throw new NotImplementedException();
}
