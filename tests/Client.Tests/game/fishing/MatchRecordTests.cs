/*
 * Checks the state of a fishing match from its three times, the text of a score for each kind of
 * match, and the row at which the ranking opens.
 */
using Client.Tests.data.tables;
using Corvel;
using ServerCommon;
using Xunit;

namespace Client.Tests.game.fishing;

public sealed class MatchRecordTests
{
    /// <summary>Times are seconds from now.</summary>
    [Theory]
    [InlineData(1, 9, 9, FishMatchStateType.CLOSE, false), InlineData(0, 1, 9, FishMatchStateType.OPEN, false), InlineData(-9, 0, 9, FishMatchStateType.CALC_RANK, false)]
    [InlineData(-9, -1, 0, FishMatchStateType.CALC_RANK, false), InlineData(-9, -2, -1, FishMatchStateType.CLOSE, true)]
    public void A_match_opens_ranks_and_ends_on_the_second(int start, int end, int calc, FishMatchStateType state, bool is_past)
    {
        using var app = new ClientApp();
        var (season, now) = (new FishMatchSeason(), TimeUtil.Now);
        // A season without data is closed but not past.
        Assert.Equal((FishMatchStateType.CLOSE, false), (season.Season_State, season.IsLastSeason()));
        // The start second already counts as OPEN and the end second as CALC_RANK. The calc second
        // still belongs to CALC_RANK; the season is past one second later.
        season.Unpack(new() { season_id = 1, start_time = now + start, end_time = now + end, calc_time = now + calc });
        Assert.Equal((state, is_past), (season.Season_State, season.IsLastSeason()));
    }

    [Theory]
    [InlineData(1, 7, "7"), InlineData(2, 12345, "123.45 g"), InlineData(2, 99999, "999.99 g"), InlineData(3, 100000, "1 kg"), InlineData(4, 7, "7"), InlineData(6, 7, null)]
    public void A_score_is_a_count_or_a_weight_in_hundredths_of_a_gram(int project, long score, string? text)
    {
        using var app = new ClientApp(assets: Shipped.All());
        // 12345 is 123.45 g, and from 100000 on, which is 1000 g, kilograms are used. The factory
        // returns null for project 6, hence the question mark.
        Assert.Equal(text, FishMatchProjectFactory.Create(project, 0, "no number")?.ScoreDesc(score));
    }

    /// <summary>
    /// The cases fit the own place minus 3, kept between 0 and rows minus 5: 50 gives 47, and 101
    /// would give 98 but is held at 96.
    /// </summary>
    [Theory, InlineData(3, 2, 0), InlineData(100, 50, 47), InlineData(101, 101, 96)]
    public void A_ranking_opens_at_the_own_place(int rows, int own, int first) => Assert.Equal(first, WeekRankUIDialog.GetStartIndex(rows, own));
}
