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
        double first = 0, second = 0, g = 0, a = 0;
        for (int i = 0; i < wave.Length; i++)
        {
            if (i == 0 || octaves != 0 && i % 32 == 0)
            {
                double place = hertz * Math.Pow(2, octaves * Math.Exp(-4.0 * i / Wave.Rate / seconds));
                g = Math.Tan(Math.PI * Math.Clamp(place, 20, 19000) / Wave.Rate);
                a = 1 / (1 + g * (g + damping));
            }
            double x = wave[i], v1 = a * (first + g * (x - second)), v2 = second + g * v1;
            first = 2 * v1 - first;
            second = 2 * v2 - second;
            wave[i] = (float)(input * x + band * v1 + low * v2);
        }
    }
}
