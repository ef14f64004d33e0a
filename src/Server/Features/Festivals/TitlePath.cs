/*
 * Pays a prize for each title that a player has reached, at a stall of the festival. Goals are
 * built from the path table and its condition table. Progress and claims are in a TitlePathBook,
 * which is asked for without a round and so needs no settling at a festival's end. Tell reports
 * newly finished goals while the stall runs, Claim pays one of them, and Grow marks earlier ones
 * as claimed.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("Festivity/NewActivityChallenge/cfg_new_activity_challenge")]
sealed class TitlePathRow : Row<TitlePathRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string reward { get; set; } = "";
    [Col(2)] public int unlock_id { get; set; }

    /// <summary>
    /// Built at first use and then kept with the row. Grow compares the goal's target with title
    /// ids, so a higher title must have a higher id.
    /// </summary>
    public Goal Goal => field ??= new(id, Deed.Title, TitlePathConditionRow.Get(unlock_id).param) { In_Total = true };
}

/// <summary>Each asks for a title.</summary>
[Table("Festivity/NewActivityChallenge/cfg_new_activity_challenge_unlock")]
sealed class TitlePathConditionRow : Row<TitlePathConditionRow>
{
    [Col(2)] public int param { get; set; }
}

/// <summary>A prize for each title, fetched at the fair. Claims outlive the round, so each pays once in a life.</summary>
static class TitlePath
{
    const FestivityType KIND = FestivityType.NewActivityChallenge;

    sealed class TitlePathBook : TaskBook;

    static IEnumerable<Goal> Goals => TitlePathRow.All.Select(x => x.Goal);

    [Answers(ServerApi.SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_DATA)]
    static NewMsgActivityChallenge Pull(Player player, Form form) => Describe(player, Festival.Asked(form, KIND));

    [Answers(ServerApi.SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_REWARD)]
    static NewMsgActivityChallenge Claim(Player player, Form form)
    {
        var stall = Festival.Asked(form, KIND);
        Festival.MustBeOpenTo(player, stall);
        // The whole table is searched, since these rows belong to no particular stall.
        var row = TitlePathRow.Find(form.Int("task_id")) ?? throw new ResultCodeException(ResultCode.ActivityChallengeTaskNotExist);
        if (player.State<TitlePathBook>().Claim(player, row.Goal, ResultCode.ActivityChallengeTaskNotCompelete))
            player.Give(row.reward, ReasonId.GET_NEW_ACTIVITY_CHALLENGE_TASK_REWARD);
        return Describe(player, stall);
    }

    [AtDeed(Deed.Title)]
    static void Tell(Player player)
    {
        // Stall gives 0 when the running festival has no such stall, and the pattern then fails.
        // Tell leaves before NewlyFinished is asked, so nothing is noted without a stall to name
        // in the push.
        if (!Festival.Admits(player) || Festival.Stall(player, Festival.Round(player), KIND) is not (> 0 and var stall)) return;
        if (player.State<TitlePathBook>().NewlyFinished(player, Goals).Count > 0)
            player.Push(ProcDefination.New_Activity_Challlenge_Task_Complete, new MsgActivityChallengeAsync { sub_festivity_id = stall });
    }

    /// <summary>He has fetched what he had earned by yesterday.</summary>
    [Grows(Festival.FUNCTION, Order = 300)]
    static void Grow(Player player, Age age)
    {
        if (player.IsTownsfolk || age.DaysSince(Festival.LEVEL) < 1) return;
        // The level the player had one day ago, so a title that came today is still left to fetch.
        var level = new Age(age.Days - 1).Level;
        // Takes the first title whose user_level is not below that level. With titles at 10, 20
        // and 30, level 15 picks the one at 20, and level 35 falls back to the last. This needs
        // the table in rising order.
        var title = TitleRow.All.FirstOrDefault(x => x.user_level >= level) ?? TitleRow.All[^1];
        // Only marks the goals up to that title as claimed; no reward is given here.
        player.State<TitlePathBook>().ClaimAll(player, Goals.Where(x => x.Target <= title.id));
    }

    static NewMsgActivityChallenge Describe(Player player, int stall)
    {
        var book = player.State<TitlePathBook>();
        var tasks = Goals.Select(x => new NewMsgActivityChallengeTaskInfo
        {
            id = x.Id,
            state = (ActivityChallengeTaskState)book.StateOf(player, x),
            progress = book.Progress(player, x),
            target = x.Target,
        });
        // A closed stall lists no tasks. The query above is lazy, so the book is not asked about
        // any goal in that case.
        return new() { sub_festivity_id = stall, refresh_time = Festival.Round(player).End, task_info = Festival.IsOpenTo(player, stall) ? [.. tasks] : [] };
    }
}
