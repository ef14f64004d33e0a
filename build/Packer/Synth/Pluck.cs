using System;
using System.Linq;

namespace Packer.Synth;

/// <summary>A string: one wave runs round and round in a loop and loses its edge.</summary>
sealed class Pluck(Line line) : Layer(line)
{
    readonly double _bright = line.Number("bright", .5);
    readonly double _pick = line.Number("pick", .15);
    readonly double _dull = line.Number("dull", .3);

    protected override void Fill(Span<float> wave, double hertz, Hand hand, Dice dice)
    {
        double period = Wave.Rate / hertz, ring = RingAt(hertz);
        double keep = Math.Pow(10, -3 / (hertz * ring));
        int length = (int)(period - _dull - .2);
        double rest = period - _dull - length, tune = (1 - rest) / (1 + rest);
        var loop = Finger(length, hand.Strength, dice);
        double last = 0, before = 0, after = 0;
        for (int i = 0, at = 0; i < wave.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            double sample = loop[at];
            wave[i] = (float)sample;
            double soft = keep * ((1 - _dull) * sample + _dull * last);
            last = sample;
            after = tune * soft + before - tune * after;
            before = soft;
            loop[at] = after;
        }
    }

    /// <summary>The shape the finger gives the string: rounder when soft, without the partials that have a knot where it plucks.</summary>
    double[] Finger(int length, double strength, Dice dice)
    {
        var shape = new double[length];
        double steep = 1.7 - _bright * (.6 + .8 * strength), place = _pick * (1 + .06 * dice.Next());
        for (int n = 1; n <= Math.Min(length / 2 - 1, 70); n++)
        {
            double amount = Math.Sin(Math.PI * n * place) / Math.Pow(n, steep);
            var (sin, cos) = Math.SinCos(Math.Tau * n / length);
            for ((int i, double x, double y) = (0, 0, amount); i < length; i++, (x, y) = (x * cos + y * sin, y * cos - x * sin)) shape[i] += x;
        }
        double power = Math.Sqrt(shape.Average(x => x * x));
        return [.. shape.Select(x => x / power)];
    }
}
