/*
 * Binds the fishing configuration tables to typed rows and turns their packed text cells into
 * numbers. Col picks a column by its index; cells that pack several entries stay strings until a
 * property such as Fish, Lures or Effects-like lists first needs them, when Cells splits them and
 * the result is kept on the row. Callers therefore share those lists and must not change them. A
 * pool leads to its fish through fish_list, and pools, lures and tasks judge a fish by FishRow.Is.
 * Gear and spots are instead looked up by level, where null means that no such level exists.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server;

/// <summary>
/// Entries cuts each cell at "|" and hands the pieces to Numbers, which cuts at "#": "1#20|2#30"
/// becomes [1, 20] and [2, 30]. Empty pieces are dropped, so an empty cell gives an empty list,
/// while text that is no number throws.
/// </summary>
public static class Cells
{
    /// <summary>The numbers of "1#2#3".</summary>
    public static int[] Numbers(string text) => [.. text.Split('#', StringSplitOptions.RemoveEmptyEntries).Select(x => int.Parse(x, CultureInfo.InvariantCulture))];

    /// <summary>Those of all entries of these cells, which join them with "|".</summary>
    public static List<int[]> Entries(params string[] cells) => [.. cells.SelectMany(x => x.Split('|', StringSplitOptions.RemoveEmptyEntries)).Select(Numbers)];
}

[Table("Fish/cfg_fish")]
public sealed class FishRow : Row<FishRow>
{
    public const int RAREST = 6;

    [Col(0)] public int id { get; set; }
    [Col(4)] public int quality { get; set; }
    [Col(5)] public int star { get; set; }
    [Col(6)] public int feed_num { get; set; }
    [Col(7)] public int body { get; set; }
    [Col(8)] public int food { get; set; }
    [Col(9)] public int water_temperature { get; set; }
    /// <summary>
    /// WeightAt reads exactly the first two numbers: percent 0 gives the first, 1 the second. With
    /// 100 and 300, a percent of 0.25 gives 150.
    /// </summary>
    [Col(10)] public int[] weight_range { get; set; } = [];
    /// <summary>What the float must match, or it bites less often.</summary>
    [Col(11)] public int sensitivity { get; set; }
    /// <summary>What the line must match, or it escapes more often.</summary>
    [Col(12)] public int strong { get; set; }
    [Col(13)] public int shell { get; set; }
    [Col(14)] public string unlock_reward_list { get; set; } = "";

    /// <summary>
    /// The caller does not say which of the three traits it means, so a number must not stand for
    /// one thing in one column and another elsewhere, or a lure would draw the wrong fish.
    /// </summary>
    public bool Is(int type) => type == body || type == food || type == water_temperature;

    /// <summary>In grams, to a hundredth.</summary>
    public float WeightAt(float percent) => MathF.Round(float.Lerp(weight_range[0], weight_range[1], percent), 2);

    /// <summary>In shells, with the player's lore.</summary>
    public int PriceFor(Player player, float percent) => FishConst.SalePrice(shell, percent, Lore.Effect(player, FishTechEffectType.ADD_SELL_FISH_PRICE));
}

/// <summary>What the heaviest fish of a kind gives to the hero.</summary>
[Table("Fish/cfg_fish_book_attribute")]
sealed class FishGiftRow : Row<FishGiftRow>
{
    [Col(1, 22)] public Dictionary<GameProperty, int> Attributes { get; set; } = [];
}

[Table("Fish/cfg_fish_pool")]
public sealed class FishPoolRow : Row<FishPoolRow>
{
    [Col(0)] public int id { get; set; }
    [Col(4)] public FishPoolType pool_type { get; set; }
    [Col(7)] public string unlock_param { get; set; } = "";
    [Col(8)] public string fish_list { get; set; } = "";
    /// <summary>
    /// This and the three lists below are indexed by quality minus one, so each must reach the
    /// highest quality in fish_list. ShareOf multiplies a quality's weight by the part of its fish
    /// that match: with weights 70 and 30, one match among two fish of quality 1 and a matching
    /// single fish of quality 2, it gets 70 * 0.5 + 30 = 65.
    /// </summary>
    [Col(9)] public int[] quality_list { get; set; } = [];
    [Col(10)] public int[] quality_green_list { get; set; } = [];
    [Col(11)] public int[] quality_blue_list { get; set; } = [];
    [Col(12)] public int[] quality_red_list { get; set; } = [];

    /// <summary>All but that of the match.</summary>
    public static IEnumerable<FishPoolRow> Ordinary => All.Where(x => x.pool_type == FishPoolType.Fish);

    public List<FishRow> Fish => field ??= [.. Cells.Numbers(fish_list).Select(FishRow.Get)];
    public List<int[]> Conditions => field ??= Cells.Entries(unlock_param);

    /// <summary>The weights of the qualities from 1.</summary>
    public int[] OddsAfter(CursorColorType stop) => stop switch
    {
        CursorColorType.Green => quality_green_list,
        CursorColorType.Blue => quality_blue_list,
        CursorColorType.Red => quality_red_list,
        _ => quality_list,
    };

    /// <summary>The weight of all fish of a type after such a stop, without lures.</summary>
    public double ShareOf(int type, CursorColorType stop) =>
        Fish.GroupBy(x => x.quality).Sum(x => OddsAfter(stop)[x.Key - 1] * x.Average(y => y.Is(type) ? 1.0 : 0));
}

/// <summary>What a stop on a colour brings, in ten-thousandths.</summary>
[Table("Fish/cfg_fish_cursor")]
sealed class FishStopRow : Row<FishStopRow>
{
    [Col(0)] public CursorColorType id { get; set; }
    [Col(2)] public int not_hook { get; set; }
    [Col(3)] public int shake_off { get; set; }
    [Col(4)] public int weight { get; set; }
}

[Table("Fish/cfg_fish_bait")]
sealed class BaitRow : Row<BaitRow>
{
    [Col(0)] public int id { get; set; }
    [Col(3)] public int rand_weight_effect { get; set; }
    /// <summary>
    /// Lures merges this cell with the next two, taking the first number of an entry as key and the
    /// second as value. A type that is named twice, even in different cells, makes that throw.
    /// </summary>
    [Col(5)] public string body_add_value { get; set; } = "";
    [Col(6)] public string food_add_value { get; set; } = "";
    [Col(7)] public string water_temperature_add_value { get; set; } = "";

    /// <summary>Ten-thousandths by type of fish.</summary>
    public Dictionary<int, int> Lures => field ??= Cells.Entries(body_add_value, food_add_value, water_temperature_add_value).ToDictionary(x => x[0], x => x[1]);
}

[Table("Fish/cfg_fish_weather")]
sealed class FishWeatherRow : Row<FishWeatherRow>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// Unlike those of a bait, these entries stay a list, so a type may occur more than once.
    /// </summary>
    [Col(3)] public string body_add_value { get; set; } = "";
    [Col(4)] public string food_add_value { get; set; } = "";
    [Col(5)] public string water_temperature_add_value { get; set; } = "";

    /// <summary>Each a type of fish, its least bonus and what luck can add.</summary>
    public List<int[]> Lures => field ??= Cells.Entries(body_add_value, food_add_value, water_temperature_add_value);
}

[Table("Fish/cfg_fish_equip_level")]
sealed class FishGearRow : Row<FishGearRow>
{
    /// <summary>
    /// Indexed at the first lookup, not while the type initialises. Two rows with the same piece
    /// and level would throw there.
    /// </summary>
    static readonly Lazy<Dictionary<(FishEquipType, int), FishGearRow>> _levels = new(() => All.ToDictionary(x => (x.equip_id, x.level)));

    [Col(1)] public FishEquipType equip_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(4)] public int effect { get; set; }
    [Col(5)] public int rand_weight_effect { get; set; }
    [Col(6)] public int cost { get; set; }

    /// <summary>
    /// Null for a level that the table lacks, which is how Gear notices that a piece cannot rise
    /// further.
    /// </summary>
    public static FishGearRow? Of(FishEquipType piece, int level) => _levels.Value.GetValueOrDefault((piece, level));
}

[Table("Fish/cfg_fish_opr_level")]
public sealed class FishSpotRow : Row<FishSpotRow>
{
    [Col(1)] public int pool_id { get; set; }
    [Col(2)] public int level { get; set; }
    /// <summary>A colour and how many stops on it.</summary>
    [Col(4)] public string upgrade_param { get; set; } = "";
    [Col(6)] public string reward { get; set; } = "";

    /// <summary>
    /// Takes the nearest higher level, so gaps do no harm: with levels 1, 2 and 5, the one above 2
    /// is 5. Null at the top.
    /// </summary>
    public static FishSpotRow? Above(int pool, int level) => All.Where(x => x.pool_id == pool && x.level > level).MinBy(x => x.level);
}

[Table("Fish/cfg_fish_task")]
public sealed class FishTaskRow : Row<FishTaskRow>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// Three numbers: how to match, what to match, and how many fish. Count and Wants rely on that
    /// order.
    /// </summary>
    [Col(2)] public string target { get; set; } = "";
    [Col(4)] public string reward_list { get; set; } = "";

    public int Count => Target[2];

    int[] Target => field ??= Cells.Numbers(target);

    /// <summary>
    /// With FISH_TARGET_ID the second number is a fish's id; with any other kind it is read as a
    /// type for FishRow.Is.
    /// </summary>
    public bool Wants(FishRow fish) => (FishTaskTargetType)Target[0] == FishTaskTargetType.FISH_TARGET_ID ? fish.id == Target[1] : fish.Is(Target[1]);
}
