using System;

namespace Engine;

/// <summary>The one door for other threads: work posted here runs in the next frame, in order.</summary>
public static class MainThread
{
    public static void Post(Action work) => throw new NotImplementedException();

    internal static void Reset() { }

    internal static void RunPosted() { }
}
