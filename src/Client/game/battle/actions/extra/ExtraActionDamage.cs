/*
 * Reads the hits of a skill on one unit and plays them as a single hurt. DoAction sends one damage
 * event for each hit, then takes their sum from the unit and gives the caster the summed drain.
 * The action stays open until the base class hears that the hurt has ended.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;

/// <summary>One hit of a skill: "damage#critical#drain".</summary>
public readonly record struct ExtraActionDamageParam(int Damage, bool Is_Crit, int Suck_Blood)
{
    public static ExtraActionDamageParam UnPack(string text) =>
        Utils.SplitInt(text, '#') is [var damage, var crit, var drain, ..] ? new(damage, crit > 0, drain) : default;
}

/// <summary>Hits joined by "|". Each shows its number; the hit points fall once, by their sum.</summary>
public sealed class ExtraActionDamage : HurtingExtraAction
{
    List<ExtraActionDamageParam> _damage_list = [];

    int Total => _damage_list.Sum(x => x.Damage);

    /// <summary>
    /// "120#0#10|80#1#0" shows 120 and a critical 80, takes 200 and drains 10. A hit with fewer
    /// than three numbers counts as zeros.
    /// </summary>
    protected override void UnpackParam(string text) => _damage_list = [.. text.Split('|').Select(ExtraActionDamageParam.UnPack)];

    public override void DoAction(ISkillAction skill)
    {
        if (Unit is not { } unit)
        {
            base.DoAction(skill);
            return;
        }
        foreach (var hit in _damage_list)
            new FightEventCauseDamage { Is_Crit = hit.Is_Crit, Damage_Type = skill.Damage_Type }.Dispatch(skill.Cast_Unit, unit, hit.Damage);
        Hurt(unit, Total, skill);
        skill.Cast_Unit.OnSuckBlood(_damage_list.Sum(x => x.Suck_Blood));
    }

    /// <summary>
    /// Compares with the hit points at the time of asking: a total of 200 is a fall at 200 left and
    /// a recoil at 201.
    /// </summary>
    public override AnimationType GetAnimationType() => Unit is not { } unit ? AnimationType.NONE : Total < unit.Current_Hp ? AnimationType.HURT : AnimationType.DIE;
}
