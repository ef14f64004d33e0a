using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

public enum CharmKind { BUFF, HURT, HEAL, STUN, LULL, SMITE, RESCUE }

public enum Aim { HERO, SIDE, FIRST_FOE, FOES }

/// <summary>When a charm acts. Rounds are counted anew in every wave.</summary>
/// <param name="Every">So many rounds later it acts again. 0: not in this wave.</param>
/// <param name="Once">In the whole fight.</param>
/// <param name="InNeed">Only below a third of the caster's health.</param>
public readonly record struct Timing(int First, int Every = 0, bool Once = false, bool InNeed = false)
{
    public bool Holds(Skill skill, Combatant caster, int round) =>
        (round == First || (Every > 0 && round > First && (round - First) % Every == 0))
        && !(Once && caster.LastCast(skill) is not null)
        && !(InNeed && 3L * caster.Hp >= caster[GameProperty.HP]);
}

/// <summary>What a relic or the goddess does for a hero. All but <see cref="CharmKind.SMITE"/> leave him his turn, and work while he is stunned.</summary>
/// <param name="Hundredths">Of his attack, a blow or his health; the chance of a stun.</param>
public sealed record Charm(int Row, CharmKind Kind, Aim Aim, Timing When, double Hundredths) : Skill(Row)
{
    public Buff? Buff { get; init; }

    /// <summary>The row of cfg_fight_effect that shows on the caster, so that one sees where it comes from. 0: none.</summary>
    public int Omen { get; init; }

    /// <summary>The same for those whom it reaches.</summary>
    public int Effect { get; init; }

    /// <summary>Stands for <see cref="Skill.Row"/> in an attacker's first cast, and stops the fight for its banner. 0: none.</summary>
    public int GrandRow { get; init; }

    public override int RowOf(Combatant caster) => GrandRow > 0 && caster.IsAttacker && caster.LastCast(this) is null ? GrandRow : Row;

    public override bool IsDue(Combatant caster, Battle battle) => When.Holds(this, caster, battle.Round);

    public override void Cast(Combatant caster, Battle battle, MsgFightAction action)
    {
        var results = action.skill_action!.extra_actions;
        foreach (var unit in Targets(caster, battle))
        {
            if (action.defender_id == 0) action.defender_id = unit.Id;
            if (Reach(unit, caster, battle) is not { } result) continue;
            results.Add(result);
            if (Kind == CharmKind.LULL) results.Add(Stun(unit));
            if (Effect > 0 && Kind != CharmKind.RESCUE) results.Add(Show(unit, Effect));
        }
        if (results.Count > 0 && Omen > 0) results.Add(Show(caster, Omen));
    }

    IEnumerable<Combatant> Targets(Combatant caster, Battle battle) => Aim switch
    {
        Aim.HERO => [caster],
        Aim.SIDE => battle.SideOf(caster).Where(x => x.IsAlive),
        Aim.FIRST_FOE => battle.FoesOf(caster).Take(1),
        _ => battle.FoesOf(caster),
    };

    MsgFightActionExtra? Reach(Combatant unit, Combatant caster, Battle battle) => Kind switch
    {
        CharmKind.BUFF or CharmKind.LULL => Give(unit, Buff!),
        // it never fells, so that a wave still ends with a blow
        CharmKind.HURT when unit.Hp > 1 => Damage(unit, new Blow((int)Math.Clamp(caster[GameProperty.ATTACK] * Hundredths / 100, 1, unit.Hp - 1), false)),
        CharmKind.HEAL when unit.Wounds > 0 => Heal(unit, unit[GameProperty.HP] * Hundredths / 100),
        CharmKind.STUN when battle.Luck.NextDouble() * 100 < Hundredths => Stun(unit),
        CharmKind.SMITE => Damage(unit, Blow.Roll(caster, unit, battle.Luck, Hundredths / 100)),
        CharmKind.RESCUE => Save(unit, Hundredths / 100, Effect),
        _ => null,
    };
}
