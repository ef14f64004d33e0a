using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Platform;

namespace Engine;

/// <summary>What has to be done again before the next picture.</summary>
[Flags]
enum Stale
{
    None = 0,
    /// <summary>Moved, turned or scaled: the same mesh stands elsewhere.</summary>
    Place = 1,
    /// <summary>Its colour, or the alpha of a group above it.</summary>
    Tint = 2,
    /// <summary>Size or contents: the mesh is built anew.</summary>
    Mesh = 4,
}

/// <summary>How a mesh keeps to whole pixels while it stands upright.</summary>
enum Snap
{
    None,
    /// <summary>Every corner: slices meet without seams.</summary>
    Corners,
    /// <summary>The mesh as a whole: glyphs stay as sharp as they were rendered.</summary>
    Place,
}

/// <summary>
/// Anything that gives a mesh: graphics of the interface, renderers of the world. The mesh is kept until something
/// changes, and the drawing keeps last frame's vertices of all that did not.
/// </summary>
public abstract class Drawable : Component
{
    /// <summary>Next one on the same object.</summary>
    internal Drawable? NextHere;

    internal Stale Stale = Stale.Mesh;

    /// <summary>The canvas sheet that shows it, and the place in it; without a sheet the place in the world's order.</summary>
    internal Sheet? Sheet;
    internal int Slot = -1;

    internal Mesh Mesh;

    /// <summary>Its mesh has grown before: it gets room to spare.</summary>
    internal bool Grows;

    /// <summary>The figure that draws this skin with its others.</summary>
    internal Drawable? DrawnBy;

    /// <summary>Set when every quad hangs on a bone of its own.</summary>
    internal SkinStack? Skins;

    /// <summary>Multiplies the colours of the mesh.</summary>
    internal virtual uint Tint => uint.MaxValue;

    internal virtual Snap Snap => Snap.None;

    /// <summary>In the world, lower ones are drawn first.</summary>
    internal virtual int OrderInWorld => 0;

    /// <summary>Whether it is in the picture while its object is active.</summary>
    internal virtual bool Shows => Enabled;

    /// <summary>How it is drawn; parts of a mesh can have one of their own.</summary>
    internal virtual Material? Surface => null;

    /// <summary>Called by the transform when its place changed, by groups for their alpha, by itself for its contents. Cheap when repeated.</summary>
    internal void MarkStale(Stale what) => Drawing.Changed(this, what);

    private protected void Change<T>(ref T held, T value, Stale what = Stale.Mesh)
    {
        if (EqualityComparer<T>.Default.Equals(held, value)) return;
        held = value;
        MarkStale(what);
    }

    /// <summary>Fills the mesh in local units of the transform.</summary>
    internal abstract void Draw(MeshBuilder mesh);

    /// <summary>Says which pictures it is going to show.</summary>
    internal virtual void NamePictures(ICollection<Texture> into) { }

    /// <summary>True when the items of the picture may differ from before.</summary>
    internal bool Rebuild()
    {
        var mesh = Drawing.Builder;
        mesh.Clear();
        try { Draw(mesh); }
        catch (Exception e)
        {
            Log.Write(e, this);
            mesh.Clear();
        }
        var otherItems = Mesh.Take(mesh);
        Transform.MoverSlot = -1;
        Mesh.IsBox &= Skins is null; // those stand where their bones are
        return otherItems;
    }
}

/// <summary>A stretch of a mesh with one texture (null: plain white), from its first index on.</summary>
record struct MeshPart(Texture? Texture, Material? Surface, int FirstIndex);

/// <summary>What a drawable gave last, in its own units.</summary>
struct Mesh
{
    internal Vertex[]? Vertices;
    internal int Count;
    internal int[]? Indices;
    internal int IndexCount;
    internal MeshPart First;
    /// <summary>All parts, when there is more than one.</summary>
    internal MeshPart[]? Parts;
    internal Vector2 Low, High;
    /// <summary>Four corners as <see cref="MeshBuilder.Box"/> makes them.</summary>
    internal bool IsBox;

    internal readonly int PartCount => Parts?.Length ?? (IndexCount > 0 ? 1 : 0);

    internal readonly MeshPart Part(int index) => Parts is null ? First : Parts[index];

    internal readonly int PartEnd(int index) => Parts is null || index == Parts.Length - 1 ? IndexCount : Parts[index + 1].FirstIndex;

    /// <summary>Takes over what was built; true when the items of the picture may differ from before.</summary>
    internal bool Take(MeshBuilder built)
    {
        Count = built.Vertices.Count;
        if (Vertices is null || Vertices.Length < Count) Vertices = Count == 0 ? [] : new Vertex[Count];
        built.Vertices.CopyTo(Vertices);
        if (built.Bounds is { } bounds) (Low, High, IsBox) = (bounds.Low, bounds.High, false);
        else Measure();
        return TakeParts(built) | TakeIndices(built);
    }

    void Measure()
    {
        Low = new Vector2(float.MaxValue);
        High = new Vector2(float.MinValue);
        foreach (ref readonly var vertex in Vertices.AsSpan(0, Count))
        {
            Low = Vector2.MinNative(Low, vertex.Position);
            High = Vector2.MaxNative(High, vertex.Position);
        }
        if (Count == 0) Low = High = default;
        IsBox = Count == 4 && Vertices![0].Position == Low && Vertices[2].Position == High
            && Vertices[1].Position == new Vector2(Low.X, High.Y) && Vertices[3].Position == new Vector2(High.X, Low.Y);
    }

    bool TakeIndices(MeshBuilder built)
    {
        var fresh = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(built.Indices);
        if (fresh.SequenceEqual(Indices.AsSpan(0, IndexCount))) return false;
        IndexCount = fresh.Length;
        if (IndexPatterns.Find(fresh) is { } shared) Indices = shared;
        else
        {
            if (Indices is null || Indices.Length < IndexCount || IndexPatterns.IsShared(Indices)) Indices = new int[IndexCount];
            fresh.CopyTo(Indices);
        }
        return true;
    }

    bool TakeParts(MeshBuilder built)
    {
        var parts = built.Parts;
        if (parts.Count > 1 && parts[^1].FirstIndex == built.Indices.Count) parts.RemoveAt(parts.Count - 1);
        if (parts.Count <= 1)
        {
            var only = parts.Count == 0 ? default : parts[0];
            var changed = Parts is not null || only != First;
            (First, Parts) = (only, null);
            return changed;
        }
        if (Parts is not null && Parts.AsSpan().SequenceEqual(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(parts))) return false;
        (First, Parts) = (parts[0], parts.ToArray());
        return true;
    }
}

/// <summary>Most meshes are rows of quads or nine slices: they share their index lists.</summary>
static class IndexPatterns
{
    static readonly int[] Quads = MakeQuads(256);
    internal static readonly int[] Slices = MakeSlices(true), Frame = MakeSlices(false);

    internal static int[]? Find(ReadOnlySpan<int> indices)
    {
        if (indices.Length <= Quads.Length && indices.SequenceEqual(Quads.AsSpan(0, indices.Length))) return Quads;
        if (indices.SequenceEqual(Slices)) return Slices;
        return indices.SequenceEqual(Frame) ? Frame : null;
    }

    internal static bool IsShared(int[] indices) => indices == Quads || indices == Slices || indices == Frame;

    static int[] MakeQuads(int count)
    {
        var all = new int[count * 6];
        for (int i = 0, at = 0; i < count * 4; i += 4) Quad(all, ref at, i, i + 1, i + 2, i + 3);
        return all;
    }

    /// <summary>Four columns of four corners each, from the lower left upwards.</summary>
    static int[] MakeSlices(bool centre)
    {
        var all = new int[centre ? 54 : 48];
        int at = 0;
        for (int x = 0; x < 3; x++)
        {
            for (int y = 0; y < 3; y++)
            {
                int low = x * 4 + y;
                if (centre || x != 1 || y != 1) Quad(all, ref at, low, low + 1, low + 5, low + 4);
            }
        }
        return all;
    }

    static void Quad(int[] all, ref int at, int a, int b, int c, int d)
    {
        (all[at], all[at + 1], all[at + 2], all[at + 3], all[at + 4], all[at + 5]) = (a, b, c, a, c, d);
        at += 6;
    }
}
