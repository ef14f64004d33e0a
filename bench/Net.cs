/*
 * Prepares two measurements of the client's network code: reading a framed reply against parsing
 * its message alone, and taking a push from raw bytes to its dispatch. The bytes are made
 * beforehand, so only the receiving side is timed.
 */
using System;
using Client.Tests;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>Answers and pushes.</summary>
static class Net
{
    [Measured("net: the framed reply to a sign-in, beside its message alone", Ratio = 1.2)]
    static (Action, Action) Reply()
    {
        var message = Core.Filled(typeof(MsgUserGetResult), 0)!;
        byte[] framed = ServerReply.Success(message), alone = ProtobufHelper.ToBytes(message);
        return (() =>
        {
            var stream = new CodedInputStream(framed);
            // The result code stands before the message in the stream, so it has to be read first.
            if (((ResultCode)stream.Read<uint>()).IsSuccess()) stream.Read<MsgUserGetResult>();
        }, () => ProtobufHelper.FromBytes<MsgUserGetResult>(alone));
    }

    [Measured("net: a push received and dispatched", Bytes = 0)]
    static Action Push()
    {
        _ = new ClientApp();
        var packet = NetData.Pop((int)ProcDefination.UserLevelUpgrade); // nobody takes it: what is left is the channel
        packet.SetPackType(PackType.PACK_TYPE__DISPATCH);
        packet.WriteString(new string('x', 300));
        packet.MakeHead();
        var (bytes, size) = (packet.GetBuffer(), packet.GetBufferSize());
        var service = NotifyService.Instance;
        service.Initialize();
        var packets = new NetworkArgs();
        // Made once out here, as a new delegate in each run would allocate, and the limit is zero
        // bytes.
        Action<NetData> receive = service.ReceiveEvent;
        return () =>
        {
            packets.DecodeBuffer(bytes, size, receive);
            service._Update();
        };
    }
}
