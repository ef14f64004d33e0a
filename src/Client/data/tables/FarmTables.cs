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
}

public sealed class FarmLevelConfigManager() : ConfigTable<int, FarmLevelConfig, FarmLevelConfigManager>("cfg_farm_level");

/// <summary>What the hero gains with each level of a land.</summary>
public sealed class FarmLandLevelPropConfig : ConfigRow<int, FarmLandLevelPropConfig, FarmLandLevelPropConfigManager>
{
    [Col(0)] public int farm_land_index { get; set; }
    /// <summary>A <see cref="ServerCommon.GameProperty"/>.</summary>
    [Col(1)] public int prop_type { get; set; }
    [Col(2)] public int prop_value { get; set; }
}

public sealed class FarmLandLevelPropConfigManager() : ConfigTable<int, FarmLandLevelPropConfig, FarmLandLevelPropConfigManager>("cfg_farm_land_level_prop");
