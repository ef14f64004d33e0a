using System;

/// <summary>What the random helpers draw from; by itself the platform's generator with a fresh seed.</summary>
public class RandomSource
{
    readonly Random _random = new();

    /// <summary>From 0 to below 1.</summary>
    public virtual double Sample() => _random.NextDouble();

    /// <summary>From 0 to 2147483646.</summary>
    public virtual int Next() => _random.Next();

    /// <summary>From minValue to maxValue - 1.</summary>
    public virtual int Next(int minValue, int maxValue) => _random.Next(minValue, maxValue);

    public virtual int Next(int maxValue) => _random.Next(maxValue);

    public virtual double NextDouble() => _random.NextDouble();

    public virtual void NextBytes(byte[] buffer) => _random.NextBytes(buffer);
}
