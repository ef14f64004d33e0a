/*
 * Turns a figure over a short time, either towards another unit or to a fixed direction. The base
 * class keeps the clock and does the turning, and the subclasses supply only the goal, which is
 * asked for in each step, so a moving target is followed.
 */
using System.Numerics;
using Engine;

/// <summary>Turns a figure a little further in each step. Without the figure it is complete at once.</summary>
public abstract class TurningAction(int unit) : IUpdateAction
{
    const float ROTATE_TIME = 0.3f;

    readonly Transform? _figure = FightManager.FindUnit(unit)?.Fight_View?.Transform;
    float _current_time;

    public void OnUpdate(float delta_time)
    {
        if (IsComplete()) return;
        // The share grows with time and applies to the rotation reached so far: steps of 0.1
        // seconds give 0, a third and two thirds, so the first step does not turn yet.
        _figure!.Rotation = Quaternion.Lerp(_figure.Rotation, Goal(_figure), _current_time / ROTATE_TIME);
        _current_time += delta_time;
    }

    public virtual bool IsComplete() => _figure is null || _current_time >= ROTATE_TIME;

    public void OnExit() { }

    protected abstract Quaternion Goal(Transform figure);
}

/// <summary>Towards another unit.</summary>
public sealed class RotateAction(int unit, int target_unit) : TurningAction(unit)
{
    readonly Transform? _target = FightManager.FindUnit(target_unit)?.Fight_View?.Transform;

    /// <summary>
    /// OnUpdate asks this before Goal, which needs the target.
    /// </summary>
    public override bool IsComplete() => _target is null || base.IsComplete();

    protected override Quaternion Goal(Transform figure) => BountyFightUtils.Facing(figure, _target!.Position);
}

/// <param name="target_rotation">In degrees.</param>
public sealed class RotateDirectionAction(int unit, Vector3 target_rotation) : TurningAction(unit)
{
    protected override Quaternion Goal(Transform figure) => Turn.FromAngles(target_rotation);
}
