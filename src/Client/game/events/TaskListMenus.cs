/*
 * Ties four main menu buttons to the managers of the daily, weekly and seven-day features. Each
 * entry names its button and what it opens; those that can come and go override IsShown and list
 * in Events the client events that concern them. The entries hold no state of their own and ask
 * the managers each time.
 */
using Corvel;
using ServerCommon;

public sealed class DailyTaskMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_daily_task;
    public override FunctionType Function => FunctionType.DAILY_TASK;

    public override void Open(object? param) => DailyTaskManager.Instance.OpenDialog();

    public override void Follow(UINavigationType link)
    {
        // Other links do nothing here, so Follow may be called with any.
        if (link == UINavigationType.Nav_Daily_Task) Open(null);
    }
}

/// <summary>Wears the picture and the name of the week.</summary>
public sealed class WeeklyTaskMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_weekly_task;
    /// <summary>
    /// This entry names no Function and leaves base.IsShown out: the manager alone decides.
    /// </summary>
    public override bool IsShown => WeeklyTaskManager.Instance.CanShowWeeklyTaskButton();
    public override string[] Events => [ClientEventDef.WEEKLY_TASK_SHOW_BUTTON];

    public override void Open(object? param) => WeeklyTaskManager.Instance.OpenActivationDialog();

    public override void Dress(MainMenuUITpl button)
    {
        button.SetIcon(WeeklyTaskManager.Instance.GetMainMenuIcon());
        button.SetName(WeeklyTaskManager.Instance.GetWeeklyTaskName() ?? "");
    }
}

public sealed class SevenDaysGiftMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_welfare;
    public override FunctionType Function => FunctionType.SEVEN_DAYS_GIFT;
    /// <summary>
    /// Hidden until the manager is ready, and again once all gifts are picked.
    /// </summary>
    public override bool IsShown => base.IsShown && SevenDaysGiftManager.Instance.IsReady() && !SevenDaysGiftManager.Instance.IsAllGiftPicked();
    public override string[] Events => [ClientEventDef.SEVEN_DAYS_GIFT_PULL_INFO_SUCCESS];

    public override void Open(object? param) => PopUpManager.Instance.AddPopUp(SevenDaysGiftUIDialog.Instance);
}

public sealed class SevenDayTaskMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_seven_day_task;
    public override FunctionType Function => FunctionType.SEVEN_DAY_TASK;
    /// <summary>
    /// Day 0 hides the button, and so does a finished run; day 1, unfinished, shows it if the base
    /// agrees.
    /// </summary>
    public override bool IsShown => base.IsShown && SevenDayTaskManager.Instance is { Now_Day: > 0, Finish: false };
    public override string[] Events => [ClientEventDef.SEVEN_DAY_TASK_ICON_SHOW];

    public override void Open(object? param) => SevenDayTaskManager.Instance.OpenDialog();
}
