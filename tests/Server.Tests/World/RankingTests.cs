/*
 * Checks a weekly ranking: its order, what it pays each midnight and the prize it holds after the
 * season. Tests set scores through Race.Of and move the town's clock; the handlers in Race then
 * run for the places on the list. Pay notes day and rank in Paid and sends a mail, and Hold keeps
 * the finished ranking until the player claims it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using Xunit;

namespace Server.Tests;

public class RankingTests
{
    const string RACE = "snail race";
    const int DAY = 86400;

    static class Race
    {
        public sealed class Paid
        {
            public List<string> Days { get; set; } = [];
        }

        public static Ranking Of(Player player) => Ranking.Present(player, RACE, Period.Week);

        /// <summary>
        /// Writes day:rank, with days counted from 1 within the season: rank 2 on the season's
        /// third day becomes "3:2".
        /// </summary>
        [AtDayEnd(RACE)]
        static void Pay(Place place, Period day)
        {
            place.Player.State<Paid>().Days.Add($"{day.First_Day - place.Ranking.Season.First_Day + 1}:{place.Rank}");
            Mail.Send(place.Player, "MAIL_RECEIVE", "MAIL_RECEIVE", [place.Rank], "1#2#5");
        }

        [AtSeasonEnd(RACE)]
        static void Hold(Place place) => place.Ranking.Hold(place.Player);
    }

    [Fact]
    public async Task Everybody_s_own_rank_is_his_place_on_the_list_and_ties_go_to_the_earlier()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Act(player =>
        {
            var (race, reached) = (Race.Of(player), new List<(Player Who, long Score)>());
            // Negative numbers, zero, neighbours and the largest long values are mixed, and so few
            // choices for so many people make ties likely.
            long[] scores = [0, -3, -300, 1, 64, 65, 66, 1000, 1001, 1 << 20, long.MaxValue - 1, long.MaxValue];
            // Everybody is set twice, so that scores also change. The list reached is the model:
            // the same score again keeps its place, a different one goes to the end as the latest.
            // OrderByDescending is stable and so leaves ties in that order.
            foreach (var who in People.Around(player).Concat(People.Around(player)))
            {
                var score = Dice.OneOf(scores);
                race.Set(who, score);
                if (reached.Contains((who, score))) continue;
                reached.RemoveAll(x => x.Who == who);
                reached.Add((who, score));
            }
            var top = race.Top(300);
            Assert.Equal(reached.OrderByDescending(x => x.Score), top.Select(x => (x.Player, x.Score)));
            Assert.Equal(top, top.Select(x => race.PlaceOf(x.Player)));
            // Ranks start at 1 and indexes at 0, so ranks 10 to 12 are the items 9 to 11.
            Assert.Equal(top[9..12], race.Top(3, first_rank: 10));
        });
        Assert.Empty(await (await town.Enter("elsewhere", entry: 1)).Act(x => Race.Of(x).Top(10)));
    }

    [Fact]
    public async Task Each_midnight_pays_its_places_and_the_season_s_prize_waits_however_long()
    {
        await using var town = await Town.Open();
        var (me, rival) = (await town.Enter(), await town.Enter("rival"));
        await me.Act(x => Race.Of(x).Raise(x, 10));
        // Raise keeps the better score, so 10 stays; Set would have replaced it.
        await me.Act(x => Race.Of(x).Raise(x, 3));
        await me.Act(x => Race.Of(x).Set(People.Around(x).First(y => y.IsTownsfolk), 5));
        town.Clock.Advance(2 * DAY);
        await rival.Act(x => Race.Of(x).Set(x, 20));
        Assert.Null(await me.Act(x => Ranking.Held(x, RACE)));
        for (var week = 0; week < 4; week++)
        {
            town.Clock.Advance(7 * DAY);
            await rival.Act(x => Race.Of(x).Set(x, 1));
        }

        // He leads on Monday and Tuesday, until the rival's 20 on Wednesday puts him second. The
        // later weeks add nothing, as he has no score in them.
        Assert.Equal(["1:1", "2:1", "3:2", "4:2", "5:2", "6:2", "7:2"], await me.Act(x => x.State<Race.Paid>().Days));
        Assert.Equal(7, (await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list.Count(x => x.title == "#MAIL_RECEIVE"));
        Assert.Equal([20, 10, 5], await me.Act(x => Ranking.Held(x, RACE)!.Ranking.Top(9).ConvertAll(y => y.Score)));
        Assert.Equal((2, null), (await me.Act(x => Ranking.Claim(x, RACE)?.Rank), await me.Act(x => Ranking.Claim(x, RACE)?.Rank)));
        Assert.Single(await me.Act(x => Ranking.Present(x, RACE, Period.Week.Previous).Top(9)));
        // Townsfolk take up places on the list, but Pay is not run for them.
        Assert.Empty(await me.Act(x => People.Around(x).Where(y => y.IsTownsfolk).SelectMany(y => y.State<Race.Paid>().Days).ToList()));
    }

    [Fact]
    public async Task A_season_that_is_paid_does_not_run_again_when_the_clock_is_set_back()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        for (var week = 0; week < 4; week++, town.Clock.Advance(7 * DAY))
            await me.Act(x =>
            {
                Ranking.Claim(x, RACE);
                Race.Of(x).Set(x, 10);
            });
        Assert.NotNull(await me.Act(x => Ranking.Claim(x, RACE)));
        town.Clock.Set(-28 * DAY);
        // Set moves the clock from where it stands, so this walks through the same four weeks
        // again. They were paid 4 * 7 = 28 times before, and the new scores must neither add to
        // that nor bring back a claimed prize.
        for (var week = 0; week < 4; week++, town.Clock.Set(7 * DAY)) await me.Act(x => Race.Of(x).Set(x, 99));
        Assert.Equal((28, null), await me.Act(x => (x.State<Race.Paid>().Days.Count, Ranking.Held(x, RACE))));
    }
}
