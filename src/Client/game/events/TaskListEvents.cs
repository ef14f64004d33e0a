public static partial class ClientEventDef
{
    public const string DAILY_TASK_VIEW = "DAILY_TASK_VIEW";

    /// <summary>With whether the button shows.</summary>
    public const string WEEKLY_TASK_SHOW_BUTTON = "WEEKLY_TASK_SHOW_BUTTON";
    public const string WEEKLY_TASK_COMPLETE_TASK = "WEEKLY_TASK_COMPLETE_TASK";
    public const string WEEKLY_TASK_GET_ACTIVATION_REWARD = "WEEKLY_TASK_GET_ACTIVATION_REWARD";
    public const string WEEKLY_TASK_UPGRADE_UNLOCK = "WEEKLY_TASK_UPGRADE_UNLOCK";

    /// <summary>After every record, also that of a claim.</summary>
    public const string SEVEN_DAYS_GIFT_PULL_INFO_SUCCESS = "SEVEN_DAYS_GIFT_PULL_INFO_SUCCESS";

    /// <summary>With the day.</summary>
    public const string SEVEN_DAYS_GIFT_PICK_SUCCESS = "SEVEN_DAYS_GIFT_PICK_SUCCESS";

    public const string SEVEN_DAY_TASK_ICON_SHOW = "SEVEN_DAY_TASK_ICON_SHOW";

    /// <summary>The record of a new day is there.</summary>
    public const string SEVEN_DAY_TASK_VIEW = "SEVEN_DAY_TASK_VIEW";

    /// <summary>A task of the trail is claimed.</summary>
    public const string SEVEN_DAY_TASK_DAY_VIEW = "SEVEN_DAY_TASK_DAY_VIEW";
}
