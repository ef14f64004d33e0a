/*
 * Reads the tables of baits, weather, gear, tank and matches for the fishing game, and turns their
 * packed text cells into objects. Bait and weather rows build a map from a type of fish to its
 * bonus, in the order body, food, water temperature. The managers derive lookups and highest
 * levels as the tables load: OnConfigLoaded handles a single row, OnConfigAllLoaded the finished
 * table. Where a manager reads a property and discards the value, this fills the property's cache
 * during loading.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

/// <summary>How much more often a type of fish comes, in ten-thousandths.</summary>
public sealed record FishTypeWeight(int Fish_Type, int Weight);

/// <summary>
/// The bonus runs from Weight up to Weight plus Rand_Val: 300 and 200 stand for 300 to 500.
/// </summary>
public sealed record FishTypeWeightWithRandval(int Fish_Type, int Weight, int Rand_Val);

/// <summary>Row 0 is the plain hook.</summary>
public sealed class FishBaitConfig : ConfigRow<int, FishBaitConfig, FishBaitConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int quality { get; set; }
    /// <summary>In ten-thousandths.</summary>
    [Col(3)] public int rand_weight_effect { get; set; }
    [Col(4)] public string icon { get; set; } = "";
    /// <summary>Type of fish and bonus joined by "#", several of them by "|".</summary>
    [Col(5)] public string body_add_value { get; set; } = "";
    [Col(6)] public string food_add_value { get; set; } = "";
    [Col(7)] public string water_temperature_add_value { get; set; } = "";
    [Col(8)] public int add_fish_weight { get; set; }
    [Col(9)] public string desc { get => Localised(ref field, 9); set; } = "";

    /// <summary>
    /// The three cells are read in turn, entries with fewer than two numbers are skipped, and row 0
    /// gets an empty map. "1#500|2#300" in the first cell gives type 1 a weight of 500 and type 2
    /// one of 300. A type may stand only once across the cells, since a repeated key makes the
    /// constructor throw.
    /// </summary>
    public OrderedDictionary<int, FishTypeWeight> Fish_Type_Add_Map => field ??= new(
        from cell in id == 0 ? [] : new[] { body_add_value, food_add_value, water_temperature_add_value }
        from entry in cell.Split('|')
        let numbers = Utils.SplitInt(entry, '#')
        where numbers.Count >= 2
        select KeyValuePair.Create(numbers[0], new FishTypeWeight(numbers[0], numbers[1])));

    string IThingRow.intro => desc;
}

public sealed class FishBaitConfigManager() : ConfigTable<int, FishBaitConfig, FishBaitConfigManager>("Fish/cfg_fish_bait")
{
    /// <summary>
    /// Builds the map while the row loads, so a repeated type shows up then and not at the first
    /// use.
    /// </summary>
    protected override void OnConfigLoaded(int key, FishBaitConfig row) => _ = row.Fish_Type_Add_Map;
}

[Spare]
public sealed class FishBoxBaitConfig : ConfigRow<int, FishBoxBaitConfig, FishBoxBaitConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int weight { get; set; }
}

[Spare]
public sealed class FishBoxBaitConfigManager() : ConfigTable<int, FishBoxBaitConfig, FishBoxBaitConfigManager>("Fish/cfg_fish_box_bait");

/// <summary>The screens show the bonuses that the server has drawn, not these.</summary>
public sealed class FishWeatherConfig : ConfigRow<int, FishWeatherConfig, FishWeatherConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    /// <summary>A type of fish, its least bonus and what luck can add, joined by "#".</summary>
    [Col(3)] public string body_add_value { get; set; } = "";
    [Col(4)] public string food_add_value { get; set; } = "";
    [Col(5)] public string water_temperature_add_value { get; set; } = "";

    /// <summary>
    /// Unlike a bait's cells, a weather cell holds one entry and is not split by "|", so the map
    /// has at most three types. "2#300#200" gives type 2 with Weight 300 and Rand_Val 200. A cell
    /// with fewer than three numbers is left out, and a type repeated between cells makes the
    /// constructor throw.
    /// </summary>
    public OrderedDictionary<int, FishTypeWeightWithRandval> Fish_Type_Weight_List => field ??= new(
        from cell in new[] { body_add_value, food_add_value, water_temperature_add_value }
        let numbers = Utils.SplitInt(cell, '#')
        where numbers.Count >= 3
        select KeyValuePair.Create(numbers[0], new FishTypeWeightWithRandval(numbers[0], numbers[1], numbers[2])));
}

public sealed class FishWeatherConfigManager() : ConfigTable<int, FishWeatherConfig, FishWeatherConfigManager>("Fish/cfg_fish_weather")
{
    protected override void OnConfigLoaded(int key, FishWeatherConfig row) => _ = row.Fish_Type_Weight_List;
}

public sealed class FishEquipConfig : ConfigRow<int, FishEquipConfig, FishEquipConfigManager>
{
    /// <summary>A <see cref="FishEquipType"/>.</summary>
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    [Col(3)] public string effect_name { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public string effect_desc { get => Localised(ref field, 4); set; } = "";
}

public sealed class FishEquipConfigManager() : ConfigTable<int, FishEquipConfig, FishEquipConfigManager>("Fish/cfg_fish_equip");

public sealed class FishEquipLevelConfig : ConfigRow<int, FishEquipLevelConfig, FishEquipLevelConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int equip_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int quality { get; set; }
    /// <summary>Of line and float.</summary>
    [Col(4)] public int effect { get; set; }
    /// <summary>Of rod and hook, in ten-thousandths.</summary>
    [Col(5)] public int rand_weight_effect { get; set; }
    /// <summary>Pearls for reaching this level.</summary>
    [Col(6)] public int cost { get; set; }

    /// <summary>
    /// The kind of gear decides which column is shown: rod and hook read rand_weight_effect as a
    /// share, line and float read effect as a plain number. A new FishEquipType needs a branch
    /// here, or its rows throw.
    /// </summary>
    public string FormatEffect() => (FishEquipType)equip_id switch
    {
        FishEquipType.ROD or FishEquipType.HOOK => FishUtils.Percent(rand_weight_effect) + "%",
        FishEquipType.LINE or FishEquipType.PIAO => NumberText.Of(effect),
        _ => throw new ArgumentOutOfRangeException(nameof(equip_id)),
    };
}

public sealed class FishEquipLevelConfigManager() : ConfigTable<int, FishEquipLevelConfig, FishEquipLevelConfigManager>("Fish/cfg_fish_equip_level")
{
    public Dictionary<int, Dictionary<int, FishEquipLevelConfig>> Equip_Level_Map { get; private set; } = [];
    /// <summary>Of all pieces.</summary>
    public int Max_Equip_Level { get; private set; }

    /// <summary>
    /// Gives null for an unknown piece as well as for a level that the piece lacks.
    /// </summary>
    public FishEquipLevelConfig? GetEquipLevelConfig(int equip_id, int level) => Equip_Level_Map.GetValueOrDefault(equip_id)?.GetValueOrDefault(level);

    /// <summary>
    /// A running maximum over the pieces: levels 3, 7 and 5 leave it at 3, 7 and 7. A single piece
    /// may end below it, so GetEquipLevelConfig can still give null for this level.
    /// </summary>
    protected override void OnConfigLoaded(int key, FishEquipLevelConfig row) => Max_Equip_Level = Math.Max(Max_Equip_Level, row.level);

    /// <summary>
    /// Groups the rows by piece, then keys each group by level. Two rows with the same piece and
    /// level make ToDictionary throw.
    /// </summary>
    protected override void OnConfigAllLoaded() => Equip_Level_Map = ConfigMap.Values.GroupBy(x => x.equip_id).ToDictionary(x => x.Key, x => x.ToDictionary(y => y.level));
}

public sealed class FishTankLevelConfig : ConfigRow<int, FishTankLevelConfig, FishTankLevelConfigManager>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public int upgrade_time { get; set; }
    /// <summary>Places.</summary>
    [Col(2)] public int feed_num { get; set; }
    /// <summary>For reaching this level.</summary>
    [Col(3)] public string cost_thing { get; set; } = "";
    /// <summary>A minute.</summary>
    [Col(4)] public string hangup_reward { get; set; } = "";

    public ThingBase? Upgrade_Cost_Thing => field ??= ThingFactory.Parse(cost_thing);
    /// <summary>
    /// Parsed at the first read and then shared by all readers of the row, so work on copies when
    /// reckoning for longer than a minute.
    /// </summary>
    public List<ThingBase> Hangup_Things => field ??= ThingFactory.ParseList(GetHangupReward());

    public string GetHangupReward() => hangup_reward;
}

public sealed class FishTankLevelConfigManager() : ConfigTable<int, FishTankLevelConfig, FishTankLevelConfigManager>("Fish/cfg_fish_tank_level")
{
    public int Max_Tank_Level { get; private set; }

    protected override void OnConfigLoaded(int key, FishTankLevelConfig row)
    {
        Max_Tank_Level = Math.Max(Max_Tank_Level, row.level);
        // Parses the price now instead of at its first use; Hangup_Things is still parsed on
        // demand.
        _ = row.Upgrade_Cost_Thing;
    }
}

public sealed class FishMatchProjectConfig : ConfigRow<int, FishMatchProjectConfig, FishMatchProjectConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int next_id { get; set; }
    [Col(2)] public int pool_id { get; set; }
    /// <summary>A <see cref="FishMatchProjectType"/>.</summary>
    [Col(3)] public int type { get; set; }
    [Col(4)] public int weight { get; set; }
    /// <summary>May hold "{fish_type}".</summary>
    [Col(5)] public string name { get => Localised(ref field, 5); set; } = "";
}

public sealed class FishMatchProjectConfigManager() : ConfigTable<int, FishMatchProjectConfig, FishMatchProjectConfigManager>("Fish/Match/cfg_fish_match_project");

/// <summary>
/// The columns come from the shared rank reward base; this pair only gives it types and a table
/// path of its own.
/// </summary>
public sealed class FishMatchRankRewardConfig : RankRewardConfig<FishMatchRankRewardConfig, FishMatchRankRewardConfigManager>;

public sealed class FishMatchRankRewardConfigManager() : RankRewardConfigManager<FishMatchRankRewardConfig, FishMatchRankRewardConfigManager>("Fish/Match/cfg_fish_match_rank_reward");
