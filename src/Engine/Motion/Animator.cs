using System;
using System.Collections.Generic;

namespace Engine;

public record struct AnimatorState(string Name, string Tag, float Length, float Progress);

public interface IClipEvents
{
    void OnClipEvent(string name, string text, int number);
}

/// <summary>Named states that move the objects below. No blending.</summary>
public sealed class Animator : Component, IMoving
{
    const int MostChanges = 16;

    /// <summary>Steps after the show in which things still find their places: code that made a copy, then layout groups.</summary>
    const int PlacingSteps = 2;

    readonly List<int> waiting = [];
    readonly Queue<(int State, double Time)> changes = [];
    AnimatorController? controller;
    Pose? pose, original;
    int state = -1;
    double time;
    /// <summary>While nobody steps it, <see cref="time"/> held at this moment and goes on by the clock.</summary>
    double since;
    bool counts, shown, changing, stepped, posed;
    /// <summary>Another one: the state was left meanwhile.</summary>
    int stay;
    int placing;
    ClipEvent told;
    Action<IClipEvents>? tell;

    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            if (controller == value) return;
            PutAllBack();
            (controller, pose) = (value, null);
            Begin();
            if (shown) ShowFirst();
        }
    }

    public float Speed
    {
        get;
        set
        {
            CatchUp();
            field = value;
        }
    } = 1;

    /// <summary>The state goes on while hidden.</summary>
    public bool KeepsState { get; set; }

    public AnimatorState State => state < 0 ? new AnimatorState("", "", 0, 0)
        : new AnimatorState(Current.Name, Current.Tag, (float)(Current.Clip?.Length ?? 0), Progress);

    /// <summary>Time in the state by its length. Grows past 1, in loops too.</summary>
    public float Progress => state < 0 ? 0 : (float)(TimeNow / Current.Length);

    public Action<AnimatorState>? Left { get; set; }
    public Action<AnimatorState>? Entered { get; set; }

    public Action<AnimatorState>? Stepped
    {
        get;
        set
        {
            field = value;
            WakeUp();
        }
    }

    bool IMoving.Moves { get; set; }

    StateData Current => controller!.States[state];

    internal bool HasEnded => state < 0 || (!Current.Loops && Progress >= 1);

    double TimeNow => counts ? Reach(time + (Motion.Now - since) * Speed) : time;

    /// <summary>A number for <see cref="Trigger(int)"/>, the same in every run.</summary>
    public static int TriggerId(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    public bool IsIn(string state) => this.state >= 0 && Current.Name == state;

    /// <summary>Switches at once, also from the state to itself.</summary>
    /// <param name="start">As progress.</param>
    public bool Play(string state, float start = 0)
    {
        var to = controller?.StateOf(state) ?? -1;
        if (to < 0 || !IsShown()) return false;
        Change(to, start * controller!.States[to].Length);
        return true;
    }

    public bool Trigger(string name) => Trigger(TriggerId(name));

    /// <summary>Acts at the end of the next step.</summary>
    public bool Trigger(int id)
    {
        if (controller is null || !controller.Triggers.TryGetValue(id, out var to) || !IsShown()) return false;
        if (changing) changes.Enqueue((to, 0));
        else if (!waiting.Contains(to)) waiting.Add(to);
        WakeUp();
        return true;
    }

    public void Advance(float seconds)
    {
        if (state < 0 || !IsShown()) return;
        WakeUp();
        Step(seconds);
    }

    /// <summary>Back to the default state and all authored values, without a word to anybody.</summary>
    public void Restart()
    {
        PutAllBack();
        Begin();
        if (IsShown()) ShowFirst();
    }

    bool IMoving.Move()
    {
        if (!IsOn || state < 0) return false;
        Step(Clock.Delta);
        if (!IsOn || state < 0 || !CanRest()) return true;
        (counts, since) = (true, Motion.Now);
        return false;
    }

    protected override void WhenWoken()
    {
        if (original is not null) Bind();
    }

    /// <summary>Who steps it changes here, not the state.</summary>
    internal override void Switched(bool on)
    {
        if (!shown) return;
        if (on) WakeUp();
        else
        {
            CatchUp();
            counts = false;
        }
    }

    internal override void ActivityChanged(bool active)
    {
        if (active) IsShown();
        else if (shown) Hide();
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (Animator)source;
        original = other.pose ?? other.original;
        (Controller, Speed, KeepsState) = (other.Controller, other.Speed, other.KeepsState);
    }

    /// <summary>Active in tree. Code that runs before this animator heard of it finds it ready, too.</summary>
    bool IsShown()
    {
        if (shown || !GameObject.ActiveInTree) return shown;
        shown = true;
        if (KeepsState && pose is not null) CatchUp();
        else Begin();
        counts = false;
        ShowFirst();
        return true;
    }

    void Hide()
    {
        CatchUp();
        pose?.Remember();
        shown = false;
        stay++;
        waiting.Clear();
        changes.Clear();
        (counts, since) = (Enabled, Motion.Now);
    }

    void Begin()
    {
        state = controller is { States.Length: > 0 } ? controller.First : -1;
        (time, since, counts) = (0, Motion.Now, !shown && Enabled);
        stepped = posed = false;
        stay++;
        waiting.Clear();
        changes.Clear();
    }

    void ShowFirst()
    {
        if (state < 0) return;
        if (pose is null) Bind();
        placing = PlacingSteps;
        WakeUp();
        WritePose(all: true);
    }

    void Bind()
    {
        if (controller is null) return;
        pose = new Pose(controller, Transform, original);
        pose.Remember();
        original = null;
    }

    /// <summary>Takes over the time that went by uncounted.</summary>
    void CatchUp() => (time, since) = (state < 0 ? 0 : TimeNow, Motion.Now);

    void WakeUp()
    {
        if (!shown || !IsOn || state < 0) return;
        CatchUp();
        counts = false;
        Motion.Add(this);
    }

    bool CanRest() => Stepped is null && waiting.Count == 0 && Current.Next < 0
        && (Current.Clip is null || (Current.Loops ? Current.Clip is { Events: [], Tracks: [] } : posed));

    /// <summary>Steps of a sixtieth or a tenth shall end a clip when their sum does, in spite of rounding.</summary>
    double Reach(double moment) => moment < Current.Length && moment > Current.Length - 0.0001 ? Current.Length : moment;

    void Step(float seconds)
    {
        var moved = seconds * Speed;
        var here = stay;
        if (moved > 0)
        {
            var from = time;
            time = Reach(time + moved);
            PassEvents(from, time);
            if (here == stay) Tell(Stepped);
            if (here != stay) return;
        }
        if (waiting.Count > 0)
        {
            foreach (var to in waiting) changes.Enqueue((to, 0));
            waiting.Clear();
            RunChanges();
        }
        else if (moved > 0 && Current.Next >= 0 && time >= Current.Length) Change(Current.Next, 0);
        if (moved <= 0) return;
        if (here == stay) WritePose(all: false);
        if (placing > 0) placing--;
    }

    void PassEvents(double from, double to)
    {
        var first = !stepped;
        stepped = true;
        if (Current.Clip is not { Events.Length: > 0 } clip) return;
        var here = stay;
        var length = Current.Length;
        var last = Current.Loops ? (long)(to / length) : 0;
        for (var pass = Current.Loops ? Math.Max(0, (long)(from / length) - 1) : 0; pass <= last; pass++)
        {
            foreach (var one in clip.Events)
            {
                var moment = pass * length + one.Time;
                if (moment > to || moment < from || (moment == from && !first)) continue;
                Tell(one);
                if (here != stay) return;
            }
        }
    }

    void Change(int to, double start)
    {
        changes.Enqueue((to, start));
        if (!changing) RunChanges();
    }

    /// <summary>What handlers ask for meanwhile follows in order, before this returns.</summary>
    void RunChanges()
    {
        if (changing) return;
        changing = true;
        try
        {
            for (var count = 0; changes.TryDequeue(out var next); count++)
            {
                if (count == MostChanges)
                {
                    Log.Write(LogKind.Warning, $"More than {MostChanges} states in one call, the last one {Current.Name}", this);
                    changes.Clear();
                    break;
                }
                Switch(next.State, next.Time);
            }
        }
        finally
        {
            changing = false;
        }
        WakeUp();
    }

    void Switch(int to, double start)
    {
        CatchUp();
        var here = stay;
        Tell(Left);
        if (here != stay) return;
        stay = ++here;
        (state, time, since, counts) = (to, start, Motion.Now, false);
        stepped = posed = false;
        WritePose(all: true);
        if (here == stay) Tell(Entered);
    }

    /// <param name="all">Puts back what only other states move.</param>
    void WritePose(bool all)
    {
        if (posed || pose is null) return;
        if (placing > 0) pose.Adopt();
        var here = stay;
        if (all)
        {
            foreach (var target in Current.PutBack) pose.PutBack(target);
        }
        if (here != stay) return;
        posed = !Current.Loops && time >= Current.Length;
        var moment = (float)(Current.Loops ? time % Current.Length : Math.Min(time, Current.Length));
        foreach (var track in Current.Clip?.Tracks ?? [])
        {
            pose.Write(track, moment);
            if (here != stay) return;
        }
        if (placing > 0) pose.Remember();
    }

    void PutAllBack()
    {
        if (pose is null) return;
        for (var i = 0; i < controller!.Targets.Length; i++) pose.PutBack(i);
    }

    void Tell(Action<AnimatorState>? listeners)
    {
        if (listeners is not null) Listeners.Call(listeners, State, this);
    }

    void Tell(ClipEvent clip)
    {
        // a listener may step this animator: the others still hear of the outer event
        var outer = told;
        told = clip;
        tell ??= x => x.OnClipEvent(told.Name, told.Text, told.Number);
        GameObject.Send(tell);
        told = outer;
    }
}
