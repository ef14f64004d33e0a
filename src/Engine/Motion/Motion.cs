using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Something that moves by itself in phase 8 until it comes to rest.</summary>
interface IMoving
{
    /// <summary>Kept by <see cref="Motion"/>.</summary>
    bool Moves { get; set; }

    /// <summary>One frame. False: at rest, not asked again before the next <see cref="Motion.Add"/>.</summary>
    bool Move();
}

/// <summary>Phase 8: animators, particles, floating numbers, scrolling, shaking. What rests is not in the list.</summary>
static class Motion
{
    static readonly List<IMoving> moving = [];

    /// <summary>Game time up to which everything here has moved.</summary>
    internal static double Now { get; private set; }

    internal static int Count => moving.Count;

    internal static void Reset()
    {
        moving.Clear();
        Now = 0;
        FloatingNumber.Reset();
    }

    /// <summary>What is added during the phase moves from the next frame on.</summary>
    internal static void Add(IMoving one)
    {
        if (one.Moves) return;
        one.Moves = true;
        moving.Add(one);
    }

    internal static void Step()
    {
        Now = Clock.Time;
        var count = moving.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var one = moving[i];
            if (Moved(one)) moving[kept++] = one;
            else one.Moves = false;
        }
        if (kept < count) moving.RemoveRange(kept, count - kept);
    }

    static bool Moved(IMoving one)
    {
        try
        {
            return one.Move();
        }
        catch (Exception fault)
        {
            Log.Write(fault, one as EngineObject);
            return true;
        }
    }
}
