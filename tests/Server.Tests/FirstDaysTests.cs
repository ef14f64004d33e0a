/*
 * Plays a simulated regular player against a town server and checks that the pace of the game
 * stays within bounds: neither idle nor stuck, neither a wall nor a walk-over. The first test
 * follows the tasks for an hour. The second plays up to each of the marks, then day by day, and
 * judges the records that Regular keeps on the way, such as the times of wins and claims and the
 * books of what each errand brought. The bounds are wide because luck plays a part, but a change
 * to rewards or enemy strength can still cross them.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>The first days of a <see cref="Regular"/>. "Bench days" plays all ninety.</summary>
public sealed class FirstDaysTests
{
    /// <summary>
    /// The last assertion names exactly the moneys that have not come in by then, so another number
    /// of days may need another list.
    /// </summary>
    const int DAYS = 4;

    /// <summary>The fewest and the most stages after each of <see cref="Regular.Marks"/>.</summary>
    static readonly (int Least, int Most)[] _stages = [(1, 5), (10, 24), (30, 46), (38, 66), (56, 88)];

    /// <summary>What brings something by then.</summary>
    static readonly string[] _errands =
    [
        "arena", "boxes", "bounty", "chests", "codes", "daily tasks", "day adventures", "events", "farm", "festivals", "fishing", "free packs", "growing", "guild", "hero board",
        "letters", "main road", "opening gifts", "parcels", "pass and funds", "rift", "seven-day gift", "stages", "tower", "trail", "treasure", "weekly tasks", "world trip",
    ];

    [Fact]
    public async Task A_newcomer_who_only_follows_his_tasks_is_busy_for_an_hour()
    {
        await using var town = await Town.OpenForMonths();
        var player = new Regular(town, await town.Enter());
        await player.FollowTasks(3600);
        Assert.True(player.Idle < 600 && player.Claimed.Count >= 150, $"{player.Idle} seconds without anything to do, at task {player.Claimed.Count}");
    }

    [Fact]
    public async Task Whoever_plays_for_some_days_finds_all_open_and_grows_on_each()
    {
        await using var town = await Town.OpenForMonths();
        var player = new Regular(town, await town.Enter());
        // Zip stops at the shorter list, so a mark without a range in _stages would pass unplayed
        // and unchecked.
        foreach (var ((name, played), (least, most)) in Regular.Marks.Zip(_stages))
        {
            await player.PlayUntil(played);
            Assert.True(player.Won.Count >= least && player.Won.Count <= most, $"{player.Won.Count} stages after {name}");
        }
        List<Evening> evenings = [await player.LookBack()];
        // Goes on from the day on which the marks ended, so that no evening is recorded twice.
        for (var day = evenings[0].Day + 1; day <= DAYS; day++)
        {
            await player.PlayDays(day);
            evenings.Add(await player.LookBack());
        }

        const int SIX_CHAPTERS = 59;
        // Both lists hold times in seconds of play. Sixty wins have 59 gaps between them; with
        // wins at 100, 160 and 400 the waits are 60 and 240. With fewer wins Take simply yields
        // fewer.
        var (first_hour, waits) = (player.Claimed.Count(x => x <= 3600), player.Won.Zip(player.Won.Skip(1), (before, won) => won - before).Take(SIX_CHAPTERS).ToList());
        // luck decides how long a chapter's last boss holds him: more than a day's play once, never two
        Assert.True(waits.Take(29).Max() < 15 * 60 && waits.OrderDescending().ElementAt(1) < Regular.LATER_DAY && waits.Max() < 2 * Regular.LATER_DAY, $"A wall: {string.Join(' ', waits)}");
        Assert.True(player.Lost >= 20, $"A walk-over: {player.Lost} fights lost");
        Assert.True(first_hour >= 120 && player.Claimed.Count >= 300, $"{first_hour} tasks in the first hour, {player.Claimed.Count} in all");
        Assert.True(player.HeldBack.Count >= 4 && player.HeldBack.Max() <= 5 * 60, $"Seconds at a title's limit: {string.Join(' ', player.HeldBack)}");
        // Pairs each evening with the next, so fight power must grow by more than 3 % and the
        // level by at least one from day to day.
        Assert.All(evenings.Zip(evenings.Skip(1)), x => Assert.True(x.Second.Fight_Power > 1.03 * x.First.Fight_Power && x.Second.Level > x.First.Level, $"He stands still on day {x.Second.Day}"));
        Assert.All(evenings, x => Assert.True(x.Idle < Regular.LATER_DAY / 2, $"{x.Idle} idle seconds on day {x.Day}"));

        var brought = player.Books.Where(x => x.Value.Gained > 0).Select(x => x.Key).ToList();
        // An errand counts once it has gained any money at all. The check goes one way: an errand
        // in the books that is missing from the list goes unnoticed.
        Assert.Equal([], _errands.Except(brought.Select(x => x.Errand)));
        // godhood fragments come with the goddess, patrol points in the second week
        Assert.Equal([MoneyType.GoddessGodhoodFragment, MoneyType.PartnerAdventureToken, MoneyType.PartnerAdventureScore],
            Regular.Moneys.Except(brought.Select(x => x.Money)).Except([MoneyType.TaskRefreshTicket, MoneyType.TaskResetTicket]));
    }
}
