using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>How deep the player has come in each daily burrow, and the tries he has used today.</summary>
public sealed class DayAdventureManager : GameSingleton<DayAdventureManager>, IGameSingleton, IEnterSceneAction
{
    public const int AD_TIMES = 1;
    const string DAY_ADVENTURE_TRANSITION_PULL = "DAY_ADVENTURE_TRANSITION_PULL";

    readonly Dictionary<int, AdventureData> _type_2_data_dic = [];
    bool _initialized;

    readonly record struct AdventureData(int Current_Adventure_Id, int Adventured_Times, int Ad_Add_Times);

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.DAY_ADVENTURE, 3, 0);

    public void SceneAction() => PullAdventureData(null);

    public bool IsReady() => _initialized;

    public void Clear()
    {
        _initialized = false;
        _type_2_data_dic.Clear();
        Scheduler.Instance?.Remove(DAY_ADVENTURE_TRANSITION_PULL);
    }

    public int GetAllAdventureTimes(int type) => GameConst.DAY_ADVENTURE_TIMES + DataOf(type).Ad_Add_Times;

    public int GetRemainAdventureTimes(int type) => GetAllAdventureTimes(type) - DataOf(type).Adventured_Times;

    public int GetRemainAdAdventureTimes(int type) => AD_TIMES - DataOf(type).Ad_Add_Times;

    public int GetAllTypeAdventureTimes() => _type_2_data_dic.Keys.Sum(GetRemainAdventureTimes);

    public bool CanAdventure(int type) => GetRemainAdventureTimes(type) > 0;

    /// <summary>The video comes after the free tries.</summary>
    public bool CanAd(int type) => GetRemainAdAdventureTimes(type) > 0 && !CanAdventure(type);

    public bool IsDone(int type) => !CanAdventure(type) && !CanAd(type);

    public bool IsPass(int type, int select_level_id) => select_level_id < DataOf(type).Current_Adventure_Id;

    /// <summary>Always one that exists: after the last level that is the last.</summary>
    public int GetCurrentAdventureId(int type) =>
        int.Clamp(DataOf(type).Current_Adventure_Id, DayAdventureConfig.Manager.GetFirstId(type), DayAdventureConfig.Manager.GetLastId(type));

    public bool ShowTypeAdventureReddot(int type) =>
        _initialized && DayAdventureTypeConfig.Get(type) is { } burrow && FuncUnlockManager.Instance.IsOpen((FunctionType)burrow.func_type) && !IsDone(type);

    public bool ShowDayAdventureReddot() => FuncUnlockManager.Instance.IsOpen(FunctionType.DAY_ADVENTURE) && _type_2_data_dic.Keys.Any(ShowTypeAdventureReddot);

    /// <summary>"Tries: 2/3"</summary>
    public string TriesText(int type) => Lang.Get("DAY_ADVENTURE_FIGHT_TIMES", "{times}", $"{GetRemainAdventureTimes(type)}/{GetAllAdventureTimes(type)}");

    public string VideosText(int type) => Lang.Get("DAY_ADVENTURE_AD_TIMES", "{times}", $"{GetRemainAdAdventureTimes(type)}/{AD_TIMES}");

    public void PullAdventureData(Action? success_callback) => GameService.ServerPost<List<MsgDayAdventure>?>(ServerApi.SERVER_API_DAY_ADVENTURE_PULL_DATA, null, list =>
    {
        _initialized = true;
        if (list is not null) _PullAdventureDataSucc(list);
        success_callback?.Invoke();
    });

    public void DayAdventureFight(int type)
    {
        var level_id = DataOf(type).Current_Adventure_Id;
        TADataSubmitUtils.SendBattleStart(level_id, FightUtils.FightModuleTypeToString(ModuleType.DAY_ADVENTURE));
        Post<MsgDayAdventureFightResult>(ServerApi.SERVER_API_DAY_ADVENTURE_FIGHT, new() { ["type"] = type, ["level_id"] = level_id }, OnFought);
    }

    /// <summary>The prize comes by push, and opens its dialog.</summary>
    public void DayAdventureSweep(int type, int level_id) =>
        Post<MsgDayAdventure>(ServerApi.SERVER_API_DAY_ADVENTURE_SWEEP, new() { ["type"] = type, ["level_id"] = level_id }, msg =>
        {
            Store(msg);
            ClientEventManager.Instance.Update(ClientEventDef.DAY_ADVENTURE_SWEEP);
        });

    public void AdAddTimes(int type) => Post<MsgDayAdventure>(ServerApi.SERVER_API_DAY_ADVENTURE_AD_ADD_TIMES, new() { ["type"] = type }, msg =>
    {
        Store(msg);
        ClientEventManager.Instance.Update(ClientEventDef.DAY_ADVENTURE_AD_ADD_TIMES, msg.adventure_type);
    });

    void Post<T>(string path, Dictionary<string, object?> fields, Action<T> take) => GameService.PostOnce(path, fields, take, OnFailure.CatchUp(SceneAction));

    AdventureData DataOf(int type) => _type_2_data_dic.GetValueOrDefault(type);

    void _PullAdventureDataSucc(List<MsgDayAdventure> list)
    {
        GameService.InsistNextDay(DAY_ADVENTURE_TRANSITION_PULL, SceneAction);
        foreach (var msg in list) Store(msg);
        ClientEventManager.Instance.Update(ClientEventDef.DAY_ADVENTURE_INFO_GET);
    }

    void OnFought(MsgDayAdventureFightResult msg)
    {
        Store(msg.msg_adventure);
        ClientEventManager.Instance.Update(ClientEventDef.DAY_ADVENTURE_FIGHT_RESULT, msg.msg_fight_report);
        if (msg.msg_fight_report is not { } report) return;
        TADataSubmitUtils.SendBattleFinish(msg.msg_adventure?.current_id ?? 0, report.result, report.GetRoundCount(0),
            FightUtils.FightModuleTypeToString(report.module_type));
    }

    void Store(MsgDayAdventure? msg)
    {
        if (msg is not null) _type_2_data_dic[msg.adventure_type] = new(msg.current_id, msg.adventured_times, msg.ad_add_times);
    }
}
