/*
 * Holds the day's fishing tasks and the weather, and sends the requests that change them. Task
 * requests go through one Mirror, which is given UnpackTask, and weather requests through
 * AskWeather. Both end in an unpack method that updates the state before anybody is told.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// The day's tasks and weather.
public sealed partial class FishManager
{
    public FishTask Fish_Task { get; } = new();
    /// <summary>None before the first answer.</summary>
    public FishWeather? Fish_Weather { get; private set; }

    /// <summary>
    /// Made at the first use and then kept, since an initializer could not refer to the instance
    /// method UnpackTask.
    /// </summary>
    Mirror<MsgUserFishTask> Tasks => field ??= new(ServerApi.SERVER_API_FISH_PULL_TASK_DATA, ClientEventDef.FISH_UPDATE_FISH_TASK, UnpackTask);

    public void ResetFishTask(Action? succ) => Tasks.Ask(ServerApi.SERVER_API_FISH_RESET_TASK, then: succ);

    /// <summary>
    /// The caller's succ runs before the report, and a null succ leaves just the report.
    /// </summary>
    public void GetFishTaskReward(int task_id, Action? succ) =>
        Tasks.Ask(ServerApi.SERVER_API_FISH_GET_TASK_REWARD, new() { ["task_id"] = task_id }, succ + (() => TADataSubmitUtils.SendFishTaskFinish(task_id)));

    public void RefreshOneFishTask(int task_id, Action? succ) => Tasks.Ask(ServerApi.SERVER_API_FISH_REFRESH_ONE_TASK, new() { ["task_id"] = task_id }, succ);

    public void FetchFishchWeather(Action? succ, Action? fail) => AskWeather(ServerApi.SERVER_API_FISH_FETCH_WEATHER, succ, OnFailure.Tell(fail));

    public void RefreshFishchWeather(Action? succ, Action? fail) =>
        AskWeather(ServerApi.SERVER_API_FISH_REFRESH_WEATHER, succ, OnFailure.CatchUp(() => FetchFishchWeather(null, null), fail));

    public void UnpackTask(MsgUserFishTask? msg)
    {
        Fish_Task.Unpack(msg);
        // Worked out from Fish_Task, so the unpack has to come first.
        _UpdateShowReddot(FishReddotType.TASK, Fish_Task.ShowTaskReddot());
    }

    void ClearDay()
    {
        Fish_Task.Reset();
        // Back to the state before the first answer; the next one creates a new object.
        Fish_Weather = null;
    }

    void AskWeather(string path, Action? succ, GameService.LocalFailCallBack fail) => GameService.PostOnce<MsgUserFishWeather>(path, null, reply =>
    {
        _UnpackFishWeather(reply);
        succ?.Invoke();
    }, fail);

    void _UnpackFishWeather(MsgUserFishWeather? msg)
    {
        // Null keeps the weather that is known and raises no event.
        if (msg is null) return;
        (Fish_Weather ??= new()).Unpack(msg);
        Raise(ClientEventDef.FISH_UPDATE_FISH_WEATHER);
    }
}
