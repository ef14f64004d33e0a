/*
 * Moves a unit's figure in a straight line, one step for each OnUpdate, until it stands exactly on
 * the end position. The unit and its view must exist when the action is made, since the figure is
 * taken then.
 */
using System;
using System.Numerics;

/// <summary>A straight way at an even pace: walked, or flown after a stomp.</summary>
/// <param name="action">At the arrival; never for a way too short to speak of.</param>
public sealed class MoveToPosAction(int unit, Vector3 start_pos, Vector3 end_pos, float speed, bool hurt = false, Action? action = null, bool need_idle = true)
    : IUpdateAction
{
    readonly FightViewBase _figure = FightManager.FindUnit(unit)!.Fight_View!;
    readonly Vector3 _velocity = Walk.Direction(end_pos - start_pos) * speed;
    /// <summary>
    /// The distance is squared, so a way of up to 0.1 counts as arrived from the start.
    /// </summary>
    bool _is_arrive = Vector3.DistanceSquared(start_pos, end_pos) <= 0.01f, _init_ani;
    AnimationState _animation_state = hurt ? AnimationState.HURT : AnimationState.WALK;
    float _hurt_time = 0.5f;

    public void OnUpdate(float delta_time)
    {
        if (_is_arrive) return;
        if (!_init_ani) _figure.Play(_animation_state);
        _init_ani = true;
        if (_animation_state == AnimationState.HURT && (_hurt_time -= delta_time) < 0) _figure.Play(_animation_state = AnimationState.WALK);
        var place = _figure.Transform;
        // Checked before the move, so the figure can't overshoot: at speed 5 a step of 0.1 seconds
        // covers 0.5, and with 0.4 left it is set on the end.
        _is_arrive = Vector3.Distance(place.Position, end_pos) <= speed * delta_time;
        place.Position = _is_arrive ? end_pos : place.Position + _velocity * delta_time;
        if (_is_arrive) action?.Invoke();
    }

    public bool IsComplete() => _is_arrive;

    public void OnExit()
    {
        if (need_idle) _figure.Play(AnimationState.IDLE);
    }
}
