using System;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>The list of a match, with the townsfolk on it. Each fishes at his hour, which is played when somebody next looks.</summary>
public static class MatchField
{
    public const string RANKING = "fishing match";
    const int LEVEL = 40, NIGHT_OWLS = 10, FIRST_HOUR = 6, HOURS = 17;

    /// <summary>The last hour at which this player has looked.</summary>
    sealed class MatchLook : PeriodState
    {
        public int Hour { get; set; } = -1;
    }

    public static Ranking Today(Player asker)
    {
        var (list, look) = (Ranking.Present(asker, RANKING, Period.Today), asker.State<MatchLook>(Period.Today));
        var hour = (Clock.Now - list.Season.Start) / GameConst.HOUR_SECONDS;
        if (hour != look.Hour) LetTownsfolkFish(asker, list, Clock.Now);
        look.Hour = hour;
        return list;
    }

    /// <summary>The score of all casts of a match, with bread, by somebody who stops the needle like this.</summary>
    public static long Play(Player angler, MatchSeason season, Func<CursorColorType> stop)
    {
        var (weather, pool) = (new Forecast(), season.Project.pool_id);
        weather.Draw();
        var lines = Enumerable.Range(0, MatchSeason.CASTS).Select(_ => new FishingLine { Pool = pool, Bait = Baits.BREAD }).ToList();
        foreach (var line in lines) Bite.Decide(angler, line, stop(), weather);
        return season.Add(0, lines.Where(x => x.Result == FishResultState.SUCC));
    }

    [BeforeMidnight(RANKING)]
    static void LetTownsfolkFish(Player asker, Ranking list, int time)
    {
        var due = Townsfolk.From(asker.Entry_Id, LEVEL).OrderBy(x => Trait(x, 37))
            .Select((person, i) => (Person: person, Hour: i < NIGHT_OWLS ? 0 : FIRST_HOUR + (int)(HOURS * Trait(person, 59))))
            .Where(x => list.Season.Start + x.Hour * GameConst.HOUR_SECONDS <= time && list.ScoreOf(x.Person) is null)
            .OrderBy(x => x.Hour).ToList();
        foreach (var (person, _) in due)
            Dice.Loaded(list.Season.First_Day * 1000 + person.Folk, () => list.Set(person, Play(person, new(list.Season), () => StopOf(Trait(person, 23)))));
    }

    [AtSeasonEnd(RANKING)]
    static void KeepPrize(Place place) => place.Ranking.Hold(place.Player);

    /// <summary>From 0 to 1, for ever the same for one person; another stride deals it out anew.</summary>
    static double Trait(Player person, int stride) => person.Folk * stride % 101 / 101.0;

    /// <summary>The best of them hit red one time in twelve, the worst miss the colours more often than not.</summary>
    static CursorColorType StopOf(double skill) => (Dice.Between(0, 0.8) + 0.25 * skill) switch
    {
        > 0.98 => CursorColorType.Red,
        > 0.85 => CursorColorType.Blue,
        > 0.5 => CursorColorType.Green,
        _ => CursorColorType.Other,
    };
}
