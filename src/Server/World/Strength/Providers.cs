/*
 * Fills a MsgPropertyProvider from a lookup function that the caller passes in, so the code does
 * not depend on where the attributes come from. Basic creates the message with the four basic
 * attributes, and With adds the paired rates to it.
 */
using System;
using ProtobufLibrary;
using ServerCommon;
using static ServerCommon.GameProperty;

namespace Server;

/// <summary>Attributes as others are shown them.</summary>
public static class Providers
{
    /// <summary>
    /// The lookup returns whole numbers here, as Strength.Whole does; With takes floats, as
    /// Strength.GetProperty gives them.
    /// </summary>
    public static MsgPropertyProvider Basic(Func<GameProperty, int> amount) =>
        new() { speed = amount(SPEED), hp = amount(HP), attack = amount(ATTACK), defense = amount(DEFENSE) };

    /// <summary>
    /// Writes into the message it is given and returns that same object, so it can be chained after
    /// Basic; the four basic attributes stay untouched.
    /// </summary>
    public static MsgPropertyProvider With(this MsgPropertyProvider provider, Func<GameProperty, float> rate)
    {
        (provider.suck_blood, provider.ignore_suck_blood) = (rate(SUCK_BLOOD), rate(IGNORE_SUCK_BLOOD));
        (provider.hit_back, provider.ignore_hit_back) = (rate(HIT_BACK), rate(IGNORE_HIT_BACK));
        (provider.continues_hit, provider.ignore_continues_hit) = (rate(CONTINUES_HIT), rate(IGNORE_CONTINUES_HIT));
        (provider.dodge, provider.ignore_dodge) = (rate(DODGE), rate(IGNORE_DODGE));
        (provider.crit, provider.ignore_crit) = (rate(CRIT), rate(IGNORE_CRIT));
        (provider.stun, provider.ignore_stun) = (rate(STUN), rate(IGNORE_STUN));
        (provider.attack_enhance, provider.attack_reduce) = (rate(ATTACK_ENHANCE), rate(ATTACK_REDUCE));
        (provider.crit_enhance, provider.crit_reduce) = (rate(CRIT_ENHANCE), rate(CRIT_REDUCE));
        (provider.partner_attack_enhance, provider.partner_attack_reduce) = (rate(PARTNER_ATTACK_ENHANCE), rate(PARTNER_ATTACK_REDUCE));
        return provider;
    }
}
