/*
 * Runs the festival stall where finished tasks each pay a reward. The tasks come from a table,
 * grouped by stall, and a ChallengeBook keeps what a player has finished and claimed in one round.
 * Deeds, and the opening of the festival function, note finished goals in the book; Claim pays
 * them on request. When a round ends, Festival.Settle calls Unclaimed for the rewards that were
 * earned but not fetched.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("Festivity/ActivityChallenge/cfg_activity_challenge_unlock")]
sealed class ChallengeConditionRow : TaskConditionRow<ChallengeConditionRow>;

/// <summary>Its id is made of its stall, its chain and its step: 2134.</summary>
[Table("Festivity/ActivityChallenge/cfg_activity_challenge")]
sealed class ChallengeRow : Row<ChallengeRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string reward { get; set; } = "";
    [Col(2)] public int unlock_id { get; set; }

    /// <summary>
    /// Row 2134 belongs to stall 2134 / 100 = 21. Rows whose condition is not offered are left out
    /// here, so they are neither listed nor claimable.
    /// </summary>
    public static ILookup<int, ChallengeRow> ByStall => field ??= All.Where(x => ChallengeConditionRow.Get(x.unlock_id).IsOffered).ToLookup(x => x.id / 100);

    public Goal Goal => field ??= ChallengeConditionRow.Get(unlock_id).Count(id);
}

/// <summary>Deeds since the festival began pay its coin.</summary>
static class Challenges
{
    const FestivityType KIND = FestivityType.ActivityChallenge;

    sealed class ChallengeBook : TaskBook;

    [Answers(ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_DATA)]
    static MsgActivityChallenge Pull(Player player, Form form)
    {
        var stall = Festival.Asked(form, KIND);
        var reply = new MsgActivityChallenge { sub_festivity_id = stall, refresh_time = Festival.Round(player).End };
        // A stall that is not open gets a reply without tasks rather than an error.
        if (Festival.IsOpenTo(player, stall)) reply.task_info = [.. Goals(stall).Select(x => Describe(player, Present(player), x))];
        return reply;
    }

    [Answers(ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_REWARD)]
    static MsgActivityChallenge Claim(Player player, Form form)
    {
        var (stall, id) = (Festival.Asked(form, KIND), form.Int("task_id"));
        Festival.MustBeOpenTo(player, stall);
        // The search stays within the stall that was just checked, so a task of another stall is
        // not found. A stall without rows gives an empty group, which ends in the same error.
        var row = ChallengeRow.ByStall[stall].FirstOrDefault(x => x.id == id) ?? throw new ResultCodeException(ResultCode.ActivityChallengeTaskNotExist);
        if (Present(player).Claim(player, row.Goal, ResultCode.ActivityChallengeTaskNotCompelete)) player.Give(row.reward, ReasonId.GET_ACTIVITY_CHALLENGE_TASK_REWARD);
        return Pull(player, form);
    }

    [AtDeed]
    static void Tell(Player player)
    {
        // The "is var" test always holds and only names the stall. Admits stands first, so nothing
        // is noted for a player who is not let in. Several goals finished by one deed make one
        // push.
        if (Festival.Admits(player) && Running(player) is var stall && Present(player).NewlyFinished(player, Goals(stall)).Count > 0)
            player.Push(ProcDefination.Activity_Challlenge_Task_Complete, new MsgActivityChallengeAsync { sub_festivity_id = stall });
    }

    [AtOpening(Festival.FUNCTION)]
    static void CountEarlierDeeds(Player player)
    {
        // Goals that are already met when the function opens are noted here without a push.
        if (Festival.Admits(player)) Present(player).NoteFinished(player, Goals(Running(player)));
    }

    /// <summary>
    /// Runs inside Festival.Settle, so it reads the book directly instead of through Present, which
    /// would call Settle again. A book from any other round owes nothing, and the stall is looked
    /// up for the ended round, not the running one.
    /// </summary>
    [AtFestivalEnd]
    static IEnumerable<string> Unclaimed(Player player, Period round) => player.State<ChallengeBook>() is var book && book.Period == round
        ? ChallengeRow.ByStall[Festival.Stall(player, round, KIND)].Where(x => book.WasEarned(x.id) && !book.Claimed.Contains(x.id)).Select(x => x.reward) : [];

    static int Running(Player player) => Festival.Stall(player, Festival.Round(player), KIND);

    static IEnumerable<Goal> Goals(int stall) => ChallengeRow.ByStall[stall].Select(x => x.Goal);

    static ChallengeBook Present(Player player)
    {
        // Settling must come before the book is asked for the running round, because Unclaimed
        // still needs the book of the ended one.
        Festival.Settle(player);
        return player.State<ChallengeBook>(Festival.Round(player));
    }

    static MsgActivityChallengeTaskInfo Describe(Player player, ChallengeBook book, Goal goal) =>
        new() { id = goal.Id, state = (ActivityChallengeTaskState)book.StateOf(player, goal), progress = book.Progress(player, goal), target = goal.Target };
}
