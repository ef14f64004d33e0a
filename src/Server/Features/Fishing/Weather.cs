/*
 * Draws a day's weather, which makes some types of fish likelier, and sells another one for
 * diamonds. Today keeps one forecast per player, day and forecast type and draws it at the first
 * look; Fetch and Buy both go through it, so neither meets an undrawn one.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The weather of one day over one water. The match derives a state of its own.</summary>
public class Forecast : PeriodState
{
    const int PERCENT = FishConst.FISH_WEATHER_ADD_SCALE / 100;

    /// <summary>0 until it is drawn.</summary>
    public int Id { get; set; }
    /// <summary>
    /// Counts only bought changes; the first draw of the day leaves it at 0.
    /// </summary>
    public int Changes { get; set; }
    /// <summary>Ten-thousandths by type of fish.</summary>
    public Dictionary<int, int> Lures { get; set; } = [];

    /// <summary>Never the one that it was.</summary>
    public void Draw()
    {
        // With Id still 0 this bars no weather numbered above 0. Later it needs a second row to
        // choose from. Each lure is its base plus whole percents: a base of 500 and a spread of
        // 1050, at a PERCENT of 100, give 500 + 100 * Dice.Roll(0, 10).
        var row = Dice.OneOf([.. FishWeatherRow.All.Where(x => x.id != Id)]);
        (Id, Lures) = (row.id, row.Lures.ToDictionary(x => x[0], x => x[1] + PERCENT * Dice.Roll(0, x[2] / PERCENT)));
    }

    /// <summary>
    /// The list is JSON written by hand: a lure of 700 for type 3 becomes
    /// {"3":{"Fish_Type":3,"Weight":700}}.
    /// </summary>
    public MsgUserFishWeather Describe() => new()
    {
        id = Id,
        refresh_num = Changes,
        refresh_time = Period.Start,
        fish_weight_add_list = "{" + string.Join(',', Lures.Select(x => $$"""
            "{{x.Key}}":{"Fish_Type":{{x.Key}},"Weight":{{x.Value}}}
            """)) + "}",
    };
}

static class Weather
{
    public static Forecast Today(Player player) => Today<Forecast>(player);

    public static T Today<T>(Player player) where T : Forecast, new()
    {
        var forecast = player.State<T>(Period.Today);
        if (forecast.Id == 0) forecast.Draw();
        return forecast;
    }

    /// <summary>Another weather, for diamonds.</summary>
    public static MsgUserFishWeather Change(Player player, Forecast forecast)
    {
        // Paid first, so that a payment that throws leaves the weather as it was.
        player.Spend(MoneyType.Diamond, FishConst.FISH_REFRESH_WEATHER_COST);
        forecast.Draw();
        forecast.Changes++;
        return forecast.Describe();
    }

    [Answers(ServerApi.SERVER_API_FISH_FETCH_WEATHER)]
    static MsgUserFishWeather Fetch(Player player) => Today(player).Describe();

    [Answers(ServerApi.SERVER_API_FISH_REFRESH_WEATHER, Needs = FunctionType.FISH)]
    static MsgUserFishWeather Buy(Player player) => Change(player, Today(player));
}
