/*
 * Answers the calendar, list and task requests of the new-server events, and carries the balloon
 * race from joining to prizes. A player's stage total goes into the BALLOONS ranking through
 * NoteStage, and the end of that season calls PayBalloonist for a place in it. Beside the ranking
 * he has a RaceBook of tasks: Tell notes finished goals, Claim pays them, and Land mails what is
 * left when the race no longer runs. Of the patrol race only the list request and the prizes pass
 * through here; its ranking comes from Patrol.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The calendar of the weekly events, the lists of both races, and the first of them: who gets furthest in a server's first week.</summary>
static class Races
{
    public const string PATROL = "patrol";
    /// <summary>
    /// List and NoteStage open the ranking by this key and PayBalloonist is bound to its end by it,
    /// so the three must keep sharing it.
    /// </summary>
    const string BALLOONS = "balloon-race";
    const int ON_THE_PODIUM = 3, BALLOONISTS = 50;

    sealed class RaceBook : TaskBook;

    static ActRow Balloons => ActRow.Of(NewServerActId.ADVENTURE);

    /// <summary>The client asks once, and opens the coming ones by its own clock.</summary>
    [Answers(ServerApi.SERVER_API_NEW_SERVER_ACT_MAIN)]
    static MsgNewServerActMain Calendar(Player player) => new()
    {
        act_list =
        [
            .. from act in ActRow.All
               let round = act.Round(player)
               where round != null
               select new MsgNewServerAct { act_id = (int)act.id, start_time = round.Value.Start, end_time = round.Value.End - 1, is_open = true },
        ],
        reddot_data = Balloons.IsOpenTo(player) && RaceTaskRow.Tasks.AreDue(player, player.State<RaceBook>()) ? "1#1" : "1#0",
    };

    /// <summary>Under a dialog that has outlasted its race, the final list of the week before.</summary>
    [Answers(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_RANK_LIST)]
    static MsgNewServerActRankData List(Player player, Form form)
    {
        var act = ActRow.Get(form.Int("act_id", (int)NewServerActId.ADVENTURE, (int)NewServerActId.PARTNER_ADVENTURE_RANK));
        // Asking for more than the limit is no error: the list is just cut there.
        var count = int.Min(form.Int("rank_num", 1), GameConst.NEW_SERVER_ACT_RANK_SHOW_LIMIT);
        var week = ActRow.Week(player);
        // In week 0 there is no week before to fall back on, so an act that does not run gets an
        // empty list.
        if (!act.Runs(player) && week.Number(player) == 0) return new() { rank_list = new() };
        // The balloon race belongs to the first week alone, so its week is moved back to the
        // opening day of the player's entry, whatever week it is now. The patrol shows the current
        // week while it runs, else the one before.
        var ranking = act == Balloons
            ? Ranking.Present(player, BALLOONS, week with { First_Day = Entrance.OpeningDay(player.Entry_Id) })
            : Patrol.List(player, act.Runs(player) ? week : week.Previous);
        var top = ranking.Top(count);
        return new()
        {
            rank_list = new()
            {
                user_list = top.ConvertAll(x => new MsgNewServerActUser { uid = x.Player.Uid, name = x.Player.Name, level = x.Player.Level, score = x.Score, fight_power = x.Player.Fight_Power }),
                my_rank = ranking.PlaceOf(player)?.Rank ?? 0,
            },
            provide_data = [.. top.Take(ON_THE_PODIUM).Select(x => People.Look(x.Player))],
        };
    }

    /// <summary>
    /// Only the balloon race has tasks here; another act gets its id back and nothing else.
    /// </summary>
    [Answers(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_DATA)]
    static MsgNewServerActUserTask Tasks(Player player, Form form) => ActRow.Get(form.Int("act_id")) is var act && act == Balloons ? Describe(player) : new() { act_id = (int)act.id };

    [Answers(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_REWARD)]
    static MsgNewServerActUserTask Claim(Player player, Form form)
    {
        ActRow.Get(form.Int("act_id", (int)Balloons.id, (int)Balloons.id)).MustBeOpenTo(player);
        RaceTaskRow.Tasks.Claim(player, player.State<RaceBook>(), form.Int("task_id"), ReasonId.NEW_SERVER_ACT_TASK_REWARD_1);
        return Describe(player);
    }

    [AtOpening(FunctionType.NEW_SERVER_ADVENTURE)]
    static void Join(Player player)
    {
        Fly(player);
        Tell(player);
    }

    [AtDeed(Deed.PassStage)]
    static void Fly(Player player)
    {
        if (Balloons.IsOpenTo(player)) NoteStage(player);
    }

    [AtDeed]
    static void Tell(Player player)
    {
        if (!Balloons.IsOpenTo(player)) return;
        var book = player.State<RaceBook>();
        // The count before and after shows whether this deed finished anything: from 2 to 3 pushes
        // the whole task list once, from 2 to 2 pushes nothing.
        var told = book.Told.Count;
        book.NoteFinished(player, RaceTaskRow.Tasks.Goals);
        if (book.Told.Count > told) player.Push(ProcDefination.NerServerActTaskFinish, Describe(player));
    }

    [AtNewDay]
    static void Land(Player player)
    {
        // RaceBook is fetched without a period, so no change of week hands over the old one;
        // unclaimed rewards have to be collected here.
        if (!Balloons.Runs(player)) Leftovers.Send(player, "MAIL_RACE_TASKS_TITLE", "MAIL_EVENT_LEFTOVERS_TEXT", RaceTaskRow.Tasks.TakeLeftovers(player.State<RaceBook>()));
    }

    [AtSeasonEnd(BALLOONS)]
    static void PayBalloonist(Place place) => Pay(place, NewServerActId.ADVENTURE, "MAIL_RACE_TITLE");

    [AtSeasonEnd(PATROL)]
    static void PayPatrol(Place place) => Pay(place, NewServerActId.PARTNER_ADVENTURE_RANK, "MAIL_PATROL_TITLE");

    /// <summary>Only the youngest townsfolk take part: the old ones would make it hopeless.</summary>
    [Grows(Order = 300)]
    static void Grow(Player player, Age age)
    {
        // Townsfolk are admitted by how many rows have a smaller head start: with 49 such rows one
        // still flies, with 50 not. Equal head starts count the same, so they get in or stay out
        // together.
        if (!player.IsTownsfolk) Join(player);
        else if (Balloons.Runs(player) && TownsfolkRow.All.Count(x => x.head_start < TownsfolkRow.Get(player.Folk).head_start) < BALLOONISTS) NoteStage(player);
    }

    /// <summary>
    /// Takes the current week without asking whether the race runs, so callers must check that
    /// first, or a later week would get a score. A total of 0 stays off the list.
    /// </summary>
    static void NoteStage(Player player)
    {
        if (player.Deeds.Total(Deed.Stage) is > 0 and var stage) Ranking.Present(player, BALLOONS, ActRow.Week(player)).Raise(player, stage);
    }

    static void Pay(Place place, NewServerActId act, [TextKey] string title) =>
        Mail.Send(place.Player, title, "MAIL_RACE_TEXT", [place.Rank], WeekRace.PrizeOf([.. RacePrizeRow.All.Where(x => x.act_id == act)], place.Rank));

    static MsgNewServerActUserTask Describe(Player player) =>
        new() { act_id = (int)Balloons.id, refresh_time = ActRow.Week(player).End, task_info = RaceTaskRow.Tasks.Describe(player, player.State<RaceBook>()) };
}
