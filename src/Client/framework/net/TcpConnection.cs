using System;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Engine;

namespace Corvel;

/// <summary>
/// The socket of the push channel. It works on threads of its own; <see cref="Update"/> tells the main thread what has become of it. It never
/// tries again by itself.
/// </summary>
public sealed class TcpConnection : IDisposable
{
    /// <summary>Seconds that an attempt may take.</summary>
    const float TIMEOUT_TIME = 5;

    readonly Lock _status_lock = new();
    /// <summary>What the last poll has reported, and what holds now.</summary>
    SocketStatus _pre_status, _status;
    float _connect_time;
    int _port, _sent, _received;
    /// <summary>What older sockets still report is not heard.</summary>
    Socket? _socket;

    /// <summary>Takes each packet, on a thread of the socket. Whoever takes it gives it back to the pool.</summary>
    public event Action<NetData>? receive_event;
    public event Action? connect_succ_event, connect_fail_event, disconect_event;

    public bool Connected => _socket is { Connected: true };

    internal bool IsConnecting
    {
        get
        {
            lock (_status_lock) return _status == SocketStatus.Connecting;
        }
    }

    /// <summary>This end's port, and how many packets have gone and come; null without a connection.</summary>
    internal (int Port, int Sent, int Received)? Line
    {
        get
        {
            lock (_status_lock) return _status == SocketStatus.Connected ? (_port, _sent, _received) : null;
        }
    }

    /// <summary>Starts an attempt. An open connection ends without a word.</summary>
    public void Connect(string host, int port)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        Replace(socket, SocketStatus.Connecting);
        _ = Task.Run(() => Serve(socket, host, port));
    }

    /// <summary>Small packets only: it waits until the system has taken them. Does nothing while there is no connection.</summary>
    public void Send(byte[] buffer, int offset, int length)
    {
        if (!Connected) return;
        _sent++;
        try
        {
            _socket!.Send(buffer, offset, length, SocketFlags.None);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // the receiving side notices the loss and reports it
        }
    }

    /// <summary>Once a frame: raises the event of what has changed, each change once.</summary>
    public void Update()
    {
        Action? changed;
        lock (_status_lock)
            changed = _status switch
            {
                SocketStatus.Connected => UpdateConnected(),
                SocketStatus.Connecting => UpdateConnecting(),
                _ => UpdateDisconnected(),
            };
        changed?.Invoke();
    }

    /// <summary>Ends without an event.</summary>
    public void Reset() => Replace(null, SocketStatus.Disconnected);

    public void Dispose() => Reset();

    void Replace(Socket? socket, SocketStatus status)
    {
        lock (_status_lock)
        {
            _socket?.Dispose();
            (_socket, _pre_status, _status, _connect_time, _sent, _received) = (socket, SocketStatus.Disconnected, status, 0, 0, 0);
        }
    }

    // The three steps of the poll run under the lock, and give the event that is due.

    Action? UpdateConnected() => CatchUp() == SocketStatus.Connecting ? connect_succ_event : null;

    Action? UpdateDisconnected() => CatchUp() switch
    {
        SocketStatus.Connected => disconect_event,
        SocketStatus.Connecting => connect_fail_event,
        _ => null,
    };

    /// <summary>An attempt that takes too long is given up; the next poll reports the failure.</summary>
    Action? UpdateConnecting()
    {
        if ((_connect_time += Clock.Delta) < TIMEOUT_TIME) return null;
        _socket?.Dispose();
        _socket = null;
        SetStatus(SocketStatus.Disconnected);
        return null;
    }

    /// <summary>Gives the status of before.</summary>
    SocketStatus CatchUp()
    {
        var before = _pre_status;
        _pre_status = _status;
        return before;
    }

    void SetStatus(SocketStatus status) => (_pre_status, _status) = (_status, status);

    async Task Serve(Socket socket, string host, int port)
    {
        try
        {
            await socket.ConnectAsync(await AddressOf(host), port);
            _port = ((IPEndPoint)socket.LocalEndPoint!).Port;
            Report(socket, SocketStatus.Connected);
            var packets = new NetworkArgs();
            var buffer = new byte[NotifyConst.RECEIVE_BYTE_SIZE];
            while (await socket.ReceiveAsync(buffer.AsMemory()) is > 0 and var count) packets.DecodeBuffer(buffer, count, Receive);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or ArgumentException or OverflowException)
        {
            // no such host, nobody there, gone, or not our protocol: all of them end the connection
        }
        finally
        {
            socket.Dispose();
            Report(socket, SocketStatus.Disconnected);
        }

        void Receive(NetData packet)
        {
            receive_event?.Invoke(packet);
            lock (_status_lock)
                if (_socket == socket) _received++;
        }
    }

    static async Task<IPAddress> AddressOf(string host) => IPAddress.TryParse(host, out var address) ? address : (await Dns.GetHostAddressesAsync(host))[0];

    void Report(Socket socket, SocketStatus status)
    {
        lock (_status_lock)
            if (_socket == socket) SetStatus(status);
    }
}
