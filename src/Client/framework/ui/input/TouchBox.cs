using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>The part of an object of the world that a finger can pick: a box around it.</summary>
public sealed class TouchBox : Component
{
    static readonly List<TouchBox> all = [];

    static TouchBox() => FreshStart.Join(() => all.Clear());

    [Stored] public Vector2 Center;
    [Stored] public Vector2 Size = Vector2.One;

    /// <summary>All under a point of the screen, the nearest first.</summary>
    public static List<TouchBox> Hits(Camera camera, Vector2 screen_pt)
    {
        var point = camera.ScreenToWorld(screen_pt);
        var hits = all.FindAll(x => x.Holds(point));
        hits.Sort(static (a, b) => a.Transform.Position.Z.CompareTo(b.Transform.Position.Z));
        return hits;
    }

    protected override void WhenEnabled() => all.Add(this);

    protected override void WhenDisabled() => all.Remove(this);

    bool Holds(Vector3 point)
    {
        var local = Transform.ToLocal(point with { Z = Transform.Position.Z });
        return Math.Abs(local.X - Center.X) <= Size.X / 2 && Math.Abs(local.Y - Center.Y) <= Size.Y / 2;
    }
}
