using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Text.Json;
using Corvel;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>A character as a feature sees it. Nothing here lasts or leaves the server unless the request succeeds.</summary>
public sealed partial class Player
{
    const string COLUMNS = "uid, pid, entry, name, level, exp, rename_times, login_days, created, last_login, day, folk";

    static readonly ConcurrentDictionary<string, Type> _state_names = new(StringComparer.Ordinal);

    readonly Running _running;
    readonly Dictionary<Type, (object State, string Json)> _states = [];
    bool _quiet;

    Player(Running running, SqliteDataReader row)
    {
        _running = running;
        Id = row.GetInt64(0);
        Pid = row.GetInt64(1);
        Entry_Id = row.GetInt32(2);
        Name = row.GetString(3);
        Level = _old_level = row.GetInt32(4);
        Exp = row.GetInt64(5);
        Rename_Times = row.GetInt32(6);
        Login_Days = row.GetInt32(7);
        Create_Time = row.GetInt32(8);
        Last_Login = row.GetInt32(9);
        Day = row.GetInt32(10);
        Folk = row.GetInt32(11);
        Deeds = new(this);
    }

    public long Id { get; }
    internal long Pid { get; }
    public string Uid => Thing.Text(Id);
    public int Entry_Id { get; }
    public string Name { get; internal set; }
    public int Level { get; private set; }
    public long Exp { get; private set; }
    public int Rename_Times { get; internal set; }
    public int Login_Days { get; internal set; }
    public int Create_Time { get; }
    public int Last_Login { get; internal set; }

    /// <summary>The latest day that the character has seen: a clock that is set back does not take it along.</summary>
    public int Day { get; private set; }

    /// <summary>The number of a townsperson, from 1; 0 for a player.</summary>
    public int Folk { get; }
    public bool IsTownsfolk => Folk != 0;

    public Ledger Deeds { get; }

    bool Listens => !_quiet && !IsTownsfolk;
    Database Data => _running.Data;

    internal static Player? Load(Running running, long uid) =>
        running.Data.First($"SELECT {COLUMNS} FROM characters WHERE uid = ?1", x => new Player(running, x), uid);

    /// <summary>
    /// What a feature keeps of this player: read once, stored with the request if it has changed. The class name is the key of what is
    /// stored, so it never changes.
    /// </summary>
    public T State<T>() where T : class, new()
    {
        if (_states.TryGetValue(typeof(T), out var known)) return (T)known.State;
        if (_state_names.GetOrAdd(typeof(T).Name, typeof(T)) is var owner && owner != typeof(T))
            throw new InvalidOperationException($"{typeof(T)} and {owner} would be stored under the same name.");
        var (state, json) = StoredStates.Read<T>(_running, Id);
        _states.Add(typeof(T), (state, json));
        return state;
    }

    /// <summary>A state that begins anew in each later period. The one before is handed to <paramref name="ended"/> once, however late.</summary>
    public T State<T>(Period period, Action<T>? ended = null) where T : PeriodState, new()
    {
        var old = State<T>();
        if (old.Period.First_Day >= period.First_Day) return old;
        var state = new T { Period = period };
        _states[typeof(T)] = (state, "");
        if (old.Period != default) ended?.Invoke(old);
        return state;
    }

    /// <summary>Counts a deed, where it happens. <paramref name="of"/> tells its kinds apart, where tasks ask for one: a quality, a level.</summary>
    public void Did(Deed deed, long count = 1, int of = 0) => Deeds.Add(deed, count, of);

    public void Push(ProcDefination process, IMessage message)
    {
        if (Listens) _running.Push(Id, Packets.Push(process, message));
    }

    /// <summary>New values of the player, all in one batch.</summary>
    public void Sync(params IReadOnlyCollection<IMessage> records)
    {
        if (Listens) _running.Push(Id, Packets.Sync(records));
    }

    /// <summary>A push that leaves even when the request is refused: the client must learn why.</summary>
    public void Remind(ProcDefination process, IMessage message) => _running.Remind(Id, Packets.Push(process, message));

    /// <summary>Calls the method with <c>[Wakes(name)]</c> at that time, also after a new start. 0 forgets it.</summary>
    public void WakeAt(string name, int time)
    {
        if (time == 0) Data.Run("DELETE FROM wakes WHERE uid = ?1 AND name = ?2", Id, name);
        else Data.Run("INSERT INTO wakes VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET due = excluded.due", Id, name, time);
    }

    /// <summary>Tells the features of a new day, once, however many have passed.</summary>
    internal void BeginDay()
    {
        if (Clock.Today <= Day) return;
        Data.Run("UPDATE characters SET day = ?2 WHERE uid = ?1", Id, Day = Clock.Today);
        Did(Deed.PlayDay);
        foreach (var hook in Hooks.Of<AtNewDayAttribute>()) hook.Call(this);
    }

    /// <summary>Nothing of this is pushed: for a client that is about to read everything anyway.</summary>
    internal void Quietly(Action work)
    {
        var was_quiet = _quiet;
        _quiet = true;
        work();
        while (Deeds.HasNews) Deeds.Announce();
        ForgetChanges();
        _quiet = was_quiet;
    }

    internal void Store()
    {
        Deeds.Store();
        foreach (var (type, (state, before)) in _states)
        {
            var json = JsonSerializer.Serialize(state, type);
            if (json != before) Data.Run("INSERT INTO states VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET json = excluded.json", Id, type.Name, json);
        }
    }
}
