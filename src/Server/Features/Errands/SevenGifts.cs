/*
 * Counts the days on which a player appears, up to the number of gift rows, and lets him pick one
 * gift for each counted day. Sign-in and both requests go through Present, which does the
 * counting.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>A gift for each of the first seven days on which a player comes by. A missed day costs nothing.</summary>
static class SevenGifts
{
    sealed class SevenGiftsState
    {
        public int Visits { get; set; }
        public int Last_Day { get; set; }
        public List<int> Picked { get; set; } = [];
    }

    [AtSignIn]
    static void SignIn(Player player, MsgUserGetResult reply) => Present(player);

    [Answers(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_PULL_INFO)]
    static MsgUserSevenDaysGift Describe(Player player)
    {
        var state = Present(player);
        return new() { total_count = state.Visits, already_picked = string.Join('|', state.Picked) };
    }

    [Answers(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_GET_AWARD, Needs = FunctionType.SEVEN_DAYS_GIFT)]
    static MsgUserSevenDaysGift Pick(Player player, Form form)
    {
        var state = Present(player);
        // The visits so far are the upper bound, so a gift cannot be picked ahead of its day.
        var day = form.Int("day_id", 1, state.Visits);
        if (state.Picked.Contains(day)) return Describe(player);
        state.Picked.Add(day);
        player.Give(DayGiftRow.Get(day).award_thing, ReasonId.SEVEN_DAYS_GIFT);
        return Describe(player);
    }

    [Grows(FunctionType.SEVEN_DAYS_GIFT)]
    static void Grow(Player player, Age age)
    {
        if (player.IsTownsfolk) return;
        var state = player.State<SevenGiftsState>();
        (state.Visits, state.Last_Day) = (int.Min((int)age.Days + 1, DayGiftRow.All.Count), Clock.Today);
        // At an age of 3.5 days there are four visits and gifts 1 to 3 are picked, which leaves
        // today's gift to take.
        state.Picked = [.. Enumerable.Range(1, int.Min((int)age.Days, DayGiftRow.All.Count))];
    }

    static SevenGiftsState Present(Player player)
    {
        var state = player.State<SevenGiftsState>();
        // Last_Day lets a day count once, however often this runs.
        if (state.Last_Day < Clock.Today && state.Visits < DayGiftRow.All.Count) (state.Visits, state.Last_Day) = (state.Visits + 1, Clock.Today);
        return state;
    }
}
