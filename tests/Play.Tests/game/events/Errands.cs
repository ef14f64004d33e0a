/*
 * Plays the daily tasks, the seven days' gift, the seven-day trail and the weekly chain through
 * the main menu and their dialogs. Do and Game.OnServer change the player on the server, and the
 * client hears of it later, so tests wait with Game.Until before they rely on it. Open reaches a
 * dialog the way a player does, and DismissAward clears the award window before the next tap. Lost
 * answers are arranged with Wire.Lose before the tap they concern, and day changes by starting
 * shortly before midnight and advancing Time.
 */
using System.Linq;
using Corvel;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class Errands : Adventuring
{
    static DailyTaskManager Daily => DailyTaskManager.Instance;

    [Fact]
    public void One_claim_takes_all_finished_tasks_and_their_points_open_a_chest()
    {
        Start(12);
        // The dot must be dark at first, so that its light further down can only come from the two
        // deeds.
        Assert.False(IsOn(Scene, "MainMenu_welfare") || IsOn(Scene, "MainMenu_seven_day_task") || IsLit(Scene, "MainMenu_task/Image_red_dot"));
        Do(Deed.FightStage, 3);
        Do(Deed.OpenChest, 300);
        Game.Until(() => Daily.Daily_Task_Info_List.Count(x => x.state == DailyTaskState.COMPLETE) == 2 && IsLit(Scene, "MainMenu_task/Image_red_dot"));
        var dialog = Open<DailyTaskUIDialog>("MainMenu_daily_task");
        // A chest whose points are not reached yet shows its contents when tapped and pays
        // nothing.
        Tap(dialog, "Chest_5/btn_click");
        Assert.Equal(["50", "5"], Counts(Game.WaitFor<DailyTaskAwardInfoUIDialog>(), "Btn_ContentBg"));
        Game.TapDark();

        // Claiming task 2 also takes finished task 1, and one award window shows the sum. Claimed
        // tasks move to the end of the list, so TakeLast(2) finds both there.
        Tap(dialog, "Task_2/Button_Claim");
        Assert.Equal(["20", "10", "5"], Counts(Game.WaitFor<CommonAwardItemUIDialog>(), "Panel_award"));
        DismissAward();
        Assert.Equal([1, 2], Daily.Daily_Task_Info_List.TakeLast(2).Select(x => x.id));
        // The points of the two tasks are enough for the first chest. With it taken nothing is
        // due, so the red dot goes out.
        Tap(dialog, "Chest_1/btn_click");
        DismissAward();
        Assert.Equal((true, false), (IsOn(dialog, "Chest_1/img_awaropen"), Daily.Show_Reddot));

        // Claimed tasks stand last, so the first entry is one still to be done, and its Go button
        // must close the dialog.
        Tap(dialog, $"Task_{Daily.Daily_Task_Info_List[0].id}/Button_Go");
        Game.Until(() => !dialog.IsShow());
    }

    [Fact]
    public void A_lost_claim_shows_as_claimed_and_midnight_brings_a_fresh_list()
    {
        Start(12);
        StartBeforeMidnight(1);
        Do(Deed.FightStage, 3);
        var dialog = Open<DailyTaskUIDialog>("MainMenu_daily_task");
        var diamonds = Money(MoneyType.Diamond);
        // The server does the work but its answer does not arrive. The award, the finished mark
        // and the diamonds must show all the same, and exactly 5 more diamonds means that it was
        // paid once.
        Wire.Lose(ServerApi.SERVER_API_GET_DAILY_TASK_REWARD);
        Tap(dialog, "Task_2/Button_Claim");
        DismissAward();
        Game.Until(() => IsOn(dialog, "Task_2/Button_Finish") && Money(MoneyType.Diamond) == diamonds + 5);

        // Crosses midnight with the dialog open: progress falls to 0 and the claimed task can be
        // done again.
        Time.Advance(25);
        Game.Until(() => Game.TextOf(dialog, "text_progress") == "0" && IsOn(dialog, "Task_2/Button_Go"));
    }

    [Fact]
    public void The_gift_greets_once_the_screen_is_free_and_leaves_with_its_seventh_day()
    {
        Start(greeted: true);
        // This dialog occupies the screen before the gift function opens. The greeting becomes due
        // but must wait, and comes only when the chest window is tapped away.
        Game.Dialogs.AddPopUp(ChestInfoUIDialog.Instance);
        Game.OnServer(player =>
        {
            player.Open(FunctionType.SEVEN_DAYS_GIFT);
            return true;
        });
        Game.Until(() => SevenDaysGiftManager.Instance.IsGreetingDue);
        Rest(1);
        Assert.Equal(nameof(ChestInfoUIDialog), Top);
        Game.TapDark();
        var dialog = Game.WaitFor<SevenDaysGiftUIDialog>();
        Assert.Equal((true, false), (IsOn(dialog, "Day1_Gift/panel_unpick"), IsOn(dialog, "Day2_Gift/panel_unpick")));
        Tap(dialog, "Day1_Gift/Button_pick");
        DismissAward();
        // A second tap on a day already picked is answered by the client alone: a toast appears
        // and the request count stays at 1.
        Tap(dialog, "Day1_Gift/Button_pick");
        Assert.Equal((Lang.Get("SEVEN_DAYS_AWARD_ALREADY_PICKED"), 1), (Game.Toast, Asked(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_GET_AWARD)));
    }

    [Fact]
    public void After_the_seventh_gift_nothing_is_left_of_it_at_the_next_start()
    {
        Start(6.5);
        Tap(Open<SevenDaysGiftUIDialog>("MainMenu_welfare"), "Button_Day7");
        Assert.Equal(3, Counts(Game.WaitFor<CommonAwardItemUIDialog>(), "Panel_award").Count);
        Assert.False(IsOn(Scene, "MainMenu_welfare"));
        // Clear followed by SceneAction repeats what a new start does to the manager. With every
        // gift picked it must still become ready, and show no dot.
        SevenDaysGiftManager.Instance.Clear();
        SevenDaysGiftManager.Instance.SceneAction();
        Assert.Equal((true, true, false), (SevenDaysGiftManager.Instance.IsReady(), SevenDaysGiftManager.Instance.IsAllGiftPicked(), SevenDaysGiftManager.Instance.MainPageRedDot()));
    }

    [Fact]
    public void A_gift_is_seen_to_be_taken_also_when_its_answer_is_lost()
    {
        Start(6.5);
        var dialog = Open<SevenDaysGiftUIDialog>("MainMenu_welfare");
        TapInVain(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_GET_AWARD, dialog, "Button_Day7");
        // The lost answer must not leave the gift looking open, which would invite another claim.
        Game.Until(() => !IsOn(dialog, "panel_day7_unpick"));
        Assert.False(IsOn(Scene, "MainMenu_welfare"));
    }

    [Fact]
    public void The_trail_opens_its_next_stone_at_midnight()
    {
        Start(0.9);
        StartBeforeMidnight(1);
        var dialog = Open<SevenDayTaskUIDialog>("MainMenu_seven_day_task");
        // A locked day answers with a toast and leaves the selection on day 1, as checked after
        // the claim.
        Tap(dialog, "Day_2/btn_click");
        Assert.Equal(Lang.Format("SEVEN_DAY_TASK_OPEN_TIME", 2), Game.Toast);
        Tap(dialog, "Task_11/Button_Claim");
        DismissAward();
        Assert.True(IsOn(dialog, "Task_11/Text_rewarded") && IsOn(dialog, "Day_1/img_select"));

        Time.Advance(25);
        Game.Until(() => IsOn(dialog, "Day_2/panel_unlock"));
        Tap(dialog, "Day_2/btn_click");
        Assert.True(IsOn(dialog, "Task_21/Button_Claim"));
    }

    [Fact]
    public void A_chain_moves_on_the_upgrade_opens_the_second_prize_and_monday_closes_both_dialogs()
    {
        Start(12);
        StartBeforeMidnight(7);
        Do(Deed.OpenChest, 8000);
        // This window opens by itself and would lie over the menu that Open taps next.
        Game.WaitFor<CommonAwardItemAutoUIDialog>().CloseDialog(); // one of them held an arena ticket
        var tasks = Open<WeeklyTaskActivationUIDialog>("MainMenu_weekly_task");
        var week = WeeklyTaskManager.Instance;
        // Task and milestone ids shift from week to week, so they are counted from the first
        // reward id. If that were 201, ids would be 200, the chain would start at task 241 and the
        // first milestone would be 201.
        var ids = week.GetRewardIdList()[0] - 1;
        // Only one link of the chain is on show at a time: each claim brings up the next, and 44
        // is the first one not finished yet.
        foreach (var step in new[] { 41, 42, 43 })
        {
            Tap(tasks, $"Task_{ids + step}/Button_Claim");
            DismissAward();
        }
        Assert.True(IsOn(tasks, $"Task_{ids + 44}/Button_Go") && IsOn(tasks, "image_week/Image_red_dot"));

        Tap(tasks, "button_reward");
        var prizes = Game.WaitFor<WeeklyRewardUIDialog>();
        // The plain prize is free to take at once. The second prize of the same milestone is
        // refused with a toast until the upgrade is paid for.
        Tap(prizes, $"Milestone_{ids + 1}/Button_reward");
        DismissAward();
        Tap(prizes, $"Milestone_{ids + 1}/Button_advance_reward");
        Assert.Equal(Lang.Get("WEEKLY_TASK_NOT_REACHED"), Game.Toast);
        Tap(prizes, "button_unlock");
        Game.Pay();
        DismissAward();
        Tap(prizes, $"Milestone_{ids + 1}/Button_advance_reward");
        DismissAward();
        Assert.Equal((true, false), (IsOn(prizes, $"Milestone_{ids + 1}/text_rewarded"), week.Show_Red_Dot));

        Time.Advance(25);
        Game.Until(() => !Game.Dialogs.IsAnyDialogDisplaying() && week.GetActivation() == 0);
    }

    /// <summary>
    /// Returns before the client knows of the deed, so callers that need its effect have to wait
    /// for it.
    /// </summary>
    void Do(Deed deed, int count) => Game.OnServer(player =>
    {
        player.Did(deed, count);
        return true;
    });

    /// <summary>
    /// Unfolds the task menu first, as the entries lie inside it, then taps the icon of the named
    /// entry.
    /// </summary>
    T Open<T>(string menu) where T : UITemplate
    {
        Tap(Scene, "MainMenu_task/Button_icon");
        Tap(Scene, menu + "/Button_icon");
        return Game.WaitFor<T>();
    }
}
