/*
 * Looks up and creates accounts in the database and reads what hangs on them. SignIn stores the
 * hash of a fresh token and hands out the token itself; later requests are matched by Find or Of,
 * which expect that same hash. The record is a snapshot: writes go to the row, not to an instance
 * already read.
 */
using System.Collections.Generic;
using System.Linq;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;

namespace Server;

/// <summary>Who signs in; holds one character on each server it has played.</summary>
sealed record Account(long Pid, int Last_Entry, int Create_Time)
{
    /// <summary>
    /// Read takes these columns by position, so both must change together. The trailing space lets
    /// each query append its own JOIN or WHERE.
    /// </summary>
    const string FIND = "SELECT a.pid, a.last_entry, a.created FROM accounts a ";

    public static Account? Find(Database data, long pid, byte[] token) => data.First(FIND + "WHERE pid = ?1 AND token = ?2", Read, pid, token);

    /// <summary>The account of a character, if the token is still its present one.</summary>
    public static Account? Of(Database data, long uid, byte[] token) =>
        data.First(FIND + "JOIN characters c ON c.pid = a.pid WHERE c.uid = ?1 AND a.token = ?2", Read, uid, token);

    /// <summary>
    /// Checks no token, so the passport hash alone decides.
    /// </summary>
    public static Account? Known(Database data, byte[] passport) => data.First(FIND + "WHERE passport = ?1", Read, passport);

    /// <summary>A new token: all earlier ones end here.</summary>
    public static (Account Account, string Token) SignIn(Database data, byte[] passport, int now)
    {
        var token = RandomNumberGenerator.GetHexString(32, true);
        // A known passport keeps its pid and creation time, and only its token is replaced. The
        // row therefore exists when Known reads it back.
        data.Run("INSERT INTO accounts (passport, token, created) VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET token = excluded.token",
            passport, Form.Hash(token), now);
        return (Known(data, passport)!, token);
    }

    public void Visit(Database data, int entry) => data.Run("UPDATE accounts SET last_entry = ?2 WHERE pid = ?1", Pid, entry);

    public List<MsgPassportUser> Characters(Database data) => data.All(
        "SELECT uid, entry, name, last_login, level, last_seen FROM characters WHERE pid = ?1 ORDER BY uid",
        x => new MsgPassportUser
        {
            uid = Thing.Text(x.GetInt64(0)),
            entry_id = x.GetInt32(1),
            name = x.GetString(2),
            last_login_time = x.GetInt32(3),
            level = x.GetInt32(4),
            last_offline_time = x.GetInt32(5),
        }, Pid);

    public IEnumerable<long> Uids(Database data) => data.All("SELECT uid FROM characters WHERE pid = ?1", x => x.GetInt64(0), Pid).Distinct();

    static Account Read(SqliteDataReader row) => new(row.GetInt64(0), row.GetInt32(1), row.GetInt32(2));
}
