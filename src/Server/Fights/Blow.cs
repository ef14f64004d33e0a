using System;
using System.Linq;
using ServerCommon;
using static ServerCommon.GameProperty;

namespace Server.Fights;

/// <summary>How hard one fighter hits another, with a weapon or a skill.</summary>
public readonly record struct Blow(int Damage, bool IsCritical)
{
    const double SPREAD = 0.1, CRITICAL = 1.5, BEST_ODDS = 0.6;

    /// <summary>No defence stops this share of the attack.</summary>
    const double ALWAYS_THROUGH = 0.1;

    public static Blow Roll(Combatant striker, Combatant victim, Random luck, double strength = 1)
    {
        var damage = strength * Through(striker, victim);
        damage *= striker.Fighter.Force * (1 + SPREAD * (2 * luck.NextDouble() - 1));
        damage *= Enhanced(striker, victim);
        if (striker.Fighter.IsPartner) damage *= 1 + striker.Rate(PARTNER_ATTACK_ENHANCE) - victim.Rate(PARTNER_ATTACK_REDUCE);
        var is_critical = luck.NextDouble() < Odds(CRIT, striker, victim);
        if (is_critical) damage *= Critical(striker, victim);
        return new((int)Math.Clamp(damage, 1, int.MaxValue), is_critical);
    }

    /// <summary>What one turn of a hero deals on average, with critical hits, chains and misses.</summary>
    public static double MeanTurn(Combatant hero, Combatant victim)
    {
        var hits = Enumerable.Range(0, Battle.LONGEST_CHAIN + 1).Sum(link => Math.Pow(Odds(CONTINUES_HIT, hero, victim), link)) * (1 - Odds(DODGE, victim, hero));
        return hits * Through(hero, victim) * Enhanced(hero, victim) * double.Lerp(1, Critical(hero, victim), Odds(CRIT, hero, victim));
    }

    /// <summary>What the other's resistance leaves of a special attribute, as a fraction.</summary>
    public static double Odds(GameProperty special, Combatant owner, Combatant other) =>
        Math.Clamp(owner.Rate(special) - other.Rate(GameConst.GetOppositeProperty(special)), 0, BEST_ODDS);

    static double Through(Combatant striker, Combatant victim) =>
        Math.Max(striker[ATTACK] - victim[DEFENSE] * striker.Fighter.DefenceMet, striker[ATTACK] * ALWAYS_THROUGH);

    static double Enhanced(Combatant striker, Combatant victim) => 1 + striker.Rate(ATTACK_ENHANCE) - victim.Rate(ATTACK_REDUCE);

    static double Critical(Combatant striker, Combatant victim) => Math.Max(1, CRITICAL + striker.Rate(CRIT_ENHANCE) - victim.Rate(CRIT_REDUCE));
}
