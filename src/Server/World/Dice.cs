using System;
using System.Collections.Generic;

namespace Server;

public static class Dice
{
    [ThreadStatic] static Random? _loaded;

    static Random Random => _loaded ?? Running.Now.Server.Random;

    /// <summary>Both ends can come.</summary>
    public static int Roll(int min, int max) => Random.Next(min, max + 1);

    public static double Between(double min, double max) => double.Lerp(min, max, Random.NextDouble());

    /// <summary>True as often as this: 0.25 for one time in four.</summary>
    public static bool Chance(double chance) => Random.NextDouble() < chance;

    public static T OneOf<T>(IReadOnlyList<T> all) => all[Random.Next(all.Count)];

    /// <summary>A position, as likely as its weight.</summary>
    public static int Pick(IReadOnlyList<int> weights)
    {
        var sum = 0;
        foreach (var weight in weights) sum += weight;
        var roll = Random.Next(sum);
        for (var i = 0; i < weights.Count; i++)
            if ((roll -= weights[i]) < 0) return i;
        throw new InvalidOperationException("No weight is above 0.");
    }

    /// <summary>Within this work the dice fall the same way for the same seed.</summary>
    public static void Loaded(int seed, Action work)
    {
        var before = _loaded;
        // neighbouring seeds would begin with nearly the same rolls
        _loaded = new((int)((ulong)seed * (ulong)seed * 0x9E3779B97F4A7C15 >> 33));
        try
        {
            work();
        }
        finally
        {
            _loaded = before;
        }
    }
}
