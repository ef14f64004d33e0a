/*
 * Reads the chapters of the goddess's tale with their tasks and foes. A chapter names both by id:
 * All_Tasks gives bare ids to look up in the task table, while Monster fetches the row itself.
 * Task texts are filled in as the task rows load, by way of ConditionCheckConfigManager and in one
 * of two ways that depend on is_check_state. Reward and parameter cells are parsed at the first
 * read and then kept.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Vantrel;

/// <summary>A chapter of the goddess's tale.</summary>
public sealed class GoddessChapterConfig : ConfigRow<int, GoddessChapterConfig, GoddessChapterConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string chapter_name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string chapter_desc { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string chapter_monster_desc { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public string condition_desc { get => Localised(ref field, 4); set; } = "";
    [Col(5)] public int next_id { get; set; }
    [Col(6)] public string chapter_tasks { get; set; } = "";
    /// <summary>One id.</summary>
    [Col(7)] public string monster_ids { get; set; } = "";
    [Col(8)] public string pass_rewards { get; set; } = "";
    [Col(9)] public string pass_fight_extra_rewards { get; set; } = "";
    [Col(10)] public string chapter_bg { get; set; } = "";

    public List<int> All_Tasks => field ??= Utils.SplitInt(chapter_tasks, '|');
    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(pass_rewards);
    public List<ThingBase> Pass_Fight_Extra_Rewards => field ??= ThingFactory.ParseList(pass_fight_extra_rewards);

    /// <summary>Its number and its name.</summary>
    public string Title => $"{Lang.Get("GODDESS_CHAPTER", "{chapter}", id)} {chapter_name}";

    /// <summary>
    /// Parsed and looked up at each read, not kept. The cell must be a single whole number: an
    /// empty one, or several joined by "|", gives null.
    /// </summary>
    public GoddessMonsterConfig? Monster => int.TryParse(monster_ids, CultureInfo.InvariantCulture, out var monster) ? GoddessMonsterConfig.Get(monster) : null;
}

public sealed class GoddessChapterConfigManager() : ConfigTable<int, GoddessChapterConfig, GoddessChapterConfigManager>("Goddess/cfg_goddess_chapter")
{
    /// <summary>
    /// The highest id seen while the rows load, 0 before that. Ids 1, 2 and 5 give 5, so it is not
    /// a count of chapters.
    /// </summary>
    int max_chapter_id;

    public int GetMaxConfigId() => max_chapter_id;

    protected override void OnConfigLoaded(int key, GoddessChapterConfig row) => max_chapter_id = Math.Max(max_chapter_id, row.id);
}

public sealed class GoddessChapterTaskConfig : ConfigRow<int, GoddessChapterTaskConfig, GoddessChapterTaskConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="CheckConditionType"/> for a state, else a <see cref="CheckSingleConditionType"/>.</summary>
    [Col(1)] public int check_type { get; set; }
    /// <summary>0: a count since the chapter began.</summary>
    [Col(2)] public int is_check_state { get; set; }
    [Col(3)] public string param { get; set; } = "";
    [Col(4)] public int navigaiton_id { get; set; }
    [Col(5)] public string rewards { get; set; } = "";
    [Col(6)] public string des { get => Localised(ref field, 6); set; } = "";

    /// <summary>
    /// Decides how check_type is to be read, so test it before casting that number to either enum.
    /// </summary>
    public bool Is_Check_State => is_check_state != 0;
    public List<int> Params => field ??= Utils.SplitInt(param, '#');
    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(rewards);
}

public sealed class GoddessChapterTaskConfigManager() : ConfigTable<int, GoddessChapterTaskConfig, GoddessChapterTaskConfigManager>("Goddess/cfg_goddess_chapter_task")
{
    /// <summary>
    /// Puts the numbers of param into the text of des and stores the result back in des. A state
    /// also passes its condition type to GetConditonDes; a count only has its numbers formatted and
    /// filled in. The branch must follow Is_Check_State, since check_type belongs to a different
    /// enum in each case.
    /// </summary>
    protected override void OnConfigLoaded(int key, GoddessChapterTaskConfig row) => row.des = row.Is_Check_State
        ? ConditionCheckConfigManager.GetConditonDes((CheckConditionType)row.check_type, row.des, row.Params)
        : ConditionCheckConfigManager.Fill(row.des, [.. row.Params.Select(x => NumberText.Of(x))]);
}

/// <summary>The foe of a chapter.</summary>
public sealed class GoddessMonsterConfig : ServerMonsterRow<GoddessMonsterConfig, GoddessMonsterConfigManager>
{
    [Col(0)] public int monster_id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public int monster_avatar { get; set; }
    [Col(3)] public string icon { get; set; } = "";
}

public sealed class GoddessMonsterConfigManager() : ConfigTable<int, GoddessMonsterConfig, GoddessMonsterConfigManager>("Goddess/cfg_goddess_monster");
