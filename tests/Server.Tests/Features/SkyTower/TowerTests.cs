/*
 * Checks the sky tower: fighting up floor by floor, settling the runes offered after a win, the
 * weekly season with its rank and reward, and the jump at its start. On places a guest on a floor
 * by writing his TowerState, and the tests then go through the API. The order matters throughout:
 * an open offer, an unclaimed week or an unanswered jump holds back the next fight. Repeated calls
 * check that nothing is paid or charged twice. The last test runs battles directly to measure
 * balance.
 */
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class TowerTests
{
    const string INFO = ServerApi.SERVER_API_SKY_TOWER_INFO_GET, FIGHT = ServerApi.SERVER_API_SKY_TOWER_FIGHT, LIST = ServerApi.SERVER_API_SKY_TOWER_PULL_RANK_LIST;
    const string PICK = ServerApi.SERVER_API_SKY_TOWER_PICK_RUNE, ALL = ServerApi.SERVER_API_SKY_TOWER_PICK_ALL_RUNE;
    const string CLAIM = ServerApi.SERVER_API_SKY_TOWER_PICK_WEEK_REWARD, JUMP = ServerApi.SERVER_API_SKY_TOWER_JUMP_LEVEL;
    const int DAY = GameConst.DAY_SECONDS;

    /// <summary>
    /// Runes are written "id#level" and joined by '|', so "3#2|5#1" gives 3. An empty string gives
    /// 0.
    /// </summary>
    static int Levels(string runes) => runes.Split('|', System.StringSplitOptions.RemoveEmptyEntries).Sum(x => int.Parse(x.Split('#')[1]));

    /// <summary>Far too strong for the floors above this one, and without a rune.</summary>
    static async Task<Guest> On(Town town, int floor)
    {
        // Floor and Best are set together and the runes emptied, without a fight, so no climb is
        // on record for the week. The pattern matches anything and only gives the state a name
        // inside the expression.
        var me = await town.Enter();
        await me.Act(x => x.State<TowerState>() is var state ? (state.Floor, state.Best, state.Runes) = (floor, floor, []) : default);
        return me;
    }

    [Fact]
    public async Task A_closed_tower_refuses_everything()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // No parameters are sent, so the lock must be checked before them.
        foreach (var path in (string[])[INFO, FIGHT, LIST, PICK, ALL, CLAIM, JUMP]) Assert.Equal(ResultCode.FuncLock, await me.Do(path));
    }

    [Fact]
    public async Task A_floor_pays_once_and_its_offer_is_settled_before_the_next()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await On(town, 3);
        var prize = Thing.Parse(FloorRow.Get(4).pass_rewards);
        var (before, power) = (await me.Money((MoneyType)prize.Id), await me.Act(x => x.Fight_Power));
        var won = await me.Ask<MsgSkyTowerFightResult>(FIGHT);
        Assert.Equal((4, 5, 1, true), (won.user_info!.passed_level_id, won.user_info.current_level_id, Levels(won.user_info.candidate_runes), won.rank > 0));
        // With the offer still open there is no fight and so no report, and the prize counted next
        // must have been paid once.
        Assert.Null((await me.Ask<MsgSkyTowerFightResult>(FIGHT)).msg_fight_report);
        // The first offer holds a single rune, so index 1 lies outside it.
        Assert.Equal((before + prize.Count, ResultCode.InvalidParam), (await me.Money((MoneyType)prize.Id), await me.Do(PICK, ("index", 1))));
        // The pick is sent twice; the second answer must show the rune at the level offered, not
        // added again.
        await me.Do(PICK, ("index", 0));
        Assert.Equal(won.user_info.candidate_runes, (await me.Ask<MsgSkyTowerUser>(PICK, ("index", 0))).rune_level);

        var offer = (await me.Ask<MsgSkyTowerFightResult>(FIGHT)).user_info!.candidate_runes;
        Assert.Equal(3, offer.Split('|').DistinctBy(x => x.Split('#')[0]).Count());
        // Leaves 49 diamonds, too few to take all three runes.
        await me.Act(x => x.Spend(MoneyType.Diamond, x.Money(MoneyType.Diamond) - 49));
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(ALL));
        await me.Act(x => x.TopUp(MoneyType.Diamond, 120));
        await me.Do(ALL);
        // The tuple is evaluated from left to right, so the diamonds are read after ALL was sent a
        // second time. That repeat must add no levels and cost nothing.
        Assert.Equal((1 + Levels(offer), 70), (Levels((await me.Ask<MsgSkyTowerUser>(ALL)).rune_level), await me.Money(MoneyType.Diamond)));
        // Runes work inside the tower only and must not raise the fight power.
        Assert.Equal(power, await me.Act(x => x.Fight_Power));
    }

    [Fact]
    public async Task Runes_count_on_every_floor_and_the_top_one_stays()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await On(town, 199);
        // Runes this large carry the hero over floor 200, the top one.
        await me.Act(x => x.State<TowerState>().Runes = new() { [GameProperty.ATTACK] = 100_000, [GameProperty.HP] = 100_000 });
        await me.Do(FIGHT);
        // The offer is settled first, so that the missing report below is due to the top floor and
        // not to an open offer.
        await me.Do(PICK, ("index", 2));
        var again = await me.Ask<MsgSkyTowerFightResult>(FIGHT);
        Assert.Equal((200, 200, null), (again.user_info!.passed_level_id, again.user_info.current_level_id, again.msg_fight_report));
    }

    [Fact]
    public async Task After_a_month_away_the_last_week_pays_once_and_then_he_jumps()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await On(town, 33);
        var rank = (await me.Ask<MsgSkyTowerFightResult>(FIGHT)).rank;
        // Days left in the week with today counted: on day 3 it is 5. The mail check below expects
        // one tower mail for each of them, and none for the weeks he was away.
        var days_left = await me.Act(_ => 8 - Period.Week.Day);
        town.Clock.Advance(30 * DAY);

        var info = await me.Ask<MsgSkyTowerInfo>(INFO);
        // The reward keeps the rank of the week he played. His season is still the old one, and
        // the offer left open by the last fight is gone.
        Assert.Equal((rank, true, ""), (info.week_reward!.rank, info.user_info!.season_time < info.season!.start_time, info.user_info.candidate_runes));
        Assert.Equal(days_left, (await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list.Count(x => x.title == "#MAIL_TOWER_TITLE"));
        // Ranks start at 1 and the list at 0.
        Assert.Equal(me.Uid, (await me.Ask<MsgSkyTowerSeasonRank>(LIST, ("season_id", info.week_reward.season_id))).rank_list[rank - 1].uid);
        // Until the reward is claimed the new week does not begin for him, and fights are refused.
        Assert.Equal((ResultCode.SkyTowerIsSummarying, ResultCode.InvalidParam), (await me.Do(FIGHT), await me.Do(LIST, ("season_id", 7))));

        var seals = await me.Money(MoneyType.SkyTowerProof);
        await me.Do(CLAIM);
        // paid is read after the first claim and before the second. The seals checked at the end
        // build on it, so a second payment would show there.
        var (paid, anew) = (await me.Money(MoneyType.SkyTowerProof), await me.Ask<MsgSkyTowerUser>(CLAIM));
        Assert.Equal((true, 0, 34, "", info.season.start_time), (paid >= seals + 31, anew.passed_level_id, anew.last_progress, anew.rune_level, anew.season_time));
        // Still no fight: the jump offered for last_progress 34 has to be answered first.
        Assert.Null((await me.Ask<MsgSkyTowerFightResult>(FIGHT)).msg_fight_report);

        await me.Do(JUMP, ("jump", true));
        // Sent twice as well; the floors jumped over must be paid for once.
        var up = (await me.Ask<MsgSkyTowerJumpLevel>(JUMP, ("jump", true))).user_info!;
        Assert.Equal((24, 0, 19, 3), (up.current_level_id, up.last_progress, Levels(up.rune_level), up.jump_pick_count));
        // Standing at floor 24 means 23 are passed, and their seals are paid as if he had won
        // them.
        var passed = FloorRow.All.Take(23).SelectMany(x => Thing.ParseList(x.pass_rewards)).Where(x => x.Type == ThingType.MONEY && x.Id == (int)MoneyType.SkyTowerProof);
        Assert.Equal(paid + passed.Sum(x => x.Count), await me.Money(MoneyType.SkyTowerProof));
    }

    /// <summary>
    /// 15 is the lowest best floor that brings the offer of a jump; with 14 there is none.
    /// </summary>
    [Theory]
    [InlineData(14, 0)]
    [InlineData(15, 15)]
    public async Task For_him_who_did_not_climb_the_week_begins_by_itself(int best, int offered)
    {
        await using var town = await Town.Open(grown: 7);
        var me = await On(town, best);
        town.Clock.Advance(7 * DAY);
        // He has no climb on record, so there is no reward to claim, and asking for the info
        // already moves him into the new season.
        var info = await me.Ask<MsgSkyTowerInfo>(INFO);
        Assert.Equal((null, info.season!.start_time, offered), (info.week_reward, info.user_info!.season_time, info.user_info.last_progress));
        // Declining starts him at floor 1 and clears the offer. With nothing offered the answer is
        // the same.
        var declined = (await me.Ask<MsgSkyTowerJumpLevel>(JUMP, ("jump", false))).user_info!;
        Assert.Equal((1, 0), (declined.current_level_id, declined.last_progress));
        // The one guest entered here cannot fill the list, so other names must be ranked with him.
        Assert.InRange((await me.Ask<MsgSkyTowerSeasonRank>(LIST)).rank_list.Count, 40, 120);
    }

    [Theory]
    [InlineData(1 / 24.0)]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(30)]
    public async Task Grown_heroes_win_the_floors_that_are_made_for_them_about_two_times_of_three(double days)
    {
        const int HEROES = 8;
        await using var town = await Town.Open(grown: days);
        var share = 0.0;
        for (var i = 0; i < HEROES; i++)
        {
            var me = await town.Enter($"somebody {i}");
            var (hero, passed) = await me.Act(x => (x.State<TowerState>().WithRunes(Fighting.SideOf(x)), x.State<TowerState>().Floor));
            // 120 seeds over the six floors above the one passed make 20 fights a floor. Dividing
            // by HEROES turns the sum of the averages into the mean over 960 fights. Battle is
            // called directly, so no floor is gained and no offer gets in the way.
            share += Enumerable.Range(0, 120).Average(seed =>
                Battle.Fight(ModuleType.SKY_TOWER, hero, [FloorRow.Get(passed + 1 + seed % 6).ToTeam()], seed).Report.result == FightResult.WIN ? 1 : 0) / HEROES;
        }
        // A wide band around two thirds, as the share differs with the days grown.
        Assert.InRange(share, 0.3, 0.95);
    }
}
