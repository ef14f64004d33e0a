using System;
using System.Numerics;

namespace Engine;

/// <summary>A transform with a size, tied to the rect above it by anchors.</summary>
public sealed class RectTransform : Transform
{
    Vector2 anchorLow = new(0.5f), anchorHigh = new(0.5f), pivot = new(0.5f), anchored, extra = new(100), size = new(100);

    public Vector2 AnchorLow
    {
        get => anchorLow;
        set
        {
            if (anchorLow == value) return;
            anchorLow = value;
            Moved();
            Resize();
        }
    }

    public Vector2 AnchorHigh
    {
        get => anchorHigh;
        set
        {
            if (anchorHigh == value) return;
            anchorHigh = value;
            Moved();
            Resize();
        }
    }

    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            Moved();
            Reshape();
        }
    }

    /// <summary>Of the pivot, from the same point between the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchored;
        set
        {
            if (anchored == value) return;
            anchored = value;
            Moved();
        }
    }

    /// <summary>What the rect is larger than the space between its anchors.</summary>
    public Vector2 ExtraSize
    {
        get => extra;
        set
        {
            if (extra == value) return;
            extra = value;
            Resize();
        }
    }

    /// <summary>Distance of the lower left corner from its anchor.</summary>
    public Vector2 CornerLow
    {
        get => anchored - extra * pivot;
        set => SetCorners(value, CornerHigh);
    }

    /// <summary>Distance of the upper right corner from its anchor.</summary>
    public Vector2 CornerHigh
    {
        get => anchored + extra * (Vector2.One - pivot);
        set => SetCorners(CornerLow, value);
    }

    /// <summary>Around the pivot.</summary>
    public Rect Rect => new(-size.X * pivot.X, -size.Y * pivot.Y, size.X, size.Y);

    /// <summary>Setting it keeps the anchors.</summary>
    public float Width
    {
        get => size.X;
        set => ExtraSize = extra with { X = value - Space.X * (anchorHigh.X - anchorLow.X) };
    }

    /// <summary>Setting it keeps the anchors.</summary>
    public float Height
    {
        get => size.Y;
        set => ExtraSize = extra with { Y = value - Space.Y * (anchorHigh.Y - anchorLow.Y) };
    }

    public float PreferredWidth => LayoutQueue.Preferred(this, 0);
    public float PreferredHeight => LayoutQueue.Preferred(this, 1);

    /// <summary>What the layout knows of this element; null while no group or fitter has to do with it.</summary>
    internal LayoutNode? Layout;

    /// <summary>The local position, which counts from the parent's pivot.</summary>
    internal Vector3 PlaceInParent
    {
        get => new(Anchor + anchored, position.Z);
        set
        {
            if (position.Z != value.Z)
            {
                position.Z = value.Z;
                Moved();
            }
            AnchoredPosition = new Vector2(value.X, value.Y) - Anchor;
        }
    }

    /// <summary>Size of the rect above; without one, of a canvas 720 wide in the screen's shape.</summary>
    Vector2 Space => Parent is RectTransform above ? above.size : new Vector2(720, 720f * Device.ScreenHeight / Device.ScreenWidth);

    /// <summary>From the parent's pivot to the point from which the anchored position counts.</summary>
    Vector2 Anchor => Space * (anchorLow + (anchorHigh - anchorLow) * pivot - (Parent is RectTransform above ? above.pivot : new Vector2(0.5f)));

    /// <summary>Fills the parent.</summary>
    public void Stretch()
    {
        (AnchorLow, AnchorHigh) = (Vector2.Zero, Vector2.One);
        SetCorners(Vector2.Zero, Vector2.Zero);
    }

    /// <summary>Settles this rect and all below it, hidden or not.</summary>
    public void RebuildNow() => LayoutQueue.SettleBelow(this);

    /// <summary>From the lower left, clockwise.</summary>
    public void WorldCorners(Span<Vector3> four)
    {
        var rect = Rect;
        four[0] = ToWorld(new Vector3(rect.X, rect.Y, 0));
        four[1] = ToWorld(new Vector3(rect.X, rect.Top, 0));
        four[2] = ToWorld(new Vector3(rect.Right, rect.Top, 0));
        four[3] = ToWorld(new Vector3(rect.Right, rect.Y, 0));
    }

    /// <summary>False where the rect is seen edge on.</summary>
    public bool ToLocal(Vector2 screen, Camera? camera, out Vector2 local)
    {
        var at = camera is null ? new Vector3(screen / Canvas.ScaleAt(this), 0) : camera.ScreenToWorld(screen);
        ref readonly var m = ref World;
        // the point on the rect's plane that stands before or behind the touched one
        var across = m.M11 * m.M22 - m.M12 * m.M21;
        local = default;
        if (MathF.Abs(across) < 1e-9f) return false;
        float x = at.X - m.M41, y = at.Y - m.M42;
        local = new Vector2(x * m.M22 - y * m.M21, y * m.M11 - x * m.M12) / across;
        return true;
    }

    public bool Contains(Vector2 screen, Camera? camera) => ToLocal(screen, camera, out var local) && Rect.Contains(local);

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (RectTransform)source;
        (anchorLow, anchorHigh, pivot, anchored, extra, size) = (other.anchorLow, other.anchorHigh, other.pivot, other.anchored, other.extra, other.size);
    }

    /// <summary>The rect above has another size or pivot, or is another one.</summary>
    internal void ParentResized()
    {
        Moved();
        Resize();
    }

    /// <summary>Hangs the rect on the upper left corner of its parent.</summary>
    internal void PlaceInGroup(Vector2 place, Vector2 room)
    {
        var corner = new Vector2(0, 1);
        if (anchored != place || anchorLow != corner || anchorHigh != corner) Moved();
        (anchorLow, anchorHigh, anchored, extra) = (corner, corner, place, room);
        if (size == room) return;
        size = room;
        Reshape();
        LayoutQueue.SizeChanged(this);
    }

    void SetCorners(Vector2 low, Vector2 high)
    {
        ExtraSize = high - low;
        AnchoredPosition = low + (high - low) * pivot;
    }

    void Resize()
    {
        var next = Space * (anchorHigh - anchorLow) + extra;
        if (next == size) return;
        size = next;
        Reshape();
        LayoutQueue.SizeChanged(this);
    }

    void Reshape()
    {
        for (var drawable = FirstDrawable; drawable is not null; drawable = drawable.NextHere) drawable.MarkStale(Stale.Mesh);
        ResizeChildren();
    }
}
