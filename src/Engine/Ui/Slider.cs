using System;
using System.Numerics;

namespace Engine;

/// <summary>A value from 0 to 1 along its longer side. Its children "bar" and "handle" show it.</summary>
public class Slider : Control
{
    public float Value
    {
        get;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    public Action<float>? Changed { get; set; }

    public override PointerKinds Handles => PointerKinds.Press | PointerKinds.Drag;

    private protected int Axis => RectTransform.Height > RectTransform.Width ? 1 : 0;

    internal override void Switched(bool on)
    {
        base.Switched(on);
        if (on) Show();
    }

    private protected override void Touched(PointerEvent e)
    {
        if (e.Step is not (PointerStep.Down or PointerStep.Drag) || !RectTransform.ToLocal(e.Position, e.Camera, out var local)) return;
        var rect = RectTransform.Rect;
        Follow(Axis == 0 ? (local.X - rect.X) / Math.Max(1, rect.Width) : (local.Y - rect.Y) / Math.Max(1, rect.Height), e.Step == PointerStep.Down);
    }

    /// <summary>The finger is at this part of the whole length.</summary>
    private protected virtual void Follow(float finger, bool began) => Value = finger;

    private protected virtual void Show()
    {
        if (!Awake) return;
        if (Transform.Find("bar") is RectTransform bar) Span(bar, 0, Value);
        if (Transform.Find("handle") is not RectTransform handle) return;
        if (handle.AnchorLow != handle.AnchorHigh && handle.Get<Image>() is { } picture)
        {
            handle.AnchorLow = handle.AnchorHigh = new Vector2(0.5f);
            picture.ToNativeSize();
        }
        Span(handle, Value, Value);
    }

    /// <summary>Ties a child to a stretch of the length; its distances to the ends of it stay.</summary>
    private protected void Span(RectTransform child, float from, float to)
    {
        var (low, high) = (child.AnchorLow, child.AnchorHigh);
        (low[Axis], high[Axis]) = (from, to);
        (child.AnchorLow, child.AnchorHigh) = (low, high);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        Value = ((Slider)source).Value;
    }
}

/// <summary>Shows which part of a longer whole is in view, and moves it.</summary>
public class ScrollBar : Slider
{
    float grip;

    /// <summary>The part in view, as part of the whole.</summary>
    public float HandleSize
    {
        get;
        set
        {
            value = Math.Clamp(value, 0.05f, 1);
            if (field == value) return;
            field = value;
            Show();
        }
    } = 0.2f;

    // The handle goes on under the finger where it was taken; a touch beside it brings its middle there.
    private protected override void Follow(float finger, bool began)
    {
        var start = Value * (1 - HandleSize);
        if (began) grip = finger >= start && finger <= start + HandleSize ? finger - start : HandleSize / 2;
        if (HandleSize < 1) Value = (finger - grip) / (1 - HandleSize);
    }

    private protected override void Show()
    {
        if (!Awake || Transform.Find("handle") is not RectTransform handle) return;
        // with all in view there is nothing to move
        handle.GameObject.Active = HandleSize < 1;
        if (Get<Graphic>() is { } groove) groove.Enabled = HandleSize < 1;
        var start = Value * (1 - HandleSize);
        Span(handle, start, start + HandleSize);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        HandleSize = ((ScrollBar)source).HandleSize;
    }
}
