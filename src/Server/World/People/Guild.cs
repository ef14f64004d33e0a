using System.Collections.Generic;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>A guild as features see it: one object for each request, and every change is written at once.</summary>
public sealed partial class Guild
{
    Guild(SqliteDataReader row)
    {
        (Id, Entry_Id, Folk) = (row.GetInt64(0), row.GetInt32(1), row.GetInt32(2));
        (Name, Icon, Announcement) = (row.GetString(3), row.GetInt32(4), row.GetString(5));
        (Strategy, Require_Level, Spread_End) = ((GuildJoinStrategy)row.GetInt32(6), row.GetInt32(7), row.GetInt32(8));
        (Level, Exp, Founded, Settled_Day) = (row.GetInt32(9), row.GetInt32(10), row.GetInt32(11), row.GetInt32(12));
    }

    /// <summary>Also the number by which players find it.</summary>
    public long Id { get; }
    /// <summary>As clients name it; also its chat channel.</summary>
    public string Guild_Id => Thing.Text(Id);
    public int Entry_Id { get; }
    /// <summary>Its row among the townsfolk's guilds; 0 for one that a player has founded.</summary>
    public int Folk { get; }
    public string Name { get; private set; }
    public int Icon { get; private set; }
    public string Announcement { get; private set; }
    public GuildJoinStrategy Strategy { get; private set; }
    public int Require_Level { get; private set; }
    /// <summary>When its paid recommendation ends.</summary>
    public int Spread_End { get; private set; }
    public int Level { get; private set; }
    /// <summary>Within the level.</summary>
    public int Exp { get; private set; }
    public int Founded { get; }
    /// <summary>Up to this day its townsfolk have brought their experience.</summary>
    public int Settled_Day { get; private set; }

    public bool Is_Recommended => Spread_End > Clock.Now;

    static Database Data => Running.Now.Data;

    public static Guild? Find(long id)
    {
        const string READ = """
            SELECT id, entry, folk, name, icon, announcement, strategy, require_level, spread_end, level, exp, founded, settled_day FROM guilds WHERE id = ?1
            """;
        if (Running.Now.Guilds.TryGetValue(id, out var guild)) return guild;
        return id != 0 && Data.First(READ, x => new Guild(x), id) is { } read ? Running.Now.Guilds[id] = read : null;
    }

    public static Guild? Of(Player player) => Find(Data.Number("SELECT guild FROM guild_members WHERE uid = ?1", player.Id));

    /// <summary>His guild. Without one, or without the power that is named, the request ends.</summary>
    public static Guild Needed(Player player, GuildPower power = GuildPower.NONE)
    {
        var guild = Of(player) ?? throw Refusal("GUILD_NOT_MEMBER");
        return power == GuildPower.NONE || guild.Allows(player, power) ? guild : throw Refusal("GUILD_HAS_NO_POWER");
    }

    /// <summary>All on the asker's game server, the townsfolk's included.</summary>
    public static List<Guild> All(Player asker)
    {
        Townsfolk.Settle(asker.Entry_Id); // a member asks at every sign-in, which must not wait for them to grow
        return Data.All("SELECT id FROM guilds WHERE entry = ?1 ORDER BY id", x => x.GetInt64(0), asker.Entry_Id).ConvertAll(x => Find(x)!);
    }

    public static Guild? Called(int entry, string name) => Find(Data.Number("SELECT id FROM guilds WHERE entry = ?1 AND name_key = ?2", entry, Key(name)));

    /// <summary>A guild that has no members yet.</summary>
    public static Guild Found(int entry, string name, int icon, string announcement, int level = 1, int folk = 0) => Find(Data.Number(
        "INSERT INTO guilds (entry, folk, name, name_key, icon, announcement, level, founded, settled_day) VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9) RETURNING id",
        entry, folk, name, Key(name), icon, announcement, level, Clock.Now, Clock.Today))!;

    /// <summary>The protocol has few codes for guilds: most refusals carry their text.</summary>
    public static ResultCodeException Refusal([TextKey] string text_key) => new(ResultCode.Reject, text_key);

    public void Rename(string name, int icon) =>
        Data.Run("UPDATE guilds SET name = ?2, name_key = ?3, icon = ?4 WHERE id = ?1", Id, Name = name, Key(name), Icon = icon);

    public void SetAnnouncement(string text) => Data.Run("UPDATE guilds SET announcement = ?2 WHERE id = ?1", Id, Announcement = text);

    public void SetDoor(GuildJoinStrategy strategy, int require_level) =>
        Data.Run("UPDATE guilds SET strategy = ?2, require_level = ?3 WHERE id = ?1", Id, (int)(Strategy = strategy), Require_Level = require_level);

    public void RecommendUntil(int time) => Data.Run("UPDATE guilds SET spread_end = ?2 WHERE id = ?1", Id, Spread_End = time);

    /// <summary>How many days have passed since this was last asked.</summary>
    public int SettleDays()
    {
        var days = int.Max(0, Clock.Today - Settled_Day);
        if (days > 0) Data.Run("UPDATE guilds SET settled_day = ?2 WHERE id = ?1", Id, Settled_Day = Clock.Today);
        return days;
    }

    /// <summary>At the highest level it only adds up. The members hear of it.</summary>
    public void AddExp(int exp)
    {
        if (exp <= 0) return;
        var old_level = Level;
        for (Exp = (int)long.Min((long)Exp + exp, int.MaxValue); GuildLevelRow.Find(Level + 1) is { } next && Exp >= next.exp; Level++) Exp -= next.exp;
        Data.Run("UPDATE guilds SET level = ?2, exp = ?3 WHERE id = ?1", Id, Level, Exp);
        Push(ProcDefination.GuildExpChange, new MsgGuildSyncExp { exp = Exp, level = Level });
        if (Level > old_level) Announce("GUILD_MSG_LEVEL_UP", Level);
    }

    /// <summary>Names that differ in case alone are the same.</summary>
    internal static string Key(string name) => name.ToUpperInvariant();

    static class Tables
    {
        [Stores("guilds")]
        const string GUILDS = """
            CREATE TABLE guilds (
                id INTEGER PRIMARY KEY AUTOINCREMENT, entry INTEGER NOT NULL, folk INTEGER NOT NULL, name TEXT NOT NULL, name_key TEXT NOT NULL,
                icon INTEGER NOT NULL, announcement TEXT NOT NULL, strategy INTEGER NOT NULL DEFAULT 0, require_level INTEGER NOT NULL DEFAULT 0,
                spread_end INTEGER NOT NULL DEFAULT 0, level INTEGER NOT NULL, exp INTEGER NOT NULL DEFAULT 0, founded INTEGER NOT NULL,
                settled_day INTEGER NOT NULL, UNIQUE (entry, name_key)) STRICT;
            CREATE TABLE guild_members (
                uid INTEGER PRIMARY KEY REFERENCES characters, guild INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE,
                role INTEGER NOT NULL, joined INTEGER NOT NULL) STRICT;
            CREATE INDEX guild_members_guild ON guild_members (guild);
            CREATE TABLE guild_applications (
                guild INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE, uid INTEGER NOT NULL REFERENCES characters, sent INTEGER NOT NULL,
                PRIMARY KEY (guild, uid)) STRICT, WITHOUT ROWID;
            CREATE TABLE guild_lines (
                idx INTEGER PRIMARY KEY AUTOINCREMENT, guild INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE, uid TEXT NOT NULL,
                name TEXT NOT NULL, face TEXT NOT NULL, role INTEGER NOT NULL, content TEXT NOT NULL, sent INTEGER NOT NULL) STRICT;
            CREATE INDEX guild_lines_guild ON guild_lines (guild, idx);
            INSERT INTO sqlite_sequence (name, seq) VALUES ('guilds', 1000);
            """;

        /// <summary>The townsfolk's announcements were English before they became keys.</summary>
        [Stores("guild signs")]
        const string SIGNS = """
            UPDATE guilds SET announcement = CASE announcement
                WHEN 'Small seeds make tall trees. Knock and we will open.' THEN 'GUILD_SIGN_ACORNS'
                WHEN 'Prickly outside and sweet within. Everybody is welcome.' THEN 'GUILD_SIGN_BRAMBLES'
                WHEN 'Ring the bell when your chest is slow: somebody always comes.' THEN 'GUILD_SIGN_CLOVER'
                WHEN 'Up early and out late. Tell us you are coming.' THEN 'GUILD_SIGN_DEWDROPS'
                WHEN 'Seasoned heroes only. The big beasts will not hunt themselves.' THEN 'GUILD_SIGN_HONEY'
                WHEN 'Fresh bread and a helping hand. Come in!' THEN 'GUILD_SIGN_MILL'
                WHEN 'Has anybody seen our leader? The lamp is still burning.' THEN 'GUILD_SIGN_OWLS'
                WHEN 'Wet boots welcome.' THEN 'GUILD_SIGN_PUDDLES'
                ELSE announcement END WHERE folk > 0;
            """;
    }
}
