using System;
using System.Collections.Generic;
using System.Linq;

namespace Server;

public static class Draws
{
    /// <summary>A row, as likely as its weight.</summary>
    public static T One<T>(IEnumerable<T> rows, Func<T, int> weight)
    {
        var all = rows.ToList();
        return all[Dice.Pick(all.ConvertAll(x => weight(x)))];
    }
}

/// <summary>Keeps bad luck short. It stands in its feature's state, one for each pool.</summary>
public sealed class Guarantee
{
    /// <summary>Draws since the last rare one.</summary>
    public int Misses { get; set; }

    /// <summary>Draws a row. Among so many draws as <paramref name="within"/> says, one is rare.</summary>
    public T Draw<T>(IEnumerable<T> rows, Func<T, int> weight, Func<T, bool> is_rare, int within)
    {
        var row = Draws.One(Misses + 1 >= within ? rows.Where(is_rare) : rows, weight);
        Misses = is_rare(row) ? 0 : Misses + 1;
        return row;
    }
}
