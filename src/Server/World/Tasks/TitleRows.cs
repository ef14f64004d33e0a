/*
 * Splits a title's condition text into ids, lets the condition table turn each into a Goal, and
 * pairs goals with rewards by position, while Next links the rows into the ladder that Titles
 * climbs.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>A title. Its conditions are what leads to it.</summary>
[Table("cfg_title")]
public sealed class TitleRow : Row<TitleRow>
{
    [Col(0)] public int id { get; set; }
    [Col(4)] public string condition { get; set; } = "";
    [Col(5)] public string get_reward { get; set; } = "";
    [Col(6)] public int user_level { get; set; }
    [Col(7)] public int equip_sell_factor { get; set; }
    [Col(9, 4)] public Dictionary<GameProperty, int> Attributes { get; set; } = [];
    [Col(14, 12)] public Dictionary<GameProperty, int> Specials { get; set; } = [];

    /// <summary>
    /// Null after the last id, which Titles takes as the top, so the ids must run without gaps.
    /// </summary>
    public TitleRow? Next => Find(id + 1);

    /// <summary>
    /// Built on first use and kept; an id without a condition row fails here.
    /// </summary>
    public List<Goal> Goals => field ??= [.. condition.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(x => TitleConditionRow.Find(x)!.ToGoal())];

    /// <summary>Rewards go with conditions by place.</summary>
    public Thing RewardOf(Goal goal) => Thing.Parse(get_reward.Split('|')[Goals.IndexOf(goal)]);
}

[Table("cfg_condition_check")]
sealed class TitleConditionRow : Row<TitleConditionRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public CheckConditionType check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";

    public Goal ToGoal() => Conditions.GoalOf(id, check_type, param);
}
