using System;
using System.Buffers.Binary;
using System.Collections.Generic;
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
    /// <summary>Samples a second in the file. Tunes, which are long, are decoded to half as many: above 12 kHz they hold nothing, and so they take half the memory.</summary>
    const int Rate = 48000, TuneRate = Rate / 2, TuneSeconds = 20;
    /// <summary>Packets after which a decoder that began in the middle sounds like one that heard all.</summary>
    const int Settling = 8;

    internal static AudioClip Read(string name, byte[] head, Func<byte[]> file)
    {
        if (head.Length < HeadLength || !head.AsSpan(0, 4).SequenceEqual("SPRO"u8)) throw new InvalidDataException("no sound");
        var count = BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(7));
        var rate = count > TuneSeconds * Rate ? TuneRate : Rate;
        return new AudioClip(name, head[4], rate, count / (Rate / rate), (from, tell) => Decode(file(), rate, from, tell));
    }

    /// <summary>From a moment of the clip to its end, then its beginning.</summary>
    internal static void Decode(byte[] file, int rate, double from, Action<short[], int> tell)
    {
        int channels = file[4], share = Rate / rate, longest = rate / 50;
        int skip = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(5)) / share, count = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(7)) / share;
        var packets = Packets(file);
        var decoder = OpusCodecFactory.CreateDecoder(rate, channels);
        var samples = new short[count * channels];
        var packet = new short[longest * channels];
        int first = count == 0 ? 0 : (skip + (int)((long)(from * rate) % count)) / longest, settling = Math.Min(first, Settling);
        for (var i = -settling; i < packets.Count; i++)
        {
            var number = (first + i) % packets.Count;
            if (number == 0) decoder.ResetState();
            var decoded = decoder.Decode(file.AsSpan(packets[number]), packet, longest);
            int place = number * longest - skip, begin = Math.Max(0, -place), end = Math.Min(decoded, count - place);
            if (i < 0) continue;
            if (end > begin) packet.AsSpan(begin * channels, (end - begin) * channels).CopyTo(samples.AsSpan((place + begin) * channels));
            tell(samples, i * longest * channels);
        }
    }

    static List<Range> Packets(byte[] file)
    {
        var packets = new List<Range>();
        for (var at = HeadLength; at + 2 <= file.Length;)
        {
            int start = at + 2, end = start + BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(at));
            if (end > file.Length) throw new InvalidDataException("the sound is cut off");
            packets.Add(start..end);
            at = end;
        }
        return packets;
    }
}
