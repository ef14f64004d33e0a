using System;
using System.Numerics;

namespace Engine;

/// <summary>An outline in its object's units that tells what lies inside.</summary>
public sealed class PolygonCollider2D : Component
{
    public Vector2[] Points { get; set; } = [];

    public bool OverlapPoint(Vector3 world) => Encloses(Points, Transform.ToLocal(world).AsVector2());

    /// <summary>A ray to the right leaves an outline once more than it enters.</summary>
    public static bool Encloses(ReadOnlySpan<Vector2> outline, Vector2 point)
    {
        var inside = false;
        for (var i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Length];
            if (a.Y <= point.Y != b.Y <= point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y)) inside = !inside;
        }
        return inside;
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        Points = [.. ((PolygonCollider2D)source).Points];
    }
}
