using System;
using System.Collections.Generic;
using System.Reflection;
using System.Threading;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;

namespace Vantrel;

/// <summary>
/// The push channel: one connection to a node of the server, kept alive and found again for as long as the game runs. Each push goes to the
/// handler of its process number, one in a frame.
/// </summary>
public sealed partial class NotifyService : Singleton<NotifyService>
{
    const int HEARTBEATS_WITHOUT_REPLY = 4;
    /// <summary>Bytes that may wait to be taken: a hundred times what a server of ours has ever sent at once.</summary>
    const long MOST_WAITING = 64 << 20;

    readonly Lock _data_lock = new();
    readonly Queue<NetData> data_que = [];
    readonly Dictionary<int, Action<NetData>> reply_succ_map = [];
    readonly Dictionary<int, IProcHandler> proc_handler_dic = [];
    TcpConnection? connection;
    bool _heartbeat_enable, _has_been_in;
    long _waiting;
    /// <summary>More has come than can ever be taken: no server of ours does that.</summary>
    volatile bool _is_flooded;
    int _heartbeat_no_reply_count;
    Routine? _heartbeat;

    /// <summary>Who logs in.</summary>
    public Func<string>? GetPid { get; set; }
    public Func<string>? GetUid { get; set; }
    public Func<string>? GetToken { get; set; }
    /// <summary>The channel stands again. What was on its way when the old one broke is lost.</summary>
    public Action? Returned { get; set; }

    /// <summary>The next frame could take a packet that has not come yet: tests wait for it.</summary>
    /// <param name="node">How many packets of the client at a port the node has answered, and how many it has sent there; null when it has hung up.</param>
    internal bool IsBehind(Func<int, (int Answered, int Sent)?> node)
    {
        if (connection is { IsConnecting: true }) return true;
        lock (_data_lock)
            if (data_que.Count > 0) return false;
        return connection?.Line is { } line && node(line.Port) != (line.Sent, line.Received);
    }

    internal bool IsSignedIn => _heartbeat_enable;

    /// <summary>After each sign-in. Nothing is connected yet.</summary>
    public void Initialize()
    {
        StopTimers();
        connection?.Dispose();
        connection = new TcpConnection();
        connection.receive_event += ReceiveEvent;
        connection.disconect_event += Disconnect;
        connection.connect_succ_event += ConnectSuccess;
        connection.connect_fail_event += ConnectFail;
        node_list.Clear();
        lock (_data_lock)
        {
            data_que.Clear();
            (_waiting, _is_flooded) = (0, false);
        }
        reply_succ_map.Clear();
        _has_been_in = false;
        _InitProcHandler();
        Global.Instance?.registerUpdate(_Update);
    }

    /// <summary>Keeps the nodes that speak TCP.</summary>
    public void UnpackNotdes(IEnumerable<MsgNotifyNode> nodes)
    {
        node_list.Clear();
        foreach (var node in nodes)
            if (node.node_type == (int)NotifyNodeType.TCP) node_list.Add(node);
    }

    /// <summary>When the player and all managers stand: pushes reach them from now on.</summary>
    public void Connect()
    {
        _attempts = 0;
        _Reconnect();
    }

    /// <summary>For a restart. Nothing follows any more.</summary>
    public void Destroy()
    {
        StopTimers();
        Global.Instance?.unregisterUpdate(_Update);
        connection?.Dispose();
    }

    void StopTimers()
    {
        HeartbeatStop();
        StopTimer(ref _heartbeat);
        StopTimer(ref _reconnect);
    }

    static void StopTimer(ref Routine? timer)
    {
        timer?.Stop();
        timer = null;
    }

    void ConnectSuccess()
    {
        var packet = NetData.Pop((int)NotifyProc.NOTIFY_NODE_CLIENT_VERIFY);
        packet.WriteString(GetPid?.Invoke() ?? "");
        packet.WriteString(GetUid?.Invoke() ?? "");
        packet.WriteString(GetToken?.Invoke() ?? "");
        Send(packet, reply =>
        {
            if (reply.ReadBool()) VerifySuccess();
            else VerifyFail();
        });
    }

    void VerifySuccess()
    {
        EndOutage();
        HeartbeatStart();
        if (_has_been_in) Returned?.Invoke();
        _has_been_in = true;
    }

    void VerifyFail() => Disconnect();

    void Disconnect()
    {
        HeartbeatStop();
        if (!_is_flooded) _Reconnect();
        else
        {
            Destroy();
            TellOfLoss();
        }
    }

    void HeartbeatStart()
    {
        _heartbeat_enable = true;
        _heartbeat_no_reply_count = 0;
        HeartbeatSendTo();
    }

    void HeartbeatStop() => _heartbeat_enable = false;

    void HeartbeatSendTo()
    {
        StopTimer(ref _heartbeat);
        if (!_heartbeat_enable) return;
        if (_heartbeat_no_reply_count >= HEARTBEATS_WITHOUT_REPLY)
        {
            Disconnect();
            return;
        }
        _heartbeat_no_reply_count++;
        var packet = NetData.Pop((int)NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT);
        packet.WriteString(GetUid?.Invoke() ?? "");
        Send(packet, HeartbeatReply);
        _heartbeat = Global.Instance?.registerScheduleOnce_canStop(NotifyConst.HEARTBEAT_INTERVAL_MILLSECONDS / 1000f, HeartbeatSendTo);
    }

    void HeartbeatReply(NetData reply)
    {
        _heartbeat_no_reply_count = 0;
        if (!reply.ReadBool()) Disconnect();
    }

    /// <summary>The packet goes back to the pool, sent or not.</summary>
    void Send(NetData packet, Action<NetData>? reply_callback)
    {
        if (reply_callback is not null) reply_succ_map[packet.GetClientOder()] = reply_callback;
        packet.SetPackType(PackType.PACK_TYPE__PROC);
        packet.MakeHead();
        connection?.Send(packet.GetBuffer(), 0, packet.GetBufferSize());
        NetData.Push(packet);
    }

    /// <summary>On a thread of the socket, whose connection ends with the error.</summary>
    internal void ReceiveEvent(NetData packet)
    {
        lock (_data_lock)
        {
            _waiting += packet.GetBuffer().Length;
            _is_flooded |= _waiting > MOST_WAITING;
            if (_is_flooded) throw new OverflowException("Too many pushes");
            data_que.Enqueue(packet);
        }
    }

    internal void _Update()
    {
        connection?.Update();
        ProcessReceive();
    }

    NetData? Dequeue()
    {
        NetData? packet;
        lock (_data_lock)
            if (data_que.TryDequeue(out packet)) _waiting -= packet.GetBuffer().Length;
        packet?.ParseHead();
        return packet;
    }

    /// <summary>One packet, so that a burst of pushes holds up no frame.</summary>
    void ProcessReceive()
    {
        if (Dequeue() is not { } packet) return;
        try
        {
            if (packet.GetPackType() == PackType.PACK_TYPE__DISPATCH) _GetHandler(packet.GetProc())?.Handle(packet);
            else if (packet.GetPackType() == PackType.PACK_TYPE__PROCREPLY) TakeReply(packet);
        }
        catch (Exception e)
        {
            Log.Write(LogKind.Error, $"Push {packet.GetProc()} was not taken: {e}");
        }
        finally
        {
            NetData.Push(packet);
        }
    }

    void TakeReply(NetData packet)
    {
        if (packet.ReadByte() != NotifyConst.REPLY_RESULT_SUCC) return;
        if (reply_succ_map.Remove(packet.GetClientOder(), out var callback)) callback(packet);
    }

    IProcHandler? _GetHandler(int proc) => proc_handler_dic.GetValueOrDefault(proc);

    void _InitProcHandler()
    {
        proc_handler_dic.Clear();
        foreach (var type in ClosedList.Classes(Handlers))
            proc_handler_dic.Add(type.GetCustomAttribute<ProcHandlerAttribute>()!.pro_def.ToInt(), (IProcHandler)Activator.CreateInstance(type)!);
    }
}
