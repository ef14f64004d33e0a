using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The list itself: its calendar, the townsfolk's climb, and who is offered to whom.</summary>
public static class LeagueBoard
{
    public const string RANKING = "hero board";
    public const int LEVEL = 36, FLOOR = GameConst.HEROBOARD_INIT_SCORE, NEAR = 10;
    const int TURN = 14, FIGHT_DAYS = 13, LOWEST_GOAL = 1100, HIGHEST_GOAL = 3200;
    const int RIVALS = 5, FROM_ABOVE = 3, WEAKER = 5, PLAYERS_WITHIN = 20;

    [Stores("hero board")]
    const string TABLES = "CREATE TABLE board_hours (entry INTEGER PRIMARY KEY, hour INTEGER NOT NULL) STRICT;";

    /// <summary>The days of fights of this turn. On its last day they are over.</summary>
    public static Period SeasonOf(Player player) => Period.Turn(player, TURN) with { Days = FIGHT_DAYS };

    public static int NextStart(Player player) => Period.Turn(player, TURN).End;

    /// <summary>This turn's list, with the townsfolk where they stand in this hour.</summary>
    public static Ranking Present(Player asker)
    {
        const string NEW_HOUR = "INSERT INTO board_hours VALUES (?1, ?2) ON CONFLICT DO UPDATE SET hour = ?2 WHERE hour < ?2";
        var board = Ranking.Present(asker, RANKING, SeasonOf(asker));
        if (Running.Now.Data.Run(NEW_HOUR, asker.Entry_Id, (Clock.Now + Clock.Offset) / GameConst.HOUR_SECONDS) > 0) MoveTownsfolk(asker, board, Clock.Now);
        return board;
    }

    /// <summary>The leaderboard of fight power, which spares loading everybody for his.</summary>
    public static Ranking Powers(Player asker) => Ranking.Lasting(asker, nameof(RankEntryType.FIGHT_POWER));

    /// <summary>Everybody, by place.</summary>
    public static List<MsgHeroboardRankUser> Rows(Player asker, Ranking board) =>
    [
        .. board.Lines(int.MaxValue, Powers(asker)).Select((x, i) => new MsgHeroboardRankUser
        {
            uid = x.uid, name = x.name, level = x.level, section = LeagueRow.Of(x.score).id, score = (int)x.score, rank = i + 1, fight_power = x.fight_power,
        }),
    ];

    /// <summary>Three from just above him and two who are a little weaker; a player who stands near always takes a seat.</summary>
    public static List<string> DrawRivals(Player player, List<MsgHeroboardRankUser> rows)
    {
        var uid = player.Uid;
        var own = rows.Find(x => x.uid == uid)!;
        var nearest = rows.Where(x => x != own).OrderBy(x => int.Abs(x.rank - own.rank)).ToList();
        var folk = Townsfolk.Uids(player.Entry_Id);
        List<MsgHeroboardRankUser> seated = [];
        Seat(seated, 1, nearest.Where(x => int.Abs(x.rank - own.rank) <= PLAYERS_WITHIN && !folk.Contains(x.uid)));
        Seat(seated, FROM_ABOVE, rows.Skip(int.Max(0, own.rank - 1 - NEAR)).Where(x => x != own).Take(NEAR));
        Seat(seated, RIVALS, nearest.Where(x => x.fight_power < own.fight_power).OrderByDescending(x => x.fight_power).Take(WEAKER));
        Seat(seated, RIVALS, nearest.Take(NEAR));
        return seated.ConvertAll(x => x.uid);
    }

    /// <summary>
    /// They head for their goals in a straight line. Also at each midnight, looked at or not: else a day's lead would win the season
    /// for somebody who stays away.
    /// </summary>
    [BeforeMidnight(RANKING)]
    static void MoveTownsfolk(Player asker, Ranking board, int time)
    {
        if (board.IsFinal) return;
        var way = (double)(time - board.Season.Start) / (board.Season.End - board.Season.Start);
        var folk = Townsfolk.From(asker.Entry_Id, LEVEL).OrderByDescending(x => x.Fight_Power).ToList();
        foreach (var (i, person) in folk.Index())
        {
            var goal = double.Lerp(HIGHEST_GOAL, LOWEST_GOAL, (double)i / int.Max(1, folk.Count - 1));
            board.Set(person, int.Max(FLOOR, (int)double.Lerp(FLOOR, goal, way) + person.State<BoardLuck>(board.Season).Points));
        }
    }

    static void Seat(List<MsgHeroboardRankUser> seated, int up_to, IEnumerable<MsgHeroboardRankUser> choice)
    {
        var left = choice.Except(seated).ToList();
        while (seated.Count < up_to && left.Count > 0)
        {
            seated.Add(Dice.OneOf(left));
            left.Remove(seated[^1]);
        }
    }
}
