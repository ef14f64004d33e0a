using System.Collections.Generic;
using Engine;

/// <summary>Decides, frame by frame, what one unit of a hunt does. Its moves and turns wait in a queue.</summary>
public abstract class BountyFightUnitBase(FightUnit fight_unit)
{
    protected readonly Queue<IUpdateAction> _actions = [];
    IUpdateAction? _now_action;

    public int Unit_id => fight_unit.Unit_Id;
    public FightUnit Fight_Unit => fight_unit;

    /// <summary>Of the figure, once <see cref="Init"/> has loaded it.</summary>
    public Transform Place => fight_unit.Fight_View!.Transform;

    protected static BountyFightFieldManger Field => BountyFightFieldManger.Current!;

    public virtual void Init() => fight_unit.LoadModel();

    public abstract void OnUpdate(float delta_time);

    public virtual void Clear() { }

    /// <summary>True while a move or a turn goes on.</summary>
    protected bool ProcessMove(float delta_time)
    {
        if (_now_action is null && !_actions.TryDequeue(out _now_action)) return false;
        _now_action.OnUpdate(delta_time);
        if (!_now_action.IsComplete()) return true;
        EndMove();
        return false;
    }

    protected void EndMove()
    {
        var ended = _now_action;
        _now_action = null;
        ended?.OnExit();
    }
}
