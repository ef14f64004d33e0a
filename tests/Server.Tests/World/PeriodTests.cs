/*
 * Checks when periods turn and how deeds count toward goals inside them. Each test opens its own
 * town, lets a player enter, moves the town's clock and then reads or changes his state through
 * Act. State asked for with a period starts afresh in the next one, while state asked for without
 * one stays. No test calls the handlers in Listener: they answer deeds and new days and leave what
 * they saw in Heard, which the tests read afterwards.
 */
using System.Collections.Generic;
using System.Threading.Tasks;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>Periods, and the deeds and tasks that count in them. The town's clock begins on a Monday at eleven.</summary>
public class PeriodTests
{
    const int HOUR = 3600, DAY = 24 * HOUR;

    /// <summary>
    /// In_Total makes a goal count from the beginning instead of within the period: after seven
    /// wishes and a new day, _wishes stands at 0 and _ever at 7.
    /// </summary>
    static readonly Goal _wishes = new(1, Deed.Wish, 5), _level = new(2, Deed.HeroLevel, 3), _ever = new(3, Deed.Wish, 100) { In_Total = true };

    sealed class Tries : PeriodState
    {
        public int Used { get; set; }
    }

    sealed class Chores : TaskBook;

    sealed class Errands : TaskBook;

    static class Listener
    {
        public sealed class Heard
        {
            public int Days { get; set; }
            public int Moves { get; set; }
            public List<int> Finished { get; set; } = [];
        }

        /// <summary>
        /// Hears wishes as well as casts, so that a wish can be seen to add nothing to Moves for a
        /// goal of casts.
        /// </summary>
        [AtDeed(Deed.Cast, Deed.Wish)]
        static void Follow(Player player)
        {
            if (player.State<Errands>().HasMoved(player, new(9, Deed.Cast, 3))) player.State<Heard>().Moves++;
        }

        [AtNewDay]
        static void Count(Player player) => player.State<Heard>().Days++;

        /// <summary>
        /// NewlyFinished yields a goal once: the sixth wish passes the goal of five and is told,
        /// the seventh adds nothing to Finished.
        /// </summary>
        [AtDeed(Deed.Wish, Deed.HeroLevel)]
        static void Look(Player player) =>
            player.State<Heard>().Finished.AddRange(player.State<Chores>(Period.Today).NewlyFinished(player, [_wishes, _level]).ConvertAll(x => x.Id));
    }

    /// <summary>
    /// Thirty days after a Monday is a Wednesday, day 3 of the week. From the opening, 30 = 2 * 14
    /// + 2, which gives day 3 of turn 2: days count from 1, turns from 0.
    /// </summary>
    [Theory]
    [InlineData(4, 0, 1, 1, 0)]
    [InlineData(4, 6 * DAY + 13 * HOUR - 1, 7, 7, 0)]
    [InlineData(4, 6 * DAY + 13 * HOUR, 1, 8, 0)]
    [InlineData(4, 30 * DAY, 3, 3, 2)]
    [InlineData(3, 6 * DAY, 7, 1, 1)] // opened eight days earlier
    public async Task Weeks_turn_on_Monday_and_other_turns_from_the_opening(int entry, int later, int of_week, int of_turn, int turn)
    {
        await using var town = await Town.Open();
        var me = await town.Enter(entry: entry);
        town.Clock.Advance(later);
        Assert.Equal((of_week, of_turn, turn), await me.Act(x => (Period.Week.Day, Period.Turn(x, 14).Day, Period.Turn(x, 14).Number(x))));
        // End is the first second of the next day: one second before midnight 1 is left, at
        // midnight a whole DAY.
        Assert.InRange(await me.Act(_ => Period.Today.End - Clock.Now), 1, DAY);
    }

    [Fact]
    public async Task A_day_ends_once_and_a_clock_set_back_gives_and_takes_nothing()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var ended = new List<int>();
        // Each step moves the clock from where it stands: 11:00, 23:00, then midnight, where a new
        // day begins. Two days back does not reopen a day, so Used goes on from 1 to 2 and then 3.
        foreach (var (later, used) in new[] { (0, 1), (12 * HOUR, 2), (HOUR, 1), (-2 * DAY, 2), (2 * DAY, 3), (40 * DAY, 1) })
        {
            town.Clock.Set(later);
            Assert.Equal(used, await me.Act(x => ++x.State<Tries>(Period.Today, old => ended.Add(old.Used)).Used));
            await me.Act(x => x.Did(Deed.Wish));
        }
        Assert.Equal([2, 3], ended);
        // The first day, the second and the one after the jump make 3; the days jumped over are
        // not made up.
        Assert.Equal((3, 6), await me.Act(x => (x.State<Listener.Heard>().Days, x.Deeds.Total(Deed.Wish))));
    }

    [Fact]
    public async Task A_task_of_the_day_counts_from_the_morning_though_nobody_looked()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Act(x => x.Did(Deed.Share, 4));
        town.Clock.Advance(DAY);
        await me.Act(x => x.Did(Deed.Share, 2, of: 7));
        // Recall lifts the total to 50 and leaves today's count alone, so one more share gives 51
        // in total and 2 + 1 = 3 today.
        await me.Act(x => x.Deeds.Recall(Deed.Share, 50));
        await me.Act(x => x.Did(Deed.Share));
        Assert.Equal((3, 2, 51), await me.Act(x => (Progress(x, new(1, Deed.Share, 9)), Progress(x, new(2, Deed.Share, 9, Of: 7)), x.Deeds.Total(Deed.Share))));

        static long Progress(Player player, Goal goal) => player.State<Errands>(Period.Today).Progress(player, goal);
    }

    [Fact]
    public async Task A_task_is_told_once_and_paid_once_a_day()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Act(x => x.Did(Deed.Wish, 4));
        Assert.Equal(ResultCode.Reject, (await Assert.ThrowsAsync<ResultCodeException>(Claim)).code);
        await me.Act(x => x.Did(Deed.Wish, 2));
        await me.Act(x => x.Did(Deed.Wish));
        await me.Act(x => x.GiveSilently("2#0#80"));
        Assert.Equal([1, 2], await me.Act(x => x.State<Listener.Heard>().Finished));
        Assert.Equal((true, false), (await Claim(), await Claim()));
        Assert.Equal([_level], await me.Act(x => x.State<Chores>(Period.Today).ClaimAll(x, [_wishes, _level, _ever])));

        town.Clock.Advance(DAY);
        Assert.Equal([0, 3, 7], await me.Act(x => new List<Goal> { _wishes, _level, _ever }.ConvertAll(y => x.State<Chores>(Period.Today).Progress(x, y))));

        Task<bool> Claim() => me.Act(x => x.State<Chores>(Period.Today).Claim(x, _wishes, ResultCode.Reject));
    }

    [Fact]
    public async Task A_task_moves_with_its_own_deed_until_it_is_finished()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // The wish moves nothing, and the fourth cast finds the goal of three already finished, so
        // three moves remain.
        foreach (var deed in new[] { Deed.Cast, Deed.Wish, Deed.Cast, Deed.Cast, Deed.Cast }) await me.Act(x => x.Did(deed));
        Assert.Equal(3, await me.Act(x => x.State<Listener.Heard>().Moves));
    }

    [Fact]
    public async Task A_taken_task_counts_from_then_and_a_present_value_as_it_is()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Goal spending = new(1, Deed.SpendDiamonds, 30), chest = new(2, Deed.ChestLevel, 2);
        await me.Act(x => x.Spend(MoneyType.Diamond, 50));
        await me.Act(x => new List<Goal> { spending, chest }.ForEach(y => x.State<Errands>().Take(x, y)));
        await me.Act(x => x.Spend("1#2#5|1#1#1", times: 2));
        // The coins do not suffice, so the 5 diamonds in the same price must not count either:
        // progress stays at 2 * 5 = 10, without the 50 spent before the goal was taken.
        await Assert.ThrowsAsync<ResultCodeException>(() => me.Act(x => x.Spend("1#2#5|1#1#1000")));
        Assert.Equal((10, 1), await me.Act(x => (x.State<Errands>().Progress(x, spending), x.State<Errands>().Progress(x, chest))));
    }
}
