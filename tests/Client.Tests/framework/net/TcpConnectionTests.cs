/*
 * Runs a TcpConnection against a Node on the same machine, or against a port where nobody answers,
 * and checks which events it raises. The constructor turns each event into a line in _heard; a
 * test then calls Connect and Hear, which keeps calling Update until enough lines have come. xUnit
 * builds a new instance for each case, so the queue starts empty.
 */
using System;
using System.Collections.Concurrent;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using Xunit;

namespace Client.Tests.framework.net;

public sealed class TcpConnectionTests : IDisposable
{
    readonly ClientApp _app = new();
    readonly TcpConnection _connection = new();
    readonly ConcurrentQueue<string> _heard = [];

    public TcpConnectionTests()
    {
        _connection.connect_succ_event += () => _heard.Enqueue("connected");
        _connection.connect_fail_event += () => _heard.Enqueue("failed");
        _connection.disconect_event += () => _heard.Enqueue("lost");
        _connection.receive_event += packet =>
        {
            // The head is parsed before the getters are read. The size is that of the body alone:
            // Packet(1, 5) is heard as "1: 5".
            packet.ParseHead();
            _heard.Enqueue($"{packet.GetProc()}: {packet.GetDataSize()}");
        };
    }

    public void Dispose()
    {
        _connection.Dispose();
        _app.Dispose();
    }

    /// <summary>Frames of no length: only real time passes.</summary>
    void Hear(int count)
    {
        _app.Screen.Await(() =>
        {
            _connection.Update();
            return _heard.Count >= count;
        });
        // The wait above ends at count or more, so five further rounds give a surplus event time
        // to show, and the equality below catches it.
        for (var i = 0; i < 5; i++) Poll(0);
        Assert.Equal(count, _heard.Count);
    }

    void Poll(float frame)
    {
        _app.Step(frame);
        _connection.Update();
        Thread.Sleep(2);
    }

    static byte[] Packet(int process, int size) => Node.Packet(PackType.PACK_TYPE__DISPATCH, process, new byte[size]);

    [Fact]
    public async Task Packets_come_whole_and_in_order_however_the_stream_is_cut()
    {
        byte[] stream = [.. Packet(1, 5), .. Packet(2, 0), .. Packet(3, 7), .. Packet(4, 30000), .. Packet(5, 1)];
        using var node = new Node(async (_, client) =>
        {
            // The size field fills bytes 14 to 17 of a packet, so the first cut falls before it
            // and the second, at 18, right behind it. The pauses give the connection a chance to
            // read each piece by itself.
            await client.SendAsync(stream.AsMemory(0, 10));
            await Task.Delay(30);
            await client.SendAsync(stream.AsMemory(10, 8));
            await Task.Delay(30);
            await client.SendAsync(stream.AsMemory(18));
        });
        _connection.Connect("localhost", node.Port);
        await Task.Yield();
        Hear(6);
        Assert.Equal(["1: 5", "2: 0", "3: 7", "4: 30000", "5: 1"], _heard.Where(x => x != "connected"));
    }

    public static TheoryData<int> ImpossibleSizes => [-1, int.MinValue, int.MaxValue, 1024 * 2048];

    [Theory]
    [MemberData(nameof(ImpossibleSizes))]
    public void A_size_that_no_packet_can_have_ends_the_connection(int size)
    {
        var head = Packet(9, 0);
        BitConverter.TryWriteBytes(head.AsSpan(14), size);
        var connected = new TaskCompletionSource();
        // This handler runs after the one from the constructor, so "connected" is already queued
        // when the node starts to send, which fixes the order asserted below.
        _connection.connect_succ_event += connected.SetResult;
        using var node = new Node(async (_, client) =>
        {
            await connected.Task;
            await client.SendAsync((byte[])[.. Packet(1, 1), .. head, .. Packet(2, 1)]);
        });
        _connection.Connect("127.0.0.1", node.Port);
        // Three events and no fourth: Packet(2, 1), sent behind the impossible head, must not be
        // heard.
        Hear(3);
        Assert.Equal(["connected", "1: 1", "lost"], _heard);
    }

    [Fact]
    public void A_new_attempt_ends_the_old_connection_silently_and_forgets_its_half_packet()
    {
        var clients = 0;
        // The first client gets 40 bytes of a packet whose body alone has 50; were they kept, the
        // second client's packet would be read as their continuation.
        using var node = new Node(async (_, client) => await client.SendAsync(++clients == 1 ? Packet(1, 50).AsMemory(0, 40) : Packet(2, 3)));
        _connection.Connect("127.0.0.1", node.Port);
        Hear(1);
        _connection.Connect("127.0.0.1", node.Port);
        Hear(3);
        Assert.Equal(["2: 3", "connected", "connected"], _heard.Order());
        Assert.True(_connection.Connected);
    }

    [Fact]
    public void Nobody_there_is_one_failure()
    {
        int port;
        // Disposing the node leaves a port number with no listener behind it.
        using (var node = new Node((_, _) => Task.CompletedTask)) port = node.Port;
        foreach (var host in new[] { "127.0.0.1", "no such host" })
        {
            _heard.Clear();
            // Sending without a connection must raise nothing, as Hear(1) allows one event in all.
            _connection.Send([1], 0, 1);
            _connection.Connect(host, port);
            Hear(1);
            Assert.Equal(["failed"], _heard);
        }
    }

    /// <summary>A full queue of guests nobody lets in: the system leaves the next one waiting.</summary>
    [Fact]
    public void An_attempt_ends_after_five_seconds()
    {
        using var deaf = new Socket(SocketType.Stream, ProtocolType.Tcp);
        deaf.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        deaf.Listen(0);
        var port = ((IPEndPoint)deaf.LocalEndPoint!).Port;
        using var first = new TcpClient("127.0.0.1", port);
        _connection.Connect("127.0.0.1", port);
        // 49 steps of 0.1 make 4.9 seconds of frame time, though far less really passes; the
        // fiftieth step reaches 5.
        for (var i = 0; i < 49; i++) Poll(0.1f);
        Assert.Empty(_heard);
        Poll(0.1f);
        Hear(1);
        Assert.Equal(["failed"], _heard);
    }
}
