/*
 * Checks the daily fishing match: its twenty casts, the scoring of its projects, its closing and
 * prize, and the strength of the computer-run rivals. Angler prepares a player and moves the clock
 * to the start of a match with the wanted project. Cast, Stop and Commit then follow one fish from
 * the line to the score, and List returns the ranking. Matches follow the calendar, so the tests
 * reach their end, the reckoning and the next season by advancing the town's clock. The last two
 * tests simulate whole matches through MatchField.Play and judge medians, since single results
 * depend on chance.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ResultCode;
using static ServerCommon.ServerCommon;

namespace Server.Tests;

public sealed class FishingMatchTests
{
    /// <summary>
    /// START and CLAIM are sent with Do where only the result code matters.
    /// </summary>
    const string START = SERVER_API_FISH_MATCH_FISH_START, CLAIM = SERVER_API_FISH_MATCH_GIVE_REWARD;
    const int RED = (int)CursorColorType.Red, DAY = GameConst.DAY_SECONDS, HOUR = GameConst.HOUR_SECONDS, WORM = 1;

    /// <summary>A minute after the midnight at which this project begins.</summary>
    static async Task<Guest> Angler(Town town, FishMatchProjectType project = FishMatchProjectType.TOTAL_NUM)
    {
        // Moves on at least one midnight even if today's project already fits, so the whole match
        // still lies ahead. The loop ends only because the projects rotate; a project outside the
        // rotation would keep it running.
        var me = await town.Enter();
        await me.Do(SERVER_API_DEV_TEST_ADD_THING, ("things", $"{await me.Act(x => LevelCost.UpTo(x, 40))}|1#2#50"), ("reason", ReasonId.GM));
        await me.Act(x => x.Open(FunctionType.FISH));
        do town.Clock.Advance(await me.Act(_ => Period.Today.End - Clock.Now) + 60);
        while (await me.Act(_ => MatchSeason.Today.Project.type) != project);
        return me;
    }

    static Task<MsgFishMatchMain> Fetch(Guest me) => me.Ask<MsgFishMatchMain>(SERVER_API_FISH_MATCH_FETCH_DATA);

    static Task<MsgUserFishMatchStartResult> Cast(Guest me) => me.Ask<MsgUserFishMatchStartResult>(START);

    static Task<MsgUserFishMatchOverResult> Stop(Guest me) => me.Ask<MsgUserFishMatchOverResult>(SERVER_API_FISH_MATCH_FISH_OVER, ("cursor_id", RED));

    static Task<MsgUserMatchCommit> Commit(Guest me) => me.Ask<MsgUserMatchCommit>(SERVER_API_MATCH_FISH_COMMIT);

    /// <summary>
    /// Season 0 leaves the choice to the server, which can answer with a finished match whose prize
    /// is still waiting.
    /// </summary>
    static Task<MsgFishMatchRank> List(Guest me) => me.Ask<MsgFishMatchRank>(SERVER_API_MATCH_FISH_GET_RANK, ("season_id", 0));

    /// <summary>
    /// Casts until a fish stays on the hook, as even a red stop can lose one. Asserting every cast
    /// keeps the loop finite: once the casts run out, the test fails instead of spinning.
    /// </summary>
    static async Task<MsgUserFishMatchHook> Land(Guest me)
    {
        while (true)
        {
            Assert.Equal(FishStartState.SUCC, (await Cast(me)).state);
            if (await Stop(me) is { result_state: FishResultState.SUCC } stop) return stop.match_hook!;
        }
    }

    /// <summary>
    /// Repeats cast, stop and commit in every round and expects a single effect from each pair. The
    /// project is TOTAL_NUM, so the score equals the number of fish committed.
    /// </summary>
    [Fact]
    public async Task Each_step_may_be_asked_twice_and_twenty_casts_are_all()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        Assert.Equal(FishOverState.POWER_HOOK_STATE_ERROR, (await Stop(me)).state);
        Assert.Equal(FishCanNotAutoFishing, await me.Do(SERVER_API_MATCH_FISH_AUTO_FISH));
        var (shells, fish) = (await me.Money(MoneyType.FishShell), 0);
        // The variable left is what the second cast must report: 19 in the first round and 0 in
        // the twentieth.
        for (var left = MatchSeason.CASTS - 1; left >= 0; left--)
        {
            await Cast(me);
            Assert.Equal(left, (await Cast(me)).fish_match!.power);
            var hook = (await Stop(me)).match_hook!;
            Assert.Equal(hook.weight, (await Stop(me)).match_hook!.weight);
            // A lost fish leaves the line free, so the next round may cast at once. A landed one
            // blocks casting until it is committed.
            if (hook.state != FishHookState.FISH_FINISH) continue;
            Assert.Equal(FishStartState.POWER_HOOK_STATE_ERROR, (await Cast(me)).state);
            await Commit(me);
            // Increments and additions happen inside the expected value, so the running totals
            // move on once per fish while the commit is sent twice.
            Assert.Equal((++fish, shells += hook.price), ((await Commit(me)).fish_match!.score, await me.Money(MoneyType.FishShell)));
        }
        Assert.Equal(FishStartState.POWER_NOT_ENOUGH, (await Cast(me)).state);
        // Match fish pay ordinary shells but stay out of the book, and match casts leave the 30
        // ordinary power untouched.
        Assert.Empty(await me.Act(x => FishBook.Describe(x)));
        Assert.Equal(30, (await me.Ask<MsgUserFishMain>(SERVER_API_FISH_FETCH_DATA)).fish_info!.power);
    }

    /// <summary>
    /// Three fish of 100.5, 300.25 and 200.75 are scored, the first and last being of the wanted
    /// type. Weights count in hundredths: all three make 601.5, so 60150; the heaviest gives 30025;
    /// the two wanted ones give 2 by number and 30125 by weight.
    /// </summary>
    [Theory]
    [InlineData(FishMatchProjectType.TOTAL_NUM, 3)]
    [InlineData(FishMatchProjectType.TOTAL_WEIGHT, 60150)]
    [InlineData(FishMatchProjectType.MAX_FISH_WEIGHT, 30025)]
    [InlineData(FishMatchProjectType.MAX_FISH_TYPE_NUM, 2)]
    [InlineData(FishMatchProjectType.MAX_FISH_TYPE_WEIGHT, 30125)]
    public async Task Projects_take_turns_and_score_their_own_way(FishMatchProjectType project, long score)
    {
        await using var town = await Town.Open();
        var me = await Angler(town, project);
        Assert.Equal(score, await me.Act(_ =>
        {
            var (season, pool) = (MatchSeason.Today, FishPoolRow.Get(MatchSeason.Today.Project.pool_id).Fish);
            // If no fish in the pool has the season's type, the first one stands in, so the three
            // catches can still be built.
            var (wanted, other) = (pool.Find(x => x.Is(season.Fish_Type)) ?? pool[0], pool.Find(x => !x.Is(season.Fish_Type))!);
            FishingLine[] catches = [new() { Fish = wanted.id, Weight = 100.5f }, new() { Fish = other.id, Weight = 300.25f }, new() { Fish = wanted.id, Weight = 200.75f }];
            return catches.Aggregate(0L, (sum, x) => season.Add(sum, x));
        }));
    }

    /// <summary>
    /// Follows one match past its end. Between the end and the reckoning half an hour later nothing
    /// new may start, and there is no prize to claim yet.
    /// </summary>
    [Fact]
    public async Task A_fish_after_the_end_brings_only_shells_and_the_prize_bars_the_next_match_until_it_is_taken()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        var (hook, season) = (await Land(me), (await Fetch(me)).match_data!.match_season!);
        Assert.Equal((DAY, 1800), (season.calc_time - season.start_time, season.calc_time - season.end_time));
        town.Clock.Advance(await me.Act(_ => season.end_time - Clock.Now));
        var shells = await me.Money(MoneyType.FishShell);
        // The fish was landed in time but committed too late, so it pays its shells and the score
        // stays 0.
        Assert.Equal((0, shells + hook.price), ((await Commit(me)).fish_match!.score, await me.Money(MoneyType.FishShell)));
        Assert.Equal((FishMatchIsNotOpen, FishMatchIsNotOpen), (await me.Do(START), await me.Do(SERVER_API_FISH_MATCH_REFRESH_WEATHER)));
        Assert.Equal(FishMatchRankRewardInvalid, await me.Do(CLAIM));

        // End time plus 73 hours lies half an hour into the fourth day after the match. Fetch and
        // List still show the old season, because the unclaimed prize holds the player there.
        town.Clock.Advance(3 * DAY);
        town.Clock.Advance(HOUR);
        var (waiting, list) = ((await Fetch(me)).match_data!, await List(me));
        Assert.Equal((season.season_id, season.season_id, season.season_id), (waiting.match_season!.season_id, waiting.match_reward!.season_id, list.season_id));
        // Ranks count from 1 and the list from 0, hence the minus one.
        Assert.Equal(me.Uid, list.rank_list[waiting.match_reward.rank - 1].uid);
        Assert.Equal(FishMatchHaveReward, await me.Do(START));

        var pearls = await me.Money(MoneyType.FishPearl);
        var next = await me.Ask<MsgFishMatchData>(CLAIM);
        // Claiming jumps straight to today's match, four seasons on, with all 20 casts. The second
        // claim is refused and the pearls rise by 20 only once.
        Assert.Equal((season.season_id + 4, 20, 0), (next.match_season!.season_id, next.match_model!.power, next.match_reward!.rank));
        Assert.Equal((FishMatchRankRewardInvalid, pearls + 20), (await me.Do(CLAIM), await me.Money(MoneyType.FishPearl)));
        Assert.Equal(Success, await me.Do(START));
    }

    /// <summary>
    /// Leaves a landed fish uncommitted until the next day and expects its price in shells and an
    /// empty hook.
    /// </summary>
    [Fact]
    public async Task A_fish_left_overnight_is_sold_and_the_last_bait_is_followed_by_bread()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        await me.Act(x => (x.State<AnglerState>().Bait, x.State<AnglerState>().Baits) = (WORM, new() { [WORM] = 1 }));
        // The only worm is used by this cast. A missing bait_info would give (0, 0) and fail the
        // comparison.
        Assert.Equal((WORM, 0), (await Cast(me)).bait_info is { } bait ? (bait.id, bait.count) : default);
        // Land begins by repeating the open cast, so no second bait is asked for while that cast
        // is unfinished.
        var (hook, shells) = (await Land(me), await me.Money(MoneyType.FishShell));
        Assert.Equal(Baits.BREAD, await me.Act(x => x.State<AnglerState>().Bait));
        town.Clock.Advance(DAY);
        Assert.Equal((FishHookState.NONE, shells + hook.price), ((await Fetch(me)).match_data!.match_hook!.state, await me.Money(MoneyType.FishShell)));
    }

    /// <summary>
    /// Shortly after midnight ten rivals are listed, and by the end there are 60 to 100. Over five
    /// days a player with good stops should usually finish in the first ten on at least three,
    /// while careless stops should on average end in the lower half.
    /// </summary>
    [Fact]
    public async Task Townsfolk_come_through_the_day_and_good_stops_beat_them_where_careless_ones_do_not()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        Assert.Equal(10, (await List(me)).rank_list.Count);
        var (good, careless) = (new List<int>(), new List<double>());
        int[] zone_widths = [292, 150, 90, 28];
        const int DAYS = 5, TRIES = 41;
        for (var day = 0; day < DAYS; day++)
        {
            town.Clock.Advance(await me.Act(_ => MatchSeason.Today.End_Time - Clock.Now));
            var scores = (await List(me)).rank_list.ConvertAll(x => x.score);
            Assert.InRange(scores.Count, 60, 100);
            // Plays 41 simulated matches and takes the middle place, index 20 after sorting, so
            // that one lucky run can't decide. Rivals with an equal score count as ahead, which
            // makes this the stricter reading of a tie.
            Task<int> UsualPlace(Func<CursorColorType> stop) =>
                me.Act(x => Enumerable.Range(0, TRIES).Select(_ => MatchField.Play(x, MatchSeason.Today, stop)).Select(own => 1 + scores.Count(y => y >= own)).Order().ElementAt(TRIES / 2));
            good.Add(await UsualPlace(GoodStop));
            // The picked index runs from 0 to 3 and the colours from 1 to 4, hence the 1 added.
            // Dividing by the number of rivals makes days with different fields comparable.
            careless.Add((double)await UsualPlace(() => (CursorColorType)(1 + Dice.Pick(zone_widths))) / scores.Count);
            // A match ends half an hour before midnight, so this hour leads into the next one.
            town.Clock.Advance(HOUR);
        }
        Assert.True(good.Count(x => x <= 10) >= 3 && careless.Average() > 0.5, $"Good stops: {string.Join(' ', good)}; careless ones: {string.Join(' ', careless)}");
    }

    /// <summary>Red brings rarer fish: if only common ones counted, the best stops would lead to the last places.</summary>
    [Fact]
    public async Task Good_stops_lead_to_the_first_places_whichever_type_of_fish_counts()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        const int A_YEAR_OR_SO = 400, DAYS = 3, TRIES = 15;
        // Looks up to 400 days ahead and keeps at most three matches for each pair of project and
        // fish type. Sorting by day is necessary because the clock is only moved forward from one
        // match to the next.
        var matches = await me.Act(_ => Enumerable.Range(Period.Today.First_Day + 1, A_YEAR_OR_SO).Select(x => new MatchSeason(new(x, 1))).Where(x => x.Fish_Type != 0)
            .GroupBy(x => (x.Project.type, x.Fish_Type)).SelectMany(x => x.Take(DAYS)).OrderBy(x => x.Day.First_Day).ToList());
        var places = new SortedDictionary<(FishMatchProjectType, int), List<int>>();
        foreach (var match in matches)
        {
            town.Clock.Advance(await me.Act(_ => match.End_Time - Clock.Now));
            var scores = (await List(me)).rank_list.ConvertAll(x => x.score);
            await me.Act(angler =>
            {
                var own = Enumerable.Range(0, TRIES).Select(_ => MatchField.Play(angler, match, GoodStop));
                places.TryAdd((match.Project.type, match.Fish_Type), []);
                // Here only higher scores count as ahead, so ties favour the player. The simulated
                // matches are lazy and run at this point, still inside Act.
                places[(match.Project.type, match.Fish_Type)].AddRange(own.Select(x => 1 + scores.Count(y => y > x)));
            });
        }
        var usual = places.ToDictionary(x => x.Key, x => x.Value.Order().ElementAt(x.Value.Count / 2));
        // At least ten pairs must have turned up, or the check would prove little. The worst
        // middle place among them may be 25.
        Assert.True(usual.Count >= 10 && usual.Values.Max() <= 25, string.Join('\n', usual));
    }

    /// <summary>
    /// A skilled but imperfect player: red in four stops out of five, blue otherwise.
    /// </summary>
    static CursorColorType GoodStop() => Dice.Chance(0.8) ? CursorColorType.Red : CursorColorType.Blue;
}
