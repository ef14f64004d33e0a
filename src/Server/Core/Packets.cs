using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;

namespace Server;

/// <summary>The bytes of what the push node sends.</summary>
static class Packets
{
    /// <summary>Packets draw a missing order from a counter that belongs to the client, so none is sent without one.</summary>
    const int NO_ORDER = -1;

    public static byte[] Push(ProcDefination process, IMessage message)
    {
        var bytes = ProtobufHelper.ToBytes((object)message);
        return Make(PackType.PACK_TYPE__DISPATCH, (int)process, NO_ORDER, x => x.WriteBytes(bytes, 0, bytes.Length));
    }

    public static byte[] Sync(IReadOnlyCollection<IMessage> records) =>
        Make(PackType.PACK_TYPE__DISPATCH, (int)ProcDefination.UserDataSync, NO_ORDER, x => NetUtils.WriteMessages(x, records));

    /// <summary>The request was understood; the verdict says whether it was granted.</summary>
    public static byte[] Reply(NetData request, bool verdict) =>
        Make(PackType.PACK_TYPE__PROCREPLY, request.GetProc(), request.GetClientOder(), x =>
        {
            x.WriteByte(NotifyConst.REPLY_RESULT_SUCC);
            x.WriteBool(verdict);
        });

    static byte[] Make(PackType type, int process, int order, Action<NetData> write)
    {
        var packet = NetData.Pop(process);
        try
        {
            packet.SetPackType(type);
            packet.SetClientOder(order);
            write(packet);
            packet.MakeHead();
            return packet.GetBuffer().AsSpan(0, packet.GetBufferSize()).ToArray();
        }
        finally
        {
            NetData.Push(packet);
        }
    }
}
