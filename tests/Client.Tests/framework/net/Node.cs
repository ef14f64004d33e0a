/*
 * A small TCP server on this machine that plays a push node in tests and can refuse, stay silent,
 * flood or hang up. Accept runs in the background and gives each client to the serve function of
 * the test, which usually calls Answer, Send and HangUp. Meanwhile a tally per client port records
 * what was answered and sent, so the test can tell whether the client has caught up. Test and
 * server tasks touch the same state at once, hence the concurrent collections.
 */
using System;
using System.Collections.Concurrent;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using Corvel;
using ServerCommon;

namespace Client.Tests.framework.net;

/// <summary>A push node that does what no good one would.</summary>
sealed class Node : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free one; read it from Port.
    /// </summary>
    readonly TcpListener _listener = TcpListener.Create(0);
    /// <summary>
    /// Clients stay in here after they are hung up on, so Clients counts the connections ever
    /// accepted, not those now open.
    /// </summary>
    readonly ConcurrentQueue<Socket> _open = [];
    /// <summary>
    /// Keyed by the port of the client. A null value marks one that was hung up on, which differs
    /// from having no entry.
    /// </summary>
    readonly ConcurrentDictionary<int, (int Answered, int Sent)?> _tally = [];

    /// <param name="serve">What it does with each client.</param>
    public Node(Func<Node, Socket, Task> serve)
    {
        _listener.Start();
        _ = Accept(serve);
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;
    public int Clients => _open.Count;

    /// <summary>How many packets of the client at this port were answered, if only by silence, and how many were sent there; null when it was hung up on.</summary>
    public (int Answered, int Sent)? TallyOf(int port) => _tally.TryGetValue(port, out var tally) ? tally : null;

    /// <summary>Reads requests and answers each with this verdict.</summary>
    public async Task Answer(Socket client, Func<int, bool?> verdict, bool hangs_up = false)
    {
        var buffer = new byte[2048];
        var packets = new NetworkArgs();
        // Zero bytes mean the client closed its side, which ends the loop. If the node itself hung
        // up, the next receive throws instead, and Serve swallows that.
        while (await client.ReceiveAsync(buffer) is > 0 and var count)
            packets.DecodeBuffer(buffer, count, request =>
            {
                request.ParseHead();
                // A null verdict sends nothing, yet the request is counted as answered below, so
                // that deliberate silence does not look like work still to come.
                if (verdict(request.GetProc()) is { } granted)
                    Send(client, Packet(PackType.PACK_TYPE__PROCREPLY, request.GetProc(), [1, granted ? (byte)1 : (byte)0], request.GetClientOder()));
                Count(client, 1, 0);
                if (hangs_up) HangUp(client);
            });
    }

    /// <summary>All in one piece.</summary>
    public void Send(Socket client, params byte[][] packets)
    {
        // Counted before the bytes leave, so the tally never shows fewer packets than the client
        // can already have received.
        Count(client, 0, packets.Length);
        client.Send([.. packets.SelectMany(x => x)]);
    }

    public void HangUp(Socket client)
    {
        // The port must be read before Dispose, after which the socket no longer gives its remote
        // address.
        _tally[PortOf(client)] = null;
        client.Dispose();
    }

    public static byte[] Push(ProcDefination process, object message) => Packet(PackType.PACK_TYPE__DISPATCH, (int)process, ProtobufHelper.ToBytes(message));

    public static byte[] Packet(PackType type, int process, byte[] payload, int order = -1)
    {
        var packet = new NetData(2048);
        packet.SetPackType(type);
        packet.SetProc(process);
        // A reply repeats the number of its request; the default of -1 is used for packets nobody
        // asked for.
        packet.SetClientOder(order);
        packet.WriteBytes(payload, 0, payload.Length);
        packet.MakeHead();
        // The buffer may be larger than the packet, so only the used part is copied.
        return packet.GetBuffer().AsSpan(0, packet.GetBufferSize()).ToArray();
    }

    public void Dispose()
    {
        _listener.Dispose();
        foreach (var client in _open) client.Dispose();
    }

    static int PortOf(Socket client) => ((IPEndPoint)client.RemoteEndPoint!).Port;

    /// <summary>
    /// Once the value is null it stays null: a late count must not revive a client that was hung up
    /// on.
    /// </summary>
    void Count(Socket client, int answered, int sent) =>
        _tally.AddOrUpdate(PortOf(client), (answered, sent), (_, before) => before is { } old ? (old.Answered + answered, old.Sent + sent) : null);

    async Task Accept(Func<Node, Socket, Task> serve)
    {
        try
        {
            while (true)
            {
                var client = await _listener.AcceptSocketAsync();
                // Set before the client is served, so counting starts from zero even if the system
                // hands out a port a second time.
                _tally[PortOf(client)] = (0, 0);
                _open.Enqueue(client);
                // Not awaited, so one slow or silent client does not keep others from being
                // accepted.
                _ = Serve(client);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }

        async Task Serve(Socket client)
        {
            try
            {
                await serve(this, client);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
            }
        }
    }
}
