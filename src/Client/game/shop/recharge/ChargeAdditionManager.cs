/*
 * Keeps the state of the purchase bonus: group, turn and times, and a map of day prizes by id.
 * PullData replaces it from the server and passes the points on to ChargeNumManager; the claim
 * methods merge their smaller replies into it. State is stored before the matching update event is
 * raised, so listeners can read it from here. A claim that fails locally goes through Renew, which
 * is built on a new pull.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A prize for so many days with a purchase.</summary>
public sealed record ChargeAdditionInfo(int Id, bool Rewarded, bool Unlocked, long Progress, long Target);

/// <summary>The running turn of the purchase bonus: a free gift a day, and prizes for days with a purchase.</summary>
public sealed class ChargeAdditionManager : GameSingleton<ChargeAdditionManager>, IGameSingleton, IEnterSceneAction
{
    /// <summary>The prize may have come although the answer was lost.</summary>
    internal static readonly GameService.LocalFailCallBack Renew = OnFailure.CatchUp(() => Instance.PullData(null));

    /// <summary>
    /// Keeps the order of the server's list; a single update overwrites its entry without moving
    /// it.
    /// </summary>
    readonly OrderedDictionary<int, ChargeAdditionInfo> _info_map = [];

    /// <summary>
    /// Becomes true with the first pull's reply, even an empty one, and false again on Clear.
    /// </summary>
    public bool Is_Initialized { get; private set; }
    public int Group { get; private set; }
    public int Turn { get; private set; }
    public int Last_Reward_Time { get; private set; }
    public int Activity_Start_Time { get; private set; }

    public ChargeAdditionGroupConfig? Group_Config => ChargeAdditionGroupConfig.Get(Group);

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.CHARGE_ADDITION, 3, 0);

    public void SceneAction() => PullData(null);

    public bool IsReady() => Is_Initialized;

    public void Clear()
    {
        (Is_Initialized, Group, Turn, Last_Reward_Time, Activity_Start_Time) = (false, 0, 0, 0, 0);
        _info_map.Clear();
    }

    public IEnumerable<ChargeAdditionInfo> ForEachInfo() => _info_map.Values;

    public ChargeAdditionInfo? GetInfo(int id) => _info_map.GetValueOrDefault(id);

    /// <summary>
    /// Due when nothing was claimed yet (time 0) or the last claim fell on another day. Before the
    /// first pull the time is 0 as well, which is why ShowRedDot checks Is_Initialized first.
    /// </summary>
    public bool ShowDayRedDot() => Last_Reward_Time == 0 || TimeUtil.GetTimeOfDay(Last_Reward_Time) != TimeUtil.GetTimeOfToday();

    public bool ShowRedDot()
    {
        if (!Is_Initialized) return false;
        foreach (var (_, info) in _info_map)
            if (info is { Unlocked: true, Rewarded: false }) return true;
        return ShowDayRedDot();
    }

    /// <summary>
    /// The dialog opens from the callback, so it starts with the data of this pull.
    /// </summary>
    public void OpenUIDialog() => PullData(() => PopUpManager.Instance.LeadTo(ChargeAdditionUIDialog.Instance));

    /// <summary>Brings the points, too.</summary>
    public void PullData(Action? callback) => GameService.ServerPost<MsgUserChargeAdditionPull?>(ServerApi.SERVER_API_CHARGE_ADDITION_PULL_DATA, null, reply =>
    {
        Take(reply);
        Raise(ClientEventDef.CHARGE_ADDITION_PULLED);
        callback?.Invoke();
    });

    public void GetDayReward() => GameService.PostOnce<MsgUserChargeAdditionBase>(ServerApi.SERVER_API_CHARGE_ADDITION_GET_DAY_REWARD, null, reply =>
    {
        TakeClaimed(reply);
        Raise(ClientEventDef.CHARGE_ADDTION_UPDATE_DAY_REWARD);
    }, Renew);

    public void GetItemReward(int item_id) =>
        GameService.PostOnce<MsgUserChargeAdditionItem?>(ServerApi.SERVER_API_CHARGE_ADDITION_GET_ITEM_REWARD, new() { ["item_id"] = item_id }, reply =>
        {
            // The base data goes first, so a change of turn is announced before the prize is
            // updated.
            TakeClaimed(reply?.base_data);
            Unpack(reply?.item_info);
            // The reply's base data carries the time of the last daily claim, so the day gift is
            // redrawn too.
            Raise(ClientEventDef.CHARGE_ADDTION_UPDATE_DAY_REWARD);
            Raise(ClientEventDef.CHARGE_ADDTION_UPDATE_ITEM_REWARD);
        }, Renew);

    public void Unpack(MsgUserChargeAdditionBase? msg)
    {
        if (msg is not null) (Group, Turn, Last_Reward_Time, Activity_Start_Time) = (msg.group, msg.turn, msg.last_reward_time, msg.activity_start_time);
    }

    public void Unpack(MsgUserChargeAdditionInfoList? msg)
    {
        // The list replaces the whole map; a null list empties it.
        _info_map.Clear();
        foreach (var info in msg?.info_list ?? []) Keep(info);
    }

    public void Unpack(MsgUserChargeAdditionInfo? msg)
    {
        // Updates a prize that is already in the map and ignores an unknown id.
        if (msg is not null && _info_map.ContainsKey(msg.id)) Keep(msg);
    }

    internal void Take(MsgUserChargeAdditionPull? reply)
    {
        Is_Initialized = true;
        if (reply?.charge_addition is { } bonus)
        {
            Unpack(bonus.base_data);
            Unpack(bonus.info_list);
        }
        ChargeNumManager.Instance.Unpack(reply?.charge_num);
    }

    static void Raise(string event_key) => ClientEventManager.Instance.Update(event_key, null);

    void Keep(MsgUserChargeAdditionInfo msg) => _info_map[msg.id] = new(msg.id, msg.rewarded, msg.unlocked, msg.progress, msg.target);

    void TakeClaimed(MsgUserChargeAdditionBase? msg)
    {
        // Must run before Unpack overwrites Turn: with Turn 3 and a reply of turn 4 the dialog is
        // told to close, and then 4 is stored.
        if (msg is not null && msg.turn != Turn) Raise(ClientEventDef.CHARGE_ADDTION_CLOSE_DIALOG);
        Unpack(msg);
    }
}
