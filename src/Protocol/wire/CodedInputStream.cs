/*
 * Decodes a slice of an array from front to back, with each read passing through Take, which
 * checks the length against the end of the slice before it moves the position.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using System.Text;

namespace Corvel;

/// <summary>Reads wire values one after another. Bytes that end early raise an error.</summary>
public sealed class CodedInputStream(byte[] bytes, int index, int count)
{
    readonly int _end = index + count;
    int _position = index;

    public CodedInputStream(byte[] bytes) : this(bytes, 0, bytes.Length)
    {
    }

    public ulong ReadVarint()
    {
        ulong value = 0;
        for (var shift = 0; shift < 70; shift += 7)
        {
            var part = Take(1)[0];
            // Seven bits a byte, lowest first: AC 02 gives 0x2C + (2 << 7) = 300.
            value |= (ulong)(part & 0x7F) << shift;
            if (part < 0x80) return value;
        }
        throw new InvalidDataException("A number is longer than ten bytes.");
    }

    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    public double ReadDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Take(8));

    public string ReadString() => Encoding.UTF8.GetString(ReadBytes());

    /// <summary>A length and that many bytes.</summary>
    public ReadOnlySpan<byte> ReadBytes() => Take(ReadVarint());

    ReadOnlySpan<byte> Take(ulong length)
    {
        // Compared as ulong before the cast, so a huge length can't turn into a negative int.
        if (length > (ulong)(_end - _position)) throw new EndOfStreamException($"The data ends early: {length} bytes asked, {_end - _position} left.");
        var start = _position;
        _position += (int)length;
        // A view of the caller's array, not a copy.
        return bytes.AsSpan(start, (int)length);
    }
}
