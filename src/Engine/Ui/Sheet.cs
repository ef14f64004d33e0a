using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Platform;

namespace Engine;

/// <summary>From world units to pixels of the virtual screen.</summary>
readonly record struct View(float Scale, Vector2 Offset)
{
    internal Vector2 ToScreen(Vector2 world) => world * Scale + Offset;

    internal Vector2 ToWorld(Vector2 screen) => (screen - Offset) / Scale;

    /// <summary>Local units of a place to screen pixels.</summary>
    internal Matrix3x2 Of(in Matrix4x4 world) =>
        Matrix3x2.Create(world.X.AsVector2() * Scale, world.Y.AsVector2() * Scale, world.W.AsVector2() * Scale + Offset);
}

/// <summary>
/// What one canvas, or the world before one camera, gives to the picture: its drawables in order and their places among
/// the picture's vertices, which stay from frame to frame.
/// </summary>
sealed partial class Sheet
{
    internal struct Entry
    {
        internal Drawable What;
        /// <summary>First vertex from the sheet's first one, and how many have room.</summary>
        internal int Vertex, Room;
        internal int Surroundings;
        /// <summary>What it covers on the screen: left, bottom, right, top. In the world nothing depends on it, and it lags behind.</summary>
        internal Vector4 Box;
        /// <summary>Wholly transparent.</summary>
        internal bool Clear;
        /// <summary>The first and the last item that draw it; -1 while none does.</summary>
        internal int FirstItem, LastItem;
    }

    /// <summary>Groups, clips and canvases above an entry, innermost first.</summary>
    internal struct Surrounding
    {
        internal Component Source;
        internal int Above;
        /// <summary>The nearest clip at or above; -1 for none.</summary>
        internal int Clip;
        internal float Alpha;
        internal bool Faded;
        internal Rect ClipBox;
    }

    readonly List<int> boned = [];
    Surrounding[] around = new Surrounding[4];
    int aroundCount;

    internal Sheet(Canvas? canvas) => Canvas = canvas;

    /// <summary>Null for the world before a camera.</summary>
    internal Canvas? Canvas { get; }
    internal Camera? Camera;
    internal View View;
    /// <summary>The stretch of the world that it shows: left, bottom, right, top.</summary>
    internal Vector4 Sight;

    internal Entry[] Entries = [];
    internal int Count;

    /// <summary>Canvases inside with an order of their own.</summary>
    internal readonly List<Canvas> Inner = [];

    /// <summary>World only: the entry of each place in the world's order, -1 for what this camera does not see.</summary>
    internal int[] EntryOf = [];

    internal int FirstVertex = -1, VertexCount;

    /// <summary>The tree below the canvas changed.</summary>
    internal bool OrderStale = true;
    /// <summary>Entries came, went or need more room.</summary>
    internal bool LayoutStale = true;
    /// <summary>What comes into sight is not drawn before its pictures are decoded: all at once they would take a long frame.</summary>
    internal bool Arriving;
    internal bool ItemsStale = true;
    /// <summary>The view changed, so everything stands elsewhere on the screen.</summary>
    internal bool Moved;
    /// <summary>All vertices were written in this frame.</summary>
    internal bool Fresh;

    bool clips;

    // ---- order

    /// <summary>Lists everything visible below the canvas in tree order.</summary>
    internal void ReadTree()
    {
        OrderStale = false;
        LayoutStale = true;
        var old = Count;
        Count = aroundCount = 0;
        boned.Clear();
        Inner.Clear();
        clips = false;
        var top = Canvas!.Transform;
        Visit(top, top.Parent is { } parent ? Above(parent) : -1, null);
        if (Count < old) Array.Clear(Entries, Count, old - Count);
        around.AsSpan(aroundCount).Clear();
        UpdateAlpha();
    }

    /// <summary>What surrounds a canvas that stands inside another one.</summary>
    int Above(Transform place) => Enter(place.GameObject, place.Parent is { } parent ? Above(parent) : -1);

    int Enter(GameObject place, int above)
    {
        foreach (var part in place.Parts)
        {
            if (part is not (CanvasGroup or RectClip or Engine.Canvas)) continue;
            if (aroundCount == around.Length) Array.Resize(ref around, aroundCount * 2);
            var clip = part is RectClip ? aroundCount : above < 0 ? -1 : around[above].Clip;
            clips |= part is RectClip;
            around[aroundCount] = new Surrounding { Source = part, Above = above, Clip = clip, Alpha = 1 };
            above = aroundCount++;
        }
        return above;
    }

    void Visit(Transform place, int above, Figure? figure)
    {
        var here = place.GameObject;
        if (!here.Active) return;
        if (place != Canvas!.Transform && Engine.Canvas.On(here) is { } inner)
        {
            if (!inner.Enabled) return;
            if (inner.OwnOrder)
            {
                Inner.Add(inner);
                return;
            }
        }
        if (here.Parts.Length > 1) above = Enter(here, above);
        for (var drawable = place.FirstDrawable; drawable is not null; drawable = drawable.NextHere)
        {
            if (!drawable.Shows || drawable.Gone) continue;
            if (drawable is FigureSkin skin && figure is not null) figure.Gather(skin);
            else Add(drawable, above);
            if (drawable is Figure found)
            {
                figure = found;
                figure.BeginGather();
            }
        }
        for (int i = 0; i < place.ChildCount; i++) Visit(place.Child(i), above, figure);
        if (figure is not null && figure.Transform == place) figure.EndGather();
    }

    internal void Add(Drawable drawable, int above)
    {
        if (Count == Entries.Length) Array.Resize(ref Entries, Math.Max(16, Count * 2));
        if (drawable.Skins is not null) boned.Add(Count);
        if (Canvas is not null) (drawable.Sheet, drawable.Slot, drawable.DrawnBy) = (this, Count, null);
        Entries[Count++] = new Entry { What = drawable, Surroundings = above };
    }

    internal void Clear()
    {
        Array.Clear(Entries, 0, Count);
        Count = aroundCount = 0;
        boned.Clear();
        LayoutStale = true;
    }

    /// <summary>Out of the picture it lets go of all that it listed: parts of it may live on elsewhere, and others are destroyed.</summary>
    internal void Leave()
    {
        FirstVertex = -1;
        foreach (ref readonly var entry in Entries.AsSpan(0, Count))
            if (entry.What.Sheet == this) (entry.What.Sheet, entry.What.Slot) = (null, -1);
        Clear();
        around.AsSpan().Clear();
        OrderStale = true;
    }

    // ---- surroundings

    /// <summary>Multiplies the groups downwards; true when one has another value than before.</summary>
    internal bool UpdateAlpha()
    {
        var changed = false;
        for (int i = 0; i < aroundCount; i++)
        {
            ref var it = ref around[i];
            var alpha = it.Above < 0 ? 1 : around[it.Above].Alpha;
            if (it.Source is CanvasGroup { Enabled: true } group) alpha *= group.Alpha;
            it.Faded = alpha != it.Alpha;
            changed |= it.Faded;
            it.Alpha = alpha;
        }
        return changed;
    }

    /// <summary>Clips follow their rects; true when one moved.</summary>
    internal bool UpdateClips()
    {
        if (!clips) return false;
        var changed = false;
        var screen = new Rect(0, 0, Device.ScreenWidth, Device.ScreenHeight);
        for (int i = 0; i < aroundCount; i++)
        {
            ref var it = ref around[i];
            if (it.Clip != i) continue;
            var above = it.Above < 0 ? -1 : around[it.Above].Clip;
            var box = above < 0 ? screen : around[above].ClipBox;
            if (it.Source is { Enabled: true, Gone: false, Transform: RectTransform place }) box = box.Common(OnScreen(place));
            changed |= box != it.ClipBox;
            it.ClipBox = box;
        }
        return changed;
    }

    Rect OnScreen(RectTransform place)
    {
        var rect = place.Rect;
        var box = BoxOf(View.Of(place.World), new Vector2(rect.X, rect.Y), new Vector2(rect.Right, rect.Top));
        return new Rect(box.X, box.Y, box.Z - box.X, box.W - box.Y);
    }

    // ---- vertices

    /// <summary>Builds the meshes that nobody has looked at yet and gives every entry its room.</summary>
    internal void Arrange()
    {
        LayoutStale = false;
        FirstVertex = -1;
        int at = 0;
        for (int i = 0; i < Count; i++)
        {
            ref var entry = ref Entries[i];
            var drawable = entry.What;
            if ((drawable.Stale & Stale.Mesh) != 0) drawable.Rebuild();
            drawable.Stale = Stale.None;
            entry.Vertex = at;
            entry.Room = drawable.Grows ? (int)BitOperations.RoundUpToPowerOf2((uint)drawable.Mesh.Count) : drawable.Mesh.Count;
            at += entry.Room;
        }
        VertexCount = at;
    }

    /// <summary>Writes what changed of one entry, unless its mesh no longer fits.</summary>
    internal void Changed(int index, Span<Vertex> picture, Stale how, bool otherItems)
    {
        ref var entry = ref Entries[index];
        ItemsStale |= otherItems;
        if (entry.What.Mesh.Count > entry.Room) entry.What.Grows = LayoutStale = true;
        else Patch(index, picture, how);
    }

    internal void PlaceAll(Span<Vertex> picture)
    {
        UpdateAlpha();
        var own = picture.Slice(FirstVertex, VertexCount);
        for (int i = 0; i < Count; i++)
        {
            ref var entry = ref Entries[i];
            Place(ref entry, own, Stale.Mesh, out entry.Box);
        }
        (Fresh, Moved, ItemsStale) = (true, false, true);
    }

    /// <summary>Writes what changed of one entry.</summary>
    internal void Patch(int index, Span<Vertex> picture, Stale what)
    {
        ref var entry = ref Entries[index];
        var clear = entry.Clear;
        Place(ref entry, picture.Slice(FirstVertex, VertexCount), what, out var box);
        ItemsStale |= clear != entry.Clear;
        if (what != Stale.Tint) Cover(index, box);
    }

    /// <summary>
    /// While an entry stays inside what it covered before, the items stay right. What moves in its place all the time gets
    /// room for it.
    /// </summary>
    void Cover(int index, Vector4 box)
    {
        ref var entry = ref Entries[index];
        var old = entry.Box;
        if (box.X >= old.X && box.Y >= old.Y && box.Z <= old.Z && box.W <= old.W) return;
        if (entry.What.Skins is not null || entry.What.Grows)
        {
            var room = new Vector2(box.Z - box.X, box.W - box.Y) / 8;
            box += new Vector4(-room, room.X, room.Y);
        }
        else box = WithTrail(box, old);
        entry.Box = box;
        ItemsStale = ItemsStale || Canvas is not null && OrderMatters && !KeepsOrder(index);
    }

    /// <summary>What bobs on the spot keeps the ground that it has covered; what travels leaves it behind.</summary>
    static Vector4 WithTrail(Vector4 box, Vector4 old)
    {
        const float MOST = 1.5f;
        var both = new Vector4(Math.Min(box.X, old.X), Math.Min(box.Y, old.Y), Math.Max(box.Z, old.Z), Math.Max(box.W, old.W));
        return both.Z - both.X <= (box.Z - box.X) * MOST && both.W - both.Y <= (box.W - box.Y) * MOST ? both : box;
    }

    /// <summary>The view is another one.</summary>
    internal void PatchPlaces(Span<Vertex> picture)
    {
        Moved = false;
        for (int i = 0; i < Count; i++) Patch(i, picture, Stale.Place);
    }

    /// <summary>A group has another alpha.</summary>
    internal void PatchFaded(Span<Vertex> picture)
    {
        for (int i = 0; i < Count; i++)
            if (Entries[i].Surroundings >= 0 && around[Entries[i].Surroundings].Faded) Patch(i, picture, Stale.Tint);
    }

    /// <summary>Bones move without a word: figures are looked at in every frame. True when one moved.</summary>
    internal bool FollowBones(Span<Vertex> picture)
    {
        if (boned.Count == 0) return false;
        var changed = false;
        var own = picture.Slice(FirstVertex, VertexCount);
        foreach (var index in boned)
        {
            ref var entry = ref Entries[index];
            if (!entry.What.Skins!.Follow(View, entry.What.Mesh.Vertices, own.Slice(entry.Vertex, entry.What.Mesh.Count), out var box)) continue;
            changed = true;
            Cover(index, box);
        }
        return changed;
    }

    void Place(ref Entry entry, Span<Vertex> own, Stale what, out Vector4 box)
    {
        box = default;
        var drawable = entry.What;
        ref var mesh = ref drawable.Mesh;
        var to = own.Slice(entry.Vertex, mesh.Count);
        var from = new ReadOnlySpan<Vertex>(mesh.Vertices, 0, mesh.Count);
        if (what != Stale.Place)
        {
            var tint = Tint(in entry);
            entry.Clear = tint >> 24 == 0;
            Paint(from, to, tint);
        }
        if (what == Stale.Tint) return;
        if (drawable.Skins is { } skins)
        {
            skins.Follow(View, from, to, out box);
            return;
        }
        var matrix = View.Of(drawable.Transform.World);
        var snap = drawable.Snap;
        box = BoxOf(matrix, mesh.Low, mesh.High);
        if (mesh.IsBox && snap == Snap.None)
        {
            PlaceBox(View, in drawable.Transform.World, mesh.Low, mesh.High, to);
            return;
        }
        if (snap == Snap.None || matrix.M12 != 0 || matrix.M21 != 0)
        {
            for (int i = 0; i < to.Length; i++) to[i].Position = At(matrix, from[i].Position);
            return;
        }
        var pixels = Device.PixelScale;
        if (snap == Snap.Place)
        {
            (matrix.M31, matrix.M32) = (MathF.Round(matrix.M31 * pixels) / pixels, MathF.Round(matrix.M32 * pixels) / pixels);
            for (int i = 0; i < to.Length; i++) to[i].Position = At(matrix, from[i].Position);
            return;
        }
        for (int i = 0; i < to.Length; i++) to[i].Position = Vector2.Round(At(matrix, from[i].Position) * pixels) / pixels;
    }

    /// <summary>Most of what moves is a single picture: its corners follow from two of them, a side at a time, without a look at the mesh.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static void PlaceBox(View view, in Matrix4x4 world, Vector2 low, Vector2 high, Span<Vertex> to)
    {
        Vector4 across = Twice(world.X), start = Twice(view.Offset.AsVector4Unsafe());
        var heights = Vector4.Shuffle(new Vector4(low.Y, high.Y, 0, 0), 0, 0, 1, 1);
        var axis = Vector4.MultiplyAddEstimate(Twice(world.Y), heights, Twice(world.W));
        var left = Vector4.MultiplyAddEstimate(Vector4.MultiplyAddEstimate(across, new(low.X), axis), new(view.Scale), start);
        var right = Vector4.MultiplyAddEstimate(Vector4.MultiplyAddEstimate(across, new(high.X), axis), new(view.Scale), start);
        to[3].Position = right.AsVector2();
        to[2].Position = Upper(right);
        to[1].Position = Upper(left);
        to[0].Position = left.AsVector2();

        static Vector4 Twice(Vector4 point) => Vector4.Shuffle(point, 0, 1, 0, 1);

        static Vector2 Upper(Vector4 points) => Vector4.Shuffle(points, 2, 3, 2, 3).AsVector2();
    }

    internal static Vector2 At(in Matrix3x2 m, Vector2 p) => m.X * p.X + m.Y * p.Y + m.Z;

    internal static Vector4 BoxOf(in Matrix3x2 m, Vector2 low, Vector2 high)
    {
        var middle = At(m, (low + high) / 2);
        var half = (high - low) / 2;
        float x = Math.Abs(half.X * m.M11) + Math.Abs(half.Y * m.M21), y = Math.Abs(half.X * m.M12) + Math.Abs(half.Y * m.M22);
        return new Vector4(middle.X - x, middle.Y - y, middle.X + x, middle.Y + y);
    }

    uint Tint(in Entry entry)
    {
        var tint = entry.What.Tint;
        return entry.Surroundings < 0 ? tint : Faded(tint, around[entry.Surroundings].Alpha);
    }

    static uint Faded(uint tint, float alpha) =>
        alpha >= 1 ? tint : tint & 0xFFFFFF | (uint)((tint >> 24) * Math.Max(0, alpha) + 0.5f) << 24;

    static void Paint(ReadOnlySpan<Vertex> from, Span<Vertex> to, uint tint)
    {
        for (int i = 0; i < to.Length; i++)
        {
            to[i].Uv = from[i].Uv;
            var rgba = from[i].Rgba;
            to[i].Rgba = tint == uint.MaxValue ? rgba : rgba == uint.MaxValue ? tint : Times(rgba, tint);
        }
    }

    static uint Times(uint a, uint b)
    {
        uint product = 0;
        for (int shift = 0; shift < 32; shift += 8) product |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
        return product;
    }

    // ---- touches

    /// <summary>Adds the graphics under a point, topmost first.</summary>
    internal void Hits(Vector2 screen, List<Graphic> into)
    {
        if (Canvas is null) return;
        UpdateClips();
        var world = View.ToWorld(screen);
        for (int i = Count - 1; i >= 0; i--)
        {
            if (Entries[i].What is not Graphic { TakesTouches: true, IsOn: true } graphic || !Covers(graphic, world)) continue;
            if (TakesTouches(Entries[i].Surroundings, screen) && Accepted(graphic, screen)) into.Add(graphic);
        }
    }

    static bool Covers(Graphic graphic, Vector2 world)
    {
        if (graphic.Transform is not RectTransform place) return false;
        ref readonly var m = ref place.World;
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        if (area == 0) return false;
        float x = world.X - m.M41, y = world.Y - m.M42;
        return place.Rect.Contains(new Vector2((x * m.M22 - y * m.M21) / area, (y * m.M11 - x * m.M12) / area));
    }

    bool TakesTouches(int surrounding, Vector2 screen)
    {
        for (; surrounding >= 0; surrounding = around[surrounding].Above)
        {
            ref var it = ref around[surrounding];
            if (it.Clip == surrounding && !it.ClipBox.Contains(screen)) return false;
            if (it.Source is CanvasGroup { Enabled: true, BlocksTouches: false } or Engine.Canvas { TakesTouches: false }) return false;
        }
        return true;
    }

    bool Accepted(Graphic graphic, Vector2 screen)
    {
        foreach (var part in graphic.GameObject.Parts)
            if (part is IHitFilter filter && part.Enabled && !filter.Accepts(screen, Camera)) return false;
        return true;
    }
}
