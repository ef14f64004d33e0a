using System.Numerics;

/// <summary>A dash across the field, without a walking animation.</summary>
public abstract class MoveAction : IUpdateAction
{
    public const float MOVE_TIME = 0.1f;

    Walk? _walk;

    /// <summary>One step of an owner's move. When it has arrived it is dropped and exited.</summary>
    public static void Advance(ref IUpdateAction? move, float delta_time)
    {
        if (move is not { } running) return;
        running.OnUpdate(delta_time);
        if (!running.IsComplete()) return;
        move = null;
        running.OnExit();
    }

    public virtual void OnUpdate(float delta_time)
    {
        if (_walk?.Step(delta_time) == true) _walk = null;
    }

    public virtual bool IsComplete() => _walk is null;

    public virtual void OnExit() { }

    protected void Begin(FightUnit? unit, Vector3 destination) =>
        _walk = unit?.Fight_View is { } view && new Walk(view.Transform, destination, MOVE_TIME) is { Is_Needless: false } walk ? walk : null;
}

/// <summary>Up to the defender, as near as the weapon needs; then the attack begins.</summary>
public sealed class FightMoveToAction : MoveAction
{
    /// <summary>Depth orders the drawing: who strikes is seen before his victim.</summary>
    const float IN_FRONT = 0.01f;

    readonly IAttackAction _action;

    public FightMoveToAction(IAttackAction action)
    {
        _action = action;
        if (action.Attacker.Fight_View is not { } attacker || action.Defender.Fight_View is not { } defender) return;
        var target = defender.Transform.Position;
        var way = target - attacker.Transform.Position;
        var reach = target - Walk.Direction(way) * float.Min(way.Length(), attacker.attack_radius + defender.Radius); // nobody steps back from a giant
        Begin(action.Attacker, reach with { Z = float.Min(reach.Z, target.Z - IN_FRONT) });
    }

    public override void OnExit() => _action.DoAttack();
}

/// <summary>Home after a strike; then the action is complete.</summary>
public sealed class FightMoveBackAction : MoveAction
{
    readonly IAttackAction _action;
    float _delay_time;

    public FightMoveBackAction(IAttackAction action, float delay_time)
    {
        (_action, _delay_time) = (action, delay_time);
        if (action.Attacker.IsAlive()) action.Attacker.Fight_View?.Play(AnimationState.IDLE);
        Begin(action.Attacker, action.Attacker.GetFightPosition());
    }

    public override void OnUpdate(float delta_time)
    {
        if (_delay_time > 0) _delay_time -= delta_time;
        if (_delay_time <= 0) base.OnUpdate(delta_time);
    }

    public override bool IsComplete() => _delay_time <= 0 && base.IsComplete();

    public override void OnExit() => _action.OnActionComplete();
}

/// <summary>To the place of another unit, or back to its own.</summary>
public sealed class MoveToUnitAction : MoveAction
{
    public MoveToUnitAction(int from_unit, int to_unit, float offset_z)
    {
        Fight_Unit = FightManager.FindUnit(from_unit);
        if (FightManager.FindUnit(to_unit) is { } target) Begin(Fight_Unit, target.GetFightPosition() + Vector3.UnitZ * offset_z);
    }

    public FightUnit? Fight_Unit { get; }
}
