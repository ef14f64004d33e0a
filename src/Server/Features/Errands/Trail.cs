/*
 * Runs the trail from the day its function opens until ten days later. Begin stores the first day,
 * and from it Today derives which rows are open; the marks of finished and claimed goals live in
 * the TrailBook. Deeds push news of finished goals, requests pay single tasks and the grand prize,
 * and Settle mails what was earned but not fetched, then closes the book. Running is the common
 * gate for deeds, settling and Grow: it yields nothing once the book is settled.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The Seven-Day Trail: each of a newcomer's first days opens five goals, and all of them a grand prize.</summary>
static class Trail
{
    /// <summary>
    /// Rows open over DAYS days, but claims stay possible until LAST_DAY days have passed since the
    /// first one.
    /// </summary>
    const int DAYS = 7, LAST_DAY = 10;

    sealed class TrailBook : TaskBook
    {
        /// <summary>The day on which the trail opened to him.</summary>
        public int First_Day { get; set; }
        public bool Has_Prize { get; set; }

        /// <summary>Its time has run out, and what was left has been sent.</summary>
        public bool Is_Settled { get; set; }
    }

    [Answers(ServerApi.SERVER_API_SEVEN_DAY_TASK_BASE_INFO)]
    static MsgSevenDayTask Describe(Player player)
    {
        var book = player.State<TrailBook>();
        // Without the function First_Day was never set by Begin, so the trail is shown as finished
        // before any date is derived from it.
        if (!player.Has(FunctionType.SEVEN_DAY_TASK)) return new() { finish = 1 };
        return new()
        {
            task_info = TrailTaskRow.Offered.ConvertAll(x => Describe(player, x)),
            get_final_reward = book.Has_Prize ? 1 : 0,
            now_day = Today(book),
            finish = IsOver(book) ? 1 : 0,
            finish_time = Clock.StartOf(book.First_Day + LAST_DAY),
        };
    }

    [Answers(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_REWARD, Needs = FunctionType.SEVEN_DAY_TASK)]
    static MsgSevenDayTaskInfo ClaimTask(Player player, Form form)
    {
        var (book, id) = (player.State<TrailBook>(), form.Int("task_id"));
        var row = TrailTaskRow.Offered.Find(x => x.id == id) ?? throw new ResultCodeException(ResultCode.SevenDayTaskNotExist);
        if (book.Is_Settled) throw new ResultCodeException(ResultCode.SevenDayTaskFinish);
        if (row.day > Today(book)) throw new ResultCodeException(ResultCode.SevenDayTaskLock);
        // Claim throws the given code for an unfinished goal and answers whether this call is the
        // one that pays.
        if (book.Claim(player, row.Goal, ResultCode.SevenDayTaskNotCompelete)) player.Give(row.award_thing, ReasonId.GET_SEVEN_DAY_REWARD);
        return Describe(player, row);
    }

    [Answers(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_FINAL_REWARD, Needs = FunctionType.SEVEN_DAY_TASK)]
    static MsgSevenDayTask ClaimPrize(Player player)
    {
        var book = player.State<TrailBook>();
        if (book.Is_Settled) throw new ResultCodeException(ResultCode.SevenDayTaskFinish);
        if (book.Has_Prize) return Describe(player);
        // Goals of later days may already be met, so IsWalked alone could hand out the prize
        // before the seventh day.
        if (Today(book) < DAYS) throw new ResultCodeException(ResultCode.SevenDayTaskFinalDayNotEnough);
        if (!IsWalked(player, book)) throw new ResultCodeException(ResultCode.SevenDayTaskNotCompelete);
        book.Has_Prize = true;
        player.Give(TrailPrizeRow.All[0].award_thing, ReasonId.GET_SEVEN_DAY_FINAL_REWARD);
        return Describe(player);
    }

    [AtOpening(FunctionType.SEVEN_DAY_TASK)]
    static void Begin(Player player) => player.State<TrailBook>().First_Day = Clock.Today;

    [AtDeed]
    static void Tell(Player player)
    {
        if (Running(player) is { } book && book.NewlyFinished(player, OpenRows(book).Select(x => x.Goal)).Count > 0)
            player.Push(ProcDefination.SevenDayTaskCompelete, Describe(player));
    }

    /// <summary>Before the day's first deed, so the ledger still says how far he came.</summary>
    [AtNewDay]
    static void Settle(Player player)
    {
        if (Running(player) is not { } book || Clock.Today < book.First_Day + LAST_DAY) return;
        // Finished means met but not claimed, so a reward already paid is not sent again. The
        // prize is checked apart, because IsWalked accepts claimed and unclaimed goals alike.
        List<string> prizes = [.. TrailTaskRow.Offered.Where(x => book.StateOf(player, x.Goal) == TaskState.Finished).Select(x => x.award_thing)];
        if (!book.Has_Prize && IsWalked(player, book)) prizes.Add(TrailPrizeRow.All[0].award_thing);
        Leftovers.Send(player, "MAIL_TRAIL_TITLE", "MAIL_TRAIL_TEXT", prizes);
        // Running answers null from here on, so the letter goes out once.
        book.Is_Settled = true;
    }

    [Grows(FunctionType.SEVEN_DAY_TASK)]
    static void Grow(Player player, Age age)
    {
        if (Running(player) is not { } book) return;
        (book.First_Day, book.Is_Settled) = (Clock.Today - (int)age.Days, age.Days >= LAST_DAY);
        // At an age of 3.5 days the trail began three days ago, today is day 4, and the tasks of
        // days 1 to 3 count as claimed without paying. From ten days on the book starts out
        // settled and no letter follows.
        book.Claimed.UnionWith(TrailTaskRow.Offered.Where(x => x.day <= (int)age.Days).Select(x => x.id));
    }

    static TrailBook? Running(Player player) =>
        !player.IsTownsfolk && player.Has(FunctionType.SEVEN_DAY_TASK) && player.State<TrailBook>() is { Is_Settled: false } book ? book : null;

    /// <summary>
    /// The first day counts as 1. Eight days later the sum is 9, which is held at 7, so the last
    /// rows stay open until the trail is settled.
    /// </summary>
    static int Today(TrailBook book) => int.Clamp(Clock.Today - book.First_Day + 1, 1, DAYS);

    static IEnumerable<TrailTaskRow> OpenRows(TrailBook book) => TrailTaskRow.Offered.Where(x => x.day <= Today(book));

    static bool IsWalked(Player player, TrailBook book) => TrailTaskRow.Offered.TrueForAll(x => book.StateOf(player, x.Goal) != TaskState.Open);

    /// <summary>
    /// Over means settled, or nothing left to fetch: the prize taken and each offered task claimed.
    /// </summary>
    static bool IsOver(TrailBook book) => book.Is_Settled || book.Has_Prize && TrailTaskRow.Offered.TrueForAll(x => book.Claimed.Contains(x.id));

    /// <summary>A task of a later day is never finished, or its badge would burn for nothing. A stage or a title is reached or not.</summary>
    static MsgSevenDayTaskInfo Describe(Player player, TrailTaskRow row)
    {
        var (book, goal) = (player.State<TrailBook>(), row.Goal);
        // For a stage or title the target becomes the unit. With target 30, progress 29 shows as 0
        // of 1 and progress 30 as 1 of 1; other goals are divided by 1 and stay as they are.
        var (progress, unit) = (book.Progress(player, goal), goal.Deed is Deed.Stage or Deed.Title ? goal.Target : 1);
        var state = row.day > Today(book) ? TaskState.Open : book.StateOf(player, goal);
        return new() { id = row.id, state = (SevenDayTaskState)state, progress = progress / unit, target = goal.Target / unit };
    }
}
