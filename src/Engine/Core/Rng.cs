using System;

namespace Engine;

/// <summary>The dice of the main thread. The same seed rolls the same numbers.</summary>
public static class Rng
{
    public static Random Dice { get; private set; } = new();

    public static void Seed(int seed) => Dice = new(seed);

    public static int Next(int from, int below) => below <= from ? from : Dice.Next(from, below);

    public static float Next(float from, float upTo) => from + (upTo - from) * Dice.NextSingle();
}
