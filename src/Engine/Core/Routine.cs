using System;

namespace Engine;

/// <summary>Steps that wait between each other, tied to a component.</summary>
public sealed class Routine : Pending
{
    public void Stop() => throw new NotImplementedException();
}

/// <summary>What a routine yields to wait. Holds no state of the waiting: share and reuse.</summary>
public sealed class Wait
{
    public static readonly Wait FrameEnd = new();

    public static Wait Seconds(float n) => throw new NotImplementedException();
    public static Wait RealSeconds(float n) => throw new NotImplementedException();
    public static Wait Until(Func<bool> test) => throw new NotImplementedException();
}

static class Routines
{
    internal static void Reset() { }

    internal static void Step() { }

    internal static void FrameEnd() { }
}
