using System;
using System.Numerics;

namespace Engine;

/// <summary>Press stands for Down, Up, Enter, Exit and Cancel.</summary>
[Flags]
public enum PointerKinds { None = 0, Press = 1, Click = 2, Drag = 4, Wheel = 8 }

public enum PointerStep { Down, Up, Enter, Exit, Cancel, Click, DragBegin, Drag, DragEnd, Wheel }

public interface IPointerHandler
{
    PointerKinds Handles => 0;
    void OnPointer(PointerEvent e) { }
}

/// <summary>Reused from call to call: do not keep it.</summary>
public sealed class PointerEvent
{
    public PointerStep Step { get; internal set; }
    public int TouchId { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>Seconds since the finger last touched this place, whatever lay there.</summary>
    public double Rest { get; internal set; }
    /// <summary>The way since the last event, in screen pixels; for the wheel its turns in y.</summary>
    public Vector2 Delta { get; set; }
    public Camera? Camera { get; internal set; }
    public GameObject Hit { get; internal set; } = null!;

    internal PointerKinds Kind => Step switch
    {
        PointerStep.Click => PointerKinds.Click,
        PointerStep.DragBegin or PointerStep.Drag or PointerStep.DragEnd => PointerKinds.Drag,
        PointerStep.Wheel => PointerKinds.Wheel,
        _ => PointerKinds.Press,
    };
}

/// <summary>Handles the kinds that have listeners.</summary>
public class PointerEvents : Component, IPointerHandler
{
    public Action<PointerEvent>? Down { get; set; }
    public Action<PointerEvent>? Up { get; set; }
    public Action<PointerEvent>? Enter { get; set; }
    public Action<PointerEvent>? Exit { get; set; }
    public Action<PointerEvent>? Cancel { get; set; }
    public Action<PointerEvent>? Click { get; set; }
    public Action<PointerEvent>? DragBegin { get; set; }
    public Action<PointerEvent>? Drag { get; set; }
    public Action<PointerEvent>? DragEnd { get; set; }

    public virtual PointerKinds Handles =>
        ((Down ?? Up ?? Enter ?? Exit ?? Cancel) is null ? 0 : PointerKinds.Press)
        | (Click is null ? 0 : PointerKinds.Click)
        | ((DragBegin ?? Drag ?? DragEnd) is null ? 0 : PointerKinds.Drag);

    public virtual void OnPointer(PointerEvent e)
    {
        var listener = e.Step switch
        {
            PointerStep.Down => Down,
            PointerStep.Up => Up,
            PointerStep.Enter => Enter,
            PointerStep.Exit => Exit,
            PointerStep.Cancel => Cancel,
            PointerStep.Click => Click,
            PointerStep.DragBegin => DragBegin,
            PointerStep.Drag => Drag,
            PointerStep.DragEnd => DragEnd,
            _ => null,
        };
        listener?.Invoke(e);
    }
}
