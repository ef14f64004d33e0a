/*
 * Collects the units that are registered during an action and, on ACTION_COMPLETE, starts a walk
 * for each, all at the same time. While OnUpdate returns false, EachFrame plays nothing else.
 * Clear also takes the listener away, so RegisterEvent must be called before the next fight.
 */
using System.Collections.Generic;
using ServerCommon;

/// <summary>Walks units that a skill has moved back to their places. The fight waits meanwhile.</summary>
public sealed class PositionManager
{
    readonly HashSet<int> _move_units = [];
    readonly List<MoveToUnitAction> _move_actions = [];

    public PositionManager() => RegisterEvent();

    public void RegisterEvent() => FightManager.Instance.AddListener(FightEventType.ACTION_COMPLETE, OnActionComplete);

    public void RegisterUnit(int unit_id) => _move_units.Add(unit_id);

    /// <summary>True when nobody moved in this frame.</summary>
    public bool OnUpdate(float dt)
    {
        if (IsComplete()) return true;
        foreach (var move in _move_actions) move.OnUpdate(dt);
        _move_actions.RemoveAll(static x => x.IsComplete());
        // False also in the frame in which the last walk ends; the fight goes on in the next.
        return false;
    }

    public bool IsComplete() => _move_actions.Count == 0;

    public void Clear()
    {
        FightManager.Instance.RemoveListener(FightEventType.ACTION_COMPLETE, OnActionComplete);
        _move_units.Clear();
        _move_actions.Clear();
    }

    void OnActionComplete(FightEvent _)
    {
        foreach (var unit_id in _move_units) _move_actions.Add(new(unit_id, unit_id, 0));
        _move_units.Clear();
    }
}
