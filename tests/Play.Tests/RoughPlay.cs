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
        var numbers = (Environment.GetEnvironmentVariable("MONKEY") ?? "1-2x900").Split('-', 'x').Select(x => int.Parse(x, CultureInfo.InvariantCulture)).ToList();
        for (var seed = numbers[0]; seed <= numbers[1]; seed++) yield return new(seed, numbers[2]);
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_monkey_breaks_nothing(int seed, int steps)
    {
        using var monkey = new Monkey(seed);
        monkey.Play(steps);
        Console.WriteLine($"Seed {seed}: {steps} steps, {monkey.Mishaps} mishaps, {monkey.Dialogs.Count} dialogs: {string.Join(' ', monkey.Dialogs.Order())}");
    }
}
