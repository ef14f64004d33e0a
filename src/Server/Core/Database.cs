using System;
using System.Collections.Generic;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using ServerCommon;
using SQLitePCL;

namespace Server;

/// <summary>All that the server keeps, in one file. Used by one request at a time.</summary>
sealed class Database : IDisposable
{
    const string CHECK = "PRAGMA integrity_check(1)";
    const int NONSENSE = 1, READ_ONLY = 8, CORRUPT = 11, FULL = 13, NOT_A_DATABASE = 26;

    /// <summary>Of the file itself: 1 has the first tables, 2 a list of the steps that are done. All else is such a step.</summary>
    const int VERSION = 2;

    const string FIRST_TABLES = """
        CREATE TABLE settings (name TEXT PRIMARY KEY, value INTEGER NOT NULL) STRICT;
        CREATE TABLE accounts (
            pid INTEGER PRIMARY KEY AUTOINCREMENT, passport BLOB NOT NULL UNIQUE, token BLOB NOT NULL,
            last_entry INTEGER NOT NULL DEFAULT 0, created INTEGER NOT NULL) STRICT;
        CREATE TABLE characters (
            uid INTEGER PRIMARY KEY AUTOINCREMENT, pid INTEGER NOT NULL REFERENCES accounts, entry INTEGER NOT NULL,
            name TEXT NOT NULL, name_key TEXT NOT NULL, level INTEGER NOT NULL DEFAULT 1, exp INTEGER NOT NULL DEFAULT 0,
            rename_times INTEGER NOT NULL DEFAULT 0, login_days INTEGER NOT NULL DEFAULT 0, created INTEGER NOT NULL,
            last_login INTEGER NOT NULL DEFAULT 0, last_seen INTEGER NOT NULL DEFAULT 0,
            UNIQUE (pid, entry), UNIQUE (entry, name_key)) STRICT;
        CREATE TABLE moneys (
            uid INTEGER NOT NULL REFERENCES characters, type INTEGER NOT NULL, count INTEGER NOT NULL CHECK (count >= 0),
            PRIMARY KEY (uid, type)) STRICT, WITHOUT ROWID;
        CREATE TABLE things (
            uid INTEGER NOT NULL REFERENCES characters, type INTEGER NOT NULL, id INTEGER NOT NULL,
            count INTEGER NOT NULL CHECK (count >= 0), PRIMARY KEY (uid, type, id)) STRICT, WITHOUT ROWID;
        CREATE TABLE states (
            uid INTEGER NOT NULL REFERENCES characters, feature TEXT NOT NULL, json TEXT NOT NULL,
            PRIMARY KEY (uid, feature)) STRICT, WITHOUT ROWID;
        CREATE TABLE wakes (
            uid INTEGER NOT NULL REFERENCES characters, name TEXT NOT NULL, due INTEGER NOT NULL,
            PRIMARY KEY (uid, name)) STRICT, WITHOUT ROWID;
        CREATE INDEX wakes_due ON wakes (due);
        INSERT INTO sqlite_sequence (name, seq) VALUES ('accounts', 10000), ('characters', 100000);
        """;

    readonly SqliteConnection _connection;
    readonly Dictionary<string, SqliteCommand> _commands = new(StringComparer.Ordinal);

    public Database(string file, OrderedDictionary<string, string> steps)
    {
        _connection = Connection(file);
        try
        {
            _connection.Open();
            Disk.CloseToOthers(file); // its write-ahead log will be as closed
            Check();
            Transact(() => Grow(file, steps));
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Grows with every row that is written.</summary>
    public long Changes => raw.sqlite3_total_changes(_connection.Handle);

    public static SqliteException Damage(string what) => new(what, CORRUPT);

    public static bool IsDamage(Exception fault) => fault is SqliteException { SqliteErrorCode: CORRUPT or NOT_A_DATABASE };

    /// <summary>Of a file that no server has open.</summary>
    public static bool IsSound(string file) => TextIn(file, CHECK) == "ok" && TextIn(file, "SELECT 'ok' FROM sqlite_schema WHERE name = 'characters'") == "ok";

    /// <summary>Looks into another file, such as a copy. Null when it holds no answer or can't be read.</summary>
    public static string? TextIn(string file, string sql, params object[] values)
    {
        try
        {
            using var other = Connection(file, SqliteOpenMode.ReadOnly);
            other.Open();
            using var command = new SqliteCommand(sql, other);
            for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i]);
            return command.ExecuteScalar() as string;
        }
        catch (SqliteException)
        {
            return null;
        }
    }

    /// <summary>
    /// Brings all that is stored to the disk, and empties the write-ahead log: damage there silently drops whatever follows it.
    /// While somebody else reads the file, the log itself is flushed.
    /// </summary>
    public void Sync()
    {
        if (Number("PRAGMA wal_checkpoint(TRUNCATE)") != 0) Disk.Flush(_connection.DataSource + "-wal");
    }

    /// <summary>The copy is one file, and not yet on the disk.</summary>
    public void CopyTo(string file)
    {
        using var copy = Connection(file);
        copy.Open();
        Execute(copy, "PRAGMA synchronous = OFF");
        _connection.BackupDatabase(copy);
        Execute(copy, "PRAGMA journal_mode = DELETE");
    }

    /// <summary>What the player is told when the fault says that nothing can be stored any more.</summary>
    public static PlayerNotice? CannotKeep(Exception fault, string folder) =>
        fault is SqliteException { SqliteErrorCode: (FULL or READ_ONLY) and var code } ? PlayerNotice.CannotKeep(folder, code == FULL) : null;

    /// <summary>Runs all of it or nothing.</summary>
    public void Transact(Action work)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            work();
            Run("COMMIT");
        }
        catch
        {
            if (raw.sqlite3_get_autocommit(_connection.Handle) == 0) Run("ROLLBACK"); // a full disk has rolled back by itself
            throw;
        }
    }

    /// <summary>How many rows were changed. ?1 is the first value.</summary>
    public int Run(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteNonQuery();

    public long Number(string sql, params ReadOnlySpan<object> values) =>
        Command(sql, values).ExecuteScalar() is long number ? number : 0;

    public T? First<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        using var reader = Command(sql, values).ExecuteReader();
        return reader.Read() ? read(reader) : default;
    }

    public List<T> All<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        var rows = new List<T>();
        using var reader = Command(sql, values).ExecuteReader();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public void Dispose()
    {
        foreach (var command in _commands.Values) command.Dispose();
        _connection.Dispose();
    }

    /// <summary>A changed letter in the name of a column leaves a sound file in which nothing works, so the tables' form has a checksum.</summary>
    void Check()
    {
        try
        {
            Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON");
            if (First(CHECK, x => x.GetString(0)) is var state and not "ok") throw Damage(state!);
            if (Number("PRAGMA user_version") > 0 && Number("SELECT value FROM settings WHERE name = 'form'") is not 0 and var form && form != Form())
                throw Damage("its tables have changed their form");
        }
        catch (SqliteException e) when (e.SqliteErrorCode == NONSENSE)
        {
            throw Damage(e.Message);
        }
    }

    long Form()
    {
        var tables = All("SELECT sql FROM sqlite_schema WHERE type = 'table' ORDER BY name", x => x.GetString(0));
        return BitConverter.ToInt64(SHA256.HashData(Encoding.UTF8.GetBytes(string.Concat(tables))));
    }

    void Grow(string file, OrderedDictionary<string, string> steps)
    {
        var version = Number("PRAGMA user_version");
        if (version < 1) Execute(FIRST_TABLES);
        if (version < 2) Execute($"CREATE TABLE steps (name TEXT PRIMARY KEY) STRICT; PRAGMA user_version = {VERSION}");
        if (version > VERSION || !All("SELECT name FROM steps", x => x.GetString(0)).TrueForAll(steps.ContainsKey))
            throw new ServerStartException($"\"{file}\" was written by a newer version of the game and is left as it is.");
        foreach (var (name, sql) in steps)
            if (Run("INSERT INTO steps VALUES (?1) ON CONFLICT DO NOTHING", name) == 1) Execute(sql);
        Run("INSERT INTO settings VALUES ('form', ?1) ON CONFLICT DO UPDATE SET value = excluded.value", Form());
    }

    SqliteCommand Command(string sql, ReadOnlySpan<object> values)
    {
        if (!_commands.TryGetValue(sql, out var command))
        {
            command = _connection.CreateCommand();
            command.CommandText = sql;
            for (var i = 1; i <= values.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = $"?{i}" });
            _commands.Add(sql, command);
        }
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
        return command;
    }

    void Execute(string sql) => Execute(_connection, sql);

    static void Execute(SqliteConnection connection, string sql)
    {
        using var command = new SqliteCommand(sql, connection);
        command.ExecuteNonQuery();
    }

    static SqliteConnection Connection(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false, DefaultTimeout = 5 }.ToString());
}
