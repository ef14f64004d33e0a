/*
 * Speaks the push protocol over a TCP socket so that tests can stand in for the game's client.
 * Connect gives a bare connection, Open also logs in; after that Send writes packets and Next
 * reads them one at a time in the order of arrival.
 */
using System;
using System.Collections.Generic;
using System.Net.Sockets;
using System.Threading.Tasks;
using Corvel;
using ServerCommon;

namespace Server.Tests;

/// <summary>The client's end of the push channel.</summary>
sealed class Channel : IDisposable
{
    /// <summary>
    /// The limit ends the waiting with a TimeoutException but does not cancel the read underneath,
    /// so a channel that has timed out should not be read again.
    /// </summary>
    static readonly TimeSpan _patience = TimeSpan.FromSeconds(120);
    readonly TcpClient _client = new();

    /// <summary>One packet from the node.</summary>
    public sealed record Packet(NetData Data)
    {
        public int Process => Data.GetProc();
        public List<IMessage?> Records => NetUtils.ReadMessages(Data);
        public T Read<T>() => NetUtils.ReadMessage<T>(Data);

        /// <summary>Result and verdict of a reply.</summary>
        public (int, bool) Verdict => (Data.ReadByte(), Data.ReadBool());
    }

    public static async Task<Channel> Connect(Town town)
    {
        var channel = new Channel();
        await channel._client.ConnectAsync("127.0.0.1", town.Server.PushPort);
        return channel;
    }

    /// <summary>Connected and logged in.</summary>
    public static async Task<Channel> Open(Town town, Guest guest)
    {
        var channel = await Connect(town);
        if (!await channel.Login(guest)) throw new InvalidOperationException("The node refused the login.");
        return channel;
    }

    /// <summary>
    /// Sends the login without waiting for the answer, which stays in the stream for the next call
    /// of Next.
    /// </summary>
    public Task Greet(Guest guest) => Send(NotifyProc.NOTIFY_NODE_CLIENT_VERIFY, guest.Pid, guest.Uid, guest.Token);

    /// <summary>
    /// Takes the next packet for the reply, so nothing else may be waiting unread.
    /// </summary>
    public async Task<bool> Login(Guest guest)
    {
        await Greet(guest);
        return (await Next()).Verdict == (1, true);
    }

    public async Task Send(NotifyProc process, params string[] texts)
    {
        var packet = new NetData(2048);
        packet.SetProc((int)process);
        packet.SetPackType(PackType.PACK_TYPE__PROC);
        packet.SetClientOder(77);
        foreach (var text in texts) packet.WriteString(text);
        // The head is made after the texts are written, and only the filled part of the buffer is
        // sent.
        packet.MakeHead();
        await Send(packet.GetBuffer().AsMemory(0, packet.GetBufferSize()));
    }

    public async Task Send(ReadOnlyMemory<byte> bytes) => await _client.GetStream().WriteAsync(bytes);

    public async Task<Packet> Next()
    {
        var head = new byte[NetData.HEAD_LENGTH];
        await _client.GetStream().ReadExactlyAsync(head).AsTask().WaitAsync(_patience);
        // The body's length stands in the head at offset 14. TCP may deliver a packet in pieces,
        // so both reads go on until their part is complete, and throw if the stream ends first.
        var bytes = new byte[NetData.HEAD_LENGTH + BitConverter.ToInt32(head, 14)];
        head.CopyTo(bytes, 0);
        await _client.GetStream().ReadExactlyAsync(bytes.AsMemory(NetData.HEAD_LENGTH)).AsTask().WaitAsync(_patience);
        var packet = new NetData(bytes.Length);
        packet.SetBuffer(bytes);
        packet.ParseHead();
        return new(packet);
    }

    /// <summary>
    /// A read of 0 bytes or a broken connection means closed. A waiting byte answers false and is
    /// consumed, which spoils the stream for Next. An open but silent connection gives no answer:
    /// it ends in a TimeoutException.
    /// </summary>
    public async Task<bool> IsClosed()
    {
        try
        {
            return await _client.GetStream().ReadAsync(new byte[1]).AsTask().WaitAsync(_patience) == 0;
        }
        catch (System.IO.IOException)
        {
            return true;
        }
    }

    public void Dispose() => _client.Dispose();
}
