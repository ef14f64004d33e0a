/*
 * Plays a timeline of parts, each with a start in seconds counted from the beginning of the chain.
 * Add, Beside, Pause and Call build it with the help of two marks, end and lastStart; the
 * inherited AdvanceTo then calls Show, which hands each part that is due its own share of the
 * moment. Tweens placed here get an Owner, so the chain drives them, not Tweens.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Tweens, pauses and calls one after another. Ends silently when all that it moves is gone.</summary>
public sealed class TweenChain : Tween
{
    readonly List<Part> parts = [];
    float end, lastStart;

    sealed record Part(float Start, Tween? Tween, Action? Call)
    {
        internal bool Called;
    }

    internal TweenChain() { }

    internal override float Length => end;

    internal override bool Aimless
    {
        get
        {
            var aimed = false;
            foreach (var part in parts)
            {
                // Tweens without a target don't count, so a chain of nothing but these runs on.
                if (part.Tween is not { } tween || (tween is not TweenChain && !tween.HasTarget)) continue;
                if (!tween.Aimless) return false;
                aimed = true;
            }
            return aimed;
        }
    }

    public TweenChain Add(Tween next) => Place(next, end);

    /// <summary>Begins together with the one added last.</summary>
    public TweenChain Beside(Tween withLast) => Place(withLast, lastStart);

    public TweenChain Pause(float seconds)
    {
        // A later Beside begins with the pause: after Add of 1 second and Pause of 0.5, it starts
        // at 1 while end is 1.5.
        lastStart = end;
        end += Math.Max(seconds, 0);
        return this;
    }

    public TweenChain Call(Action call)
    {
        parts.Add(new Part(end, null, call));
        return this;
    }

    internal override int KillBy(object targetOrId)
    {
        if (Done) return 0;
        if (Answers(targetOrId))
        {
            Done = true;
            return 1;
        }
        var count = 0;
        var left = false;
        foreach (var part in parts)
        {
            count += part.Tween?.KillBy(targetOrId) ?? 0;
            left |= part.Tween is { Done: false };
        }
        if (count > 0 && !left) Done = true;
        return count;
    }

    private protected override void Show(float moment, bool calls)
    {
        // By index, as a call may add parts meanwhile, which would break a foreach.
        for (var i = 0; i < parts.Count && !Done; i++)
        {
            var part = parts[i];
            if (part.Start > moment + 0.0001f || part.Called) continue;
            part.Tween?.AdvanceTo(moment - part.Start, calls);
            if (part.Call is null) continue;
            part.Called = true;
            if (calls) Listeners.Call(part.Call);
        }
    }

    TweenChain Place(Tween tween, float start)
    {
        tween.JoinTo(this);
        parts.Add(new Part(start, tween, null));
        lastStart = start;
        end = Math.Max(end, start + tween.Length);
        return this;
    }
}
