using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The tour through every dialog of the game. "Screens tour" takes the pictures of it.</summary>
public sealed class Sightseeing
{
    [Fact]
    public void No_dialog_is_forgotten()
    {
        var dialogs = LayoutRows.All.Select(x => x.Item1).Where(x => ClosedList.Find(x) is { } type && typeof(UIDialog).IsAssignableFrom(type) && !type.IsDefined(typeof(SpareAttribute), false));
        var forgotten = dialogs.Except(Tour.Stops.Select(x => x.Dialog ?? "")).Order().ToList();
        Assert.True(forgotten.Count == 0, string.Join(' ', forgotten));
    }

    [Theory]
    [InlineData(LanguageType.EN)]
    [InlineData(LanguageType.DE)]
    public void Every_screen_is_whole(LanguageType language)
    {
        var faults = Tour.Stops.GroupBy(x => x.Age).SelectMany(x => Visit(language, x.Key, x)).Distinct().ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static List<string> Visit(LanguageType language, int age, IEnumerable<Stop> stops)
    {
        using var game = new Game(grown: age);
        Lang.ChangeLangType(language);
        var tour = game.Enter().BeginTour();
        return [.. stops.SelectMany(tour.Inspect)];
    }
}
