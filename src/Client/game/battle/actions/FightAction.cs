using ProtobufLibrary;
using ServerCommon;

/// <summary>One action of the report with all that is chained to it. A lost turn, and what cannot be played, is complete at once.</summary>
public sealed class FightAction(MsgFightAction message, DamageNumberType damage_type, int base_continue_attack_layer) : IUpdateViewAction
{
    NormalAction? _action = message.action_type switch
    {
        FightActionType.ATTACK => new AttackAction(message, damage_type, base_continue_attack_layer),
        FightActionType.SKILL => new SkillAction(message, damage_type),
        _ => null,
    };

    /// <summary>A turn of its own, not a hit back or a chained hit.</summary>
    public bool IsNormalAction() => damage_type == DamageNumberType.NORMAL;

    public void Play()
    {
        FightManager.Instance.FightField?.SetActionId(message);
        if (_action is { Can_Play: true }) _action.Play();
        else _action = null;
    }

    public void OnUpdateView(float delta_time) => _action?.OnUpdateView(delta_time);

    public void OnUpdate(float delta_time) => _action?.OnUpdate(delta_time);

    public bool IsComplete() => _action?.IsComplete() ?? true;

    public void OnExit()
    {
        _action?.OnExit();
        if (IsNormalAction()) FightManager.FindUnit(message.attacker_id)?.OnEveryActionEnd();
    }
}
