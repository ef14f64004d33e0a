/*
 * Keeps the goddess tables: skills and their levels, god power by rank and star, star conditions,
 * chains to unseal, ranks and upgrade costs. Each row type is paired with a table type, and where
 * callers search by something other than the key, the table's OnConfigLoaded folds the row into a
 * dictionary, a list or a running maximum. The getters read those collections, so they know only
 * the rows that have passed through the hook. Columns that pack several values into one string are
 * split by a property on first read, and the result stays with the row.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

public sealed class GoddessSkillConfig : ConfigRow<int, GoddessSkillConfig, GoddessSkillConfigManager>
{
    [Col(0)] public int skill_id { get; set; }
    /// <summary>
    /// The number given to Localised repeats the index in Col, as in the other localised columns
    /// here, so a column that moves needs both changed.
    /// </summary>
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
    /// <summary>The halo around its picture while it is worn.</summary>
    [Col(6)] public string skill_effect { get; set; } = "";

    /// <summary>
    /// Split on first read and then kept: "11|12" gives 11 and 12. A later change to
    /// fight_skill_ids does not reach the list.
    /// </summary>
    public List<int> Fight_Skill_Ids => field ??= Utils.SplitInt(fight_skill_ids, '|');
}

public sealed class GoddessSkillLevelConfigManager() : ConfigTable<int, GoddessSkillLevelConfig, GoddessSkillLevelConfigManager>("Goddess/cfg_goddess_skill_level")
{
    /// <summary>
    /// From a fight skill id to the skill_id that owns it, the reverse of the lists in the rows.
    /// GetSkillName needs it because fights know only their own ids.
    /// </summary>
    readonly Dictionary<int, int> fight_skill_map = [];
    /// <summary>
    /// Keyed by skill and level together, because neither picks out a row alone.
    /// </summary>
    readonly Dictionary<(int Skill, int Level), GoddessSkillLevelConfig> skill_2_level_2_fight_skill_dic = [];

    /// <summary>
    /// Null when the skill has no row for that level, so callers must expect a gap, for instance
    /// one level past the last.
    /// </summary>
    public GoddessSkillLevelConfig? GetSkillLevelConfig(int skill_id, int skill_level) => skill_2_level_2_fight_skill_dic.GetValueOrDefault((skill_id, skill_level));

    /// <summary>Of the skill that fights call by this id.</summary>
    public string GetSkillName(int fight_skill_id) =>
        fight_skill_map.TryGetValue(fight_skill_id, out var skill) ? GoddessSkillConfig.Get(skill)?.name ?? "" : "";

    protected override void OnConfigLoaded(int key, GoddessSkillLevelConfig row)
    {
        // Several levels may list the same fight id. TryAdd keeps the first owner and passes over
        // the repeats, where Add would throw on the second.
        foreach (var id in row.Fight_Skill_Ids) fight_skill_map.TryAdd(id, row.skill_id);
        // The indexer lets a later row with the same skill and level replace the earlier one
        // without an error.
        skill_2_level_2_fight_skill_dic[(row.skill_id, row.level)] = row;
        // The parameters are split at "#", so "5#2.5" supplies two numbers, each turned into text
        // before Fill gets them. The filled text is stored over the pattern, so readers of
        // skill_desc need not fill it themselves.
        row.skill_desc = ConditionCheckConfigManager.Fill(row.skill_desc, [.. Utils.SplitFloat(row.skill_desc_param, '#').Select(x => NumberText.Of(x))]);
    }
}

/// <summary>What the hero gains at a step of god power within a rank.</summary>
public sealed class GoddessActivePowerConfig : ConfigRow<int, GoddessActivePowerConfig, GoddessActivePowerConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="GoddessGodhoodType"/>.</summary>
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

    public List<int> Active_Task_Condition_Ids => field ??= Utils.SplitInt(active_conditions, '|');
}

public sealed class GoddessActivePowerConfigManager() : ConfigTable<int, GoddessActivePowerConfig, GoddessActivePowerConfigManager>("Goddess/cfg_goddess_active_power")
{
    /// <summary>
    /// The highest star seen for each rank, raised row by row while the table loads.
    /// </summary>
    readonly Dictionary<int, int> godhood_type_2_max_star_dic = [];
    readonly Dictionary<(int Godhood, int Star), GoddessActivePowerConfig> godhood_type_2_power_2_cfg_dic = [];

    /// <summary>
    /// Null when the rank has no row for that star, which includes any star above
    /// GetGodhoodMaxPowerStar.
    /// </summary>
    public GoddessActivePowerConfig? GetActiveConfigByGoodhoodAndPower(GoddessGodhoodType godhood_type, int power) =>
        godhood_type_2_power_2_cfg_dic.GetValueOrDefault(((int)godhood_type, power));

    /// <summary>0 for a rank without rows.</summary>
    public int GetGodhoodMaxPowerStar(GoddessGodhoodType godhood_type) => godhood_type_2_max_star_dic.GetValueOrDefault((int)godhood_type);

    protected override void OnConfigLoaded(int key, GoddessActivePowerConfig row)
    {
        // The getter returns 0 for a rank not met yet, so the first row needs no special case.
        // Stars 1, 3, 2 leave the maximum at 1, 3, 3, so the rows may come in any order.
        godhood_type_2_max_star_dic[row.godhood] = Math.Max(row.star, GetGodhoodMaxPowerStar((GoddessGodhoodType)row.godhood));
        // Add throws on a repeated pair, so a rank may have only one row for each star.
        godhood_type_2_power_2_cfg_dic.Add((row.godhood, row.star), row);
    }
}

/// <summary>What a star asks for. The server watches it; the client only words it.</summary>
public sealed class GoddessGodpowerConditionCheckConfig : ConfigRow<int, GoddessGodpowerConditionCheckConfig, GoddessGodpowerConditionCheckConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="CheckConditionType"/>.</summary>
    [Col(1)] public int check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";
    [Col(3)] public string description { get => Localised(ref field, 3); set; } = "";

    /// <summary>
    /// A row without a description gets no numbers, whatever param holds. The list is kept after
    /// the first read, so the description that counts is the one present at that moment.
    /// </summary>
    public List<int> All_Check_Datas => field ??= description == "" ? [] : Utils.SplitInt(param, '|');

    /// <summary>
    /// The last number is the target: "3|20" gives 20. An empty list gives 0.
    /// </summary>
    [Spare] public int GetRequireProgress() => All_Check_Datas.LastOrDefault();
}

public sealed class GoddessGodpowerConditionCheckConfigManager()
    : ConfigTable<int, GoddessGodpowerConditionCheckConfig, GoddessGodpowerConditionCheckConfigManager>("Goddess/cfg_goddess_godpower_condition_check")
{
    /// <summary>
    /// The description is both input and output: the pattern is read, worded with the row's numbers
    /// and written back. All_Check_Datas is read before the assignment, so its test for an empty
    /// description sees the pattern and not the finished text.
    /// </summary>
    protected override void OnConfigLoaded(int key, GoddessGodpowerConditionCheckConfig row) =>
        row.description = ConditionCheckConfigManager.GetConditonDes((CheckConditionType)row.check_type, row.description, row.All_Check_Datas);
}

/// <summary>One of her chains, from 1.</summary>
public sealed class GoddessUnsealConfig : ConfigRow<int, GoddessUnsealConfig, GoddessUnsealConfigManager>
{
    [Col(0)] public int star { get; set; }
    [Col(1)] public int consume_stone_count { get; set; }
    [Col(2)] public int require_pass_chapter { get; set; }
    /// <summary>Seconds.</summary>
    [Col(3)] public int unseal_time { get; set; }
    [Col(4)] public int get_skill { get; set; }
}

public sealed class GoddessUnsealConfigManager() : ConfigTable<int, GoddessUnsealConfig, GoddessUnsealConfigManager>("Goddess/cfg_goddess_unseal")
{
    /// <summary>In the order of the chains.</summary>
    public List<int> Unseal_Skill_Ids { get; } = [];
    /// <summary>
    /// From a skill to the star of the chain that gives it. GetSkillUnsealStar reads it and answers
    /// -1 for a skill it lacks, which can't be mistaken for a chain, as those count from 1.
    /// </summary>
    public Dictionary<int, int> Skill_2_Progress_Dic { get; } = [];

    /// <summary>-1 when no chain holds it.</summary>
    public int GetSkillUnsealStar(int skill_Id) => Skill_2_Progress_Dic.GetValueOrDefault(skill_Id, -1);

    protected override void OnConfigLoaded(int key, GoddessUnsealConfig row)
    {
        // Appended without sorting, so the list follows the chains only as long as the rows arrive
        // in that order.
        Unseal_Skill_Ids.Add(row.get_skill);
        // Add throws when two chains give the same skill. That holds for 0 too, so at most one row
        // can leave get_skill at 0.
        Skill_2_Progress_Dic.Add(row.get_skill, row.star);
    }
}

/// <summary>A rank, and the awakening that leads to it.</summary>
public sealed class GoddessGodhoodConfig : ConfigRow<int, GoddessGodhoodConfig, GoddessGodhoodConfigManager>
{
    [Col(0)] public int godhood { get; set; }
    [Col(1)] public int consume_fragment_count { get; set; }
    [Col(2)] public string reward { get; set; } = "";
    [Col(3)] public string name { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public int quality { get; set; }
    [Col(5)] public string icon { get; set; } = "";

    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(reward);
}

public sealed class GoddessGodhoodConfigManager() : ConfigTable<int, GoddessGodhoodConfig, GoddessGodhoodConfigManager>("Goddess/cfg_goddess_godhood")
{
    /// <summary>
    /// Starts at 0 and only rises, so GetMaxGodhood gives 0 until a row with a higher rank has
    /// loaded.
    /// </summary>
    int max_godhood;

    public int GetMaxGodhood() => max_godhood;

    protected override void OnConfigLoaded(int key, GoddessGodhoodConfig row) => max_godhood = Math.Max(max_godhood, row.godhood);
}

/// <summary>What it takes to bring any of her skills to a level.</summary>
public sealed class GoddessSkillUpgradeConfig : ConfigRow<int, GoddessSkillUpgradeConfig, GoddessSkillUpgradeConfigManager>
{
    [Col(0)] public int skill_level { get; set; }
    [Col(1)] public int consume_fragment_count { get; set; }
    [Col(2)] public int require_godhood { get; set; }
    /// <summary>Counts within that rank only.</summary>
    [Col(3)] public int require_godhood_power { get; set; }
}

public sealed class GoddessSkillUpgradeConfigManager()
    : ConfigTable<int, GoddessSkillUpgradeConfig, GoddessSkillUpgradeConfigManager>("Goddess/cfg_goddess_skill_upgrade")
{
    /// <summary>
    /// Grows with each loaded row, so adding levels to the table raises the cap without a change in
    /// code. It is 0 while no row has loaded.
    /// </summary>
    int max_skill_level;

    public int GetMaxSkillLevel() => max_skill_level;

    protected override void OnConfigLoaded(int key, GoddessSkillUpgradeConfig row) => max_skill_level = Math.Max(max_skill_level, row.skill_level);
}
