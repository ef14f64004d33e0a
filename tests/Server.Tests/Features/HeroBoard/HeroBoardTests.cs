/*
 * Checks the hero board over whole seasons: rivals and points, the daily tries, and the rewards
 * for leagues and final rank. GoTo first moves the clock to a day of the next season, counted from
 * 1, and adds a minute so that the day has surely begun. Players then open the board before they
 * fight, because a fight without it is refused in a new season. Scores are set through Act where a
 * test needs an exact starting point.
 */
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class HeroBoardTests
{
    const string GREET = ServerApi.SERVER_API_HEROBOARD_GET_LOGIN_INFO, OPEN = ServerApi.SERVER_API_HEROBOARD_GET_INFO;
    const string FIGHT = ServerApi.SERVER_API_HEROBOARD_FIGHT_USER, BUY = ServerApi.SERVER_API_HEROBOARD_BUY_FIGHT_CHANGE;
    const string REFRESH = ServerApi.SERVER_API_HEROBOARD_REFRESH_RIVALS, LEAGUE = ServerApi.SERVER_API_HEROBOARD_GET_SECTION_REWARD;
    const string CLAIM = ServerApi.SERVER_API_HEROBOARD_GET_RANK_REWARD;
    const int DAY = GameConst.DAY_SECONDS;

    /// <summary>To the morning of this day of the next season.</summary>
    static async Task GoTo(Town town, Guest me, int day) => town.Clock.Advance(await me.Act(x => LeagueBoard.NextStart(x) - Clock.Now) + (day - 1) * DAY + 60);

    /// <summary>
    /// The log lists the latest fight first; with no fight in it, the index fails.
    /// </summary>
    static async Task<MsgHeroboardRankLog> Newest(Guest me) => (await me.Ask<MsgHeroboardRankLogs>(ServerApi.SERVER_API_HEROBOARD_VIEW_RANK_LOG)).log_list[0];

    [Fact]
    public async Task Two_players_are_offered_to_each_other_and_the_log_tells_the_true_points()
    {
        await using var town = await Town.Open(grown: 3);
        var (weak, strong) = (await town.Enter("weak"), await town.Enter("strong"));
        await GoTo(town, weak, 2);
        await strong.Act(x => Growing.To(x, new(30)));
        var greeting = await weak.Ask<MsgUserHeroboardInfo>(GREET);
        // The greeting alone does not enter a player into the season, but the rank it shows must
        // be the one the opened board gives.
        Assert.Equal(ResultCode.HeroboardUserNewSeason, await weak.Do(FIGHT, ("defender_uid", "1")));
        Assert.Equal(greeting.user_rank, (await weak.OpenBoard()).user_rank);
        var info = await strong.OpenBoard();
        Assert.Equal((1000, 1, 5), (info.user_score, info.user_section, info.user_rivals.Count));
        // Opening the board again must not draw new rivals, or a player could reshuffle them
        // without using a refresh.
        Assert.Equal(info.user_rivals.Select(x => x.uid), (await strong.OpenBoard()).user_rivals.Select(x => x.uid));
        Assert.Equal(ResultCode.HeroboardFightUserNotExist, await strong.Do(FIGHT, ("defender_uid", info.all_rank!.rank_list[0].uid)));

        var won = await strong.Attack(weak.Uid);
        Assert.Equal((1013, "1#3#2", 9), (won.user_score, won.thing_array!.thing_param_list.Single(), won.user_season!.free_chance));
        // The log takes the attacker's side: win is true although its reader lost. The winner
        // gained 13, and the loser, already at 1000, lost nothing.
        Assert.Equal((true, 13, 0), await Newest(weak) is var defence ? (defence.win, defence.add_score, defence.reduce_score) : default);

        Assert.Contains((await weak.Ask<MsgRefreshRivals>(REFRESH)).user_rivals, x => x.uid == strong.Uid);
        Assert.Equal(ResultCode.HeroboardRefreshRivalLimit, await weak.Do(REFRESH));
        // From 1005 the lost attack takes only 5, down to 1000, and the log shows that same 5
        // beside the 4 the defender gained.
        await weak.Act(x => LeagueBoard.Present(x).Set(x, 1005));
        Assert.Equal(1000, (await weak.Attack(strong.Uid)).user_score);
        Assert.Equal((false, 4, 5), await Newest(strong) is var held ? (held.win, held.add_score, held.reduce_score) : default);
    }

    [Fact]
    public async Task Tries_run_out_are_bought_and_those_bought_outlast_the_night()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        await GoTo(town, me, 2);
        var (_, last) = await me.UseTries();
        Assert.Equal(ResultCode.HeroboardChanceUsedUp, await me.Do(FIGHT, ("defender_uid", last.user_rivals[0].uid)));
        var diamonds = await me.Money(MoneyType.Diamond);
        // Zero is invalid, seven are sold for 50 diamonds each, and four more would make eleven,
        // beyond the day's limit. The 350 shows that the refused orders cost nothing.
        foreach (var (count, code) in new[] { (0, ResultCode.InvalidParam), (7, ResultCode.Success), (4, ResultCode.HeroboardBuyFightChanceLimit) })
            Assert.Equal(code, await me.Do(BUY, ("buy_times", count)));
        Assert.Equal(diamonds - 350, await me.Money(MoneyType.Diamond));

        await me.AwaitRevenge(town);
        Assert.Equal(me.Uid, (await Newest(me)).defender_uid);
        town.Clock.Advance(DAY);
        Assert.Equal(10, (await me.OpenBoard()).user_season!.free_chance);
        await me.Do(BUY, ("buy_times", 3));
        town.Clock.Advance(DAY);
        // Ten tries and three bought make 13, which the night leaves alone, while the count of
        // purchases starts again at 0.
        Assert.Equal((13, 0), (await me.OpenBoard()).user_season is { } season ? (season.free_chance, season.today_buy_times) : default);
        Assert.Single((await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list, x => x.title.Contains("BOARD"));
    }

    [Fact]
    public async Task Leagues_go_by_the_best_score_and_the_season_pays_those_that_are_left()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        await GoTo(town, me, 1);
        Assert.Equal(ResultCode.HeroboardSectionRewardNotMatch, await me.Do(LEAGUE, ("section", 1)));
        await me.OpenBoard();
        // The best score lies above the present one, so the league reward and the ranking can be
        // told apart.
        await me.Act(x => x.State<LeagueState>().Best = 1240);
        await me.Act(x => LeagueBoard.Present(x).Set(x, 1200));
        var diamonds = await me.Money(MoneyType.Diamond);
        // Claiming league 3 twice succeeds twice but pays 6 diamonds once; leagues not reached are
        // refused.
        foreach (var (league, code) in new[] { (3, 0), (3, 0), (4, 704), (99, 704) })
            Assert.Equal(code == 0 ? ResultCode.Success : (ResultCode)code, await me.Do(LEAGUE, ("section", league)));
        Assert.Equal(diamonds + 6, await me.Money(MoneyType.Diamond));

        // nobody looks for thirteen days, and the townsfolk have passed him all the same
        town.Clock.Advance(13 * DAY);
        var ended = await me.OpenBoard();
        Assert.Equal((true, 1200, "3"), (ended.user_reward!.rank > 30, ended.user_reward.score, ended.user_season!.rewarded_section_str));
        var prize = Thing.ParseList(BoardPrizeRow.Of(ended.user_reward.rank)._reward)[0].Count;
        await me.Do(CLAIM);
        var closed = await me.Ask<MsgUserHeroboardInfo>(CLAIM);
        // Of the 18, 6 came with the claim above and 12 are for the league rewards left unclaimed.
        // The rank prize is added once, though it was claimed twice.
        Assert.Equal(diamonds + 18 + prize, await me.Money(MoneyType.Diamond));
        // The clock stands 13 days and 60 seconds after the start: the season ended a minute ago,
        // and the next begins after one closed day.
        Assert.Equal((-60, DAY - 60), await me.Act(_ => (closed.sesson_end_time - Clock.Now, closed.sesson_start_time - Clock.Now)));
        Assert.Equal((ResultCode.HeroboardIsClosed, ResultCode.HeroboardIsClosed), (await me.Do(OPEN), await me.Do(FIGHT, ("defender_uid", "1"))));

        town.Clock.Advance(DAY);
        Assert.Equal((1000, ""), await me.OpenBoard() is var fresh ? (fresh.user_score, fresh.user_season!.rewarded_section_str) : default);
    }
}
