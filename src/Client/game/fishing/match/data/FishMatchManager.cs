/*
 * Holds the state of the match for its dialogs and casts, filled from server replies.
 * UnpackMatchData takes in a full reply: it notices a new season, unpacks the parts in order and
 * opens the match scene again if it stood open. The entry and main dialogs go through OpenFresh,
 * which fetches first when the last such fetch is too old; the ranking is asked for each time.
 * CheckReward asks again after a match until there is something new.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The day's fishing match as the server tells it. Its data first comes with that of fishing.</summary>
public sealed partial class FishMatchManager : GameSingleton<FishMatchManager>, IGameSingleton
{
    const float FETCH_DATA_DURATION = 300;
    const int CHECK_PAUSE = 3;

    /// <summary>
    /// 0 stands for never, so the first opening fetches and the first check is not held back.
    /// </summary>
    int _last_fetch_data_time, _last_check_time;
    /// <summary>
    /// True while a check is under way. Success and failure both have to clear it, or no further
    /// check would be sent.
    /// </summary>
    bool _On_Checking_Reawrd;

    public bool Is_Match_Open { get; private set; } = true;
    public FishMatchModel Match_Model { get; } = new();
    public FishMatchSeason Match_Season { get; } = new();
    public FishMatchReward Match_Reward { get; } = new();
    public FishMatchHook Match_Hook { get; } = new();
    public FishWeather Match_Weather { get; } = new();
    /// <summary>0 without one.</summary>
    public int My_Rank { get; private set; }

    /// <summary>
    /// Without a known project the first match pool is used, so that list must not be empty.
    /// </summary>
    public int Pool_Id => FishMatchProjectConfig.Get(Match_Season.Project_ID)?.pool_id ?? FishPoolConfigManager.Instance.Fish_Match_Pool_List[0].id;
    /// <summary>Soup brings no casts back here, so the pond's advice would mislead.</summary>
    public string Why_No_Cast => Match_Season.Is_Sesason_Open ? Lang.Get("FISH_MATCH_NO_CASTS") : Lang.Get("FISH_MATCH_OVER");
    public string My_Rank_Desc => _GetRankDesc();
    public string Project_Desc => Lang.Get("FISH_MATCH_PROJECT", "{project}", Match_Model.Match_Project?.GetProjectName() ?? "");
    public string My_Score_Desc => Lang.Get("FISH_MATCH_SCORE", "{score}", ScoreToWeightDesc(Match_Model.Score));

    public void Clear()
    {
        Match_Model.Reset();
        Match_Season.Unpack(new());
        Match_Reward.Unpack(new());
        (My_Rank, _On_Checking_Reawrd, _last_fetch_data_time, _last_check_time) = (0, false, 0, 0);
    }

    public bool IsOpen() => FuncUnlockManager.Instance.IsOpen(FunctionType.FISH);

    /// <summary>
    /// A waiting prize comes before the way in, even if a match is already open.
    /// </summary>
    public bool ShowEntry() => !ShowEntryReward() && Match_Season.Season_State != FishMatchStateType.CLOSE;

    public bool ShowEntryReward() => Match_Reward.HaveReward();

    /// <summary>
    /// Gives "0" for any score while the project is unknown.
    /// </summary>
    public string ScoreToWeightDesc(long score) => Match_Model.Match_Project?.ScoreDesc(score) ?? "0";

    public void OpenEntryUIDialog() => OpenFresh(() => FishMatchUIDialog.Instance);

    public void OpenMainUIDialog() => OpenFresh(() => FishMatchMainUIDialog.Instance);

    public void OpenRankUIDialog() => GetRankList(reply => PopUpManager.Instance.LeadTo(FishMatchRankUIDialog.Instance, reply), null);

    /// <summary>Once the match is over, asks until its prize or the next match is known.</summary>
    public void CheckReward()
    {
        // UpdateView of the entry may call this often; the pause spaces the requests. After a
        // check at 100 the next can go out at 103.
        if (_On_Checking_Reawrd || !Match_Season.IsLastSeason() || Match_Reward.HaveReward() || TimeUtil.Now < _last_check_time + CHECK_PAUSE) return;
        (_On_Checking_Reawrd, _last_check_time) = (true, TimeUtil.Now);
        FetchMatchData(EndCheck, EndCheck);
    }

    public void FetchMatchData(Action? succ, Action? fail) => GameService.ServerPost<MsgFishMatchMain?>(ServerApi.SERVER_API_FISH_MATCH_FETCH_DATA, null, reply =>
    {
        UnpackMatchData(reply?.match_data);
        // Must follow the unpacking, which sets the rank to 0 for a new season. A reply without a
        // rank leaves the present value.
        My_Rank = reply?.rank ?? My_Rank;
        succ?.Invoke();
    }, OnFailure.Quietly(fail));

    public void GetRankList(Action<MsgFishMatchRank>? succ, Action? fail) =>
        GameService.PostOnce<MsgFishMatchRank>(ServerApi.SERVER_API_MATCH_FISH_GET_RANK, new() { ["season_id"] = Match_Season.Season_Id }, reply =>
        {
            var own = reply.rank_list.FindLastIndex(x => x.uid == User.Instance.Uid);
            // Index 4 means place 5. A list of another season, or one without the player, leaves
            // the rank as it is; the season may have changed while the request was under way.
            if (reply.season_id == Match_Season.Season_Id && own >= 0) My_Rank = own + 1;
            succ?.Invoke(reply);
        }, OnFailure.Quietly(fail));

    public void GiveMatchReward(Action? succ, Action? fail)
    {
        // Kept for the tracking, as the reply overwrites Match_Reward.
        var rank = Match_Reward.Rank;
        GameService.PostOnce<MsgFishMatchData>(ServerApi.SERVER_API_FISH_MATCH_GIVE_REWARD, null, reply =>
        {
            UnpackMatchData(reply);
            TADataSubmitUtils.SendFishMatchReward(rank);
            succ?.Invoke();
        }, OnFailure.CatchUp(() => FetchMatchData(() =>
        {
            // A claim may have reached the server although its answer failed. If the fresh data
            // shows no prize, it counts as done.
            if (!Match_Reward.HaveReward()) succ?.Invoke();
        }, null), fail));
    }

    /// <summary>The season comes before the standing, which takes its project from it.</summary>
    public void UnpackMatchData(MsgFishMatchData? msg)
    {
        if (msg is null) return;
        Is_Match_Open = msg.is_match_open;
        // Has to compare ids before the next line overwrites the old one; the result is kept for
        // the reopening at the end.
        var is_new_season = _CheckSwitchSeason(msg.match_season);
        Match_Season.Unpack(msg.match_season);
        Match_Model.Unpack(msg.match_model);
        Match_Reward.Unpack(msg.match_reward);
        Match_Hook.Unpack(msg.match_hook);
        _UnpackMatchWeather(msg.match_weather);
        FishManager.Instance.UnpackFishOprList(msg.fish_opr_list);
        if (is_new_season && FishFieldManager.Standing is { } field && field.IsSceneOpen(FishSceneType.FishMatch))
            field.Open(FishSceneType.FishMatch, FishFieldManager.KEEP_DEPTH);
    }

    /// <summary>A jetty that is open at midnight goes on with the next match, when all of that is known.</summary>
    bool _CheckSwitchSeason(MsgUserFishMatchSeason? season)
    {
        if (season is null || season.season_id == Match_Season.Season_Id) return false;
        // A rank belongs to one season. The new one follows from FetchMatchData, a commit or the
        // ranking.
        My_Rank = 0;
        FishFieldManager.Standing?.Stop(FishSceneType.FishMatch);
        return true;
    }

    /// <summary>
    /// Three cases: a known rank gives its text; without one, a player who has joined gets the
    /// limit with a plus, such as 100+ for a limit of 100; the others get the text for none.
    /// </summary>
    string _GetRankDesc() => Lang.Get("FISH_MATCH_MY_RANK", "{rank}",
        My_Rank >= 1 ? RankRow.GetRankText(My_Rank) : Match_Model.HadJoinMatch() ? $"{FishMatchConst.FISH_MATCH_RANK_LIMIT}+" : Lang.Get("FISH_MATCH_NONE"));

    void EndCheck() => _On_Checking_Reawrd = false;

    void OpenFresh(Func<UIDialog?> dialog)
    {
        // After a fetch at 1000, an opening at 1299 uses the data at hand and one at 1300 fetches
        // again.
        if (TimeUtil.Now - _last_fetch_data_time < FETCH_DATA_DURATION)
        {
            Open();
            return;
        }
        // Set before the answer comes, so that a second click meanwhile does not send another
        // request.
        _last_fetch_data_time = TimeUtil.Now;
        FetchMatchData(Open, null);

        // The dialog is passed as a function, so its instance is looked up only now, after any
        // fetch.
        void Open() => PopUpManager.Instance.LeadTo(dialog());
    }
}
