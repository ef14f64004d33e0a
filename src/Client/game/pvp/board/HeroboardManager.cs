/*
 * Holds the client's state of the hero board and sends the requests that renew it. Login info
 * brings only the prize or the standing, ShowHeroboard fetches the whole state and picks the
 * dialog, and fights and refreshes replace the parts they change. A waiting Heroboard_Reward goes
 * before the running season: it sets Shown_Rank, lights the red dot and leads to the settlement
 * dialog. Views learn of changes through ClientEventManager, so state is unpacked before an event
 * is sent.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The season of leagues: points and place, the rivals on offer, and last season's prize.</summary>
public sealed class HeroboardManager : GameSingleton<HeroboardManager>, IGameSingleton, IEnterSceneAction
{
    public bool Is_Initialized { get; private set; }
    public HeroboardSeason? Heroboard_Season { get; private set; }
    public HeroboardRank? Heroboard_Rank { get; private set; }
    public HeroboardRivals? Heroboard_Rivals { get; private set; }

    /// <summary>While it waits, the new season stays closed.</summary>
    public HeroboardReward? Heroboard_Reward { get; private set; }

    /// <summary>
    /// Null until the board has been opened without a waiting prize, or a fight has been recorded.
    /// </summary>
    public HeroboardRecentFight? Recent_Fight { get; set; }

    /// <summary>Of the running season, or of the next.</summary>
    public int Season_Start_Time { get; private set; }

    /// <summary>
    /// Set through UpdateEndTime, which takes only a time still to come, and put back to 0 by
    /// ClearSeason.
    /// </summary>
    public int Season_End_Time { get; private set; }

    /// <summary>Both are 0 until the board has been opened.</summary>
    public int My_Score { get; private set; }
    public int My_Section { get; private set; }

    /// <summary>The final place while its prize waits, else the present one.</summary>
    public int Shown_Rank => Heroboard_Reward?.Rank ?? Heroboard_Rank?.My_Rank ?? 0;

    /// <summary>Tells how long the board stays closed, when that is why it refuses.</summary>
    public static bool OnHeroboardIsClosed(ResultCode code, string message) =>
        Ladder.TellFailure(code, message, ResultCode.HeroboardIsClosed, TimeUtil.FormatTimeToLocalDDHHMMSS);

    /// <summary>
    /// Builds the failure handler shared by fights, refreshes and the season's posts. It hands
    /// Ladder.CatchUp a way to load the board anew, and then runs only once that load has
    /// succeeded.
    /// </summary>
    public static GameService.LocalFailCallBack ThenAnew(Action? then = null) =>
        Ladder.CatchUp(() => Instance.LookAgain(then), ResultCode.HeroboardIsClosed, OnHeroboardIsClosed);

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.HEROBOARD, 3, 0);
        ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, OnNextDay);
    }

    public void SceneAction() => GetLoginInfo();

    public bool IsReady() => Is_Initialized;

    public void Clear()
    {
        // Until login info arrives again, IsReady answers false and OnNextDay asks for nothing.
        Is_Initialized = false;
        ClearSeason();
    }

    /// <summary>
    /// Also called alone when the rank prize has been claimed: the season's data goes, but
    /// Is_Initialized stays true.
    /// </summary>
    public void ClearSeason()
    {
        (Heroboard_Season, Heroboard_Rank, Heroboard_Rivals, Heroboard_Reward, Recent_Fight) = (null, null, null, null, null);
        Season_Start_Time = Season_End_Time = My_Score = My_Section = 0;
    }

    public void UpdateEndTime(int end_time)
    {
        // A time already past is dropped and the old value stays. With Now at 1000, 900 changes
        // nothing and 1500 is taken.
        if (TimeUtil.Now < end_time) Season_End_Time = end_time;
    }

    public int GetDailyRankLeftTime() => WeekRank.GetDailyLeftTime(Season_End_Time);

    /// <summary>
    /// &amp;&amp; binds tighter than ||, so a waiting prize lights the dot by itself, while league
    /// prizes count only up to the season's last second. Both need the function to be unlocked.
    /// </summary>
    public bool HasRedDot() => FuncUnlockManager.Instance.IsOpen(FunctionType.HEROBOARD)
        && (Heroboard_Reward is not null || TimeUtil.Now <= Season_End_Time && HasSectionRewardRedDot());

    public bool HasSectionRewardRedDot() => Heroboard_Season?.HasSectionPrize(My_Score) == true;

    /// <summary>The day's prize comes by letter.</summary>
    public bool HasDayRewardRedDot() => false;

    /// <summary>
    /// Run on scene entry, on a new day and when a claim's answer was lost. It leaves score, league
    /// and rivals alone; those come with the full info.
    /// </summary>
    public void GetLoginInfo() => GameService.ServerPost<MsgUserHeroboardInfo>(ServerApi.SERVER_API_HEROBOARD_GET_LOGIN_INFO, null, msg =>
    {
        Is_Initialized = true;
        if (msg.user_reward is { } reward) (Heroboard_Reward ??= new()).Unpack(reward);
        else UnpackStanding(msg);
    });

    public void ShowHeroboard() => GameService.PostOnce<MsgUserHeroboardInfo>(ServerApi.SERVER_API_HEROBOARD_GET_INFO, null, msg =>
    {
        OnGetInfo(msg);
        // Sets before and after alike, so that Record at the next fight moves this standing into
        // the before fields.
        if (Heroboard_Reward is null) (Recent_Fight ??= new()).Init(My_Score, My_Section, Heroboard_Rank?.My_Rank ?? 0);
        // The prize is tested first, so a player with both a prize and rivals sees the settlement.
        // The main board opens only with at least one rival.
        PopUpManager.Instance.LeadTo(Heroboard_Reward is not null ? HeroBoardSettlementUIDialog.Instance
            : Heroboard_Rivals?.HasRivals == true ? HeroBoardUIDialog.Instance : HeroBoardNotEnoughUIDialog.Instance);
    }, (code, message) =>
    {
        // closed, and a prize would have opened it: its claim has counted, and only the answer was lost
        if (code == ResultCode.HeroboardIsClosed && Heroboard_Reward is not null) GetLoginInfo();
        return OnHeroboardIsClosed(code, message);
    });

    public void ShowRank()
    {
        // A waiting prize shows the list of its own season. With neither a prize nor a rank
        // object, nothing opens.
        if (Heroboard_Reward is { } past) past.ViewRank();
        else Heroboard_Rank?.ShowRank();
    }

    public void ShowRivals() => Heroboard_Rivals?.ShowRivals();

    public void FightUser(string defender_uid) => GameService.PostOnce<MsgHeroboardFight>(
        ServerApi.SERVER_API_HEROBOARD_FIGHT_USER, new() { ["defender_uid"] = defender_uid }, msg => OnFight(msg, defender_uid), ThenAnew());

    public void RefreshRivals() => GameService.PostOnce<MsgRefreshRivals>(ServerApi.SERVER_API_HEROBOARD_REFRESH_RIVALS, null, msg =>
    {
        Unpack(msg.user_season);
        (Heroboard_Rivals ??= new()).Unpack(msg.user_rivals);
        // Sent after both parts are unpacked, so that a listener finds the new rivals together
        // with the new Last_Rival_Time.
        ClientEventManager.Instance.Update(ClientEventDef.HEROBOARD_RIVALS_UPDATE);
    }, ThenAnew());

    /// <summary>The prize itself comes by push, and opens its dialog.</summary>
    public void GetRankReward()
    {
        // Once the prize is gone, another click sends nothing.
        if (Heroboard_Reward is null) return;
        GameService.PostOnce<MsgUserHeroboardInfo>(ServerApi.SERVER_API_HEROBOARD_GET_RANK_REWARD, null, msg =>
        {
            // This has to come before UnpackStanding, or it would wipe the rank and times just
            // received. Score, league and rivals stay empty until the full info is fetched again.
            ClearSeason();
            PopUpManager.Instance.RemovePopUp(typeof(HeroBoardSettlementUIDialog));
            UnpackStanding(msg);
        });
    }

    /// <summary>A season may be over, or begin.</summary>
    void OnNextDay(object? _)
    {
        // Before the first login info there is no standing to renew.
        if (Is_Initialized) GetLoginInfo();
    }

    /// <summary>The next fight's result counts from the last one that was seen.</summary>
    void LookAgain(Action? then) => GameService.ServerPost<MsgUserHeroboardInfo>(ServerApi.SERVER_API_HEROBOARD_GET_INFO, null, msg =>
    {
        // Unpacked first, so that the listeners and then both read the new state.
        OnGetInfo(msg);
        ClientEventManager.Instance.Update(ClientEventDef.HEROBOARD_UPDATE_FIGHT_INFO);
        then?.Invoke();
    });

    void OnGetInfo(MsgUserHeroboardInfo msg)
    {
        // Comes before the early return below, because the settlement dialog needs the season to
        // find unclaimed league prizes.
        Unpack(msg.user_season);
        if (msg.user_reward is { } reward)
        {
            (Heroboard_Reward ??= new()).Unpack(reward);
            // Rank, rivals, score and season times keep their former values while a prize waits.
            return;
        }
        Heroboard_Reward = null;
        (Heroboard_Rank ??= new()).Unpack(msg.all_rank);
        (Heroboard_Rivals ??= new()).Unpack(msg.user_rivals);
        (Season_Start_Time, My_Score, My_Section) = (msg.sesson_start_time, msg.user_score, msg.user_section);
        UpdateEndTime(msg.sesson_end_time);
        ClientEventManager.Instance.Update(ClientEventDef.HEROBOARD_UPDATE_REWARD);
    }

    void OnFight(MsgHeroboardFight msg, string defender_uid)
    {
        // Without a report nothing is replayed, and no part of the state changes.
        if (msg.fight_report is not { } report) return;
        Ladder.Replay("HEROBOARD", report, ThingFactory.ParseList(string.Join('|', msg.thing_array?.thing_param_list ?? [])));
        // The order counts. Unpacking the rank list may set My_Rank from the player's own row, and
        // msg.user_rank is written after it to have the last word. Record needs the new score and
        // league, so it follows them.
        Unpack(msg.user_season);
        (Heroboard_Rank ??= new()).Unpack(msg.all_rank);
        (Heroboard_Rivals ??= new()).Unpack(msg.user_rivals);
        (Heroboard_Rank.My_Rank, My_Score, My_Section) = (msg.user_rank, msg.user_score, msg.user_section);
        (Recent_Fight ??= new()).Record(My_Score, My_Section, msg.user_rank);
        ClientEventManager.Instance.Update(ClientEventDef.HEROBOARD_UPDATE_FIGHT_INFO);
        TADataSubmitUtils.SendHeroboardFightResult(report.result, defender_uid, My_Score, msg.user_rank);
    }

    /// <summary>All that the card shows.</summary>
    void UnpackStanding(MsgUserHeroboardInfo msg)
    {
        // Cleared before the event below, so that Shown_Rank already falls back to My_Rank when
        // listeners read it.
        Heroboard_Reward = null;
        ((Heroboard_Rank ??= new()).My_Rank, Season_Start_Time) = (msg.user_rank, msg.sesson_start_time);
        UpdateEndTime(msg.sesson_end_time);
        ClientEventManager.Instance.Update(ClientEventDef.HEROBOARD_UPDATE_REWARD);
    }

    void Unpack(MsgUserHeroboardSeason? msg)
    {
        // A message without a season keeps the present one. The object is filled again rather than
        // replaced, so references to it stay current until ClearSeason.
        if (msg is not null) (Heroboard_Season ??= new()).Unpack(msg);
    }
}
