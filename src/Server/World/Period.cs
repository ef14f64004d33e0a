using System.Text.Json.Serialization;

namespace Server;

/// <summary>
/// Whole days by the server's clock. Nothing runs when a period ends: whoever looks next finds another one, also after a month away.
/// </summary>
public readonly record struct Period(int First_Day, int Days)
{
    /// <summary>Day 0 was a Thursday.</summary>
    const int MONDAY = 4;

    public static Period Today => new(Clock.Today, 1);

    /// <summary>For what never begins anew. It has no end to show.</summary>
    public static Period Ever => new(0, int.MaxValue);

    /// <summary>From Monday.</summary>
    public static Period Week => Turn(MONDAY, 7);

    [JsonIgnore] public int Start => Clock.StartOf(First_Day);

    /// <summary>The first second of the next one.</summary>
    [JsonIgnore] public int End => Clock.StartOf(First_Day + Days);

    /// <summary>Which of its days today is, from 1.</summary>
    [JsonIgnore] public int Day => Clock.Today - First_Day + 1;

    [JsonIgnore] public bool IsOver => Day > Days;
    [JsonIgnore] public Period Previous => this with { First_Day = First_Day - Days };
    [JsonIgnore] public Period Next => this with { First_Day = First_Day + Days };

    /// <summary>The running turn of so many days, counted from the opening of the player's game server.</summary>
    public static Period Turn(Player player, int days) => Turn(Entrance.OpeningDay(player.Entry_Id), days);

    /// <summary>Which turn since the opening this is, from 0.</summary>
    public int Number(Player player) => (First_Day - Entrance.OpeningDay(player.Entry_Id)) / Days;

    static Period Turn(int first_day, int days) => new(first_day + int.Max(0, Clock.Today - first_day) / days * days, days);
}

/// <summary>What a feature keeps for one period only: <c>player.State&lt;Tries&gt;(Period.Today).Used++</c>.</summary>
public abstract class PeriodState
{
    public Period Period { get; init; }
}
