/*
 * Runs the weekly ladder inside the groups that ArenaGroups forms. Opening the arena enters a
 * player, a ticket buys him a fight, and a win can swap two places. Attack does the swap and the
 * logging both for a player's own fight and for the townsperson who later strikes back. What
 * outlasts a group, such as best place and days in first place, lies in ArenaStanding. At the end
 * of the week places are held, and while a player has a held place, Open enters him into no new
 * group.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The weekly ladder: whoever beats somebody up to two places above him takes that place.</summary>
static class Arena
{
    const FunctionType ARENA = FunctionType.ARENA;
    const string RANKING = ArenaGroups.RANKING, REVENGE = "arena revenge";
    const int REACH = GameConst.ARENA_FIGHT_RANK_LIMIT;

    /// <summary>Never refuses, and enters nobody.</summary>
    [Answers(ServerApi.SERVER_API_ARENA_GET_LOGIN_INFO)]
    static MsgUserArenaInfo Greet(Player player) => Ranking.Held(player, RANKING) is { } past
        ? new() { arena_reward = new() { uid = player.Uid, season_id = past.Ranking.Season.First_Day, group_id = past.Ranking.Group, rank = past.Rank } }
        : new() { user_season = Season(player), end_time = Period.Week.End, arena_ticket = (int)player.Money(MoneyType.ArenaTicket) };

    [Answers(ServerApi.SERVER_API_ARENA_GET_INFO, Needs = ARENA)]
    static MsgUserArenaInfo Open(Player player)
    {
        // A held place comes first: the group stays null, Rows makes an empty list of it, and
        // Greet answers with the reward. Entering has to come before Greet, since Season reads the
        // week and group that Enter sets.
        var group = Ranking.Held(player, RANKING) is null ? ArenaGroups.Of(player) ?? ArenaGroups.Enter(player) : null;
        var info = Greet(player);
        info.arena_group = Rows(group);
        return info;
    }

    [Answers(ServerApi.SERVER_API_ARENA_FIGHT_USER, Needs = ARENA)]
    static MsgArenaFight Fight(Player player, Form form)
    {
        // Of gives null for a player who has not entered this week, and he is refused with the
        // same code as one whose group is final.
        if (ArenaGroups.Of(player) is not { IsFinal: false } group) throw new ResultCodeException(ResultCode.ArenaIsSummarying);
        var (places, uid) = (group.Top(ArenaGroups.SIZE), form.Text("defender_uid"));
        var own = places.Find(x => x.Player == player)!;
        // His own uid is treated like one that is not in the group.
        var rival = places.Find(x => x.Player.Uid == uid && x != own) ?? throw new ResultCodeException(ResultCode.ArenaFightUserNotExist);
        // The distance counts both ways: with a reach of 2, place 7 may fight places 5 to 9.
        if (int.Abs(own.Rank - rival.Rank) > REACH) throw new ResultCodeException(ResultCode.ArenaFightRankLimit);
        player.Spend(MoneyType.ArenaTicket, 1, ResultCode.ArenaTicketNotEnough);

        var report = Attack(own, rival);
        player.Did(Deed.FightArena);
        // Attack swaps only its own parameters, so own and rival still show the places before the
        // fight. A win from 7 over 5 is paid for place 5 and reaches 5; a win from 7 over 8 is
        // paid for 8 and stays at 7.
        if (report.result == FightResult.WIN) Reward(player, rival.Rank, int.Min(own.Rank, rival.Rank));
        // The rival's rank is the one he had before the fight, while Rows reads the group again
        // and shows the new order.
        return new() { defender_rank = rival.Rank, fight_report = report, user_season = Season(player), arena_group = Rows(group) };
    }

    [Answers(ServerApi.SERVER_API_ARENA_BUY_FIGHT_CHANCE, Needs = ARENA)]
    static MsgUserArenaSeason Buy(Player player, Form form)
    {
        player.State<ArenaStanding>().Chances.Buy(player, form, GameConst.ARENA_FIGHT_CHANCE_PRICE, ResultCode.ArenaBuyFightChanceLimit);
        return Season(player);
    }

    /// <summary>Always with the list, for the client draws what comes.</summary>
    [Answers(ServerApi.SERVER_API_ARENA_VIEW_RANK_LOG, Needs = ARENA)]
    static MsgArenaRankLogsWithGroup Log(Player player, Form form)
    {
        var past = Ranking.Held(player, RANKING)?.Ranking;
        // With has_reward only the held week is shown. Without it this week's group comes first,
        // and the held one is used if he has not entered yet.
        var group = form.Bool("has_reward") ? past : ArenaGroups.Of(player) ?? past;
        return new() { log_list = group is null ? [] : player.State<ArenaStanding>().Log, rank_list = Rows(group) };
    }

    /// <summary>
    /// Empty if he has no held place.
    /// </summary>
    [Answers(ServerApi.SERVER_API_ARENA_VIEW_RANK, Needs = ARENA)]
    static List<MsgArenaGroupUser> FinalList(Player player) => Rows(Ranking.Held(player, RANKING)?.Ranking);

    /// <summary>A repeat succeeds: only a success lets the client into the new week.</summary>
    [Answers(ServerApi.SERVER_API_ARENA_GET_RANK_REWARD, Needs = ARENA)]
    static int Claim(Player player) => WeekRace.Claim(player, RANKING, ArenaWeekPrizeRow.All, ReasonId.ARENA_RANK_REWARD)?.Rank ?? 0;

    [Wakes(REVENGE)]
    static void StrikeBack(Player player)
    {
        // A wake does nothing if the group is final, if he has not entered this week, or if the
        // grudge is not due.
        if (ArenaGroups.Of(player) is not { IsFinal: false } group || !player.State<ArenaStanding>().Grudge.IsDue(player, REVENGE)) return;
        var own = group.PlaceOf(player)!;
        // Looks just below him: in place 4 with a reach of 2, it asks for places 5 and 6. The
        // strongest townsperson there attacks; other players are passed over, and with no
        // townsperson nothing happens.
        if (group.Top(REACH, own.Rank + 1).Where(x => x.Player.IsTownsfolk).MaxBy(x => x.Player.Fight_Power) is { } chaser) Attack(chaser, own);
    }

    [AtDayEnd(RANKING)]
    static void EndDay(Place place, Period day)
    {
        Rivalry.PayDay(place, day, Deed.FightArena, "MAIL_ARENA_TITLE", "MAIL_ARENA_TEXT", WeekRace.PrizeOf(ArenaDayPrizeRow.All, place.Rank));
        // The rest counts days in first place, so other places stop here.
        if (place.Rank > 1) return;
        // A run goes on only if he was also first the day before: days 10 and 11 make 2, but days
        // 10 and 12 begin again at 1.
        var state = place.Player.State<ArenaStanding>();
        (state.Days_First, state.Last_Day_First) = (state.Last_Day_First == day.First_Day - 1 ? state.Days_First + 1 : 1, day.First_Day);
        // Keeps the longest run, which the measure for Deed.DaysFirstInArena reports, so it is set
        // before that deed is noted.
        state.Most_Days_First = int.Max(state.Most_Days_First, state.Days_First);
        place.Player.Did(Deed.DaysFirstInArena);
    }

    /// <summary>
    /// Holding the place lets Greet, Log and Claim find it after the week is over.
    /// </summary>
    [AtSeasonEnd(RANKING)]
    static void EndWeek(Place place) => place.Ranking.Hold(place.Player);

    /// <summary>
    /// Answers 1 or 0, not a place. A best place of 3 gives 1 for place 5 and 0 for place 2. The
    /// check against 0 keeps out those who have not won yet, for 0 would otherwise beat every
    /// place.
    /// </summary>
    [Measures(Deed.ArenaPlace)]
    static long HasReached(Player player, int place) => player.State<ArenaStanding>().Best_Place is > 0 and var best && best <= place ? 1 : 0;

    [Measures(Deed.DaysFirstInArena)]
    static long DaysFirst(Player player, int _) => player.State<ArenaStanding>().Most_Days_First;

    [Grows(ARENA, Order = 200)]
    static void Grow(Player player, Age age)
    {
        const int FIGHTS_A_DAY = 5;
        if (player.IsTownsfolk) return;
        // Ten days make 50 fights, and 33 of them count as won below, since the division rounds
        // down.
        var fights = (int)(age.DaysSince(GameConst.ARENA_ENTER_LEVEL) * FIGHTS_A_DAY);
        player.Deeds.Recall(Deed.FightArena, fights);
        player.Deeds.Recall(Deed.WinArena, fights * 2 / 3);
    }

    /// <summary>Only a won attack changes anything, and only that is logged.</summary>
    static MsgFightReport Attack(Place attacker, Place defender)
    {
        var report = Duel.Fight(ModuleType.ARENA, attacker.Player, defender.Player);
        if (report.result != FightResult.WIN) return report;
        // A lower rank number stands higher. Rank and score stay with the place and only the
        // players trade, so both have to be set again. Afterwards attacker and defender name the
        // new places: if 7 beats 5, the log shows the attacker at 5 and the defender at 7. A win
        // over somebody lower moves nobody but is still logged.
        if (defender.Rank < attacker.Rank)
        {
            (attacker, defender) = (defender with { Player = attacker.Player }, attacker with { Player = defender.Player });
            foreach (var place in new[] { attacker, defender }) place.Ranking.Set(place.Player, place.Score);
        }
        var entry = new MsgArenaRankLog { time = Clock.Now };
        (entry.attacker_uid, entry.attacker_name, entry.attacker_rank) = (attacker.Player.Uid, attacker.Player.Name, attacker.Rank);
        (entry.defender_uid, entry.defender_name, entry.defender_rank) = (defender.Player.Uid, defender.Player.Name, defender.Rank);
        // Both sides get the same entry; townsfolk get none.
        foreach (var fighter in new[] { attacker.Player, defender.Player }.Where(x => !x.IsTownsfolk)) Rivalry.Note(fighter.State<ArenaStanding>().Log, entry);
        return report;
    }

    static void Reward(Player winner, int beaten_place, int new_place)
    {
        var state = winner.State<ArenaStanding>();
        // The prize goes by the place that was beaten, not by the one the winner now has.
        winner.Give(WeekRace.PrizeOf(ArenaWinPrizeRow.All, beaten_place), ReasonId.ARENA_FIGHT_REWARD);
        state.Chances.Use(); // counted, but tickets alone decide who may fight
        state.Grudge.NoteWin(winner, REVENGE);
        // 0 means that no place is noted yet, so the first win is taken whatever it is.
        if (state.Best_Place == 0 || new_place < state.Best_Place) state.Best_Place = new_place;
        winner.Did(Deed.WinArena);
        // Comes after Best_Place is set, because the measure for this deed reads it.
        winner.Did(Deed.ArenaPlace);
    }

    static MsgUserArenaSeason Season(Player player)
    {
        var state = player.State<ArenaStanding>();
        var chances = state.Chances.Today();
        // A group number left from an earlier week is sent as 0.
        return new()
        {
            uid = player.Uid,
            season_id = Period.Week.First_Day,
            group_id = state.Week == Period.Week.First_Day ? state.Group : 0,
            free_win_chance = chances.Free,
            buy_win_chance = chances.Bought,
            today_buy_times = chances.Bought_Today,
            last_refresh_time = chances.Refreshed,
        };
    }

    /// <summary>
    /// Without a group the list is empty, not null.
    /// </summary>
    static List<MsgArenaGroupUser> Rows(Ranking? group) => group?.Top(ArenaGroups.SIZE).ConvertAll(x =>
        new MsgArenaGroupUser { uid = x.Player.Uid, rank = x.Rank, name = x.Player.Name, level = x.Player.Level, fight_power = x.Player.Fight_Power }) ?? [];
}
