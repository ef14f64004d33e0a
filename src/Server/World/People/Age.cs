using System;

namespace Server;

/// <summary>How long an ordinary player has played: three hours on his first day, and an hour and a half on each later one.</summary>
public readonly record struct Age(double Days)
{
    static readonly double[] _marks = [0, 1 / 96.0, 1 / 24.0, 1 / 8.0, 3, 7, 30, 90, 240];

    /// <summary>How good his pieces are for this age. Townsfolk differ in it.</summary>
    public double Care { get; init; } = 1;

    public int Level => (int)Along(1, 9, 24, 30, 41, 62, 131, 200, LevelRow.All.Count);

    /// <summary>The age at which he reaches a level; for one that he never reaches, the last.</summary>
    public static Age Of(int level)
    {
        var (young, old) = (0.0, _marks[^1]);
        while (old - young > 1e-6)
            if (new Age((young + old) / 2) is var middle && middle.Level >= level) old = middle.Days;
            else young = middle.Days;
        return new(old);
    }

    /// <summary>Days since he reached a level: times a day's income, what a track that opens then has earned.</summary>
    public double DaysSince(int level) => double.Max(0, Days - Of(level).Days);

    /// <summary>The value at this age, on straight lines between what he has after these times. It ends with the last one given.</summary>
    public double Along(
        double start, double quarter_hour, double hour, double three_hours, double three_days, double week, double month, double three_months, double? eight_months = null)
    {
        ReadOnlySpan<double> values = [start, quarter_hour, hour, three_hours, three_days, week, month, three_months, eight_months ?? three_months];
        for (var i = 1; i < _marks.Length; i++)
            if (Days < _marks[i]) return double.Lerp(values[i - 1], values[i], (Days - _marks[i - 1]) / (_marks[i] - _marks[i - 1])) + 1e-6;
        return values[^1];
    }
}
