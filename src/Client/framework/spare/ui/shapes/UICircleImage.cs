/*
 * Puts itself into the image as its shape while enabled and writes the mesh in Build, from corners
 * that TraceOutlines lays round the pivot. Accepts tests touches against those same corners, so it
 * answers for the outline of the last Build. EachFrame compares the settings with those of that
 * Build and asks for a redraw when they differ.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Corvel;

/// <summary>Cuts the image beside it to a circle, a sector or a ring, for eyes and fingers.</summary>
public sealed class UICircleImage : Component, IImageShape, IHitFilter
{
    /// <summary>Counted in whole segments, against the clock from the right.</summary>
    [Stored] public float fillPercent = 1;
    /// <summary>Off: a ring.</summary>
    [Stored] public bool fill = true;
    [Stored] public float thickness = 5;
    [Stored] public int segements = 30;

    readonly List<Vector2> innerVertices = [], outterVertices = [];
    Image image = null!;
    (float, bool, float, int) _built;

    public void Build(MeshBuilder mesh)
    {
        _built = (fillPercent, fill, thickness, segements);
        TraceOutlines();
        if (fill) BuildDisc(mesh);
        else BuildRing(mesh);
    }

    /// <summary>
    /// A point in the ring's band lies inside just one outline, so the two answers differ; in the
    /// hole both are true.
    /// </summary>
    public bool Accepts(Vector2 screen, Camera? camera) => image.Shown is null || (RectTransform.ToLocal(screen, camera, out var point)
        && PolygonCollider2D.Encloses(CollectionsMarshal.AsSpan(innerVertices), point) != PolygonCollider2D.Encloses(CollectionsMarshal.AsSpan(outterVertices), point));

    protected override void WhenWoken() => image = GameObject.GetOrAdd<Image>();

    protected override void WhenEnabled() => image.Shape = this;

    protected override void WhenDisabled() => image.Shape = null;

    protected override void EachFrame()
    {
        thickness = Math.Max(0, Math.Min(thickness, RectTransform.Width / 2));
        if (_built != (fillPercent, fill, thickness, segements)) image.Redraw();
    }

    void TraceOutlines()
    {
        innerVertices.Clear();
        outterVertices.Clear();
        var radius = RectTransform.Width * RectTransform.Pivot.X;
        var whole = Math.Clamp(segements, 3, 100);
        // A fill of 0.5 with 30 segments gives 15 corners, from 0 to 168 degrees. A full one ends
        // at 348, as the closing step is left to the builders.
        for (var k = 0; k < (int)(Math.Min(fillPercent, 1) * whole); k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / whole);
            outterVertices.Add(new Vector2(cos, sin) * radius);
            if (!fill) innerVertices.Add(new Vector2(cos, sin) * (radius - thickness));
        }
    }

    void BuildDisc(MeshBuilder mesh)
    {
        AddCorner(mesh, default);
        foreach (var corner in outterVertices) AddCorner(mesh, corner);
        // Corner 0 is the middle, so the outline's corners start at index 1. The loop joins
        // neighbours; only a full disc joins the last to the first.
        for (var k = 1; k < outterVertices.Count; k++) mesh.Triangle(k, 0, k + 1);
        if (fillPercent >= 1) mesh.Triangle(outterVertices.Count, 0, 1);
    }

    void BuildRing(MeshBuilder mesh)
    {
        var count = outterVertices.Count;
        for (var k = 0; k < count; k++)
        {
            AddCorner(mesh, innerVertices[k]);
            AddCorner(mesh, outterVertices[k]);
        }
        for (var k = 0; k < (fillPercent >= 1 ? count : count - 1); k++)
        {
            // Inner corners are even and outer ones odd. In a full ring of 30 the last step goes
            // from 58 back to 0.
            var (inner, next) = (2 * k, 2 * ((k + 1) % count));
            mesh.Triangle(inner + 1, inner, next + 1);
            mesh.Triangle(inner, next, next + 1);
        }
    }

    void AddCorner(MeshBuilder mesh, Vector2 at)
    {
        // The pivot maps to the picture's middle; Y is turned over because the blend starts at the
        // top.
        var across = new Vector2(0.5f + at.X / RectTransform.Width, 0.5f - at.Y / RectTransform.Height);
        mesh.Corner(at, image.Shown is { } sprite ? Vector2.Lerp(sprite.UvTopLeft, sprite.UvBottomRight, across) : default, Color.White);
    }
}
