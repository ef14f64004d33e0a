/*
 * Gathers encoded values in memory in the order of the calls, which is the order in which
 * CodedInputStream has to read them back.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using System.Text;

namespace Corvel;

/// <summary>Writes wire values one after another.</summary>
public sealed class CodedOutputStream
{
    readonly MemoryStream _stream = new();

    public byte[] ToArray() => _stream.ToArray();

    public void WriteVarint(ulong value)
    {
        // 300 gives AC 02: the low seven bits with the top bit set as a sign of more, then the
        // rest. A 0 skips the loop and still takes one byte.
        for (; value > 0x7F; value >>= 7) _stream.WriteByte((byte)(value | 0x80));
        _stream.WriteByte((byte)value);
    }

    public void WriteFloat(float value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteSingleLittleEndian(bytes, value);
        _stream.Write(bytes);
    }

    public void WriteDouble(double value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteDoubleLittleEndian(bytes, value);
        _stream.Write(bytes);
    }

    /// <summary>
    /// The length in front counts UTF-8 bytes, not letters.
    /// </summary>
    public void WriteString(string value) => WriteBytes(Encoding.UTF8.GetBytes(value));

    /// <summary>The length, then the bytes.</summary>
    public void WriteBytes(ReadOnlySpan<byte> value)
    {
        WriteVarint((ulong)value.Length);
        _stream.Write(value);
    }
}
