using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The goddess's tale: in each chapter four tasks, then a fight, then the prize.</summary>
static class Tale
{
    /// <summary>After every feature that recalls deeds: a chapter's counts begin at what they left.</summary>
    public const int GROWS_AT = 1000;

    sealed class TaleState : TaskBook
    {
        public int Chapter { get; set; } = 1;
        public bool Won { get; set; }
    }

    public static int Passed(Player player) => player.State<TaleState>().Chapter - 1;

    /// <summary>"id#state#progress#target", joined by "|".</summary>
    public static string Records(Player player, TaskBook book, IEnumerable<Goal> goals) =>
        string.Join('|', goals.Select(x => string.Join('#', new[] { x.Id, (int)book.StateOf(player, x), book.Progress(player, x), x.Target }.Select(Thing.Text))));

    [AtOpening(FunctionType.GODDESS_CHAPTER)]
    static void Open(Player player) => Begin(player, 1);

    /// <summary>Never refused. A client asks for the foes once a run, so it gets all of them.</summary>
    [Answers(ServerApi.SERVER_API_GODDESS_CHAPTER_PULL_DATA)]
    static MsgGoddessChapter Pull(Player player, Form form)
    {
        var reply = Describe(player);
        if (form.Id("pull_cfg") == 1) reply.monsters = [.. TaleMonsterRow.All.Select(x => x.ToMessage())];
        return reply;
    }

    [Answers(ServerApi.SERVER_API_GODDESS_CHAPTER_GET_TASK_REWARD, Needs = FunctionType.GODDESS_CHAPTER)]
    static void ClaimTask(Player player, Form form)
    {
        var (tale, task) = (player.State<TaleState>(), TaleTaskRow.Get(form.Int("task_id")));
        if (!Current(tale).chapter_tasks.Contains(task.id)) throw new ResultCodeException(ResultCode.InvalidParam);
        if (tale.StateOf(player, task.Goal) == TaskState.Open) throw Goddess.Refusal("GODDESS_TASK_OPEN");
        // asked again after a lost answer: nothing is paid, and the button may go
        if (tale.Claimed.Add(task.id)) player.Give(task.rewards, ReasonId.GODDESS_TASK_REWARD);
    }

    [Answers(ServerApi.SERVER_API_GODDESS_CHAPTER_FIGHT, Needs = FunctionType.GODDESS_CHAPTER)]
    static MsgFightReport Fight(Player player)
    {
        var tale = player.State<TaleState>();
        var chapter = Current(tale);
        if (tale.Won) throw Goddess.Refusal("GODDESS_CHAPTER_WON");
        if (chapter.Goals.Exists(x => tale.StateOf(player, x) == TaskState.Open)) throw Goddess.Refusal("GODDESS_CHAPTER_FIGHT_REQUIRE_TASK");
        var report = Fighting.Fight(ModuleType.GODDESS_CHAPTER, Fighting.SideOf(player), TaleMonsterRow.Get(chapter.monster_ids).ToTeam());
        tale.Won = report.result == FightResult.WIN;
        if (tale.Won) player.Give(chapter.pass_fight_extra_rewards, ReasonId.GODDESS_CHAPTER_FIGHT_REWARD);
        return report;
    }

    /// <summary>The tasks that were not claimed go with it, in one grant: the page turns when its award closes.</summary>
    [Answers(ServerApi.SERVER_API_GODDESS_CHAPTER_GET_ALL_REWARD, Needs = FunctionType.GODDESS_CHAPTER)]
    static MsgGoddessChapter ClaimChapter(Player player)
    {
        var tale = player.State<TaleState>();
        var chapter = Current(tale);
        if (!tale.Won) throw Goddess.Refusal("GODDESS_CHAPTER_NOT_WON");
        var prizes = chapter.chapter_tasks.Except(tale.Claimed).Select(x => TaleTaskRow.Get(x).rewards).Prepend(chapter.pass_rewards);
        player.Give(Thing.Merge(prizes.SelectMany(Thing.ParseList)), ReasonId.GODDESS_CHAPTER_REWARD);
        Begin(player, chapter.id + 1);
        return Describe(player);
    }

    [AtDeed]
    static void Watch(Player player)
    {
        if (!player.Has(FunctionType.GODDESS_CHAPTER)) return;
        var tale = player.State<TaleState>();
        foreach (var task in tale.NewlyFinished(player, GoalsOf(tale)))
            player.Push(ProcDefination.GoddessChapterTaskFinish, new MsgGoddessChapterTaskFinish { id = task.Id });
    }

    /// <summary>He has passed the chapters that were made for lower levels.</summary>
    [Grows(FunctionType.GODDESS_CHAPTER, Order = GROWS_AT)]
    static void Grow(Player player, Age age) => Begin(player, 1 + TaleRow.All.Count(x => x.Level < player.Level));

    /// <summary>What is finished from the start stands in the answer, and needs no push.</summary>
    static void Begin(Player player, int chapter)
    {
        var tale = player.State<TaleState>();
        foreach (var goal in GoalsOf(tale)) tale.Drop(goal.Id);
        (tale.Chapter, tale.Won) = (chapter, false);
        if (player.IsTownsfolk) return;
        foreach (var goal in GoalsOf(tale))
        {
            tale.Take(player, goal);
            if (tale.StateOf(player, goal) == TaskState.Finished) tale.Told.Add(goal.Id);
        }
    }

    static TaleRow Current(TaleState tale) => TaleRow.Find(tale.Chapter) ?? throw Goddess.Refusal("GODDESS_TALE_TOLD");

    static List<Goal> GoalsOf(TaleState tale) => TaleRow.Find(tale.Chapter)?.Goals ?? [];

    static MsgGoddessChapter Describe(Player player)
    {
        var tale = player.State<TaleState>();
        return new()
        {
            current_chapter = tale.Chapter,
            chapter_state = (int)(tale.Won ? TaskState.Finished : TaskState.Open),
            chapter_task_datas = Records(player, tale, GoalsOf(tale)),
        };
    }
}
