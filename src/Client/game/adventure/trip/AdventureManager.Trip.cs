using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// The world trip: which stage is fought, and how often the one before it has been swept today.
public sealed partial class AdventureManager : IEnterSceneAction
{
    public const int MAX_SWEEP_COUNT = TripRules.SWEEPS_A_DAY, MONTH_CARD_EXTRA_SWEEP_COUNT = TripRules.MONTH_CARD_SWEEPS;

    /// <summary>Stays on the last stage once that is passed.</summary>
    public int World_Adventure_Current_ID { get; private set; }
    public int World_Adventure_Sweep_Count { get; private set; }

    /// <summary>The waves of the current stage that are beaten.</summary>
    public int World_Adventure_History_Progress { get; private set; }

    /// <summary>The stage that the answer to a fight belongs to.</summary>
    public int Last_World_Adventure_ID { get; private set; }
    public bool World_Adventure_Initialize { get; private set; }
    public bool World_Adventure_Have_Info { get; private set; }

    /// <summary>The highest one that is passed; 0 before the first.</summary>
    public int Sweep_Stage_Id => WorldAdventureAllPassed() ? World_Adventure_Current_ID : World_Adventure_Current_ID - 1;

    /// <summary>In diamonds; 0 for the first of a day.</summary>
    public long Sweep_Price => (WorldAdventureConfig.Get(Sweep_Stage_Id)?.GetSweepCost()?.Count ?? 0) * TripRules.PriceFactor(World_Adventure_Sweep_Count);

    public void WorldAdventureInfoInitialize() => this.RegisterEnterSceneAction(FunctionType.WORLD_ADVENTURE, 2, 0);

    public void SceneAction() => PullWorldAdventureInfo();

    public bool IsReady() => World_Adventure_Initialize;

    public bool WorldAdventureAllPassed() =>
        World_Adventure_Current_ID == WorldAdventureConfig.Manager.The_Last_World_Adventure_Id
        && World_Adventure_History_Progress == WorldAdventureConfig.Manager.The_Last_World_Adventure_Waves;

    public int GetLeftSweepCount() =>
        MAX_SWEEP_COUNT + (CardPrivilegeManager.Instance.IsMonthCard() ? MONTH_CARD_EXTRA_SWEEP_COUNT : 0) - World_Adventure_Sweep_Count;

    /// <summary>The day's free sweep waits. Before the first stage is passed there is nothing to sweep.</summary>
    public bool ShowWorldAdventureReddot() => FuncUnlockManager.Instance.IsOpen(FunctionType.WORLD_ADVENTURE) && Sweep_Stage_Id > 0 && World_Adventure_Sweep_Count == 0;

    public void UpdateLastWorldAdventureID() => Last_World_Adventure_ID = World_Adventure_Current_ID;

    public void PullWorldAdventureInfo() => GameService.ServerPost<MsgWorldAdventure>(ServerApi.SERVER_API_WORLD_ADVENTURE_INFO_GET, null, msg =>
    {
        Unpack(msg);
        UpdateLastWorldAdventureID();
        World_Adventure_Initialize = true;
        ClientEventManager.Instance.Update(ClientEventDef.WORLD_ADVENTURE_INFO_GET);
    });

    public void GetWorldAdventureInfo()
    {
        if (FuncUnlockManager.Instance.IsOpen(FunctionType.WORLD_ADVENTURE) && !World_Adventure_Have_Info) PullWorldAdventureInfo();
    }

    public void WorldAdventureFight()
    {
        TADataSubmitUtils.SendBattleStart(World_Adventure_Current_ID, FightUtils.FightModuleTypeToString(ModuleType.WORLD_ADVENTURE));
        GameService.PostOnce<MsgWorldAdventureFightResult>(ServerApi.SERVER_API_WORLD_ADVENTURE_FIGHT, null, OnMarched, OnFailure.CatchUp(CatchUpOnTrip));
    }

    /// <summary>While an answer is lost nobody knows what the next one costs.</summary>
    public void WorldAdventureSweep()
    {
        if (World_Adventure_Have_Info)
            GameService.PostOnce<MsgWorldAdventure>(ServerApi.SERVER_API_WORLD_ADVENTURE_SWEEP, null, msg =>
            {
                Unpack(msg);
                ClientEventManager.Instance.Update(ClientEventDef.WORLD_ADVENTURE_SWEEP);
            }, OnFailure.CatchUp(CatchUpOnTrip, ReasonId.WORLD_ADVENTURE_SWEEP));
    }

    void OnMarched(MsgWorldAdventureFightResult msg)
    {
        var report = msg.msg_fight_report;
        Unpack(msg.msg_world_adventure);
        // after a lost answer the server has fought a later stage than the one that was shown
        Last_World_Adventure_ID = report?.result == FightResult.WIN ? Sweep_Stage_Id : World_Adventure_Current_ID;
        ClientEventManager.Instance.Update(ClientEventDef.WORLD_ADVENTURE_FIGHT_RESULT, report);
        if (report is not null)
            TADataSubmitUtils.SendBattleFinish(World_Adventure_Current_ID, report.result, report.GetRoundCount(0), FightUtils.FightModuleTypeToString(report.module_type));
    }

    /// <summary>Else a sweep that reads "Free" could cost diamonds.</summary>
    void CatchUpOnTrip()
    {
        World_Adventure_Have_Info = false;
        GetWorldAdventureInfo();
    }

    void Unpack(MsgWorldAdventure? msg)
    {
        if (msg is null) return;
        (World_Adventure_Current_ID, World_Adventure_Sweep_Count, World_Adventure_History_Progress) = (msg.current_id, msg.sweep_count, msg.history_progress);
        World_Adventure_Have_Info = true;
    }

    void ClearWorldAdventure()
    {
        World_Adventure_Current_ID = World_Adventure_Sweep_Count = World_Adventure_History_Progress = Last_World_Adventure_ID = 0;
        World_Adventure_Initialize = World_Adventure_Have_Info = false;
    }
}
