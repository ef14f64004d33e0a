using System;
using System.Numerics;

namespace Engine;

public class ScrollView : Component, IPointerHandler
{
    public RectTransform Content { get; set; } = null!;
    public RectTransform Viewport { get; set; } = null!;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public bool Elastic { get; set; } = true;
    public bool Inertia { get; set; } = true;
    /// <summary>0 to 1; y: 1 is the top, also when all fits.</summary>
    public virtual Vector2 Position { get; set; }
    public Action<Vector2>? Changed { get; set; }

    public void StopMotion() => throw new NotImplementedException();
}
