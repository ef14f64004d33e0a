/*
 * Runs the rift from the fight to the weekly prize. A fight uses up a try of the day, is decided
 * against the shared boss, pays a drop for each level that he left, and raises the player's score
 * in the week's race. At the day's end places are paid by mail; at the season's end they are held
 * until Claim, and as long as one is held no new fight starts. Townsfolk get their scores from
 * Grow instead of from requests.
 */
using System.Linq;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>The boss who cannot fall: each level that he leaves drops a prize, and the week's best fight ranks.</summary>
static class StarRift
{
    /// <summary>
    /// Ties the race, the day's end, the season's end and the claim together; all four must use the
    /// same name.
    /// </summary>
    const string RANKING = "star rift";
    const FunctionType RIFT = FunctionType.SPACE_RIFT;
    const int FREE_FIGHTS = 2, VIDEO_FIGHTS = 1;

    static readonly WeekRace _race = new(RANKING);

    sealed class RiftDay : PeriodState
    {
        public int Fights { get; set; }
    }

    sealed class RiftWeek : PeriodState
    {
        /// <summary>
        /// The highest damage of one fight in this week, not a sum.
        /// </summary>
        public long Best { get; set; }
        public int Last_Fight { get; set; }
        public int Last_Video { get; set; }
    }

    [Answers(ServerApi.SERVER_API_SPACE_RIFT_PULL_DATA, Needs = RIFT)]
    static MsgUserSpaceRift Pull(Player player)
    {
        var week = player.State<RiftWeek>(Period.Week);
        return new()
        {
            week_reward = _race.Held(player) is { } place ? new() { rank = place.Rank, season_id = place.Ranking.Season.First_Day } : null,
            week_season = new()
            {
                season_id = Period.Week.First_Day,
                end_time = Period.Week.End,
                week_rank = _race.RankOf(player, week.Last_Fight),
                last_fight_time = week.Last_Fight,
            },
            highest_damage = week.Best,
            challenge_count = player.State<RiftDay>(Period.Today).Fights,
            max_free_challenge_count = FREE_FIGHTS,
            ad_info = Videos(week),
        };
    }

    [Answers(ServerApi.SERVER_API_SPACE_RIFT_CHALLENGE, Needs = RIFT)]
    static MsgSpaceRiftChallenge Fight(Player player, Form form)
    {
        // Last week's prize must be claimed first. The check stands before UseTry, so this refusal
        // uses up no try.
        if (_race.Held(player) != null) throw new ResultCodeException(ResultCode.SpaceRiftIsSummarying);
        var (day, week) = (player.State<RiftDay>(Period.Today), player.State<RiftWeek>(Period.Week));
        // Comes before the fight is decided, and the answer below reads the new count and times
        // from the same two states.
        UseTry(day, week, by_video: form.Int("is_ad", 0, 1) == 1);

        var outcome = Fighting.Decide(ModuleType.SPACE_RIFT, Fighting.SideOf(player), RiftLevelRow.Boss);
        // unmerged and in order: the replay lets the nth drop from the nth level
        var drops = string.Join('|', Enumerable.Range(0, outcome.Levels_Left).Select(x => RiftDropRow.All[int.Min(x, RiftDropRow.All.Count - 1)].reward));
        // Beyond the last drop row that row repeats: with 4 levels left behind and 3 rows, rows 0,
        // 1, 2 and 2 are paid. The payment is merged, while the answer carries the unmerged text.
        player.Give(Thing.Merge(Thing.ParseList(drops)), ReasonId.SPACE_RIFT_DROP_REWARD);
        player.Did(Deed.FightRift);
        // Raised before the race hears of it, so the race is given the week's best even when this
        // fight was weaker.
        week.Best = long.Max(week.Best, outcome.Boss_Damage);
        _race.Present(player).Raise(player, week.Best);
        // The boss_level is the one he has come to: 3 levels left behind give 4, and the last row
        // is the limit.
        return new()
        {
            fight_report = outcome.Report,
            this_time_damage = outcome.Boss_Damage,
            highest_damage = week.Best,
            boss_level = int.Min(outcome.Levels_Left + 1, RiftLevelRow.All.Count),
            thing_list = drops,
            rank = _race.RankOf(player, week.Last_Fight),
            challenge_time = day.Fights,
            ad_info = Videos(week),
        };
    }

    [Answers(ServerApi.SERVER_API_SPACE_RIFT_GET_RANK, Needs = RIFT)]
    static MsgSpaceRiftRank List(Player player, Form form)
    {
        // The race picks the ranking from the form, so the season_id in the answer is taken from
        // that ranking and not from the present week.
        var ranking = _race.Asked(player, form);
        return new()
        {
            season_id = ranking.Season.First_Day,
            rank_list = ranking.Top(GameConst.SPACE_RIFT_RANK_LIMIT)
                .ConvertAll(x => new MsgSpaceRiftRankUser { uid = x.Player.Uid, name = x.Player.Name, level = x.Player.Level, highest_damage = x.Score }),
        };
    }

    /// <summary>A repeat succeeds: only so does a client that has missed the answer learn that nothing waits.</summary>
    [Answers(ServerApi.SERVER_API_SPACE_RIFT_GET_REWARD, Needs = RIFT)]
    static int Claim(Player player) => WeekRace.Claim(player, RANKING, RiftWeekPrizeRow.All, ReasonId.SPACE_RIFT_RANK_REWARD)?.Rank ?? 0;

    /// <summary>
    /// Pays from the table of the day and holds nothing, so a daily prize never blocks a fight.
    /// </summary>
    [AtDayEnd(RANKING)]
    static void PayDay(Place place, Period day) =>
        Mail.Send(place.Player, "MAIL_RIFT_TITLE", "MAIL_RIFT_TEXT", [place.Rank], WeekRace.PrizeOf(RiftDayPrizeRow.All, place.Rank));

    /// <summary>
    /// Pays nothing yet. Pull shows the held place as week_reward, and Claim pays it from the table
    /// of the week.
    /// </summary>
    [AtSeasonEnd(RANKING)]
    static void EndWeek(Place place) => place.Ranking.Hold(place.Player);

    /// <summary>Once a day a townsperson scores what his strength makes likely, so all tracks grow before this.</summary>
    [Grows(RIFT, Order = 100)]
    static void Grow(Player player, Age age)
    {
        // The score lies between 0.85 and 1.15 of the likely damage: 1000 becomes something from
        // 850 to 1150.
        const double LUCK = 0.15;
        // A player gets no score here, just a record of past fights: the days are cut to whole
        // ones first, so 10.7 days count as 10 * 2 = 20 fights.
        if (!player.IsTownsfolk) player.Deeds.Recall(Deed.FightRift, (int)age.DaysSince(32) * FREE_FIGHTS);
        else if (player.State<RiftDay>(Period.Today) is { Fights: 0 } day)
        {
            // Marks the day as done; the pattern above asks for 0 fights, so a second call on the
            // same day changes nothing.
            day.Fights = 1;
            // The fixed seed keeps the luck of battle out, so that the spread comes from the dice
            // below.
            var likely = Battle.Fight(ModuleType.SPACE_RIFT, Fighting.SideOf(player), [RiftLevelRow.Boss], seed: 0).Boss_Damage;
            // The number for the dice joins day and townsperson: a Today of 5 and a Folk of 7 give
            // 5007. It differs for each pair as long as Folk stays below 1000.
            Dice.Loaded(Clock.Today * 1000 + player.Folk, () => _race.Present(player).Raise(player, (long)(likely * Dice.Between(1 - LUCK, 1 + LUCK))));
        }
    }

    static void UseTry(RiftDay day, RiftWeek week, bool by_video)
    {
        // A video can't be spent while a free fight is left: it is refused at 0 or 1 fights and
        // can pay for the third at the earliest.
        if (by_video && day.Fights < FREE_FIGHTS) throw new ResultCodeException(ResultCode.Reject, "SPACE_RIFT_FREE_FIRST");
        if (++day.Fights > FREE_FIGHTS + (by_video ? VIDEO_FIGHTS : 0))
            throw new ResultCodeException(ResultCode.Reject, "SPACE_RIFT_TRIES_USED");
        week.Last_Fight = Clock.Now;
        if (by_video) week.Last_Video = Clock.Now;
    }

    static MsgUserSpaceRiftAdInfo Videos(RiftWeek week) => new() { max_ad_challenge_count = VIDEO_FIGHTS, last_ad_time = week.Last_Video };
}
