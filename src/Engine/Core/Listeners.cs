using System;

namespace Engine;

/// <summary>Calls what game code gave us: a fault is logged and ends only the listener in which it happened.</summary>
static class Listeners
{
    internal static void Call(Action? listeners, EngineObject? about = null)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(); }
            catch (Exception e) { Log.Write(e, about); }
        }
    }

    internal static void Call<T>(Action<T>? listeners, T value, EngineObject? about = null)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(value); }
            catch (Exception e) { Log.Write(e, about); }
        }
    }
}
