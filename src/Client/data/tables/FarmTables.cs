/*
 * Holds the farm's numbers: resources, farm and land levels, crops and their yields, and the
 * prices of sowing and of sprites. Some tables index their rows in OnConfigLoaded, such as the
 * highest farm level and the yield of a crop by level. The table of open lands instead builds its
 * index at the first question, because it has to compare rows with each other. YieldOf joins two
 * tables, the crop for what is given and the reward for how much. Costs are parsed from text on
 * first read and kept in the row.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;

public sealed class FarmResourceConfig : ConfigRow<int, FarmResourceConfig, FarmResourceConfigManager>, IThingRow
{
    /// <summary>A <see cref="Vantrel.FarmResourceType"/>.</summary>
    [Col(0)] public int resource_type { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public string intro { get => Localised(ref field, 4); set; } = "";
    /// <summary>Links joined by "#".</summary>
    [Col(5)] public string navigation { get; set; } = "";

    /// <summary>
    /// Repeated links are dropped and the rest keep their order, so "3#5#3" gives 3 and 5. The list
    /// is built once and GetNavigation hands out that same list.
    /// </summary>
    public List<int> navigation_set => field ??= [.. Utils.SplitInt(navigation, '#').Distinct()];

    public IEnumerable<int> GetNavigation() => navigation_set;
}

public sealed class FarmResourceConfigManager() : ConfigTable<int, FarmResourceConfig, FarmResourceConfigManager>("cfg_farm_resource");

public sealed class FarmLevelConfig : ConfigRow<int, FarmLevelConfig, FarmLevelConfigManager>
{
    [Col(0)] public int farm_level { get; set; }
    /// <summary>For the next level.</summary>
    [Col(1)] public string cost_thing { get; set; } = "";
    [Col(2)] public int speed { get; set; }
    [Col(3)] public int hp { get; set; }
    [Col(4)] public int attack { get; set; }
    [Col(5)] public int defense { get; set; }
    [Col(6)] public int upgrade_time { get; set; }

    /// <summary>None at the last level.</summary>
    public ThingBase? Cost_Thing => cost_thing.Length == 0 ? null : field ??= ThingFactory.Parse(cost_thing);
}

public sealed class FarmLevelConfigManager() : ConfigTable<int, FarmLevelConfig, FarmLevelConfigManager>("cfg_farm_level")
{
    /// <summary>
    /// The highest key loaded so far: 0 before the first row, and final only when the whole table
    /// is in.
    /// </summary>
    public int Max_Level { get; private set; }

    public int GetMaxLevel() => Max_Level;

    /// <summary>
    /// Taking the larger of the two makes the order of rows irrelevant.
    /// </summary>
    protected override void OnConfigLoaded(int key, FarmLevelConfig row) => Max_Level = int.Max(Max_Level, key);
}

public sealed class FarmLandLevelConfig : ConfigRow<int, FarmLandLevelConfig, FarmLandLevelConfigManager>
{
    [Col(0)] public int farm_land_level { get; set; }
    /// <summary>For the next level.</summary>
    [Col(1)] public string cost_thing { get; set; } = "";

    /// <summary>
    /// A null result is not kept, so such a row is parsed again on each read.
    /// </summary>
    public ThingBase? Cost_Thing => field ??= ThingFactory.Parse(cost_thing);

    public ThingBase? GetCostThing() => Cost_Thing;
}

public sealed class FarmLandLevelConfigManager() : ConfigTable<int, FarmLandLevelConfig, FarmLandLevelConfigManager>("cfg_farm_land_level")
{
    /// <summary>
    /// Null stands both for a level without a row and for a row whose cost parses to nothing.
    /// </summary>
    public ThingBase? GetCostThing(int farm_land_level) => GetConfig(farm_land_level)?.GetCostThing();
}

public sealed class FarmUnlockLandConfig : ConfigRow<int, FarmUnlockLandConfig, FarmUnlockLandConfigManager>
{
    [Col(0)] public int farm_level { get; set; }
    /// <summary>Lands that are open at this level, counted from the first.</summary>
    [Col(1)] public int unlock_land_count { get; set; }
}

public sealed class FarmUnlockLandConfigManager() : ConfigTable<int, FarmUnlockLandConfig, FarmUnlockLandConfigManager>("cfg_farm_unlock_land")
{
    /// <summary>
    /// Land number to the farm level that opens it. It is built once and never refreshed, so the
    /// first call of GetLandUnlockLevel has to come after the table is loaded; an earlier one would
    /// keep a partial index.
    /// </summary>
    Dictionary<int, int>? _lands_unlock_level;

    /// <summary>0 for a land that no row covers.</summary>
    public int GetLandUnlockLevel(int land_index) => (_lands_unlock_level ??= IndexLands()).GetValueOrDefault(land_index);

    /// <summary>The row of the nearest lower level.</summary>
    public FarmUnlockLandConfig? GetPrevConfig(int farm_level) => ConfigMap.Values.Where(x => x.farm_level >= 1 && x.farm_level < farm_level).MaxBy(x => x.farm_level);

    /// <summary>
    /// Turns running totals into single lands: each row claims those after the total of the nearest
    /// lower level. With 2 lands at level 1 and 5 at level 3, lands 1 and 2 get level 1, and lands
    /// 3 to 5 get level 3. A row that adds none claims none.
    /// </summary>
    Dictionary<int, int> IndexLands()
    {
        var levels = new Dictionary<int, int>();
        // If a total drops and rises again, two rows can claim one land, and TryAdd keeps the row
        // that comes first in ConfigMap. With totals 4, 3, 5 at levels 1, 2, 3, land 4 is claimed
        // by levels 1 and 3 and stays with level 1 when the rows come in that order.
        foreach (var row in ConfigMap.Values)
            for (var land = (GetPrevConfig(row.farm_level)?.unlock_land_count ?? 0) + 1; land <= row.unlock_land_count; land++) levels.TryAdd(land, row.farm_level);
        return levels;
    }
}

/// <summary>
/// A kind of crop: what it yields and how long it grows. How much it yields depends on the level
/// and stands in FarmCropRewardConfig.
/// </summary>
public sealed class FarmCropConfig : ConfigRow<int, FarmCropConfig, FarmCropConfigManager>
{
    /// <summary>A <see cref="ServerCommon.CropType"/>.</summary>
    [Col(0)] public int crop_type { get; set; }
    /// <summary>
    /// Read together with thing_id: YieldOf casts this to a ThingType and passes both to
    /// ThingFactory.
    /// </summary>
    [Col(1)] public int thing_type { get; set; }
    [Col(2)] public int thing_id { get; set; }
    /// <summary>Seconds for each level of the crop, at the plain speed.</summary>
    [Col(3)] public int base_time { get; set; }

    /// <summary>None for a kind without a row.</summary>
    public static ThingBase? YieldOf(ServerCommon.CropType type, int level) => Get((int)type) is not { } row ? null
        : ThingFactory.Create((Vantrel.ThingType)row.thing_type, row.thing_id, FarmCropRewardConfigManager.Instance.GetThingCount(row.crop_type, level));
}

public sealed class FarmCropConfigManager() : ConfigTable<int, FarmCropConfig, FarmCropConfigManager>("cfg_farm_crop");

public sealed class FarmCropRewardConfig : ConfigRow<int, FarmCropRewardConfig, FarmCropRewardConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int crop_type { get; set; }
    [Col(2)] public int crop_level { get; set; }
    [Col(3)] public int thing_count { get; set; }
}

public sealed class FarmCropRewardConfigManager() : ConfigTable<int, FarmCropRewardConfig, FarmCropRewardConfigManager>("cfg_farm_crop_reward")
{
    /// <summary>
    /// Keyed by crop and level together, since neither alone picks out one count.
    /// </summary>
    readonly Dictionary<(int Type, int Level), int> _crop_reward_map = [];

    /// <summary>
    /// Gives 0 for a pair without a row, so YieldOf then asks ThingFactory for a thing with count 0
    /// instead of returning null.
    /// </summary>
    public int GetThingCount(int crop_type, int crop_level) => _crop_reward_map.GetValueOrDefault((crop_type, crop_level));

    /// <summary>A pair that stands twice ends the load.</summary>
    protected override void OnConfigLoaded(int key, FarmCropRewardConfig row) => _crop_reward_map.Add((row.crop_type, row.crop_level), row.thing_count);
}

/// <summary>The price of a day's first, second ... sowing for diamonds.</summary>
public sealed class FarmCropSuperRefreshCostConfig : ConfigRow<int, FarmCropSuperRefreshCostConfig, FarmCropSuperRefreshCostConfigManager>
{
    [Col(0)] public int refresh_times { get; set; }
    [Col(1)] public string cost_thing { get; set; } = "";

    /// <summary>
    /// Kept after the first read, so reading the price again does not parse the text again.
    /// </summary>
    public ThingBase? Cost_Thing => field ??= ThingFactory.Parse(cost_thing);
}

/// <summary>
/// Max_Config searches all rows at each read and is null for an empty table.
/// </summary>
public sealed class FarmCropSuperRefreshCostConfigManager()
    : ConfigTable<int, FarmCropSuperRefreshCostConfig, FarmCropSuperRefreshCostConfigManager>("cfg_farm_crop_super_refresh_cost")
{
    /// <summary>Holds for all later ones.</summary>
    public FarmCropSuperRefreshCostConfig? Max_Config => ConfigMap.Values.MaxBy(x => x.refresh_times);
}

/// <summary>The nectar for the first, second ... hired sprite.</summary>
public sealed class FarmRecruitSpriteConfig : ConfigRow<int, FarmRecruitSpriteConfig, FarmRecruitSpriteConfigManager>
{
    [Col(0)] public int times { get; set; }
    [Col(1)] public int consume { get; set; }
}

public sealed class FarmRecruitSpriteConfigManager() : ConfigTable<int, FarmRecruitSpriteConfig, FarmRecruitSpriteConfigManager>("cfg_farm_recruit_sprite");

/// <summary>What the hero gains with each level of a land.</summary>
public sealed class FarmLandLevelPropConfig : ConfigRow<int, FarmLandLevelPropConfig, FarmLandLevelPropConfigManager>
{
    [Col(0)] public int farm_land_index { get; set; }
    /// <summary>A <see cref="ServerCommon.GameProperty"/>.</summary>
    [Col(1)] public int prop_type { get; set; }
    [Col(2)] public int prop_value { get; set; }
}

public sealed class FarmLandLevelPropConfigManager() : ConfigTable<int, FarmLandLevelPropConfig, FarmLandLevelPropConfigManager>("cfg_farm_land_level_prop");
