using System;
using System.Collections.Generic;

namespace Corvel;

/// <summary>
/// The one door back to the first moment of the process, for tests. Whoever keeps static state hands over the action that
/// forgets it, at the place where the state begins. The game itself never comes here: it restarts in place.
/// </summary>
public static class FreshStart
{
    static readonly List<Action> forget = [];

    internal static IReadOnlyList<Action> Joined => forget;

    public static void Join(Action forget_state)
    {
        lock (forget) forget.Add(forget_state);
    }

    internal static void Run()
    {
        Action[] all;
        lock (forget) all = [.. forget];
        foreach (var action in all) action();
    }
}
