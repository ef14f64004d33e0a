/*
 * Moves one value from where it stands to a goal within a number of seconds. The factories make a
 * tween, whose constructor enters it into Tweens at once, so no start call is needed; With, WithId
 * and Then only set it up further. Advance adds seconds, and AdvanceTo clamps the moment, has Show
 * write the eased value and, at the end, sets Done and runs the Then calls. TweenChain overrides
 * Length, Aimless, KillBy and Show to drive other tweens along the same path.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>A value on its way. Ends silently with its target.</summary>
public class Tween : Pending
{
    const float Rounding = 0.0001f;

    readonly EngineObject? target;
    readonly Kind kind;
    readonly Action<float>? step;
    readonly Vector3 to;
    readonly float length;
    Vector3 from;
    Ease ease = Ease.OutQuad;
    object? id;
    Action? calls;
    float time;
    bool begun;

    internal Tween() => Tweens.Add(this);

    Tween(EngineObject? target, Kind kind, Vector3 to, float seconds, Action<float>? step = null) : this()
    {
        (this.target, this.kind, this.to, this.step) = (target, kind, to, step);
        // NaN, infinite and negative seconds become 0, and such a tween arrives in its first step.
        length = float.IsFinite(seconds) ? Math.Max(seconds, 0) : 0;
    }

    enum Kind { Move, MoveX, MoveY, Anchored, Scale, Fade, Fill, Value }

    /// <summary>The chain it is a part of.</summary>
    internal TweenChain? Owner { get; set; }

    internal virtual float Length => length;

    /// <summary>
    /// Killed counts as done too, so this gives 1 even if the value stopped halfway.
    /// </summary>
    public override float Progress => Done ? 1 : Length > 0 ? Math.Min(time / Length, 1) : 0;

    /// <summary>Nothing is left that it could move.</summary>
    internal virtual bool Aimless => target is { Gone: true };

    internal bool HasTarget => target is not null;

    /// <summary>To a local position.</summary>
    public static Tween Move(Transform target, Vector3 to, float seconds) => new(target, Kind.Move, to, seconds);
    public static Tween MoveX(Transform target, float to, float seconds) => new(target, Kind.MoveX, new Vector3(to), seconds);
    public static Tween MoveY(Transform target, float to, float seconds) => new(target, Kind.MoveY, new Vector3(to), seconds);
    public static Tween MoveAnchored(RectTransform target, Vector2 to, float seconds) => new(target, Kind.Anchored, new Vector3(to, 0), seconds);
    public static Tween Scale(Transform target, Vector3 to, float seconds) => new(target, Kind.Scale, to, seconds);
    /// <summary>A graphic, renderer or canvas group.</summary>
    public static Tween Fade(Component target, float alpha, float seconds) => new(target, Kind.Fade, new Vector3(alpha), seconds);
    public static Tween Fill(Image target, float to, float seconds) => new(target, Kind.Fill, new Vector3(to), seconds);
    public static Tween Value(float from, float to, float seconds, Action<float> step) => new(null, Kind.Value, new Vector3(to), seconds, step) { from = new Vector3(from) };
    public static TweenChain Chain() => new();

    /// <summary>By target or id; gives the number of tweens ended.</summary>
    public static int Kill(object targetOrId) => Tweens.Kill(targetOrId);

    public Tween With(Ease ease)
    {
        this.ease = ease;
        return this;
    }

    public Tween WithId(object id)
    {
        this.id = id;
        return this;
    }

    /// <summary>When the end is reached, not when it is killed.</summary>
    public Tween Then(Action call)
    {
        calls += call;
        return this;
    }

    /// <summary>Leaves the value where it is and calls nothing.</summary>
    public void Kill() => Done = true;

    /// <summary>Jumps to the end.</summary>
    public void Finish(bool calls = false)
    {
        // Without calls, Then and the calls of a chain are left out, but the step of a Value tween
        // still gets the last value.
        if (Done) return;
        if (Aimless) Done = true;
        else AdvanceTo(Length, calls);
    }

    /// <summary>
    /// Targets must be the same object, while ids compare by Equals, so equal strings match.
    /// </summary>
    internal bool Answers(object targetOrId) => ReferenceEquals(target, targetOrId) || (id is not null && id.Equals(targetOrId));

    /// <summary>Ends this one or the parts that belong to the target or id.</summary>
    internal virtual int KillBy(object targetOrId)
    {
        if (Done || !Answers(targetOrId)) return 0;
        Done = true;
        return 1;
    }

    /// <summary>Into a chain: begins anew when its turn comes.</summary>
    internal void JoinTo(TweenChain owner) => (Owner, time) = (owner, 0);

    internal void Advance(float seconds) => AdvanceTo(time + seconds, calls: true);

    internal void AdvanceTo(float moment, bool calls)
    {
        if (Done) return;
        if (Aimless)
        {
            Done = true;
            return;
        }
        time = Math.Min(moment, Length);
        // A callback run in here may kill this tween, so Done is looked at again below.
        Show(time, calls);
        // Frames add up to the length but for rounding. A call may have made a chain longer.
        if (Done || moment < Length - Rounding) return;
        // Set before the calls run, so that a Finish or Kill from inside one finds the tween
        // ended.
        Done = true;
        if (calls) Listeners.Call(this.calls);
    }

    private protected virtual void Show(float moment, bool calls)
    {
        // The start is read at the first showing, so a tween in a chain begins where the one
        // before it left the target. A Value tween has no target to read; its start came from the
        // caller.
        if (!begun && kind != Kind.Value) from = Read();
        begun = true;
        // Near the end the goal itself is written, free of rounding; this also keeps a length of 0
        // from being a divisor. Halfway from 0 to 10, the default OutQuad gives 0.75 and so 7.5.
        Write(moment >= length - Rounding ? to : from + (to - from) * Easing.Apply(ease, moment / length));
    }

    Vector3 Read() => kind switch
    {
        Kind.Anchored => new Vector3(((RectTransform)target!).AnchoredPosition, 0),
        Kind.Scale => ((Transform)target!).LocalScale,
        Kind.Fade => new Vector3(Tint.AlphaOf((Component)target!)),
        Kind.Fill => new Vector3(((Image)target!).FillAmount),
        Kind.MoveX => new Vector3(((Transform)target!).LocalPosition.X),
        Kind.MoveY => new Vector3(((Transform)target!).LocalPosition.Y),
        _ => ((Transform)target!).LocalPosition,
    };

    void Write(Vector3 value)
    {
        switch (kind)
        {
            case Kind.Move: ((Transform)target!).LocalPosition = value; break;
            // Only its own axis is set and the others are read fresh, so MoveX and MoveY can run
            // on one target together.
            case Kind.MoveX: ((Transform)target!).LocalPosition = ((Transform)target).LocalPosition with { X = value.X }; break;
            case Kind.MoveY: ((Transform)target!).LocalPosition = ((Transform)target).LocalPosition with { Y = value.X }; break;
            case Kind.Anchored: ((RectTransform)target!).AnchoredPosition = new Vector2(value.X, value.Y); break;
            case Kind.Scale: ((Transform)target!).LocalScale = value; break;
            case Kind.Fade: Tint.SetAlpha((Component)target!, value.X); break;
            case Kind.Fill: ((Image)target!).FillAmount = value.X; break;
            case Kind.Value: Listeners.Call(step, value.X); break;
        }
    }
}
