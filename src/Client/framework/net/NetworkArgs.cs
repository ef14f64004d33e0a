using System;
using System.Buffers.Binary;

namespace Corvel;

/// <summary>Cuts what one connection receives into packets. A packet, even its header, may come in any number of pieces.</summary>
public sealed class NetworkArgs
{
    const int DATA_SIZE = 14;
    /// <summary>Far above any push.</summary>
    const int LARGEST = 16 << 20;

    NetData data = NetData.Pop(0);
    /// <summary>Bytes of the packet that are there, and bytes that its header or its payload still lacks.</summary>
    int length, need_size = NetData.HEAD_LENGTH;

    /// <summary>Hands on each packet as it becomes complete. A size that no packet can have raises an error: the rest can't be read.</summary>
    public void DecodeBuffer(byte[] buffer, int count, Action<NetData>? receive)
    {
        for (var offset = 0; offset < count;)
        {
            var part = Math.Min(count - offset, need_size);
            data.FillBuffer(buffer, offset, length, part);
            offset += part;
            Set(length + part, need_size - part);
            if (length == NetData.HEAD_LENGTH) ReadSize();
            if (need_size > 0) continue;
            var packet = data;
            Reset();
            receive?.Invoke(packet);
        }
    }

    void ReadSize()
    {
        SetNeedSize(BinaryPrimitives.ReadInt32LittleEndian(data.GetBuffer().AsSpan(DATA_SIZE)));
        if (need_size is < 0 or > LARGEST) throw new OverflowException("out of range");
        data.SetWriteSize(need_size);
    }

    void Set(int length, int need_size) => (this.length, this.need_size) = (length, need_size);

    void SetNeedSize(int need_size) => Set(length, need_size);

    void Reset() => (data, length, need_size) = (NetData.Pop(0), 0, NetData.HEAD_LENGTH);
}
