using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Play.Tests;

/// <summary>A red dot promises something to do. Whoever follows them all has none left.</summary>
public sealed class RedDots
{
    /// <summary>Of levels 21, 40, 77 and 131. The weeks of the events are in it too.</summary>
    [Theory]
    [InlineData(0.036)]
    [InlineData(2.9)]
    [InlineData(12)]
    [InlineData(30)]
    public void All_can_be_put_out_by_following_them(double days)
    {
        using var game = new Game(grown: days).Enter();
        var steps = new List<string>();
        var left = game.BeginTour(drawn: 5).PutOutDots(steps.Add);
        Assert.True(left.Count == 0, string.Join('\n', [.. left, "after", .. steps.TakeLast(100)]));
    }
}
