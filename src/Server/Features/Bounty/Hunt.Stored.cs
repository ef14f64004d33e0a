using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.Data.Sqlite;

namespace Server;

// A boss's newest hunt says how he is. An older one is kept as long as it is somebody's last.
sealed partial class Hunt
{
    public const string WAKE = "hunt";
    const string LAST_OF = "SELECT id, json FROM hunts JOIN hunting ON hunt = id WHERE uid = ?1";

    /// <summary>All hunters poll the same text again and again: it is read once.</summary>
    static Reading? _last_watched;

    [JsonIgnore] public long Id { get; private set; }

    static Database Data => Running.Now.Data;

    /// <summary>The newest hunt of a boss on the asker's game server.</summary>
    public static Hunt? For(Player asker, int boss) => Data.First("SELECT id, json FROM hunts WHERE entry = ?1 AND boss = ?2 ORDER BY id DESC LIMIT 1", Read, asker.Entry_Id, boss);

    /// <summary>His last one, while it runs or its result waits for him.</summary>
    public static Hunt? Unsettled(Player player) => Data.First(LAST_OF + " AND settled = 0", Read, player.Id);

    /// <summary>His last one, however long ago. Only to be looked at: others may hold the same object.</summary>
    public static Hunt? Watched(Player player)
    {
        if (Data.First(LAST_OF, x => x.GetString(1), player.Id) is not { } json) return null;
        return (_last_watched is { } known && known.Json == json ? known : _last_watched = new(json, JsonSerializer.Deserialize<Hunt>(json)!)).Hunt;
    }

    public static Hunt Begin(Player first, int boss)
    {
        Data.Run("DELETE FROM hunts WHERE entry = ?1 AND boss = ?2 AND told = 1 AND id NOT IN (SELECT hunt FROM hunting)", first.Entry_Id, boss);
        var id = Data.Number("INSERT INTO hunts (entry, boss) VALUES (?1, ?2) RETURNING id", first.Entry_Id, boss);
        return new() { Id = id, Boss = boss, Start = Clock.Now, Health = BountyBossAttrRow.Get(boss).Health };
    }

    /// <summary>The hunts of his game server that have ended since this was last asked.</summary>
    public static List<Hunt> TakeEnded(Player asker)
    {
        var ended = Data.All("UPDATE hunts SET told = 1 WHERE entry = ?1 AND told = 0 AND ends <= ?2 RETURNING id, json", Read, asker.Entry_Id, Clock.Now);
        WakeForNext(asker);
        return ended;
    }

    public static void MarkSettled(Player player) => Data.Run("UPDATE hunting SET settled = 1 WHERE uid = ?1", player.Id);

    public static void Forget(Player player) => Data.Run("DELETE FROM hunting WHERE uid = ?1", player.Id);

    public void Add(Hunter player)
    {
        Hunters.Add(player);
        Data.Run("INSERT OR REPLACE INTO hunting VALUES (?1, ?2, 0)", player.Id, Id);
    }

    /// <summary>Works out the end anew. Who has changed the hunt is woken for it.</summary>
    public void Store(Player changer)
    {
        Foresee();
        Data.Run("UPDATE hunts SET ends = ?2, json = ?3 WHERE id = ?1", Id, End, JsonSerializer.Serialize(this));
        WakeForNext(changer);
    }

    static void WakeForNext(Player player) => player.WakeAt(WAKE, (int)Data.Number("SELECT min(ends) FROM hunts WHERE entry = ?1 AND told = 0", player.Entry_Id));

    static Hunt Read(SqliteDataReader row)
    {
        var hunt = JsonSerializer.Deserialize<Hunt>(row.GetString(1))!;
        hunt.Id = row.GetInt64(0);
        return hunt;
    }

    sealed record Reading(string Json, Hunt Hunt);

    static class Tables
    {
        [Stores("hunts")]
        const string HUNTS = """
            CREATE TABLE hunts (
                id INTEGER PRIMARY KEY AUTOINCREMENT, entry INTEGER NOT NULL, boss INTEGER NOT NULL, ends INTEGER NOT NULL DEFAULT 0,
                told INTEGER NOT NULL DEFAULT 0, json TEXT NOT NULL DEFAULT '{}') STRICT;
            CREATE INDEX hunts_boss ON hunts (entry, boss);
            CREATE TABLE hunting (uid INTEGER PRIMARY KEY REFERENCES characters, hunt INTEGER NOT NULL REFERENCES hunts, settled INTEGER NOT NULL) STRICT;
            """;
    }
}
