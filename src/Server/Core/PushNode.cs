using System;
using System.Collections.Generic;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using ServerCommon;

namespace Server;

/// <summary>
/// Keeps one connection to each signed-in player. What is sent while there is none waits in order. Sending never waits for a client.
/// </summary>
sealed class PushNode : IAsyncDisposable
{
    /// <summary>So many pushes wait for a player; then the oldest ones are lost.</summary>
    const int LONGEST_QUEUE = 500;
    /// <summary>So many connections may wait for their login; then the oldest goes. A process without a free file does not survive.</summary>
    const int MOST_STRANGERS = 64;
    static readonly TimeSpan _login_limit = TimeSpan.FromSeconds(5);
    static readonly TimeSpan _accept_pause = TimeSpan.FromSeconds(0.1);
    static readonly TimeSpan _silence_limit = TimeSpan.FromSeconds(60);

    sealed class Line
    {
        public Queue<byte[]> Waiting { get; } = [];
        public PushConnection? Connection { get; set; }
    }

    readonly LocalServer _server;
    readonly TcpListener _listener;
    readonly Lock _lock = new();
    readonly Dictionary<long, Line> _lines = [];
    readonly HashSet<PushConnection> _connections = [];
    readonly Queue<PushConnection> _newest = [];
    readonly Task _accepting;
    volatile bool _closed;

    public PushNode(LocalServer server, TcpListener listener)
    {
        _server = server;
        _listener = listener;
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        _accepting = Accept();
    }

    public int Port { get; }

    public bool IsConnected(long uid)
    {
        lock (_lock) return _lines.GetValueOrDefault(uid)?.Connection != null;
    }

    public (int Answered, int Sent)? TallyOf(int port)
    {
        lock (_lock) return _connections.FirstOrDefault(x => x.Port == port)?.Tally;
    }

    public void Send(long uid, byte[] packet)
    {
        lock (_lock)
        {
            var line = LineOf(uid);
            if (line.Connection is { } connection)
            {
                if (connection.Send(packet)) return;
                Detach(line); // it has stopped reading
            }
            Wait(line, packet);
        }
    }

    /// <summary>
    /// The player begins anew: what comes now waits for the new channel. An old one stays open until its next heartbeat tells that window
    /// to leave.
    /// </summary>
    public void Forget(long uid)
    {
        lock (_lock) _lines[uid] = new();
    }

    /// <summary>Closes whoever did not log in in time or has fallen silent.</summary>
    public void Tick()
    {
        lock (_lock)
        {
            foreach (var connection in _connections)
                if (connection.Silence > (connection.Uid == 0 ? _login_limit : _silence_limit)) connection.Close();
        }
    }

    public async ValueTask DisposeAsync()
    {
        lock (_lock)
        {
            _closed = true;
            foreach (var connection in _connections) connection.Close();
        }
        _listener.Stop();
        await _accepting;
    }

    /// <summary>A failure passes: the system may be out of files for a while, or a client has left before it was greeted.</summary>
    async Task Accept()
    {
        while (!_closed)
        {
            try
            {
                Admit(await _listener.AcceptSocketAsync());
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                if (_closed) return;
                _server.LogOnce($"The push node could not accept a connection, and tries on: {e.Message}");
                await Task.Delay(_accept_pause);
            }
        }
    }

    void Admit(Socket socket)
    {
        var connection = new PushConnection(socket, _server.Clock);
        lock (_lock)
        {
            _connections.Add(connection);
            if (_closed) connection.Close();
            _newest.Enqueue(connection);
            if (_newest.Count > MOST_STRANGERS && _newest.Dequeue() is { Uid: 0 } stranger) stranger.Close();
        }
        _ = Serve(connection);
    }

    async Task Serve(PushConnection connection)
    {
        try
        {
            while (await connection.Read() is { } packet && await Answer(connection, packet)) connection.Answered();
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or OverflowException or OperationCanceledException)
        {
            // the other end is gone or talks nonsense: both end the connection
        }
        catch (Exception e)
        {
            _server.Log($"The push node failed: {e}");
        }
        finally
        {
            connection.Close();
            lock (_lock)
            {
                _connections.Remove(connection);
                if (_lines.TryGetValue(connection.Uid, out var line) && line.Connection == connection) Detach(line);
            }
        }
        if (connection.Uid != 0 && !_closed) await TellOfLeaving(connection.Uid);
    }

    /// <summary>Not when he has come back already.</summary>
    async Task TellOfLeaving(long uid)
    {
        try
        {
            await _server.Run(running => !IsConnected(uid) && TellOfPresence(running.Find(uid)!, false));
        }
        catch (OperationCanceledException)
        {
            // the server closes: nobody is left to tell
        }
        catch (Exception e)
        {
            _server.Log($"Nobody was told that {uid} has left: {e}");
        }
    }

    static bool TellOfPresence(Player player, bool is_online)
    {
        foreach (var hook in Hooks.Of<AtPresenceAttribute>()) hook.Call(player, is_online);
        return true;
    }

    async Task<bool> Answer(PushConnection connection, NetData packet)
    {
        switch ((NotifyProc)packet.GetProc())
        {
            case NotifyProc.NOTIFY_NODE_CLIENT_VERIFY when connection.Uid == 0:
                var form = new Form(new Dictionary<string, string> { ["pid"] = packet.ReadString(), ["uid"] = packet.ReadString(), ["token"] = packet.ReadString() });
                await _server.Run(running => Login(running, connection, packet, form));
                return true;
            case NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT when connection.Uid != 0:
                var dismissed = !connection.Dismissed && await _server.Run(running => MustLeave(running, connection));
                connection.Send(Packets.Reply(packet, true));
                if (dismissed) connection.Dismiss();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Runs like a request, so that no total changes between the ones sent here and the pushes that follow.</summary>
    bool Login(Running running, PushConnection connection, NetData packet, Form form)
    {
        try
        {
            running.Identify(form, true);
        }
        catch (ResultCodeException)
        {
            connection.Dismiss(); // first, for the refused window hangs up
            return connection.Send(Packets.Reply(packet, false));
        }
        var uid = running.Player.Id;
        lock (_lock)
        {
            var line = LineOf(uid);
            if (line.Connection != null) Detach(line); // the same window has come back
            connection.Enter(uid, form.Secret("token"));
            connection.Send(Packets.Reply(packet, true));
            while (line.Waiting.TryDequeue(out var push)) connection.Send(push);
            connection.Send(Packets.Sync(Player.Totals(running.Data, uid)));
            line.Connection = connection;
        }
        return TellOfPresence(running.Player, true);
    }

    /// <summary>Another sign-in, a ban or maintenance. Asked of the database, for the sign-in may have been at another server on the same file.</summary>
    static bool MustLeave(Running running, PushConnection connection)
    {
        var account = Account.Of(running.Data, connection.Uid, connection.Token);
        if (account == null) return true;
        running.Data.Run("UPDATE characters SET last_seen = ?2 WHERE uid = ?1", connection.Uid, running.Time);
        running.Find(connection.Uid)!.BeginDay();
        return !Entrance.IsWelcome(running, account);
    }

    Line LineOf(long uid)
    {
        if (!_lines.TryGetValue(uid, out var line)) _lines.Add(uid, line = new());
        return line;
    }

    /// <summary>What the connection has not sent waits for the next one.</summary>
    static void Detach(Line line)
    {
        line.Connection!.Close();
        foreach (var packet in line.Connection.Unsent()) Wait(line, packet);
        line.Connection = null;
    }

    static void Wait(Line line, byte[] packet)
    {
        if (line.Waiting.Count == LONGEST_QUEUE) line.Waiting.Dequeue();
        line.Waiting.Enqueue(packet);
    }
}
