using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Concentus;
using Concentus.Enums;
using Packer.Synth;

namespace Packer.Sound;

/// <summary>
/// Packs a wave small: "SPRO", channels, samples to skip (2 bytes), samples (4 bytes), then packets of 20 ms, each behind its length (2 bytes).
/// </summary>
public static class OpusWriter
{
    const int Frame = Wave.Rate / 50;

    /// <summary>The coder needs some sound to settle; a loop hears its own end first, so the seam is as smooth as the rest.</summary>
    const int Lead = 4 * Frame;

    public static byte[] Write(Wave wave, bool loops)
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        using var coder = OpusCodecFactory.CreateEncoder(Wave.Rate, 2, OpusApplication.OPUS_APPLICATION_AUDIO);
        coder.Bitrate = loops ? 80_000 : 96_000;
        coder.Complexity = 6;
        int skip = coder.Lookahead + (loops ? Lead : 0), packets = (skip + wave.Length + Frame - 1) / Frame;
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write("SPRO"u8);
        writer.Write((byte)2);
        writer.Write((ushort)skip);
        writer.Write(wave.Length);
        var heard = new float[Frame * 2];
        var packet = new byte[4000];
        for (int at = loops ? -Lead : 0, i = 0; i < packets; i++)
        {
            for (int n = 0; n < Frame; n++, at++)
            {
                int place = loops ? (at % wave.Length + wave.Length) % wave.Length : at;
                bool silent = place >= wave.Length;
                heard[n * 2] = silent ? 0 : wave.Left[place];
                heard[n * 2 + 1] = silent ? 0 : wave.Right[place];
            }
            int size = coder.Encode(heard, Frame, packet, packet.Length);
            writer.Write((ushort)size);
            writer.Write(packet, 0, size);
        }
        writer.Flush();
        return memory.ToArray();
    }
}
