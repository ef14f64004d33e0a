using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;

/// <summary>A task of any weekly event. Those that can be claimed come first, then the open ones, then the claimed.</summary>
public abstract class ActTask(string data_str) : TaskData(data_str), IComparable<ActTask>
{
    public abstract IActTaskConfig? Config { get; }

    (bool, GameTaskState, int) Order => (!CanGetReward(), Task_State, Task_Id);

    public bool IsNormal() => !IsFinsh();

    public int CompareTo(ActTask? other) => other is null ? -1 : Order.CompareTo(other.Order);

    /// <summary>Asks the server for its reward.</summary>
    public abstract void Claim();
}

/// <summary>The tasks of one event, by id.</summary>
public sealed class ActTaskBook<T>(Func<string, T> read) : Dictionary<int, T> where T : ActTask
{
    public bool CanGetReward()
    {
        foreach (var task in Values)
            if (task.CanGetReward()) return true;
        return false;
    }

    public List<T> Sorted() => [.. Values.Order<T>(Comparer<ActTask>.Default)];

    /// <summary>In place of those it had.</summary>
    public void Read(string task_info)
    {
        Clear();
        foreach (var task in task_info.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(read)) this[task.Task_Id] = task;
    }
}
