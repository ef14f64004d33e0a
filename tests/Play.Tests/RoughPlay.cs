/*
 * Lets a Monkey play the game from a seed, once with a plain run of steps and once with a server
 * that stops answering. Seeds supplies both tests: the first uses seed and steps, the second only
 * the seeds.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Xunit;

namespace Play.Tests;

public sealed class RoughPlay
{
    /// <summary>MONKEY=100-120x5000 plays these seeds by hand, each with so many steps.</summary>
    public static IEnumerable<TheoryDataRow<int, int>> Seeds()
    {
        // Without the variable, 1-2x900 splits into 1, 2 and 900: seeds 1 and 2, both included,
        // with 900 steps each.
        var numbers = (Environment.GetEnvironmentVariable("MONKEY") ?? "1-2x900").Split('-', 'x').Select(x => int.Parse(x, CultureInfo.InvariantCulture)).ToList();
        for (var seed = numbers[0]; seed <= numbers[1]; seed++) yield return new(seed, numbers[2]);
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_monkey_breaks_nothing(int seed, int steps)
    {
        using var monkey = new Monkey(seed);
        monkey.Play(steps);
        Console.WriteLine($"Seed {seed}: {steps} steps, {monkey.Mishaps} mishaps, MB at rest {string.Join(' ', monkey.Heap)}, {monkey.Dialogs.Count} dialogs: {string.Join(' ', monkey.Dialogs.Order())}");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_gives_no_answers_is_asked_seldom_and_all_is_well_after(bool silent)
    {
        foreach (var seed in Seeds().Select(x => x.Data.Item1))
        {
            using var monkey = new Monkey(seed);
            monkey.Play(60);
            var minutes = monkey.PlayAlone(silent);
            Console.WriteLine($"Seed {seed}, silent {silent}: {string.Join(", ", minutes)}");
            // The first four entries are not judged; each later one may count at most 30.
            Assert.All(minutes.Skip(4), x => Assert.InRange(x.Times, 0, 30));
        }
    }
}
