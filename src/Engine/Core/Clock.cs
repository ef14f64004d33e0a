/*
 * Holds the times of the current frame: Reset sets them to zero, and App.Step calls Advance before
 * all else, so the rest of the frame reads the same values.
 */
using System;

namespace Engine;

/// <summary>Game time, which follows <see cref="Scale"/>, and real time, which does not.</summary>
public static class Clock
{
    public static int Frame { get; private set; }
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }
    public static double Time { get; private set; }
    public static double Real { get; private set; }
    public static float Scale { get; set; } = 1;
    public static TimeProvider Wall { get; private set; } = TimeProvider.System;

    internal static void Reset(TimeProvider wall)
    {
        (Frame, Delta, RealDelta, Time, Real, Scale, Wall) = (0, 0, 0, 0, 0, 1, wall);
    }

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        // With Scale 0.5, 0.02 seconds give 0.01; with 0, Time stands still while Real goes on.
        Delta = seconds * Scale;
        Real += seconds;
        Time += Delta;
    }
}
