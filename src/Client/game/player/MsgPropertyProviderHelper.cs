/*
 * Reaches the fields of a player's attribute message by GameProperty instead of by name. One table
 * of getters and setters serves the copies from and to dictionaries, and GetSpecialValue also uses
 * it by position, so its order is more than a matter of display. The base attributes go through a
 * switch of their own, and FormatPercentValue chooses between the two ways with _IsBaseProperty.
 * The second class formats a message of additions, whose values are scaled differently.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;

namespace ProtobufLibrary;

/// <summary>Attributes of another player, by id.</summary>
public static class MsgPropertyProviderHelper
{
    /// <summary>In the order in which they are listed. Two ids without a place in the message stand between the resistances and the last six.</summary>
    static readonly (GameProperty Property, Func<MsgPropertyProvider, float> Get, Action<MsgPropertyProvider, int> Set)[] _fields =
    [
        (GameProperty.SPEED, x => x.speed, (x, v) => x.speed = v),
        (GameProperty.HP, x => x.hp, (x, v) => x.hp = v),
        (GameProperty.ATTACK, x => x.attack, (x, v) => x.attack = v),
        (GameProperty.DEFENSE, x => x.defense, (x, v) => x.defense = v),
        (GameProperty.SUCK_BLOOD, x => x.suck_blood, (x, v) => x.suck_blood = v),
        (GameProperty.HIT_BACK, x => x.hit_back, (x, v) => x.hit_back = v),
        (GameProperty.CONTINUES_HIT, x => x.continues_hit, (x, v) => x.continues_hit = v),
        (GameProperty.DODGE, x => x.dodge, (x, v) => x.dodge = v),
        (GameProperty.CRIT, x => x.crit, (x, v) => x.crit = v),
        (GameProperty.STUN, x => x.stun, (x, v) => x.stun = v),
        (GameProperty.IGNORE_SUCK_BLOOD, x => x.ignore_suck_blood, (x, v) => x.ignore_suck_blood = v),
        (GameProperty.IGNORE_HIT_BACK, x => x.ignore_hit_back, (x, v) => x.ignore_hit_back = v),
        (GameProperty.IGNORE_CONTINUES_HIT, x => x.ignore_continues_hit, (x, v) => x.ignore_continues_hit = v),
        (GameProperty.IGNORE_DODGE, x => x.ignore_dodge, (x, v) => x.ignore_dodge = v),
        (GameProperty.IGNORE_CRIT, x => x.ignore_crit, (x, v) => x.ignore_crit = v),
        (GameProperty.IGNORE_STUN, x => x.ignore_stun, (x, v) => x.ignore_stun = v),
        (GameProperty.ATTACK_ENHANCE, x => x.attack_enhance, (x, v) => x.attack_enhance = v),
        (GameProperty.ATTACK_REDUCE, x => x.attack_reduce, (x, v) => x.attack_reduce = v),
        (GameProperty.CRIT_ENHANCE, x => x.crit_enhance, (x, v) => x.crit_enhance = v),
        (GameProperty.CRIT_REDUCE, x => x.crit_reduce, (x, v) => x.crit_reduce = v),
        (GameProperty.PARTNER_ATTACK_ENHANCE, x => x.partner_attack_enhance, (x, v) => x.partner_attack_enhance = v),
        (GameProperty.PARTNER_ATTACK_REDUCE, x => x.partner_attack_reduce, (x, v) => x.partner_attack_reduce = v),
    ];

    /// <summary>Takes the values as they are, without scaling.</summary>
    public static void SetDataByDic(this MsgPropertyProvider msg, IReadOnlyDictionary<GameProperty, int> table)
    {
        // An attribute that the table lacks keeps the value that the message already has; it isn't
        // set to 0. Keys without a row in _fields are passed over.
        foreach (var (property, _, set) in _fields)
            if (table.TryGetValue(property, out var value)) set(msg, value);
    }

    /// <summary>
    /// Gives all 22 rows in the order of _fields, zeros included, and unscaled. A property listed
    /// twice in _fields would make Add throw.
    /// </summary>
    public static OrderedDictionary<GameProperty, float> DataRevertToDic(this MsgPropertyProvider msg)
    {
        var table = new OrderedDictionary<GameProperty, float>(_fields.Length);
        foreach (var (property, get, _) in _fields) table.Add(property, get(msg));
        return table;
    }

    /// <summary>
    /// Throws for anything but the four base attributes, so ask _IsBaseProperty first when the kind
    /// is unknown.
    /// </summary>
    public static int GetBaseValue(this MsgPropertyProvider msg, GameProperty property) => property switch
    {
        GameProperty.SPEED => msg.speed,
        GameProperty.HP => msg.hp,
        GameProperty.ATTACK => msg.attack,
        GameProperty.DEFENSE => msg.defense,
        _ => throw new ArgumentOutOfRangeException(nameof(property), property, null),
    };

    /// <summary>Of the six special attributes and their resistances.</summary>
    public static float GetSpecialValue(this MsgPropertyProvider msg, GameProperty property) =>
        property is >= GameProperty.SUCK_BLOOD and <= GameProperty.IGNORE_STUN
            ? _fields[property - GameProperty.SPEED].Get(msg)
            : throw new ArgumentOutOfRangeException(nameof(property), property, null);

    /// <summary>
    /// The message is only there for the call's form and isn't read. The range check needs the four
    /// base ids to stay together in the enum. In the same way GetSpecialValue takes the distance
    /// from SPEED as a row number: SUCK_BLOOD must be 4 ids behind SPEED, as its row has index 4.
    /// The last six rows can't be reached like that, because the ids skip two places before them.
    /// </summary>
    public static bool _IsBaseProperty(this MsgPropertyProvider msg, GameProperty property) => property is >= GameProperty.SPEED and <= GameProperty.DEFENSE;

    /// <summary>Of a value in hundredths of a percent.</summary>
    public static string FormatPercentValue(this MsgPropertyProvider msg, GameProperty property) =>
        NumberText.Of(MathF.Round((msg._IsBaseProperty(property) ? msg.GetBaseValue(property) : msg.GetSpecialValue(property)) / 100f, 2)) + "%";
}

public static class MsgPropertyAddProviderHelper
{
    /// <summary>
    /// Here the value is a fraction and is multiplied by 100: 0.125 becomes 12.5 before the sign is
    /// added. FormatPercentValue divides by 100 instead, where 1250 becomes 12.5. Attributes other
    /// than the four base ones count as 0 and don't throw.
    /// </summary>
    public static string FormatAddPercent(this MsgPropertyAddProvider msg, GameProperty property)
    {
        var part = property switch
        {
            GameProperty.SPEED => msg.speed,
            GameProperty.HP => msg.hp,
            GameProperty.ATTACK => msg.attack,
            GameProperty.DEFENSE => msg.defense,
            _ => 0,
        };
        return NumberText.Of(MathF.Round(part * 100, 2)) + "%";
    }
}
