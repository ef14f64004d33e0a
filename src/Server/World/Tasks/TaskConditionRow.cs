using System;
using System.Globalization;
using Corvel;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>What a listed task asks for, and where its Go button leads. All task lists have a table of this shape.</summary>
public abstract class TaskConditionRow<TSelf> : Row<TSelf> where TSelf : TaskConditionRow<TSelf>, new()
{
    [Col(1)] public int check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";
    [Col(3)] public int navigaiton_id { get; set; }

    public bool IsOffered => LinkRow.EverOpens(navigaiton_id);

    /// <summary>So many times in the period of its book.</summary>
    public Goal Count(int task_id) => Conditions.GoalOf(task_id, (CheckSingleConditionType)check_type, long.Parse(param, CultureInfo.InvariantCulture));

    /// <summary>A total of a lifetime, or a present value.</summary>
    public Goal Total(int task_id) => Conditions.GoalOf(task_id, (CheckConditionType)check_type, param);
}

[Table("cfg_game_ui_navigation")]
sealed class LinkRow : Row<LinkRow>
{
    [Col(3)] public string menu_type { get; set; } = "";
    [Col(5)] public FunctionType check_func_type { get; set; }

    public FunctionType Page => Enum.Parse<FunctionType>(menu_type);

    /// <summary>No list shows a task whose place never opens.</summary>
    public static bool EverOpens(int id) => Find(id) is not { } link || Functions.EverOpens(link.Page) && Functions.EverOpens(link.check_func_type);
}
