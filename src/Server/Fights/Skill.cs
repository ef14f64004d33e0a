using System;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

/// <summary>What a fighter does in his turn in place of a strike.</summary>
/// <param name="Row">Of cfg_fight_skill: how it looks.</param>
public abstract record Skill(int Row)
{
    public abstract bool IsDue(Combatant caster, Battle battle);

    /// <summary>Has its effect, and writes into the action whom it is aimed at and what came of it.</summary>
    public abstract void Cast(Combatant caster, Battle battle, MsgFightAction action);

    protected static MsgFightActionExtra Damage(Combatant victim, Blow blow)
    {
        victim.Hp -= blow.Damage;
        return new()
        {
            action_type = ExtraActionType.DAMAGE,
            unit_id = victim.Id,
            extra_param = FormattableString.Invariant($"{blow.Damage}#{(blow.IsCritical ? 1 : 0)}#0"),
        };
    }
}

/// <summary>The bosses' skill: every third turn the ground shakes under all their foes.</summary>
/// <param name="Hundredths">Of a blow.</param>
public sealed record Stomp(int Hundredths) : Skill(ROW)
{
    const int ROW = 1, EVERY = 3;

    public override bool IsDue(Combatant caster, Battle battle) => caster.Turns % EVERY == 0;

    public override void Cast(Combatant caster, Battle battle, MsgFightAction action)
    {
        var foes = battle.FoesOf(caster).ToList();
        action.defender_id = foes[0].Id;
        foreach (var foe in foes) action.skill_action!.extra_actions.Add(Damage(foe, Blow.Roll(caster, foe, battle.Luck, Hundredths / 100.0)));
    }
}
