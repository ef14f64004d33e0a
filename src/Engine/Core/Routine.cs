using System;
using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>Steps that wait between each other, tied to a component.</summary>
public sealed class Routine : Pending
{
    readonly IEnumerator steps;
    readonly Component owner;
    Wait? wait;
    Pending? awaited;
    double due;
    int frame, endPass;
    bool running, stopped, late;

    internal Routine(Component owner, IEnumerator steps) => (this.owner, this.steps) = (owner, steps);

    internal Component Owner => owner;

    /// <summary>Runs its finally blocks; inside its own step it first goes on to the next wait.</summary>
    public void Stop()
    {
        if (Done || stopped) return;
        stopped = true;
        if (!running) Finish();
    }

    internal void Advance()
    {
        running = true;
        var more = false;
        try { more = steps.MoveNext(); }
        catch (Exception e) { Log.Write(e, owner); }
        running = false;
        if (more && !stopped) Await(steps.Current);
        else Finish();
    }

    /// <summary>What it waited for is done; of what was done before, it hears in the next frame.</summary>
    internal bool IsFreed => !Done && !running && awaited is { Done: true } && (!late || frame != Clock.Frame);

    internal bool IsDue()
    {
        if (awaited is not null) return IsFreed;
        if (Done || running || frame == Clock.Frame) return false;
        if (wait is null) return true;
        return wait.Kind switch
        {
            WaitKind.Game => Clock.Time >= due,
            WaitKind.Real => Clock.Real >= due,
            WaitKind.Test => Holds(wait.Test!),
            _ => false,
        };
    }

    internal bool IsDueAtEnd(int pass) => !Done && !running && wait is { Kind: WaitKind.FrameEnd } && endPass < pass;

    internal void End() => Done = true;

    void Await(object? next)
    {
        (wait, awaited) = (next as Wait, next as Pending);
        (frame, endPass) = (Clock.Frame, Routines.EndPass);
        late = awaited is { Done: true };
        if (wait is { Kind: WaitKind.Game }) due = Clock.Time + wait.Length - Wait.Tolerance;
        else if (wait is { Kind: WaitKind.Real }) due = Clock.Real + wait.Length - Wait.Tolerance;
        else if (next is not null && wait is null && awaited is null) Log.Once(LogKind.Warning, $"A routine cannot wait for a {next.GetType().Name}; it goes on in the next frame");
    }

    bool Holds(Func<bool> test)
    {
        try { return test(); }
        catch (Exception e)
        {
            Log.Write(e, owner);
            Stop();
            return false;
        }
    }

    void Finish()
    {
        if (Done) return;
        Done = true;
        owner.RoutineCount--;
        running = true; // its finally blocks may try to stop it
        try { (steps as IDisposable)?.Dispose(); }
        catch (Exception e) { Log.Write(e, owner); }
        running = false;
    }
}

enum WaitKind { FrameEnd, Game, Real, Test }

/// <summary>What a routine yields to wait. Holds no state of the waiting: share and reuse.</summary>
public sealed class Wait
{
    /// <summary>Steps rarely add up exactly.</summary>
    internal const double Tolerance = 0.0005;

    public static readonly Wait FrameEnd = new(WaitKind.FrameEnd);

    Wait(WaitKind kind, float length = 0, Func<bool>? test = null) => (Kind, Length, Test) = (kind, length, test);

    internal WaitKind Kind { get; }
    internal float Length { get; }
    internal Func<bool>? Test { get; }

    public static Wait Seconds(float n) => new(WaitKind.Game, n);

    /// <summary>Not slowed or stopped by <see cref="Clock.Scale"/>.</summary>
    public static Wait RealSeconds(float n) => new(WaitKind.Real, n);

    public static Wait Until(Func<bool> test) => new(WaitKind.Test, test: test);
}

/// <summary>All routines in the order in which they were started.</summary>
static class Routines
{
    static readonly List<Routine> All = [];
    static int seen;

    /// <summary>Counts the frame ends: who waits for one inside another gets the next.</summary>
    internal static int EndPass { get; private set; }

    internal static void Reset()
    {
        All.Clear();
        EndPass = 0;
        seen = Pending.Finished;
    }

    internal static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.Gone || !owner.GameObject.ActiveInTree)
        {
            Log.Write(LogKind.Warning, "A routine cannot start on an inactive object", owner);
            routine.End();
            return routine;
        }
        owner.RoutineCount++;
        All.Add(routine);
        routine.Advance();
        return routine;
    }

    internal static void End(Component owner)
    {
        for (var i = 0; i < All.Count && owner.RoutineCount > 0; i++)
            if (All[i].Owner == owner) All[i].Stop();
    }

    internal static void Step()
    {
        var count = All.Count;
        for (var i = 0; i < count; i++)
            if (All[i].IsDue()) All[i].Advance();
        GoOn();
        All.RemoveAll(static routine => routine.Done);
    }

    /// <summary>After every phase that may finish something: those who waited for it go on at once.</summary>
    internal static void GoOn()
    {
        while (seen != Pending.Finished)
        {
            seen = Pending.Finished;
            var count = All.Count;
            for (var i = 0; i < count; i++)
                if (All[i].IsFreed) All[i].Advance();
        }
    }

    internal static void FrameEnd()
    {
        GoOn();
        EndPass++;
        var count = All.Count;
        for (var i = 0; i < count; i++)
            if (All[i].IsDueAtEnd(EndPass)) All[i].Advance();
    }
}
