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
