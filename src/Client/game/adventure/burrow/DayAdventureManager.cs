/*
 * Holds the server's latest numbers for each burrow type and works out tries, videos, won levels
 * and red dots from them on demand. Pulls, fights, sweeps and videos go through the Burrows
 * mirror. Each answer is stored before its event is raised, so a listener that asks this manager
 * reads the new numbers. Initialize must run for the pull on entering a scene and the daily
 * renewal to be set up.
 */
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

    readonly Dictionary<int, AdventureData> _type_2_data_dic = [];

    /// <summary>
    /// Built on first use. Store replaces the entry of each type in the pulled list and leaves
    /// other entries alone.
    /// </summary>
    Mirror<List<MsgDayAdventure>> Burrows => field ??= new(ServerApi.SERVER_API_DAY_ADVENTURE_PULL_DATA, ClientEventDef.DAY_ADVENTURE_INFO_GET, x => x.ForEach(Store));

    readonly record struct AdventureData(int Current_Adventure_Id, int Adventured_Times, int Ad_Add_Times);

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.DAY_ADVENTURE, 3, 0);
        Burrows.RenewDaily();
    }

    public void SceneAction() => PullAdventureData(null);

    public bool IsReady() => Burrows.Is_Known;

    public void Clear()
    {
        // The two go together: IsReady rests on the mirror, the counts on the dictionary.
        Burrows.Forget();
        _type_2_data_dic.Clear();
    }

    /// <summary>
    /// A watched video raises the total and leaves the used tries alone. With 2 free tries, both
    /// used, 0 remain and CanAd holds; after the video the total is 3, 1 remains, and CanAd is
    /// false because AD_TIMES is used up.
    /// </summary>
    public int GetAllAdventureTimes(int type) => GameConst.DAY_ADVENTURE_TIMES + DataOf(type).Ad_Add_Times;

    public int GetRemainAdventureTimes(int type) => GetAllAdventureTimes(type) - DataOf(type).Adventured_Times;

    public int GetRemainAdAdventureTimes(int type) => AD_TIMES - DataOf(type).Ad_Add_Times;

    /// <summary>
    /// Counts only the types the server has reported, so it is 0 before the first answer.
    /// </summary>
    public int GetAllTypeAdventureTimes() => _type_2_data_dic.Keys.Sum(GetRemainAdventureTimes);

    public bool CanAdventure(int type) => GetRemainAdventureTimes(type) > 0;

    /// <summary>The video comes after the free tries.</summary>
    public bool CanAd(int type) => GetRemainAdAdventureTimes(type) > 0 && !CanAdventure(type);

    public bool IsDone(int type) => !CanAdventure(type) && !CanAd(type);

    /// <summary>
    /// Compares with the stored id, not the clamped one of GetCurrentAdventureId. If the last level
    /// is 10 and the stored id 11, level 10 is on display and counts as won, so it can be swept.
    /// </summary>
    public bool IsPass(int type, int select_level_id) => select_level_id < DataOf(type).Current_Adventure_Id;

    /// <summary>Always one that exists: after the last level that is the last.</summary>
    public int GetCurrentAdventureId(int type) =>
        int.Clamp(DataOf(type).Current_Adventure_Id, DayAdventureConfig.Manager.GetFirstId(type), DayAdventureConfig.Manager.GetLastId(type));

    /// <summary>
    /// IsReady has to be asked: a type without data reads as all zeros, which looks like a day with
    /// no try used and would light the dot too early.
    /// </summary>
    public bool ShowTypeAdventureReddot(int type) =>
        IsReady() && DayAdventureTypeConfig.Get(type) is { } burrow && FuncUnlockManager.Instance.IsOpen((FunctionType)burrow.func_type) && !IsDone(type);

    public bool ShowDayAdventureReddot() => FuncUnlockManager.Instance.IsOpen(FunctionType.DAY_ADVENTURE) && _type_2_data_dic.Keys.Any(ShowTypeAdventureReddot);

    /// <summary>"Tries: 2/3"</summary>
    public string TriesText(int type) => Lang.Get("DAY_ADVENTURE_FIGHT_TIMES", "{times}", $"{GetRemainAdventureTimes(type)}/{GetAllAdventureTimes(type)}");

    public string VideosText(int type) => Lang.Get("DAY_ADVENTURE_AD_TIMES", "{times}", $"{GetRemainAdAdventureTimes(type)}/{AD_TIMES}");

    public void PullAdventureData(Action? success_callback) => Burrows.Pull(success_callback);

    public void DayAdventureFight(int type)
    {
        var level_id = DataOf(type).Current_Adventure_Id;
        TADataSubmitUtils.SendBattleStart(level_id, FightUtils.FightModuleTypeToString(ModuleType.DAY_ADVENTURE));
        Burrows.Ask<MsgDayAdventureFightResult>(ServerApi.SERVER_API_DAY_ADVENTURE_FIGHT, new() { ["type"] = type, ["level_id"] = level_id }, OnFought);
    }

    /// <summary>The prize comes by push, and opens its dialog.</summary>
    public void DayAdventureSweep(int type, int level_id) =>
        Burrows.Ask<MsgDayAdventure>(ServerApi.SERVER_API_DAY_ADVENTURE_SWEEP, new() { ["type"] = type, ["level_id"] = level_id }, msg =>
        {
            Store(msg);
            ClientEventManager.Instance.Update(ClientEventDef.DAY_ADVENTURE_SWEEP);
        });

    public void AdAddTimes(int type) => Burrows.Ask<MsgDayAdventure>(ServerApi.SERVER_API_DAY_ADVENTURE_AD_ADD_TIMES, new() { ["type"] = type }, msg =>
    {
        Store(msg);
        ClientEventManager.Instance.Update(ClientEventDef.DAY_ADVENTURE_AD_ADD_TIMES, msg.adventure_type);
    });

    /// <summary>
    /// An unknown type gives a struct of zeros, so callers need no null check.
    /// </summary>
    AdventureData DataOf(int type) => _type_2_data_dic.GetValueOrDefault(type);

    void OnFought(MsgDayAdventureFightResult msg)
    {
        Store(msg.msg_adventure);
        // Raised even when there is no report, with null as its argument; only the battle
        // statistics below need one.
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
