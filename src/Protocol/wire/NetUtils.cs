using System.Collections.Generic;
using System.IO;
using ProtobufLibrary;

namespace Corvel;

/// <summary>Messages in the payload of a push.</summary>
public static class NetUtils
{
    /// <summary>The rest of the payload as one message.</summary>
    public static T ReadMessage<T>(NetData packet) => ProtobufHelper.FromBytes<T>(ReadRest(packet));

    /// <summary>The records of a data-sync push in order. A record without a body is null.</summary>
    public static List<IMessage?> ReadMessages(NetData packet)
    {
        var stream = new CodedInputStream(ReadRest(packet));
        var count = stream.Read<int>();
        var messages = new List<IMessage?>();
        for (var i = 0; i < count; i++)
        {
            var name = stream.ReadString();
            var type = MessageTypes.Find(name) ?? throw new InvalidDataException($"A sync record names no message: \"{name}\".");
            messages.Add(stream.ReadObject(type) as IMessage);
        }
        return messages;
    }

    /// <summary>The server's side of <see cref="ReadMessages"/>.</summary>
    public static void WriteMessages(NetData packet, IReadOnlyCollection<IMessage> messages)
    {
        var stream = new CodedOutputStream();
        stream.Write(messages.Count);
        foreach (var message in messages)
        {
            stream.WriteString(message.GetType().FullName!);
            stream.WriteObject(message);
        }
        var bytes = stream.ToArray();
        packet.WriteBytes(bytes, 0, bytes.Length);
    }

    static byte[] ReadRest(NetData packet)
    {
        var bytes = new byte[packet.GetDataSize() - packet.GetReadOffset()];
        packet.ReadBytes(bytes, 0, 0);
        return bytes;
    }
}
