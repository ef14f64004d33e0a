using System;
using System.Linq;

namespace Packer.Synth;

/// <summary>Walls around the players: eight paths of different length that feed each other, duller at every turn.</summary>
static class Room
{
    static readonly int[] Paths = [443, 569, 701, 857, 1009, 1187, 1361, 1543];

    public static void Add(float[] heard, Wave output, double seconds)
    {
        var lines = Paths.Select(x => new double[x]).ToArray();
        var keep = Paths.Select(x => Math.Pow(10, -3.0 * x / Wave.Rate / seconds)).ToArray();
        var dull = new double[8];
        for (int i = 0; i < heard.Length; i++)
        {
            double sum = 0, left = 0, right = 0;
            for (int n = 0; n < 8; n++)
            {
                double sample = lines[n][i % Paths[n]];
                dull[n] += .55 * (sample - dull[n]);
                sum += dull[n];
                if (n % 2 == 0) left += n % 4 == 0 ? sample : -sample;
                else right += n % 4 == 1 ? sample : -sample;
            }
            for (int n = 0; n < 8; n++) lines[n][i % Paths[n]] = keep[n] * (dull[n] - sum / 4) + heard[i] * .35;
            output.Left[i] += (float)left;
            output.Right[i] += (float)right;
        }
    }
}
