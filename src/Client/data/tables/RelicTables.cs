/*
 * Holds the tables on relics: what each one is, what its levels cost, how much of its values
 * reaches the hero, what its skill says and what a summon costs. While the level, property and
 * skill tables load, OnConfigLoaded files each row under a second key, since callers know a
 * quality or a skill and a level, not a row id. The look-ups read these dictionaries, so they
 * answer 0 or null until the rows are in, and also for a pair that has no row.
 */
using System.Collections.Generic;
using Corvel;

public sealed class RelicInfoConfig : ConfigRow<int, RelicInfoConfig, RelicInfoConfigManager>, IThingRow
{
    /// <summary>
    /// Made on the first call of GetFragment and then handed to every caller, so whoever changes it
    /// changes it for all.
    /// </summary>
    ThingBase? _fragment;

    [Col(0)] public int relic_id { get; set; }
    /// <summary>
    /// The number given to Localised repeats the column number, so both must change together when a
    /// column moves.
    /// </summary>
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int skill { get; set; }
    [Col(3)] public int quality { get; set; }
    [Col(4)] public string icon { get; set; } = "";
    /// <summary>Above 0: helps its owner's side, else it hinders the other.</summary>
    [Col(5)] public int increase { get; set; }
    [Col(6)] public int property_id { get; set; }
    [Col(7)] public int attack { get; set; }
    [Col(8)] public int defense { get; set; }
    [Col(9)] public int hp { get; set; }
    [Col(10)] public int speed { get; set; }
    [Col(11)] public int sort_weight { get; set; }

    string IThingRow.intro => "";

    /// <summary>One shard of it.</summary>
    public ThingBase GetFragment() => _fragment ??= new ThingRelicFragment(relic_id, 1);
}

public sealed class RelicInfoConfigManager() : ConfigTable<int, RelicInfoConfig, RelicInfoConfigManager>("cfg_relic_info")
{
    const int PAGE = 5;

    /// <summary>
    /// The keys are copied by the first GetAllList that finds rows, so that call must come after
    /// the last row has loaded: a row added later would be missing here.
    /// </summary>
    List<int>? _relic_list;

    /// <summary>Always the same list, in the order that its last reader has left. Null for an empty table.</summary>
    public List<int>? GetAllList() => ConfigMap.Count == 0 ? null : _relic_list ??= [.. ConfigMap.Keys];

    /// <summary>
    /// Pages count from 0: with 12 relics, page 2 starts at place 10 and takes min(5, 2) = 2 ids. A
    /// page that starts behind the end gets a negative count, on which GetRange throws. The result
    /// is a copy, but its ids follow the present order of the shared list.
    /// </summary>
    [Spare] public List<int>? GetRelicSplitList(int index) => GetAllList() is { } all ? all.GetRange(PAGE * index, int.Min(PAGE, all.Count - PAGE * index)) : null;
}

public sealed class RelicLevelConfig : ConfigRow<int, RelicLevelConfig, RelicLevelConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public int level { get; set; }
    /// <summary>Shards for the next level. At level 0: to restore it.</summary>
    [Col(3)] public int cost { get; set; }
}

public sealed class RelicLevelConfigManager() : ConfigTable<int, RelicLevelConfig, RelicLevelConfigManager>("cfg_relic_level")
{
    readonly Dictionary<int, int> _max_level_dictionary = [];
    readonly Dictionary<(int Quality, int Level), int> _cost_dictionary = [];

    public int GetMaxLevel(int quality) => _max_level_dictionary.GetValueOrDefault(quality);

    /// <summary>
    /// 0 stands for a missing row as well as for a cost of 0, so compare the level with GetMaxLevel
    /// before taking 0 for a price.
    /// </summary>
    public int GetCost(int quality, int level) => _cost_dictionary.GetValueOrDefault((quality, level));

    protected override void OnConfigLoaded(int key, RelicLevelConfig row)
    {
        // The row's own level is the start value, so rows may come in any order: levels 2, 5, 3
        // leave 2, 5, 5.
        _max_level_dictionary[row.quality] = int.Max(row.level, _max_level_dictionary.GetValueOrDefault(row.quality, row.level));
        _cost_dictionary[(row.quality, row.level)] = row.cost;
    }
}

public sealed class RelicPropertyConfig : ConfigRow<int, RelicPropertyConfig, RelicPropertyConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public int level { get; set; }
    /// <summary>How much of its four values a relic gives to the hero.</summary>
    [Col(3)] public int book_percent { get; set; }
    [Col(4)] public int extra_property { get; set; }
}

public sealed class RelicPropertyConfigManager() : ConfigTable<int, RelicPropertyConfig, RelicPropertyConfigManager>("cfg_relic_property")
{
    readonly Dictionary<(int Quality, int Level), int> _base_property_percent_dictionary = [], _extra_property_dictionary = [];

    public int GetBookPercent(int quality, int level) => _base_property_percent_dictionary.GetValueOrDefault((quality, level));

    [Spare] public int GetExtraProperty(int quality, int level) => _extra_property_dictionary.GetValueOrDefault((quality, level));

    /// <summary>
    /// One assignment fills both dictionaries under the same key, so they hold the same pairs. Of
    /// two rows with the same quality and level, the later one stays.
    /// </summary>
    protected override void OnConfigLoaded(int key, RelicPropertyConfig row) =>
        (_base_property_percent_dictionary[(row.quality, row.level)], _extra_property_dictionary[(row.quality, row.level)]) = (row.book_percent, row.extra_property);
}

public sealed class RelicSkillLevelConfig : ConfigRow<int, RelicSkillLevelConfig, RelicSkillLevelConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>What fights call it, joined by "|".</summary>
    [Col(1)] public string fight_skill_ids { get; set; } = "";
    [Col(2)] public int skill_id { get; set; }
    [Col(3)] public int level { get; set; }
    [Col(4)] public string skill_desc { get => Localised(ref field, 4); set; } = "";
    /// <summary>The numbers of the description, joined by "#". The server fights with the same.</summary>
    [Col(5)] public string skill_desc_param { get; set; } = "";

    [Spare] public List<int> Fight_Skill_Ids => field ??= Utils.SplitInt(fight_skill_ids, '|');

    /// <summary>Puts its numbers into the description.</summary>
    public void Init()
    {
        var numbers = Utils.SplitFloat(skill_desc_param, '#');
        // Placeholders count from 1, the list from 0: the first number replaces {param1}. The
        // closing brace is part of the search, so {param1} does not hit {param10}. A placeholder
        // without a number stays in the text.
        for (var i = 0; i < numbers.Count; i++) skill_desc = skill_desc.Replace($"{{param{i + 1}}}", NumberText.Of(numbers[i]));
    }
}

public sealed class RelicSkillLevelConfigManager() : ConfigTable<int, RelicSkillLevelConfig, RelicSkillLevelConfigManager>("cfg_relic_skill_level")
{
    public Dictionary<int, Dictionary<int, RelicSkillLevelConfig>> Skill_2_Level_2_Cfg_Dic { get; } = [];

    public RelicSkillLevelConfig? GetFightSkillConfigByRelicSkillAndLevel(int skill_id, int level) =>
        Skill_2_Level_2_Cfg_Dic.GetValueOrDefault(skill_id)?.GetValueOrDefault(level);

    protected override void OnConfigLoaded(int key, RelicSkillLevelConfig row)
    {
        // Init runs before the row is filed, so what the look-up returns has its numbers in place.
        row.Init();
        if (!Skill_2_Level_2_Cfg_Dic.TryGetValue(row.skill_id, out var levels)) Skill_2_Level_2_Cfg_Dic[row.skill_id] = levels = [];
        levels[row.level] = row;
    }
}

/// <summary>Only row 0 is read.</summary>
public sealed class RelicSummonConfig : ConfigRow<int, RelicSummonConfig, RelicSummonConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>An item: the price of one summon.</summary>
    [Col(1)] public string diamond_cost { get; set; } = "";
    /// <summary>So many summons bring the gift.</summary>
    [Col(2)] public int guarantee_count { get; set; }
    [Col(3)] public string guarantee_reward { get; set; } = "";
}

public sealed class RelicSummonConfigManager() : ConfigTable<int, RelicSummonConfig, RelicSummonConfigManager>("cfg_relic_summon");
