using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Platform;

namespace Engine;

/// <summary>Everything visible under no canvas, in draw order: by its own order, then far z first, then as in the tree.</summary>
static partial class WorldOrder
{
    struct Item : IComparable<Item>
    {
        internal Drawable What;
        internal int Order, Tree;
        internal float Z;
        /// <summary>Of movers only: the transform, and two corners of the picture.</summary>
        internal Transform? Place;
        internal Vector2 Low, High;

        public readonly int CompareTo(Item other) => IsBefore(in this, in other) ? -1 : IsBefore(in other, in this) ? 1 : 0;

        internal static bool IsBefore(in Item a, in Item b) =>
            a.Order != b.Order ? a.Order < b.Order : a.Z != b.Z ? a.Z > b.Z : a.Tree < b.Tree;
    }

    static readonly List<Item> items = [];
    static readonly List<Sheet> standing = [];
    static bool shuffled, listsStale;

    internal static int Count => items.Count;

    internal static void Reset()
    {
        ReleaseMovers();
        items.Clear();
        shuffled = listsStale = false;
    }

    /// <summary>Walks the live tree down to its canvases, which are listed.</summary>
    internal static void Read(List<Canvas> canvases)
    {
        ReleaseMovers();
        items.Clear();
        foreach (var root in Life.Roots.All) Visit(root, canvases, null);
        shuffled = listsStale = true;
    }

    static void Visit(Transform place, List<Canvas> canvases, Figure? figure)
    {
        var here = place.GameObject;
        if (!here.Active) return;
        if (here.Parts.Length > 1 && Canvas.On(here) is { } canvas)
        {
            canvases.Add(canvas);
            return;
        }
        for (var drawable = place.FirstDrawable; drawable is not null; drawable = drawable.NextHere)
        {
            if (!drawable.Shows || drawable.Gone || drawable is Graphic) continue;
            if (drawable is FigureSkin skin && figure is not null) figure.Gather(skin);
            else
            {
                drawable.DrawnBy = null;
                items.Add(new Item { What = drawable, Tree = items.Count });
            }
            if (drawable is Figure found)
            {
                figure = found;
                figure.BeginGather();
            }
        }
        for (int i = 0; i < place.ChildCount; i++) Visit(place.Child(i), canvases, figure);
        if (figure is not null && figure.Transform == place) figure.EndGather();
    }

    internal static bool Holds(Drawable drawable) => !listsStale && drawable.Slot < items.Count && items[drawable.Slot].What == drawable;

    /// <summary>Before the other changes of a frame are written: finds the cameras' sheets that stand, and places the movers in them. True when one is seen.</summary>
    internal static bool BeginChanges(List<Sheet> picture, Span<Vertex> vertices)
    {
        standing.Clear();
        foreach (var sheet in picture)
            if (sheet is { Canvas: null, LayoutStale: false, FirstVertex: >= 0, Camera.Layers: not 0 }) standing.Add(sheet);
        return PlaceMovers(vertices);
    }

    /// <summary>A mesh was built or moved: it is written, and may stand elsewhere in the order or come into view. False when no camera sees it.</summary>
    internal static bool Changed(Drawable drawable, Span<Vertex> vertices, Stale how, bool otherItems)
    {
        var seen = false;
        var slot = drawable.Slot;
        ref var item = ref CollectionsMarshal.AsSpan(items)[slot];
        ref readonly var world = ref drawable.Transform.World;
        if (Rank(ref item, in world)) shuffled |= OutOfPlace(slot);
        if (how == Stale.Place) JoinMovers(ref item, slot);
        foreach (var sheet in CollectionsMarshal.AsSpan(standing))
        {
            if (sheet.FirstVertex < 0) continue;
            if (sheet.EntryOf[slot] is >= 0 and var entry)
            {
                sheet.Changed(entry, vertices, how, otherItems);
                seen = true;
            }
            else if (how != Stale.Tint) LookOutFor(sheet, drawable);
        }
        return seen;
    }

    /// <summary>What a camera has not listed may have come into its view.</summary>
    static void LookOutFor(Sheet sheet, Drawable drawable) => sheet.LayoutStale = sheet.LayoutStale || Sees(sheet, drawable);

    static bool OutOfPlace(int slot)
    {
        var all = CollectionsMarshal.AsSpan(items);
        return slot > 0 && Item.IsBefore(in all[slot], in all[slot - 1]) || slot < all.Length - 1 && Item.IsBefore(in all[slot + 1], in all[slot]);
    }

    /// <summary>Sorts what is out of place.</summary>
    internal static void Settle(List<Sheet> picture)
    {
        if (listsStale)
        {
            foreach (ref var item in CollectionsMarshal.AsSpan(items))
            {
                if ((item.What.Stale & Stale.Mesh) != 0) item.What.Rebuild();
                item.What.Stale = Stale.None;
                Rank(ref item, in item.What.Transform.World);
            }
        }
        if (shuffled) Sort();
        if (!shuffled && !listsStale) return;
        foreach (var sheet in picture)
            if (sheet.Canvas is null) sheet.LayoutStale = true;
        shuffled = listsStale = false;
    }

    static void Sort()
    {
        ReleaseMovers();
        var all = CollectionsMarshal.AsSpan(items);
        int i = 1;
        while (i < all.Length && all[i - 1].CompareTo(all[i]) <= 0) i++;
        if (i < all.Length) all.Sort();
        for (i = 0; i < all.Length; i++) (all[i].What.Sheet, all[i].What.Slot) = (null, i);
    }

    /// <summary>True when it has another rank than before.</summary>
    static bool Rank(ref Item item, in Matrix4x4 world)
    {
        var order = item.What.OrderInWorld;
        if (item.Order == order && item.Z == world.M43) return false;
        (item.Order, item.Z) = (order, world.M43);
        return true;
    }

    /// <summary>What it covers in the world: left, bottom, right, top.</summary>
    static Vector4 Measure(Drawable drawable)
    {
        ref readonly var world = ref drawable.Transform.World;
        ref var mesh = ref drawable.Mesh;
        Vector2 low = mesh.Low, high = mesh.High;
        if (drawable.Skins is not null)
        {
            // Bones carry the pictures about: room for a figure of several times its largest part.
            var reach = 4 * Math.Max(Math.Max(-low.X, -low.Y), Math.Max(high.X, high.Y));
            (low, high) = (new Vector2(-reach), new Vector2(reach));
        }
        return Sheet.BoxOf(new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42), low, high);
    }

    static bool Sees(Sheet sheet, Drawable drawable)
    {
        if ((sheet.Camera!.Layers >> drawable.GameObject.Layer & 1) == 0) return false;
        Vector4 sight = sheet.Sight, box = Measure(drawable);
        return box.X < sight.Z && box.Z > sight.X && box.Y < sight.W && box.W > sight.Y;
    }

    /// <summary>Lists what a camera sees.</summary>
    internal static void Fill(Sheet sheet)
    {
        sheet.Clear();
        if (sheet.EntryOf.Length < items.Count) sheet.EntryOf = new int[items.Count * 5 / 4];
        var all = CollectionsMarshal.AsSpan(items);
        for (int i = 0; i < all.Length; i++)
        {
            sheet.EntryOf[i] = -1;
            if (!Sees(sheet, all[i].What)) continue;
            sheet.EntryOf[i] = sheet.Count;
            sheet.Add(all[i].What, -1);
        }
    }
}
