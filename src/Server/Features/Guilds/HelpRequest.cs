/*
 * Holds a guild member's request for help and reads and writes its row in guild_help. In and Of
 * build new objects from the table at each call, so a change to Next_Folk, Pretended_End or
 * Helpers is lost unless Store follows. The asker and the kind identify the row; guild and start
 * are written by Open and not touched by Store.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>An open request for help with a timed growth. It is deleted when it closes.</summary>
sealed record HelpRequest(long Guild_Id, Player Asker, GuildAccelerateType Kind, int Begun)
{
    static class Tables
    {
        /// <summary>
        /// The primary key allows one open request for each asker and kind, so a second Open fails
        /// until the first is deleted.
        /// </summary>
        [Stores("guild help")]
        const string HELP = """
            CREATE TABLE guild_help (
                guild INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE, uid INTEGER NOT NULL REFERENCES characters, kind INTEGER NOT NULL,
                begun INTEGER NOT NULL, ends INTEGER NOT NULL, next_folk INTEGER NOT NULL, helpers TEXT NOT NULL, PRIMARY KEY (uid, kind)) STRICT, WITHOUT ROWID;
            CREATE INDEX guild_help_guild ON guild_help (guild);
            """;
    }

    /// <summary>A townsperson only pretends that something grows: until this time.</summary>
    public int Pretended_End { get; set; }

    /// <summary>When the next townsperson helps; 0 for never.</summary>
    public int Next_Folk { get; set; }
    /// <summary>
    /// Uids, kept in the row as one text joined with |. As a list it compares by reference, so two
    /// readings of the same row are not equal records.
    /// </summary>
    public List<string> Helpers { get; init; } = [];

    /// <summary>In the past once the growth is done.</summary>
    public int End => Asker.IsTownsfolk ? Pretended_End : TimedGrowth.Of(Asker, Kind)?.Finish_Time ?? 0;
    /// <summary>
    /// Counts those already in Helpers, so the helpers a townsperson's request starts with use up
    /// places too.
    /// </summary>
    public bool IsFull => Helpers.Count >= GuildConst.GUILD_ACCELERATE_MAX_HELP_MAN;

    static Database Data => Running.Now.Data;

    public static List<HelpRequest> In(Guild guild) => Read("guild", guild.Id);

    public static List<HelpRequest> Of(Player asker) => Read("uid", asker.Id);

    /// <summary>
    /// Nobody helps himself, and nobody helps the same request twice.
    /// </summary>
    public bool Takes(Player helper) => helper != Asker && !IsFull && !Helpers.Contains(helper.Uid);

    public void Open() => Data.Run("INSERT INTO guild_help VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7)", Guild_Id, Asker.Id, (int)Kind, Begun, Pretended_End, Next_Folk, string.Join('|', Helpers));

    /// <summary>Nothing happens to one that has closed meanwhile.</summary>
    public void Store() =>
        Data.Run("UPDATE guild_help SET ends = ?3, next_folk = ?4, helpers = ?5 WHERE uid = ?1 AND kind = ?2", Asker.Id, (int)Kind, Pretended_End, Next_Folk, string.Join('|', Helpers));

    /// <summary>False when it was closed already.</summary>
    public bool Delete() => Data.Run("DELETE FROM guild_help WHERE uid = ?1 AND kind = ?2", Asker.Id, (int)Kind) > 0;

    /// <summary>
    /// Both end times carry End, which is 0 for a real player whose growth is no longer found.
    /// </summary>
    public MsgGuildAccelerateEachother Describe() => new()
    {
        uid = Asker.Uid,
        name = Asker.Name,
        server_id = Asker.Entry_Id,
        accelerate_type = Kind,
        progress = Helpers.Count,
        helped_mans_str = string.Join('|', Helpers),
        begin_time = Begun,
        finsh_time = End,
        level_up_finsh_time = End,
    };

    /// <summary>
    /// The column name goes into the query text and comes only from In and Of; the id is passed as
    /// a parameter. Empty entries are removed because splitting an empty text gives one empty
    /// string, which would count as a helper.
    /// </summary>
    static List<HelpRequest> Read(string column, long id) =>
    [
        .. Data.All($"SELECT guild, uid, kind, begun, ends, next_folk, helpers FROM guild_help WHERE {column} = ?1 ORDER BY begun, uid",
            x => (Guild: x.GetInt64(0), Uid: x.GetInt64(1), Kind: x.GetInt32(2), Begun: x.GetInt32(3), Ends: x.GetInt32(4), Next: x.GetInt32(5), Helpers: x.GetString(6)), id)
        .Select(x => new HelpRequest(x.Guild, People.Known(x.Uid), (GuildAccelerateType)x.Kind, x.Begun)
        {
            Pretended_End = x.Ends,
            Next_Folk = x.Next,
            Helpers = [.. x.Helpers.Split('|', StringSplitOptions.RemoveEmptyEntries)],
        }),
    ];
}
