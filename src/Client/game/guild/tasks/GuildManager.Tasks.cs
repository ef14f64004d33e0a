/*
 * Keeps the guild's task board with its purchase and payment counters, and sends each task request
 * through the one mirror, Board. A reply is first unpacked into the dictionary and the counters,
 * and then a client event tells the open windows to draw again. The red dot is derived from both,
 * so the counters have to be in place before the tasks are unpacked. The class also takes in and
 * clears the counters of the shop and the welfare gifts, because these come and go with the guild.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// The player's guild tasks, and how many of them the week still pays.
public sealed partial class GuildManager
{
    /// <summary>
    /// Made on first use. UnpackBoard only stores what it is given and raises no refresh event of
    /// its own; the event key is handed to the mirror instead.
    /// </summary>
    Mirror<MsgGuildTaskInfo> Board => field ??= new(ServerApi.SERVER_API_GUILD_PULL_TASK_DATA, ClientEventDef.USER_GUILD_REFRESH_ALL_TASKS, UnpackBoard);

    /// <summary>By their places on the board.</summary>
    public OrderedDictionary<int, GuildTaskData> Guild_Id_2_Task_Dic { get; } = [];
    public int Last_Buy_Task_Time { get; private set; }
    public int Today_Buy_Task_Times { get; private set; }
    public int Week_Task_Sum_Times { get; private set; }
    public int Week_Reward_Task_Times { get; private set; }
    /// <summary>
    /// Has three sources: CheckCanGetTaskReward works it out from the board, a finished task sets
    /// it from the paid times alone, and UnpackPerks takes the server's word while the board may
    /// not be loaded.
    /// </summary>
    public bool Show_Task_RedDot { get; private set; }

    /// <summary>
    /// With 10 paid times a week, 9 used gives true and 10 used gives false. After ClearPerks no
    /// times are left either.
    /// </summary>
    public bool HasRewardTimes() => Week_Reward_Task_Times < Week_Task_Sum_Times;

    public void CheckCanGetTaskReward() => Show_Task_RedDot = HasRewardTimes() && Guild_Id_2_Task_Dic.Values.Any(x => x.CanGetReward());

    /// <summary>
    /// The window is opened from the pull's callback, not at the click.
    /// </summary>
    public void PullTaskData(Action? success_callback) => Board.Pull(() =>
    {
        PopUpManager.Instance.LeadTo(GuildTaskUIDialog.Instance);
        success_callback?.Invoke();
    });

    /// <summary>For the window itself, which the player may have left before the answer.</summary>
    public void RenewTaskData() => Board.Pull();

    public void GetGuildTaskReward(int task_id)
    {
        // Checked here first, so a player whose week is used up gets a prompt and no request is
        // sent.
        if (HasRewardTimes()) Board.Ask<MsgGuildTask>(ServerApi.SERVER_API_GUILD_GET_TASK_REWARD, new() { ["task_id"] = task_id }, OnTaskClaimed, ReasonId.GUILD_TASK_REWARD);
        else Prompt.AutoAlert(Lang.Get("GUILD_TASK_REWARD_MAX"));
    }

    /// <summary>
    /// The reply holds the counters only. UnpackTaskCounts raises the purchase event when today's
    /// count has risen.
    /// </summary>
    public void BuyGuildTaskRewardTimes(int times) =>
        Board.Ask<MsgGuildTaskBaseInfo>(ServerApi.SERVER_API_GUILD_BUY_TASK_REWARD_TIMES, new() { ["times"] = times }, UnpackTaskCounts);

    public void BuyRefreshAllTasks() => Board.Ask<List<MsgGuildTask>?>(ServerApi.SERVER_API_GUILD_BUY_REFRESH_ALL_TASKS, null, OnNewTasks);

    public void CheckRefreshRewardedTasks() => Board.Ask<List<MsgGuildTask>?>(ServerApi.SERVER_API_GUILD_CHECK_REFRESH_REWARDED_TASKS, null, OnNewTasks);

    public void DispatchGuildTaskFinsh(MsgGuildTask? msg)
    {
        if (msg is null) return;
        (Guild_Id_2_Task_Dic[msg.index], Show_Task_RedDot) = (new(msg), HasRewardTimes());
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_TASK_FINSH);
    }

    void OnTaskClaimed(MsgGuildTask reply)
    {
        var task = Guild_Id_2_Task_Dic[reply.index] = new(reply);
        // The reply brings the task but not the counters, so the claim is counted here. It must
        // come before the check below: going from 9 to 10 of 10 puts the dot out even if another
        // task is finished.
        Week_Reward_Task_Times++;
        CheckCanGetTaskReward();
        TADataSubmitUtils.SendGetGuildTaskReward(task.Guild_Task_Id);
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_GET_TASK_REWARD, task);
        // A task without a config row or reward stops here. The event has been raised by then, so
        // the windows still show the claim.
        if (GuildTaskConfig.Get(task.Guild_Task_Id) is not { Reward_Thing: { } reward } row) return;
        CommonAwardItemUIDialog.Instance?.ShowOneReward(reward);
        Prompt.AutoAlert(Lang.Get("GUILD_LEVEL_UP_TIPS", "{num}", row.add_guild_exp));
    }

    void OnNewTasks(List<MsgGuildTask>? tasks)
    {
        // No list means no change: the board stays as it was.
        if (tasks is null) return;
        UnpackTasks(tasks);
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_REFRESH_ALL_TASKS);
    }

    void UnpackBoard(MsgGuildTaskInfo msg)
    {
        // Counters go first, since UnpackTasks ends by working out the red dot from them. Without
        // base_info the former counters stay.
        if (msg.base_info is { } counts) UnpackTaskCounts(counts);
        UnpackTasks(msg.tasks);
    }

    void UnpackTasks(List<MsgGuildTask> tasks)
    {
        // The dictionary keeps the order of insertion, so after clearing it the board follows the
        // order of the server's list. If an index came twice, the later task would win.
        Guild_Id_2_Task_Dic.Clear();
        foreach (var task in tasks) Guild_Id_2_Task_Dic[task.index] = new(task);
        CheckCanGetTaskReward();
    }

    void UnpackTaskCounts(MsgGuildTaskBaseInfo msg)
    {
        // Compared before the counters are overwritten. A rise from 2 to 3 raises the purchase
        // event, while a drop from 3 to 0 on a new day does not.
        var has_bought = msg.today_buy_times > Today_Buy_Task_Times;
        (Last_Buy_Task_Time, Today_Buy_Task_Times, Week_Task_Sum_Times, Week_Reward_Task_Times) = (msg.last_buy_time, msg.today_buy_times, msg.week_sum_times, msg.week_reward_times);
        if (has_bought) ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_BUY_TASK_REWARD_TIME);
    }

    /// <summary>The counters of tasks, stall and gifts come with the guild's state.</summary>
    void UnpackPerks(MsgUserGuildBaseInfo msg)
    {
        (Week_Task_Sum_Times, Week_Reward_Task_Times, Show_Task_RedDot) = (msg.week_sum_task_times, msg.week_reward_task_times, msg.can_reward_task != 0);
        (Can_Buy_Shop_Free_Product, Welfare_Can_Reward_Count) = (msg.can_buy_shop_free_product != 0, msg.welfare_can_reward_count);
    }

    void ClearPerks()
    {
        UnpackTaskCounts(new());
        // With an empty board no task can be claimed, so this also puts the red dot out.
        UnpackTasks([]);
        ClearShop();
        ClearWelfare();
    }
}
