/*
 * Sorts the players of one entry into weekly arena groups. Enter lets Join look for a group that
 * has room and a player of like strength, and otherwise lets Found open a new one filled with
 * townsfolk. The order of a group lies in its ranking, while the table tells which players are in
 * which group. Callers ask Of first, since Enter does not check whether he has already entered.
 */
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>Who meets whom for a week. A group is a ranking whose scores only hold the order.</summary>
public static class ArenaGroups
{
    public const string RANKING = "arena";
    public const int SIZE = 30;
    /// <summary>
    /// MOST_PLAYERS counts rows of arena_players, where townsfolk have none.
    /// </summary>
    const int MOST_PLAYERS = 5, STRONGER = 4, TOP_SCORE = 100;

    [Stores("arena")]
    const string TABLES = """
        CREATE TABLE arena_players (
            uid INTEGER PRIMARY KEY REFERENCES characters, entry INTEGER NOT NULL, week INTEGER NOT NULL, part INTEGER NOT NULL) STRICT;
        CREATE INDEX arena_groups ON arena_players (entry, week, part);
        """;

    static Database Data => Running.Now.Data;

    /// <summary>Null unless he has entered this week.</summary>
    public static Ranking? Of(Player player) =>
        player.State<ArenaStanding>() is var state && state.Week == Period.Week.First_Day ? Numbered(player, state.Group) : null;

    /// <summary>He begins in the last place.</summary>
    public static Ranking Enter(Player player)
    {
        var (state, week, power) = (player.State<ArenaStanding>(), Period.Week.First_Day, player.Fight_Power);
        var group = Join(player, power) ?? Found(player, power);
        // One point below the last: 29 townsfolk hold 100 down to 72, so he gets 71.
        group.Set(player, (group.Top(SIZE).LastOrDefault()?.Score ?? TOP_SCORE) - 1);
        (state.Week, state.Group, state.Log, state.Grudge) = (week, group.Group, [], new());
        // The uid is the primary key, so the new week replaces his old row.
        Data.Run("INSERT OR REPLACE INTO arena_players VALUES (?1, ?2, ?3, ?4)", player.Id, player.Entry_Id, week, group.Group);
        return group;
    }

    static Ranking Numbered(Player asker, int group) => Ranking.Present(asker, RANKING, Period.Week, group);

    /// <summary>A group with room and with a player of his class. Its lowest townsperson leaves.</summary>
    static Ranking? Join(Player player, long power)
    {
        const string WITH_ROOM = """
            SELECT uid, part FROM arena_players WHERE entry = ?1 AND week = ?2 AND part IN
            (SELECT part FROM arena_players WHERE entry = ?1 AND week = ?2 GROUP BY part HAVING count(*) < ?3) ORDER BY part
            """;
        foreach (var (uid, number) in Data.All(WITH_ROOM, x => (x.GetInt64(0), x.GetInt32(1)), player.Entry_Id, Period.Week.First_Day, MOST_PLAYERS))
        {
            var other = People.Known(uid).Fight_Power;
            // Half to double is allowed, ends included: a power of 1000 fits 500 to 2000. One such
            // player is enough.
            if (other * 2 < power || other > power * 2) continue;
            var group = Numbered(player, number);
            if (group.Top(SIZE).FindLast(x => x.Player.IsTownsfolk) is { } lowest) group.Remove(lowest.Player);
            return group;
        }
        return null;
    }

    static Ranking Found(Player player, long power)
    {
        // The first group of a week gets number 1, so 0 stays free to mean no group.
        const string LAST = "SELECT ifnull(max(part), 0) FROM arena_players WHERE entry = ?1 AND week = ?2";
        var group = Numbered(player, (int)Data.Number(LAST, player.Entry_Id, Period.Week.First_Day) + 1);
        var folk = Townsfolk.From(player.Entry_Id, GameConst.ARENA_ENTER_LEVEL).OrderByDescending(x => x.Fight_Power).ToList();
        // Aims at four stronger townsfolk above him, yet leaves 29 to take if there are enough. Of
        // 50 with 20 stronger, it skips 16; with 45 stronger, 21 instead of 41; with 3 stronger,
        // none.
        var first = int.Max(0, int.Min(folk.Count(x => x.Fight_Power > power) - STRONGER, folk.Count - (SIZE - 1)));
        foreach (var (i, person) in folk.Skip(first).Take(SIZE - 1).Index()) group.Set(person, TOP_SCORE - i);
        return group;
    }
}
