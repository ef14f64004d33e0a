using System;

namespace ServerCommon;

/// <summary>The one number that says how strong somebody is. Single precision throughout. What only changes damage takes no part.</summary>
public static class FightPower
{
    /// <param name="who">Handed to the lookup, which then captures nothing: the client asks often.</param>
    /// <param name="lookup">The four basic attributes as they are, all others as fractions.</param>
    public static float Of<T>(T who, Func<T, GameProperty, float> lookup)
    {
        var attack = of(GameProperty.CRIT) + 1 + of(GameProperty.CONTINUES_HIT) + of(GameProperty.IGNORE_DODGE)
            + of(GameProperty.HIT_BACK) + of(GameProperty.STUN) + of(GameProperty.IGNORE_SUCK_BLOOD);
        attack *= 4 * of(GameProperty.ATTACK) + 16 * of(GameProperty.SPEED);

        var defence = of(GameProperty.IGNORE_CRIT) + 1 + of(GameProperty.IGNORE_CONTINUES_HIT) + of(GameProperty.DODGE)
            + of(GameProperty.IGNORE_HIT_BACK) + of(GameProperty.IGNORE_STUN) + of(GameProperty.SUCK_BLOOD);
        defence *= 0.6f * of(GameProperty.HP) + 24 * of(GameProperty.DEFENSE);
        return attack + defence;

        float of(GameProperty property) => lookup(who, property);
    }
}
