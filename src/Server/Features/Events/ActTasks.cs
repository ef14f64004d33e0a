using System.Collections.Generic;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>The tasks of an event with their rewards. A book holds the marks of one player.</summary>
sealed class ActTasks(IEnumerable<(Goal Goal, string Rewards)> rows)
{
    readonly List<(Goal Goal, string Rewards)> _rows = [.. rows];

    public List<Goal> Goals => field ??= _rows.ConvertAll(x => x.Goal);

    public string Describe(Player player, TaskBook book) =>
        string.Join('|', Goals.Select(x => $"{x.Id}#{(int)book.StateOf(player, x)}#{book.Progress(player, x)}#{x.Target}"));

    public bool AreDue(Player player, TaskBook book) => Goals.Exists(x => book.StateOf(player, x) == TaskState.Finished);

    /// <summary>A second claim pays nothing.</summary>
    public void Claim(Player player, TaskBook book, int task_id, ReasonId reason)
    {
        var (goal, rewards) = _rows.Find(x => x.Goal.Id == task_id);
        if (goal is null) throw new ResultCodeException(ResultCode.InvalidParam);
        if (book.Claim(player, goal, ResultCode.NewServerActTaskNotReached)) player.Give(rewards, reason);
    }

    /// <summary>Claims what was finished in its time, and answers the rewards.</summary>
    public List<string> TakeLeftovers(TaskBook book) => [.. _rows.Where(x => book.WasEarned(x.Goal.Id) && book.Claimed.Add(x.Goal.Id)).Select(x => x.Rewards)];
}
