using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>Loudness as the ear judges it, in decibels below full scale (LUFS).</summary>
public static class Loudness
{
    /// <summary>Of a whole tune: blocks of 0.4 s, quiet passages left out.</summary>
    public static double Whole(Wave wave)
    {
        var blocks = Blocks(wave, .4);
        double floor = Level(Mean(blocks, -70)) - 10;
        return Level(Mean(blocks, floor));
    }

    /// <summary>Of the loudest fifth of a second, about the time in which an ear adds up a short sound.</summary>
    public static double Loudest(Wave wave) => Level(Blocks(wave, .2).Max());

    static double Mean(List<double> blocks, double floor) => blocks.Where(x => Level(x) > floor).DefaultIfEmpty(0).Average();

    static double Level(double power) => -.691 + 10 * Math.Log10(power + 1e-12);

    static List<double> Blocks(Wave wave, double seconds)
    {
        int step = Wave.Samples(seconds / 4);
        var parts = new double[wave.Length / step + 4];
        foreach (var side in new[] { wave.Left, wave.Right })
        {
            float[] heard = [.. side];
            Filter.HighShelf(1682, 4).Run(heard);
            Filter.High(38, .5).Run(heard);
            for (int i = 0; i < heard.Length; i++) parts[i / step] += heard[i] * heard[i];
        }
        return [.. Enumerable.Range(0, parts.Length - 3).Select(i => (parts[i] + parts[i + 1] + parts[i + 2] + parts[i + 3]) / 4 / step)];
    }
}
