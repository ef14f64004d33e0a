/*
 * Keeps the day's tasks and weather, each replaced as a whole when a server message is unpacked.
 * Tasks and weather refer to nothing in each other; what a task demands is not stored here but
 * looked up in the config by its id.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>Today's fishing tasks.</summary>
public sealed class FishTask : IFishModel
{
    public sealed record FishSingleTask(int Id, int Progress = 0, bool Is_Rewarded = false);

    /// <summary>
    /// Keeps the order in which the server lists the tasks, and ForeachTask hands them out in it.
    /// </summary>
    readonly OrderedDictionary<int, FishSingleTask> task_map = [];

    public int Rewarded_Num { get; private set; }
    public int Refresh_Time { get; private set; }
    public int AllTaskCount => task_map.Count;
    /// <summary>Those whose prize is taken.</summary>
    public int FinishTaskCount => task_map.Values.Count(x => x.Is_Rewarded);
    public bool IsAllRewarded => Rewarded_Num >= FishTaskConst.FishTaskRewardNum;

    public IEnumerable<FishSingleTask> ForeachTask() => task_map.Values;

    public bool ShowTaskReddot()
    {
        // True at the first task that is done but not yet rewarded. A task without a config row or
        // target compares with null, which is false, so it raises no badge.
        foreach (var (id, task) in task_map)
            if (!task.Is_Rewarded && task.Progress >= FishTaskConfig.Get(id)?.Task_Target?.Target_Num) return true;
        return false;
    }

    public void Unpack(IMessage? msg)
    {
        // Null or another kind of message changes nothing.
        if (msg is not MsgUserFishTask tasks) return;
        (Rewarded_Num, Refresh_Time) = (tasks.rewarded_num, tasks.refresh_time);
        task_map.Clear();
        // An entry "7#3#0" is task 7 with progress 3 and its prize not taken; entries with fewer
        // than three numbers are skipped.
        foreach (var entry in tasks.task_list.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var id, var progress, var rewarded, ..]) task_map[id] = new(id, progress, rewarded > 0);
    }

    public void Reset() => Unpack(new MsgUserFishTask());
}

/// <summary>Today's weather, and the types of fish that it brings. The match has its own.</summary>
public sealed class FishWeather
{
    static readonly JsonSerializerOptions _any_case = new() { PropertyNameCaseInsensitive = true };

    public int Id { get; private set; }
    public int Refresh_Time { get; private set; }
    public int Refresh_Num { get; private set; }
    public string Fish_Weight_Add_List { get; private set; } = "";
    public Dictionary<int, FishTypeWeight> Fish_Type_Weight_Add_Map { get; private set; } = [];

    public void Unpack(MsgUserFishWeather msg)
    {
        (Id, Refresh_Time, Refresh_Num, Fish_Weight_Add_List) = (msg.id, msg.refresh_time, msg.refresh_num, msg.fish_weight_add_list);
        // The keys of the JSON object are read as the int keys of the map. A JSON null turns into
        // an empty map, so readers need no null check.
        Fish_Type_Weight_Add_Map = Fish_Weight_Add_List == "" ? [] : JsonSerializer.Deserialize<Dictionary<int, FishTypeWeight>>(Fish_Weight_Add_List, _any_case) ?? [];
    }
}
