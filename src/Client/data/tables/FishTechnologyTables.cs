/*
 * Reads the fishing technology: what a level costs and gives, how effects are worded, and which
 * units a node of the tree waits for. A level's effect cell becomes FishTechEffect objects, which
 * look up their type, attribute and wording in the effect table by id. That table must therefore
 * be loaded before Effect_List is first read, since the list is kept as first built.
 * Tech_Level_Map, filled once the level rows are in, finds a row by technology and level.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

public sealed class FishTechnologyLevelConfig : ConfigRow<int, FishTechnologyLevelConfig, FishTechnologyLevelConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int tech_id { get; set; }
    [Col(2)] public int level { get; set; }
    /// <summary>Price and seconds of the step to this level.</summary>
    [Col(3)] public string upgrade_cost { get; set; } = "";
    [Col(4)] public int upgrade_time { get; set; }
    /// <summary>The totals: only the row of the present level counts.</summary>
    [Col(5)] public string effect { get; set; } = "";

    /// <summary>
    /// The empty cell is caught first because Split would still yield one empty piece and so one
    /// effect of no type. The list and its effects are shared by all readers of the row, so copy an
    /// effect before calling AddValue on it.
    /// </summary>
    public List<FishTechEffect> Effect_List => field ??= effect == "" ? [] : [.. effect.Split('|').Select(x => new FishTechEffect(x))];
    public ThingBase? Upgrade_Cost => field ??= ThingFactory.Parse(upgrade_cost);

    public string FormatEffectDesc() => string.Join('，', Effect_List.Select(x => x.Desc()));
}

public sealed class FishTechnologyLevelConfigManager() : ConfigTable<int, FishTechnologyLevelConfig, FishTechnologyLevelConfigManager>("Fish/cfg_fish_technology_level")
{
    public Dictionary<(int Tech, int Level), FishTechnologyLevelConfig> Tech_Level_Map { get; private set; } = [];

    public FishTechnologyLevelConfig? GetTechLevelConfig(int tech_id, int level) => Tech_Level_Map.GetValueOrDefault((tech_id, level));

    /// <summary>
    /// The pair of technology and level must be unique, or ToDictionary throws. Until this runs the
    /// map is empty and GetTechLevelConfig gives null.
    /// </summary>
    protected override void OnConfigAllLoaded() => Tech_Level_Map = ConfigMap.Values.ToDictionary(x => (x.tech_id, x.level));
}

public sealed class FishTechnologyEffectConfig : ConfigRow<int, FishTechnologyEffectConfig, FishTechnologyEffectConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="FishTechEffectType"/>.</summary>
    [Col(1)] public int type { get; set; }
    /// <summary>The attribute that it raises; otherwise 1.</summary>
    [Col(2)] public int sub_id { get; set; }
    [Col(3)] public string effect_desc { get => Localised(ref field, 3); set; } = "";
}

public sealed class FishTechnologyEffectConfigManager() : ConfigTable<int, FishTechnologyEffectConfig, FishTechnologyEffectConfigManager>("Fish/cfg_fish_technology_effect");

public sealed class FishTechEffect
{
    int _val;

    /// <summary>"effect#value"; what cannot be read gives an effect of no type.</summary>
    public FishTechEffect(string text)
    {
        if (Utils.SplitInt(text, '#') is [var id, var value, ..] && FishTechnologyEffectConfig.Get(id) is { } row)
            (Effect_Id, Effect_Type, Id, _val) = (id, (FishTechEffectType)row.type, row.sub_id, value);
    }

    /// <summary>
    /// Gives a sum of its own to add to: AddValue on the copy leaves the other's _val alone.
    /// </summary>
    public FishTechEffect(FishTechEffect other) => (Effect_Id, Effect_Type, Id, _val) = (other.Effect_Id, other.Effect_Type, other.Id, other._val);

    public int Effect_Id { get; }
    public FishTechEffectType Effect_Type { get; }
    public int Id { get; }
    public (FishTechEffectType Type, int Id) Effect_Key => (Effect_Type, Id);

    public int GetValue() => _val;

    public void AddValue(int value) => _val += value;

    /// <summary>
    /// The range test comes before the lookup, so an effect of no type gives an empty text and does
    /// not reach the row that the "!" relies on.
    /// </summary>
    public string Desc() => Effect_Type is > FishTechEffectType.NONE and <= FishTechEffectType.ADD_FISH_TANK_CAPACITY
        ? FishTechnologyEffectConfig.Get(Effect_Id)!.effect_desc.Replace("{param}", _FormatValue()) : "";

    /// <summary>
    /// These two types raise a plain number, shown as it is; the others are shares and go through
    /// Percent.
    /// </summary>
    string _FormatValue() => Effect_Type is FishTechEffectType.ADD_FISH_POWER_MAX_LIMIT or FishTechEffectType.ADD_FISH_TANK_CAPACITY ? $"{_val}" : FishUtils.Percent(_val);
}

/// <summary>A node of the tree.</summary>
public sealed class FishTechnologyUnitConfig : ConfigRow<int, FishTechnologyUnitConfig, FishTechnologyUnitConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int tech_id { get; set; }
    [Col(2)] public int upgrade_count { get; set; }
    [Col(3)] public string name { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public int bg_type { get; set; }
    [Col(5)] public string icon { get; set; } = "";
    /// <summary>Joined by "#"; the root has none.</summary>
    [Col(6)] public string pre_id { get; set; } = "";
    [Col(7)] public string unlock_condition { get; set; } = "";

    /// <summary>
    /// Pieces with fewer than two numbers are dropped, and so is the single piece of an empty cell.
    /// "3#2|5#1" gives unit 3 at level 2 and unit 5 at level 1.
    /// </summary>
    public List<FishTechUnitUnlockCondition> Condition_List =>
        field ??= [.. unlock_condition.Split('|').Select(x => Utils.SplitInt(x, '#')).Where(x => x.Count >= 2).Select(x => new FishTechUnitUnlockCondition(x[0], x[1]))];

    /// <summary>For a unit that it does not name, one that any progress meets.</summary>
    public FishTechUnitUnlockCondition GetUnlockCondition(int unit_id) => Condition_List.Find(x => x.Unit_Id == unit_id);
}

public sealed class FishTechnologyUnitConfigManager() : ConfigTable<int, FishTechnologyUnitConfig, FishTechnologyUnitConfigManager>("Fish/cfg_fish_technology_unit");

/// <summary>
/// As a struct it has no null: when Find in GetUnlockCondition matches nothing, it returns unit 0
/// at level 0.
/// </summary>
public readonly record struct FishTechUnitUnlockCondition(int Unit_Id, int Level)
{
    public string Desc() => $"{FishTechnologyUnitConfig.Get(Unit_Id)?.name} Lv.{Level}";
}
