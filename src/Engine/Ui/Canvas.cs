using System;
using System.Numerics;

namespace Engine;

/// <summary>The root of an interface, drawn by its camera, or above everything without one.</summary>
public sealed class Canvas : Component
{
    public Camera? Camera { get; set; }
    public bool OwnOrder { get; set; }
    public bool TakesTouches { get; set; } = true;
    public int Order { get; set; }
    public Canvas Root => Transform.Parent is { } above && Of(above) is { } outer ? outer.Root : this;

    /// <summary>The nearest one at or above.</summary>
    public static Canvas? Of(Transform element) => element.GameObject.GetAbove<Canvas>();
}

public sealed class CanvasScaler : Component
{
    public Vector2 Reference { get; set; } = new(720, 1280);
    public float Match { get; set; }
}

public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool BlocksTouches { get; set; } = true;
    public bool Interactable { get; set; } = true;
}

/// <summary>Clips everything below it to its rect.</summary>
public sealed class RectClip : Component;
