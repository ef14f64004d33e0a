/*
 * Chooses the action that fits the type in a hunter's message and passes the steps on to it.
 * Another type gives no action and is complete at once, yet Play still records the action id and
 * OnExit still tells the attacker that its turn has ended.
 */
using ProtobufLibrary;
using ServerCommon;

/// <summary>One turn of a hunter, with all that is chained to it.</summary>
public sealed class BountyFightAction(MsgFightAction message, DamageNumberType damage_type) : IUpdateAction
{
    readonly NormalAction? _action = message.action_type switch
    {
        FightActionType.ATTACK => new BountyAttackAction(message, damage_type),
        FightActionType.SKILL => new SkillAction(message, damage_type),
        _ => null,
    };

    public void Play()
    {
        FightManager.Instance.FightField?.SetActionId(message);
        _action?.Play();
    }

    public void OnUpdate(float delta_time) => _action?.OnUpdate(delta_time);

    public bool IsComplete() => _action?.IsComplete() ?? true;

    public void OnExit()
    {
        _action?.OnExit();
        FightManager.FindUnit(message.attacker_id)?.OnEveryActionEnd();
    }
}
