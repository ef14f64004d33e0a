using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>Adds a track's share of the hero's attributes, as the client's source of the same name does.</summary>
public sealed class StrengthensAttribute(PropertyAddSystem system) : HookAttribute<Action<Player, Share>>
{
    internal override object Key => system;
}

/// <summary>What one track gives: whole amounts of the four basic attributes, ten-thousandths of all others.</summary>
public sealed class Share
{
    readonly int[] _values = new int[(int)GameProperty.GAME_PROPERTY_MAX + 1];
    readonly int[] _percents = new int[(int)GameProperty.GAME_PROPERTY_MAX + 1];

    public int this[GameProperty property] => _values[(int)property];

    public int Percent(GameProperty property) => _percents[(int)property];

    public void Add(GameProperty property, int value) => _values[(int)property] += value;

    public void Add(int speed = 0, int hp = 0, int attack = 0, int defense = 0)
    {
        Add(GameProperty.SPEED, speed);
        Add(GameProperty.HP, hp);
        Add(GameProperty.ATTACK, attack);
        Add(GameProperty.DEFENSE, defense);
    }

    /// <summary>"property#value", joined by "|".</summary>
    public void Add(string attributes)
    {
        foreach (var pair in attributes.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(x => x.Split('#')))
            Add((GameProperty)int.Parse(pair[0], CultureInfo.InvariantCulture), int.Parse(pair[1], CultureInfo.InvariantCulture));
    }

    /// <summary>Raises a basic attribute by ten-thousandths of what all tracks give together.</summary>
    public void AddPercent(GameProperty property, int value) => _percents[(int)property] += value;
}

/// <summary>The one sum of a hero's attributes. The client computes the same, so it happens in single precision and in the client's order.</summary>
public sealed class Strength
{
    static readonly PropertyAddSystem[] _order =
    [
        PropertyAddSystem.User, PropertyAddSystem.Equip, PropertyAddSystem.Title, PropertyAddSystem.Wing, PropertyAddSystem.Farm,
        PropertyAddSystem.Mount, PropertyAddSystem.Gem, PropertyAddSystem.Partner, PropertyAddSystem.YearCard, PropertyAddSystem.Relic,
        PropertyAddSystem.Fish, PropertyAddSystem.FishTech, PropertyAddSystem.FashionAttire, PropertyAddSystem.FashionScene, PropertyAddSystem.Goddess,
    ];

    readonly OrderedDictionary<PropertyAddSystem, Share> _shares = [];

    Strength(Player player)
    {
        foreach (var system in _order) Hooks.Find<StrengthensAttribute>(system)?.Call(player, _shares[system] = new());
    }

    public long Fight_Power => (long)MathF.Floor(FightPower.Of(this, static (who, x) => who.GetProperty(x)));

    /// <summary>As he is now; ask again after a change.</summary>
    public static Strength Of(Player player) => new(player);

    public Share ShareOf(PropertyAddSystem system) => _shares.GetValueOrDefault(system) ?? new();

    /// <summary>As a fight report holds it: a basic attribute with its percentages, any other in ten-thousandths.</summary>
    public int Whole(GameProperty property)
    {
        var sum = _shares.Values.Sum(x => x[property]);
        return IsBasic(property) ? (int)MathF.Floor((AddPercent(property) + 1) * sum) : sum;
    }

    /// <summary>By how much a basic attribute is raised, as a fraction.</summary>
    public float AddPercent(GameProperty property) => Fraction(_shares.Values.Sum(x => x.Percent(property)));

    /// <summary>A basic attribute as it is, any other as a fraction.</summary>
    public float GetProperty(GameProperty property) =>
        IsBasic(property) ? Whole(property) : _shares.Values.Aggregate(0f, (sum, x) => sum + Fraction(x[property]));

    static bool IsBasic(GameProperty property) => property is >= GameProperty.SPEED and <= GameProperty.DEFENSE;

    static float Fraction(int value) => value / (float)GameConst.PROPERTY_SCALE;
}
