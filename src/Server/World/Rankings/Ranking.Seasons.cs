/*
 * Begins, settles and closes the ranking lists kept in the SQLite tables declared here. Begin adds
 * a row whose day column, the first day not yet fixed, then only moves forward. Settle takes the
 * due list with the oldest such day, and FixDays advances it and calls the day-end hooks, then the
 * season-end hooks once the season is over. The new-day hook and Present both start this.
 */
using System.Collections.Generic;
using Microsoft.Data.Sqlite;

namespace Server;

// How lists begin and end. No score changes before the days that have passed are settled, so the order found then is that of their midnights.
public sealed partial class Ranking
{
    /// <summary>
    /// Read takes these by position, so both change together.
    /// </summary>
    const string COLUMNS = "id, name, first_day, days, part, day";

    static class Keeping
    {
        /// <summary>
        /// Only insert and delete have triggers that keep bands in step, so Set replaces a row: an
        /// UPDATE of band would leave wrong counts. The new row gets the highest turn and stands
        /// last among ties.
        /// </summary>
        [Stores("rankings")]
        const string TABLES = """
            CREATE TABLE rankings (
                id INTEGER PRIMARY KEY, entry INTEGER NOT NULL, name TEXT NOT NULL, first_day INTEGER NOT NULL, days INTEGER NOT NULL,
                part INTEGER NOT NULL, day INTEGER NOT NULL, UNIQUE (entry, name, first_day, part)) STRICT;
            CREATE TABLE scores (
                turn INTEGER PRIMARY KEY, ranking INTEGER NOT NULL REFERENCES rankings ON DELETE CASCADE,
                uid INTEGER NOT NULL REFERENCES characters, score INTEGER NOT NULL, band INTEGER NOT NULL, UNIQUE (ranking, uid)) STRICT;
            CREATE INDEX scores_in_order ON scores (ranking, band DESC, score DESC, turn, uid);
            CREATE TABLE bands (
                ranking INTEGER NOT NULL REFERENCES rankings ON DELETE CASCADE, band INTEGER NOT NULL, count INTEGER NOT NULL,
                PRIMARY KEY (ranking, band)) STRICT, WITHOUT ROWID;
            CREATE TRIGGER score_comes AFTER INSERT ON scores BEGIN
                INSERT INTO bands VALUES (new.ranking, new.band, 1) ON CONFLICT DO UPDATE SET count = count + 1; END;
            CREATE TRIGGER score_goes AFTER DELETE ON scores BEGIN
                UPDATE bands SET count = count - 1 WHERE ranking = old.ranking AND band = old.band; END;
            CREATE TABLE prizes (
                uid INTEGER NOT NULL REFERENCES characters, ranking INTEGER NOT NULL REFERENCES rankings,
                PRIMARY KEY (uid, ranking)) STRICT, WITHOUT ROWID;
            """;

        /// <summary>Letters come also to those who do not look at the list.</summary>
        [AtNewDay]
        static void Turn(Player player) => Settle(player);
    }

    static Ranking Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetString(1), new(row.GetInt32(2), row.GetInt32(3)), row.GetInt32(4), row.GetInt32(5));

    static Ranking? Find(int entry, string name, Period season, int group) => Data.First(
        $"SELECT {COLUMNS} FROM rankings WHERE entry = ?1 AND name = ?2 AND first_day = ?3 AND part = ?4", Read, entry, name, season.First_Day, group);

    /// <summary>Lists before the last season's go, unless a prize waits.</summary>
    static Ranking Begin(int entry, string name, Period season, int group)
    {
        const string LAST = "SELECT max(first_day) FROM rankings WHERE entry = ?1 AND name = ?2 AND first_day < ?3";
        const string FORGET = "DELETE FROM rankings WHERE entry = ?1 AND name = ?2 AND first_day < ?3 AND id NOT IN (SELECT ranking FROM prizes)";
        const string BEGIN = "INSERT INTO rankings (entry, name, first_day, days, part, day) VALUES (?1, ?2, ?3, ?4, ?5, ?6)";
        // With lists from days 100 and 107, beginning 114 finds 107 and deletes 100.
        Data.Run(FORGET, entry, name, Data.Number(LAST, entry, name, season.First_Day));
        // with a clock that was set back, an old season would be played and paid again
        var is_past = Data.Number(LAST, entry, name, int.MaxValue) > season.First_Day;
        // A past list starts at its end: final at once, it takes no score and is never due.
        // Otherwise days before the list began are skipped.
        Data.Run(BEGIN, entry, name, season.First_Day, season.Days, group, is_past ? season.Next.First_Day : int.Max(season.First_Day, Clock.Today));
        return Find(entry, name, season, group)!;
    }

    /// <summary>One list at a time, since whoever is paid may look at another.</summary>
    static void Settle(Player asker)
    {
        // Each FixDays moves the day forward, so the loop ends.
        const string DUE = $"SELECT {COLUMNS} FROM rankings WHERE entry = ?1 AND day < ?2 AND day < first_day + days ORDER BY day";
        while (Data.First(DUE, Read, asker.Entry_Id, Clock.Today) is { } ranking) ranking.FixDays(asker);
    }

    void FixDays(Player asker)
    {
        var (first, moving) = (_day, Hooks.Find<BeforeMidnightAttribute>(Name));
        // Runs while the list is not yet final, or Set would ignore the new scores.
        moving?.Call(asker, this, Clock.StartOf(first + 1));
        // Stored before anybody is paid, so a hook that settles again does not find these days
        // due. Without a moving hook all passed days share one order: from day 10, with today 13
        // and the next season at 12, it jumps to 12 and pays 10 and 11.
        Data.Run("UPDATE rankings SET day = ?2 WHERE id = ?1", _id, _day = moving is null ? int.Min(Clock.Today, Season.Next.First_Day) : first + 1);
        if (Hooks.Find<AtDayEndAttribute>(Name) is { } daily)
            foreach (var place in PlacesOfPlayers())
                for (var day = first; day < _day; day++) daily.Call(place, new(day, 1));
        // Reached as final only in the step that ends the season, so once.
        if (IsFinal && Hooks.Find<AtSeasonEndAttribute>(Name) is { } final) PlacesOfPlayers().ForEach(final.Call);
    }

    /// <summary>
    /// Townsfolk are left out but still count in the rank: a player behind two of them is third.
    /// </summary>
    List<Place> PlacesOfPlayers() =>
        Data.All("SELECT uid FROM scores JOIN characters USING (uid) WHERE ranking = ?1 AND folk = 0", x => x.GetInt64(0), _id)
            .ConvertAll(x => PlaceOf(People.Known(x))!);
}
