/*
 * Maps the tables for gems, merging, harmony and stones, with the draws made from them. Gems reads
 * the first three for wearing, merging and strength. A stone is drawn by size with its weight from
 * a separate odds table, and its polish times set the level of its gem.
 */
using System;
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server;

[Table("cfg_gem")]
sealed class GemRow : Row<GemRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int level { get; set; }
    [Col(2)] public string addition_property_type { get; set; } = "";
    [Col(3)] public int addition_num { get; set; }
    /// <summary>
    /// Merge takes a gem whose next id has no row to be of the highest level.
    /// </summary>
    [Col(4)] public int next_level_id { get; set; }

    /// <summary>
    /// The text must be one that GameProperty can parse, or this throws.
    /// </summary>
    public GameProperty Property => Enum.Parse<GameProperty>(addition_property_type);

    /// <summary>
    /// Built once and kept. Gems of a level stay in table order, which Gems.Grow relies on, and an
    /// unknown level gives an empty group.
    /// </summary>
    public static ILookup<int, GemRow> Of_Level => field ??= All.ToLookup(x => x.level);

    /// <summary>Of any kind; null for a level that no gem has.</summary>
    public static GemRow? Draw(int level) => Of_Level.Contains(level) ? Dice.OneOf([.. Of_Level[level]]) : null;
}

[Table("cfg_gem_compound")]
sealed class GemMergeRow : Row<GemMergeRow>
{
    /// <summary>
    /// Coins for one merge, looked up by the level of the gem that comes out.
    /// </summary>
    [Col(1)] public int consume { get; set; }
}

[Table("cfg_gem_interact")]
sealed class HarmonyRow : Row<HarmonyRow>
{
    [Col(1)] public int attack { get; set; }
    [Col(2)] public int defense { get; set; }
    [Col(3)] public int hp { get; set; }
    [Col(4)] public int all_ignore { get; set; }
    /// <summary>
    /// The total of open places, not an addition to them.
    /// </summary>
    [Col(5)] public int unlock_slot_num { get; set; }
}

/// <summary>What the levels of the worn gems must add up to.</summary>
[Table("server/gem_harmony")]
sealed class HarmonyStepRow : Row<HarmonyStepRow>
{
    [Col(0)] public int level { get; set; }
    /// <summary>
    /// Rows must stand in rising order, as Harmony takes the last one that fits.
    /// </summary>
    [Col(1)] public int level_sum { get; set; }
}

/// <summary>How long one stone holds.</summary>
[Table("cfg_gem_stone")]
sealed class StoneRow : Row<StoneRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int stone_type { get; set; }
    [Col(2)] public int polish_times { get; set; }

    /// <summary>The longer it holds, the better the gem.</summary>
    public int Gem_Level => stone_type + polish_times - 1;

    public static StoneRow Draw(int size) => Draws.One(All.Where(x => x.stone_type == size), x => StoneOddsRow.Find(x.id)?.weight ?? 0);
}

[Table("server/gem_stone_odds")]
sealed class StoneOddsRow : Row<StoneOddsRow>
{
    [Col(1)] public int weight { get; set; }
}
