using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

public record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta);

/// <summary>Fingers and keys of this frame. The left mouse button is touch 0.</summary>
public static class Input
{
    public static IReadOnlyList<Touch> Touches => throw new NotImplementedException();
    public static Vector2 PointerPosition => throw new NotImplementedException();
    /// <summary>Pressed in this frame.</summary>
    public static bool Pressed => throw new NotImplementedException();
    public static bool Held => throw new NotImplementedException();
    public static float Wheel => throw new NotImplementedException();

    public static bool KeyPressed(Key key) => throw new NotImplementedException();

    internal static void Reset() { }

    internal static void Step() { }
}
