/*
 * Holds today's task record and what the screens read from it. Pulls, claims and pushed records go
 * through one Mirror, which is given Unpack to turn a record into the sorted task list, the opened
 * chests, the points and the badge. The dialog and its cells read these properties and redraw on
 * DAILY_TASK_VIEW.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>Today's tasks and chests, as the server last told them. No claim names a task or a chest: each takes all that is due.</summary>
public sealed class DailyTaskManager : GameSingleton<DailyTaskManager>, IGameSingleton, IEnterSceneAction
{
    public bool Show_Reddot;

    /// <summary>
    /// Built on first use, because a field initializer could not pass the instance method Unpack.
    /// </summary>
    Mirror<MsgUserDailyTask> Today => field ??= new(ServerApi.SERVER_API_DAILY_TASK_DATA, ClientEventDef.DAILY_TASK_VIEW, Unpack);

    public int Refresh_Time { get; private set; }
    public int Activation { get; private set; }

    /// <summary>The chests that are opened.</summary>
    public List<int> Acitivation_Chest_Info_List { get; private set; } = [];

    /// <summary>In the order in which they are shown.</summary>
    public List<MsgDailyTaskInfo> Daily_Task_Info_List { get; private set; } = [];

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.DAILY_TASK, 2, 0);
        Today.RenewDaily();
    }

    public void SceneAction() => PullData(null);

    public bool IsReady() => Today.Is_Known;

    public void OpenDialog() => PullData(() => PopUpManager.Instance.LeadTo(DailyTaskUIDialog.Instance));

    public void PullData(Action? action) => Today.Pull(action);

    /// <param name="action">Shows the award before the screen below it changes.</param>
    public void GetTaskReward(Action<MsgUserDailyTaskReward>? action) => Today.Ask<MsgUserDailyTaskReward>(ServerApi.SERVER_API_GET_DAILY_TASK_REWARD, null, reply =>
    {
        action?.Invoke(reply);
        // A reply without a record leaves the present lists and points as they are.
        if (reply.daily_task_msg is { } record) UnpackData(record);
    }, ReasonId.DAILY_TASK_REWARD);

    public void GetActivationReward(Action? action) => Today.Ask(ServerApi.SERVER_API_GET_DAILY_TASK_ACTIVATION_REWARD, then: action);

    public void UnpackData(MsgUserDailyTask msg) => Today.Take(msg);

    /// <summary>
    /// The refresh time becomes int.MaxValue, so an emptied manager does not look overdue for a
    /// refresh.
    /// </summary>
    public void Clear()
    {
        (Refresh_Time, Activation, Acitivation_Chest_Info_List, Daily_Task_Info_List) = (int.MaxValue, 0, [], []);
        Show_Reddot = false;
        Today.Forget();
    }

    void Unpack(MsgUserDailyTask msg)
    {
        (Refresh_Time, Activation) = (msg.refresh_time, msg.activation);
        Acitivation_Chest_Info_List = [.. msg.acitivation_chest_info];
        // Sorted by the rank of state and unlock, then by id, so tasks of equal rank keep a steady
        // order between updates.
        Daily_Task_Info_List = [.. msg.daily_task_info.OrderBy(x => TaskRow.Rank((GameTaskState)x.state, _CheckUnlock(x))).ThenBy(x => x.id)];
        // Comes last because it reads the lists and points set above. It lights for a completed
        // task or for a chest that is reached but not opened: at 60 points, a chest needing 60
        // lights it until its id is in the opened list.
        Show_Reddot = Daily_Task_Info_List.Exists(x => x.state == DailyTaskState.COMPLETE)
            || DailyActivationChestConfig.ConfigMap.Values.Any(x => x.need_activation <= Activation && !Acitivation_Chest_Info_List.Contains(x.id));
    }

    /// <summary>
    /// A task without a config row, or whose condition is no ITaskCondition, counts as locked.
    /// </summary>
    static bool _CheckUnlock(MsgDailyTaskInfo task) => DailyTaskConfig.Get(task.id)?.Condition is ITaskCondition { CanGo: true };
}
