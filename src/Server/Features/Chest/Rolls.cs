using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server;

/// <summary>How a piece of equipment is rolled.</summary>
static class Rolls
{
    const int QUALITIES = 44;
    const int FIRST_QUALITY_COLUMN = 5;

    /// <summary>Each basic attribute lies within so many hundredths of its mean.</summary>
    const int SPREAD = 12;

    public static Piece Piece(int chest_level, int hero_level)
    {
        var type = (EquipType)Dice.Roll((int)EquipType.MAIN_WEAPON, (int)EquipType.RING);
        var quality = Quality(chest_level);
        var level = hero_level + LevelsAbove(hero_level);
        return new()
        {
            Type = type,
            Quality = quality,
            Level = level,
            Icon = Icon(type, quality),
            Basic = Equipment.Attributes(Basic(quality, level).ToList()),
            Extra = Equipment.Attributes(Special(quality).ToList()),
        };
    }

    static int Quality(int chest_level)
    {
        var row = Table.Find("cfg_chest", chest_level) ?? throw new InvalidOperationException($"There is no chest of level {chest_level}.");
        return 1 + Dice.Pick([.. Enumerable.Range(FIRST_QUALITY_COLUMN, QUALITIES).Select(row.getInt32)]);
    }

    static int LevelsAbove(int hero_level) =>
        ExtractEquipmentLevel.GetExtractLevelList(hero_level) is { level_list: { } levels, weight_list: { } weights } ? levels[Dice.Pick(weights)] : 0;

    static IEnumerable<(GameProperty, int)> Basic(int quality, int level)
    {
        var strength = (2 + (level - 1) / 2) * (1 + 0.12 * (quality - 1));
        foreach (var row in Rows("server/roll_basic"))
        {
            var value = row.getInt32("amount") * strength * (100 + Dice.Roll(-SPREAD * 100, SPREAD * 100) / 100.0) / 100;
            yield return ((GameProperty)row.getInt32("property"), int.Max(1, (int)value));
        }
    }

    static IEnumerable<(GameProperty, int)> Special(int quality)
    {
        foreach (var row in Rows("server/roll_special").Where(x => x.getInt32("from_quality") <= quality))
            yield return ((GameProperty)Dice.Roll(row.getInt32("first_property"), row.getInt32("last_property")),
                row.getInt32("base") + row.getInt32("per_quality") * quality + Dice.Roll(0, row.getInt32("spread")));
    }

    /// <summary>The best picture of the slot that the quality deserves.</summary>
    static int Icon(EquipType type, int quality) => Rows("cfg_equipment_icon")
        .Where(x => x.getInt32("equip_type") == (int)type && x.getInt32("can_summon") == 1 && x.getInt32("quality") <= quality)
        .MaxBy(x => x.getInt32("quality"))?.getInt32("id") ?? 0;

    static IEnumerable<DataRow> Rows(string name)
    {
        var table = Table.Read(name);
        return Enumerable.Range(0, table.getRowCount()).Select(table.getDataRow);
    }
}
