using System.Collections.Generic;
using Engine;

/// <summary>The kinds of numbers that float over figures and buttons.</summary>
public enum DamageNumberType
{
    NONE = 0, NORMAL = 1, RECOVER = 2, CRIT = 3, DODGE = 4, CONTINUES_HIT = 5, HIT_BACK = 6, STUN = 7, SUCK_BLOOD = 8, GOLD = 9, EXP = 10,
    BOX = 11, DIAMOND = 12, THING = 13, PROP_ADD = 14, PROP_DOWN = 15, FISH_PERFECT = 16, FISH_GREAT = 17, FISH_GOOD = 18, FISH_FEED = 19,
    FIGHT_POWER_ADD = 20, FIGHT_POWER_REDUCE = 21,
}

/// <summary>How each kind looks and where on a figure it begins.</summary>
public sealed class DamageNumberConfig : ConfigAsset
{
    public Dictionary<DamageNumberType, SingleDamageNumberConfig> Damage_Number_Map { get; set; } = [];
}

public sealed class SingleDamageNumberConfig
{
    public GameObject? Damage_Number { get; set; }
    public BindPointType Bind_Type { get; set; }
}

/// <summary>Where a floating item shows its picture.</summary>
public sealed class DamageNumberThing : Component
{
    [Stored] public Image? image;
}
