using System.Collections.Generic;
using System.Security.Cryptography;
using Corvel;
using ServerCommon;

namespace Server;

/// <summary>A townsperson is as far as an ordinary player after <c>head_start + pace × the server's age</c> days.</summary>
[Table("cfg_townsfolk")]
public sealed class TownsfolkRow : Row<TownsfolkRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public int face { get; set; }
    [Col(3)] public float head_start { get; set; }
    [Col(4)] public float pace { get; set; }
    /// <summary>How good his pieces are for his age: 1 for an ordinary player.</summary>
    [Col(5)] public float care { get; set; }
}

/// <summary>
/// The characters that the server plays, in the same tables as everybody. Nothing runs in the background: they move in when somebody
/// first looks, and are grown anew when somebody looks in a later hour.
/// </summary>
static class Townsfolk
{
    /// <summary>Each is online for one hour of three.</summary>
    const int ROUND = 3 * GameConst.HOUR_SECONDS;

    [Stores("townsfolk")]
    const string TABLES = """
        CREATE TABLE towns (entry INTEGER PRIMARY KEY, hour INTEGER NOT NULL) STRICT;
        CREATE UNIQUE INDEX townsfolk ON characters (entry, folk) WHERE folk > 0;
        """;

    sealed class TownspersonState
    {
        public long Power { get; set; }
        /// <summary>Since when he stays away; 0 for most.</summary>
        public int Left { get; set; }
    }

    static Database Data => Running.Now.Data;

    /// <summary>For who needs them to be there, but not as strong as of this hour.</summary>
    public static void Settle(int entry)
    {
        if (Data.Number("SELECT hour FROM towns WHERE entry = ?1", entry) == 0) Renew(entry);
    }

    public static void Renew(int entry)
    {
        var hour = (Clock.Now + Clock.Offset) / GameConst.HOUR_SECONDS;
        if (hour <= Data.Number("SELECT hour FROM towns WHERE entry = ?1", entry)) return;
        Data.Run("INSERT OR REPLACE INTO towns VALUES (?1, ?2)", entry, hour); // first: whoever grows may look around
        var days = double.Max(0, Clock.Now - Clock.StartOf(Entrance.OpeningDay(entry))) / Clock.DAY;
        foreach (var row in TownsfolkRow.All)
        {
            var uid = Data.Number("SELECT uid FROM characters WHERE entry = ?1 AND folk = ?2 AND folk > 0", entry, row.id);
            var person = People.Known(uid != 0 ? uid : MoveIn(entry, row));
            Growing.To(person, new(row.head_start + row.pace * days) { Care = row.care });
            person.State<TownspersonState>().Power = Strength.Of(person).Fight_Power;
        }
    }

    /// <summary>Those of this level or more, as they were last renewed.</summary>
    public static List<Player> From(int entry, int level) =>
        Data.All("SELECT uid FROM characters WHERE entry = ?1 AND folk > 0 AND level >= ?2 ORDER BY folk", x => x.GetInt64(0), entry, level).ConvertAll(People.Known);

    public static HashSet<string> Uids(int entry) => [.. Data.All("SELECT uid FROM characters WHERE entry = ?1 AND folk > 0", x => Thing.Text(x.GetInt64(0)), entry)];

    public static long PowerOf(Player person) => person.State<TownspersonState>().Power;

    public static void SendAway(Player person, int since) => person.State<TownspersonState>().Left = since;

    /// <summary>Now, while he is online.</summary>
    public static int LastSeen(Player person)
    {
        const int STAGGER = 4127; // seconds between two of them; no fraction of the round, so that they come and go one by one
        if (person.State<TownspersonState>().Left is > 0 and var left) return left;
        return Clock.Now - int.Max(0, (int)((Clock.Now + (long)person.Folk * STAGGER) % ROUND) - GameConst.HOUR_SECONDS);
    }

    static long MoveIn(int entry, TownsfolkRow row)
    {
        // shorter than any hash, so no passport and no token ever matches
        var pid = Data.Number("INSERT INTO accounts (passport, token, created) VALUES (?1, x'00', ?2) RETURNING pid", RandomNumberGenerator.GetBytes(16), Clock.Now);
        var name = row.name;
        while (Characters.IsTaken(entry, name)) name = $"{row.name}{Thing.Text(Dice.Roll(2, 99))}";
        return Characters.Add(pid, entry, name, Clock.Now, row.id);
    }
}
