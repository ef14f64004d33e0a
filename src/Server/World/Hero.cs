using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>
/// The one sum of a hero's attributes. The client computes the same, so everything here happens in single precision and in the
/// client's order. Each feature that strengthens the hero adds its source.
/// </summary>
static class Hero
{
    static readonly GameProperty[] _offence =
        [GameProperty.CONTINUES_HIT, GameProperty.IGNORE_DODGE, GameProperty.HIT_BACK, GameProperty.STUN, GameProperty.IGNORE_SUCK_BLOOD];
    static readonly GameProperty[] _defence =
        [GameProperty.IGNORE_CONTINUES_HIT, GameProperty.DODGE, GameProperty.IGNORE_HIT_BACK, GameProperty.IGNORE_STUN, GameProperty.SUCK_BLOOD];

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) => reply.fight_power = FightPower(player);

    public static long FightPower(Player player)
    {
        var worn = Equipment.Attributes(player);
        float attack = Base(GameProperty.ATTACK, "attack"), speed = Base(GameProperty.SPEED, "speed");
        float health = Base(GameProperty.HP, "hp"), defence = Base(GameProperty.DEFENSE, "defense");
        var a = _offence.Aggregate(Special(GameProperty.CRIT) + 1f, (sum, x) => sum + Special(x));
        var d = _defence.Aggregate(Special(GameProperty.IGNORE_CRIT) + 1f, (sum, x) => sum + Special(x));
        return (long)Math.Floor((double)((4f * attack + 16f * speed) * a + (0.6f * health + 24f * defence) * d));

        float Base(GameProperty property, string column) =>
            (Table.Find("cfg_user_level", player.Level)?.getInt32(column) ?? 0) + worn.GetValueOrDefault(property);

        float Special(GameProperty property) => worn.GetValueOrDefault(property) / (float)GameConst.PROPERTY_SCALE;
    }
}
