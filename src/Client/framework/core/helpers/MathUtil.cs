using System;
using System.Numerics;
using System.Text;
using Engine;

namespace Corvel;

/// <summary>Whole numbers out of broken ones, comparison with a tolerance, powers of two, checksums.</summary>
public static class MathUtil
{
    public const double COMPARE_PRECISION = 0.0001;

    /// <summary>From min to max - 1.</summary>
    public static int Random(int min, int max) => Rng.Dice.Next(min, max);

    public static int Max(int a, int b) => a > b ? a : b;
    public static int Min(int a, int b) => a < b ? a : b;

    public static int Ceil(double value) => (int)Math.Ceiling(value);
    public static int Floor(double value) => (int)Math.Floor(value);
    public static long CeilToLong(double value) => (long)Math.Ceiling(value);
    public static long FloorToLong(double value) => (long)Math.Floor(value);

    /// <summary>0 for numbers that differ by less than <see cref="COMPARE_PRECISION"/>, else -1 or 1.</summary>
    public static int CompareTo(double a, double b) => Math.Abs(a - b) < COMPARE_PRECISION ? 0 : a < b ? -1 : 1;

    /// <summary>32 upper-case digits.</summary>
    public static string MD5(string encrypt_str)
    {
        if (string.IsNullOrEmpty(encrypt_str)) throw new ArgumentException("encrypt_str can`t be null.");
        return MD5(Encoding.UTF8.GetBytes(encrypt_str));
    }

    public static string MD5(byte[] encrypt_data)
    {
        if (encrypt_data is null) throw new ArgumentException("param can`t be null.");
        return Convert.ToHexString(System.Security.Cryptography.MD5.HashData(encrypt_data));
    }

    /// <summary>Exactly one bit is set: the lowest negative number counts.</summary>
    public static bool IsPowerOfTwo(int x) => BitOperations.PopCount((uint)x) == 1;
    public static bool IsPowerOfTwo(long x) => BitOperations.PopCount((ulong)x) == 1;

    public static int PowerOfTwo(int exponent) =>
        exponent is >= 0 and <= 30 ? 1 << exponent : throw new ArgumentOutOfRangeException(nameof(exponent));

    public static long PowerOfTwo(long exponent) =>
        exponent is >= 0 and <= 62 ? 1L << (int)exponent : throw new ArgumentOutOfRangeException(nameof(exponent));

    /// <summary>The smallest power of two that is not below x; 0 for 0.</summary>
    public static int CeilingToPowerOfTwo(int x) =>
        (uint)x <= 1u << 30 ? (int)BitOperations.RoundUpToPowerOf2((uint)x) : throw new ArgumentOutOfRangeException(nameof(x));

    public static long CeilingToPowerOfTwo(long x) =>
        (ulong)x <= 1ul << 62 ? (long)BitOperations.RoundUpToPowerOf2((ulong)x) : throw new ArgumentOutOfRangeException(nameof(x));

    public static int Log2(uint x) => BitOperations.Log2(x);

    /// <summary>63 for 0, unlike the 32-bit form, which gives 0.</summary>
    public static int Log2(ulong x) => x == 0 ? 63 : BitOperations.Log2(x);

    public static int Log2Ceiling(uint x) => Log2(x) + (BitOperations.IsPow2(x) ? 0 : 1);
    public static int Log2Ceiling(ulong x) => Log2(x) + (BitOperations.IsPow2(x) ? 0 : 1);

    public static int LeadingZeroCount(uint x) => BitOperations.LeadingZeroCount(x);
    public static int LeadingZeroCount(ulong x) => BitOperations.LeadingZeroCount(x);
}
