/*
 * Tests the binary packet NetData and the message records that NetUtils puts into it. A packet is
 * popped from a pool, written, given a head of 18 bytes and pushed back; a received one is filled
 * piece by piece and its head parsed before the body is read. Sizes that are claimed or wanted but
 * do not fit must end in an exception and leave the offsets as they were. Pool and packet numbers
 * are shared by all tests of the process, so each test starts by resetting them.
 */
using System;
using System.IO;
using Corvel;
using ProtobufLibrary;
using Xunit;

namespace Protocol.Tests;

public class NetDataTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so numbering starts at 1 and the pool holds
    /// nothing from the test before.
    /// </summary>
    public NetDataTests() => NetData.Forget();

    static NetData Packet(PackType type = 0, int proc = 5002)
    {
        var packet = NetData.Pop(proc);
        packet.SetPackType(type);
        return packet;
    }

    [Fact]
    public void A_heartbeat_has_its_bytes_and_reads_back()
    {
        var packet = Packet(PackType.PACK_TYPE__PROC);
        packet.WriteString("abc");
        packet.MakeHead();
        // Making the head twice must change nothing, neither the number nor the size.
        packet.MakeHead();
        // Numbers are little-endian: 5002 is 0x138A and becomes 8A130000. The body size of 5 is
        // the two length bytes of the text plus its three letters.
        Assert.Equal("0100" + "8A130000" + "01000000" + "00000000" + "05000000" + "0300" + "616263", Convert.ToHexString(packet.GetBuffer().AsSpan(0, packet.GetBufferSize())));

        var received = NetData.Pop(0);
        received.FillBuffer(packet.GetBuffer(), 0, 0, 10);
        // The 23 bytes arrive in two pieces, cut inside the head, as a network may deliver them.
        // ParseHead may run only once the head is complete.
        received.FillBuffer(packet.GetBuffer(), 10, 10, 13);
        received.ParseHead();
        Assert.Equal((5002, 1, PackType.PACK_TYPE__PROC, 5), (received.GetProc(), received.GetClientOder(), received.GetPackType(), received.GetDataSize()));
        Assert.Equal("abc", received.ReadString());
        Assert.Equal(5, received.GetReadOffset());
    }

    [Fact]
    public void Values_read_back_in_order()
    {
        var packet = Packet();
        packet.WriteBool(true);
        packet.WriteShort(-2);
        packet.WriteInt(-3);
        packet.WriteUInt(uint.MaxValue);
        packet.WriteInt64(long.MinValue);
        packet.WriteFloat(0.5f);
        packet.WriteDouble(-0.25);
        packet.WriteString("ü");
        packet.WriteASCIIString("");
        var copy = packet.Clone();
        var joined = Packet();
        // Appends the body of the other packet, so the joined one must read just like the clone.
        joined.WriteBytes(packet, 0);
        foreach (var reader in new[] { copy, joined })
        {
            Assert.True(reader.ReadBool());
            Assert.Equal(-2, reader.ReadShort());
            Assert.Equal(-3, reader.ReadInt());
            Assert.Equal(uint.MaxValue, reader.ReadUInt());
            Assert.Equal(long.MinValue, reader.ReadInt64());
            Assert.Equal(0.5f, reader.ReadFloat());
            Assert.Equal(-0.25, reader.ReadDouble());
            Assert.Equal("ü", reader.ReadString());
            Assert.Equal("", reader.ReadASCIIString());
            // All that was written has been read by now, so one more byte is an overflow and not a
            // zero.
            Assert.Throws<OverflowException>(() => reader.ReadByte());
        }
    }

    /// <summary>
    /// Client packets end at 3 blocks of 2048 bytes and those of type 0 at 1023 blocks, both with
    /// the 18 bytes of the head counted in: 6144 - 18 = 6126 bytes of body still fit. A dispatched
    /// packet may grow beyond that.
    /// </summary>
    [Theory]
    [InlineData(PackType.PACK_TYPE__PROC, 3 * 2048 - 18, true)]
    [InlineData(PackType.PACK_TYPE__PROC, 3 * 2048 - 17, false)]
    [InlineData((PackType)0, 1023 * 2048 - 18, true)]
    [InlineData((PackType)0, 1023 * 2048 - 17, false)]
    [InlineData(PackType.PACK_TYPE__DISPATCH, 1024 * 2048, true)]
    public void Who_sends_a_packet_decides_how_far_it_grows(PackType type, int size, bool fits)
    {
        var packet = Packet(type);
        packet.WriteByte(9);
        if (fits) packet.WriteBytes(new byte[size - 1], 0, size - 1);
        else Assert.Throws<OverflowException>(() => packet.WriteBytes(new byte[size - 1], 0, size - 1));
        // A refused write must not leave half its bytes behind: only the first byte remains.
        Assert.Equal(fits ? size : 1, packet.GetDataSize());
        Assert.Equal(9, packet.ReadByte());
    }

    [Fact]
    public void A_returned_packet_comes_back_clean_and_as_large_as_it_was()
    {
        var packet = Packet(PackType.PACK_TYPE__DISPATCH);
        // The valid size is the room for a body, 2048 - 18, and does not shrink by what is
        // written. One byte more than 2030 adds a second block: 4096 - 18 = 4078.
        Assert.Equal(2030, packet.GetValidSize());
        packet.WriteBytes(new byte[2031], 0, 2031);
        Assert.Equal(4078, packet.GetValidSize());
        packet.MakeHead();
        NetData.Push(packet);
        // A second push of the same packet must not put it into the pool twice, or two owners
        // would later write into one buffer.
        NetData.Push(packet);
        var again = NetData.Pop(7);
        Assert.Same(packet, again);
        Assert.NotSame(packet, NetData.Pop(7));
        Assert.Equal((7, 0, (PackType)0, 4078), (again.GetProc(), again.GetDataSize(), again.GetPackType(), again.GetValidSize()));
        Assert.Throws<OverflowException>(() => again.ReadByte());
        // Each Pop hands out a new number, also to a packet that is used again.
        Assert.Equal(2, again.GetClientOder());
    }

    [Fact]
    public void Text_and_header_that_lie_about_their_length_are_refused()
    {
        var packet = Packet();
        // The first length is negative, and the second promises 100 bytes where none follow. A
        // failed read leaves the offset in place.
        packet.WriteShort(-1);
        packet.WriteShort(100);
        Assert.Throws<OverflowException>(() => packet.ReadString());
        Assert.Equal(0, packet.GetReadOffset());
        packet.SetReadOffset(2);
        Assert.Throws<OverflowException>(() => packet.ReadString());
        Assert.Equal(2, packet.GetReadOffset());
        // The length is a signed short, so 32767 bytes are the most a text can have.
        Assert.Throws<OverflowException>(() => packet.WriteString(new string('x', 32768)));
        Assert.Equal(4, packet.GetDataSize());

        packet.MakeHead();
        // Byte 17 is the highest byte of the body size, the last field of the head; 0x80 makes
        // that size negative.
        packet.GetBuffer()[17] = 0x80;
        Assert.Throws<OverflowException>(packet.ParseHead);
    }

    /// <summary>Two records: seven diamonds, and one without a body.</summary>
    [Fact]
    public void A_batch_of_records_has_its_bytes()
    {
        // The first byte counts the records. Each has the length of the class name, the name, the
        // length of the body and the body: 10 02 sets field 2 to 2, and 18 07 sets field 3 to 7.
        byte[] name = [28, .. "ProtobufLibrary.MsgUserMoney"u8], bytes = [2, .. name, 4, 0x10, 2, 0x18, 7, .. name, 0];
        var packet = Packet();
        packet.WriteBytes(bytes, 0, bytes.Length);
        var records = NetUtils.ReadMessages(packet);
        var money = Assert.IsType<MsgUserMoney>(records[0]);
        Assert.Equal((2, 7, 2), ((int)money.type, money.count, records.Count));
        Assert.Null(records[1]);
        Assert.Equal(bytes.Length, packet.GetReadOffset());
    }

    [Fact]
    public void Sync_records_arrive_in_order_and_only_as_messages()
    {
        var packet = Packet();
        NetUtils.WriteMessages(packet, [new MsgUserMoney { count = 5 }, new MsgEmpty(), new MsgUserExp { index = 3 }]);
        var records = NetUtils.ReadMessages(packet);
        Assert.Equal(5, Assert.IsType<MsgUserMoney>(records[0]).count);
        // A message without content has a body of length 0 and so reads back as null, yet it keeps
        // its place in the list.
        Assert.Null(records[1]);
        Assert.Equal(3, Assert.IsAssignableFrom<IMessageWithIndex>(records[2]).index);
        Assert.Equal(0, Packet().GetDataSize());

        var foreign = Packet();
        foreign.WriteByte(1);
        // One record whose name is "System", which is no message class, so reading must stop at
        // the name.
        foreign.WriteByte(6);
        foreign.WriteBytes("System"u8.ToArray(), 0, 6);
        Assert.Throws<InvalidDataException>(() => NetUtils.ReadMessages(foreign));
        // A packet without a body gives a message with its defaults instead of an error.
        Assert.Equal(0, NetUtils.ReadMessage<MsgUserExp>(Packet()).index);
    }
}
