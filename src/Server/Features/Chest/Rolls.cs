using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>How a piece of equipment is rolled.</summary>
static class Rolls
{
    /// <summary>Each basic attribute lies within so many hundredths of its mean.</summary>
    const int SPREAD = 12;

    /// <summary>What each quality adds to the first one.</summary>
    const double QUALITY_STEP = 0.12;

    /// <summary>A little better than usual, and the lowest with a picture of its own.</summary>
    const int FIRST_QUALITY = 5;

    public static IReadOnlyList<EquipType> Slots { get; } = [.. Enum.GetValues<EquipType>().Where(x => x is >= EquipType.MAIN_WEAPON and <= EquipType.RING)];

    public static Piece Piece(ChestRow chest, int hero_level) =>
        Piece(Dice.OneOf(Slots), 1 + Dice.Pick(chest.quality), hero_level + LevelsAbove(hero_level));

    /// <summary>The very first one changes how the hero looks.</summary>
    public static Piece FirstPiece(int hero_level) => Piece(Dice.OneOf([EquipType.MAIN_WEAPON, EquipType.CLOTHES]), FIRST_QUALITY, hero_level);

    /// <summary>The best of many rolls: a piece that this chest can give, with about so much attack.</summary>
    public static Piece Kept(EquipType slot, ChestRow chest, int hero_level, double attack)
    {
        var level = int.Max(1, hero_level + Dice.Roll(-2, 1));
        var plain = BasicRollRow.Get((int)GameProperty.ATTACK).amount * OfLevel(level);
        var quality = 1 + (int)Math.Round((attack / plain - 1) / QUALITY_STEP) + Dice.Roll(-2, 2);
        return Piece(slot, int.Clamp(quality, 1, 1 + Array.FindLastIndex(chest.quality, x => x > 0)), level);
    }

    static Piece Piece(EquipType type, int quality, int level) => new()
    {
        Type = type,
        Quality = quality,
        Level = level,
        Icon = Icon(type, quality),
        Basic = Equipment.Attributes(Basic(quality, level).ToList()),
        Extra = Equipment.Attributes(Special(quality).ToList()),
    };

    /// <summary>Levels count for more from the second week on.</summary>
    static double OfLevel(int level) => (2 + (level - 1) / 2) * (1 + 0.7 * double.Clamp((level - 50) / 50.0, 0, 1));

    static int LevelsAbove(int hero_level) =>
        ExtractEquipmentLevel.GetExtractLevelList(hero_level) is { level_list: { } levels, weight_list: { } weights } ? levels[Dice.Pick(weights)] : 0;

    static IEnumerable<(GameProperty, int)> Basic(int quality, int level)
    {
        var strength = OfLevel(level) * (1 + QUALITY_STEP * (quality - 1));
        foreach (var row in BasicRollRow.All)
        {
            var value = row.amount * strength * (100 + Dice.Roll(-SPREAD * 100, SPREAD * 100) / 100.0) / 100;
            yield return (row.property, int.Max(1, (int)value));
        }
    }

    static IEnumerable<(GameProperty, int)> Special(int quality)
    {
        foreach (var row in SpecialRollRow.All.Where(x => x.from_quality <= quality))
            yield return ((GameProperty)Dice.Roll(row.first_property, row.last_property),
                row.@base + row.per_quality * quality + Dice.Roll(0, row.spread));
    }

    /// <summary>The best picture of the slot that the quality deserves.</summary>
    public static int Icon(EquipType type, int quality) =>
        PieceIconRow.Of_Slot[type].Where(x => x.can_summon && x.quality <= quality).MaxBy(x => x.quality)?.id ?? 0;
}
