using System;
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using Corvel;
using ServerCommon;

namespace Client.Tests.framework.net;

/// <summary>A push node that does what no good one would.</summary>
sealed class Node : IDisposable
{
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly ConcurrentQueue<Socket> _open = [];

    /// <param name="serve">What it does with each client.</param>
    public Node(Func<Socket, Task> serve)
    {
        _listener.Start();
        _ = Accept(serve);
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;
    public int Clients => _open.Count;

    /// <summary>Reads requests and answers each with this verdict.</summary>
    public static async Task Answer(Socket client, Func<int, bool?> verdict)
    {
        var buffer = new byte[2048];
        var packets = new NetworkArgs();
        while (await client.ReceiveAsync(buffer) is > 0 and var count)
            packets.DecodeBuffer(buffer, count, request =>
            {
                request.ParseHead();
                if (verdict(request.GetProc()) is not { } granted) return;
                client.Send(Packet(PackType.PACK_TYPE__PROCREPLY, request.GetProc(), [1, granted ? (byte)1 : (byte)0], request.GetClientOder()));
            });
    }

    public static byte[] Push(ProcDefination process, object message) => Packet(PackType.PACK_TYPE__DISPATCH, (int)process, ProtobufHelper.ToBytes(message));

    public static byte[] Packet(PackType type, int process, byte[] payload, int order = -1)
    {
        var packet = new NetData(2048);
        packet.SetPackType(type);
        packet.SetProc(process);
        packet.SetClientOder(order);
        packet.WriteBytes(payload, 0, payload.Length);
        packet.MakeHead();
        return packet.GetBuffer().AsSpan(0, packet.GetBufferSize()).ToArray();
    }

    public void Dispose()
    {
        _listener.Dispose();
        foreach (var client in _open) client.Dispose();
    }

    async Task Accept(Func<Socket, Task> serve)
    {
        try
        {
            while (true)
            {
                var client = await _listener.AcceptSocketAsync();
                _open.Enqueue(client);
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
                await serve(client);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
            }
        }
    }
}
