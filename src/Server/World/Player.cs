using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using Corvel;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>
/// A character as a feature sees it. <see cref="Spend(string)"/> and <see cref="Give"/> are the only ways to change what it owns.
/// Nothing here lasts or leaves the server unless the request succeeds.
/// </summary>
public sealed class Player
{
    const string COLUMNS = "uid, pid, entry, name, level, exp, rename_times, login_days, created, last_login";

    static readonly ConcurrentDictionary<string, Type> _state_names = new(StringComparer.Ordinal);

    readonly Running _running;
    readonly Dictionary<Type, (object State, string Json)> _states = [];
    readonly Dictionary<MoneyType, long> _new_totals = [];
    int _old_level;
    bool _experienced;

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
    }

    internal long Id { get; }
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

    Database Data => _running.Data;

    internal static Player? Load(Running running, long uid) =>
        running.Data.First($"SELECT {COLUMNS} FROM characters WHERE uid = ?1", x => new Player(running, x), uid);

    public long Money(MoneyType type) => Data.Number("SELECT count FROM moneys WHERE uid = ?1 AND type = ?2", Id, (int)type);

    /// <summary>How many of an item that no feature keeps by itself.</summary>
    public long Held(ThingType type, int id) =>
        Data.Number("SELECT count FROM things WHERE uid = ?1 AND type = ?2 AND id = ?3", Id, (int)type, id);

    /// <summary>Takes the amount, or ends the request with <see cref="ResultCode.MoneyNotEnough"/>.</summary>
    public void Spend(MoneyType type, long count) => Spend(new Thing(ThingType.MONEY, (int)type, count));

    /// <summary>Takes all items of a price, or ends the request.</summary>
    public void Spend(string price)
    {
        foreach (var thing in Thing.ParseList(price)) Spend(thing);
    }

    /// <summary>Gives an item list and shows it to the player as the reason wants it.</summary>
    public void Give(string things, ReasonId reason) => Give(Thing.ParseList(things), reason);

    public void Give(IReadOnlyCollection<Thing> things, ReasonId reason)
    {
        if (things.Count == 0) return;
        Push(ProcDefination.ThingGive, new MsgThingArrayResult { thing_param_list = [.. things.Select(x => x.ToString())], reason_id = reason });
        foreach (var thing in things) Take(thing);
    }

    /// <summary>
    /// What a feature keeps of this player: read once, stored with the request if it has changed. The class name is the key of what is
    /// stored, so it never changes.
    /// </summary>
    public T State<T>() where T : class, new()
    {
        if (_states.TryGetValue(typeof(T), out var known)) return (T)known.State;
        if (_state_names.GetOrAdd(typeof(T).Name, typeof(T)) is var owner && owner != typeof(T))
            throw new InvalidOperationException($"{typeof(T)} and {owner} would be stored under the same name.");
        var json = Data.First("SELECT json FROM states WHERE uid = ?1 AND feature = ?2", x => x.GetString(0), Id, typeof(T).Name) ?? "";
        var state = json == "" ? new T() : JsonSerializer.Deserialize<T>(json)!;
        _states.Add(typeof(T), (state, json));
        return state;
    }

    public void Push(ProcDefination process, IMessage message) => _running.Push(Id, Packets.Push(process, message));

    /// <summary>New values of the player, all in one batch.</summary>
    public void Sync(params IReadOnlyCollection<IMessage> records) => _running.Push(Id, Packets.Sync(records));

    /// <summary>A push that leaves even when the request is refused: the client must learn why.</summary>
    public void Remind(ProcDefination process, IMessage message) => _running.Remind(Id, Packets.Push(process, message));

    /// <summary>Calls the method with <c>[Wakes(name)]</c> at that time, also after a new start. 0 forgets it.</summary>
    public void WakeAt(string name, int time)
    {
        if (time == 0) Data.Run("DELETE FROM wakes WHERE uid = ?1 AND name = ?2", Id, name);
        else Data.Run("INSERT INTO wakes VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET due = excluded.due", Id, name, time);
    }

    internal void Store()
    {
        foreach (var (type, (state, before)) in _states)
        {
            var json = JsonSerializer.Serialize(state, type);
            if (json != before) Data.Run("INSERT INTO states VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET json = excluded.json", Id, type.Name, json);
        }
    }

    /// <summary>The totals that this request has changed.</summary>
    internal List<IMessage> Changes()
    {
        List<IMessage> records = [.. _new_totals.Select(x => new MsgUserMoney { type = x.Key, count = x.Value })];
        if (_experienced) records.Add(new MsgUserExp { exp = Exp, level = Level, old_level = _old_level });
        return records;
    }

    internal static List<MsgUserMoney> Moneys(Database data, long uid) =>
        data.All("SELECT type, count FROM moneys WHERE uid = ?1", x => new MsgUserMoney { type = (MoneyType)x.GetInt32(0), count = x.GetInt64(1) }, uid);

    /// <summary>All present totals, for a client that may have missed some.</summary>
    internal static List<IMessage> Totals(Database data, long uid)
    {
        List<IMessage> totals = [.. Moneys(data, uid)];
        if (data.First("SELECT exp, level FROM characters WHERE uid = ?1", x => new MsgUserExp { exp = x.GetInt64(0), level = x.GetInt32(1) }, uid) is { } exp)
            totals.Add(exp);
        return totals;
    }

    void Spend(Thing thing)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(thing.Count);
        if (thing.Count == 0) return;
        if (thing.Type != ThingType.MONEY)
        {
            const string TAKE = "UPDATE things SET count = count - ?4 WHERE uid = ?1 AND type = ?2 AND id = ?3 AND count >= ?4";
            if (Data.Run(TAKE, Id, (int)thing.Type, thing.Id, thing.Count) == 0) throw new ResultCodeException(ResultCode.MoneyNotEnough);
            return;
        }
        const string PAY = "UPDATE moneys SET count = count - ?3 WHERE uid = ?1 AND type = ?2 AND count >= ?3 RETURNING count";
        _new_totals[(MoneyType)thing.Id] = Data.First(PAY, x => (long?)x.GetInt64(0), Id, thing.Id, thing.Count)
            ?? throw new ResultCodeException(ResultCode.MoneyNotEnough);
    }

    void Take(Thing thing)
    {
        switch (thing.Type)
        {
            case ThingType.MONEY:
                const string EARN = "INSERT INTO moneys VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET count = count + excluded.count RETURNING count";
                _new_totals[(MoneyType)thing.Id] = Data.Number(EARN, Id, thing.Id, thing.Count);
                break;
            case ThingType.EXP:
                Learn(thing.Count);
                break;
            case var type when _running.Server.Handlers.Taker(type) is { } taker:
                taker(this, thing.Id, thing.Count);
                break;
            default: // kept until the feature that knows this kind takes it over
                const string KEEP = "INSERT INTO things VALUES (?1, ?2, ?3, ?4) ON CONFLICT DO UPDATE SET count = count + excluded.count";
                Data.Run(KEEP, Id, (int)thing.Type, thing.Id, thing.Count);
                _running.Server.LogOnce($"No feature keeps items of the kind {thing.Type} yet.");
                break;
        }
    }

    /// <summary>Experience counts within the level. At the last one it only adds up.</summary>
    void Learn(long exp)
    {
        var level = Level;
        Exp += exp;
        while (Table.Find("cfg_user_level", Level + 1) is { } next && Exp >= next.getInt32("need_exp"))
        {
            Exp -= next.getInt32("need_exp");
            Level++;
        }
        Data.Run("UPDATE characters SET level = ?2, exp = ?3 WHERE uid = ?1", Id, Level, Exp);
        _experienced = true;
        if (Level > level) Functions.Open(this);
    }
}
