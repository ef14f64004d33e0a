/*
 * Shows the day's fishing tasks, the tickets that swap or reset them, and the time until they
 * change. UpdateView redraws all of it from FishManager's Fish_Task, at the opening and again at
 * each task or hook event; a change of money redraws the tickets alone. The rows act on their own
 * clicks, but they spend their ticket through SpendTicket here, as the reset button does.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The three fishing tasks of the day.</summary>
public sealed partial class FishTaskUIDialog : FishTaskUIDialogGen
{
    static FishTask Tasks => FishManager.Instance.Fish_Task;

    /// <summary>
    /// Built on first use and then kept; their order is that in which the tasks are handed out.
    /// </summary>
    List<FishTaskUITpl> Rows => field ??= [t_fishtask_1, t_fishtask_2, t_fishtask_3];

    Countdown Time_Left => field ??= new(nameof(FishTaskUIDialog), c_txt_time, x => Lang.Get("REFRESH_TIME", "{time}", TimeUtil.FormatLeftTime(x, forceSecond: true)));

    /// <summary>Asks before a ticket is spent; without one, tells where to get it.</summary>
    public static void SpendTicket(MoneyType ticket, string action, Action request)
    {
        var thing = new ThingMoney(ticket, 1);
        var question = Lang.Get("ITEM_USER_CONFIRM_CONTENT", "{count}", thing.Count, "{name}", thing.GetName(), "{action}", action);
        // Nothing is paid at this point: payment and request wait inside the callback that the
        // question gets.
        CommonItemUseConfirmUIDialog.Instance?.Show(thing, question, () => ThingUtils.PayOrShowWay(ticket, 1, request));
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        UpdateView();
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => UpdateTickets());
        ListenWhileShown(ClientEventDef.FISH_UPDATE_FISH_TASK, _ => UpdateView());
        ListenWhileShown(ClientEventDef.FISH_COMMIT_HOOK_FISH, _ => UpdateView()); // by the rod that fishes by itself
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // UpdateView starts the countdown afresh at the next opening, so nothing needs to be kept.
        Time_Left.Stop();
    }

    protected override void _OnClickButton_reset()
    {
        PlayClick();
        if (!Tasks.IsAllRewarded) Prompt.AutoAlert(Lang.Get("FISH_TASK_REMAIN"));
        else SpendTicket(MoneyType.TaskResetTicket, Lang.Get("FISH_RESET_TODAY_TASK"), () => FishManager.Instance.ResetFishTask(Sparkle));
    }

    static void ShowTickets(UIBinder cell, MoneyType ticket) =>
        cell.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>().InitView(ticket, UserMoneyManager.Instance.GetMoney(ticket), true, false);

    void Sparkle() => Rows.ForEach(x => x.ShowRefreshEffect(true));

    void UpdateView()
    {
        c_txt_chance.Text = $"{Tasks.FinishTaskCount}/{FishTaskConst.FishTaskRewardNum}";
        CountToMidnight();
        // Zip pairs by position and ends with the shorter side, so a fourth task would get no row.
        // A row's go button closes this dialog.
        foreach (var (row, task) in Rows.Zip(Tasks.ForeachTask())) row.UpdateView(task, CloseDialog);
        // The gray look follows the same IsAllRewarded that the click handler checks; change both
        // together.
        if (Tasks.IsAllRewarded) UIGray.RecoveryAll(c_button_reset.Transform);
        else UIGray.SetUIGrayAll(c_button_reset.Transform);
        UpdateTickets();
    }

    /// <summary>
    /// Hands itself over as the callback, so that the end of one count starts the next with a newly
    /// computed midnight.
    /// </summary>
    void CountToMidnight() => Time_Left.Start(TimeUtil.GetTimeOfTomorrow(), CountToMidnight);

    void UpdateTickets()
    {
        ShowTickets(c_node_refresh, MoneyType.TaskRefreshTicket);
        ShowTickets(c_node_reset, MoneyType.TaskResetTicket);
    }
}
