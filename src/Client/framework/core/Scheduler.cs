/*
 * Runs actions on named timers, each an engine routine that waits out a start delay and then calls
 * its action at an interval, a set number of times or without end. The three register methods are
 * presets of CreateScheduler, which starts the routine and files the timer under its name.
 * Removing a name stops its routine, and a timer that has used up its runs removes itself.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>One named timer.</summary>
public sealed class SchedulerData(float startDelay, int runCount, float timeInterval, Action? action)
{
    /// <summary>Seconds. Shorter waits need no wall clock.</summary>
    const int LONG = 60;

    internal Routine? routine;

    /// <summary>Counts from the end of the start delay; 0 or less runs without end.</summary>
    internal IEnumerator Run(Scheduler owner)
    {
        yield return startDelay <= 0 ? null : startDelay < LONG ? Wait.Seconds(startDelay) : LongWait(startDelay);
        var interval = timeInterval <= 0 ? null : Wait.Seconds(timeInterval);
        for (var count = 0; ; count++)
        {
            // Checked after the wait that follows a call, so a finished timer keeps its name for
            // one interval more: 3 runs every 2 seconds act at 0, 2 and 4, and HasRegister turns
            // false at 6.
            if (runCount >= 1 && count >= runCount)
            {
                owner.Remove(this);
                yield break;
            }
            try
            {
                action?.Invoke();
            }
            catch (Exception e)
            {
                // A throwing action is logged and the timer goes on; uncaught, it would end the
                // routine.
                Log.Write(e);
            }
            yield return timeInterval < LONG ? interval : LongWait(timeInterval);
        }
    }

    /// <summary>While the computer sleeps the game's time stands still, but midnight comes.</summary>
    static Wait LongWait(float seconds)
    {
        // Whichever clock gets there first ends the wait. The double matters: a float near today's
        // Unix time moves in steps of 128 seconds.
        var (end, due) = (Clock.Time + seconds, TimeUtil.Now + (double)seconds);
        return Wait.Until(() => Clock.Time >= end || TimeUtil.Now >= due);
    }
}

/// <summary>Timers by name. A name holds one timer: a new one replaces the old.</summary>
public sealed class Scheduler : SingletonBehaviour<Scheduler>
{
    readonly Dictionary<string, SchedulerData> schedulers = [];

    public SchedulerData? CreateScheduler(string? name, Action? action, float startDelay, int runCount, float timeInterval)
    {
        if (string.IsNullOrEmpty(name)) return null;
        var timer = new SchedulerData(startDelay, runCount, timeInterval, action);
        timer.routine = StartRoutine(timer.Run(this));
        Remove(name);
        schedulers[name] = timer;
        return timer;
    }

    public void RegisterSecond(string name, Action? action) => CreateScheduler(name, action, 0, 0, 1);

    public void RegisterUpdate(string name, Action? action) => CreateScheduler(name, action, 0, 0, 0);

    public void RegisterOnce(string name, Action? action, int startDelay) => CreateScheduler(name, action, startDelay, 1, 0);

    public void Remove(string name)
    {
        if (schedulers.Remove(name, out var timer)) timer.routine?.Stop();
    }

    public void Unregister(string name) => Remove(name);

    public void Remove(SchedulerData timer)
    {
        // Searches by identity, so a timer already replaced does not take its successor away.
        foreach (var (name, held) in schedulers)
        {
            if (held != timer) continue;
            Remove(name);
            return;
        }
    }

    public void RemoveAll()
    {
        foreach (var timer in schedulers.Values) timer.routine?.Stop();
        schedulers.Clear();
    }

    public bool HasRegister(string name) => schedulers.ContainsKey(name);
}
