/*
 * Builds the actions of one skill from its message and drives them together. DoActions starts them
 * all in one call, without waiting between them; OnUpdate then advances those still open until
 * none is left. OnUpdateView and OnExit reach the completed ones too.
 */
using System.Collections.Generic;
using ProtobufLibrary;

/// <summary>All that one skill does, in the order of the report.</summary>
sealed class ExtraActionList
{
    readonly List<int> _dodge_units;

    public ExtraActionList(MsgSkillAction skill)
    {
        _dodge_units = skill.dodge_units;
        foreach (var message in skill.extra_actions)
        {
            if (ExtraActionFactory.Create(message.action_type) is not { } action) continue;
            action.Unpack(message);
            All.Add(action);
        }
    }

    public List<ExtraAction> All { get; } = [];

    public void DoActions(ISkillAction skill)
    {
        foreach (var unit_id in _dodge_units) FightEvent.Raise<FightEventDodge>(unit_id);
        foreach (var action in All) action.DoAction(skill);
    }

    /// <summary>True when none was left to wait for.</summary>
    public bool OnUpdate(float delta_time)
    {
        var complete = true;
        foreach (var action in All)
        {
            if (action.IsComplete()) continue;
            complete = false;
            (action as IUpdateAction)?.OnUpdate(delta_time);
        }
        // An action that completes during this pass still counts as open, so true comes one call
        // later. An empty list gives true on the first call.
        return complete;
    }

    public void OnUpdateView(float delta_time)
    {
        foreach (var action in All) (action as IUpdateViewAction)?.OnUpdateView(delta_time);
    }

    public void OnExit()
    {
        foreach (var action in All) action.OnExit();
    }
}
