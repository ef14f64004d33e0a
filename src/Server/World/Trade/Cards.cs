using System.Collections.Generic;
using ServerCommon;

namespace Server;

/// <summary>Month and year have the numbers of their rows.</summary>
public enum Card { Month = 1, Year = 2, Smith = 3, Fishing = 4 }

/// <summary>Which cards a character holds. A card ends at a midnight, and the day on which he got it counts.</summary>
public static class Cards
{
    /// <param name="End_Day">The first day without it.</param>
    /// <param name="Claimed">When its daily gift was last taken.</param>
    public readonly record struct Term(int Got, int End_Day, int Claimed)
    {
        public int Days_Left => int.Max(0, End_Day - Clock.Today);

        /// <summary>0 for a card that he never had.</summary>
        public int End => End_Day == 0 ? 0 : Clock.StartOf(End_Day);

        public bool Gift_Waits => Days_Left > 0 && Clock.DayOf(Claimed) < Clock.Today;
    }

    sealed record Kept(int Got, int End_Day, int Claimed);

    sealed class CardState
    {
        public Dictionary<Card, Kept> Cards { get; set; } = [];
    }

    /// <summary>What every perk asks.</summary>
    public static bool Holds(this Player player, Card card) => Of(player, card).Days_Left > 0;

    public static Term Of(Player player, Card card) =>
        player.State<CardState>().Cards.TryGetValue(card, out var kept) ? new(kept.Got, kept.End_Day, kept.Claimed) : default;

    /// <summary>A card that is held gets the days on top, up to what a time in seconds can say.</summary>
    internal static void Extend(Player player, Card card, long days)
    {
        const int LAST_DAY = int.MaxValue / Clock.DAY - 1;
        var term = Of(player, card);
        player.State<CardState>().Cards[card] = new(Clock.Now, (int)long.Min(LAST_DAY, Clock.Today + term.Days_Left + days), term.Claimed);
    }

    internal static void MustLack(Player player, Card card)
    {
        if (player.Holds(card)) throw new ResultCodeException(ResultCode.Reject, "CARD_ALREADY_HELD");
    }

    /// <summary>Today's gift. Missed days are not paid.</summary>
    internal static void Claim(Player player, Card card, string gift, ReasonId reason)
    {
        var term = Of(player, card);
        if (term.Days_Left == 0) throw new ResultCodeException(ResultCode.UserCardOutdated);
        if (!term.Gift_Waits) throw new ResultCodeException(ResultCode.UserCardDailyRewarded);
        player.State<CardState>().Cards[card] = new(term.Got, term.End_Day, Clock.Now);
        player.Give(gift, reason);
    }
}
