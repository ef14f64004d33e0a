/*
 * Collects work under a lock in one list while the main thread runs another, and swaps the two
 * once per RunPosted. Reset makes its caller the main thread.
 */
using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>The one door for other threads: work posted here runs in the next frame, in order.</summary>
public static class MainThread
{
    static readonly Lock Door = new();
    static List<Action> posted = [], running = [];
    static Thread main = Thread.CurrentThread;

    internal static bool IsHere => Thread.CurrentThread == main;

    public static void Post(Action work)
    {
        lock (Door) posted.Add(work);
    }

    internal static void Reset()
    {
        main = Thread.CurrentThread;
        lock (Door) posted.Clear();
    }

    internal static void RunPosted()
    {
        lock (Door)
        {
            if (posted.Count == 0) return;
            (posted, running) = (running, posted);
        }
        // Runs outside the lock, so posting threads need not wait; work posted from here lands in
        // the other list for the next call.
        foreach (var work in running) Listeners.Call(work);
        running.Clear();
    }
}
