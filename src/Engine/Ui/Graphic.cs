using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Platform;

namespace Engine;

/// <summary>Something visible in an interface.</summary>
public abstract class Graphic : Drawable
{
    public Color Color { get; set; } = Color.White;
    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }
    public Material? Material { get; set; }
    public bool TakesTouches { get; set; }

    /// <summary>The mesh is built anew before the next picture.</summary>
    public void Redraw() => MarkStale(Stale.Mesh);

    protected virtual void BuildMesh(MeshBuilder mesh) { }

    internal override void Draw(MeshBuilder mesh) => BuildMesh(mesh);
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
    /// <summary>Texture (null: plain white) and the index at which its part begins.</summary>
    internal readonly List<(Texture? Texture, int FirstIndex)> Parts = [];

    public int Corner(Vector2 position, Vector2 uv, Color color)
    {
        Vertices.Add(new Vertex(position, uv, color.Packed));
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        Indices.Add(a);
        Indices.Add(b);
        Indices.Add(c);
    }

    /// <summary>What follows shows this texture.</summary>
    internal void Use(Texture? texture)
    {
        if (Parts.Count > 0 && ReferenceEquals(Parts[^1].Texture, texture)) return;
        if (Parts.Count > 0 && Parts[^1].FirstIndex == Indices.Count) Parts.RemoveAt(Parts.Count - 1);
        Parts.Add((texture, Indices.Count));
    }

    /// <summary>An upright box; uv of its upper left and lower right corner.</summary>
    internal void Box(float left, float bottom, float right, float top, Vector2 uvTopLeft, Vector2 uvBottomRight, uint rgba)
    {
        var first = Vertices.Count;
        Vertices.Add(new Vertex(new Vector2(left, bottom), new Vector2(uvTopLeft.X, uvBottomRight.Y), rgba));
        Vertices.Add(new Vertex(new Vector2(left, top), uvTopLeft, rgba));
        Vertices.Add(new Vertex(new Vector2(right, top), new Vector2(uvBottomRight.X, uvTopLeft.Y), rgba));
        Vertices.Add(new Vertex(new Vector2(right, bottom), uvBottomRight, rgba));
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    internal void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
        Parts.Clear();
    }
}
