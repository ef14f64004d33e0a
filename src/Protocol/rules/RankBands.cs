using System;
using System.Collections.Generic;

/// <summary>Rewards by rank: a row holds the last rank that it serves and follows on the row before it.</summary>
public static class RankBands
{
    /// <summary>The first row in file order that reaches the rank; null below rank 1 and behind the last row.</summary>
    public static TRow? Find<TRow>(IEnumerable<TRow> rows, int rank, Func<TRow, int> last_rank) where TRow : class
    {
        if (rank < 1) return null;
        foreach (var row in rows)
            if (last_rank(row) >= rank) return row;
        return null;
    }
}
