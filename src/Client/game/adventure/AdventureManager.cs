using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The player's way through the stages, and what the hero gathers meanwhile. The server decides every fight.</summary>
public sealed partial class AdventureManager : GameSingleton<AdventureManager>, IGameSingleton
{
    public const int ADVENTURE_UNIT = 100;

    Action? _get_info_callback;

    /// <summary>The stage that is fought next; the last one names itself.</summary>
    public int Cur_Adventure { get; private set; }

    /// <summary>The chapter whose prize is the next to be taken.</summary>
    public int Reward_Chapter { get; private set; }

    /// <summary>The highest stage that has been won.</summary>
    public int Last_Adventure { get; private set; }

    /// <summary>Of a hundred fights against the next stage's monster, as the server last said; 0 before it has.</summary>
    public int Win_Chance { get; private set; }

    /// <summary>Nothing has been won yet, so nothing is gathered either.</summary>
    public bool Is_At_First_Stage => Cur_Adventure == AdventureConfig.Manager.GetFirstAdventureId();

    /// <summary>Stage 305 is "3-5".</summary>
    public static string GetAdventureStr(int stage_id) => $"{stage_id / ADVENTURE_UNIT}-{stage_id % ADVENTURE_UNIT}";

    public void Initialize(MsgAdventureAndAfkReward? msg)
    {
        Clear();
        Unpack(msg?.msg_adventure);
        Unpack(msg?.msg_afk_reward);
    }

    /// <summary>Before the server has spoken nothing is held back.</summary>
    public bool IsPass(int stage_id) => stage_id < Cur_Adventure || Cur_Adventure == 0;

    public bool AlreadyPassedAllAdventure() => Cur_Adventure == Last_Adventure && Cur_Adventure == AdventureConfig.Manager.GetTheLastAdventureId();

    public bool CanGetAdventureChapterReward() =>
        FuncUnlockManager.Instance.IsOpen(FunctionType.ADVENTURE)
        && Last_Adventure >= AdventureChapterConfig.Manager.GetLastAdventureInChapter(Reward_Chapter)
        && Reward_Chapter <= AdventureChapterConfig.Manager.GetTheLastChapterId();

    /// <summary>Also brings what the stage's monster can do. Of two calls that overlap only the later one is called back.</summary>
    public void GetAdventureInfo(Action? callback)
    {
        _get_info_callback = callback;
        PullInfo(() =>
        {
            if (_get_info_callback != callback) return;
            _get_info_callback = null;
            callback?.Invoke();
        });
    }

    public void AdventureFight()
    {
        if (AlreadyPassedAllAdventure())
        {
            Prompt.AutoAlert(Lang.Get("ADVENTURE_ALL_PASSED"));
            return;
        }
        TADataSubmitUtils.SendBattleStart(Cur_Adventure, FightUtils.FightModuleTypeToString(ModuleType.FB));
        GameService.PostOnce<MsgAdventureFightResult>(ServerApi.SERVER_API_ADVENTURE_FIGHT, null, OnFought);
    }

    /// <summary>The prize itself comes by push, and opens its dialog.</summary>
    public void GetAdventureChapterReward() => GameService.PostOnce<MsgAdventureMain>(ServerApi.SERVER_API_ADVENTURE_CHAPTER_REWARD_GET, null, msg =>
    {
        Unpack(msg);
        TellChapterReward();
    }, OnFailure.CatchUp(() => PullInfo(TellChapterReward)));

    public void Clear()
    {
        Cur_Adventure = Reward_Chapter = Last_Adventure = Win_Chance = 0;
        _get_info_callback = null;
        ClearAfkReward();
        ClearWorldAdventure();
    }

    void PullInfo(Action then) => GameService.ServerPost<MsgAdventureMain>(ServerApi.SERVER_API_ADVENTURE_INFO_GET, null, msg =>
    {
        Unpack(msg);
        then();
    });

    static void TellChapterReward() => ClientEventManager.Instance.Update(ClientEventDef.ADVENTURE_GET_CHAPTER_REWARD);

    void OnFought(MsgAdventureFightResult msg)
    {
        Unpack(msg.msg_adventure);
        ClientEventManager.Instance.Update(ClientEventDef.ADVENTURE_FIGHT_RESULT, msg);
        if (msg.msg_fight_report is not { } report) return;
        if (report.result == FightResult.WIN) TADataSubmitUtils.SetUserStageIdInfo();
        if (Last_Pick_Afk_Reward_Time == 0) GameService.ServerPost<MsgAfkReward>(ServerApi.SERVER_API_AFK_REWARD_REFRESH, null, Unpack, blockUI: false); // the first won stage begins to fill the basket
        TADataSubmitUtils.SendBattleFinish(Cur_Adventure, report.result, report.GetRoundCount(0), FightUtils.FightModuleTypeToString(report.module_type));
    }

    void Unpack(MsgAdventureMain? msg)
    {
        Win_Chance = msg?.win_chance ?? 0;
        Unpack(msg?.msg_adventure);
        if (msg?.msg_monster is { } monster) AdventureConfig.Get(Cur_Adventure)?.GetMonsterConfig()?.FromProtocol(monster);
    }

    void Unpack(MsgAdventure? msg)
    {
        if (msg is null) return;
        (Cur_Adventure, Reward_Chapter, Last_Adventure) = (msg.cur_adventure, msg.reward_chapter, msg.last_adventure);
        BattlePassManager.Instance.SetMaxIdDirty();
        ClientEventManager.Instance.Update(ClientEventDef.ADVENTURE_UPDATE);
    }
}
