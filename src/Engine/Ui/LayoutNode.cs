using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

[Flags]
enum LayoutFlags
{
    None = 0,
    StaleWidth = 1,
    StaleHeight = 2,
    /// <summary>The group has to place its children.</summary>
    Dirty = 4,
    /// <summary>Something below has to be looked at.</summary>
    Below = 8,
    /// <summary>Measured anew with another result; the group above has not seen it yet.</summary>
    ChangedWidth = 16,
    ChangedHeight = 32,
    /// <summary>Children came, went or changed their order.</summary>
    Kids = 64,
    /// <summary>Text and picture have to be looked up.</summary>
    Contents = 128,
    Stale = StaleWidth | StaleHeight,
}

/// <summary>What the layout knows of one element: its components, its cached measure, its place in the group above.</summary>
sealed class LayoutNode(RectTransform rect)
{
    readonly List<LayoutNode> kids = [];
    TextGraphic? text;
    Image? picture;
    float textWidth;
    Vector2 own = new(float.NaN), given = new(float.NaN), placed = new(float.NaN);

    internal readonly RectTransform Rect = rect;
    internal LayoutGroup? Group;
    internal SizeFitter? Fitter;
    internal LayoutItem? Item;
    /// <summary>The view that this is the content or the viewport of.</summary>
    internal ScrollView? View;
    internal LayoutFlags Flags = LayoutFlags.Stale | LayoutFlags.Kids | LayoutFlags.Contents;
    internal bool Queued;
    internal int Round, Depth;

    internal Vector2 Min, Preferred;
    /// <summary>The size it takes where its group sets none.</summary>
    internal Vector2 Free;
    /// <summary>Distance from the upper left corner of the group, and size, as the group decided.</summary>
    internal Vector2 Start, Size;

    internal bool Arranges => Group is { Enabled: true, Suspended: false };
    internal bool Fits(int axis) => Fitter is { Enabled: true } && (axis == 0 ? Fitter.FitsWidth : Fitter.FitsHeight) && Group is not { Suspended: true };
    internal bool HasParts => Group is { Enabled: true } || Fitter is { Enabled: true } || Item is { Enabled: true };
    internal bool TakesPart => Rect.GameObject.Active && Item is not { Enabled: true, Ignored: true };
    internal ReadOnlySpan<LayoutNode> Kids => CollectionsMarshal.AsSpan(kids);

    /// <summary>Something in it has to be settled.</summary>
    internal bool Waits => (Flags & (LayoutFlags.Stale | LayoutFlags.Dirty | LayoutFlags.Below)) != 0 && (Group ?? (Component?)Fitter) is not null;

    internal static LayoutNode Of(RectTransform rect) => rect.Layout ??= new LayoutNode(rect);

    /// <summary>The element whose group places this one.</summary>
    internal LayoutNode? Above => Rect.Parent is RectTransform { Layout: { Arranges: true } above } && TakesPart ? above : null;

    internal float Share(int axis) => Item is { Enabled: true } ? Math.Max(0, axis == 0 ? Item.ShareWidth : Item.ShareHeight) : 0;

    /// <summary>Sizes upwards, from what is cached where nothing changed.</summary>
    internal void Measure(int axis)
    {
        var stale = axis == 0 ? LayoutFlags.StaleWidth : LayoutFlags.StaleHeight;
        if ((Flags & stale) == 0) return;
        Flags &= ~stale;
        float min = 0, preferred = -1;
        if (Arranges)
        {
            MeasureKids(axis);
            Group!.Measure(axis, this, out min, out preferred);
        }
        preferred = Math.Max(preferred, OfContents(axis));
        var size = OwnSize(axis);
        if (preferred < 0) preferred = size;
        if (Item is { Enabled: true } item)
        {
            var (least, wanted) = axis == 0 ? (item.MinWidth, item.PreferredWidth) : (item.MinHeight, item.PreferredHeight);
            if (least >= 0) min = least;
            if (wanted >= 0) preferred = wanted;
        }
        preferred = Math.Max(min, preferred);
        var free = Fits(axis) ? preferred : size;
        if (Min[axis] == min && Preferred[axis] == preferred && Free[axis] == free) return;
        (Min[axis], Preferred[axis], Free[axis]) = (min, preferred, free);
        Flags |= axis == 0 ? LayoutFlags.ChangedWidth : LayoutFlags.ChangedHeight;
    }

    void MeasureKids(int axis)
    {
        if ((Flags & LayoutFlags.Kids) != 0) FindKids();
        var changed = axis == 0 ? LayoutFlags.ChangedWidth : LayoutFlags.ChangedHeight;
        foreach (var kid in Kids)
        {
            kid.Measure(axis);
            if ((kid.Flags & changed) == 0) continue;
            kid.Flags &= ~changed;
            Flags |= LayoutFlags.Dirty;
        }
    }

    void FindKids()
    {
        Flags &= ~LayoutFlags.Kids;
        kids.Clear();
        for (int i = 0, count = Rect.ChildCount; i < count; i++)
            if (Rect.Child(i) is RectTransform child && Of(child).TakesPart) kids.Add(child.Layout!);
    }

    float OfContents(int axis)
    {
        if ((Flags & LayoutFlags.Contents) != 0)
        {
            Flags &= ~LayoutFlags.Contents;
            text = Rect.GameObject.Get<TextGraphic>();
            picture = Rect.GameObject.Get<Image>();
        }
        if (text is not null)
        {
            if (axis == 0) return textWidth = text.PreferredWidth;
            return Rect.Width == Size.X ? text.PreferredHeight : text.Measure(Size.X).Y;
        }
        if (picture?.Shown is not { } sprite) return -1;
        // A sliced picture fits any size that leaves room for its borders.
        if (picture.Mode != ImageMode.Sliced) return picture.NativeSize[axis];
        return !Arranges ? -1 : axis == 0 ? sprite.Border.X + sprite.Border.Z : sprite.Border.Y + sprite.Border.W;
    }

    /// <summary>The size that it had before a group gave it another: else what a group hands out would come back as a wish.</summary>
    float OwnSize(int axis)
    {
        var now = axis == 0 ? Rect.Width : Rect.Height;
        if (now != given[axis]) own[axis] = now;
        return own[axis];
    }

    /// <summary>The group's decision for one child and axis.</summary>
    internal void Give(int axis, float start, float size)
    {
        Start[axis] = start;
        if (Size[axis] == size) return;
        // The height of a text that stands in one line does not depend on the width.
        if (axis == 0 && text is not null && (text.AutoSize is not null || textWidth > Math.Min(size, Size.X))) Flags |= LayoutFlags.StaleHeight;
        Size[axis] = size;
        if (Arranges) Flags |= LayoutFlags.Below;
    }

    /// <summary>Sizes downwards; in the second pass the places are written too.</summary>
    internal void Place(int axis)
    {
        if (Arranges)
        {
            if (placed[axis] != Size[axis]) Flags |= LayoutFlags.Dirty;
            if ((Flags & LayoutFlags.Dirty) != 0)
            {
                placed[axis] = Size[axis];
                Group!.Place(axis, this);
                if (axis == 1) Write();
            }
            foreach (var kid in Kids)
            {
                if ((kid.Flags & (LayoutFlags.Dirty | LayoutFlags.Below)) != 0) kid.Place(axis);
                if ((kid.Flags & LayoutFlags.StaleHeight) != 0) Flags |= LayoutFlags.StaleHeight;
            }
        }
        if (axis == 1) Flags &= ~(LayoutFlags.Dirty | LayoutFlags.Below);
    }

    internal void Write()
    {
        foreach (var kid in Kids)
        {
            kid.given = kid.Size;
            LayoutQueue.Writing = kid;
            Put(kid.Rect, kid.Start, kid.Size);
        }
        LayoutQueue.Writing = null;
    }

    /// <summary>Start counts from the upper left corner of the parent, downwards.</summary>
    internal static void Put(RectTransform rect, Vector2 start, Vector2 size)
    {
        var pivot = rect.Pivot;
        rect.PlaceInGroup(new Vector2(start.X + pivot.X * size.X, -start.Y - (1 - pivot.Y) * size.Y), size);
    }

    /// <summary>Measures all below without the cache, for questions between two frames.</summary>
    internal void Forget(int axis)
    {
        Flags |= axis == 0 ? LayoutFlags.StaleWidth : LayoutFlags.StaleHeight;
        if (!Arranges) return;
        if ((Flags & LayoutFlags.Kids) != 0) FindKids();
        foreach (var kid in Kids) kid.Forget(axis);
    }
}
