using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Moves a content behind a window. Scroll bars among its children show and move it.</summary>
public class ScrollView : Component, IPointerHandler, IMoving
{
    /// <summary>What is left of the speed after a second.</summary>
    const float Glide = 0.135f;
    /// <summary>Units for one turn of the wheel.</summary>
    const float WheelWay = 80;
    /// <summary>Seconds in which an end that was pulled too far comes back, roughly.</summary>
    const float SpringTime = 0.1f;

    readonly List<ScrollBar> bars = [];
    Vector2 speed, dragged, told = new(float.NaN);
    bool dragging, telling;

    public RectTransform Content { get; set { if (field != value) field = Watch(field, value); } } = null!;
    public RectTransform Viewport { get; set { if (field != value) field = Watch(field, value); } } = null!;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    /// <summary>Gives way at the ends and springs back.</summary>
    public bool Elastic { get; set; } = true;
    /// <summary>Glides on when the finger lets go.</summary>
    public bool Inertia { get; set; } = true;
    public Action<Vector2>? Changed { get; set; }

    /// <summary>0 to 1; y: 1 is the top, also when all fits.</summary>
    public virtual Vector2 Position
    {
        get => Content is null ? new Vector2(0, 1) : new Vector2(Part(0), 1 - Part(1));
        set
        {
            if (Content is null) return;
            LayoutQueue.SettleAbove(Content);
            ScrollTo(new Vector2(value.X, 1 - value.Y));
        }
    }

    public virtual PointerKinds Handles => PointerKinds.Drag | PointerKinds.Wheel;

    bool IMoving.Moves { get; set; }

    RectTransform Window => Viewport ?? RectTransform;

    private protected float ViewSize(int axis) => axis == 0 ? Window.Width : Window.Height;

    private protected float ContentSize(int axis) => (axis == 0 ? Content.Width : Content.Height) * Content.LocalScale[axis];

    /// <summary>How far the content's left or top end stands beyond that of the window.</summary>
    private protected float Scrolled(int axis)
    {
        Rect view = Window.Rect, whole = Content.Rect;
        var place = Content.LocalPosition;
        return axis == 0 ? view.X - (place.X + whole.X * Content.LocalScale.X) : place.Y + whole.Top * Content.LocalScale.Y - view.Top;
    }

    private protected float Hidden(int axis) => Math.Max(0, ContentSize(axis) - ViewSize(axis));

    /// <summary>From 0 at the left or top to 1.</summary>
    private protected float Part(int axis)
    {
        var hidden = Hidden(axis);
        return hidden < 0.01f ? 0 : Math.Clamp(Scrolled(axis) / hidden, 0, 1);
    }

    /// <summary>Ends gliding. A finger on the content goes on moving it.</summary>
    public void StopMotion() => speed = default;

    /// <summary>Ends gliding and the drag under way, until the next press.</summary>
    private protected void Halt()
    {
        StopMotion();
        dragging = false;
    }

    /// <summary>A finger came down somewhere on the content.</summary>
    internal void Hold() => StopMotion();

    /// <summary>Whether a drag or a turn of the wheel in this direction is its own.</summary>
    internal bool Claims(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y) ? Horizontal : Vertical;

    internal void SizeChanged()
    {
        if (!telling) Motion.Add(this);
    }

    public virtual void OnPointer(PointerEvent e)
    {
        if (Content is null) return;
        switch (e.Step)
        {
            case PointerStep.DragBegin:
                dragging = true;
                StopMotion();
                dragged = default;
                break;
            case PointerStep.Drag when dragging:
                Drag(InUnits(e));
                break;
            case PointerStep.DragEnd:
                dragging = false;
                if (!Inertia) StopMotion();
                break;
            case PointerStep.Wheel:
                StopMotion();
                var axis = Vertical ? 1 : 0;
                Scroll(axis, Math.Clamp(Scrolled(axis) - e.Delta.Y * WheelWay, 0, Hidden(axis)) - Scrolled(axis));
                Tell();
                break;
        }
        Motion.Add(this);
    }

    Vector2 InUnits(PointerEvent e) =>
        Window.ToLocal(e.Position, e.Camera, out var to) && Window.ToLocal(e.Position - e.Delta, e.Camera, out var from) ? to - from : default;

    void Drag(Vector2 delta)
    {
        for (var axis = 0; axis < 2; axis++)
        {
            if (!Moves(axis)) continue;
            var way = axis == 0 ? -delta.X : delta.Y;
            var over = Scrolled(axis) + way - Math.Clamp(Scrolled(axis) + way, 0, Hidden(axis));
            if (over * way > 0)
            {
                // Beyond an end the content follows the finger less and less.
                var beyond = Math.Min(Math.Abs(over), Math.Abs(way));
                var give = Elastic ? 0.5f * Math.Max(0, 1 - Math.Abs(over) / Math.Max(1, ViewSize(axis))) : 0;
                way -= MathF.CopySign(beyond * (1 - give), way);
            }
            dragged[axis] += way;
            Scroll(axis, way);
        }
        Tell();
    }

    bool Moves(int axis) => axis == 0 ? Horizontal : Vertical;

    bool IMoving.Move()
    {
        if (!IsOn || !Content.IsAlive()) return false;
        Look();
        var seconds = Clock.RealDelta;
        var busy = dragging;
        for (var axis = 0; axis < 2 && seconds > 0; axis++)
        {
            if (!Moves(axis)) continue;
            if (dragging) TrackSpeed(axis, seconds);
            else busy |= Settle(axis, seconds);
        }
        Tell();
        return busy;
    }

    /// <summary>Window or content may have another size.</summary>
    private protected virtual void Look() { }

    void TrackSpeed(int axis, float seconds)
    {
        speed[axis] += (dragged[axis] / seconds - speed[axis]) * Math.Min(1, seconds * 10);
        dragged[axis] = 0;
    }

    /// <summary>Glides, or comes back from beyond an end. False at rest.</summary>
    bool Settle(int axis, float seconds)
    {
        var now = Scrolled(axis);
        var over = now - Math.Clamp(now, 0, Hidden(axis));
        if (over != 0)
        {
            if (Elastic && Math.Abs(over) > 0.5f)
            {
                Spring(axis, over, seconds);
                return true;
            }
            speed[axis] = 0;
            Scroll(axis, -over);
            return false;
        }
        if (speed[axis] == 0) return false;
        speed[axis] *= MathF.Pow(Glide, seconds);
        if (Math.Abs(speed[axis]) < 1) speed[axis] = 0;
        Scroll(axis, speed[axis] * seconds);
        return true;
    }

    /// <summary>A damped spring without overshoot, stable for steps of any length.</summary>
    void Spring(int axis, float over, float seconds)
    {
        var omega = 2 / SpringTime;
        var x = omega * seconds;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var pull = (speed[axis] + omega * over) * seconds;
        speed[axis] = (speed[axis] - omega * pull) * decay;
        var next = (over + pull) * decay;
        if (next * over < 0) (next, speed[axis]) = (0, 0);
        Scroll(axis, next - over);
    }

    private protected void ScrollTo(Vector2 part)
    {
        StopMotion();
        for (var axis = 0; axis < 2; axis++)
            if (!float.IsNaN(part[axis])) Scroll(axis, Math.Clamp(part[axis], 0, 1) * Hidden(axis) - Scrolled(axis));
        Tell();
    }

    /// <summary>Moves the content by this much towards its end.</summary>
    private protected virtual void Scroll(int axis, float way)
    {
        if (way == 0) return;
        Content.LocalPosition += axis == 0 ? new Vector3(-way, 0, 0) : new Vector3(0, way, 0);
    }

    /// <summary>Reports a new position and shows it on the bars.</summary>
    private protected void Tell()
    {
        if (telling) return;
        telling = true;
        try
        {
            foreach (var bar in bars)
            {
                var axis = AxisOf(bar);
                bar.HandleSize = ContentSize(axis) <= 0 ? 1 : ViewSize(axis) / ContentSize(axis);
                bar.Value = axis == 0 ? Part(0) : 1 - Part(1);
            }
        }
        finally
        {
            telling = false;
        }
        var now = Position;
        if (now == told) return;
        var first = float.IsNaN(told.X);
        told = now;
        if (!first) Changed?.Invoke(now);
    }

    static int AxisOf(ScrollBar bar) => bar.RectTransform.Height > bar.RectTransform.Width ? 1 : 0;

    internal override void Switched(bool on)
    {
        base.Switched(on);
        Halt();
        if (!on) return;
        if (bars.Count == 0) FindBars();
        Motion.Add(this);
    }

    void FindBars()
    {
        for (int i = 0, count = Transform.ChildCount; i < count; i++)
        {
            if (Transform.Child(i).Get<ScrollBar>() is not { } bar) continue;
            bars.Add(bar);
            bar.Changed += value => Follow(bar, value);
        }
    }

    void Follow(ScrollBar bar, float value)
    {
        if (!telling) ScrollTo(AxisOf(bar) == 0 ? new Vector2(value, float.NaN) : new Vector2(float.NaN, 1 - value));
    }

    /// <summary>Content and viewport tell when their size changes, so that a resting view costs nothing.</summary>
    RectTransform Watch(RectTransform? old, RectTransform value)
    {
        if (old?.Layout is { } before && before.View == this) before.View = null;
        if (value is not null && !value.GameObject.IsTemplate) LayoutNode.Of(value).View = this;
        return value!;
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (ScrollView)source;
        (Content, Viewport) = (copies.Of(other.Content)!, copies.Of(other.Viewport)!);
        (Horizontal, Vertical, Elastic, Inertia) = (other.Horizontal, other.Vertical, other.Elastic, other.Inertia);
    }
}
