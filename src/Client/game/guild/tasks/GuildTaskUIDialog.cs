/*
 * Shows the guild's tasks, the paid times left, the price of a refresh and the time until
 * tomorrow. It keeps no task data itself: buttons send requests through GuildManager, whose events
 * make the window draw again from the manager's state. The rows come from a pool, are filled in
 * Draw and go back in OnHideDialog, where the countdown stops too.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The guild's notice board: five tasks, of which so many a week are paid.</summary>
public sealed partial class GuildTaskUIDialog : GuildTaskUIDialogGen
{
    readonly List<GuildTaskUITpl> _rows = [];

    Countdown _countdown = null!;

    static GuildManager Guild => GuildManager.Instance;

    Price Price => field ??= Price.On(c_btn_refresh, c_txt_refreshconsume, too_dear: Price.Red);

    protected override void OnAwake()
    {
        base.OnAwake();
        // One countdown serves the whole board. It looks through _rows at each tick, so rows that
        // Draw adds later get the time as well.
        _countdown = new("GUILD_TASK_COUNT_DOWN", left => _rows.ForEach(x => x.CountDown(TimeUtil.GetTimeStrHHMMSS(left))));
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_REFRESH_ALL_TASKS, _ => Draw());
        ListenWhileShown(ClientEventDef.USER_GUILD_GET_TASK_REWARD, _ => Draw());
        // A purchase changes only the counters, so the rows need not be filled again.
        ListenWhileShown(ClientEventDef.USER_GUILD_BUY_TASK_REWARD_TIME, _ => DrawTimes());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => DrawMoney());
        ListenWhileShown(ClientEventDef.USER_GUILD_INFO_CHANGE, _ => Draw()); // the counts of a new week come with the guild's state
        ListenWhileShown(ClientEventDef.NEXT_DAY, _ =>
        {
            Guild.CheckRefreshRewardedTasks();
            Guild.RenewTaskData(); // a purchase shows by today's count
        });
        // Shows what the manager already holds, without waiting for an answer.
        Draw();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The rows belong to the shared pool and must go back to it when the window hides.
        GuildTaskUITplPool.Instance.Despawn(_rows);
        _countdown.Stop();
    }

    protected override void _OnResume()
    {
        base._OnResume();
        // Pulls without a callback, so unlike PullTaskData it does not lead to the window again.
        Guild.RenewTaskData();
    }

    protected override void _OnClickBtn_BuyTaskTime()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GuildBuyTaskTimeUIDialog.Instance);
    }

    protected override void _OnClickBtn_Refresh()
    {
        PlayClick();
        // The purchase is handed over as a callback, so the click alone sends no request.
        Price.AskToPay(Lang.Get("GUILD_REFRESH_TASK_CONFIRM"), Guild.BuyRefreshAllTasks);
    }

    void Draw()
    {
        DrawTimes();
        DrawMoney();
        GuildTaskUITplPool.Instance.Fill(_rows, c_group_content.Transform, Guild.Guild_Id_2_Task_Dic.Values, (row, task) => row.UpdateView(task));
        _countdown.Start(TimeUtil.GetTimeOfTomorrow());
    }

    /// <summary>
    /// Times left over times in all: 3 used of 10 reads "7/10".
    /// </summary>
    void DrawTimes() => c_text_remaintasktime.Text = $"{Guild.Week_Task_Sum_Times - Guild.Week_Reward_Task_Times}/{Guild.Week_Task_Sum_Times}";

    void DrawMoney()
    {
        t_ige_ctr.InitView(GuildManager.Contribution, true, null);
        Price.Show(MoneyType.Diamond, GuildConst.GUILD_DAY_REFRESH_TASK_CONSUME);
    }
}
