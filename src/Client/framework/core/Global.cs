using System;
using System.Collections;
using System.Collections.Generic;
using Engine;

namespace Corvel;

public static class Delegate
{
    public delegate void CallFuncVoid();
}

/// <summary>Hosts the routines of code that is no component. A restart stops them all.</summary>
public sealed class CoroutineRunner : SingletonBehaviour<CoroutineRunner>;

/// <summary>Callbacks of every frame, in order, and calls that come later.</summary>
public sealed class Global : SingletonBehaviour<Global>
{
    readonly List<Delegate.CallFuncVoid?> _update_callback_list = [];

    public void registerUpdate(Delegate.CallFuncVoid update_callback)
    {
        if (!_update_callback_list.Contains(update_callback)) _update_callback_list.Add(update_callback);
    }

    /// <summary>Leaves a hole that the next pass closes.</summary>
    public void unregisterUpdate(Delegate.CallFuncVoid update_callback)
    {
        var index = _update_callback_list.IndexOf(update_callback);
        if (index >= 0) _update_callback_list[index] = null;
    }

    /// <summary>Calls at once when there is nothing to wait for.</summary>
    public void registerScheduleOnce(float time, Action? schedule_callback)
    {
        if (schedule_callback is null) return;
        if (time <= 0) schedule_callback();
        else StartRoutine(CallLater(time, schedule_callback));
    }

    public Routine? registerScheduleOnce_canStop(float time, Action? schedule_callback) =>
        schedule_callback is null ? null : StartRoutine(CallLater(time, schedule_callback));

    public void unRegisterScheduleOnce(Routine? routine) => StopRoutine(routine);

    public void nextFrame(Action action) => StartRoutine(CallLater(0, action));

    public Routine startCoroutine(IEnumerator routine) => StartRoutine(routine);

    static IEnumerator CallLater(float time, Action callback)
    {
        yield return time <= 0 ? null : Wait.Seconds(time);
        callback();
    }

    /// <summary>An empty slot takes the last callback, so the order changes only where somebody left.</summary>
    protected override void EachFrame()
    {
        var list = _update_callback_list;
        var n = list.Count;
        for (var i = 0; i < n; i++)
        {
            if (list[i] is null && i < n - 1)
            {
                n--;
                list[i] = list[n];
                list.RemoveAt(n);
            }
            Call(list[i]);
        }
    }

    static void Call(Delegate.CallFuncVoid? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception e)
        {
            Log.Write(e);
        }
    }
}
