/// <summary>A result that is complete when its victim has recoiled or fallen.</summary>
public abstract class HurtingExtraAction : ExtraAction, IAnimatorEventListener
{
    FightUnit? _victim;

    public void OnTriggerEvent(AnimatorEventType type)
    {
        if (!type.EndsHurt()) return;
        _victim?.UnSubscribe(this);
        _action_state = ExtraActionState.COMPLETE;
    }

    protected void Hurt(FightUnit victim, int damage, ISkillAction skill)
    {
        (_victim, _action_state) = (victim, ExtraActionState.PLAYING);
        victim.OnDamage(damage, skill, this);
    }
}
