/*
 * Keeps the player's arena state and fetches it from the server. SceneAction loads it on entering
 * the scene, or waits until the player reaches the required level. An info answer with an
 * unclaimed prize stores just that prize; otherwise it stores the season and its end time. The end
 * time sets a timer that asks again when the week is over and closes its dialogs. Dialogs read the
 * state from here and learn of changes through client events.
 */
using System;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The weekly ladder in a group of thirty: the season, the list, the tickets, and last week's prize.</summary>
public sealed class ArenaManager : GameSingleton<ArenaManager>, IGameSingleton, IEnterSceneAction
{
    public const string ARENA_SEASON_END = "ARENA_SEASON_END";

    /// <summary>
    /// When the group list last came with an info answer. ShowArena reads it to decide whether that
    /// list may be shown without asking again; the login answer does not touch it.
    /// </summary>
    int _last_refresh_time;

    public ArenaSeason? Arena_Season { get; private set; }
    public ArenaRank? Arena_Rank { get; private set; }

    /// <summary>While it waits, the new week stays closed.</summary>
    public ArenaReward? Arena_Reward { get; private set; }

    /// <summary>
    /// On the same clock as TimeUtil.Now, and 0 until a running week has been unpacked.
    /// </summary>
    public int End_Time { get; private set; }
    public bool Is_Initialized { get; private set; }

    static bool IsOldEnough => User.Instance.Level >= GameConst.ARENA_ENTER_LEVEL;

    /// <summary>Tells how long the arena stays closed, when that is why it refuses.</summary>
    public static bool OnArenaIsClosed(ResultCode code, string message) =>
        Ladder.TellFailure(code, message, ResultCode.ArenaIsClosed, TimeUtil.FormatTimeToLocalHHMMSS);

    /// <summary>
    /// The failure handler for fights and purchases: it gives Ladder a fresh GetInfo to run, and
    /// the message for a closed arena.
    /// </summary>
    public static GameService.LocalFailCallBack ThenAnew => Ladder.CatchUp(Instance.GetInfo, ResultCode.ArenaIsClosed, OnArenaIsClosed);

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.ARENA, 3, 0);

    public void SceneAction()
    {
        if (IsOldEnough) GetLoginInfo();
        else
        {
            ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_LEVEL, OnLevel);
            // Below the level there is nothing to load, so it is ready at once; OnLevel fetches
            // the arena later.
            Is_Initialized = true;
        }
    }

    public bool IsReady() => Is_Initialized;

    public void Clear()
    {
        (Is_Initialized, _last_refresh_time, End_Time, Arena_Season, Arena_Rank, Arena_Reward) = (false, 0, 0, null, null, null);
        // The listener and the timer do not go away with the fields. Left in place, they would ask
        // the server on behalf of a state that has been cleared.
        ClientEventManager.Instance.Detach(ClientEventDef.UPDATE_USER_LEVEL, OnLevel);
        Scheduler.Instance?.Remove(ARENA_SEASON_END);
    }

    public int GetArenaTicket() => (int)UserMoneyManager.Instance.GetMoney(MoneyType.ArenaTicket);

    /// <summary>Tickets that come back by themselves stop here.</summary>
    public int GetMaxTicketCount() => GameConst.ARENA_MAX_CHALLENGE_TICKET
        + (CardPrivilegeManager.Instance.IsMonthCard() ? GameConst.MONTH_CARD_ADD_ARENA_MAX_CHALLENGE_TICKET : 0)
        + (CardPrivilegeManager.Instance.IsYearCard() ? GameConst.YEAR_CARD_ADD_ARENA_MAX_CHALLENGE_TICKET : 0);

    public string GetTicketText() => $"{GetArenaTicket()} / {GetMaxTicketCount()}";

    /// <summary>Without a ticket it tells where to get one.</summary>
    public bool CheckArenaTicke()
    {
        if (GetArenaTicket() > 0) return true;
        ThingUtils.ShowGetWay(MoneyType.ArenaTicket);
        return false;
    }

    /// <summary>
    /// A waiting prize lights the badge even without tickets.
    /// </summary>
    public bool HasRedDot() => FuncUnlockManager.Instance.IsOpen(FunctionType.ARENA) && (Arena_Reward is not null || GetArenaTicket() > 0);

    /// <summary>
    /// Turns negative once the end has passed, until a later end time is accepted.
    /// </summary>
    public int GetSeasonLeftTime() => End_Time - TimeUtil.Now;

    public int GetDailyRankLeftTime() => WeekRank.GetDailyLeftTime(End_Time);

    public void ShowArena()
    {
        // Below the level there is only a notice. A list that is held and still fresh opens at
        // once, and anything else is fetched first.
        if (!IsOldEnough) Prompt.AutoAlert(Lang.Get("ARENA_ENTER_LEVEL_NOT_REACH"));
        else if (Arena_Rank is not null && WeekRank.IsFresh(_last_refresh_time)) PopUpManager.Instance.AddPopUp(ArenaUIDialog.Instance);
        else GameService.PostOnce<MsgUserArenaInfo>(ServerApi.SERVER_API_ARENA_GET_INFO, null, msg =>
        {
            // Must run before the dialog is chosen, because it settles whether a prize is waiting.
            OnGetInfo(msg);
            PopUpManager.Instance.LeadTo(Arena_Reward is null ? ArenaUIDialog.Instance : ArenaRewardUIDialog.Instance);
        }, OnArenaIsClosed);
    }

    public void FightUser(string defender_uid) => GameService.PostOnce<MsgArenaFight>(
        ServerApi.SERVER_API_ARENA_FIGHT_USER, new() { ["defender_uid"] = defender_uid }, msg => OnFight(msg, defender_uid), ThenAnew);

    /// <summary>The prize itself comes by push, and opens its dialog.</summary>
    public void GetRankReward()
    {
        if (Arena_Reward is null) return;
        // The answer empties season, rank and prize together. Without a rank the shortcut in
        // ShowArena fails, so the next visit fetches the new week.
        GameService.PostOnce<int>(ServerApi.SERVER_API_ARENA_GET_RANK_REWARD, null, _ =>
        {
            (Arena_Season, Arena_Rank, Arena_Reward) = (null, null, null);
            PopUpManager.Instance.RemovePopUp(typeof(ArenaRewardUIDialog));
        });
    }

    /// <summary>
    /// Used on entering the scene and at the season's end. Unlike GetInfo it leaves the group list
    /// alone and raises no events.
    /// </summary>
    void GetLoginInfo() => GameService.ServerPost<MsgUserArenaInfo>(ServerApi.SERVER_API_ARENA_GET_LOGIN_INFO, null, msg =>
    {
        // For a player of sufficient level only the answer sets this, so a failed request does not
        // make IsReady true.
        Is_Initialized = true;
        Unpack(msg);
    });

    void OnLevel(object? _)
    {
        if (!IsOldEnough) return;
        // Detached before asking, so that further levels do not fetch the arena again.
        ClientEventManager.Instance.Detach(ClientEventDef.UPDATE_USER_LEVEL, OnLevel);
        GetInfo();
    }

    void GetInfo() => GameService.ServerPost<MsgUserArenaInfo>(ServerApi.SERVER_API_ARENA_GET_INFO, null, OnGetInfo);

    void OnGetInfo(MsgUserArenaInfo msg)
    {
        Unpack(msg);
        // With a prize waiting the new week is closed: its dialogs go, and neither the group list
        // nor its refresh time is updated.
        if (msg.arena_reward is not null)
        {
            CloseDialogs();
            return;
        }
        (Arena_Rank ??= new()).Unpack(msg.arena_group);
        _last_refresh_time = TimeUtil.Now;
        // Raised only after the season and list are stored, since listeners read them from this
        // manager.
        ClientEventManager.Instance.Update(ClientEventDef.ARENA_USER_SEASON_UPDATE);
        ClientEventManager.Instance.Update(ClientEventDef.ARENA_RANK_UPDATE);
    }

    void OnFight(MsgArenaFight msg, string defender_uid)
    {
        // Without a report there is nothing to replay, and neither state nor listeners are
        // touched.
        if (msg.fight_report is not { } report) return;
        TADataSubmitUtils.SendArenaResult(report.result, defender_uid);
        Ladder.Replay("ARENA", report, ArenaFightRewardConfig.Manager.GetRewardsByRank(msg.defender_rank));
        var has_won = report.result == FightResult.WIN;
        // Only a win takes over the season and places from the answer; after a loss the held ones
        // stay.
        if (has_won)
        {
            Unpack(msg.user_season);
            (Arena_Rank ??= new()).Unpack(msg.arena_group);
        }
        // Comes after the unpacking, so that the open dialog redraws with the new places.
        ClientEventManager.Instance.Update(has_won ? ClientEventDef.ARENA_WIN_USER : ClientEventDef.ARENA_FAIL_USER);
    }

    void Unpack(MsgUserArenaInfo msg)
    {
        // A prize leaves End_Time and the season as they were.
        if (msg.arena_reward is { } reward) (Arena_Reward ??= new()).Unpack(reward);
        else
        {
            // held only after a claim whose answer was lost
            Arena_Reward = null;
            UpdateEndTime(msg.end_time);
            Unpack(msg.user_season);
        }
    }

    void Unpack(MsgUserArenaSeason? msg)
    {
        // A message without a season keeps the one already held.
        if (msg is not null) (Arena_Season ??= new()).Unpack(msg);
    }

    /// <summary>Each client waits a little longer, so that not all ask in the same second.</summary>
    void UpdateEndTime(int end_time)
    {
        // An end that has already passed is ignored, and the earlier End_Time and timer stay.
        if (TimeUtil.Now >= end_time) return;
        End_Time = end_time;
        // The timer is known by this one key, so the old one is removed before a new one is
        // registered.
        Scheduler.Instance?.Remove(ARENA_SEASON_END);
        // With 100 left and a draw of 20 it fires after 120. The draw is at least 5, so the
        // request falls after the end and not right on it.
        Scheduler.Instance?.RegisterOnce(ARENA_SEASON_END, OnSeasonEnd, GetSeasonLeftTime() + Rng.Dice.Next(5, 60));
    }

    void OnSeasonEnd()
    {
        // The answer brings either last week's prize or the next end time, which sets this timer
        // again.
        GameService.Insist(GetLoginInfo);
        CloseDialogs();
    }

    /// <summary>Those of the week that is over.</summary>
    static void CloseDialogs()
    {
        // ArenaRewardUIDialog is not among them, so a prize already on the screen stays open.
        Type[] dialogs = [typeof(ArenaUIDialog), typeof(ArenaRankLogUIDialog), typeof(ArenaRankAwardUIDialog), typeof(ArenaBuyTimesUIDialog)];
        foreach (var dialog in dialogs) PopUpManager.Instance.RemovePopUp(dialog);
    }
}
