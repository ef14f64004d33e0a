/*
 * Maps the configuration tables for daily tasks, weekly tasks, the seven gifts and the Seven-Day
 * Trail to typed rows, and joins them. A task row names its condition row by id, and the condition
 * decides whether the task is offered and builds its Goal. Lists of goals and milestones are built
 * on first use and then kept, so they are shared by all players and must not be changed by a
 * caller.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;

namespace Server;

[Table("DailyTask/cfg_daily_task")]
public sealed class DailyTaskRow : Row<DailyTaskRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int activation { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    [Col(3)] public int unlock_id { get; set; }

    /// <summary>
    /// Tasks whose condition is not offered drop out here. Each goal carries the id of the task,
    /// not that of its condition.
    /// </summary>
    public static List<Goal> Goals => field ??= [.. All.Where(x => x.Condition.IsOffered).Select(x => x.Condition.Count(x.id))];

    DailyConditionRow Condition => DailyConditionRow.Get(unlock_id);
}

[Table("DailyTask/cfg_daily_task_unlock")]
public sealed class DailyConditionRow : TaskConditionRow<DailyConditionRow>;

[Table("DailyTask/cfg_daily_activation_chest")]
public sealed class DailyChestRow : Row<DailyChestRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int need_activation { get; set; }
    [Col(2)] public string award_thing { get; set; } = "";
}

/// <summary>In the order in which the weeks take turns.</summary>
[Table("WeeklyTask/cfg_weekly_task_type")]
public sealed class WeekRow : Row<WeekRow>
{
    [Col(0)] public int type_id { get; set; }

    public List<Goal> Goals =>
        field ??= [.. WeeklyTaskRow.All.Where(x => x.week_type == type_id && x.Condition.IsOffered).OrderBy(x => x.id).Select(x => x.Condition.Count(x.id))];

    public List<MilestoneRow> Milestones => field ??= [.. MilestoneRow.All.Where(x => x.week_type == type_id)];

    /// <summary>
    /// Whole division numbers the weeks without gaps, and the remainder picks the row. With three
    /// rows, a week that starts on day 70 gives 70 / 7 = 10 and 10 % 3 = 1, the second row; the
    /// next week gives 11 % 3 = 2. Adding a row can therefore change the theme of the running week.
    /// </summary>
    public static WeekRow Of(Period week) => All[week.First_Day / week.Days % All.Count];
}

[Table("WeeklyTask/cfg_weekly_task")]
public sealed class WeeklyTaskRow : Row<WeeklyTaskRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int week_type { get; set; }
    [Col(2)] public int activation { get; set; }
    [Col(3)] public int task_id { get; set; }

    public WeeklyConditionRow Condition => WeeklyConditionRow.Get(task_id);
}

[Table("WeeklyTask/cfg_weekly_task_info")]
public sealed class WeeklyConditionRow : TaskConditionRow<WeeklyConditionRow>;

[Table("WeeklyTask/cfg_weekly_activation_reward")]
public sealed class MilestoneRow : Row<MilestoneRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int week_type { get; set; }
    [Col(2)] public int need_activation { get; set; }
    [Col(3)] public string normal_reward { get; set; } = "";
    [Col(4)] public string upgrade_reward { get; set; } = "";
}

[Table("Pay/cfg_iap_weekly_task_upgrade")]
public sealed class WeekUpgradeRow : Row<WeekUpgradeRow>
{
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string buy_reward { get; set; } = "";
}

[Table("cfg_seven_days_gift")]
public sealed class DayGiftRow : Row<DayGiftRow>
{
    [Col(1)] public string award_thing { get; set; } = "";
}

[Table("SevenDayTask/cfg_seven_day_task")]
public sealed class TrailTaskRow : Row<TrailTaskRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int day { get; set; }
    [Col(2)] public int unlock_id { get; set; }
    [Col(3)] public string award_thing { get; set; } = "";

    public static List<TrailTaskRow> Offered => field ??= [.. All.Where(x => TrailConditionRow.Get(x.unlock_id).IsOffered)];

    /// <summary>
    /// Built with Total, where the daily and weekly goals use Count. One Goal per row serves
    /// everybody, so progress is asked from the player's TrailBook.
    /// </summary>
    public Goal Goal => field ??= TrailConditionRow.Get(unlock_id).Total(id);
}

[Table("SevenDayTask/cfg_seven_day_task_unlock")]
public sealed class TrailConditionRow : TaskConditionRow<TrailConditionRow>;

[Table("SevenDayTask/cfg_seven_day_task_final_reward")]
public sealed class TrailPrizeRow : Row<TrailPrizeRow>
{
    [Col(1)] public string award_thing { get; set; } = "";
}
