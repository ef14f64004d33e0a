/*
 * Holds one row for each title, with its stat columns, and turns its condition text into goals
 * through the condition table. Goals and Specials are derived from the columns on first use and
 * then kept. RewardOf finds a goal's reward by its place in Goals, so both texts must keep the
 * same order.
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
    [Col(9)] public int speed { get; set; }
    [Col(10)] public int attack { get; set; }
    [Col(11)] public int defense { get; set; }
    [Col(12)] public int hp { get; set; }
    [Col(14)] public int suck_blood { get; set; }
    [Col(15)] public int hit_back { get; set; }
    [Col(16)] public int double_hit { get; set; }
    [Col(17)] public int dodge { get; set; }
    [Col(18)] public int crit { get; set; }
    [Col(19)] public int stun { get; set; }
    [Col(20)] public int ignore_suck_blood { get; set; }
    [Col(21)] public int ignore_hit_back { get; set; }
    [Col(22)] public int ignore_double_hit { get; set; }
    [Col(23)] public int ignore_dodge { get; set; }
    [Col(24)] public int ignore_crit { get; set; }
    [Col(25)] public int ignore_stun { get; set; }

    /// <summary>
    /// Null when no row has the following id, so a gap in the ids would end the ladder early.
    /// </summary>
    public TitleRow? Next => Find(id + 1);

    /// <summary>
    /// "7|9" gives the goals of conditions 7 and 9 in that order, and an empty text gives none. An
    /// id without a condition row fails at the first read.
    /// </summary>
    public List<Goal> Goals => field ??= [.. condition.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(x => TitleConditionRow.Find(x)!.ToGoal())];

    /// <summary>
    /// Pairs columns with properties by hand, since the names differ: double_hit feeds
    /// CONTINUES_HIT. Zeros stay in, and speed, attack, defense and hp are left out.
    /// </summary>
    public (GameProperty Property, int Value)[] Specials => field ??=
    [
        (GameProperty.SUCK_BLOOD, suck_blood), (GameProperty.HIT_BACK, hit_back), (GameProperty.CONTINUES_HIT, double_hit),
        (GameProperty.DODGE, dodge), (GameProperty.CRIT, crit), (GameProperty.STUN, stun),
        (GameProperty.IGNORE_SUCK_BLOOD, ignore_suck_blood), (GameProperty.IGNORE_HIT_BACK, ignore_hit_back),
        (GameProperty.IGNORE_CONTINUES_HIT, ignore_double_hit), (GameProperty.IGNORE_DODGE, ignore_dodge),
        (GameProperty.IGNORE_CRIT, ignore_crit), (GameProperty.IGNORE_STUN, ignore_stun),
    ];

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
