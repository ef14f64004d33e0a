/*
 * Checks the header of a packed sound at once and leaves the decoding to a callback given to the
 * AudioClip. That callback keeps hold of the file's bytes and turns all packets into one array of
 * interleaved samples.
 */
using System;
using System.Buffers.Binary;
using Concentus;

namespace Engine;

/// <summary>
/// Reads packed sounds: "SPRO", channels, samples to skip (2 bytes), samples (4 bytes), then packets, each behind its length
/// (2 bytes). They are decoded when they are first heard.
/// </summary>
static class SoundReader
{
    const int Rate = 48000, Head = 11, LongestPacket = Rate * 120 / 1000;

    internal static AudioClip? Read(string name, byte[] file)
    {
        if (file.Length < Head || !file.AsSpan(0, 4).SequenceEqual("SPRO"u8) || file[4] is not (1 or 2)) return null;
        var length = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(7));
        return length <= 0 ? null : new AudioClip(name, file[4], Rate, length, () => Decode(file, length));
    }

    static short[] Decode(byte[] file, int length)
    {
        int channels = file[4], skip = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(5));
        using var decoder = OpusCodecFactory.CreateDecoder(Rate, channels);
        var heard = new short[length * channels];
        var packet = new short[LongestPacket * channels];
        // Counts samples per channel and starts below zero, so the lead-in falls before the array.
        // With 312 to skip and a first packet of 960, from is 312, and 648 samples land at place
        // 0.
        for (int at = Head, place = -skip; at + 2 <= file.Length && place < length;)
        {
            int size = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(at));
            int count = decoder.Decode(file.AsSpan(at + 2, size), packet, LongestPacket);
            int from = Math.Max(0, -place), to = Math.Min(count, length - place);
            if (to > from) packet.AsSpan(from * channels, (to - from) * channels).CopyTo(heard.AsSpan((place + from) * channels));
            place += count;
            at += 2 + size;
        }
        // If the packets end early, the rest stays zero, which is silence.
        return heard;
    }
}
