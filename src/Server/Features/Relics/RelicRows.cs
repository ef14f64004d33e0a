/*
 * Reads the relic tables and answers from them what a draw gives, what a level costs and what it
 * adds to the book. Costs and book percents are found by quality and level, so relics of one
 * quality share them. The lookups are built from all rows at their first use.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;

namespace Server;

[Table("cfg_relic_info")]
sealed class RelicRow : Row<RelicRow>
{
    [Col(0)] public int relic_id { get; set; }
    [Col(2)] public int skill { get; set; }
    [Col(3)] public int quality { get; set; }
    [Col(7)] public int attack { get; set; }
    [Col(8)] public int defense { get; set; }
    [Col(9)] public int hp { get; set; }
    [Col(10)] public int speed { get; set; }

    static ILookup<int, RelicRow> Of_Quality => field ??= All.ToLookup(x => x.quality);

    /// <summary>
    /// Draws twice: a quality by its percent, then one of its relics at equal weight. A quality
    /// with 10 of 100 and four relics gives each of them 2.5 percent. Each quality in the odds
    /// therefore needs at least one relic.
    /// </summary>
    public static RelicRow Draw() => Draws.One(Of_Quality[Draws.One(RelicOddsRow.All, x => x.percent).quality], _ => 1);

    /// <summary>The shards for the step from this level to the next. Null at the top.</summary>
    public int? CostAt(int level) => RelicLevelRow.Of.ContainsKey((quality, level + 1)) ? RelicLevelRow.Of[(quality, level)].cost : null;

    /// <summary>
    /// A quality and level without a row add nothing.
    /// </summary>
    public int BookPercentAt(int level) => RelicBookRow.Of.GetValueOrDefault((quality, level))?.book_percent ?? 0;
}

[Table("cfg_relic_level")]
sealed class RelicLevelRow : Row<RelicLevelRow>
{
    [Col(1)] public int quality { get; set; }
    [Col(2)] public int level { get; set; }
    /// <summary>
    /// Paid to leave this level, so the row of level 0 holds the price of restoring.
    /// </summary>
    [Col(3)] public int cost { get; set; }

    /// <summary>
    /// Two rows with the same quality and level would make this throw.
    /// </summary>
    public static Dictionary<(int Quality, int Level), RelicLevelRow> Of => field ??= All.ToDictionary(x => (x.quality, x.level));
}

[Table("cfg_relic_property")]
sealed class RelicBookRow : Row<RelicBookRow>
{
    [Col(1)] public int quality { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int book_percent { get; set; }

    public static Dictionary<(int Quality, int Level), RelicBookRow> Of => field ??= All.ToDictionary(x => (x.quality, x.level));
}

[Table("cfg_relic_summon")]
sealed class RelicSummonRow : Row<RelicSummonRow>
{
    [Col(1)] public string diamond_cost { get; set; } = "";
    /// <summary>
    /// Used as a divisor, so it must not be 0.
    /// </summary>
    [Col(2)] public int guarantee_count { get; set; }
    [Col(3)] public string guarantee_reward { get; set; } = "";
}

/// <summary>The relics of a quality share its chance evenly. The help on the client types these out.</summary>
[Table("server/relic_odds")]
public sealed class RelicOddsRow : Row<RelicOddsRow>
{
    [Col(0)] public int quality { get; set; }
    [Col(1)] public int percent { get; set; }
}
