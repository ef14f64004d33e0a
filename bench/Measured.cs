using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Reflection;

namespace Bench;

/// <summary>
/// Marks a static method without parameters that prepares something and returns what is to be timed: an Action, or
/// two of them, (Action Ours, Action Other), which are run in turn and compared. A Func of double is called once and
/// gives a figure of its own. Any class of this project may have some.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class MeasuredAttribute(string what) : Attribute
{
    internal string What { get; } = what;
    /// <summary>Milliseconds that one run may take, or the most that a figure may be.</summary>
    public double Most { get; set; } = double.NaN;
    /// <summary>How many times the other's time ours may take.</summary>
    public double Ratio { get; set; } = double.NaN;
    /// <summary>Bytes that one run may allocate.</summary>
    public long Bytes { get; set; } = -1;
}

/// <summary>Times of one action, and what a run allocated.</summary>
sealed class Timed(Action action)
{
    readonly List<double> times = [];
    long bytes = long.MaxValue;

    internal double Median => At(0.5);
    /// <summary>What it costs when the machine is quiet.</summary>
    internal double Fastest => At(0.1);
    /// <summary>Of the leanest run: the runtime allocates a little now and then by itself.</summary>
    internal long Bytes => bytes;

    double At(double part) => times[(int)(times.Count * part)];

    /// <summary>One sample: as many runs as take a tenth of a millisecond.</summary>
    internal double Sample(int runs)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        var from = Stopwatch.GetTimestamp();
        for (var i = 0; i < runs; i++) action();
        var time = Stopwatch.GetElapsedTime(from).TotalMilliseconds / runs;
        bytes = Math.Min(bytes, (GC.GetAllocatedBytesForCurrentThread() - before) / runs);
        times.Add(time);
        return time;
    }

    internal void Sort() => times.Sort();

    /// <summary>Lets the compiler finish its work, and finds out how many runs make a sample.</summary>
    internal int WarmUp()
    {
        var runs = 0;
        for (var from = Stopwatch.GetTimestamp(); runs < 40 || Stopwatch.GetElapsedTime(from).TotalMilliseconds < 600; runs++) action();
        var each = Sample(10);
        times.Clear();
        bytes = long.MaxValue;
        return Math.Clamp((int)(0.1 / each), 1, 100_000);
    }
}

static class Runner
{
    const int Samples = 300;
    static readonly TimeSpan Longest = TimeSpan.FromSeconds(4);

    /// <summary>True when every target is met.</summary>
    internal static bool Run(string[] words)
    {
        var all = from type in typeof(Runner).Assembly.GetTypes()
                  from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
                  let mark = method.GetCustomAttribute<MeasuredAttribute>()
                  where mark is not null && (words.Length == 0 || words.Any(x => mark.What.Contains(x, StringComparison.OrdinalIgnoreCase)))
                  orderby type.Name, method.MetadataToken
                  select (method, mark);
        Console.WriteLine($"{"",-58} {"median ms",10} {"fastest",10} {"bytes",10} {"ratio",7}");
        var good = true;
        foreach (var (method, mark) in all) good &= Measure(mark, method.Invoke(null, null)!);
        return good;
    }

    static bool Measure(MeasuredAttribute mark, object prepared)
    {
        if (prepared is Func<double> read)
        {
            var figure = read();
            Console.WriteLine($"{mark.What,-58} {figure,10:0.00}{(figure > mark.Most ? "  over its target" : "")}");
            return !(figure > mark.Most);
        }
        var (ours, other) = prepared is ValueTuple<Action, Action> pair ? (new Timed(pair.Item1), new Timed(pair.Item2)) : (new Timed((Action)prepared), null);
        int runs = ours.WarmUp(), otherRuns = other?.WarmUp() ?? 0;
        var ratios = new List<double>();
        var from = Stopwatch.GetTimestamp();
        for (var i = 0; i < Samples && Stopwatch.GetElapsedTime(from) < Longest; i++)
        {
            var time = ours.Sample(runs);
            if (other is not null) ratios.Add(time / other.Sample(otherRuns));
        }
        ours.Sort();
        other?.Sort();
        ratios.Sort();
        var ratio = ratios.Count > 0 ? ratios[ratios.Count / 2] : double.NaN;
        var met = !(ours.Fastest > mark.Most) && !(ratio > mark.Ratio) && (mark.Bytes < 0 || ours.Bytes <= mark.Bytes);
        Console.WriteLine($"{mark.What,-58} {ours.Median,10:0.0000} {ours.Fastest,10:0.0000} {ours.Bytes,10} {(other is null ? "" : $"{ratio:0.00}"),7}{(met ? "" : "  over its target")}");
        if (other is not null) Console.WriteLine($"{"  the other",-58} {other.Median,10:0.0000} {other.Fastest,10:0.0000} {other.Bytes,10}");
        return met;
    }
}
