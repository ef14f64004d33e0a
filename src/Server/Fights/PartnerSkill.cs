using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

/// <summary>What a partner's skill does besides its hits, or instead of them.</summary>
public enum Knack { NONE, BUFF, STUN, HEAL_WEAKEST, HEAL_SIDE, DRAIN, REVIVE }

/// <summary>A leader uses it at once and then in every third turn, a helper whenever he steps in.</summary>
public sealed record PartnerSkill(int Row) : Skill(Row)
{
    const int EVERY = 3;

    /// <summary>On each victim. None: it is for his own side alone.</summary>
    public int Hits { get; init; }

    public bool HitsAll { get; init; }

    /// <summary>Of each hit, in hundredths of his blow.</summary>
    public double Strength { get; init; }

    public Knack Knack { get; init; }

    /// <summary>In hundredths: the chance of the stun, or the heal by his attack.</summary>
    public double Amount { get; init; }

    /// <summary>A harmful one goes to the victims, any other to his side.</summary>
    public Buff? Buff { get; init; }

    /// <summary>The row of cfg_fight_effect that friends show when it reaches them.</summary>
    public int Effect { get; init; }

    public override bool IsDue(Combatant caster, Battle battle) =>
        (caster.IsHelper || caster.LastCast(this) is not { } last || caster.Turns - last >= EVERY)
        && (Knack is not (Knack.HEAL_WEAKEST or Knack.HEAL_SIDE) || Hurt(caster, battle).Any());

    public override void Cast(Combatant caster, Battle battle, MsgFightAction action)
    {
        var results = action.skill_action!.extra_actions;
        var victims = battle.FoesOf(caster).Take(Hits == 0 ? 0 : HitsAll ? int.MaxValue : 1).ToList();
        // the replay walks him up to the defender: he must not go to the foe to sing
        action.defender_id = (victims.FirstOrDefault() ?? caster).Id;
        var dealt = 0L;
        foreach (var victim in victims)
        {
            var blows = Enumerable.Range(0, Hits).Select(_ => Blow.Roll(caster, victim, battle.Luck, Strength / 100)).ToList();
            dealt += blows.Sum(x => (long)x.Damage);
            results.Add(Damage(victim, blows));
            if (victim.IsAlive && Afflict(victim, battle) is { } affliction) results.Add(affliction);
        }
        if (Knack == Knack.DRAIN && caster is { IsHelper: false, Wounds: > 0 }) results.Add(Heal(caster, dealt));
        foreach (var friend in Friends(caster, battle).ToList())
        {
            results.Add(Buff is null ? Heal(friend, caster[GameProperty.ATTACK] * Amount / 100) : Give(friend, Buff));
            results.Add(Show(friend, Effect));
        }
    }

    MsgFightActionExtra? Afflict(Combatant victim, Battle battle) => Knack switch
    {
        Knack.BUFF when Buff!.Harms => Give(victim, Buff),
        Knack.STUN when battle.Luck.NextDouble() * 100 < Amount => Stun(victim),
        _ => null,
    };

    IEnumerable<Combatant> Friends(Combatant caster, Battle battle) => Knack switch
    {
        Knack.BUFF when !Buff!.Harms => battle.SideOf(caster).Where(x => x.IsAlive),
        Knack.HEAL_WEAKEST => Hurt(caster, battle).OrderBy(x => (double)x.Hp / x[GameProperty.HP]).Take(1),
        Knack.HEAL_SIDE => Hurt(caster, battle),
        _ => [],
    };

    static IEnumerable<Combatant> Hurt(Combatant caster, Battle battle) => battle.SideOf(caster).Where(x => x is { IsAlive: true, Wounds: > 0 });
}

/// <summary>Once in a fight the caster's next turn raises the fallen hero.</summary>
/// <param name="Hundredths">Of his health.</param>
public sealed record Raising(int Row, double Hundredths, int Effect) : Skill(Row)
{
    public override bool IsDue(Combatant caster, Battle battle) => Fallen(caster, battle) is not null && caster.LastCast(this) is null;

    public override void Cast(Combatant caster, Battle battle, MsgFightAction action)
    {
        var hero = Fallen(caster, battle)!;
        action.defender_id = caster.Id;
        action.skill_action!.extra_actions.AddRange(Revive(hero, Hundredths / 100), Show(hero, Effect));
    }

    static Combatant? Fallen(Combatant caster, Battle battle) => battle.SideOf(caster).FirstOrDefault(x => x is { IsAlive: false, Fighter.Kind: FightUnitType.HERO });
}
