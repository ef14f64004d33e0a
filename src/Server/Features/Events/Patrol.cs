/*
 * Runs the patrol: tokens arrive at fixed marks of the day, each chase costs one token and some
 * partners, and the score won goes into the week's ranking. Nearly all paths go through Present,
 * which settles past days and weeks, fills the board and pays tokens before it hands out the
 * state. PatrolWeek keeps board, packs and the last paid mark; PatrolDay keeps task marks and the
 * partners sent. Tokens and score are money of the player, so Present must clear them when a week
 * ends. Townsfolk get their scores by calculation, on reading the list and before midnight.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using static ServerCommon.PartnerAdventureConst;

namespace Server;

/// <summary>Every second week partners chase troublemakers, each once a day, and the points make a race.</summary>
static class Patrol
{
    const MoneyType TOKEN = MoneyType.PartnerAdventureToken, SCORE = MoneyType.PartnerAdventureScore;
    /// <summary>
    /// MOST_TOKENS caps what the marks fill up to. TOWNSFOLK is the number of them that may enter
    /// one ranking.
    /// </summary>
    const int MOST_TOKENS = 5, TOWNSFOLK = 60;

    sealed class Troublemaker
    {
        public int Id { get; set; }
        public bool Chased { get; set; }
    }

    sealed class PatrolWeek : PeriodState
    {
        /// <summary>The last two-hour mark that is paid; 0 in a week in which he has no part.</summary>
        public int Mark { get; set; }
        public List<Troublemaker> Board { get; set; } = [];
        public HashSet<int> Packs { get; init; } = [];
    }

    sealed class PatrolDay : TaskBook
    {
        public HashSet<int> Sent { get; init; } = [];
    }

    static ActRow Act => ActRow.Of(NewServerActId.PARTNER_ADVENTURE_RANK);

    /// <summary>
    /// Rounds the present down to a mark counted from the start of the day. With marks 7200 seconds
    /// apart, 9000 seconds into the day leave a remainder of 1800, so the last mark is at 7200. The
    /// start of the day is itself a mark.
    /// </summary>
    static int Last_Mark => Clock.Now - (Clock.Now - Period.Today.Start) % PARTNER_ADVENTURE_GET_TOKEN_TIME;

    public static Ranking List(Player asker, Period week)
    {
        var ranking = Ranking.Present(asker, Races.PATROL, week);
        // Moved up to the present on each reading, so the list does not wait for midnight to show
        // their progress.
        MoveTownsfolk(asker, ranking, Clock.Now);
        return ranking;
    }

    [Answers(ServerApi.SERVER_API_PARTNER_ADVENTURE_GET_REDDOT)]
    static MsgPartnerAdventureRedDot Badges(Player player)
    {
        if (!Act.IsOpenTo(player)) return new();
        var day = Present(player).Day;
        // The event badge needs both a token and a joined partner who has not been sent today.
        return new()
        {
            show_task_red_dot = PatrolTaskRow.Tasks.AreDue(player, day) ? 1 : 0,
            show_gift_red_dot = Packs(player).HasFreeOne ? 1 : 0,
            show_event_red_dot = player.Money(TOKEN) > 0 && player.State<PartnerState>().Joined().Count() > day.Sent.Count ? 1 : 0,
        };
    }

    /// <summary>The mark is true for everybody and at all times: with an older one the client asks again each second.</summary>
    [Answers(ServerApi.SERVER_API_PARTNER_ADVENTURE_PULL_DATA)]
    static MsgPartnerAdventure Describe(Player player)
    {
        var (week, day) = Present(player);
        return new()
        {
            monsters = string.Join('|', week.Board.Select((x, i) => $"{i + 1}#{x.Id}#{(x.Chased ? 1 : 0)}")),
            used_partners = day.Sent.Count == 0 ? "|" : string.Join('|', day.Sent), // an empty text would keep yesterday's
            possess_partner_list = [.. player.State<PartnerState>().Joined().Select(x => new MsgPartner { partner_id = x.Row.part_id, star_level = x.Stars })],
            token_calculate_time = Last_Mark,
        };
    }

    [Answers(ServerApi.SERVER_API_PARTNER_ADVENTURE_DISPEL)]
    static MsgPartnerAdventure Chase(Player player, Form form)
    {
        Act.MustBeOpenTo(player);
        var (week, day) = Present(player);
        var (quarry, row) = (week.Board[form.Int("pos", 1, week.Board.Count) - 1], TroublemakerRow.Get(form.Int("monster_id")));
        var named = form.Text("use_partner_ids").Split('|');
        // Add does two things in this filter: it marks a partner as sent and drops one who was
        // sent already. ToList is needed, because running the filter a second time would find all
        // of them sent and yield an empty party.
        var party = player.State<PartnerState>().Joined().Where(x => named.Contains(x.Row.part_id.ToString(CultureInfo.InvariantCulture)) && day.Sent.Add(x.Row.part_id)).ToList();
        // The count of names must match the party, which refuses unknown partners, those already
        // sent, a name given twice (two names, one partner) and an empty choice (one empty name,
        // no partner). The monster id must match the board, in case the client shows an older one.
        if (quarry.Id != row.id || quarry.Chased || party.Count != named.Length || party.Count > row.pos_count) throw new ResultCodeException(ResultCode.InvalidParam);

        player.Spend(TOKEN, 1);
        // With a base of 10 to 20 and two partners of 2 to 4 and 3 to 5, the roll lies between 15
        // and 29. The bonus for stars is added afterwards and is not left to luck.
        var score = Dice.Roll(row.min_base_score + party.Sum(x => x.Row.adventure_score_min), row.max_base_score + party.Sum(x => x.Row.adventure_score_max));
        player.Give([Thing.Of(SCORE, score + PARTNER_STAR_SCORE * party.Sum(x => x.Stars)), .. Thing.ParseList(row.rewards)], ReasonId.PARTNER_ADVENTURE_DISPEL_MONSTER);
        // Must follow Give, because it reads the score from the player's money.
        NoteScore(player);
        quarry.Chased = true;
        // The board is replaced only when its last troublemaker is chased, so a player with tokens
        // always finds a quarry.
        if (week.Board.TrueForAll(x => x.Chased)) week.Board = NewBoard();
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_ADVENTURE_REFRESH_MONSTER)]
    static MsgPartnerAdventure Reroll(Player player)
    {
        Act.MustBeOpenTo(player);
        player.Spend(MoneyType.Diamond, MONSTER_REFRESH_CONSUME);
        Present(player).Week.Board = NewBoard();
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_ADVENTURE_TASK_PULL_DATA)]
    static MsgPartnerAdventureTask Tasks(Player player) =>
        new() { refresh_time = Period.Today.End, task_info = Act.IsOpenTo(player) ? PatrolTaskRow.Tasks.Describe(player, Present(player).Day) : "" };

    [Answers(ServerApi.SERVER_API_PARTNER_ADVENTURE_TASK_GET_REWARD)]
    static MsgPartnerAdventureTask Claim(Player player, Form form)
    {
        Act.MustBeOpenTo(player);
        // Present comes first, so after midnight the claim meets today's book and yesterday's
        // rewards are already on their way by letter.
        PatrolTaskRow.Tasks.Claim(player, Present(player).Day, form.Int("task_id"), ReasonId.PARTNER_ADVENTURE_TASK_REWARD);
        return Tasks(player);
    }

    /// <summary>
    /// The pack table is sent only when pull_cfg is 1; otherwise the answer holds just the ids of
    /// the packs taken.
    /// </summary>
    [Answers(ServerApi.SERVER_API_PARTNER_ADVENTURE_GIFT_PULL_DATA)]
    static MsgPartnerAdventureGift Gifts(Player player, Form form) => new()
    {
        buy_record_infos = string.Join('|', Packs(player).Taken),
        gift_cfgs = form.Int("pull_cfg", 0, 1) == 0 ? [] : [.. PatrolPackRow.All.Select(x => new MsgPartnerAdventureGiftConfig { id = x.id, iap_id = x.iap_id, reward = x.reward })],
    };

    [Answers(ServerApi.SERVER_API_PARTNER_ADVENTURE_GIFT_BUY_FREE)]
    static MsgPartnerAdventureGift TakeFreeGift(Player player, Form form)
    {
        Packs(player).TakeFree(player, form.Int("gift_id"), ReasonId.PARTNER_ADVENTURE_BUY_FREE_GIFT);
        return new() { buy_record_infos = string.Join('|', Packs(player).Taken) };
    }

    [Sells(PayType.PAY_TYPE_PARTNER_ADVENTURE_GIFT)]
    static string Sell(Player player, Order order) => Packs(player).Sell(player, order, ReasonId.PARTNER_ADVENTURE_BUY_GIFT);

    [AtNewDay]
    static void Settle(Player player)
    {
        // Called for its effect alone. It asks for the function but not for an open event, since
        // the week after a patrol is the one in which the old week must be settled.
        if (player.Has(Act.function_unlock_type)) Present(player);
    }

    [AtOpening(FunctionType.NEW_SERVER_ADVENTURE)]
    static void CountEarlierDeeds(Player player)
    {
        // Marks goals that are met already, so the next deed does not announce them as new.
        if (Act.IsOpenTo(player)) Present(player).Day.NoteFinished(player, PatrolTaskRow.Tasks.Goals);
    }

    [AtDeed]
    static void Tell(Player player)
    {
        if (Act.IsOpenTo(player) && Present(player).Day.NewlyFinished(player, PatrolTaskRow.Tasks.Goals).Count > 0)
            player.Push(ProcDefination.PartnerAdventureTaskFinish, Tasks(player));
    }

    /// <summary>Each goes at his pace, a little faster or slower from round to round.</summary>
    [BeforeMidnight(Races.PATROL)]
    static void MoveTownsfolk(Player asker, Ranking ranking, int time)
    {
        const double ORDINARY_PACE = 0.8, LUCK = 0.1;
        // A final ranking is left as it is, even when an old week is listed again.
        if (ranking.IsFinal) return;
        var hours = (time - ranking.Season.Start) / GameConst.HOUR_SECONDS;
        // Points grow evenly with time: 600 a day give 900 after 36 hours.
        var ordinary = OrdinaryDay(asker, ranking.Season) * hours / 24;
        // Those with the greatest head start go first, so the limit cuts off the others. The
        // number given to Dice.Loaded depends on person and season only, which keeps one person's
        // luck the same in each recount of a round.
        foreach (var person in Townsfolk.From(asker.Entry_Id, 1).OrderByDescending(x => TownsfolkRow.Get(x.Folk).head_start).Take(TOWNSFOLK))
            Dice.Loaded(person.Folk * 100_000 + ranking.Season.First_Day, () =>
            {
                // At the ordinary pace 900 points become 810 to 990. A result that rounds down to
                // 0 enters nobody.
                if ((long)(ordinary * TownsfolkRow.Get(person.Folk).pace / ORDINARY_PACE * Dice.Between(1 - LUCK, 1 + LUCK)) is > 0 and var score) ranking.Raise(person, score);
            });
    }

    [Grows(FunctionType.NEW_SERVER_ADVENTURE, Order = 300)]
    static void Grow(Player player, Age age)
    {
        if (!Act.IsOpenTo(player)) return;
        var week = Present(player).Week.Period;
        // Full days that have passed count: on day 3 the score is topped up to two ordinary days.
        // The ranking is written afterwards from that money.
        player.TopUp(SCORE, OrdinaryDay(player, week) * (week.Day - 1));
        NoteScore(player);
    }

    /// <summary>The points of five tokens and the best partners, for somebody who is as old as his server in the middle of this week.</summary>
    static double OrdinaryDay(Player player, Period week) => new Age(week.Number(player) * week.Days + week.Days / 2.0).Along(0, 0, 0, 0, 500, 660, 890, 1110);

    static void NoteScore(Player player)
    {
        // A player without points stays out of the ranking.
        if (player.Money(SCORE) is > 0 and var score) Ranking.Present(player, Races.PATROL, ActRow.Week(player)).Set(player, score);
    }

    /// <summary>
    /// The record is made anew each time, but Taken is the set in the player's week, so what is
    /// taken is remembered.
    /// </summary>
    static ActPacks Packs(Player player) => new(Act, PatrolPackRow.All, Present(player).Week.Packs);

    /// <summary>No two are alike.</summary>
    static List<Troublemaker> NewBoard()
    {
        // Each draw leaves out those already on the board, so the table needs at least
        // MONSTER_COUNT rows.
        List<Troublemaker> board = [];
        while (board.Count < MONSTER_COUNT) board.Add(new() { Id = Draws.One(TroublemakerRow.All.Where(x => !board.Exists(y => y.Id == x.id)), x => x.weight).id });
        return board;
    }

    /// <summary>His state, with past days and weeks settled and the tokens of the passed hours given.</summary>
    static (PatrolWeek Week, PatrolDay Day) Present(Player player)
    {
        List<Thing> owed = [];
        // The day is settled before the week, because the week's settling still has to strike
        // tokens from what the day left in owed.
        var day = player.State<PatrolDay>(Period.Today, old => owed.AddRange(PatrolTaskRow.Tasks.TakeLeftovers(old).SelectMany(Thing.ParseList)));
        var week = player.State<PatrolWeek>(ActRow.Week(player), old =>
        {
            // Mark stays 0 in weeks when the event is closed to him, and then there is nothing to
            // clear.
            if (old.Mark == 0) return;
            player.Spend(TOKEN, player.Money(TOKEN));
            player.Spend(SCORE, player.Money(SCORE));
            // Strikes tokens of any count from the rewards, since they would otherwise be carried
            // into a later round. When only the day has turned, they are sent.
            owed.RemoveAll(x => x == Thing.Of(TOKEN, x.Count));
        });
        Leftovers.Send(player, "MAIL_PATROL_TASKS_TITLE", "MAIL_EVENT_LEFTOVERS_TEXT", owed.Select(x => x.ToString()));
        // Past this line the event is open and at least one mark is unpaid.
        if (!Act.IsOpenTo(player) || week.Mark >= Last_Mark) return (week, day);

        if (week.Mark == 0) week.Board = NewBoard();
        var room = MOST_TOKENS - player.Money(TOKEN); // a late letter may have brought one
        // The first visit of a week fills up all the room. Later, two marks passed with four
        // tokens in hand give min(2, 1) = 1.
        var tokens = week.Mark == 0 ? room : long.Min((Last_Mark - week.Mark) / PARTNER_ADVENTURE_GET_TOKEN_TIME, room);
        // Moves on even when there is no room, so marks that pass while the purse is full are not
        // paid later.
        week.Mark = Last_Mark;
        if (tokens > 0) player.Give([Thing.Of(TOKEN, tokens)], ReasonId.PARTNER_ADVENTURE_GET_TOKEN);
        return (week, day);
    }
}
