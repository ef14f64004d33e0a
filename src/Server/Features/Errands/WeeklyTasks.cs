/*
 * Runs the weekly tasks on a WeeklyBook that belongs to one period, whose WeekRow supplies goals
 * and milestones. Claiming a task only marks it; points are summed from the marks each time, and
 * milestones are checked against that sum. Book is the way to the state: when the week has turned,
 * it first mails the prizes left in the old book. Any request, order or deed can therefore be what
 * settles the past week.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>A theme for each week: its tasks bring points, and the points milestones, with a second prize each for who has the upgrade.</summary>
static class WeeklyTasks
{
    const FunctionType FUNCTION = FunctionType.WEEKLY_TASK_FISHING;

    sealed class WeeklyBook : TaskBook
    {
        public bool Upgraded { get; set; }

        /// <summary>Milestones whose free prize is paid.</summary>
        public HashSet<int> Free { get; init; } = [];
        public HashSet<int> Bought { get; init; } = [];
    }

    [Answers(ServerApi.SERVER_API_WEEKLY_TASK_PULL_INFO)]
    static MsgUserWeeklyTask Describe(Player player)
    {
        var book = Book(player);
        // The theme comes from the period of the book, so tasks, milestones and marks belong to
        // the same week.
        var week = WeekRow.Of(book.Period);
        // Each milestone is written as id, free prize paid, upgrade prize paid: 3#1#0 has its free
        // prize taken and the other still open.
        return new()
        {
            refresh_time = book.Period.End,
            week_type = week.type_id,
            activation = Points(book.Claimed),
            upgrade_unlock = book.Upgraded ? 1 : 0,
            reward_info = string.Join('|', week.Milestones.Select(x => $"{x.id}#{(book.Free.Contains(x.id) ? 1 : 0)}#{(book.Bought.Contains(x.id) ? 1 : 0)}")),
            task_info = week.Goals.ConvertAll(x => new MsgWeeklyTaskInfo
            {
                id = x.Id,
                state = (WeeklyTaskState)book.StateOf(player, x),
                progress = book.Progress(player, x),
                target = x.Target,
            }),
        };
    }

    [Answers(ServerApi.SERVER_API_WEEKLY_TASK_GET_COMPLETE_ACTIVATION, Needs = FUNCTION)]
    static MsgUserWeeklyTask ClaimTask(Player player, Form form)
    {
        var (book, id) = (Book(player), form.Int("task_id"));
        var goal = WeekRow.Of(book.Period).Goals.Find(x => x.Id == id) ?? throw new ResultCodeException(ResultCode.WeeklyTaskNotExist);
        // No reward is given here, since the new mark itself raises the points.
        book.Claim(player, goal, ResultCode.WeeklyTaskNotCompelete);
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_WEEKLY_TASK_GET_ACTIVATION_REWARD, Needs = FUNCTION)]
    static MsgUserWeeklyTask ClaimMilestone(Player player, Form form)
    {
        var (book, id, is_upgrade) = (Book(player), form.Int("id"), form.Bool("is_upgrade"));
        var row = WeekRow.Of(book.Period).Milestones.Find(x => x.id == id) ?? throw new ResultCodeException(ResultCode.WeeklyTaskNotExist);
        // The upgrade is asked for only when the second prize is wanted; the points are needed for
        // both.
        if (Points(book.Claimed) < row.need_activation || is_upgrade && !book.Upgraded) throw new ResultCodeException(ResultCode.WeeklyTaskNotCompelete);
        // Add answers false for an id already in the set, so a repeated claim pays nothing and
        // simply gets the current state. The two sets keep the prizes of one milestone apart.
        if ((is_upgrade ? book.Bought : book.Free).Add(id)) player.Give(is_upgrade ? row.upgrade_reward : row.normal_reward, ReasonId.WEEKLY_TASK_REWARD);
        return Describe(player);
    }

    /// <summary>An order that arrives after Monday opens the new week.</summary>
    [Sells(PayType.PAY_TYPE_WEEKLY_TASK)]
    static string Sell(Player player, Order order)
    {
        player.Needs(FUNCTION);
        order.MustBe(WeekUpgradeRow.Only.iap_id);
        // All checks come before the flag and the reward, so a refused order changes neither.
        if (Book(player).Upgraded) throw new ResultCodeException(ResultCode.Reject, "WEEKLY_TASK_ALREADY_UPGRADED");
        Book(player).Upgraded = true;
        player.Give(WeekUpgradeRow.Only.buy_reward, ReasonId.WEEKLY_TASK_REWARD);
        return Thing.Text(order.Gift_Id);
    }

    /// <summary>The client has pulled its record long before, and does not ask again.</summary>
    [AtOpening(FUNCTION)]
    static void CountEarlierDeeds(Player player)
    {
        // Notes what is already finished, so that Tell does not announce it as new. The push below
        // brings the client up to date instead.
        Book(player).NoteFinished(player, WeekRow.Of(Period.Week).Goals);
        player.Push(ProcDefination.WeeklyTaskComplete, Describe(player));
    }

    [AtDeed]
    static void Tell(Player player)
    {
        if (player.IsTownsfolk || !player.Has(FUNCTION)) return;
        var book = Book(player);
        if (book.NewlyFinished(player, WeekRow.Of(book.Period).Goals).Count > 0) player.Push(ProcDefination.WeeklyTaskComplete, Describe(player));
    }

    static WeeklyBook Book(Player player) => player.State<WeeklyBook>(Period.Week, old =>
    {
        // Tasks that were told as finished count even if they were never claimed, and the union
        // counts a task in both sets once. With 20 points claimed and another 30 only told, a
        // milestone at 50 is reached and its unpaid prizes are mailed.
        var points = Points(old.Told.Union(old.Claimed));
        var reached = WeekRow.Of(old.Period).Milestones.FindAll(x => x.need_activation <= points);
        Leftovers.Send(player, "MAIL_WEEKLY_TITLE", "MAIL_WEEKLY_TEXT",
        [
            .. reached.Where(x => !old.Free.Contains(x.id)).Select(x => x.normal_reward),
            .. reached.Where(x => old.Upgraded && !old.Bought.Contains(x.id)).Select(x => x.upgrade_reward),
        ]);
    });

    /// <summary>
    /// A task id that is no longer in the table adds 0 instead of failing.
    /// </summary>
    static int Points(IEnumerable<int> tasks) => tasks.Sum(x => WeeklyTaskRow.Find(x)?.activation ?? 0);
}
