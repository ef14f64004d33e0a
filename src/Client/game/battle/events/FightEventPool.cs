using System;
using System.Collections.Generic;
using Corvel;

/// <summary>Events that were given back, by their class. Only the most frequent kind is.</summary>
public static class FightEventPool
{
    static readonly Dictionary<Type, Stack<FightEvent>> _idle = new(32);

    static FightEventPool() => FreshStart.Join(Clear);

    public static T Pop<T>() where T : FightEvent, new() => _idle.TryGetValue(typeof(T), out var stack) && stack.TryPop(out var e) ? (T)e : new T();

    public static void Push(FightEvent e)
    {
        if (!_idle.TryGetValue(e.GetType(), out var stack)) _idle[e.GetType()] = stack = [];
        stack.Push(e);
    }

    public static void Clear() => _idle.Clear();
}
