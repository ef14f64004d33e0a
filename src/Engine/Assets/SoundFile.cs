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
    /// <summary>Samples a second in the file. Tunes, which are long, are decoded to half as many: above 12 kHz they hold nothing, and so they take half the memory.</summary>
    const int Rate = 48000, TuneRate = Rate / 2, TuneSeconds = 20;

    internal static AudioClip Read(string name, byte[] head, Func<byte[]> file)
    {
        if (head.Length < HeadLength || !head.AsSpan(0, 4).SequenceEqual("SPRO"u8)) throw new InvalidDataException("no sound");
        var count = BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(7));
        var rate = count > TuneSeconds * Rate ? TuneRate : Rate;
        return new AudioClip(name, head[4], rate, count / (Rate / rate), tell => Decode(file(), rate, tell));
    }

    static void Decode(byte[] file, int rate, Action<short[], int> tell)
    {
        int channels = file[4], share = Rate / rate, longest = rate / 50;
        int skip = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(5)) / share, count = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(7)) / share;
        var decoder = OpusCodecFactory.CreateDecoder(rate, channels);
        var samples = new short[count * channels];
        var packet = new short[longest * channels];
        int at = HeadLength, done = -skip;
        while (done < count && at + 2 <= file.Length)
        {
            var length = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(at));
            if (at + 2 + length > file.Length) throw new InvalidDataException("the sound is cut off");
            var decoded = decoder.Decode(file.AsSpan(at + 2, length), packet, longest);
            at += 2 + length;
            int from = Math.Max(0, -done), to = Math.Min(decoded, count - done);
            if (to > from) packet.AsSpan(from * channels, (to - from) * channels).CopyTo(samples.AsSpan((done + from) * channels));
            done += decoded;
            tell(samples, Math.Clamp(done, 0, count) * channels);
        }
    }
}
