using System;
using System.Buffers.Binary;
using System.IO;
using Concentus;

namespace Engine;

/// <summary>
/// Our small container for Opus: "SPRO", channels, samples to skip, samples, then packets of 20 ms behind their lengths.
/// What is skipped is the encoder's lead-in, so that loops have no gap.
/// </summary>
static class SoundFile
{
    internal const int HeadLength = 11;
    const int Rate = 48000, Packet = Rate / 50;

    internal static AudioClip Read(string name, byte[] head, Func<byte[]> file)
    {
        if (head.Length < HeadLength || !head.AsSpan(0, 4).SequenceEqual("SPRO"u8)) throw new InvalidDataException("no sound");
        return new AudioClip(name, head[4], Rate, BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(7)), () => Decode(file()));
    }

    internal static short[] Decode(byte[] file)
    {
        var channels = file[4];
        int skip = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(5)), count = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(7));
        var decoder = OpusCodecFactory.CreateDecoder(Rate, channels);
        var samples = new short[count * channels];
        var packet = new short[Packet * channels];
        int at = HeadLength, done = -skip;
        while (done < count && at + 2 <= file.Length)
        {
            var length = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(at));
            if (at + 2 + length > file.Length) throw new InvalidDataException("the sound is cut off");
            var decoded = decoder.Decode(file.AsSpan(at + 2, length), packet, Packet);
            at += 2 + length;
            int from = Math.Max(0, -done), to = Math.Min(decoded, count - done);
            if (to > from) packet.AsSpan(from * channels, (to - from) * channels).CopyTo(samples.AsSpan((done + from) * channels));
            done += decoded;
        }
        return samples;
    }
}
