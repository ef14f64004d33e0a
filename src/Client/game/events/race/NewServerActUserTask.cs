/*
 * Keeps a race's tasks and claims their rewards. A reply is read into the task book and filled up
 * from the config; a claim then runs its callback and tells the listeners, in that order.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

public sealed class NewServerActTask(int act_id, string data_str) : ActTask(data_str)
{
    public int Act_Id => act_id;

    public override IActTaskConfig? Config => NewServerActTaskConfig.Get(Task_Id);

    /// <summary>
    /// Goes through the act model to GetTaskReward below; if the act or its tasks are not there,
    /// nothing is sent.
    /// </summary>
    public override void Claim() => NewServerActManager.Instance.GetActModel(act_id)?.Act_Task?.GetTaskReward(Task_Id, null);
}

/// <summary>All tasks of a race, also those that the server has not named.</summary>
public sealed class NewServerActUserTask(int act_id)
{
    public int Act_ID => act_id;
    public ActTaskBook<NewServerActTask> Task_Dic { get; } = new(x => new(act_id, x));

    public void Unpack(MsgNewServerActUserTask msg)
    {
        Task_Dic.Read(msg.task_info);
        // Runs after Read, and TryAdd keeps what is there, so the server's state wins. If the
        // config has tasks 1, 2 and 3 and the server names only 2, then 1 and 3 are added blank
        // with their ids.
        foreach (var row in NewServerActTaskConfig.Manager.GetTaskList(act_id) ?? []) Task_Dic.TryAdd(row.id, new(act_id, "") { Task_Id = row.id });
    }

    public bool CanGetReward() => Task_Dic.CanGetReward();

    public NewServerActTask? GetActTask(int task_id) => Task_Dic.TryGetValue(task_id, out var task) ? task : null;

    public void GetTaskReward(int task_id, Action<NewServerActTask?>? callback) =>
        GameService.PostOnce<MsgNewServerActUserTask>(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_REWARD, new() { ["act_id"] = act_id, ["task_id"] = task_id }, reply =>
        {
            Unpack(reply);
            // Looked up again after unpacking, so the callback gets the task as the reply left it,
            // or null if there is none.
            callback?.Invoke(GetActTask(task_id));
            Tell();
        }, OnFailure.CatchUp(() => NewServerActManager.Instance.GetActModel(act_id)?.FetchTaskData(Tell)));

    static void Tell() => ClientEventManager.Instance.Update(ClientEventDef.NEW_SERVER_ACT_ADVENTURE_TASK_GET_REWARD);
}
