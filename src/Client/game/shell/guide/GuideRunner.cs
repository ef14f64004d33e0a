/*
 * Works through a lesson's queue of steps on a game object of its own. Begin creates the object
 * and fills the queue; EachFrame updates the current step and takes further ones until one keeps
 * running. A failed step or an exception ends the lesson through the manager, and once stopped,
 * the runner executes DestroyGameObjectAndEnd if its object is still alive.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Runs the steps of a lesson one after the other, from the frame after its trigger on, and finishes it behind the last.</summary>
public sealed class GuideRunner : Component
{
    Queue<GuideTask> _steps = [];
    GuideTask? _current;
    GuideType _type;
    int _begun, _number;
    bool _stopped;

    public static GuideRunner Begin(GuideType type, string file, List<GuideTask> steps)
    {
        var runner = new GameObject(file, LayerManager.Instance.GetLayer(LayerType.GUIDE), ui: true).Add<GuideRunner>();
        (runner._type, runner._begun) = (type, Clock.Frame);
        runner.Load(steps);
        return runner;
    }

    internal void Load(List<GuideTask> steps) => _steps = new([.. steps, new SetGuideTypeFinish()]);

    /// <summary>No further step is taken.</summary>
    public void Stop()
    {
        _stopped = true;
        EndStep();
    }

    protected override void EachFrame()
    {
        if (Clock.Frame == _begun) return;
        try
        {
            Advance();
        }
        catch (Exception e)
        {
            Log.Write(e, GameObject);
            // ForceKillGuide acts on the manager's current lesson, which may no longer be this one
            // after a stop.
            if (!_stopped) GuideManager.Instance.ForceKillGuide();
        }
        if (_stopped && GameObject.IsAlive()) Execute(new DestroyGameObjectAndEnd());
    }

    protected override void WhenDestroyed() => Stop();

    void Advance()
    {
        if (_current is { Status: GuideTask.State.Running }) _current.OnUpdate();
        // A null step also passes this test, so steps that finish at once, or are passed over,
        // follow each other within one frame.
        while (!_stopped && _current?.Status != GuideTask.State.Running)
        {
            if (_current?.Status == GuideTask.State.Failure)
            {
                Say(_current, "ends the lesson");
                GuideManager.Instance.ForceKillGuide();
                return;
            }
            EndStep();
            if (_steps.TryDequeue(out var next)) Take(next);
            else Stop();
        }
    }

    void Take(GuideTask step)
    {
        _number++;
        step.guideType = _type;
        if (step.when?.Holds(_type) == false) return;
        Say(step, "begins");
        // Set as current before it executes, so a Stop from inside OnExecute still reaches its
        // OnStop.
        Execute(_current = step);
    }

    void Execute(GuideTask step)
    {
        (step.guideType, step.agent) = (_type, GameObject);
        step.OnExecute();
    }

    void EndStep()
    {
        var step = _current;
        // Cleared first, so a Stop that comes again from OnStop or on destruction does not end the
        // step twice.
        _current = null;
        step?.OnStop();
    }

    void Say(GuideTask step, string what) => Log.Write(LogKind.Info, $"{GameObject.Name}, step {_number} {what}: {step.info}");
}
