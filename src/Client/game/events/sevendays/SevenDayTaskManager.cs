/*
 * Holds the player's seven-day tasks grouped by day, with the open day, the end time and the state
 * of the grand prize. Data comes in through Trail, whose Unpack replaces the whole state, while a
 * claimed task is patched in place from its own reply. Both ways end in CheckRedDot, since
 * ShowRedDot is a stored value and not worked out on reading. The dialog and its cells read this
 * state and redraw on the events raised here.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public sealed record SevenDayTaskInfo(int Id, SevenDayTaskState State, long Progress, long Target)
{
    public SevenDayTaskInfo(MsgSevenDayTaskInfo msg) : this(msg.id, msg.state, msg.progress, msg.target) { }
}

/// <summary>The Seven-Day Trail: its tasks by day, and its grand prize.</summary>
public sealed class SevenDayTaskManager : GameSingleton<SevenDayTaskManager>, IGameSingleton, IEnterSceneAction
{
    /// <summary>
    /// Made on first use, because a field initializer could not refer to the instance method
    /// Unpack.
    /// </summary>
    Mirror<MsgSevenDayTask> Trail => field ??= new(ServerApi.SERVER_API_SEVEN_DAY_TASK_BASE_INFO, ClientEventDef.SEVEN_DAY_TASK_VIEW, Unpack);

    public bool Get_Final_Reward { get; private set; }

    /// <summary>Days up to this one are open.</summary>
    public int Now_Day { get; private set; }
    public bool Finish { get; private set; }
    public int Finish_Time { get; private set; }
    public OrderedDictionary<int, List<SevenDayTaskInfo>> SevenDayTaskInfoDic { get; } = [];
    public bool ShowRedDot { get; private set; }

    public IEnumerable<SevenDayTaskInfo> All => SevenDayTaskInfoDic.Values.SelectMany(x => x);

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.SEVEN_DAY_TASK, 2, 0);
        Trail.RenewDaily();
    }

    public void SceneAction() => PullData(null);

    public bool IsReady() => Trail.Is_Known;

    public void OpenDialog() => PullData(() =>
    {
        // Finish is read inside the callback, so the decision rests on the pulled state and not on
        // an older one.
        if (!Finish) PopUpManager.Instance.LeadTo(SevenDayTaskUIDialog.Instance);
    });

    public void PullData(Action? action) => Trail.Pull(action);

    /// <summary>The claimed task moves to the end of its day.</summary>
    public void GetTaskReward(int task_id, Action? action) =>
        Trail.Ask<MsgSevenDayTaskInfo>(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_REWARD, new() { ["task_id"] = task_id }, reply =>
        {
            // The day comes from the config, as the reply names just the task. Nothing is added
            // unless an old entry was removed, so a task can't appear twice or under a day that
            // isn't loaded.
            if (SevenDayTaskConfig.Get(reply.id) is { } row && SevenDayTaskInfoDic.TryGetValue(row.day, out var tasks) && tasks.RemoveAll(x => x.Id == reply.id) > 0)
                tasks.Add(new(reply));
            CheckRedDot();
            action?.Invoke();
        });

    public void GetFinalReward(Action? action = null) => Trail.Ask(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_FINAL_REWARD, then: action);

    public void UnpackData(MsgSevenDayTask msg) => Trail.Take(msg);

    public SevenDayTaskInfo? GetSevenDayTaskInfoById(int task_id) => All.FirstOrDefault(x => x.Id == task_id);

    public void Clear()
    {
        SevenDayTaskInfoDic.Clear();
        Get_Final_Reward = Finish = ShowRedDot = false;
        Now_Day = Finish_Time = 0;
        Trail.Forget();
    }

    void Unpack(MsgSevenDayTask msg)
    {
        (Get_Final_Reward, Now_Day, Finish, Finish_Time) = (msg.get_final_reward == 1, msg.now_day, msg.finish == 1, msg.finish_time);
        ClientEventManager.Instance.Update(ClientEventDef.SEVEN_DAY_TASK_ICON_SHOW);
        if (Finish)
        {
            // Once the event is over the dialog is taken down and the former task lists stay as
            // they were.
            PopUpManager.Instance.RemovePopUp(typeof(SevenDayTaskUIDialog));
            return;
        }
        SevenDayTaskInfoDic.Clear();
        // Tasks that the config does not know fall into the group with a null key, which the next
        // line drops.
        foreach (var day in msg.task_info.GroupBy(x => SevenDayTaskConfig.Get(x.id)?.day))
            if (day.Key is { } number) SevenDayTaskInfoDic[number] = [.. day.Select(x => new SevenDayTaskInfo(x))];
        CheckRedDot();
    }

    /// <summary>
    /// The &amp;&amp; binds first: the dot is lit by a claimable task, or by an untaken grand prize
    /// when no task is left uncompleted.
    /// </summary>
    void CheckRedDot() => ShowRedDot = All.Any(x => x.State == SevenDayTaskState.COMPLETE) || !Get_Final_Reward && All.All(x => x.State != SevenDayTaskState.UNCOMPLETE);
}
