using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Platform;

namespace Engine;

/// <summary>Something visible in an interface.</summary>
public abstract class Graphic : Drawable
{
    Color color = Color.White;
    Material? material;

    public Color Color
    {
        get => color;
        set => Change(ref color, value, TintsMesh ? Stale.Tint : Stale.Mesh);
    }

    public float Alpha { get => color.A; set => Color = color with { A = value }; }

    public Material? Material
    {
        get => material;
        set
        {
            if (ReferenceEquals(material, value)) return;
            material = value;
            Drawing.SurfaceChanged(this);
        }
    }

    public bool TakesTouches { get; set; }

    /// <summary>True when <see cref="Color"/> multiplies whatever stands in the mesh, so that a new colour needs no new mesh.</summary>
    internal virtual bool TintsMesh => false;

    /// <summary>How a control lights or darkens it; the graphic's own colour stays what code has set.</summary>
    internal Color Shade { get; set => Change(ref field, value, Stale.Tint); } = Color.White;

    internal override uint Tint =>
        !TintsMesh ? Shade.Packed
        : Shade == Color.White ? color.Packed
        : new Color(color.R * Shade.R, color.G * Shade.G, color.B * Shade.B, color.A * Shade.A).Packed;

    /// <summary>The pointer stands over its button. A material of its own, such as the grey of what is closed, goes first.</summary>
    internal bool Lit
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Drawing.SurfaceChanged(this);
        }
    }

    internal override Material? Surface => material ?? (Lit ? Material.Bright : null);

    /// <summary>The mesh is built anew before the next picture.</summary>
    public void Redraw() => MarkStale(Stale.Mesh);

    protected virtual void BuildMesh(MeshBuilder mesh) { }

    internal override void Draw(MeshBuilder mesh) => BuildMesh(mesh);

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (Graphic)source;
        (Color, Material, TakesTouches) = (from.Color, from.Material, from.TakesTouches);
    }
}

/// <summary>On a graphic's object: may refuse touches, point by point.</summary>
public interface IHitFilter
{
    bool Accepts(Vector2 screen, Camera? camera);
}

/// <summary>Takes the corners and triangles of one drawable. A change of texture begins a new part.</summary>
public sealed class MeshBuilder
{
    internal readonly List<Vertex> Vertices = [];
    internal readonly List<int> Indices = [];
    internal readonly List<MeshPart> Parts = [];

    /// <summary>More than the corners cover, for a mesh that will need the room.</summary>
    internal (Vector2 Low, Vector2 High)? Bounds { get; set; }

    public int Corner(Vector2 position, Vector2 uv, Color color)
    {
        Vertices.Add(new Vertex(position, uv, color.Packed));
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        if ((uint)Math.Max(a, Math.Max(b, c)) >= (uint)Vertices.Count || Math.Min(a, Math.Min(b, c)) < 0)
            throw new ArgumentException($"triangle {a}, {b}, {c} in a mesh of {Vertices.Count} corners");
        Indices.Add(a);
        Indices.Add(b);
        Indices.Add(c);
    }

    /// <summary>What follows shows this texture, and its own material instead of the drawable's.</summary>
    internal void Use(Texture? texture, Material? surface = null)
    {
        if (Parts.Count > 0 && ReferenceEquals(Parts[^1].Texture, texture) && ReferenceEquals(Parts[^1].Surface, surface)) return;
        if (Parts.Count > 0 && Parts[^1].FirstIndex == Indices.Count) Parts.RemoveAt(Parts.Count - 1);
        Parts.Add(new MeshPart(texture, surface, Indices.Count));
    }

    /// <summary>An upright box; uv of its upper left and lower right corner.</summary>
    internal void Box(float left, float bottom, float right, float top, Vector2 uvTopLeft, Vector2 uvBottomRight, uint rgba)
    {
        var first = Vertices.Count;
        Vertices.Add(new Vertex(new Vector2(left, bottom), new Vector2(uvTopLeft.X, uvBottomRight.Y), rgba));
        Vertices.Add(new Vertex(new Vector2(left, top), uvTopLeft, rgba));
        Vertices.Add(new Vertex(new Vector2(right, top), new Vector2(uvBottomRight.X, uvTopLeft.Y), rgba));
        Vertices.Add(new Vertex(new Vector2(right, bottom), uvBottomRight, rgba));
        Quad(first, first + 1, first + 2, first + 3);
    }

    /// <summary>The corners of so many quads, to be filled.</summary>
    internal Span<Vertex> Quads(int count)
    {
        var first = Vertices.Count;
        CollectionsMarshal.SetCount(Vertices, first + count * 4);
        for (var i = first; i < Vertices.Count; i += 4) Quad(i, i + 1, i + 2, i + 3);
        return CollectionsMarshal.AsSpan(Vertices)[first..];
    }

    internal void Quad(int a, int b, int c, int d)
    {
        ReadOnlySpan<int> six = [a, b, c, a, c, d];
        Indices.AddRange(six);
    }

    internal void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
        Parts.Clear();
        Bounds = null;
    }
}
