/*
 * Gives each player a set of guild tasks, tracks them through the deeds he does and pays a limited
 * number a week. Present is the step that fills and renews the places, and the lists sent to
 * clients come from it; Draw replaces a single task and starts its count. Claim pays out and dates
 * the book, which decides when claimed tasks give way. Weekly claims and purchases live in a
 * separate state, and Counts turns them into the limits that Claim and BuyClaims check.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>What the server knows of a guild task besides its row for the client.</summary>
[Table("server/guild_tasks")]
public sealed class GuildDeedRow : Row<GuildDeedRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string deed { get; set; } = "";
    [Col(2)] public FunctionType function { get; set; }
    [Col(3)] public int weight { get; set; }

    /// <summary>
    /// Built at first use and kept. A deed name that is not in the enum therefore fails here, not
    /// when the table is read.
    /// </summary>
    public Goal Goal => field ??= new(id, Enum.Parse<Deed>(deed), GuildTaskRow.Get(id).param);
}

[Table("Guild/cfg_guild_task")]
sealed class GuildTaskRow : Row<GuildTaskRow>
{
    [Col(1)] public int param { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    [Col(5)] public int add_guild_exp { get; set; }
}

/// <summary>Five tasks on the notice board, of which ten a week are paid. They stay with their player from guild to guild.</summary>
static class GuildTasks
{
    /// <summary>Each task counts from when it was drawn.</summary>
    sealed class GuildTaskBook : TaskBook
    {
        /// <summary>
        /// Task ids by place, 0 for a place that has no task yet.
        /// </summary>
        public List<int> Places { get; init; } = [];

        /// <summary>After this day the claimed ones give way.</summary>
        public int Claim_Day { get; set; }
    }

    sealed class GuildTaskWeek : PeriodState
    {
        public int Claims { get; set; }
        /// <summary>
        /// Raises the limit for the whole week, while Bought_Today holds only for the day of
        /// Last_Purchase and must be read through Counts.
        /// </summary>
        public int Bought { get; set; }
        public int Bought_Today { get; set; }
        public int Last_Purchase { get; set; }
    }

    [AtGuildPull]
    static void Fill(Player player, MsgUserGuildBaseInfo reply)
    {
        // The weekly counts are filled in before the guild check, so a player between guilds still
        // gets them.
        var counts = Counts(player);
        (reply.week_sum_task_times, reply.week_reward_task_times) = (counts.week_sum_times, counts.week_reward_times);
        if (Guild.Of(player) == null) return;
        var book = Present(player, Clock.Today);
        reply.can_reward_task = counts.week_reward_times < counts.week_sum_times && Goals(book).Any(x => book.StateOf(player, x) == TaskState.Finished) ? 1 : 0;
    }

    [Answers(ServerApi.SERVER_API_GUILD_PULL_TASK_DATA, Needs = FunctionType.GUILD)]
    static MsgGuildTaskInfo Pull(Player player) => new() { base_info = Counts(player), tasks = List(player, Clock.Today) };

    /// <summary>
    /// Takes the day from the client's side, so a client that asks a moment before midnight already
    /// sees its claimed tasks replaced.
    /// </summary>
    [Answers(ServerApi.SERVER_API_GUILD_CHECK_REFRESH_REWARDED_TASKS, Needs = FunctionType.GUILD)]
    static List<MsgGuildTask> Check(Player player) => List(player, GuildStall.DayByClient);

    [Answers(ServerApi.SERVER_API_GUILD_BUY_REFRESH_ALL_TASKS, Needs = FunctionType.GUILD)]
    static List<MsgGuildTask> DrawAnew(Player player)
    {
        var book = player.State<GuildTaskBook>();
        player.Spend(MoneyType.Diamond, GuildConst.GUILD_DAY_REFRESH_TASK_CONSUME);
        // Replaces every place, claimed, finished or not. While one is drawn, the old tasks in
        // later places still block their deeds.
        for (var i = 0; i < book.Places.Count; i++) Draw(player, book, i);
        return List(player, Clock.Today);
    }

    [Answers(ServerApi.SERVER_API_GUILD_GET_TASK_REWARD, Needs = FunctionType.GUILD)]
    static MsgGuildTask Claim(Player player, Form form)
    {
        var (guild, book, id) = (Guild.Needed(player), player.State<GuildTaskBook>(), form.Int("task_id"));
        if (!book.Places.Contains(id)) throw Guild.Refusal("GUILD_TASK_GONE");
        // When the book does not accept the claim, the client gets the task as it stands and
        // nothing is paid.
        if (!book.Claim(player, GuildDeedRow.Get(id).Goal, ResultCode.Reject)) return Describe(player, book, id);
        // Compares before it counts: with a limit of 10, the tenth claim sees 9 and passes, the
        // next sees 10 and is refused.
        if (Week(player).Claims++ >= Counts(player).week_sum_times) throw Guild.Refusal("GUILD_TASK_REWARD_MAX");
        // One date serves the whole book. After a claim on day 100, a list for day 100 still shows
        // the task as rewarded and one for day 101 draws another.
        book.Claim_Day = int.Max(book.Claim_Day, Clock.Today);
        player.Give(GuildTaskRow.Get(id).rewards, ReasonId.GUILD_TASK_REWARD);
        guild.AddExp(GuildTaskRow.Get(id).add_guild_exp);
        return Describe(player, book, id);
    }

    [Answers(ServerApi.SERVER_API_GUILD_BUY_TASK_REWARD_TIMES, Needs = FunctionType.GUILD)]
    static MsgGuildTaskBaseInfo BuyClaims(Player player, Form form)
    {
        Guild.Needed(player);
        // Counts gives 0 if the last purchase was before today. After 3 yesterday and 2 now,
        // Bought_Today becomes 2, while Bought grows by 2 on top of the 3 if the week is the same.
        var (week, today, times) = (Week(player), Counts(player).today_buy_times, form.Int("times", 1, GuildConst.GUILD_DAY_BUY_TASK_MAX_NUM));
        if (today + times > GuildConst.GUILD_DAY_BUY_TASK_MAX_NUM) throw Guild.Refusal("GUILD_TASK_BOUGHT_OUT");
        player.Spend(MoneyType.Diamond, times * GuildConst.GUILD_DAY_BUY_TASK_REWARD_TIMES_CONSUME);
        (week.Bought, week.Bought_Today, week.Last_Purchase) = (week.Bought + times, today + times, Clock.Now);
        return Counts(player);
    }

    [AtDeed]
    static void Tell(Player player)
    {
        if (player.IsTownsfolk || !player.Has(FunctionType.GUILD)) return;
        var book = player.State<GuildTaskBook>();
        // The guild is checked after NewlyFinished, so the goals are gone through for a player
        // without a guild too and only the push is left out.
        foreach (var goal in book.NewlyFinished(player, Goals(book)).Where(_ => Guild.Of(player) != null))
            player.Push(ProcDefination.GuildTaskFinsh, Describe(player, book, goal.Id));
    }

    static GuildTaskWeek Week(Player player) => player.State<GuildTaskWeek>(Period.Week);

    static MsgGuildTaskBaseInfo Counts(Player player)
    {
        var week = Week(player);
        return new()
        {
            last_buy_time = week.Last_Purchase,
            today_buy_times = week.Last_Purchase >= Period.Today.Start ? week.Bought_Today : 0,
            week_sum_times = GuildConst.GUILD_WEEK_MAX_TASK_NUM + week.Bought,
            week_reward_times = week.Claims,
        };
    }

    static List<MsgGuildTask> List(Player player, int day)
    {
        Guild.Needed(player);
        var book = Present(player, day);
        return book.Places.ConvertAll(x => Describe(player, book, x));
    }

    static GuildTaskBook Present(Player player, int day)
    {
        var book = player.State<GuildTaskBook>();
        while (book.Places.Count < GuildConst.GUILD_POSSESS_TASK_NUM) book.Places.Add(0);
        // An id without a row, such as the 0 of a new place or a task taken out of the table, is
        // drawn at once; a claimed one waits until its day is over.
        for (var i = 0; i < book.Places.Count; i++)
            if (GuildDeedRow.Find(book.Places[i]) == null || day > book.Claim_Day && book.Claimed.Contains(book.Places[i])) Draw(player, book, i);
        return book;
    }

    /// <summary>Of a deed that no other place asks for.</summary>
    static void Draw(Player player, GuildTaskBook book, int place)
    {
        // The old task is dropped and its place emptied first, so its deed is not among those
        // asked for and may be drawn again, counting afresh.
        book.Drop(book.Places[place]);
        book.Places[place] = 0;
        var asked = Goals(book).Select(x => x.Deed).ToList();
        var row = Draws.One(GuildDeedRow.All.Where(x => player.Has(x.function) && !asked.Contains(x.Goal.Deed)), x => x.weight);
        book.Places[place] = row.id;
        book.Take(player, row.Goal);
    }

    /// <summary>
    /// Ids without a row are left out, so empty places do no harm.
    /// </summary>
    static IEnumerable<Goal> Goals(GuildTaskBook book) => book.Places.Select(x => GuildDeedRow.Find(x)?.Goal).OfType<Goal>();

    /// <summary>
    /// The index counts from 1; an id that is in no place would get 0.
    /// </summary>
    static MsgGuildTask Describe(Player player, GuildTaskBook book, int id) => new()
    {
        index = book.Places.IndexOf(id) + 1,
        guild_task_id = id,
        current_progress = (int)book.Progress(player, GuildDeedRow.Get(id).Goal),
        is_rewarded = book.Claimed.Contains(id) ? 1 : 0,
    };
}
