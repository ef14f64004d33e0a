/*
 * Models the calendar's events: each object pairs the server's message with its config row and
 * answers whether the event is open at the moment of asking. NewServerFactory picks the class, a
 * race when the row's act_type is RANK and the plain event otherwise. Tasks and ranking are
 * missing at first; FetchTaskData and GetRankList ask the server and unpack the reply before they
 * call back. Is_Open is worked out at each read, while _cur_open_state keeps the state last
 * noticed, which lets UpdateCurOpenState report a change.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>One event with its running or next week.</summary>
public class NewServerAct
{
    readonly bool _is_open;
    bool _cur_open_state;

    public NewServerAct(MsgNewServerAct msg, NewServerConfig config)
    {
        (Act_ID, Config, Start_Time, End_Time, _is_open) = (msg.act_id, config, msg.start_time, msg.end_time, msg.is_open);
        // Has to follow the assignment above, because Is_Open reads the config, the times and the
        // flag. The first UpdateCurOpenState then reports only what has changed since
        // construction.
        _cur_open_state = Is_Open;
    }

    public int Act_ID { get; }
    public NewServerActType Act_Type => (NewServerActType)Config.act_type;
    public NewServerConfig Config { get; }
    public int Start_Time { get; }

    /// <summary>Its last second.</summary>
    public int End_Time { get; }

    /// <summary>Null until its tasks have come.</summary>
    public NewServerActUserTask? Act_Task { get; private set; }
    public bool Show_Reddot { get; private set; }

    public bool Is_Open => _is_open && InOpenTime() && _IsOpenToUser();

    /// <summary>
    /// Both ends count: from 100 to 200 it is open at 100 and at 200, and closed at 201.
    /// </summary>
    public bool InOpenTime() => Start_Time <= TimeUtil.Now && TimeUtil.Now <= End_Time;

    public int GetLeftTime() => int.Max(0, End_Time - TimeUtil.Now);

    /// <summary>True when it has opened or closed since the last call.</summary>
    public bool UpdateCurOpenState() => _cur_open_state != (_cur_open_state = Is_Open);

    /// <summary>Patrol and well keep their badges themselves.</summary>
    public bool ShowRedDot() => Act_ID == (int)NewServerActId.ADVENTURE && (Act_Task?.CanGetReward() ?? Show_Reddot);

    /// <summary>
    /// Counts only while there is no Act_Task, since ShowRedDot asks the tasks first.
    /// </summary>
    public bool SetReddot(bool flag) => Show_Reddot = flag;

    public void FetchTaskData(Action? callback) =>
        GameService.ServerPost<MsgNewServerActUserTask>(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_DATA, new() { ["act_id"] = Act_ID }, reply =>
        {
            UnpackTaskData(reply);
            callback?.Invoke();
        });

    public void UnpackTaskData(MsgNewServerActUserTask msg)
    {
        (Act_Task ??= new(Act_ID)).Unpack(msg);
        Show_Reddot = Act_Task.CanGetReward();
    }

    /// <summary>
    /// A gate at or below NONE opens the event to everybody. A number that the enum does not define
    /// keeps it closed, and FuncUnlockManager is not asked.
    /// </summary>
    bool _IsOpenToUser() => (FunctionType)Config.function_unlock_type is var gate && (gate <= FunctionType.NONE || Enum.IsDefined(gate) && FuncUnlockManager.Instance.IsOpen(gate));
}

/// <summary>An event that is a race.</summary>
public sealed class NewServerActRank(MsgNewServerAct msg, NewServerConfig config) : NewServerAct(msg, config)
{
    public List<NewServerActUserRank> Rank_List { get; private set; } = [];

    /// <summary>Null until the list has come.</summary>
    public NewServerActUserRank? My_Rank_User { get; private set; }
    public List<NewServerActUserProvider> Top_Third_User { get; private set; } = [];

    public int My_Rank => My_Rank_User?.Rank ?? 0;
    /// <summary>
    /// Rank 0, which is none, gets the same text as a rank beyond the limit: the limit with a plus
    /// sign.
    /// </summary>
    public string My_Rank_Desc => My_Rank is >= 1 and <= GameConst.NEW_SERVER_ACT_RANK_LIMIT ? $"{My_Rank}" : $"{GameConst.NEW_SERVER_ACT_RANK_LIMIT}+";

    public void GetRankList(int rank_num, Action? success) =>
        GameService.ServerPost<MsgNewServerActRankData>(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_RANK_LIST, new() { ["act_id"] = Act_ID, ["rank_num"] = rank_num }, reply =>
        {
            _UnpackRankData(reply);
            success?.Invoke();
        });

    public long GetMyScore() => (NewServerActId)Act_ID switch
    {
        NewServerActId.ADVENTURE => AdventureManager.Instance.Last_Adventure,
        NewServerActId.PARTNER_ADVENTURE_RANK => UserMoneyManager.Instance.GetMoney(MoneyType.PartnerAdventureScore),
        _ => 0,
    };

    void _UnpackRankData(MsgNewServerActRankData data)
    {
        // The rank is the place in the list, so the server's order must be kept: the first entry
        // has i = 0 and gets rank 1.
        Rank_List = [.. (data.rank_list?.user_list ?? []).Select((x, i) => NewServerFactory.CreateRankUser(Act_ID, x, i + 1))];
        // Searches the list made just above. A player who is not in it gets an entry from the
        // local user, the live score and the server's my_rank, or 0 without a rank_list.
        My_Rank_User = Rank_List.FindLast(x => x.Uid == User.Instance.Uid) ?? NewServerFactory.CreateMyRankUser(Act_ID, GetMyScore(), data.rank_list?.my_rank ?? 0);
        // Pairs go by position, so the first look belongs to rank 1. Zip ends with the shorter
        // list: ten users and three looks give three figures.
        Top_Third_User = [.. Rank_List.Zip(data.provide_data, (user, look) => new NewServerActUserProvider(user, look))];
    }
}

public static class NewServerFactory
{
    /// <summary>Null for an event that this game does not know.</summary>
    public static NewServerAct? Create(MsgNewServerAct msg) => NewServerConfig.Get(msg.act_id) switch
    {
        null => null,
        { act_type: (int)NewServerActType.RANK } row => new NewServerActRank(msg, row),
        var row => new NewServerAct(msg, row),
    };

    public static NewServerActUserRank CreateRankUser(int act_id, MsgNewServerActUser msg, int rank) => new(act_id, msg.uid, msg.name, msg.level, msg.score, msg.fight_power, rank);

    public static NewServerActUserRank CreateMyRankUser(int act_id, long score, int rank) =>
        new(act_id, User.Instance.Uid, User.Instance.Name, User.Instance.Level, score, User.Instance.Fight_Power, rank);
}
