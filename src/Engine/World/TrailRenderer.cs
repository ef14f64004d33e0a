/*
 * Records where the object has been and draws a fading band through those points. LateFrame drops
 * points that are too old and adds the present place; Draw then gives each point two corners and
 * joins neighbours by quads. Points are kept in world space, oldest first, and made local only for
 * drawing.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>A band along the way that its object has come, thinner and paler towards the end.</summary>
public sealed class TrailRenderer : WorldRenderer
{
    readonly List<(Vector3 Place, double Time)> way = [];

    /// <summary>Seconds that a point of the way stays.</summary>
    public float Time { get; set; } = 0.3f;

    /// <summary>At the head, in the object's units.</summary>
    public float Width { get; set; } = 1;

    protected override void LateFrame()
    {
        var gone = 0;
        while (gone < way.Count && Clock.Time - way[gone].Time > Time) gone++;
        way.RemoveRange(0, gone);
        // At rest no point is added, so the band runs out.
        if (way.Count == 0 || way[^1].Place != Transform.Position) way.Add((Transform.Position, Clock.Time));
        // Counting those gone redraws once more when the band has just vanished.
        if (way.Count + gone > 1) MarkStale(Stale.Mesh);
    }

    protected override void WhenDisabled()
    {
        // Otherwise a band would later span from the old place to the new.
        way.Clear();
        MarkStale(Stale.Mesh);
    }

    internal override void Draw(MeshBuilder mesh)
    {
        if (way.Count < 2 || Time <= 0) return;
        mesh.Use(null);
        for (var i = 0; i < way.Count; i++)
        {
            var along = i == 0 ? Local(1) - Local(0) : Local(i) - Local(i - 1);
            // With Time 0.3, a point 0.1 old keeps two thirds of width and opacity.
            var fresh = 1 - (float)(Clock.Time - way[i].Time) / Time;
            // Normalizing a zero vector would give NaN.
            var side = along == default ? default : Vector2.Normalize(new Vector2(-along.Y, along.X)) * (Width * fresh / 2);
            var color = Color.White with { A = fresh };
            var left = mesh.Corner(Local(i) + side, default, color);
            mesh.Corner(Local(i) - side, default, color);
            if (i > 0) mesh.Quad(left - 2, left, left + 1, left - 1);
        }
    }

    Vector2 Local(int index) => Transform.ToLocal(way[index].Place).AsVector2();

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (TrailRenderer)source;
        (Time, Width) = (from.Time, from.Width);
    }
}
