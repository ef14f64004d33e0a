/*
 * Holds the tables for weekly, daily and seven-day tasks with their prizes. Weekly and daily task
 * rows hold points and the id of a row in a separate condition table, which their Condition
 * property looks up on each read. The condition rows derive from TaskConditionConfig and get their
 * texts and cursor when their table calls Load on them. Several prizes and the weekly sprites are
 * made on first request and then kept in the row, so loading the tables does not create them.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>What a week is about, and the points that one collects in it.</summary>
public sealed class WeeklyTaskTypeConfig : ConfigRow<int, WeeklyTaskTypeConfig, WeeklyTaskTypeConfigManager>
{
    Sprite? _bg_sprite, _main_menu_icon, _activation_icon;

    [Col(0)] public int type_id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int unlock_type { get; set; }
    [Col(3)] public string bg_image { get; set; } = "";
    [Col(4)] public string icon { get; set; } = "";
    [Col(5)] public string activation_icon { get; set; } = "";
    [Col(6)] public string activation_desc { get; set; } = "";
    [Col(7)] public int activation_quality { get; set; }
    /// <summary>As it stands, in every language.</summary>
    [Col(8)] public string activation_name { get; set; } = "";
    [Col(9)] public string name_image { get; set; } = "";

    /// <summary>
    /// The kept sprite goes through OrNull before it is used, so one that OrNull turns into null is
    /// fetched again and stored anew. A plain ??= on the field would skip that test. The other two
    /// getters work the same way.
    /// </summary>
    public Sprite? GetBgImage() => _bg_sprite.OrNull() ?? (_bg_sprite = IconManager.Instance.GetWeeklyTaskIcon(bg_image));

    /// <summary>
    /// This name is looked up with GetMainIcon, while the background and the activation icon use
    /// GetWeeklyTaskIcon, so the names cannot be swapped between these columns.
    /// </summary>
    public Sprite? GetMainMenuIcon() => _main_menu_icon.OrNull() ?? (_main_menu_icon = IconManager.Instance.GetMainIcon(icon));

    public Sprite? GetActivationIcon() => _activation_icon.OrNull() ?? (_activation_icon = IconManager.Instance.GetWeeklyTaskIcon(activation_icon));
}

public sealed class WeeklyTaskTypeConfigManager() : ConfigTable<int, WeeklyTaskTypeConfig, WeeklyTaskTypeConfigManager>("WeeklyTask/cfg_weekly_task_type");

public sealed class WeeklyTaskConfig : ConfigRow<int, WeeklyTaskConfig, WeeklyTaskConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int week_type { get; set; }
    [Col(2)] public int activation { get; set; }
    [Col(3)] public int task_id { get; set; }

    /// <summary>
    /// Looked up by task_id on each read and not kept; null when the id has no row.
    /// </summary>
    public WeeklyTaskInfoConfig? Condition => WeeklyTaskInfoConfig.Get(task_id);
}

public sealed class WeeklyTaskConfigManager() : ConfigTable<int, WeeklyTaskConfig, WeeklyTaskConfigManager>("WeeklyTask/cfg_weekly_task");

/// <summary>
/// Adds nothing of its own: columns, Load and Describe are inherited, so check_type is read as a
/// CheckSingleConditionType.
/// </summary>
public sealed class WeeklyTaskInfoConfig : TaskConditionConfig<WeeklyTaskInfoConfig, WeeklyTaskInfoConfigManager>;

public sealed class WeeklyTaskInfoConfigManager()
    : TaskConditionTable<WeeklyTaskInfoConfig, WeeklyTaskInfoConfigManager>("WeeklyTask/cfg_weekly_task_info");

/// <summary>A milestone of a week: a free prize, and two for who has the upgrade.</summary>
public sealed class WeeklyActivationRewardConfig : ConfigRow<int, WeeklyActivationRewardConfig, WeeklyActivationRewardConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int week_type { get; set; }
    [Col(2)] public int need_activation { get; set; }
    [Col(3)] public string normal_reward { get; set; } = "";
    [Col(4)] public string upgrade_reward { get; set; } = "";

    ThingBase? _normal_reward;
    List<ThingBase>? _advanced_reward_list;

    /// <summary>
    /// Only a result that is not null is kept, so a text for which Parse gives null is parsed again
    /// on each call.
    /// </summary>
    public ThingBase? GetNormalReward() => _normal_reward ??= ThingFactory.Parse(normal_reward);

    /// <summary>
    /// Unlike the normal reward, this text is parsed as a list, so one milestone can give several
    /// things here.
    /// </summary>
    public List<ThingBase> GetAdvancedReward() => _advanced_reward_list ??= ThingFactory.ParseList(upgrade_reward);
}

public sealed class WeeklyActivationRewardConfigManager()
    : ConfigTable<int, WeeklyActivationRewardConfig, WeeklyActivationRewardConfigManager>("WeeklyTask/cfg_weekly_activation_reward")
{
    /// <summary>
    /// Filled type by type as GetSpecificWeeklyTaskTypeList is asked, not while the table loads.
    /// </summary>
    readonly Dictionary<WeeklyTaskType, List<WeeklyActivationRewardConfig>> _weekly_task_map = [];

    /// <summary>
    /// The first request for a type filters all rows and stores the list. A type without rows gets
    /// an empty list, not null, and that is stored as well, so the first request must come after
    /// loading or the type stays empty.
    /// </summary>
    [Spare] public List<WeeklyActivationRewardConfig> GetSpecificWeeklyTaskTypeList(WeeklyTaskType type) =>
        _weekly_task_map.GetValueOrDefault(type) ?? (_weekly_task_map[type] = [.. ConfigMap.Values.Where(x => x.week_type == (int)type)]);
}

public sealed class DailyTaskConfig : ConfigRow<int, DailyTaskConfig, DailyTaskConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int activation { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    [Col(3)] public int unlock_id { get; set; }

    /// <summary>
    /// Parsed as one thing, although the column is called rewards. A null result is not kept and is
    /// tried again on the next read.
    /// </summary>
    public ThingBase? Reward_Thing => field ??= ThingFactory.Parse(rewards);
    /// <summary>
    /// Follows unlock_id into the condition table on each read; null when there is no such row.
    /// </summary>
    public DailyTaskUnlockConfig? Condition => DailyTaskUnlockConfig.Get(unlock_id);
}

public sealed class DailyTaskConfigManager() : ConfigTable<int, DailyTaskConfig, DailyTaskConfigManager>("DailyTask/cfg_daily_task");

public sealed class DailyTaskUnlockConfig : TaskConditionConfig<DailyTaskUnlockConfig, DailyTaskUnlockConfigManager>;

public sealed class DailyTaskUnlockConfigManager()
    : TaskConditionTable<DailyTaskUnlockConfig, DailyTaskUnlockConfigManager>("DailyTask/cfg_daily_task_unlock");

public sealed class DailyActivationChestConfig : ConfigRow<int, DailyActivationChestConfig, DailyActivationChestConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int need_activation { get; set; }
    /// <summary>
    /// Stays text in this row, with no parsed copy, so a reader has to parse it.
    /// </summary>
    [Col(2)] public string award_thing { get; set; } = "";
}

public sealed class DailyActivationChestConfigManager()
    : ConfigTable<int, DailyActivationChestConfig, DailyActivationChestConfigManager>("DailyTask/cfg_daily_activation_chest")
{
    /// <summary>
    /// Starts at 0, which is also what an empty table leaves.
    /// </summary>
    public int Max_Activation { get; private set; }

    /// <summary>
    /// Keeps a running maximum, so the order of the rows does not matter: thresholds of 20, 100 and
    /// 60 leave it at 20, 100 and 100. It is not reset, so loading again could raise it but not
    /// lower it.
    /// </summary>
    protected override void OnConfigLoaded(int key, DailyActivationChestConfig row) => Max_Activation = int.Max(Max_Activation, row.need_activation);
}

public sealed class SevenDaysGiftConfig : ConfigRow<int, SevenDaysGiftConfig, SevenDaysGiftConfigManager>
{
    [Col(0)] public int day { get; set; }
    [Col(1)] public string award_thing { get; set; } = "";

    List<ThingBase>? _thing_list;

    /// <summary>
    /// The parsed list is kept and shared between callers, so one who wants to change or merge its
    /// items should work on copies.
    /// </summary>
    public List<ThingBase> GetThingList() => _thing_list ??= ThingFactory.ParseList(award_thing);
}

public sealed class SevenDaysGiftConfigManager() : ConfigTable<int, SevenDaysGiftConfig, SevenDaysGiftConfigManager>("cfg_seven_days_gift");

public sealed class SevenDayTaskConfig : ConfigRow<int, SevenDayTaskConfig, SevenDayTaskConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int day { get; set; }
    [Col(2)] public int unlock_id { get; set; }
    [Col(3)] public string award_thing { get; set; } = "";
}

public sealed class SevenDayTaskConfigManager() : ConfigTable<int, SevenDayTaskConfig, SevenDayTaskConfigManager>("SevenDayTask/cfg_seven_day_task");

public sealed class SevenDayTaskUnlockConfig : TaskConditionConfig<SevenDayTaskUnlockConfig, SevenDayTaskUnlockConfigManager>
{
    /// <summary>
    /// Reads check_type as a CheckConditionType, where the base class uses
    /// CheckSingleConditionType, so the same number means something else here than in the daily and
    /// weekly lists. The inherited Load calls this override with the numbers read from param.
    /// </summary>
    protected override string Describe(List<int> numbers) => ConditionCheckConfigManager.GetConditonDes((CheckConditionType)check_type, des, numbers);
}

public sealed class SevenDayTaskUnlockConfigManager()
    : TaskConditionTable<SevenDayTaskUnlockConfig, SevenDayTaskUnlockConfigManager>("SevenDayTask/cfg_seven_day_task_unlock");

/// <summary>The first row is the grand prize.</summary>
public sealed class SevenDayTaskFinalRewardConfig : ConfigRow<int, SevenDayTaskFinalRewardConfig, SevenDayTaskFinalRewardConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// Kept as text, without a parsed copy in the row.
    /// </summary>
    [Col(1)] public string award_thing { get; set; } = "";
}

public sealed class SevenDayTaskFinalRewardConfigManager()
    : ConfigTable<int, SevenDayTaskFinalRewardConfig, SevenDayTaskFinalRewardConfigManager>("SevenDayTask/cfg_seven_day_task_final_reward");
