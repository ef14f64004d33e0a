using System;
using System.Collections.Generic;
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
    public Vector2 Delta { get; set; }
    public Camera? Camera { get; internal set; }
    public GameObject Hit { get; internal set; } = null!;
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
}

/// <summary>Brings touches to the interface: who is hit, who hears what.</summary>
public static class UiTouch
{
    public static GameObject? Selected { get; set; }

    public static bool IsOverUi(Vector2 screen) => throw new NotImplementedException();
    /// <summary>Topmost first.</summary>
    public static void Hits(Vector2 screen, List<Graphic> into) => throw new NotImplementedException();
    public static bool Send(GameObject target, PointerEvent e) => throw new NotImplementedException();
    /// <summary>A whole tap for the first click handler at or below an object.</summary>
    public static bool Click(GameObject target) => throw new NotImplementedException();

    internal static void Reset() { }

    internal static void Step() { }
}
