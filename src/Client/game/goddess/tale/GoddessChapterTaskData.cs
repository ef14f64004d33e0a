using System;
using System.Collections.Generic;

/// <summary>A task of her tale, or a condition of her next star.</summary>
public sealed class GoddessChapterTaskData(string data_str) : TaskData(data_str)
{
    /// <summary>Replaces all records. Of a repeated id the last one counts.</summary>
    public static void Unpack(string records, Dictionary<int, GoddessChapterTaskData> tasks)
    {
        tasks.Clear();
        foreach (var record in records.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            var task = new GoddessChapterTaskData(record);
            tasks[task.Task_Id] = task;
        }
    }

    public static bool AreFinished(Dictionary<int, GoddessChapterTaskData> tasks)
    {
        foreach (var task in tasks.Values)
            if (!task.IsFinsh()) return false;
        return true;
    }
}
