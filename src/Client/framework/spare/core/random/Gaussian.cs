using System;

namespace Corvel;

/// <summary>Normally distributed numbers; nearly every one costs one draw and one multiplication.</summary>
public static class ZigguratGaussian
{
    const int __blockCount = 128;
    const double __R = 3.442619855899, __A = 0.00991256303526217;
    const double __MAXINT = 9007199254740991, __INCR = 1 / __MAXINT;

    static readonly double[] __x = new double[__blockCount + 1], __y = new double[__blockCount];
    static readonly ulong[] __xComp = new ulong[__blockCount];
    static readonly double __A_Div_Y0;

    static ZigguratGaussian()
    {
        FreshStart.Join(() => DefaultRnd = new());
        __x[0] = __x[1] = __R;
        __y[0] = GaussianPdfDenorm(__R);
        __y[1] = __y[0] + __A / __x[1];
        for (var i = 2; i < __blockCount; i++)
        {
            __x[i] = GaussianPdfDenormInv(__y[i - 1]);
            __y[i] = __y[i - 1] + __A / __x[i];
        }
        __A_Div_Y0 = __A / __y[0];
        __xComp[0] = (ulong)(__R * __y[0] / __A * __MAXINT);
        for (var i = 1; i < __blockCount - 1; i++) __xComp[i] = (ulong)(__x[i + 1] / __x[i] * __MAXINT);
    }

    public static Xoshiro256PlusRandom DefaultRnd { get; private set; } = new();

    /// <summary>Mean 0, deviation 1.</summary>
    public static double Sample(Xoshiro256PlusRandom? rnd = null)
    {
        rnd ??= DefaultRnd;
        while (true)
        {
            var u = rnd.NextULong();
            var box = (int)(u >> 3) & 0x7f;
            var sign = (u & 0x400) == 0 ? 1 : -1;
            var u2 = u >> 11;
            if (box == 0) return (u2 < __xComp[0] ? u2 * __INCR * __A_Div_Y0 : SampleTail(rnd)) * sign;
            var x = u2 * __INCR * __x[box];
            if (u2 < __xComp[box]) return x * sign;
            if (__y[box - 1] + (__y[box] - __y[box - 1]) * rnd.NextDouble() < GaussianPdfDenorm(x)) return x * sign;
        }
    }

    public static double Sample(double mean, double stdDev, Xoshiro256PlusRandom? rnd = null) => Sample(rnd) * stdDev + mean;

    public static void Sample(double[] buf, Xoshiro256PlusRandom? rnd = null) => Sample(0, 1, buf, rnd);

    public static void Sample(double mean, double stdDev, double[] buf, Xoshiro256PlusRandom? rnd = null)
    {
        for (var i = 0; i < buf.Length; i++) buf[i] = Sample(mean, stdDev, rnd);
    }

    public static double GaussianPdfDenorm(double x) => Math.Exp(-x * x / 2);

    public static double GaussianPdfDenormInv(double y) => Math.Sqrt(-2 * Math.Log(y));

    static double SampleTail(Xoshiro256PlusRandom rnd)
    {
        double x, y;
        do
        {
            x = -Math.Log(rnd.NextDoubleNonZero()) / __R;
            y = -Math.Log(rnd.NextDoubleNonZero());
        }
        while (y + y < x * x);
        return __R + x;
    }
}

/// <summary>Normally distributed numbers from any generator.</summary>
public static class GaussianRandom
{
    public static double NextGaussian(this RandomSource r, double mu = 0, double sigma = 1)
    {
        var u1 = r.NextDouble();
        var u2 = r.NextDouble();
        return Math.Sqrt(-2 * Math.Log(u1)) * Math.Sin(2 * Math.PI * u2) * sigma + mu;
    }
}
