using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

/// <summary>What a fighter does in his turn in place of a strike.</summary>
/// <param name="Row">Of cfg_fight_skill: how it looks.</param>
public abstract record Skill(int Row)
{
    /// <summary>The row for his next cast.</summary>
    public virtual int RowOf(Combatant caster) => Row;

    public abstract bool IsDue(Combatant caster, Battle battle);

    /// <summary>Has its effect, and writes into the action whom it is aimed at and what came of it.</summary>
    public abstract void Cast(Combatant caster, Battle battle, MsgFightAction action);

    /// <summary>All hits on one victim are one result.</summary>
    protected static MsgFightActionExtra Damage(Combatant victim, params IReadOnlyList<Blow> blows)
    {
        victim.Suffer(int.CreateSaturating(blows.Sum(x => (long)x.Damage)));
        return Result(ExtraActionType.DAMAGE, victim, string.Join('|', blows.Select(x => $"{Text(x.Damage)}#{(x.IsCritical ? 1 : 0)}#0")));
    }

    /// <summary>No more than he lacks.</summary>
    protected static MsgFightActionExtra Heal(Combatant friend, double amount)
    {
        var gain = (int)Math.Min(Math.Max(1, amount), friend.Wounds);
        friend.Hp += gain;
        return Result(ExtraActionType.HEAL, friend, Text(gain));
    }

    protected static MsgFightActionExtra Give(Combatant unit, Buff buff)
    {
        unit.Receive(buff);
        return Result(ExtraActionType.TRIGGER_BUFF, unit, Text(buff.Row));
    }

    protected static MsgFightActionExtra Stun(Combatant victim)
    {
        victim.IsStunned = true;
        return Result(ExtraActionType.TRIGGER_STUN, victim, "1");
    }

    protected static MsgFightActionExtra Revive(Combatant fallen, double share)
    {
        fallen.Hp = (int)Math.Max(1, fallen[GameProperty.HP] * Math.Min(1, share));
        return Result(ExtraActionType.REVIVE, fallen, Text(fallen.Hp));
    }

    /// <summary>Keeps somebody on his feet whom a blow has just felled.</summary>
    protected static MsgFightActionExtra Save(Combatant felled, double share, int effect) =>
        Result(ExtraActionType.IMMUNE_DIE, felled, $"{Revive(felled, share).extra_param}#{Text(effect)}");

    /// <param name="effect">A row of cfg_fight_effect. Nobody waits for it.</param>
    protected static MsgFightActionExtra Show(Combatant unit, int effect) => Result(ExtraActionType.PLAY_EFFECT, unit, Text(effect));

    static MsgFightActionExtra Result(ExtraActionType type, Combatant unit, string text) => new() { action_type = type, unit_id = unit.Id, extra_param = text };

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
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
