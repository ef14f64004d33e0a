/*
 * Runs a player's part in the daily match, from the cast to the prize. Begin puts a line into
 * MatchRod, Finish lets Bite decide it, and WeighIn sells the fish and adds it to the day's score
 * and the ranking. FishAlone does the first two in one request. MatchDay starts afresh each day
 * while MatchRod stays, so a fish from an earlier day is sold without scoring before the match is
 * shown or a new cast begins. A prize that is held replaces today's standing in the answers and
 * bars new casts until Claim.
 */
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The daily match: twenty casts on a line of its own. A prize that waits bars the next one.</summary>
static class FishingMatch
{
    sealed class MatchDay : PeriodState
    {
        public int Casts { get; set; }
        public int Last_Cast { get; set; }
        /// <summary>
        /// The sum of the fish weighed in today, kept here so that WeighIn can pass the new total
        /// to the ranking.
        /// </summary>
        public long Score { get; set; }
    }

    /// <summary>It outlasts the day: a line that is out may always be finished.</summary>
    sealed class MatchRod
    {
        public FishingLine Line { get; set; } = new();
    }

    /// <summary>
    /// A type of its own, by which Weather.Today is asked for the match's forecast.
    /// </summary>
    sealed class MatchForecast : Forecast;

    /// <summary>While a prize waits, the match that it belongs to.</summary>
    public static MsgFishMatchData Describe(Player player)
    {
        // Must come before the line is described, or the answer would still show a fish from an
        // earlier day.
        SellLeftover(player);
        var past = Held(player);
        return new()
        {
            is_match_open = player.Has(FunctionType.FISH),
            match_season = new MatchSeason(past?.Ranking.Season ?? Period.Today).Describe(),
            match_model = DescribeStanding(player, past),
            match_reward = new() { season_id = past?.Ranking.Season.First_Day ?? 0, rank = past?.Rank ?? 0 },
            match_hook = DescribeLine(player),
            match_weather = FetchWeather(player),
            fish_opr_list = Pools.DescribeSpots(player),
        };
    }

    [Answers(ServerApi.SERVER_API_FISH_MATCH_FETCH_DATA)]
    static MsgFishMatchMain Fetch(Player player) => new() { match_data = Describe(player), rank = RankOf(player) };

    /// <summary>
    /// The initialisers run in the order written, so Begin must stay first: the others describe
    /// what it has changed.
    /// </summary>
    [Answers(ServerApi.SERVER_API_FISH_MATCH_FISH_START, Needs = FunctionType.FISH)]
    static MsgUserFishMatchStartResult Start(Player player) =>
        new() { state = Begin(player), match_hook = DescribeLine(player), fish_match = DescribeStanding(player, Held(player)), bait_info = DescribeBait(player) };

    [Answers(ServerApi.SERVER_API_FISH_MATCH_FISH_OVER, Needs = FunctionType.FISH)]
    static MsgUserFishMatchOverResult Stop(Player player, Form form)
    {
        var (line, stop) = (LineOf(player), Bite.StopOf(form));
        // Only a line that is still out is decided. A repeated request gets the stored result and
        // cannot try another stop; a line without a result gives the error state.
        if (line.State == FishHookState.FISH_START) Finish(player, stop);
        var state = line.Result == FishResultState.NONE ? FishOverState.POWER_HOOK_STATE_ERROR : FishOverState.SUCC;
        return new() { state = state, result_state = line.Result, match_hook = DescribeLine(player), fish_opr = DescribeSpot(player) };
    }

    [Answers(ServerApi.SERVER_API_MATCH_FISH_AUTO_FISH, Needs = FunctionType.FISH)]
    static MsgUserMatchAutoFishResult FishAlone(Player player)
    {
        Casts.MustFishAlone(player);
        var state = Begin(player);
        // Begin also succeeds when a line was already out, so this finishes that one without using
        // another cast.
        if (state == FishStartState.SUCC) Finish(player, Bite.AnyStop());
        return new()
        {
            state = state,
            result_state = LineOf(player).Result,
            match_hook = DescribeLine(player),
            fish_match = DescribeStanding(player, Held(player)),
            bait_info = DescribeBait(player),
            fish_opr = DescribeSpot(player),
        };
    }

    [Answers(ServerApi.SERVER_API_MATCH_FISH_COMMIT, Needs = FunctionType.FISH)]
    static MsgUserMatchCommit WeighIn(Player player)
    {
        var (season, day) = (MatchSeason.Today, DayOf(player));
        // Sell stands first, so the shells are paid even when the fish no longer scores. It scores
        // only if it was cast today and the match is still open; the new total is then stored in
        // the day and handed to the ranking in one go.
        if (Sell(player) is { } line && line.Time >= season.Day.Start && season.Is_Open) MatchField.Today(player).Set(player, day.Score = season.Add(day.Score, line));
        return new() { match_hook = DescribeLine(player), fish_match = DescribeStanding(player, Held(player)), rank = RankOf(player) };
    }

    /// <summary>The list of the match that he is shown, whichever he names: the answer says which it is.</summary>
    [Answers(ServerApi.SERVER_API_MATCH_FISH_GET_RANK, Needs = FunctionType.FISH)]
    static MsgFishMatchRank List(Player player)
    {
        // While a prize is held this is the list of that past match, otherwise today's.
        var list = Held(player)?.Ranking ?? MatchField.Today(player);
        var rows = list.Lines(FishMatchConst.FISH_MATCH_RANK_LIMIT, list);
        return new() { season_id = list.Season.First_Day, rank_list = rows.ConvertAll(x => new MsgFishMatchRankUser { uid = x.uid, name = x.name, level = x.level, score = x.score }) };
    }

    [Answers(ServerApi.SERVER_API_FISH_MATCH_GIVE_REWARD, Needs = FunctionType.FISH)]
    static MsgFishMatchData Claim(Player player)
    {
        if (WeekRace.Claim(player, MatchField.RANKING, MatchPrizeRow.All, ReasonId.FISH_MATCH_RANK_REWARD) is null) throw new ResultCodeException(ResultCode.FishMatchRankRewardInvalid);
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_FISH_MATCH_FETCH_WEATHER)]
    static MsgUserFishWeather FetchWeather(Player player) => Weather.Today<MatchForecast>(player).Describe();

    [Answers(ServerApi.SERVER_API_FISH_MATCH_REFRESH_WEATHER, Needs = FunctionType.FISH)]
    static MsgUserFishWeather BuyWeather(Player player)
    {
        // The same bar as for a cast, checked before Weather.Change: no new weather while a prize
        // waits or the match is closed.
        MustBeRunning(player);
        return Weather.Change(player, Weather.Today<MatchForecast>(player));
    }

    static FishStartState Begin(Player player)
    {
        // Otherwise a fish caught on an earlier day would end in the error below.
        SellLeftover(player);
        var (rod, day, angler) = (player.State<MatchRod>(), DayOf(player), player.State<AnglerState>());
        // A start that is asked again gets the same line and uses no cast. This comes before
        // MustBeRunning, so a line that is out is still answered after the match has closed.
        if (rod.Line.State == FishHookState.FISH_START) return FishStartState.SUCC;
        // The caught fish must be weighed in first, as the next throw would replace it.
        if (rod.Line.State == FishHookState.FISH_FINISH) return FishStartState.POWER_HOOK_STATE_ERROR;
        MustBeRunning(player);
        if (day.Casts >= MatchSeason.CASTS) return FishStartState.POWER_NOT_ENOUGH;

        // with his first cast he has a place: the client asks for the prize of whoever has fished until it gets one
        if (day.Casts++ == 0) MatchField.Today(player).Set(player, 0);
        (rod.Line, day.Last_Cast) = (Casts.Throw(player, MatchSeason.Today.Project.pool_id), Clock.Now);
        // The throw may leave another bait chosen than the one now on the line; then the player's
        // data is sent again.
        if (rod.Line.Bait != angler.Bait) FishingPower.Tell(player);
        return FishStartState.SUCC;
    }

    static void Finish(Player player, CursorColorType stop)
    {
        var line = LineOf(player);
        Bite.Decide(player, line, stop, Weather.Today<MatchForecast>(player));
        // A fish that got away is not counted as a catch.
        if (line.Result == FishResultState.SUCC) Casts.CountCatch(player, line);
    }

    /// <summary>The line as it was; null when no fish hangs on it.</summary>
    static FishingLine? Sell(Player player)
    {
        if (LineOf(player) is not { State: FishHookState.FISH_FINISH } line) return null;
        // The rod is cleared before the shells are given, so the same fish cannot be sold again.
        // The caller still gets the old line, whose time and weight it needs for the score.
        player.State<MatchRod>().Line = new();
        player.Give([Thing.Of(MoneyType.FishShell, line.Price)], ReasonId.FISH_MATCH_SELL_HOOK_FISH);
        return line;
    }

    static void SellLeftover(Player player)
    {
        // Only the time is checked here; a line that is still out is left alone, because Sell
        // takes nothing but a finished one.
        if (LineOf(player).Time < Period.Today.Start) Sell(player);
    }

    /// <summary>
    /// Throws unless a new cast may begin. A waiting prize is reported first, even when the match
    /// is closed as well.
    /// </summary>
    static void MustBeRunning(Player player)
    {
        if (Held(player) != null) throw new ResultCodeException(ResultCode.FishMatchHaveReward);
        if (!MatchSeason.Today.Is_Open) throw new ResultCodeException(ResultCode.FishMatchIsNotOpen);
    }

    static Place? Held(Player player) => Ranking.Held(player, MatchField.RANKING);

    static MatchDay DayOf(Player player) => player.State<MatchDay>(Period.Today);

    static FishingLine LineOf(Player player) => player.State<MatchRod>().Line;

    /// <summary>
    /// A held prize gives the rank of its own match. Without one, today's ranking is asked only
    /// after a first cast, since Begin enters the player there; otherwise the rank is 0.
    /// </summary>
    static int RankOf(Player player) => (Held(player) ?? (DayOf(player).Casts > 0 ? MatchField.Today(player).PlaceOf(player) : null))?.Rank ?? 0;

    static MsgUserFishMatch DescribeStanding(Player player, Place? past)
    {
        // For a past match the power is left unset, and the start of that match stands in for both
        // times.
        if (past != null) return new() { score = past.Score, last_fish_time = past.Ranking.Season.Start, power_refresh_day = past.Ranking.Season.Start };
        var day = DayOf(player);
        // Power is what is left of the day's casts: after 3 of 20 it is 17.
        return new() { power = MatchSeason.CASTS - day.Casts, score = day.Score, last_fish_time = day.Last_Cast, power_refresh_day = day.Period.Start };
    }

    /// <summary>
    /// The pool is that of today's match, even when the line was cast on an earlier day.
    /// </summary>
    static MsgUserFishMatchHook DescribeLine(Player player)
    {
        var line = LineOf(player);
        return new()
        {
            pool_id = MatchSeason.Today.Project.pool_id,
            bait_id = line.Bait,
            fish_time = line.Time,
            fish_id = line.Fish,
            weight = line.Weight,
            percent = line.Percent,
            price = line.Price,
            state = line.State,
        };
    }

    static MsgUserFishBait DescribeBait(Player player) => Baits.Describe(player, LineOf(player).Bait);

    static MsgUserFishOpr DescribeSpot(Player player) => Pools.DescribeSpot(player, MatchSeason.Today.Project.pool_id);
}
