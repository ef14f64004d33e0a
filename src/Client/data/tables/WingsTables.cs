/*
 * Holds the tables of the wings: the upgrade steps, the kinds of wings and the cost of another
 * pair. While the steps load, their table builds indexes by stage and level, so that a step, the
 * last level of a stage and the highest stage can be found without a search. Those answers are
 * complete only after all rows have loaded.
 */
using System;
using System.Collections.Generic;
using System.Linq;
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

    /// <summary>
    /// Contains only bonuses above 0, so attack 50, defense 0 and health 200 give two entries,
    /// ATTACK and HP. A reader must allow for a missing key. The resistances in overall and
    /// specific are not included.
    /// </summary>
    public Dictionary<GameProperty, int> Wings_Addition_Dic => field ??=
        new[] { (GameProperty.ATTACK, attack), (GameProperty.DEFENSE, defense), (GameProperty.HP, health) }.Where(x => x.Item2 > 0).ToDictionary();
}

public sealed class WingsAdvanceConfigManager() : ConfigTable<int, WingsAdvanceConfig, WingsAdvanceConfigManager>("cfg_wings_advance")
{
    readonly Dictionary<(int Stage, int Level), int> id_dictionary = [];
    readonly Dictionary<int, int> stage_last_level_dictionary = [];
    /// <summary>
    /// Starts below 0 so that a stage 0 would count; -1 means that no row has loaded.
    /// </summary>
    int max_stage = -1;

    public WingsAdvanceConfig? GetWingsAdvanceConfig(int stage, int level) => id_dictionary.TryGetValue((stage, level), out var id) ? GetConfig(id) : null;

    /// <summary>
    /// An unknown stage gives 0, which OnConfigLoaded also uses as the starting value for a new
    /// stage.
    /// </summary>
    public int GetStageLastLevel(int stage) => stage_last_level_dictionary.GetValueOrDefault(stage);

    public int GetWingsMaxStage() => max_stage;

    protected override void OnConfigLoaded(int key, WingsAdvanceConfig row)
    {
        // Add throws on a repeated key, so each pair of stage and level may occur only once in the
        // table.
        id_dictionary.Add((row.stage, row.level), key);
        // Takes the maximum so that rows may come in any order: levels 3, 10 and 7 of one stage
        // leave 10.
        stage_last_level_dictionary[row.stage] = Math.Max(GetStageLastLevel(row.stage), row.level);
        max_stage = Math.Max(max_stage, row.stage);
    }
}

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
        // Searches by attribute because the rows are keyed by id. The first match wins, and null
        // means that no wings are named by this property.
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
