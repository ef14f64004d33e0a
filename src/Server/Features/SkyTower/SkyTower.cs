using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The weekly climb: a fight on each floor, runes for each win, and a prize for the place.</summary>
static class SkyTower
{
    const string RANKING = "sky tower";
    const FunctionType TOWER = FunctionType.SKY_TOWER;

    /// <summary>After a jump so many floors are passed fewer than his best: the next one lies ten below it.</summary>
    const int JUMP_SHORT = 11;

    static readonly WeekRace _race = new(RANKING);

    [Measures(Deed.TowerFloor)]
    static long Best(Player player, int of) => player.State<TowerState>().Best;

    [Answers(ServerApi.SERVER_API_SKY_TOWER_INFO_GET, Needs = TOWER)]
    static MsgSkyTowerInfo Pull(Player player) => new()
    {
        user_info = Describe(player),
        week_reward = _race.Held(player) is { } place ? new() { rank = place.Rank, season_id = place.Ranking.Season.First_Day } : null,
        season = Season(player),
    };

    /// <summary>Whoever has missed an answer gets the state without a report, and so learns what he has to settle first.</summary>
    [Answers(ServerApi.SERVER_API_SKY_TOWER_FIGHT, Needs = TOWER)]
    static MsgSkyTowerFightResult Fight(Player player)
    {
        if (_race.Held(player) != null) throw new ResultCodeException(ResultCode.SkyTowerIsSummarying);
        var state = StateOf(player);
        if (state.Offers.Count > 0 || state.May_Jump || FloorRow.Find(state.Floor + 1) is not { } floor) return new() { user_info = Describe(player) };

        var report = Fighting.Fight(ModuleType.SKY_TOWER, state.WithRunes(Fighting.SideOf(player)), floor.ToTeam());
        if (report.result == FightResult.WIN)
        {
            state.Climb();
            player.Did(Deed.TowerFloor);
            player.Give(floor.pass_rewards, ReasonId.SKY_TOWER_REWARD);
        }
        Enlist(player, state);
        return new() { msg_fight_report = report, user_info = Describe(player), rank = _race.RankOf(player, state.Last_Fight) };
    }

    [Answers(ServerApi.SERVER_API_SKY_TOWER_PICK_RUNE, Needs = TOWER)]
    static MsgSkyTowerUser PickOne(Player player, Form form)
    {
        var state = StateOf(player);
        if (OfferOf(state) is { Count: > 0 } offer) Settle(state, [offer[form.Int("index", 0, offer.Count - 1)]]);
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_SKY_TOWER_PICK_ALL_RUNE, Needs = TOWER)]
    static MsgSkyTowerUser PickAll(Player player)
    {
        var state = StateOf(player);
        if (OfferOf(state) is not { Count: TowerState.CHOICE } offer) return Describe(player);
        player.Spend(MoneyType.Diamond, GameConst.SKY_TOWER_ALL_PICK_COST);
        Settle(state, offer);
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_SKY_TOWER_PICK_WEEK_REWARD, Needs = TOWER)]
    static MsgSkyTowerUser Claim(Player player)
    {
        WeekRace.Claim(player, RANKING, TowerWeekPrizeRow.All, ReasonId.SKY_TOWER_WEEK_REWARD);
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_SKY_TOWER_JUMP_LEVEL, Needs = TOWER)]
    static MsgSkyTowerJumpLevel Jump(Player player, Form form)
    {
        var state = StateOf(player);
        if (form.Bool("jump") && state.May_Jump)
        {
            state.RushTo(state.Best - JUMP_SHORT);
            // with the reason of the week's prize, because that one is shown
            player.Give(Thing.Merge(FloorRow.All.Take(state.Floor).SelectMany(x => Thing.ParseList(x.pass_rewards))), ReasonId.SKY_TOWER_WEEK_REWARD);
            Enlist(player, state);
        }
        state.May_Jump = false;
        return new() { user_info = Describe(player), season = Season(player) };
    }

    [Answers(ServerApi.SERVER_API_SKY_TOWER_PULL_RANK_LIST, Needs = TOWER)]
    static MsgSkyTowerSeasonRank List(Player player, Form form)
    {
        var ranking = _race.Asked(player, form);
        return new()
        {
            season_id = ranking.Season.First_Day,
            rank_list = ranking.Top(GameConst.SKY_TOWER_RANK_LIMIT)
                .ConvertAll(x => new MsgSkyTowerUserRank { uid = x.Player.Uid, name = x.Player.Name, level = x.Player.Level, progress = (int)x.Score }),
        };
    }

    [AtDayEnd(RANKING)]
    static void PayDay(Place place, Period day) =>
        Mail.Send(place.Player, "MAIL_TOWER_TITLE", "MAIL_TOWER_TEXT", [place.Rank, place.Score], WeekRace.PrizeOf(TowerDayPrizeRow.All, place.Rank));

    [AtSeasonEnd(RANKING)]
    static void EndWeek(Place place) => place.Ranking.Hold(place.Player);

    /// <summary>A player joins the list with his next fight.</summary>
    [Grows(TOWER, Order = 100)]
    static void Grow(Player player, Age age)
    {
        const int LEFT_TO_WIN = 3;
        var height = int.Min(FloorRow.All.Count, HeightOf(Stages.Passed(player)));
        if (player.IsTownsfolk)
        {
            if (FloorOf(player, height, age) is > 0 and var floor) _race.Present(player).Raise(player, floor);
            return;
        }

        var state = player.State<TowerState>();
        state.Begin(Period.Week);
        state.RushTo(height - LEFT_TO_WIN);
        while (state.Offers is [var offer, ..]) Settle(state, [offer.MaxBy(x => x.Level)!]);
        state.May_Jump = false;
        player.Did(Deed.TowerFloor);
        player.TopUp(MoneyType.SkyTowerProof, 2 * state.Floor);
    }

    /// <summary>The floor that is made for the hero of a stage. The last sixty lie further apart.</summary>
    static int HeightOf(int stage) => (int)(stage <= 144 ? (stage - 14) / 0.93 : 140 + (stage - 144) / 1.47);

    /// <summary>
    /// Townsfolk begin each week as after a jump and are at their height on Friday. Like a player who tries again and again, they come
    /// further than the floor that is made for them. Those who have outgrown the tower race for its top on Monday, each at his own hour.
    /// </summary>
    static int FloorOf(Player person, int made_for, Age age)
    {
        const int DAYS_TO_THE_TOP = 4, YOUNG_DAYS = 25;
        const double FURTHER_A_DAY = 0.15;
        var height = made_for + (int)(FURTHER_A_DAY * double.Max(0, age.Days - YOUNG_DAYS));
        var has_begun = Clock.Now >= Period.Week.Start + person.Folk % 24 * GameConst.HOUR_SECONDS;
        return int.Min(FloorRow.All.Count - (has_begun ? 0 : JUMP_SHORT), height - JUMP_SHORT * int.Max(0, DAYS_TO_THE_TOP + 1 - Period.Week.Day) / DAYS_TO_THE_TOP);
    }

    /// <summary>A new week begins by itself, unless the last one's prize waits.</summary>
    static TowerState StateOf(Player player)
    {
        var state = player.State<TowerState>();
        if (state.Week < Period.Week.First_Day && _race.Held(player) is null) state.Begin(Period.Week);
        return state;
    }

    /// <summary>Runes of a past week would be gone with its prize, so nobody pays for them.</summary>
    static List<Rune> OfferOf(TowerState state) => state.Week >= Period.Week.First_Day && state.Offers is [var offer, ..] ? offer : [];

    static void Settle(TowerState state, List<Rune> taken)
    {
        taken.ForEach(state.Take);
        state.Offers.RemoveAt(0);
    }

    static void Enlist(Player player, TowerState state)
    {
        if (state.Floor == 0) return;
        state.Last_Fight = Clock.Now;
        _race.Present(player).Raise(player, state.Floor);
    }

    static MsgSkyTowerUser Describe(Player player)
    {
        var state = StateOf(player);
        return new()
        {
            uid = player.Uid,
            season_time = Clock.StartOf(state.Week),
            current_level_id = int.Min(state.Floor + 1, FloorRow.All.Count),
            passed_level_id = state.Floor,
            last_progress = state.May_Jump ? state.Best : 0,
            last_challenge_time = state.Last_Fight,
            rune_level = string.Join('|', state.Runes.Select(x => $"{(int)x.Key}#{x.Value}")),
            candidate_runes = string.Join('|', OfferOf(state).Select(x => $"{(int)x.Property}#{x.Level}")),
            jump_pick_count = int.Max(0, state.Offers.Count - 1),
        };
    }

    static MsgSkyTowerSeason Season(Player player)
    {
        var (week, last_fight) = (Period.Week, StateOf(player).Last_Fight);
        return new()
        {
            season_id = week.First_Day,
            start_time = week.Start,
            end_time = week.End,
            week_rank = _race.RankOf(player, last_fight),
            last_fight_time = last_fight,
        };
    }
}
