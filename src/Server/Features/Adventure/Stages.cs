using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The main road: one monster a stage, and a prize for each chapter.</summary>
static class Stages
{
    sealed class StageState
    {
        /// <summary>The highest stage that was won, else 0. The next one follows from the table, also when that has grown since.</summary>
        public int Last { get; set; }
        public int Reward_Chapter { get; set; } = 1;
    }

    /// <summary>How many stages he has won.</summary>
    public static int Passed(Player player) => player.State<StageState>().Last is var last ? StageRow.All.Count(x => x.adventure_id <= last) : 0;

    /// <summary>The chapter whose last stage he has to fight next, if he stands before one.</summary>
    public static int? BossAhead(Player player) => Next(player) is var next && ChapterRow.Find(next.chapter_id)?.Last_Stage == next.adventure_id ? next.chapter_id : null;

    /// <summary>The id of the highest one.</summary>
    [Measures(Deed.Stage)]
    static long Last(Player player, int of) => player.State<StageState>().Last;

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) => reply.adventure = new() { msg_adventure = Progress(player), msg_afk_reward = Basket.Describe(player) };

    [Answers(ServerApi.SERVER_API_ADVENTURE_INFO_GET)]
    static MsgAdventureMain Describe(Player player)
    {
        var monster = StageMonsterRow.Get(Next(player).adventure_id);
        var is_beaten = monster.adventure_id == player.State<StageState>().Last; // the last of all
        return new()
        {
            msg_adventure = Progress(player),
            msg_monster = monster.ToMessage(),
            win_chance = is_beaten ? 0 : int.Max(1, Fighting.WinsOfHundred(ModuleType.FB, Fighting.SideOf(player), monster.ToTeam())),
        };
    }

    /// <summary>The prize is booked before the replay begins, so leaving it changes nothing. A lost fight is an answer like any other.</summary>
    [Answers(ServerApi.SERVER_API_ADVENTURE_FIGHT)]
    static MsgAdventureFightResult Fight(Player player)
    {
        var stage = Next(player);
        if (!player.Has(FunctionType.ADVENTURE) || stage.adventure_id == player.State<StageState>().Last) throw new ResultCodeException(ResultCode.Reject);
        var report = Fighting.Fight(ModuleType.FB, Fighting.SideOf(player), StageMonsterRow.Get(stage.adventure_id).ToTeam());
        player.Did(Deed.FightStage);
        if (report.result == FightResult.WIN) Pass(player, stage);
        return new() { msg_adventure = Describe(player), msg_fight_report = report };
    }

    [Answers(ServerApi.SERVER_API_ADVENTURE_CHAPTER_REWARD_GET)]
    static MsgAdventureMain TakeChapterPrize(Player player)
    {
        var state = player.State<StageState>();
        if (ChapterRow.Find(state.Reward_Chapter) is not { } chapter || state.Last < chapter.Last_Stage)
            throw new ResultCodeException(ResultCode.AdventureChapterRewardNotPass);
        state.Reward_Chapter++;
        player.Give(chapter.chapter_rewards, ReasonId.ADVENTURE_CHAPTER_REWARD);
        return Describe(player);
    }

    /// <summary>The prize of the last chapter that he has finished still waits.</summary>
    [Grows(FunctionType.ADVENTURE)]
    static void Grow(Player player, Age age)
    {
        var passed = int.Min(StageRow.All.Count, (int)age.Along(0, 17, 36, 50, 70, 95, 160, 200, StageRow.All.Count));
        if (passed == 0) return;
        var state = player.State<StageState>();
        state.Last = StageRow.All[passed - 1].adventure_id;
        state.Reward_Chapter = ChapterRow.All.LastOrDefault(x => x.Last_Stage <= state.Last)?.chapter_id ?? 1;
        player.Did(Deed.Stage);
        player.Deeds.Recall(Deed.PassStage, passed);
        player.Deeds.Recall(Deed.FightStage, passed * 3 / 2);
        if (!player.IsTownsfolk) Basket.Grow(player, age);
    }

    static void Pass(Player player, StageRow stage)
    {
        Basket.Bank(player);
        Basket.Begin(player);
        player.State<StageState>().Last = stage.adventure_id;
        player.Did(Deed.PassStage);
        player.Did(Deed.Stage);
        player.Give(stage.adventure_rewards, ReasonId.ADVENTURE_REWARD);
    }

    static StageRow Next(Player player) => StageRow.Find(player.State<StageState>().Last) is { } last ? StageRow.Get(last.next_adventure_id) : StageRow.All[0];

    static MsgAdventure Progress(Player player) => new()
    {
        cur_adventure = Next(player).adventure_id,
        last_adventure = player.State<StageState>().Last,
        reward_chapter = player.State<StageState>().Reward_Chapter,
    };
}
