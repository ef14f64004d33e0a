using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;

namespace Server;

/// <summary>The one request that runs now: whom it serves, what it has read, and what it will send when it has succeeded.</summary>
sealed class Running(LocalServer server, string host) : IDisposable
{
    [ThreadStatic] static Running? _now;

    readonly Dictionary<long, Player> _players = [];
    readonly List<(long Uid, byte[] Packet)> _pushes = [];
    readonly List<(long Uid, byte[] Packet)> _reminders = [];
    Account? _account;
    Player? _player;
    long _fresh;

    public static Running Now => _now ?? throw new InvalidOperationException("No request runs on this thread.");

    public LocalServer Server => server;
    public Database Data => server.Data;
    public int Time { get; } = (int)server.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The address on which the request came in.</summary>
    public string Host => host;

    public Account Account => _account ?? throw new InvalidOperationException("Nobody has signed in.");
    public Player Player => _player ?? throw new InvalidOperationException("No character asks.");

    public Running Begin()
    {
        _now = this;
        return this;
    }

    public void Dispose() => _now = null;

    /// <summary>Who asks is told by these three fields alone.</summary>
    public void Identify(Form form, bool needs_character)
    {
        _account = Account.Find(Data, form.Id("pid"), form.Secret("token")) ?? throw new ResultCodeException(ResultCode.InvalidToken);
        if (!needs_character) return;
        _player = Find(form.Id("uid"));
        if (_player?.Pid != _account.Pid) throw new ResultCodeException(ResultCode.InvalidToken);
    }

    public Player? Find(long uid)
    {
        if (_players.TryGetValue(uid, out var player)) return player;
        player = Player.Load(this, uid);
        if (player != null) _players.Add(uid, player);
        return player;
    }

    /// <summary>The character begins anew: nothing that waited for it is of use.</summary>
    public void Enter(Player player)
    {
        _player = player;
        _fresh = player.Id;
    }

    public void Push(long uid, byte[] packet) => _pushes.Add((uid, packet));

    public void Remind(long uid, byte[] packet) => _reminders.Add((uid, packet));

    public void Store()
    {
        foreach (var player in _players.Values) player.Store();
    }

    public void Send()
    {
        if (_fresh != 0) server.Pushes.Forget(_fresh);
        foreach (var player in _players.Values)
            if (player.Changes() is { Count: > 0 } totals) server.Pushes.Send(player.Id, Packets.Sync(totals));
        foreach (var (uid, packet) in _pushes) server.Pushes.Send(uid, packet);
    }

    /// <summary>Whoever wanted to pay without having enough hears the true amounts.</summary>
    public void SendRefused(ResultCode code)
    {
        if (code == ResultCode.MoneyNotEnough && _player != null) server.Pushes.Send(_player.Id, Packets.Sync(Player.Totals(Data, _player.Id)));
        foreach (var (uid, packet) in _reminders) server.Pushes.Send(uid, packet);
    }
}

/// <summary>The server's clock. It stands still while a request runs.</summary>
public static class Clock
{
    public const int DAY = GameConst.DAY_SECONDS;

    public static int Now => Running.Now.Time;

    /// <summary>Seconds from UTC in the server's time zone.</summary>
    public static int Offset => (int)Running.Now.Server.Clock.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(Now)).TotalSeconds;

    /// <summary>The number of the day in the server's time zone, for daily limits.</summary>
    public static int Today => DayOf(Now);

    public static int DayOf(int time) => (int)(((long)time + Offset) / DAY);

    public static int StartOf(int day) => (int)((long)day * DAY - Offset);
}

public static class Dice
{
    /// <summary>Both ends can come.</summary>
    public static int Roll(int min, int max) => Running.Now.Server.Random.Next(min, max + 1);

    /// <summary>A position, as likely as its weight.</summary>
    public static int Pick(IReadOnlyList<int> weights)
    {
        var sum = 0;
        foreach (var weight in weights) sum += weight;
        var roll = Running.Now.Server.Random.Next(sum);
        for (var i = 0; i < weights.Count; i++)
            if ((roll -= weights[i]) < 0) return i;
        throw new InvalidOperationException("No weight is above 0.");
    }
}

public static class Players
{
    public static Player? Find(string uid) => long.TryParse(uid, out var id) ? Running.Now.Find(id) : null;
}
