using System.Collections.Generic;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>What a task or a condition asks for. <paramref name="Of"/> is the kind of the deed, where it has kinds.</summary>
public sealed record Goal(int Id, Deed Deed, long Target, int Of = 0)
{
    /// <summary>Counts a lifetime, also in the book of a period and after it was taken.</summary>
    public bool In_Total { get; init; }
}

/// <summary>Numbered as the task messages number them.</summary>
public enum TaskState { Open = 1, Finished = 2, Claimed = 3 }

/// <summary>
/// The marks of one list of tasks; progress is computed from the ledger. A feature derives its state from it. Read with a period, the
/// tasks count from that period's beginning; a task that was taken counts from then; all others count a lifetime.
/// </summary>
public abstract class TaskBook : PeriodState
{
    /// <summary>What the ledger said when a task was taken.</summary>
    public Dictionary<int, long> Taken { get; init; } = [];
    public HashSet<int> Claimed { get; init; } = [];

    /// <summary>Finished tasks that the player has heard of.</summary>
    public HashSet<int> Told { get; init; } = [];

    /// <summary>Begins a task anew, from now.</summary>
    public void Take(Player player, Goal goal)
    {
        Drop(goal.Id);
        Taken[goal.Id] = player.Deeds.Counted(goal.Deed, goal.Of);
    }

    public void Drop(int id)
    {
        Taken.Remove(id);
        Claimed.Remove(id);
        Told.Remove(id);
    }

    /// <summary>Cut at the target.</summary>
    public long Progress(Player player, Goal goal) => long.Min(goal.Target, goal switch
    {
        _ when Claimed.Contains(goal.Id) => goal.Target,
        { In_Total: true } => player.Deeds.Total(goal.Deed, goal.Of),
        _ when Taken.TryGetValue(goal.Id, out var before) => player.Deeds.Total(goal.Deed, goal.Of) - before,
        _ => player.Deeds.Since(Period, goal.Deed, goal.Of),
    });

    public TaskState StateOf(Player player, Goal goal) =>
        Claimed.Contains(goal.Id) ? TaskState.Claimed : Progress(player, goal) < goal.Target ? TaskState.Open : TaskState.Finished;

    /// <summary>True once: then the reward is due. An open task ends the request.</summary>
    public bool Claim(Player player, Goal goal, ResultCode unfinished) =>
        StateOf(player, goal) == TaskState.Open ? throw new ResultCodeException(unfinished) : Claimed.Add(goal.Id);

    /// <summary>Claims all that are finished, and answers them.</summary>
    public List<Goal> ClaimAll(Player player, IEnumerable<Goal> goals) =>
        [.. goals.Where(x => StateOf(player, x) == TaskState.Finished && Claimed.Add(x.Id))];

    /// <summary>For a method with <see cref="AtDeedAttribute"/>: the tasks that this request has finished. Each is answered once.</summary>
    public List<Goal> NewlyFinished(Player player, IEnumerable<Goal> goals) =>
        [.. goals.Where(x => MayHaveMoved(player, x) && StateOf(player, x) == TaskState.Finished && Told.Add(x.Id))];

    /// <summary>Remembers all that are finished now. Once its period is over, the ledger no longer tells a book which those were.</summary>
    public void NoteFinished(Player player, IEnumerable<Goal> goals) => Told.UnionWith(goals.Where(x => StateOf(player, x) == TaskState.Finished).Select(x => x.Id));

    /// <summary>Finished in its time, claimed or not.</summary>
    public bool WasEarned(int id) => Told.Contains(id) || Claimed.Contains(id);

    /// <summary>For a method with <see cref="AtDeedAttribute"/>: whether this request has brought the task on, up to the one that finishes it.</summary>
    public bool HasMoved(Player player, Goal goal) =>
        MayHaveMoved(player, goal) && (StateOf(player, goal) == TaskState.Open || Told.Add(goal.Id));

    bool MayHaveMoved(Player player, Goal goal) => player.Deeds.News.Contains(goal.Deed) && !Told.Contains(goal.Id) && !Claimed.Contains(goal.Id);
}
