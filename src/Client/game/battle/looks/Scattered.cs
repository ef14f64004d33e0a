using System.Numerics;
using Engine;

/// <summary>Shows a little elsewhere each time, so that several effects of one moment do not hide each other.</summary>
public sealed class Scattered : Component
{
    /// <summary>To either side.</summary>
    [Stored] public Vector2 Reach;

    protected override void WhenEnabled() => Transform.LocalPosition = new(Rng.Next(-Reach.X, Reach.X), Rng.Next(-Reach.Y, Reach.Y), 0);
}
