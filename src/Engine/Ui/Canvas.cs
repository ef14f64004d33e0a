using System;
using System.Numerics;

namespace Engine;

/// <summary>The root of an interface, drawn by its camera, or above everything without one.</summary>
public sealed class Canvas : Component
{
    Camera? camera;
    bool ownOrder;
    int order;

    public Camera? Camera
    {
        get => camera;
        set
        {
            if (ReferenceEquals(camera, value)) return;
            camera = value;
            Drawing.SheetsChanged();
            if (Awake) Fit();
        }
    }

    /// <summary>Inside another canvas: drawn by <see cref="Order"/> instead of at its place in the tree.</summary>
    public bool OwnOrder
    {
        get => ownOrder;
        set
        {
            if (ownOrder == value) return;
            ownOrder = value;
            if (GameObject is not null) Drawing.OrderChanged(Transform);
        }
    }

    public bool TakesTouches { get; set; } = true;

    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            Drawing.SheetsChanged();
        }
    }

    /// <summary>The topmost one above, or this.</summary>
    public Canvas Root
    {
        get
        {
            var top = this;
            for (var at = Transform.Parent; at is not null; at = at.Parent) top = On(at.GameObject) ?? top;
            return top;
        }
    }

    /// <summary>What it gives to the picture; canvases that draw at their place in another one have none.</summary>
    internal Sheet? Sheet;

    internal bool HasSheet => ownOrder || ReferenceEquals(Root, this);

    /// <summary>Pixels of the virtual screen for one unit.</summary>
    internal float Scale { get; private set; } = 1;

    /// <summary>The nearest one at or above.</summary>
    public static Canvas? Of(Transform element)
    {
        for (var at = element; at is not null; at = at.Parent)
            if (On(at.GameObject) is { } canvas) return canvas;
        return null;
    }

    /// <summary>Pixels of the virtual screen for one unit of an element's canvas.</summary>
    internal static float ScaleAt(Transform element) => Of(element)?.Root.Scale ?? 1;

    internal static Canvas? On(GameObject place)
    {
        foreach (var part in place.Parts)
            if (part is Canvas canvas) return canvas;
        return null;
    }

    /// <summary>A root canvas takes the screen's size and stands in the middle of its camera's picture.</summary>
    internal void Fit()
    {
        if (Transform is not RectTransform place || !ReferenceEquals(Root, this)) return;
        var screen = new Vector2(Device.ScreenWidth, Device.ScreenHeight);
        if (Get<CanvasScaler>() is { Enabled: true } scaler) Scale = scaler.ScaleFor(screen);
        var size = screen / Scale;
        place.AnchorLow = place.AnchorHigh = place.Pivot = new Vector2(0.5f);
        place.ExtraSize = size;
        if (!camera.IsAlive())
        {
            Center(place, size / 2);
            return;
        }
        camera.Size = size.Y / 2;
        var eye = camera.Transform;
        if (eye.IsBelow(place)) Center(eye, new Vector2(place.Position.X, place.Position.Y));
        else if (eye != place) Center(place, new Vector2(eye.Position.X, eye.Position.Y));
    }

    static void Center(Transform place, Vector2 at)
    {
        var now = place.Position;
        if (now.X != at.X || now.Y != at.Y) place.Position = new Vector3(at, now.Z);
    }

    internal override void Switched(bool on)
    {
        Drawing.OrderChanged(Transform);
        if (on) Fit();
    }

    protected override void WhenWoken() => Fit();

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (Canvas)source;
        (Camera, OwnOrder, TakesTouches, Order) = (copies.Of(from.Camera), from.OwnOrder, from.TakesTouches, from.Order);
    }
}

/// <summary>Keeps a canvas as wide as the reference (match 0), as high (match 1), or something between.</summary>
public sealed class CanvasScaler : Component
{
    Vector2 reference = new(720, 1280);
    float match;

    public Vector2 Reference
    {
        get => reference;
        set
        {
            reference = value;
            Refit();
        }
    }

    public float Match
    {
        get => match;
        set
        {
            match = value;
            Refit();
        }
    }

    internal override void Switched(bool on) => Refit();

    /// <summary>Whoever changes it may read the new size at once.</summary>
    void Refit()
    {
        if (Awake) Get<Canvas>()?.Fit();
    }

    internal float ScaleFor(Vector2 screen) => MathF.Pow(screen.X / Reference.X, 1 - Match) * MathF.Pow(screen.Y / Reference.Y, Match);

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (CanvasScaler)source;
        (Reference, Match) = (from.Reference, from.Match);
    }
}

/// <summary>Transparency, touches and use of everything below, as one.</summary>
public sealed class CanvasGroup : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            Drawing.AlphaChanged();
        }
    }

    public bool BlocksTouches { get; set; } = true;
    public bool Interactable { get; set; } = true;

    internal override void Switched(bool on) => Drawing.OrderChanged(Transform);

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (CanvasGroup)source;
        (Alpha, BlocksTouches, Interactable) = (from.Alpha, from.BlocksTouches, from.Interactable);
    }
}

/// <summary>Clips everything below it to its rect.</summary>
public sealed class RectClip : Component
{
    internal override void Switched(bool on) => Drawing.OrderChanged(Transform);
}
