using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Channels;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>One client of the push node. Packets are read as they come and written by a loop of their own.</summary>
sealed class PushConnection
{
    /// <summary>Clients only send who they are.</summary>
    const int LARGEST_REQUEST = 1024;
    const int LONGEST_QUEUE = 1000;

    readonly Socket _socket;
    readonly TimeProvider _clock;
    readonly Channel<byte[]> _queue = Channel.CreateUnbounded<byte[]>();
    long _heard;
    int _answered, _sent;
    volatile bool _closed;

    public PushConnection(Socket socket, TimeProvider clock)
    {
        _socket = socket;
        _socket.NoDelay = true;
        _clock = clock;
        Port = (socket.RemoteEndPoint as IPEndPoint)?.Port ?? 0;
        _heard = clock.GetTimestamp();
        _ = Write();
    }

    /// <summary>0 until the client has logged in.</summary>
    public long Uid { get; private set; }
    public byte[] Token { get; private set; } = [];
    public bool Dismissed { get; private set; }

    /// <summary>The client's end.</summary>
    public int Port { get; }
    /// <summary>Packets since the beginning, with those that still wait; null after the end.</summary>
    public (int Answered, int Sent)? Tally => _closed ? null : (Volatile.Read(ref _answered), Volatile.Read(ref _sent));

    public TimeSpan Silence => _clock.GetElapsedTime(_heard);

    public void Enter(long uid, byte[] token)
    {
        Uid = uid;
        Token = token;
        _heard = _clock.GetTimestamp();
    }

    /// <summary>The client says so to the player and leaves.</summary>
    public void Dismiss()
    {
        Dismissed = true;
        Send(Packets.Push(ProcDefination.Offline, new MsgEmpty()));
    }

    public void Answered() => Interlocked.Increment(ref _answered);

    /// <summary>False when the client has stopped reading.</summary>
    public bool Send(byte[] packet)
    {
        if (_queue.Reader.Count >= LONGEST_QUEUE || !_queue.Writer.TryWrite(packet)) return false;
        Interlocked.Increment(ref _sent);
        return true;
    }

    public IEnumerable<byte[]> Unsent()
    {
        while (_queue.Reader.TryRead(out var packet))
            if (packet[0] == (byte)PackType.PACK_TYPE__DISPATCH) yield return packet;
    }

    /// <summary>The next request; null at the end, and for what no client of ours sends.</summary>
    public async Task<NetData?> Read()
    {
        var head = new byte[NetData.HEAD_LENGTH];
        if (!await Fill(head, 0)) return null;
        var size = BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(14));
        if (head[0] != (byte)PackType.PACK_TYPE__PROC || size is < 0 or > LARGEST_REQUEST) return null;
        var bytes = new byte[NetData.HEAD_LENGTH + size];
        head.CopyTo(bytes, 0);
        if (!await Fill(bytes, NetData.HEAD_LENGTH)) return null;
        if (Uid != 0) _heard = _clock.GetTimestamp();
        var packet = new NetData(bytes.Length);
        packet.SetBuffer(bytes);
        packet.ParseHead();
        return packet;
    }

    public void Close()
    {
        _queue.Writer.TryComplete();
        _closed = true;
        _socket.Dispose();
    }

    async Task<bool> Fill(byte[] bytes, int start)
    {
        while (start < bytes.Length)
        {
            var count = await _socket.ReceiveAsync(bytes.AsMemory(start));
            if (count == 0) return false;
            start += count;
        }
        return true;
    }

    async Task Write()
    {
        try
        {
            while (await _queue.Reader.WaitToReadAsync())
                while (_queue.Reader.TryRead(out var packet))
                    for (var sent = 0; sent < packet.Length;) sent += await _socket.SendAsync(packet.AsMemory(sent));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            Close();
        }
    }
}
