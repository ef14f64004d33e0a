/*
 * Gives typed rows to the tables behind the chest, its extras and star rewards, and the pieces
 * with their prices, pictures and rolls. The Col numbers bind properties to columns, so a table
 * and its class must change together. Two rows also keep a lookup, built on first use, for
 * searches by something other than the row id.
 */
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server;

[Table("cfg_chest")]
sealed class ChestRow : Row<ChestRow>
{
    [Col(0)] public int level { get; set; }
    /// <summary>Seconds until the next level once all stars are full.</summary>
    [Col(1)] public int cost_time { get; set; }
    /// <summary>Coins for one star.</summary>
    [Col(2)] public int cost_money { get; set; }
    /// <summary>
    /// StarUp stops at this number, and LevelUp asks for it.
    /// </summary>
    [Col(3)] public int star_count { get; set; }
    /// <summary>
    /// The largest batch without the smith's card; with it, the highest value of all rows counts.
    /// </summary>
    [Col(4)] public int delegate_max_count { get; set; }
    /// <summary>The weights of all qualities.</summary>
    [Col(5, 44)] public int[] quality { get; set; } = [];
}

[Table("cfg_chest_random")]
sealed class ChestExtraRow : Row<ChestExtraRow>
{
    [Col(1)] public int level { get; set; }
    [Col(2)] public string reward { get; set; } = "";
}

[Table("cfg_chest_star_up_reward")]
sealed class ChestStarRow : Row<ChestStarRow>
{
    [Col(1)] public int level { get; set; }
    /// <summary>
    /// The star just lit, counted from 1.
    /// </summary>
    [Col(2)] public int star { get; set; }
    [Col(3)] public string reward { get; set; } = "";

    static ILookup<(int, int), ChestStarRow> Of_Star => field ??= All.ToLookup(x => (x.level, x.star));

    /// <summary>
    /// A pair without a row gives an empty text and no exception; of several rows for one pair the
    /// first counts.
    /// </summary>
    public static string RewardOf(int level, int star) => Of_Star[(level, star)].FirstOrDefault()?.reward ?? "";
}

[Table("cfg_equipment_special")]
sealed class SpecialPieceRow : Row<SpecialPieceRow>
{
    [Col(1)] public EquipType equip_type { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int quality { get; set; }
    [Col(4)] public int icon_id { get; set; }
    [Col(5)] public int hp { get; set; }
    [Col(6)] public int attack { get; set; }
    [Col(7)] public int defense { get; set; }
    [Col(8)] public int speed { get; set; }
    [Col(9)] public string extra_attribute { get; set; } = "";
}

/// <summary>What a piece of one quality sells for.</summary>
[Table("cfg_equipment_sell")]
sealed class SaleRow : Row<SaleRow>
{
    [Col(1)] public int exp { get; set; }
    [Col(2)] public float money { get; set; }
}

[Table("cfg_equipment_icon")]
sealed class PieceIconRow : Row<PieceIconRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public bool can_summon { get; set; }
    [Col(2)] public int quality { get; set; }
    [Col(3)] public EquipType equip_type { get; set; }

    public static ILookup<EquipType, PieceIconRow> Of_Slot => field ??= All.ToLookup(x => x.equip_type);
}

[Table("server/roll_basic")]
sealed class BasicRollRow : Row<BasicRollRow>
{
    [Col(0)] public GameProperty property { get; set; }
    /// <summary>
    /// Multiplied by the strength of level and quality. Level 1 with quality 1 has strength 2, so
    /// an amount of 10 rolls around 20.
    /// </summary>
    [Col(1)] public int amount { get; set; }
}

[Table("server/roll_special")]
sealed class SpecialRollRow : Row<SpecialRollRow>
{
    /// <summary>
    /// Each row that the quality reaches adds one extra attribute: with rows from 2, 4 and 6,
    /// quality 5 gets two.
    /// </summary>
    [Col(0)] public int from_quality { get; set; }
    [Col(1)] public int first_property { get; set; }
    [Col(2)] public int last_property { get; set; }
    /// <summary>
    /// The value is base + per_quality * quality + a roll up to spread: 10 + 3 * 4 gives 22 before
    /// the roll.
    /// </summary>
    [Col(3)] public int @base { get; set; }
    [Col(4)] public int per_quality { get; set; }
    [Col(5)] public int spread { get; set; }
}
