using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>An image that takes touches only inside the outline of the collider beside it.</summary>
public sealed class PolygonImage : Image, IHitFilter
{
    PolygonCollider2D? _collider;

    public bool Accepts(Vector2 screen, Camera? camera) =>
        (_collider ??= Get<PolygonCollider2D>()) is { } outline
        && RectTransform.ToLocal(screen, camera, out var point) && outline.OverlapPoint(Transform.ToWorld(new Vector3(point, 0)));
}
