using System;
using System.Linq;

namespace Balance;

/// <summary>The bands of a ranking's prizes: the same steps for every list.</summary>
static class RankPrizes
{
    static readonly (int LastRank, double Times)[] Bands = [(1, 3), (2, 2.5), (3, 2), (10, 1.6), (30, 1.3), (60, 1), (9999, 0.7)];

    /// <param name="usual">What the places 31 to 60 get; a thing is "type#id".</param>
    public static Sheet Sheet(string name, params (string Thing, double Count)[] usual)
    {
        var sheet = new Sheet(name, "rank,reward");
        foreach (var (rank, times) in Bands)
            sheet.Add(rank, string.Join('|', usual.Select(x => $"{x.Thing}#{Formulas.Whole(Math.Round(x.Count * times, MidpointRounding.AwayFromZero))}")));
        return sheet;
    }
}
