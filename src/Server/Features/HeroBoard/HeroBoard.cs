/*
 * Runs a player's season on the hero board: entering, fighting, buying tries, drawing new rivals
 * and looking at the list. Open is the request that enters him; fights, purchases and refreshes go
 * through HisBoard, which refuses them on the closed day and to whoever has not entered this
 * season. All points pass through Move, which keeps score, best result and league together. Look
 * builds the view that most answers carry and also draws the rivals. LeagueState holds what
 * belongs to the player, the Ranking holds the scores.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The season of leagues: ten tries a day against rivals that the server offers, for points.</summary>
static partial class HeroBoard
{
    const FunctionType BOARD = FunctionType.HEROBOARD;
    const string REVENGE = "board revenge";
    /// <summary>
    /// An attacker's gain depends on the leagues of both, see LeagueRow.WorthTo; these three are
    /// fixed. A failed attack costs more than a failed defence. REFRESH_WAIT is in seconds.
    /// </summary>
    const int DEFENCE_LOST = 5, ATTACK_LOST = 8, DEFENCE_WON = 4, REFRESH_WAIT = GameConst.HEROBOARD_RIVAL_TIME_LMIT * 60;

    /// <summary>Never refuses, and enters nobody: who has not looked yet is told the place at which he begins. On the closed day the end lies in the past, or the card would count it down.</summary>
    [Answers(ServerApi.SERVER_API_HEROBOARD_GET_LOGIN_INFO)]
    static MsgUserHeroboardInfo Greet(Player player)
    {
        // A past season whose prize he has not claimed goes before the present one: the answer
        // then holds nothing else.
        if (Ranking.Held(player, LeagueBoard.RANKING) is { } past)
            return new() { user_reward = new() { uid = player.Uid, season_id = past.Ranking.Season.First_Day, rank = past.Rank, score = (int)past.Score } };
        var (season, board) = (LeagueBoard.SeasonOf(player), LeagueBoard.Present(player));
        return new()
        {
            user_rank = board.PlaceOf(player)?.Rank ?? (season.IsOver ? 0 : LeagueBoard.Rows(player, board).Count + 1),
            sesson_start_time = season.IsOver ? LeagueBoard.NextStart(player) : season.Start,
            sesson_end_time = season.End,
        };
    }

    [Answers(ServerApi.SERVER_API_HEROBOARD_GET_INFO, Needs = BOARD)]
    static MsgUserHeroboardInfo Open(Player player)
    {
        var info = Greet(player);
        // While an old prize waits he neither enters the new season nor sees its list. He has to
        // claim first and open again.
        if (info.user_reward is null)
        {
            var board = OpenBoard(player);
            // Must come before Look, which expects to find his own row on the list.
            if (!HasEntered(player)) Enter(player, board);
            // Rivals that he already has stay, so opening the board again is no free refresh.
            var view = Look(player, board, new_rivals: player.State<LeagueState>().Rivals.Count == 0);
            (info.user_rivals, info.all_rank) = (view.user_rivals, view.all_rank);
            (info.user_score, info.user_section, info.user_rank) = (view.user_score, view.user_section, view.user_rank);
        }
        // Read after Enter, so that it shows the season in which he now stands.
        info.user_season = Season(player);
        return info;
    }

    [Answers(ServerApi.SERVER_API_HEROBOARD_FIGHT_USER, Needs = BOARD)]
    static MsgHeroboardFight Fight(Player player, Form form)
    {
        var (board, state, uid) = (HisBoard(player), player.State<LeagueState>(), form.Text("defender_uid"));
        if (!state.Chances.Use()) throw new ResultCodeException(ResultCode.HeroboardChanceUsedUp);
        // Look moves the previous rivals to Last_Rivals with each draw, so a client that still
        // shows the list before this one can fight from it.
        if (!state.Rivals.Contains(uid) && !state.Last_Rivals.Contains(uid)) throw new ResultCodeException(ResultCode.HeroboardFightUserNotExist);
        // Read before Attack moves any points: the prize and defender_rank go by the place at
        // which he was challenged.
        var rival = board.PlaceOf(People.Named(player, uid))!;

        var report = Attack(board, player, rival.Player);
        var prize = report.result == FightResult.WIN ? Thing.ParseList(WeekRace.PrizeOf(BoardWinPrizeRow.All, rival.Rank)) : [];
        player.Give(prize, ReasonId.HEROBOARD_FIGHT_REWARD);
        player.Did(Deed.FightHeroBoard);
        if (report.result == FightResult.WIN) state.Grudge.NoteWin(player, REVENGE);

        // Comes after the fight, so the list shows the new scores. New rivals are drawn whether he
        // won or lost.
        var answer = Look(player, board, new_rivals: true);
        (answer.fight_report, answer.defender_rank, answer.user_season) = (report, rival.Rank, Season(player));
        answer.thing_array = new() { thing_param_list = prize.ConvertAll(x => x.ToString()), reason_id = ReasonId.HEROBOARD_FIGHT_REWARD };
        return answer;
    }

    [Answers(ServerApi.SERVER_API_HEROBOARD_BUY_FIGHT_CHANGE, Needs = BOARD)]
    static MsgUserHeroboardSeason Buy(Player player, Form form)
    {
        // Called only for its refusals; the board itself is not needed.
        HisBoard(player);
        player.State<LeagueState>().Chances.Buy(player, form, GameConst.HEROBOARD_FIGHT_CHANCE_PRICE, ResultCode.HeroboardBuyFightChanceLimit);
        return Season(player);
    }

    [Answers(ServerApi.SERVER_API_HEROBOARD_REFRESH_RIVALS, Needs = BOARD)]
    static MsgRefreshRivals Refresh(Player player)
    {
        var (board, state) = (HisBoard(player), player.State<LeagueState>());
        // If the last refresh lies in the future, as after the clock was set back, the difference
        // is negative and he need not wait. With a wait of 600 seconds he is refused at 599 and
        // served at 600.
        if (Clock.Now - state.Last_Refresh is >= 0 and < REFRESH_WAIT) throw new ResultCodeException(ResultCode.HeroboardRefreshRivalLimit);
        // Paid before the time is noted, so one who can't pay doesn't start the wait.
        player.Spend(MoneyType.Diamond, GameConst.HEROBOARD_REFRESH_RIVAL_PRICE);
        state.Last_Refresh = Clock.Now;
        player.Did(Deed.RefreshRivals);
        return new() { user_rivals = Look(player, board, new_rivals: true).user_rivals, user_season = Season(player) };
    }

    [Answers(ServerApi.SERVER_API_HEROBOARD_VIEW_RANK, Needs = BOARD)]
    static MsgHeroboardRank List(Player player)
    {
        // Until he claims the past season he sees its final list. No open board is needed, so the
        // list can also be read on the closed day.
        var board = Ranking.Held(player, LeagueBoard.RANKING)?.Ranking ?? LeagueBoard.Present(player);
        return Listed(board, LeagueBoard.Rows(player, board));
    }

    [Answers(ServerApi.SERVER_API_HEROBOARD_VIEW_RANK_LOG, Needs = BOARD)]
    static MsgHeroboardRankLogs Log(Player player) => new() { log_list = player.State<LeagueState>().Log };

    /// <summary>
    /// A townsman attacks the player in return for the wins that Fight noted in Grudge. It happens
    /// only while he is in the season, the board is open and the grudge is due.
    /// </summary>
    [Wakes(REVENGE)]
    static void StrikeBack(Player player)
    {
        if (!HasEntered(player) || LeagueBoard.Present(player) is not { IsFinal: false } board || !player.State<LeagueState>().Grudge.IsDue(player, REVENGE)) return;
        var own = board.PlaceOf(player)!.Rank;
        // Asks for 21 lines starting from ten places before his own, so that both sides of him are
        // covered. Of the townsfolk among them the ten nearest remain, and the dice choose one.
        var near = board.Top(2 * LeagueBoard.NEAR + 1, own - LeagueBoard.NEAR).Where(x => x.Player.IsTownsfolk).OrderBy(x => int.Abs(x.Rank - own)).Take(LeagueBoard.NEAR).ToList();
        if (near.Count > 0) Attack(board, Dice.OneOf(near).Player, player);
    }

    /// <summary>
    /// Move only ever raises this value, so a lost fight doesn't lower it.
    /// </summary>
    [Measures(Deed.BestLeague)]
    static long BestLeague(Player player, int _) => player.State<LeagueState>().Best_League;

    [Grows(BOARD, Order = 200)]
    static void Grow(Player player, Age age)
    {
        // Credits a player with the fights of the days since he reached the level, as if he had
        // used every free try: 3 days at 10 tries make 30.
        if (!player.IsTownsfolk) player.Deeds.Recall(Deed.FightHeroBoard, (int)(age.DaysSince(LeagueBoard.LEVEL) * GameConst.HEROBOARD_DAY_FREE_CHANCE));
    }

    /// <summary>
    /// The state keeps the first day of the season that he entered. When a new turn begins the two
    /// differ, and he counts as not entered without anything having been reset.
    /// </summary>
    static bool HasEntered(Player player) => player.State<LeagueState>().Season == LeagueBoard.SeasonOf(player).First_Day;

    /// <summary>Ends the request on the closed day, with the bare seconds until the next season.</summary>
    static Ranking OpenBoard(Player player) => LeagueBoard.Present(player) is { IsFinal: false } board ? board
        : throw new ResultCodeException(ResultCode.HeroboardIsClosed, Thing.Text(LeagueBoard.NextStart(player) - Clock.Now));

    /// <summary>
    /// The closed day is tested first, so on that day he hears when the next season starts and not
    /// that he should enter.
    /// </summary>
    static Ranking HisBoard(Player player) =>
        OpenBoard(player) is var board && HasEntered(player) ? board : throw new ResultCodeException(ResultCode.HeroboardUserNewSeason);

    static void Enter(Player player, Ranking board)
    {
        player.State<LeagueState>().Begin(board.Season.First_Day);
        // Move reads his present score, so he must be on the list before it is called.
        board.Set(player, LeagueBoard.FLOOR);
        // Zero points leave the score alone, but Move notes it as his best, and with it the league
        // in which he starts.
        Move(board, player, 0);
    }

    /// <summary>
    /// Both must already be on the board, as their scores are read without a test.
    /// </summary>
    static MsgFightReport Attack(Ranking board, Player attacker, Player defender)
    {
        var report = Duel.Fight(ModuleType.HEROBOARD, attacker, defender);
        var entry = new MsgHeroboardRankLog { time = Clock.Now, win = report.result == FightResult.WIN };
        // Reckoned before any points move, from the leagues in which both went into the fight.
        var worth = LeagueRow.Of(board.ScoreOf(defender)!.Value).WorthTo(LeagueRow.Of(board.ScoreOf(attacker)!.Value));
        entry.add_score = entry.win ? Move(board, attacker, worth) : Move(board, defender, DEFENCE_WON);
        // Holds what the loser really lost, as a positive number. A defender 3 points above the
        // floor loses 3 and not 5.
        entry.reduce_score = -(entry.win ? Move(board, defender, -DEFENCE_LOST) : Move(board, attacker, -ATTACK_LOST));
        (entry.attacker_uid, entry.attacker_name, entry.attacker_rank) = (attacker.Uid, attacker.Name, board.PlaceOf(attacker)!.Rank);
        (entry.defender_uid, entry.defender_name, entry.defender_rank) = (defender.Uid, defender.Name, board.PlaceOf(defender)!.Rank);
        // Only players keep a log. The ranks in the entry are those after both moves.
        foreach (var fighter in new[] { attacker, defender }.Where(x => !x.IsTownsfolk)) Rivalry.Note(fighter.State<LeagueState>().Log, entry);
        return report;
    }

    /// <summary>Answers how far he has really moved: nobody falls below the start.</summary>
    static int Move(Ranking board, Player fighter, int points)
    {
        var before = (int)board.ScoreOf(fighter)!.Value;
        // At 3 points above the floor, -5 gives the floor itself, and the answer is -3.
        var score = int.Max(LeagueBoard.FLOOR, before + points);
        board.Set(fighter, score);
        // LeagueBoard works out the townsfolk's scores anew from the time that has passed and adds
        // these Points. Without them the next hour would wipe out what the fight has changed.
        if (fighter.IsTownsfolk) fighter.State<BoardLuck>(board.Season).Points += score - before;
        else if (fighter.State<LeagueState>() is var state && score > state.Best)
        {
            (state.Best, state.Best_League) = (score, int.Max(state.Best_League, LeagueRow.Of(score).id));
            // Told only when he beats his best score.
            fighter.Did(Deed.BestLeague);
        }
        return score - before;
    }

    /// <summary>The list, his standing and his rivals.</summary>
    static MsgHeroboardFight Look(Player player, Ranking board, bool new_rivals)
    {
        // Must come before Rows, which takes the fight powers from this list; DrawRivals then
        // compares the others with his.
        LeagueBoard.Powers(player).Set(player, player.Fight_Power);
        var (state, rows, uid) = (player.State<LeagueState>(), LeagueBoard.Rows(player, board), player.Uid);
        var own = rows.Find(x => x.uid == uid)!;
        // The right side is read first, so the rivals until now become the last ones before the
        // new draw replaces them.
        if (new_rivals) (state.Last_Rivals, state.Rivals) = (state.Rivals, LeagueBoard.DrawRivals(player, rows));
        var list = Listed(board, rows);
        // his place is read from the list when the board opens
        if (own.rank > GameConst.HEROBOARD_RANK_LIMIT) list.rank_list.Add(own);
        return new()
        {
            all_rank = list,
            user_rivals = rows.FindAll(x => state.Rivals.Contains(x.uid)),
            user_score = own.score,
            user_section = own.section,
            user_rank = own.rank,
        };
    }

    /// <summary>
    /// The rows must already be sorted by place, since only the first ones are kept.
    /// </summary>
    static MsgHeroboardRank Listed(Ranking board, List<MsgHeroboardRankUser> rows) =>
        new() { season_id = board.Season.First_Day, rank_list = [.. rows.Take(GameConst.HEROBOARD_RANK_LIMIT)] };

    /// <summary>
    /// Claimed leagues go out as ids joined by a bar: 1, 2 and 3 become "1|2|3".
    /// </summary>
    static MsgUserHeroboardSeason Season(Player player)
    {
        var state = player.State<LeagueState>();
        var chances = state.Chances.Today();
        return new()
        {
            uid = player.Uid,
            free_chance = chances.Free,
            buy_chance = chances.Bought,
            today_buy_times = chances.Bought_Today,
            last_refresh_time = chances.Refreshed,
            next_day_reward_time = Period.Today.End,
            rewarded_section_str = string.Join('|', state.Claimed),
            last_rival_time = state.Last_Refresh,
        };
    }
}
