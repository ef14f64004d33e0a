/*
 * Checks the aquarium, which earns shells over time and gives strength through its fish, and the
 * lore, whose timed steps improve it. Keeper prepares a guest with chosen steps already learned;
 * Keep puts a fish straight into the state; Unit and Claimed wrap the requests. Time passes only
 * through the town's clock, and finished steps or better rates take effect when a request asks
 * about them. Many expected numbers therefore depend on the exact seconds advanced and on which
 * request comes first.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ResultCode;

namespace Server.Tests;

/// <summary>The aquarium and the lore.</summary>
public sealed class AquariumTests
{
    const string CLAIM = ServerApi.SERVER_API_FISH_GET_TANK_HANGUP_REWARD, FEED = ServerApi.SERVER_API_FISH_FEED_FISH, SELL = ServerApi.SERVER_API_FISH_SELL;
    const string LEARN = ServerApi.SERVER_API_FISH_TECH_UPGRADE, LOOK = ServerApi.SERVER_API_FISH_TECH_PACK_SINGLE;
    const string CLOCKS = ServerApi.SERVER_API_FISH_TECH_UPGRADE_ACC_BY_ITEM, ADVERT = ServerApi.SERVER_API_FISH_TECH_UPGRADE_ACC_BY_AD;
    const int PERCH = 104, WORM = 1, ROOT = 11, ATTACK = 21, IDLE = 32, LEARNING = 51;

    /// <summary>He has 1,400 shells and ten worms.</summary>
    static async Task<Guest> Keeper(Town town, params int[] steps)
    {
        var me = await town.Enter();
        await me.Act(player => player.Open(FunctionType.FISH));
        await me.Act(player => Array.ForEach(steps, x => player.State<LoreState>().Learn(LoreUnitRow.Get(x))));
        return me;
    }

    /// <summary>
    /// Fish are keyed by kind, so this replaces a perch that is already there.
    /// </summary>
    static Task Keep(Guest me, float percent) => me.Act(player => player.State<AquariumState>().Fish[PERCH] = new() { Percent = percent });

    static Task<MsgUserFishTechSingle> Unit(Guest me, string path, int unit, params (string, object)[] more) => me.Ask<MsgUserFishTechSingle>(path, [("unit_id", unit), .. more]);

    /// <summary>
    /// Returns the growth of the balance and not the reply, so it measures what was really paid.
    /// </summary>
    static async Task<long> Claimed(Guest me)
    {
        var before = await me.Money(MoneyType.FishShell);
        await me.Ask<MsgUserFishTank>(CLAIM);
        return await me.Money(MoneyType.FishShell) - before;
    }

    /// <summary>Six of them come from fish alone.</summary>
    [Fact]
    public async Task After_a_month_no_attribute_is_empty()
    {
        await using var town = await Town.Open(grown: 30);
        var me = await town.Enter();
        var attributes = Enum.GetValues<GameProperty>().Where(x => x is > GameProperty.NONE and < GameProperty.GAME_PROPERTY_MAX and not (GameProperty.DESPOTIC or GameProperty.IGNORE_DESPOTIC));
        // The pattern always matches and only gives the strength a name, so that it is worked out
        // once for the whole list.
        Assert.Empty(await me.Act(player => Strength.Of(player) is var strength ? attributes.Where(x => strength.Whole(x) == 0).ToList() : []));
    }

    [Fact]
    public async Task Earnings_rest_five_minutes_keep_their_fractions_and_end_after_twelve_hours()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town, IDLE);
        // One second short of the five minutes.
        town.Clock.Advance(299);
        Assert.Equal(FishTankHangupTimeNotEnough, await me.Do(CLAIM));
        town.Clock.Advance(121);
        // The rate with IDLE is 1.1 shells a minute, so seven minutes make 7.7 and pay 7.
        Assert.Equal(7, await Claimed(me));
        Assert.Equal(FishTankHangupTimeNotEnough, await me.Do(CLAIM));
        town.Clock.Advance(420);
        // The 0.7 kept from before joins another 7.7 to make 8.4. Dropping fractions at each claim
        // would pay 7 here.
        Assert.Equal(8, await Claimed(me));
        town.Clock.Advance(50000);
        // 50,000 seconds exceed the limit of twelve hours, so 720 minutes at 1.1 give 792; the 0.4
        // carried over is not enough for one more.
        Assert.Equal(792, await Claimed(me));
    }

    [Fact]
    public async Task A_better_rate_counts_only_from_when_the_player_hears_of_it()
    {
        await using var town = await Town.Open();
        // These are the steps that must come before IDLE, which the next line starts as a real
        // timed step.
        var me = await Keeper(town, ROOT, ROOT, ATTACK, ATTACK, 22, 22);
        await Unit(me, LEARN, IDLE);
        town.Clock.Advance(6000);
        // This look ends the step and settles the past: 100 minutes at the old rate of 1 a minute
        // are fixed as 100 shells before the rate becomes 1,100 thousandths.
        var tank = (await Unit(me, LOOK, IDLE)).fish_tank!;
        Assert.Equal(("1#14#100", 1100), (tank.hangup_reward_list, tank.hangup_reward_rate));
        town.Clock.Advance(6000);
        // 100 shells from before the look and 110 from the 100 minutes after it. Applying the new
        // rate backwards would give 220.
        Assert.Equal(210, await Claimed(me));
    }

    [Fact]
    public async Task A_meal_costs_one_bait_and_may_set_a_record_until_the_fish_is_full()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town);
        // With no fish to feed, the answer is the same as for fish that are full.
        Assert.Equal(FishTankReachMaxFeedNum, await me.Do(FEED, ("fish_bait_id", WORM)));
        await me.Do(ServerApi.SERVER_API_FISH_START, ("pool_id", 1));
        await me.Do(ServerApi.SERVER_API_FISH_OVER, ("cursor_id", (int)CursorColorType.Green));
        var kept = await me.Ask<MsgUserFish>(ServerApi.SERVER_API_FISH_BREED_HOOK_FISH);
        // Close enough to full that the first worm leaves room for a second and the second reaches
        // 1.
        await me.Act(player => player.State<AquariumState>().Fish[kept.id].Percent = 0.97f);
        // Bait the player does not have and ids that cannot exist get the same answer, and none of
        // them costs a worm or a meal.
        foreach (var bait in new[] { 0, 2, -1 }) Assert.Equal(FishBaitNotEnough, await me.Do(FEED, ("fish_bait_id", bait)));
        await me.Do(FEED, ("fish_bait_id", WORM));
        var fed = await me.Ask<MsgUserFishTankFeedResult>(FEED, ("fish_bait_id", WORM));
        var meal = fed.msg_fish_eat_bait!;
        // Two meals took two of the ten worms, and the weight reached by feeding also went into
        // the book as the record.
        Assert.Equal((8, 1f, 2, 1f), (fed.msg_fish_bait!.count, meal.msg_fish!.percent, meal.msg_fish.feed_num, meal.msg_fish_book!.record_max_weight_percent));
        Assert.Equal(FishTankReachMaxFeedNum, await me.Do(FEED, ("fish_bait_id", WORM)));
        Assert.Equal(2, await me.Act(player => player.Deeds.Total(Deed.FeedFish)));
    }

    [Fact]
    public async Task A_kept_fish_is_paid_once_and_takes_its_strength_along()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town);
        await Keep(me, 0.5f);
        Assert.Equal(13, await Gift());
        Assert.Equal(30, (await me.Ask<MsgUserFishRecord>(SELL, ("fish_id", PERCH))).sell_fish_gain_shell);
        // The tuple is evaluated from left to right, so the balance is read after the second sale
        // was tried: 1,400 and a single 30. The strength goes from 13 to 0 with the fish.
        Assert.Equal((FishNotExist, 1430, 0), (await me.Do(SELL, ("fish_id", PERCH)), await me.Money(MoneyType.FishShell), await Gift()));

        Task<long> Gift() => me.Act(player => (long)Strength.Of(player).ShareOf(PropertyAddSystem.Fish)[GameProperty.ATTACK]);
    }

    [Fact]
    public async Task One_step_runs_at_a_time_is_paid_once_and_ends_only_when_asked_for()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town, ROOT, ROOT);
        // IDLE is a real unit whose prerequisites are missing; 999 is no unit at all.
        Assert.Equal((FishTechPreUnitNotFinished, InvalidParam), (await me.Do(LEARN, ("unit_id", IDLE)), await me.Do(LEARN, ("unit_id", 999))));
        var end = (await Unit(me, LEARN, ROOT)).tech_unit!.upgrade_finish_time;
        // Asking again for the running step returns the same end and takes nothing more: 900 of
        // the 1,400 shells were paid once.
        Assert.Equal((end, 500), ((await Unit(me, LEARN, ROOT)).tech_unit!.upgrade_finish_time, await me.Money(MoneyType.FishShell)));
        Assert.Equal(FishTechUnitIsUpgrading, await me.Do(LEARN, ("unit_id", ATTACK)));
        // The step lasts 2,698 seconds. One second before the end a look still reports two levels.
        town.Clock.Advance(2697);
        Assert.Equal(2, (await Unit(me, LOOK, ROOT)).tech_unit!.progress);
        town.Clock.Advance(1);
        // The end passes without a look and the server restarts, so the step must survive in saved
        // state and be completed by a later request.
        await town.Restart();
        Assert.Equal(6, await me.Act(Aquarium.Places));
        var done = await Unit(await town.Enter(), LOOK, ROOT);
        Assert.Equal((3, 0, 3, 3), (done.tech_unit!.progress, done.tech_unit.upgrade_finish_time, done.tech_data!.level, done.fish_tank!.add_capacity));
    }

    [Fact]
    public async Task Quick_study_clocks_adverts_and_the_guild_shorten_the_running_step_alone()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town, ROOT, ROOT, ROOT, LEARNING);
        // Three levels of ROOT are in place, and the added shells help pay for the fourth.
        await me.Act(player => player.GiveSilently("1#14#200|1#4#99"));
        var (end, diamonds) = ((await Unit(me, LEARN, ROOT)).tech_unit!.upgrade_finish_time, await me.Money(MoneyType.Diamond));
        Assert.Equal(4661, end - await me.Act(_ => Clock.Now));
        // ATTACK is not being learned, so these clocks must not shorten ROOT.
        await Unit(me, CLOCKS, ATTACK, ("count", 5));
        await Unit(me, ADVERT, ROOT, ("is_skip", false));
        // The first advert starts a cooldown. Only the request with is_skip gets past it.
        Assert.Equal(AdvertisementInCooldown, await me.Do(ADVERT, ("unit_id", ROOT), ("is_skip", false)));
        Assert.True(await me.Act(player => TimedGrowth.Of(player, GuildAccelerateType.FISH_TECH_UPGRADE)!.Help(player, 61)));
        // The guild's help accounts for 61 seconds and the two adverts for the other 3,600.
        Assert.Equal(end - 3661, (await Unit(me, ADVERT, ROOT, ("is_skip", true))).tech_unit!.upgrade_finish_time);
        // About 1,000 seconds remain, which the clocks cover, so the step ends at once and brings
        // ROOT to 4, its last level.
        Assert.Equal(4, (await Unit(me, CLOCKS, ROOT, ("count", 99))).tech_unit!.progress);
        Assert.Equal((100, diamonds - 50), (await me.Money(MoneyType.Accelerated), await me.Money(MoneyType.Diamond)));
        Assert.Equal(FishTechUnitIsFinished, await me.Do(LEARN, ("unit_id", ROOT)));
    }

    [Fact]
    public async Task With_one_level_there_is_nothing_to_enlarge_or_to_take_back()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town);
        Assert.Equal(FishTankReachMaxLevel, await me.Do(ServerApi.SERVER_API_FISH_UPGRADE_TANK));
        Assert.Equal(FishTankLevelDonotNeedFix, await me.Do(ServerApi.SERVER_API_FISH_GET_TANK_FIX_LEVEL));
        // The growth object exists even when nothing is being enlarged; Help then reports false.
        Assert.False(await me.Act(player => TimedGrowth.Of(player, GuildAccelerateType.FISH_TANK_UPGRADE)!.Help(player, 60)));
    }

    [Theory]
    [InlineData(7, 2, 6)]
    [InlineData(30, 4, 13)]
    [InlineData(90, 4, 18)]
    public async Task A_grown_angler_sits_at_his_newest_pool_with_a_full_aquarium_and_growing_twice_changes_nothing(int days, int pool, int places)
    {
        await using var town = await Town.Open(days);
        var me = await Keeper(town);
        // The second call repeats the growth on the same player. Strength, learned steps and
        // shells must all match, or growing again would hand out gains twice.
        var (first, second) = (await me.Act(Grow), await me.Act(Grow));
        Assert.Equal(first, second);
        var all = await me.Ask<MsgUserFishMain>(ServerApi.SERVER_API_FISH_FETCH_DATA);
        Assert.Equal(pool, all.fish_info!.pool_id);
        // The fish must number at least the expected count for that age and may not exceed the
        // places the player really has.
        Assert.InRange(all.fish_tank!.fish_list.Count, places, await me.Act(Aquarium.Places));

        (long, int, long) Grow(Player player)
        {
            Growing.To(player, new(days));
            return (Strength.Of(player).ShareOf(PropertyAddSystem.Fish)[GameProperty.ATTACK], player.State<LoreState>().Steps.Values.Sum(), player.Money(MoneyType.FishShell));
        }
    }
}
