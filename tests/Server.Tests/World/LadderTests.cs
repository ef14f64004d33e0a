/*
 * Checks each PrizeLadder for variety in its prizes and for a count that ends where it should.
 */
using System.Linq;
using Xunit;

namespace Server.Tests;

public sealed class LadderTests
{
    [Fact]
    public void No_ladder_pays_one_row_throughout_and_each_reaches_as_far_as_what_it_counts()
    {
        const int SHORT = 6;
        foreach (var ladder in PrizeLadder.All())
        {
            // Seven prizes that alternate between two kinds fail; six equal ones pass.
            Assert.True(ladder.Prizes.Count <= SHORT || ladder.Prizes.Distinct().Count() > 2, $"{ladder.Name}: {ladder.Prizes[0]} again and again");
            Assert.True(ladder.Counts.Last == ladder.Counts.There, $"{ladder.Name} ends at {ladder.Counts.Last} of {ladder.Counts.There}");
        }
    }
}
