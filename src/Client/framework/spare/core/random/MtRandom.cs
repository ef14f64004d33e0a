using System;

namespace Corvel;

/// <summary>The Mersenne Twister.</summary>
public sealed class MtRandom
{
    const int SIZE = 624, MIDDLE = 397;

    readonly uint[] _matrix = new uint[SIZE];
    int _index;

    public MtRandom() : this((uint)DateTime.Now.Ticks) { }

    public MtRandom(uint seed)
    {
        _matrix[0] = seed;
        for (var i = 1u; i < SIZE; i++) _matrix[i] = 1812433253 * (_matrix[i - 1] ^ (_matrix[i - 1] >> 30)) + i;
    }

    public void Generate()
    {
        for (var i = 0; i < SIZE; i++)
        {
            var y = (_matrix[i] & 0x80000000) | (_matrix[(i + 1) % SIZE] & 0x7fffffff);
            _matrix[i] = _matrix[(i + MIDDLE) % SIZE] ^ (y >> 1) ^ ((y & 1) == 0 ? 0 : 0x9908b0df);
        }
    }

    /// <summary>From 0 to 2147483646.</summary>
    public int Next()
    {
        if (_index == 0) Generate();
        var y = _matrix[_index];
        _index = (_index + 1) % SIZE;
        y ^= y >> 11;
        y ^= (y << 7) & 0x9d2c5680;
        y ^= (y << 15) & 0xefc60000;
        y ^= y >> 18;
        return (int)(y % int.MaxValue);
    }

    /// <summary>Any number when max is 0.</summary>
    public int Next(int max) => max == 0 ? Next() : Next() % max;

    public int Next(int min, int max) =>
        min > max ? throw new ArgumentException("min cannot be greater than max", nameof(min)) : unchecked(min + Next(max - min));
}

/// <summary>A linear generator.</summary>
public sealed class LinearRandom(long seed)
{
    const long m = 4294967296, a = 1664525, c = 1013904223;

    long _last = seed;

    public LinearRandom() : this(DateTime.Now.Ticks % m) { }

    public long Next() => _last = unchecked(_last * a + c) % m;

    /// <summary>Any number when maxValue is 0.</summary>
    public long Next(long maxValue) => maxValue == 0 ? Next() : Next() % maxValue;
}
