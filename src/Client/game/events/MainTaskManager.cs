using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The one task after the other that leads through the game, as the server last told it.</summary>
public sealed class MainTaskManager : GameSingleton<MainTaskManager>, IGameSingleton
{
    /// <summary>The task whose claim has failed: the server may have paid it all the same.</summary>
    int _in_doubt;

    /// <summary>The present one. Ids grow along the line.</summary>
    public int Task_Id { get; set; }
    public MainTaskState State { get; set; }
    public long Progress { get; set; }

    public void Initialize(MsgMainTask? msg)
    {
        _in_doubt = 0;
        Take(msg ?? new());
    }

    public void Clear() => Initialize(null);

    public bool IsAllDone() => Task_Id >= MainTaskConfig.Manager.GetLastTaskId() && State == MainTaskState.TASK_REWARDED;

    public bool HasDone(int task_id) => task_id == Task_Id ? State == MainTaskState.TASK_REWARDED : task_id < Task_Id;

    public void UpdateMainTaskInfo(MsgMainTask? msg)
    {
        if (msg is not null) Take(msg);
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_MAIN_TASK);
    }

    public void GetMainTaskInfo() => GameService.ServerPost<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_INFO_GET, null, UpdateMainTaskInfo);

    public void GetMainTaskReward()
    {
        var claimed = Task_Id; // a push may have moved on by the time the answer comes
        if (claimed == _in_doubt) AskWhetherPaid(claimed);
        else Claim(claimed);
    }

    void Claim(int task_id) => GameService.PostOnce<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET, null,
        next => OnClaimed(task_id, next), OnFailure.Tell(() => _in_doubt = task_id));

    /// <summary>A claim names no task. Sent again blindly, it could take the next one's reward unseen.</summary>
    void AskWhetherPaid(int task_id) => GameService.PostOnce<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_INFO_GET, null, present =>
    {
        _in_doubt = 0;
        if (present.task_id == task_id && present.state == MainTaskState.TASK_FINISH) Claim(task_id);
        else OnClaimed(task_id, present);
    });

    void OnClaimed(int claimed, MsgMainTask? next)
    {
        TADataSubmitUtils.SendTaskReward(claimed);
        var is_overtaken = Task_Id != claimed && Task_Id == next?.task_id;
        UpdateMainTaskInfo(is_overtaken ? null : next);
        if (State != MainTaskState.TASK_FINISH) GuideUtils.Raise(GuideEvent.TakeTask, Task_Id); // nobody is taught what he has done already
        FiveStarManager.Instance.CheckTask();
        if (MainTaskConfig.Get(claimed) is { } row) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, new List<ThingBase>(row.GetRewards()));
    }

    void Take(MsgMainTask msg) => (Task_Id, Progress, State) = (msg.task_id, msg.progress, msg.state);
}
