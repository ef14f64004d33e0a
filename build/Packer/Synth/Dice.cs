using System;
using System.Linq;

namespace Packer.Synth;

/// <summary>Chance that repeats itself: the same seed gives the same sound.</summary>
public sealed class Dice(uint seed)
{
    uint _state = Math.Max(1, seed * 2654435761 + 374761393);

    public static uint Seed(string text) => text.Aggregate(2166136261, (hash, letter) => (hash ^ letter) * 16777619);

    /// <summary>A number from -1 to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state / 2147483648f;
    }
}
