/*
 * Takes hit points from a victim and gives some to the thief, two separate amounts from the text:
 * "30#12#50" takes 50 from unit 12 and heals the thief by 30. It completes when the victim's hurt
 * ends, or at once if either unit is missing.
 */
using Corvel;

/// <summary>"gain#victim#damage". Its unit is the thief.</summary>
public sealed class ExtraActionStealHp : HurtingExtraAction
{
    int _suck_blood, _from_unit, _damage;

    protected override void UnpackParam(string text)
    {
        if (Utils.SplitInt(text, '#') is [var gain, var victim, var damage, ..]) (_suck_blood, _from_unit, _damage) = (gain, victim, damage);
    }

    public override void DoAction(ISkillAction skill)
    {
        if (Unit is not { } thief || FightManager.FindUnit(_from_unit) is not { } victim)
        {
            base.DoAction(skill);
            return;
        }
        Hurt(victim, _damage, skill);
        thief.OnHeal(_suck_blood);
        new FightEventCauseDamage { Damage_Type = skill.Damage_Type }.Dispatch(skill.Cast_Unit, victim, _damage);
    }
}
