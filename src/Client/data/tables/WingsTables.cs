using Corvel;
using ServerCommon;

/// <summary>A step of the wings: levels within stages.</summary>
public sealed class WingsAdvanceConfig : ConfigRow<int, WingsAdvanceConfig, WingsAdvanceConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int stage { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int attack { get; set; }
    [Col(4)] public int defense { get; set; }
    [Col(5)] public int health { get; set; }
    /// <summary>For each of the six resistances.</summary>
    [Col(6)] public int overall { get; set; }
    /// <summary>On top for the resistance that the worn wings are named by.</summary>
    [Col(7)] public int specific { get; set; }
    [Col(8)] public int cost_dust { get; set; }
    [Col(9)] public int cost_feature { get; set; }
}

public sealed class WingsAdvanceConfigManager() : ConfigTable<int, WingsAdvanceConfig, WingsAdvanceConfigManager>("cfg_wings_advance");

public sealed class WingsTypeConfig : ConfigRow<int, WingsTypeConfig, WingsTypeConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>The <see cref="GameProperty"/> by which the game calls these wings.</summary>
    [Col(1)] public int main_ignore_attribute { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string avatar_path { get; set; } = "";
    [Col(4)] public string icon { get; set; } = "";
}

public sealed class WingsTypeConfigManager() : ConfigTable<int, WingsTypeConfig, WingsTypeConfigManager>("cfg_wings_type")
{
    public WingsTypeConfig? GetWingsTypeConfig(GameProperty type)
    {
        foreach (var row in ConfigMap.Values)
            if (row.main_ignore_attribute == (int)type) return row;
        return null;
    }
}

/// <summary>What the next pair of wings costs, by the number that the player has.</summary>
public sealed class WingsCostConfig : ConfigRow<int, WingsCostConfig, WingsCostConfigManager>
{
    [Col(0)] public int count { get; set; }
    [Col(1)] public int diamond_cost { get; set; }
}

public sealed class WingsCostConfigManager() : ConfigTable<int, WingsCostConfig, WingsCostConfigManager>("cfg_wings_cost");
