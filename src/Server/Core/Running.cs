using System;
using System.Collections.Generic;
using System.Linq;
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
    long _fresh, _most_diamonds = long.MaxValue;

    public static Running Now => _now ?? throw new InvalidOperationException("No request runs on this thread.");

    public LocalServer Server => server;
    public Database Data => server.Data;
    public int Time { get; } = server.Time.Read();
    public bool Must_Sync { get; set; }

    /// <summary>The guilds that this request has read.</summary>
    public Dictionary<long, Guild> Guilds => field ??= [];

    /// <summary>The address on which the request came in.</summary>
    public string Host => host;

    public Account Account => _account ?? throw new InvalidOperationException("Nobody has signed in.");
    public Player Player => _player ?? throw new InvalidOperationException("No character asks.");

    /// <summary>Null in a wake, and before the sign-in.</summary>
    public Player? Asker => _player;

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
        if (form.Has("most_diamonds")) _most_diamonds = form.Long("most_diamonds", min: 0);
    }

    /// <summary>No more than the tapped button has shown: it may be behind.</summary>
    public void TakeDiamonds(long count)
    {
        if ((_most_diamonds -= count) < 0) throw new ResultCodeException(ResultCode.Reject, "PRICE_HAS_CHANGED");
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
        while (_players.Values.FirstOrDefault(x => x.Deeds.HasNews) is { } doer) doer.Deeds.Announce();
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
