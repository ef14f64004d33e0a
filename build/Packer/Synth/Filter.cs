using System;

namespace Packer.Synth;

/// <summary>Shapes a tone: two coupled integrators whose input, band and low outputs are mixed. May slide while it runs.</summary>
public sealed class Filter(double hertz, double damping, double input, double band, double low)
{
    public static Filter Low(double hertz, double q = .707) => new(hertz, 1 / q, 0, 0, 1);

    public static Filter Band(double hertz, double q = .707) => new(hertz, 1 / q, 0, 1 / q, 0);

    public static Filter High(double hertz, double q = .707) => new(hertz, 1 / q, 1, -1 / q, -1);

    public static Filter Peak(double hertz, double decibel, double q)
    {
        double a = Math.Pow(10, decibel / 40);
        return new(hertz, 1 / q / a, 1, (a * a - 1) / q / a, 0);
    }

    public static Filter HighShelf(double hertz, double decibel)
    {
        double a = Math.Pow(10, decibel / 40);
        return new(hertz * Math.Sqrt(a), 1.414, a * a, 1.414 * (1 - a) * a, 1 - a * a);
    }

    /// <summary>The filter may begin some octaves away and slide to its place.</summary>
    public void Run(Span<float> wave, double octaves = 0, double seconds = 1)
    {
        double first = 0, second = 0;
        for (int from = 0, step = octaves == 0 ? wave.Length : 32; from < wave.Length; from += step)
        {
            double place = hertz * Math.Pow(2, octaves * Math.Exp(-4.0 * from / Wave.Rate / seconds));
            Run(wave.Slice(from, Math.Min(step, wave.Length - from)), Math.Tan(Math.PI * Math.Clamp(place, 20, 19000) / Wave.Rate), ref first, ref second);
        }
    }

    /// <summary>Each sample waits for both integrators, so all that needs only the sample is added up beside them.</summary>
    void Run(Span<float> wave, double g, ref double first, ref double second)
    {
        double a = 1 / (1 + g * (g + damping)), b = a * g, c = b * g;
        double toFirst = band * a + low * b, toSecond = low * (1 - c) - band * b, through = input + band * b + low * c;
        var (one, two) = (first, second);
        for (int i = 0; i < wave.Length; i++)
        {
            double x = wave[i], old = one;
            wave[i] = (float)(through * x + toFirst * one + toSecond * two);
            one = Math.FusedMultiplyAdd(2 * a - 1, one, Math.FusedMultiplyAdd(-2 * b, two, 2 * b * x));
            two = Math.FusedMultiplyAdd(2 * b, old, Math.FusedMultiplyAdd(1 - 2 * c, two, 2 * c * x));
        }
        (first, second) = (one, two);
    }
}
