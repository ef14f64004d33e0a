using System;
using System.IO;
using System.Text;

namespace Packer.Synth;

/// <summary>A finished stereo sound and its way into a file.</summary>
public sealed class Wave(int length)
{
    public const int Rate = 48000;

    public float[] Left { get; init; } = new float[length];
    public float[] Right { get; init; } = new float[length];
    public int Length => Left.Length;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public Wave Cut(int length) => new(0) { Left = Left[..length], Right = Right[..length] };

    public void Save(string path)
    {
        using var writer = new BinaryWriter(File.Create(path), Encoding.ASCII);
        int bytes = Length * 4;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        // Sixteen bytes follow: plain samples on 2 channels, samples and bytes a second, 4 bytes for both sides of 16 bits.
        foreach (int number in new[] { 16, 1 | 2 << 16, Rate, Rate * 4, 4 | 16 << 16 }) writer.Write(number);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (int i = 0; i < Length; i++)
        {
            writer.Write(Step(Left[i]));
            writer.Write(Step(Right[i]));
        }
    }

    static short Step(float value) => (short)Math.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
}
