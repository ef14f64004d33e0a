/// <summary>
/// Ties the badges of the daily, weekly and seven-day features to their managers: each class names
/// a badge type and reads afresh from its manager whether it is lit.
/// </summary>
public sealed class RedDotDailyTaskMainUI : RedDotAuto
{
    public override RedDotType Type => RedDotType.DAILY_TASK;
    public override bool IsLogicActive() => DailyTaskManager.Instance.Show_Reddot;
}

public sealed class RedDotWeeklyTaskMainUI : RedDotAuto
{
    public override RedDotType Type => RedDotType.Weekly_Task;
    public override bool IsLogicActive() => WeeklyTaskManager.Instance.Show_Red_Dot;
}

/// <summary>
/// Asks the same manager that decides whether SevenDaysGiftMenu is shown.
/// </summary>
public sealed class RedDotSevenDaysSignIn : RedDotAuto
{
    public override RedDotType Type => RedDotType.SevenDaysSignIn;
    public override bool IsLogicActive() => SevenDaysGiftManager.Instance.MainPageRedDot();
}

public sealed class RedDotSevenDayTaskMainUI : RedDotAuto
{
    public override RedDotType Type => RedDotType.SEVEN_DAY_TASK_MAIN_UI;
    public override bool IsLogicActive() => SevenDayTaskManager.Instance.ShowRedDot;
}
