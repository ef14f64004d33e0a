/*
 * Produces random numbers with xoshiro256+, whose state is the four words _s0 to _s3. Reinitialise
 * fills them from one seed by way of NextSeed, and NextULong gives 64 bits and moves them one step
 * on. The other draws declared here cut their result out of NextULong, and the ranged integers go
 * through NextInner. Some draws repeat until a value fits, so the number of steps per call can
 * vary. The state is changed without a lock, so threads must not share an instance unguarded.
 */
using System;
using System.Numerics;

namespace Corvel;

/// <summary>A fast generator: the same seed gives the same numbers.</summary>
public sealed class Xoshiro256PlusRandom : RandomSource
{
    /// <summary>
    /// 2 to the power of -53, the step between the 53-bit fractions made below; INCR_FLOAT is the
    /// same for 24 bits.
    /// </summary>
    const double INCR_DOUBLE = 1.1102230246251565e-16;
    const float INCR_FLOAT = 5.960464477539063e-08f;

    ulong _s0, _s1, _s2, _s3;

    public Xoshiro256PlusRandom()
    {
        var now = (ulong)DateTime.UtcNow.Ticks;
        Reinitialise(NextSeed(ref now));
    }

    public Xoshiro256PlusRandom(ulong seed) => Reinitialise(seed);

    /// <summary>
    /// A state of four zeros would give zeros for ever. Successive outputs of NextSeed differ from
    /// one another, so no seed, not even 0, leads there.
    /// </summary>
    public void Reinitialise(ulong seed)
    {
        _s0 = NextSeed(ref seed);
        _s1 = NextSeed(ref seed);
        _s2 = NextSeed(ref seed);
        _s3 = NextSeed(ref seed);
    }

    /// <summary>One step of SplitMix64.</summary>
    public static ulong NextSeed(ref ulong x)
    {
        x += 0x9e3779b97f4a7c15;
        var z = x;
        z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
        z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
        return z ^ (z >> 31);
    }

    public static ulong RotateLeft(ulong x, int k) => BitOperations.RotateLeft(x, k);

    public override int Next()
    {
        int r;
        // Keeps 31 bits and draws again on 2147483647, which keeps to the range the base class
        // promises.
        do r = (int)(NextULong() & int.MaxValue);
        while (r == int.MaxValue);
        return r;
    }

    public override int Next(int maxValue)
    {
        if (maxValue <= 0) throw new ArgumentOutOfRangeException(nameof(maxValue), maxValue, "maxValue must be > 0");
        return maxValue == 1 ? 0 : (int)NextInner(maxValue);
    }

    public override int Next(int minValue, int maxValue)
    {
        if (minValue >= maxValue) throw new ArgumentOutOfRangeException(nameof(maxValue), maxValue, "maxValue must be > minValue");
        // The span is taken as a long because it may exceed an int: from -2147483648 to 2147483647
        // it is 4294967295.
        return (int)(minValue + NextInner((long)maxValue - minValue));
    }

    public override double NextDouble() => (NextULong() >> 11) * INCR_DOUBLE;

    /// <summary>Keeps the full precision of small numbers; may be 1.</summary>
    public double NextDoubleHighRes()
    {
        var exponent = -64;
        ulong u;
        // A word of zeros means that the number lies 64 binary places lower. Below 2 to the power
        // of -1074 a double can hold only 0.
        while ((u = NextULong()) == 0)
        {
            exponent -= 64;
            if (exponent < -1074) return 0;
        }
        var shift = BitOperations.LeadingZeroCount(u);
        if (shift > 0)
        {
            exponent -= shift;
            // Moves the first set bit to the top and fills the gap with fresh bits. With no shift
            // this must be skipped, since C# takes a shift by 64 as a shift by 0.
            u = (u << shift) | (NextULong() >> (64 - shift));
        }
        return Math.ScaleB((double)(u | 1), exponent);
    }

    /// <summary>
    /// Clearing the lowest bit and adding 1 gives odd numbers from 1 to 2^53 - 1, so the result is
    /// above 0 and below 1.
    /// </summary>
    public double NextDoubleNonZero() => (((NextULong() >> 11) & ~1ul) + 1) * INCR_DOUBLE;

    public float NextFloat() => (NextULong() >> 40) * INCR_FLOAT;

    public uint NextUInt() => (uint)NextULong();

    /// <summary>2147483647 included.</summary>
    public int NextInt() => (int)(NextULong() >> 33);

    public ulong NextULong()
    {
        // The result comes from the state before the step, and t from _s1 before it is
        // overwritten; the order of the lines below matters as well.
        var u = _s0 + _s3;
        var t = _s1 << 17;
        _s2 ^= _s0;
        _s3 ^= _s1;
        _s1 ^= _s2;
        _s0 ^= _s3;
        _s2 ^= t;
        _s3 = RotateLeft(_s3, 45);
        return u;
    }

    public bool NextBool() => NextULong() >> 63 == 0;

    public byte NextByte() => (byte)(NextULong() >> 56);

    /// <summary>Draws as few bits as needed until the number fits.</summary>
    long NextInner(long maxValue)
    {
        var bits = MathUtil.Log2Ceiling((ulong)maxValue);
        if (bits == 0) return 0;
        long r;
        // For maxValue 5, three bits give 0 to 7, and 5, 6 and 7 are drawn again. This keeps 0 to
        // 4 equally likely, which a remainder would not.
        do r = (long)(NextULong() >> (64 - bits));
        while (r >= maxValue);
        return r;
    }
}
