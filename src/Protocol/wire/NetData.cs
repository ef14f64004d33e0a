/*
 * Builds and takes apart packets and lends them from a shared pool. To send, a caller pops a
 * packet, sets its types, writes the payload and calls MakeHead last, since the header holds the
 * payload's size; GetBufferSize then tells how much of the buffer counts. To receive, bytes come
 * in through FillBuffer or SetBuffer, ParseHead takes the fields out of the header, and values are
 * read in the order in which they were written. Writes make room through Reserve, reads are
 * checked in Take. Only the pool is locked, not the packets.
 */
using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Globalization;
using System.Text;

namespace Corvel;

/// <summary>
/// One packet of the push channel: an 18-byte header and its payload in one growing buffer. Whoever takes a packet from the
/// pool owns it until handing it on or returning it. A call that fails with "out of range" leaves sizes and positions alone.
/// </summary>
public sealed class NetData : IByteReader
{
    public const int HEAD_LENGTH = 18;
    public const int NET_DATA_USER_BLOCK_MAX = 4;
    public const int NET_DATA_SERVER_BLOCK_MAX = 1024;

    const int BLOCK_SIZE = 2048;

    static readonly Queue<NetData> _net_data_pool = [];
    static int _global_unique_order;

    byte[] _buffer;
    int _block_size;
    int _block_count = 1;
    int _valid_size;
    /// <summary>
    /// Payload bytes that count for reading and sending; writes append behind them.
    /// </summary>
    int _data_size;
    int _write_size;
    int _read_offset;
    int _cursor;
    bool _pooled;

    PackType _pack_type;
    ProcType _proc_type;
    int _proc;
    /// <summary>
    /// 0 means that the packet has no number yet.
    /// </summary>
    int _client_oder;
    int _user_pos;

    public uint RecvTime;

    public NetData(int size)
    {
        _buffer = new byte[size];
        _block_size = size;
        Initialize();
    }

    public static NetData Pop(int proc)
    {
        NetData? packet;
        // The lock covers the queue alone: once taken out, the packet belongs to this caller, and
        // the rest can run outside.
        lock (_net_data_pool) _net_data_pool.TryDequeue(out packet);
        packet ??= new NetData(BLOCK_SIZE);
        packet._pooled = false;
        packet.Initialize();
        packet._proc = proc;
        return packet;
    }

    /// <summary>Returning a packet twice does nothing: two users would share it.</summary>
    public static void Push(NetData packet)
    {
        lock (_net_data_pool)
        {
            if (packet._pooled) return;
            packet._pooled = true;
            _net_data_pool.Enqueue(packet);
        }
    }

    /// <summary>As in a new process: no free packets, the next client order is 1.</summary>
    public static void Forget()
    {
        lock (_net_data_pool) _net_data_pool.Clear();
        _global_unique_order = 0;
    }

    /// <summary>The buffer keeps its size and its old bytes.</summary>
    public void Initialize()
    {
        _read_offset = _write_size = _data_size = _cursor = 0;
        _valid_size = _block_size * _block_count - HEAD_LENGTH;
        _pack_type = 0;
        _proc_type = ProcType.PROC_TYPE__USER;
        _proc = _client_oder = _user_pos = 0;
        RecvTime = 0;
    }

    public NetData Clone()
    {
        var copy = (NetData)MemberwiseClone();
        // The memberwise copy still shares the array; without this line, writes to one packet
        // would show in the other.
        copy._buffer = (byte[])_buffer.Clone();
        copy._pooled = false;
        return copy;
    }

    public int GetProc() => _proc;
    public ProcType GetProcType() => _proc_type;
    public PackType GetPackType() => _pack_type;
    public int GetUserPos() => _user_pos;
    public void SetProc(int proc) => _proc = proc;
    public void SetProcType(ProcType proc_type) => _proc_type = proc_type;
    public void SetPackType(PackType pack_type) => _pack_type = pack_type;
    public void SetClientOder(int client_oder) => _client_oder = client_oder;
    public void SetUserPos(int user_pos) => _user_pos = user_pos;

    /// <summary>The number that pairs a request with its reply; given out on first asking. Main thread only.</summary>
    public int GetClientOder()
    {
        if (_client_oder == 0) _client_oder = ++_global_unique_order;
        return _client_oder;
    }

    public int GetBufferSize() => HEAD_LENGTH + _data_size;
    public int GetDataSize() => _data_size;
    public int GetValidSize() => _valid_size;
    public int GetWriteSize() => _write_size;
    public int GetReadOffset() => _read_offset;
    public void SetReadOffset(int position) => _read_offset = position;
    public void ResetReadOffset() => _read_offset = 0;
    public int GetCursor() => _cursor;
    public void AddCursor(int count) => _cursor += count;
    /// <summary>
    /// The live array. Growth puts another in its place, so it has to be fetched again after
    /// writing.
    /// </summary>
    public byte[] GetBuffer() => _buffer;
    public byte[] GetData() => _buffer;
    public void ChangeLastByte(bool flag) => _buffer[^1] = flag ? (byte)1 : (byte)0;

    public void MakeHead()
    {
        var head = _buffer.AsSpan(0, HEAD_LENGTH);
        head[0] = (byte)_pack_type;
        head[1] = (byte)_proc_type;
        BinaryPrimitives.WriteInt32LittleEndian(head[2..], _proc);
        // Asking for the number gives one out if the packet has none, so a request is numbered
        // here at the latest.
        BinaryPrimitives.WriteInt32LittleEndian(head[6..], GetClientOder());
        BinaryPrimitives.WriteInt32LittleEndian(head[10..], _user_pos);
        BinaryPrimitives.WriteInt32LittleEndian(head[14..], _data_size);
    }

    public void ParseHead()
    {
        var head = _buffer.AsSpan(0, HEAD_LENGTH);
        // Both types are set before the size is, because they decide in BlockLimit how far the
        // buffer may grow.
        _pack_type = (PackType)head[0];
        _proc_type = (ProcType)head[1];
        _proc = BinaryPrimitives.ReadInt32LittleEndian(head[2..]);
        _client_oder = BinaryPrimitives.ReadInt32LittleEndian(head[6..]);
        _user_pos = BinaryPrimitives.ReadInt32LittleEndian(head[10..]);
        var size = BinaryPrimitives.ReadInt32LittleEndian(head[14..]);
        if (size < 0) throw OutOfRange();
        SetWriteSize(size);
        // This is the size that the header announces; the bytes themselves may still have to come
        // in through FillBuffer.
        _data_size = _write_size;
    }

    /// <summary>Below 0 while a header is still arriving.</summary>
    public void SetWriteSize(int size)
    {
        if (size > _valid_size) ExternBuf(size);
        _write_size = size;
    }

    /// <summary>Copies received bytes to a place in the whole packet; the header counts.</summary>
    public void FillBuffer(byte[] source, int source_offset, int fill_offset, int length)
    {
        // Grows first, then copies. The size is where this fill ends, not a sum: 10 bytes at place
        // 0 give -8, and 100 bytes at place 18 give 100.
        SetWriteSize(fill_offset + length - HEAD_LENGTH);
        Buffer.BlockCopy(source, source_offset, _buffer, fill_offset, length);
    }

    /// <summary>Adopts a whole packet, header included.</summary>
    public void SetBuffer(byte[] bytes)
    {
        if (bytes.Length < HEAD_LENGTH) throw OutOfRange();
        // Not copied, so later writes change the caller's array until growth replaces it. Its
        // whole length becomes one block, and the limits count in blocks of that length from then
        // on.
        _buffer = bytes;
        _block_size = bytes.Length;
        _block_count = 1;
        _data_size = _write_size = _valid_size = bytes.Length - HEAD_LENGTH;
    }

    public void WriteBool(bool value) => WriteByte(value ? (byte)1 : (byte)0);
    public void WriteByte(byte value) => Append(1)[0] = value;
    public void WriteInt8(byte value) => WriteByte(value);
    public void WriteShort(short value) => BinaryPrimitives.WriteInt16LittleEndian(Append(2), value);
    public void WriteInt16(short value) => WriteShort(value);
    public void WriteInt(int value) => BinaryPrimitives.WriteInt32LittleEndian(Append(4), value);
    public void WriteInt32(int value) => WriteInt(value);
    public void WriteUInt(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Append(4), value);
    /// <summary>
    /// Goes out as decimal text with a length in front, not as eight bytes; ReadInt64 expects that
    /// form.
    /// </summary>
    public void WriteInt64(long value) => WriteString(value.ToString(CultureInfo.InvariantCulture));
    public void WriteFloat(float value) => BinaryPrimitives.WriteSingleLittleEndian(Append(4), value);
    public void WriteDouble(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Append(8), value);
    public void WriteString(string value) => WriteText(value, Encoding.UTF8);
    public void WriteASCIIString(string value) => WriteText(value, Encoding.ASCII);
    public void WriteBytes(byte[] bytes, int index, int length) => bytes.AsSpan(index, length).CopyTo(Append(length));

    /// <summary>A length of 0 takes all unread bytes.</summary>
    public void WriteBytes(IByteReader reader, int length)
    {
        if (length == 0) length = reader.GetDataSize() - reader.GetReadOffset();
        if (length == 0) return;
        // Comes before the call, because growth replaces the array that is passed on. The size
        // goes up only after the reader has delivered.
        Reserve(length);
        reader.ReadBytes(_buffer, HEAD_LENGTH + _data_size, length);
        _data_size += length;
    }

    public bool ReadBool() => ReadByte() != 0;
    public byte ReadByte() => Take(1)[0];
    public byte ReadInt8() => ReadByte();
    public short ReadShort() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));
    public short ReadInt16() => ReadShort();
    public int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public int ReadInt32() => ReadInt();
    public uint ReadUInt() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));
    public long ReadInt64() => long.Parse(ReadString(), CultureInfo.InvariantCulture);
    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    public float ReadFloat32() => ReadFloat();
    public double ReadDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Take(8));
    public double ReadFloat64() => ReadDouble();
    public string ReadString() => ReadText(Encoding.UTF8);
    public string ReadASCIIString() => ReadText(Encoding.ASCII);

    public void ReadBytes(byte[] target, int offset, int length)
    {
        if (length == 0) length = _data_size - _read_offset;
        // Checked before Take, so that a target that is too small leaves the read offset alone.
        if (length > target.Length - offset) throw OutOfRange();
        Take(length).CopyTo(target.AsSpan(offset));
    }

    void WriteText(string value, Encoding encoding)
    {
        var length = encoding.GetByteCount(value);
        // The length in front is a signed 16-bit count of encoded bytes, so 32767 is the most.
        // "ab" goes out as 02 00 61 62.
        if (length > short.MaxValue) throw OutOfRange();
        Reserve(2);
        // Room for both parts is made before the length is written, so a text that doesn't fit
        // leaves no lone length behind.
        Reserve(2 + length);
        WriteShort((short)length);
        encoding.GetBytes(value, Append(length));
    }

    string ReadText(Encoding encoding)
    {
        var start = _read_offset;
        var length = ReadShort();
        if (length >= 0 && length <= _data_size - _read_offset) return encoding.GetString(Take(length));
        // ReadShort has already moved on by two bytes; going back makes the failed read change
        // nothing.
        _read_offset = start;
        throw OutOfRange();
    }

    Span<byte> Append(int length)
    {
        // Comes first, as growth may replace the buffer; the returned span is likewise good only
        // until the next growth.
        Reserve(length);
        var place = _buffer.AsSpan(HEAD_LENGTH + _data_size, length);
        _data_size += length;
        return place;
    }

    ReadOnlySpan<byte> Take(int length)
    {
        if (length < 0 || length > _data_size - _read_offset) throw OutOfRange();
        var bytes = _buffer.AsSpan(HEAD_LENGTH + _read_offset, length);
        _read_offset += length;
        return bytes;
    }

    void Reserve(int length)
    {
        if (length > _valid_size - _data_size) ExternBuf(_data_size + length);
    }

    /// <summary>Grows to at least double. How far depends on who may send such a packet.</summary>
    void ExternBuf(int new_size)
    {
        // Rounds up, in long so that the sum can't overflow. With blocks of 2048 a payload of 2030
        // needs (2030 + 18 + 2047) / 2048 = 1 block, and one of 2031 needs 2.
        var blocks = (int)(((long)new_size + HEAD_LENGTH + _block_size - 1) / _block_size);
        // The limit itself is refused: with a limit of 4, a need for three blocks is the most that
        // passes.
        if (blocks >= BlockLimit()) throw OutOfRange();
        if (blocks <= _block_count) return;
        // Doubling keeps the copies few when a packet grows in small steps. It comes after the
        // limit check, so from 2 blocks a need for 3 gives 4.
        _block_count = Math.Max(blocks, _block_count * 2);
        Array.Resize(ref _buffer, _block_size * _block_count);
        _valid_size = _buffer.Length - HEAD_LENGTH;
    }

    /// <summary>
    /// Judged by the types at the moment of growth, so they have to be set before a large payload
    /// is written.
    /// </summary>
    int BlockLimit() => _pack_type switch
    {
        PackType.PACK_TYPE__DISPATCH or PackType.PACK_TYPE__MEM => int.MaxValue,
        PackType.PACK_TYPE__PROC or PackType.PACK_TYPE__ASYNCPROC when _proc_type == ProcType.PROC_TYPE__USER => NET_DATA_USER_BLOCK_MAX,
        _ => NET_DATA_SERVER_BLOCK_MAX,
    };

    static OverflowException OutOfRange() => new("out of range");
}
