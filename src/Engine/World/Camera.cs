using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Looks along z without perspective.</summary>
public sealed class Camera : Component
{
    public float Depth { get; set; }
    /// <summary>Half the visible height.</summary>
    public float Size { get; set; } = 5;
    public uint Layers { get; set; } = uint.MaxValue;
    public bool Grey { get; set; }
    /// <summary>In draw order.</summary>
    public static IReadOnlyList<Camera> All => throw new NotImplementedException();

    public Vector2 WorldToScreen(Vector3 world) => throw new NotImplementedException();
    public Vector3 ScreenToWorld(Vector2 screen) => throw new NotImplementedException();
    public Vector3 WorldToViewport(Vector3 world) => throw new NotImplementedException();
    public Vector3 ViewportToWorld(Vector3 viewport) => throw new NotImplementedException();
}

/// <summary>Shakes the picture, never the transform.</summary>
public sealed class CameraShake : Component
{
    public float Duration { get; set; } = 0.3f;
    public Vector3 Velocity { get; set; }

    public void Kick(Vector3? velocity = null) => throw new NotImplementedException();
    public static void StopAll() => throw new NotImplementedException();
}
