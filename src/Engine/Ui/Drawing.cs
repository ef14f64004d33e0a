using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Platform;

namespace Engine;

/// <summary>
/// Turns cameras, canvases and renderers into the frame's draw list. Every canvas, and the world before every camera, is a
/// <see cref="Sheet"/>; what did not change keeps its vertices and items. Cost follows what changed.
/// </summary>
static class Drawing
{
    /// <summary>A list of structs takes its items without a look at their classes.</summary>
    readonly record struct Changing(Drawable What);

    static IRenderer renderer = null!;
    // The picture is put together anew in the other list, so that sheets without change can be copied.
    static DrawList list = new(), other = new();
    static readonly List<Sheet> picture = [], next = [];
    static readonly List<Canvas> roots = [];
    static readonly List<Changing> changed = [];
    static readonly List<Canvas> sorting = [];
    static bool treeStale, sheetsStale, fadeStale, holesStale, looksStale;
    // A touch between two frames may be the first to notice new sheets; the next frame has to put the picture together.
    static bool putTogetherLater;
    static float pixelScale;
    /// <summary>Something that is in sight already needs pictures that are not decoded: until then the last picture stays.</summary>
    static bool isHeld;

    internal static readonly MeshBuilder Builder = new();

    /// <summary>Something is in sight that will be drawn when its pictures are decoded.</summary>
    internal static bool IsAwaitingPictures { get; private set; }

    internal static void Reset(IRenderer to)
    {
        renderer = to;
        (list, other) = (new DrawList(), new DrawList());
        picture.Clear();
        roots.Clear();
        changed.Clear();
        treeStale = sheetsStale = true;
        IsAwaitingPictures = false;
        WorldOrder.Reset();
        Camera.Reset();
        CameraShake.Reset();
    }

    /// <summary>One drawable needs new vertices.</summary>
    internal static void Changed(Drawable drawable, Stale what)
    {
        if (drawable.DrawnBy is { } figure)
        {
            if (what == Stale.Place) return;
            (drawable, what) = (figure, Stale.Mesh);
        }
        if (drawable.Stale == Stale.None) changed.Add(new Changing(drawable));
        drawable.Stale |= what;
    }

    /// <summary>Objects below this place came, went, were switched on or off, or changed their order.</summary>
    internal static void OrderChanged(Transform place)
    {
        var hidden = place.Parent is not null && !place.GameObject.ActiveInTree;
        for (var at = place; at is not null; at = at.Parent)
        {
            if (Canvas.On(at.GameObject) is not { } canvas) continue;
            // Changes in a hidden part of a canvas are heard of again when it is shown.
            if (hidden && canvas.GameObject.ActiveInTree) return;
            if (canvas.Sheet is not null) canvas.Sheet.OrderStale = true;
            sheetsStale = true;
            // The canvas itself may have come or gone: then it is for the one above, or the world, to notice.
            if (at != place && canvas.HasSheet) return;
        }
        treeStale |= !hidden;
    }

    /// <summary>Canvases or cameras have another order, or came or went.</summary>
    internal static void SheetsChanged() => sheetsStale = true;

    internal static void AlphaChanged() => fadeStale = true;

    internal static void MaterialChanged() => holesStale = true;

    /// <summary>Another material: the same vertices in other items.</summary>
    internal static void SurfaceChanged(Drawable drawable)
    {
        if (drawable.DrawnBy is not null || drawable.Skins is not null) Changed(drawable, Stale.Mesh);
        else if (drawable.Sheet is { } sheet) sheet.ItemsStale = true;
        else looksStale = true;
    }

    /// <summary>To be called when textures were unloaded: what showed them shows nothing.</summary>
    internal static void TexturesGone() => looksStale = true;

    /// <summary>A camera greys its picture, or no longer does.</summary>
    internal static void GreyChanged() => looksStale = true;

    /// <summary>Pixels of the virtual screen for one unit of a canvas.</summary>
    internal static float PixelsPerUnit(Canvas canvas) => canvas.Root.Scale;

    /// <summary>Phase 10, first half: canvases follow the screen and their scalers.</summary>
    internal static void SizeCanvases()
    {
        ReadTree();
        foreach (var canvas in roots) canvas.Fit();
    }

    /// <summary>Objects of the last picture, in draw order.</summary>
    internal static void ListDrawn(List<GameObject> into)
    {
        foreach (var sheet in picture) sheet.ListDrawn(CollectionsMarshal.AsSpan(list.Vertices), into);
    }

    /// <summary>Graphics that take a touch at a point, topmost first.</summary>
    internal static void Hits(Vector2 screen, List<Graphic> into)
    {
        Refresh();
        for (int i = picture.Count - 1; i >= 0; i--) picture[i].Hits(screen, into);
    }

    /// <summary>Phase 11.</summary>
    internal static void Frame()
    {
        var anew = Refresh();
        var differs = PatchChanged();
        foreach (var sheet in picture)
        {
            if (!sheet.LayoutStale) continue;
            if (sheet.Canvas is null) WorldOrder.Fill(sheet);
            sheet.Arrange();
            anew = true;
        }
        if (anew) PutTogether();
        differs |= anew | PatchSheets();
        differs |= MakeItems(anew);
        if (differs) list.Version = other.Version = list.Version + 1;
        if (isHeld) return;
        list.Screen = new Vector2(Device.ScreenWidth, Device.ScreenHeight);
        renderer.Draw(list);
        PicturesAtRest.Look(list);
    }

    // ---- which sheets, in which order

    /// <summary>Brings order and views up to date; true when the picture has other sheets, or others first.</summary>
    static bool Refresh()
    {
        ReadTree();
        var anew = false;
        if (sheetsStale)
        {
            sheetsStale = false;
            ListSheets();
            anew = !CollectionsMarshal.AsSpan(next).SequenceEqual(CollectionsMarshal.AsSpan(picture));
            if (anew) TakeSheets();
        }
        foreach (var sheet in picture)
        {
            var view = ViewOf(sheet);
            if (view == sheet.View && pixelScale == Device.PixelScale) continue;
            // What the camera sees of the world may be something else now.
            if (sheet.Canvas is null) sheet.LayoutStale = true;
            (sheet.View, sheet.Moved, sheet.ItemsStale) = (view, true, true);
            Vector2 low = view.ToWorld(default), high = view.ToWorld(new Vector2(Device.ScreenWidth, Device.ScreenHeight));
            sheet.Sight = new Vector4(low, high.X, high.Y);
        }
        pixelScale = Device.PixelScale;
        return anew || putTogetherLater;
    }

    static View ViewOf(Sheet sheet)
    {
        if (sheet.Camera is not { } camera) return new View(sheet.Canvas!.Scale, default);
        var view = camera.View;
        return view with { Offset = view.Offset + CameraShake.OffsetOf(camera) * view.Scale };
    }

    static void TakeSheets()
    {
        foreach (var sheet in picture)
            if (!next.Contains(sheet)) sheet.Leave();
        picture.Clear();
        picture.AddRange(next);
        foreach (var sheet in picture)
            if (sheet.FirstVertex < 0) sheet.LayoutStale = sheet.Arriving = true;
        putTogetherLater = true;
    }

    static void ReadTree()
    {
        if (!treeStale) return;
        treeStale = false;
        sheetsStale = true;
        roots.Clear();
        WorldOrder.Read(roots);
    }

    static void ListSheets()
    {
        next.Clear();
        foreach (var camera in Camera.InOrder)
        {
            if (WorldOrder.Count > 0) next.Add(camera.World);
            AddCanvases(camera);
        }
        AddCanvases(null);
    }

    static void AddCanvases(Camera? camera)
    {
        sorting.Clear();
        foreach (var root in roots)
            if (root.Enabled && ReferenceEquals(root.Camera, camera)) Collect(root);
        // A stable sort: equal ones stay in tree order.
        for (int i = 1; i < sorting.Count; i++)
        {
            var canvas = sorting[i];
            int at = i;
            for (; at > 0 && sorting[at - 1].Order > canvas.Order; at--) sorting[at] = sorting[at - 1];
            sorting[at] = canvas;
        }
        foreach (var canvas in sorting)
        {
            canvas.Sheet!.Camera = camera;
            next.Add(canvas.Sheet);
        }
    }

    static void Collect(Canvas canvas, bool surroundingsStale = false)
    {
        var sheet = canvas.Sheet ??= new Sheet(canvas);
        // Groups and clips reach into the canvases inside.
        var stale = sheet.OrderStale || surroundingsStale;
        if (stale) sheet.ReadTree();
        sorting.Add(canvas);
        foreach (var inner in sheet.Inner) Collect(inner, stale);
    }

    // ---- vertices

    /// <summary>
    /// Builds anew and writes what changed. Where that makes its sheet stale, the whole sheet is written later: what was
    /// written here does no harm.
    /// </summary>
    static bool PatchChanged()
    {
        var vertices = CollectionsMarshal.AsSpan(list.Vertices);
        var differs = WorldOrder.BeginChanges(picture, vertices);
        int count = changed.Count; // what building a mesh marks meanwhile waits for the next frame
        for (int i = 0; i < count; i++)
        {
            var drawable = changed[i].What;
            var how = drawable.Stale;
            if (how == Stale.None || !OnStage(drawable)) continue;
            var otherItems = (how & Stale.Mesh) != 0 && drawable.Rebuild();
            if (!OnStage(drawable)) continue; // a mesh of the game's own may ask who is touched, which lists the sheets anew
            drawable.Stale = Stale.None;
            if (drawable.Sheet is not { } sheet) differs |= WorldOrder.Changed(drawable, vertices, how, otherItems);
            else
            {
                sheet.Changed(drawable.Slot, vertices, how, otherItems);
                differs = true;
            }
        }
        changed.RemoveRange(0, count);
        WorldOrder.Settle(picture);
        return differs;
    }

    /// <summary>What is not shown keeps its marks until it is.</summary>
    static bool OnStage(Drawable drawable)
    {
        if (drawable.Slot < 0) return false;
        if (drawable.Sheet is not { } sheet) return WorldOrder.Holds(drawable);
        return sheet.FirstVertex >= 0 && !sheet.LayoutStale && drawable.Slot < sheet.Count && sheet.Entries[drawable.Slot].What == drawable;
    }

    static void PutTogether()
    {
        putTogetherLater = false;
        int total = 0;
        foreach (var sheet in picture) total += sheet.VertexCount;
        CollectionsMarshal.SetCount(other.Vertices, total);
        Span<Vertex> from = CollectionsMarshal.AsSpan(list.Vertices), to = CollectionsMarshal.AsSpan(other.Vertices);
        int at = 0;
        foreach (var sheet in picture)
        {
            var old = sheet.FirstVertex;
            sheet.FirstVertex = at;
            if (old >= 0) from.Slice(old, sheet.VertexCount).CopyTo(to[at..]);
            else sheet.PlaceAll(to);
            at += sheet.VertexCount;
        }
        (list, other) = (other, list);
    }

    static bool PatchSheets()
    {
        var differs = false;
        var vertices = CollectionsMarshal.AsSpan(list.Vertices);
        foreach (var sheet in picture)
        {
            if (sheet.Moved) sheet.PatchPlaces(vertices);
            else if (!sheet.Fresh) differs |= sheet.FollowBones(vertices);
            if (fadeStale && sheet.UpdateAlpha())
            {
                sheet.PatchFaded(vertices);
                differs = true;
            }
            (sheet.Fresh, sheet.Travellers) = (false, 0);
            sheet.ItemsStale |= sheet.UpdateClips() | holesStale & sheet.HasHoles | looksStale;
        }
        fadeStale = holesStale = looksStale = false;
        return differs;
    }

    // ---- items

    static bool MakeItems(bool anew)
    {
        var stale = anew;
        IsAwaitingPictures = isHeld = false;
        foreach (var sheet in picture)
        {
            if (!sheet.ItemsStale) continue;
            sheet.MakeItems();
            stale = true;
            IsAwaitingPictures |= sheet.ItemsStale;
            isHeld |= sheet.ItemsStale && !sheet.Arriving;
        }
        if (stale) JoinItems();
        return stale;
    }

    static void JoinItems()
    {
        int total = 0;
        foreach (var sheet in picture) total += sheet.IndexCount;
        CollectionsMarshal.SetCount(list.Indices, total);
        list.Items.Clear();
        var indices = CollectionsMarshal.AsSpan(list.Indices);
        int at = 0;
        foreach (var sheet in picture)
        {
            Sheet.Shifted(sheet.Indices.AsSpan(0, sheet.IndexCount), indices[at..], sheet.FirstVertex);
            var grey = sheet.Camera is { Grey: true };
            foreach (var item in sheet.Items) Join(item with { FirstIndex = item.FirstIndex + at, Grey = item.Grey || grey });
            at += sheet.IndexCount;
        }
    }

    static void Join(in DrawItem item)
    {
        var items = CollectionsMarshal.AsSpan(list.Items);
        if (items.Length > 0)
        {
            ref var last = ref items[^1];
            if (item == last with { FirstIndex = item.FirstIndex, IndexCount = item.IndexCount, ObjectId = item.ObjectId })
            {
                last.IndexCount += item.IndexCount;
                return;
            }
        }
        list.Items.Add(item);
    }
}
