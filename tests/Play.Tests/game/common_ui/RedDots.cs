using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Play.Tests;

/// <summary>A red dot promises something to do. Whoever follows them all has none left.</summary>
public sealed class RedDots
{
    const float FRAME = 1 / 30f;
    /// <summary>Nobody looks at the frames between.</summary>
    const int DRAWN = 5;

    /// <summary>Of levels 21, 40, 77 and 131. The weeks of the events are in it too.</summary>
    [Theory]
    [InlineData(0.036)]
    [InlineData(2.9)]
    [InlineData(12)]
    [InlineData(30)]
    public void All_can_be_put_out_by_following_them(double days)
    {
        var time = new ManualTime();
        using var game = new Game(time: time, grown: days).Enter();
        var (frames, steps) = (0, new List<string>());
        var tour = new Tour(game.Screen.Platform.Next, Run, time.Advance);
        tour.Begin();
        var left = tour.PutOutDots(steps.Add);
        Assert.True(left.Count == 0, string.Join('\n', [.. left, "after", .. steps.TakeLast(100)]));

        void Run(float seconds)
        {
            for (; seconds > 0; seconds -= FRAME)
            {
                time.Advance(FRAME);
                game.Screen.Step(FRAME, frames++ % DRAWN == 0);
            }
        }
    }
}
