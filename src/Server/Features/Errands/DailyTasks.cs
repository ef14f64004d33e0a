/*
 * Runs the tasks that begin anew each day, and the chests that their points open. Points are not
 * stored but summed from the claimed tasks, so ClaimTasks has to come before OpenChests for a task
 * to count. Every method takes its state from Book, which on a new day first looks through the old
 * one and mails what was earned but not collected. Tell runs after deeds and announces tasks that
 * have just been finished.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The same tasks every day. Their points open chests.</summary>
static class DailyTasks
{
    sealed class DailyBook : TaskBook
    {
        /// <summary>
        /// Ids of the chests already opened in this period; Closed leaves them out, so none pays
        /// twice.
        /// </summary>
        public List<int> Chests { get; init; } = [];
    }

    [Answers(ServerApi.SERVER_API_DAILY_TASK_DATA)]
    static MsgUserDailyTask Describe(Player player)
    {
        var book = Book(player);
        return new()
        {
            refresh_time = book.Period.End,
            activation = Points(book),
            acitivation_chest_info = [.. book.Chests],
            daily_task_info = DailyTaskRow.Goals.ConvertAll(x => new MsgDailyTaskInfo
            {
                id = x.Id,
                state = (DailyTaskState)book.StateOf(player, x),
                progress = book.Progress(player, x),
                target = x.Target,
            }),
        };
    }

    /// <summary>With nothing due it refuses, or the client would celebrate no points. After a lost answer the push tells it the truth.</summary>
    [Answers(ServerApi.SERVER_API_GET_DAILY_TASK_REWARD, Needs = FunctionType.DAILY_TASK)]
    static MsgUserDailyTaskReward ClaimTasks(Player player)
    {
        var rows = Book(player).ClaimAll(player, DailyTaskRow.Goals).ConvertAll(x => DailyTaskRow.Get(x.Id));
        if (rows.Count == 0)
        {
            player.Remind(ProcDefination.DailyTaskComplete, Describe(player));
            throw new ResultCodeException(ResultCode.DailyTaskNotCompelete);
        }
        var things = rows.ConvertAll(x => Thing.Parse(x.rewards));
        player.Give(things, ReasonId.DAILY_TASK_REWARD);
        // Describe runs after the claim, so its activation includes the new points: with 40 before
        // and 20 claimed now, it says 60 and reward_activation 20.
        return new()
        {
            daily_task_msg = Describe(player),
            reward_activation = rows.Sum(x => x.activation),
            thing_array_result = new() { thing_param_list = things.ConvertAll(x => x.ToString()), reason_id = ReasonId.DAILY_TASK_REWARD },
        };
    }

    [Answers(ServerApi.SERVER_API_GET_DAILY_TASK_ACTIVATION_REWARD, Needs = FunctionType.DAILY_TASK)]
    static MsgUserDailyTask OpenChests(Player player)
    {
        var book = Book(player);
        var due = Closed(book, Points(book));
        // Refused only if no chest has been opened today either. A request repeated after a lost
        // answer gets the present state, without a second award.
        if (due.Count == 0 && book.Chests.Count == 0) throw new ResultCodeException(ResultCode.DailyTaskActivationNotEnough);
        book.Chests.AddRange(due.Select(x => x.id));
        player.Give(Thing.Merge(due.SelectMany(x => Thing.ParseList(x.award_thing))), ReasonId.GET_DAILY_TASK_ACTIVATION_REWARD);
        return Describe(player);
    }

    [AtOpening(FunctionType.DAILY_TASK)]
    static void CountEarlierDeeds(Player player) => Book(player).NoteFinished(player, DailyTaskRow.Goals);

    [AtDeed]
    static void Tell(Player player)
    {
        // Leaves before Book is called, since that alone can close the day before and send mail.
        if (player.IsTownsfolk || !player.Has(FunctionType.DAILY_TASK)) return;
        if (Book(player).NewlyFinished(player, DailyTaskRow.Goals).Count > 0) player.Push(ProcDefination.DailyTaskComplete, Describe(player));
    }

    /// <summary>A new day is a deed, so the day before is settled with the first request.</summary>
    static DailyBook Book(Player player) => player.State<DailyBook>(Period.Today, old =>
    {
        // Claimed or not, all earned tasks give points here: 40 claimed and 20 unclaimed also
        // bring the unopened chest at 60.
        var earned = DailyTaskRow.All.Where(x => old.WasEarned(x.id)).ToList();
        Leftovers.Send(player, "MAIL_DAILY_TITLE", "MAIL_DAILY_TEXT",
        [
            .. earned.Where(x => !old.Claimed.Contains(x.id)).Select(x => x.rewards),
            .. Closed(old, earned.Sum(x => x.activation)).Select(x => x.award_thing),
        ]);
    });

    /// <summary>
    /// A claimed task whose row is gone counts 0.
    /// </summary>
    static int Points(DailyBook book) => book.Claimed.Sum(x => DailyTaskRow.Find(x)?.activation ?? 0);

    /// <summary>
    /// With chests at 20, 40 and 60, 45 points and the first one opened, only the second is due.
    /// </summary>
    static List<DailyChestRow> Closed(DailyBook book, int points) => [.. DailyChestRow.All.Where(x => x.need_activation <= points && !book.Chests.Contains(x.id))];
}
