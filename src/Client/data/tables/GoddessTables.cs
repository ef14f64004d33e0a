using System.Collections.Generic;
using Corvel;

public sealed class GoddessSkillConfig : ConfigRow<int, GoddessSkillConfig, GoddessSkillConfigManager>
{
    [Col(0)] public int skill_id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
}

public sealed class GoddessSkillConfigManager() : ConfigTable<int, GoddessSkillConfig, GoddessSkillConfigManager>("Goddess/cfg_goddess_skill");

public sealed class GoddessSkillLevelConfig : ConfigRow<int, GoddessSkillLevelConfig, GoddessSkillLevelConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>What fights call it, joined by "|".</summary>
    [Col(1)] public string fight_skill_ids { get; set; } = "";
    [Col(2)] public int skill_id { get; set; }
    [Col(3)] public int level { get; set; }
    [Col(4)] public string skill_desc { get => Localised(ref field, 4); set; } = "";
    [Col(5)] public string skill_desc_param { get; set; } = "";
    [Col(6)] public string skill_effect { get; set; } = "";

    public List<int> Fight_Skill_Ids => field ??= Utils.SplitInt(fight_skill_ids, '|');
}

public sealed class GoddessSkillLevelConfigManager() : ConfigTable<int, GoddessSkillLevelConfig, GoddessSkillLevelConfigManager>("Goddess/cfg_goddess_skill_level")
{
    readonly Dictionary<int, int> fight_skill_map = [];

    /// <summary>Of the skill that fights call by this id.</summary>
    public string GetSkillName(int fight_skill_id) =>
        fight_skill_map.TryGetValue(fight_skill_id, out var skill) ? GoddessSkillConfig.Get(skill)?.name ?? "" : "";

    protected override void OnConfigLoaded(int key, GoddessSkillLevelConfig row)
    {
        foreach (var id in row.Fight_Skill_Ids) fight_skill_map[id] = row.skill_id;
    }
}

/// <summary>What the hero gains at a step of god power within a rank.</summary>
public sealed class GoddessActivePowerConfig : ConfigRow<int, GoddessActivePowerConfig, GoddessActivePowerConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="ServerCommon.GoddessGodhoodType"/>.</summary>
    [Col(1)] public int godhood { get; set; }
    [Col(2)] public int star { get; set; }
    [Col(3)] public int consume_fly_stone { get; set; }
    [Col(4)] public string active_conditions { get; set; } = "";
    [Col(5)] public int add_attack { get; set; }
    [Col(6)] public int add_defend { get; set; }
    [Col(7)] public int add_hp { get; set; }
    [Col(8)] public int add_speed { get; set; }
    /// <summary>For each of the six special attributes.</summary>
    [Col(9)] public int add_prob { get; set; }
    /// <summary>For each of the six resistances.</summary>
    [Col(10)] public int add_ignore { get; set; }
}

public sealed class GoddessActivePowerConfigManager() : ConfigTable<int, GoddessActivePowerConfig, GoddessActivePowerConfigManager>("Goddess/cfg_goddess_active_power")
{
    public GoddessActivePowerConfig? GetActiveConfigByGoodhoodAndPower(ServerCommon.GoddessGodhoodType godhood_type, int power)
    {
        foreach (var row in ConfigMap.Values)
            if (row.godhood == (int)godhood_type && row.star == power) return row;
        return null;
    }
}
