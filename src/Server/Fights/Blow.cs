using System;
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
        var damage = strength * Math.Max(striker[ATTACK] - victim[DEFENSE] * striker.Fighter.DefenceMet, striker[ATTACK] * ALWAYS_THROUGH);
        damage *= striker.Fighter.Force * (1 + SPREAD * (2 * luck.NextDouble() - 1));
        damage *= 1 + striker.Rate(ATTACK_ENHANCE) - victim.Rate(ATTACK_REDUCE);
        if (striker.Fighter.IsPartner) damage *= 1 + striker.Rate(PARTNER_ATTACK_ENHANCE) - victim.Rate(PARTNER_ATTACK_REDUCE);
        var is_critical = luck.NextDouble() < Odds(CRIT, striker, victim);
        if (is_critical) damage *= Math.Max(1, CRITICAL + striker.Rate(CRIT_ENHANCE) - victim.Rate(CRIT_REDUCE));
        return new((int)Math.Clamp(damage, 1, int.MaxValue), is_critical);
    }

    /// <summary>What the other's resistance leaves of a special attribute, as a fraction.</summary>
    public static double Odds(GameProperty special, Combatant owner, Combatant other) =>
        Math.Clamp(owner.Rate(special) - other.Rate(GameConst.GetOppositeProperty(special)), 0, BEST_ODDS);
}
