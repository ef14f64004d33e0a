using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

// What a character owns. Spend and Give are the only ways to change it; new totals are pushed by themselves.
public sealed partial class Player
{
    readonly Dictionary<MoneyType, long> _new_totals = [];
    int _old_level;
    bool _experienced;

    public long Money(MoneyType type) => Data.Number("SELECT count FROM moneys WHERE uid = ?1 AND type = ?2", Id, (int)type);

    /// <summary>How many of an item that no feature keeps by itself.</summary>
    public long Held(ThingType type, int id) =>
        Data.Number("SELECT count FROM things WHERE uid = ?1 AND type = ?2 AND id = ?3", Id, (int)type, id);

    public void Spend(MoneyType type, long count, ResultCode poor = ResultCode.MoneyNotEnough) => Spend(Thing.Of(type, count), poor);

    /// <summary>Takes all items of a price, so many times.</summary>
    public void Spend(string price, long times = 1, ResultCode poor = ResultCode.MoneyNotEnough)
    {
        foreach (var thing in Thing.ParseList(price)) Spend(thing.Times(times), poor);
    }

    /// <summary>Takes an item of any kind, or ends the request with <paramref name="poor"/>.</summary>
    public void Spend(Thing thing, ResultCode poor = ResultCode.MoneyNotEnough)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(thing.Count);
        if (thing.Count > 0 && !Pay(thing)) throw new ResultCodeException(poor);
    }

    public void Give(string things, ReasonId reason) => Give(Thing.ParseList(things), reason);

    /// <summary>Gives an item list and shows it to the player as the reason wants it.</summary>
    public void Give(IReadOnlyCollection<Thing> things, ReasonId reason)
    {
        if (things.Count == 0) return;
        Push(ProcDefination.ThingGive, new MsgThingArrayResult { thing_param_list = [.. things.Select(x => x.ToString())], reason_id = reason });
        GiveSilently(things);
    }

    public void GiveSilently(string things) => GiveSilently(Thing.ParseList(things));

    /// <summary>Without a word of the grant: opening gifts, and what the client shows by itself.</summary>
    public void GiveSilently(IEnumerable<Thing> things)
    {
        foreach (var thing in things) Take(thing);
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

    /// <summary>The totals that this request has changed.</summary>
    internal List<IMessage> Changes()
    {
        if (IsTownsfolk) return [];
        List<IMessage> records = [.. _new_totals.Select(x => new MsgUserMoney { type = x.Key, count = x.Value })];
        if (_experienced) records.Add(new MsgUserExp { exp = Exp, level = Level, old_level = _old_level });
        return records;
    }

    /// <summary>Items that were given before their feature was there go to it now.</summary>
    internal void HandOverThings()
    {
        var things = Data.All("SELECT type, id, count FROM things WHERE uid = ?1", x => new Thing((ThingType)x.GetInt32(0), x.GetInt32(1), x.GetInt64(2)), Id);
        foreach (var thing in things.Where(x => Hooks.Find<TakesAttribute>(x.Type) != null))
        {
            Data.Run("DELETE FROM things WHERE uid = ?1 AND type = ?2 AND id = ?3", Id, (int)thing.Type, thing.Id);
            if (thing.Count > 0) Take(thing);
        }
    }

    internal void SetLevel(int level, long exp)
    {
        var has_risen = level > Level;
        (Level, Exp, _experienced) = (level, exp, true);
        Data.Run("UPDATE characters SET level = ?2, exp = ?3 WHERE uid = ?1", Id, Level, Exp);
        if (!has_risen) return;
        Did(Deed.HeroLevel);
        foreach (var hook in Hooks.Of<AtLevelAttribute>()) hook.Call(this);
    }

    void ForgetChanges()
    {
        _new_totals.Clear();
        (_old_level, _experienced) = (Level, false);
    }

    bool Pay(Thing thing)
    {
        const string USE = "UPDATE things SET count = count - ?4 WHERE uid = ?1 AND type = ?2 AND id = ?3 AND count >= ?4";
        const string PAY = "UPDATE moneys SET count = count - ?3 WHERE uid = ?1 AND type = ?2 AND count >= ?3 RETURNING count";
        if (Hooks.Find<SpendsAttribute>(thing.Type) is { } keeper) return keeper.Call(this, thing.Id, thing.Count);
        if (thing.Type != ThingType.MONEY) return Data.Run(USE, Id, (int)thing.Type, thing.Id, thing.Count) == 1;
        if (Data.First(PAY, x => (long?)x.GetInt64(0), Id, thing.Id, thing.Count) is not { } rest) return false;
        _new_totals[(MoneyType)thing.Id] = rest;
        if ((MoneyType)thing.Id != MoneyType.Diamond) return true;
        if (_running.Asker == this) _running.TakeDiamonds(thing.Count);
        Did(Deed.SpendDiamonds, thing.Count);
        return true;
    }

    void Take(Thing thing)
    {
        switch (thing.Type)
        {
            case ThingType.MONEY:
                const string EARN = "INSERT INTO moneys VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET count = count + excluded.count RETURNING count";
                _new_totals[(MoneyType)thing.Id] = Data.Number(EARN, Id, thing.Id, thing.Count);
                if ((MoneyType)thing.Id == MoneyType.Coin) Did(Deed.EarnCoins, thing.Count);
                if ((MoneyType)thing.Id == MoneyType.GuildCtr && !_quiet) Did(Deed.EarnContribution, thing.Count);
                break;
            case ThingType.EXP:
                Learn(thing.Count);
                break;
            case var type when Hooks.Find<TakesAttribute>(type) is { } taker:
                taker.Call(this, thing.Id, thing.Count);
                break;
            default: // kept until the feature that knows this kind takes it over
                const string KEEP = "INSERT INTO things VALUES (?1, ?2, ?3, ?4) ON CONFLICT DO UPDATE SET count = count + excluded.count";
                Data.Run(KEEP, Id, (int)thing.Type, thing.Id, thing.Count);
                _running.Server.LogOnce($"No feature keeps items of the kind {thing.Type} yet.");
                break;
        }
    }

    /// <summary>Experience counts within the level. At the limit of his title it only adds up.</summary>
    void Learn(long exp)
    {
        var (level, limit) = (Level, Titles.Of(this).user_level);
        for (exp += Exp; level < limit && LevelRow.Find(level + 1) is { } next && exp >= next.need_exp; level++) exp -= next.need_exp;
        SetLevel(level, exp);
    }
}
