using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Looks along z without perspective.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> all = [];
    static bool shuffled;

    float depth;
    uint layers = uint.MaxValue;
    bool grey;

    public Camera() => World = new Sheet(null) { Camera = this };

    public float Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            shuffled = true;
            Drawing.SheetsChanged();
        }
    }

    /// <summary>Half the visible height.</summary>
    public float Size { get; set; } = 5;

    public uint Layers
    {
        get => layers;
        set
        {
            if (layers == value) return;
            layers = value;
            World.LayoutStale = true;
        }
    }

    /// <summary>Greys all that this camera draws.</summary>
    public bool Grey
    {
        get => grey;
        set
        {
            if (grey == value) return;
            grey = value;
            Drawing.GreyChanged();
        }
    }

    /// <summary>Those switched on, in draw order.</summary>
    public static IReadOnlyList<Camera> All => InOrder;

    /// <summary>The first one that is switched on and tagged "MainCamera".</summary>
    public static Camera? Main => InOrder.Find(static x => x.GameObject.Tag == "MainCamera");

    internal static List<Camera> InOrder
    {
        get
        {
            if (!shuffled) return all;
            shuffled = false;
            all.Sort(static (a, b) => a.depth != b.depth ? a.depth.CompareTo(b.depth) : a.Id.CompareTo(b.Id));
            return all;
        }
    }

    /// <summary>What it sees under no canvas.</summary>
    internal Sheet World { get; }

    internal View View
    {
        get
        {
            var scale = Device.ScreenHeight / (2 * Size);
            var at = Transform.Position;
            return new View(scale, new Vector2(Device.ScreenWidth, Device.ScreenHeight) / 2 - new Vector2(at.X, at.Y) * scale);
        }
    }

    internal static void Reset() => all.Clear();

    /// <summary>Another scene comes before it, which is drawn when its pictures are decoded.</summary>
    public void AwaitPictures() => World.Arriving = World.ItemsStale = true;

    public Vector2 WorldToScreen(Vector3 world) => View.ToScreen(new Vector2(world.X, world.Y));

    /// <summary>At z 0.</summary>
    public Vector3 ScreenToWorld(Vector2 screen) => new(View.ToWorld(screen), 0);

    /// <summary>From 0 to 1 across the picture; z counts from the camera.</summary>
    public Vector3 WorldToViewport(Vector3 world) =>
        new(WorldToScreen(world) / new Vector2(Device.ScreenWidth, Device.ScreenHeight), world.Z - Transform.Position.Z);

    public Vector3 ViewportToWorld(Vector3 viewport) =>
        new(View.ToWorld(new Vector2(viewport.X * Device.ScreenWidth, viewport.Y * Device.ScreenHeight)), viewport.Z + Transform.Position.Z);

    internal override void Switched(bool on)
    {
        if (on) all.Add(this);
        else all.Remove(this);
        shuffled = true;
        Drawing.SheetsChanged();
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (Camera)source;
        (Depth, Size, Layers, Grey) = (from.Depth, from.Size, from.Layers, from.Grey);
    }
}

/// <summary>Shakes the picture of the camera on its object, never the transform.</summary>
public sealed class CameraShake : Component
{
    const double SwingsPerSecond = 12;

    static readonly List<CameraShake> running = [];

    double began;
    Vector3 push;

    public float Duration { get; set; } = 0.3f;

    /// <summary>Direction and strength of a kick, as far as the first swing goes in world units.</summary>
    public Vector3 Velocity { get; set; }

    public void Kick(Vector3? velocity = null)
    {
        (began, push) = (Clock.Time, velocity ?? Velocity);
        if (IsOn && !running.Contains(this)) running.Add(this);
    }

    public static void StopAll() => running.Clear();

    internal static void Reset() => running.Clear();

    /// <summary>How far a camera's picture is off its place now.</summary>
    internal static Vector2 OffsetOf(Camera camera)
    {
        var offset = Vector2.Zero;
        for (int i = running.Count - 1; i >= 0; i--)
        {
            var shake = running[i];
            var gone = Clock.Time - shake.began;
            if (gone >= shake.Duration || !shake.IsOn) running.RemoveAt(i);
            else if (shake.GameObject == camera.GameObject)
                offset += new Vector2(shake.push.X, shake.push.Y) * (float)(Math.Cos(gone * SwingsPerSecond * Math.Tau) * (1 - gone / shake.Duration));
        }
        return offset;
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (CameraShake)source;
        (Duration, Velocity) = (from.Duration, from.Velocity);
    }
}
