/*
 * Tests the farm: sending sprites to pick crops, contests between an owner and a visitor, sowing,
 * upgrades, neighbours and raids by townsfolk. Most tests get players from Settler, who opens the
 * farm for them, and then send sprites, move the clock and look at supplies, power, deeds and
 * diaries. A pick starts with SendSprites, ends by the clock and is paid by a claim, so the order
 * of these steps matters. In a contest the reply names the owner's side self and the visitor's
 * side enemy, whoever asks. Several expected numbers follow from the timing: 60 seconds for a wood
 * bed, 120 for a chest bed and 900 until a bed bears again.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class FarmTests
{
    const string SOW = ServerApi.SERVER_API_REFRESH_CROP, GROW = ServerApi.SERVER_API_UPGRADE_FARM, HIRE = ServerApi.SERVER_API_RECURIT_ELF;
    const string CLEAR = ServerApi.SERVER_API_UNLOCK_FARM_LAND, MANURE = ServerApi.SERVER_API_UPGRADE_FARM_LAND;
    const int WOOD_BED = 1, CHEST_BED = 2, DAY = GameConst.DAY_SECONDS;

    /// <summary>
    /// Opens the farm by hand, because in a new town its requests are refused with FuncLock.
    /// Another passport gives another player.
    /// </summary>
    static async Task<Guest> Settler(Town town, string passport = "somebody", int entry = 4)
    {
        var me = await town.Enter(passport, entry);
        await me.Act(player => player.Open(FunctionType.FARM));
        return me;
    }

    static Task<MsgUserFarmCollectRewardInfo> Nearest(Guest me) => me.Ask<MsgUserFarmCollectRewardInfo>(ServerApi.SERVER_API_GET_NEAREST_COLLECT);

    static Task<MsgFarmCenterNeighborResult> Neighbours(Guest me) => me.Ask<MsgFarmCenterNeighborResult>(ServerApi.SERVER_API_FARM_GET_NEIGHBOR_LIST);

    static Task<long> Count(Guest me, Deed deed) => me.Act(player => player.Deeds.Total(deed));

    /// <summary>
    /// The optional flag asks to skip the advert that goes with a free sowing.
    /// </summary>
    static Task<ResultCode> Sow(Guest me, int free, int without_advert = 0) => me.Do(SOW, ("is_custom", free), ("is_ignore_ad", without_advert));

    /// <summary>
    /// The rows sit on the edges of the power steps. The same lone sprite drops from speed 2 to 1
    /// between power 71 and 70; at 41 a lead of two gives 2; at 40 a tie still moves at 0.25; and
    /// at 0 a pick creeps on at 0.01.
    /// </summary>
    [Theory]
    [InlineData(71, 1, 0, 2), InlineData(70, 1, 0, 1), InlineData(41, 1, 3, 2), InlineData(40, 2, 2, 0.25), InlineData(0, 0, 1, 0.01)]
    public void Speed_follows_the_power_and_the_lead(int power, int owner, int visitor, float speed) =>
        Assert.Equal(speed, Picking.Speed(Picking.Factor(power), owner, visitor));

    [Fact]
    public async Task A_closed_farm_answers_only_its_badges_and_adds_nothing()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // The login reply must work even for a closed farm, with no crop to collect but with its
        // reward record present.
        Assert.True(await me.Ask<MsgUserFarmLoginInfo>(ServerApi.SERVER_API_FARM_GET_LOGIN_INFO) is { red_dot_info.has_collectable_crop: false, collect_reward_info: not null });
        foreach (var path in new[] { SOW, GROW, HIRE, ServerApi.SERVER_API_GET_FARM_INFO }) Assert.Equal(ResultCode.FuncLock, await me.Do(path));
        Assert.Equal(0, await me.Act(player => Strength.Of(player).ShareOf(PropertyAddSystem.Farm)[GameProperty.ATTACK]));
    }

    [Fact]
    public async Task A_pick_ends_by_the_clock_pays_once_and_the_bed_bears_a_quarter_of_an_hour_later()
    {
        await using var town = await Town.Open();
        var me = await Settler(town);
        var pick = await me.SendSprites(me.Uid, WOOD_BED, 1);
        Assert.Equal((60, pick.self_finish_time), (pick.self_finish_time - pick.self_check_time, (await Nearest(me)).finish_time));
        // Three seconds before the end of the pick, a claim is still refused.
        town.Clock.Advance(57);
        Assert.Equal(ResultCode.CollectSelfCropError, await me.ClaimCrop(pick));
        town.Clock.Advance(800);
        // The pick ended long ago, at second 60, but was never claimed; its outcome has to survive
        // the restart.
        await town.Restart();
        Assert.True(await Nearest(me) is { has_reward: true, finish_time: 0 });
        // Supplies are unchanged: the end of a pick pays nothing until it is claimed, and the bed
        // takes no new sprites before that.
        Assert.Equal([75, 15, 20], await me.Supplies());
        Assert.Equal(ResultCode.CollectSelfCropError, await me.TrySprites(me.Uid, WOOD_BED, 1));

        // Both claims succeed, but wood rises from 75 to 90 once and each deed is counted once.
        for (var i = 0; i < 2; i++) Assert.Equal(ResultCode.Success, await me.ClaimCrop(pick));
        Assert.Equal([90, 15, 20], await me.Supplies());
        Assert.Equal((98, 1, 1), ((await me.FarmRecord()).power, await Count(me, Deed.PickCrop), await Count(me, Deed.PickOwnCrop)));
        // Now at second 959 (57 + 800 + 102), and the bed is still empty. One second later it is
        // 960, which is 60 + 900: the wait runs from the end of the pick, not from the claim.
        town.Clock.Advance(102);
        Assert.Equal(CropState.CROP_STATE_EMPTY, (await me.Look()).farm_get_result!.farm_crop_list[0].crop_state);
        town.Clock.Advance(1);
        Assert.Equal(CropState.CROP_STATE_NORMAL, (await me.Look()).farm_get_result!.farm_crop_list[0].crop_state);
    }

    [Fact]
    public async Task The_trailing_side_keeps_its_progress_and_one_that_goes_home_loses_it()
    {
        await using var town = await Town.Open();
        var (owner, visitor) = (await Settler(town), await Settler(town, "visitor"));
        var first = await owner.SendSprites(owner.Uid, CHEST_BED, 1); // 120 seconds
        town.Clock.Advance(30);
        var contest = await visitor.SendSprites(owner.Uid, CHEST_BED, 2);
        // After 30 of 120 seconds the owner has a quarter done. Two sprites against one put the
        // visitor in the lead, so the owner's finish time is 0 while his progress stays.
        Assert.Equal((0.25f, 0, 120, first.collect_time), (contest.self_progress, contest.self_finish_time, contest.enemy_finish_time - contest.enemy_check_time, contest.collect_time));
        town.Clock.Advance(60);
        contest = await owner.SendSprites(owner.Uid, CHEST_BED, 2);
        // The visitor has done 60 of his 120 seconds. At two against two the lead goes back to the
        // owner at half speed, so his missing 0.75 takes 180 seconds.
        Assert.Equal((0.5f, 0, 180), (contest.enemy_progress, contest.enemy_finish_time, contest.self_finish_time - contest.self_check_time));
        // Calling the sprites home wipes the visitor's half. When he returns with one, the owner
        // leads two to one at full speed, and 0.75 of 120 seconds is 90.
        await visitor.SendSprites(owner.Uid, CHEST_BED, 0);
        contest = await visitor.SendSprites(owner.Uid, CHEST_BED, 1);
        Assert.Equal((0f, 90), (contest.enemy_progress, contest.self_finish_time - contest.self_check_time));

        town.Clock.Advance(90);
        Assert.Equal(first.collect_time, (await visitor.SendSprites(owner.Uid, CHEST_BED, 0)).collect_time);
        // The winner pays with power, 96 left of 100, while the loser keeps all of his.
        Assert.Equal((1, 96, 100), (await Count(owner, Deed.DefendCrop), (await owner.FarmRecord()).power, (await visitor.FarmRecord()).power));
    }

    [Fact]
    public async Task A_visitor_who_wins_is_paid_whoever_claims_and_both_diaries_say_so()
    {
        await using var town = await Town.Open();
        var (owner, visitor) = (await Settler(town), await Settler(town, "visitor"));
        var contest = await visitor.SendSprites(owner.Uid, WOOD_BED, 1);
        town.Clock.Advance(60);
        // The owner makes the claim, yet the crop goes to the visitor who won it: the owner stays
        // at 75 and the visitor rises to 90.
        await owner.ClaimCrop(contest);
        await visitor.Look();
        Assert.Equal((75, 90, 1), ((await owner.Supplies())[0], (await visitor.Supplies())[0], await Count(visitor, Deed.PickNeighboursCrop)));
        foreach (var (reader, other, type) in new[] { (owner, visitor, FarmLogType.FARM_LOG_TYPE_BE_COLLECTED), (visitor, owner, FarmLogType.FARM_LOG_TYPE_COLLECT_OTHERS) })
        {
            var line = Assert.Single((await reader.Ask<MsgUserFarmLogList>(ServerApi.SERVER_API_GET_FARM_LOG)).farm_log_list);
            // Each diary names the other player, and its time is the end of the pick, not the
            // moment of the claim.
            Assert.Equal((other.Uid, other.Hero.user!.name, type, contest.enemy_finish_time), (line.target_uid, line.target_name, line.type, line.time));
        }
        Assert.Equal(visitor.Uid, Assert.Single((await Neighbours(owner)).evil_enemy_list).uid);
        // A visitor is remembered as an enemy for less than seven days.
        town.Clock.Advance(7 * DAY);
        Assert.Empty((await Neighbours(owner)).evil_enemy_list);
    }

    [Fact]
    public async Task An_owner_who_is_there_hears_of_his_visitor()
    {
        await using var town = await Town.Open();
        var (owner, visitor) = (await Settler(town), await Settler(town, "visitor"));
        // Opened before the visit, so that the push about it cannot be missed.
        using var channel = await Channel.Open(town, owner);
        await visitor.SendSprites(owner.Uid, WOOD_BED, 1);
        // Skips all other messages until one shows a single enemy sprite sent by this visitor.
        while (await channel.Next() is var push && (push.Process != (int)ProcDefination.UserDataSync
            || !push.Records.Exists(x => x is MsgUserFarmCropAndCollect { crop_collect: { enemy_elf_count: 1 } contest } && contest.enemy_uid == visitor.Uid))) { }
    }

    /// <summary>The computer has slept meanwhile: picks and new crops come to light in one request.</summary>
    [Fact]
    public async Task An_owner_who_is_there_hears_of_every_crop_that_came_while_nobody_looked()
    {
        await using var town = await Town.Open();
        var me = await Settler(town);
        foreach (var bed in new[] { WOOD_BED, CHEST_BED }) await me.SendSprites(me.Uid, bed, 1);
        using var channel = await Channel.Open(town, me);
        // Long enough for both picks and both waits, 60 + 900 and 120 + 900 seconds, so that one
        // request meets four changes at once.
        town.Clock.Set(2000);
        await Nearest(me);
        town.Clock.Tick();
        var beds = new HashSet<int>();
        // The two beds may be reported in one push or in several, so their indexes are gathered
        // until both have been seen.
        while (beds.Count < 2)
            if (await channel.Next() is var push && push.Process == (int)ProcDefination.UserDataSync)
                beds.UnionWith(push.Records.OfType<MsgUserFarmCropAndCollect>().Where(x => x.crop is { crop_state: CropState.CROP_STATE_NORMAL }).Select(x => x.crop!.farm_land_index));
    }

    [Fact]
    public async Task Sprites_that_cannot_go_are_refused_and_none_is_lost()
    {
        await using var town = await Town.Open();
        var (owner, visitor, third, closed) = (await Settler(town), await Settler(town, "visitor"), await Settler(town, "third"), await town.Enter("closed"));
        await visitor.SendSprites(owner.Uid, WOOD_BED, 1);
        // The rows run in order against one contest. They cover a bed another visitor has taken, a
        // second crop on the same farm, more sprites than are at home, bad beds and counts, and a
        // farm that is closed or unknown. The last row calls back sprites that were never sent,
        // which is allowed.
        foreach (var (who, farm, bed, sprites, code) in new[]
        {
            (third, owner.Uid, WOOD_BED, 1, ResultCode.CollectOtherCropError), (third, owner.Uid, 3, 1, ResultCode.CollectOtherCropError),
            (visitor, owner.Uid, CHEST_BED, 1, ResultCode.CanCollectOtherOnlyOneCrop), (visitor, visitor.Uid, CHEST_BED, 2, ResultCode.UpdateElfTargetInfoError),
            (owner, owner.Uid, WOOD_BED, 2, ResultCode.InvalidParam), (owner, owner.Uid, 7, 1, ResultCode.InvalidParam), (owner, owner.Uid, WOOD_BED, -1, ResultCode.InvalidParam),
            (owner, closed.Uid, WOOD_BED, 1, ResultCode.UserNotExist), (owner, "nobody", WOOD_BED, 1, ResultCode.UserNotExist),
            (third, owner.Uid, WOOD_BED, 0, ResultCode.Success),
        }) Assert.Equal(code, await who.TrySprites(farm, bed, sprites));
        var abroad = await visitor.Ask<MsgUserFarmElfTargetResult>(ServerApi.SERVER_API_GET_ELF_TARGET_INFO);
        // After all the refusals the visitor still has one sprite at work, on one bed: nothing was
        // sent or lost by a refused request.
        Assert.Equal((1, 1), (abroad.working_elf_count, Assert.Single(abroad.elf_target_crop_collect_list).enemy_elf_count));
    }

    [Fact]
    public async Task Yesterdays_crop_does_not_tire_today_and_a_breakfast_outlasts_the_night()
    {
        await using var town = await Town.Open();
        var me = await Settler(town);
        await me.SendSprites(me.Uid, CHEST_BED, 2);
        town.Clock.Advance(30 * DAY);
        // The pick ended on the day it was sent, so its cost fell on that day and a month later
        // the power is full.
        Assert.Equal(100, (await me.Look()).farm_get_result!.farm_info!.power);
        Assert.Equal((ResultCode.PayFail, ResultCode.Success, ResultCode.Reject), (await me.Buy(1001, 4), await me.Buy(1007, 7), await me.Buy(1007, 7)));
        town.Clock.Advance(7 * DAY);
        // The extra power stands above the usual 100 even after seven midnights, and the pack can
        // be bought again by then.
        Assert.Equal((150, ResultCode.Success), ((await me.FarmRecord()).power, await me.Buy(1007, 7)));
    }

    [Fact]
    public async Task Sowing_spares_beds_with_sprites_and_its_prices_turn_at_midnight()
    {
        await using var town = await Town.Open();
        var me = await Settler(town);
        await me.Act(player => player.TopUp(MoneyType.Diamond, 1000));
        await me.SendSprites(me.Uid, WOOD_BED, 1);
        await me.SendSprites(me.Uid, CHEST_BED, 1);
        // With sprites on both beds there is nothing to sow, so the request is refused and no deed
        // is counted.
        Assert.Equal((ResultCode.Reject, 0), (await Sow(me, free: 0), await Count(me, Deed.Sow)));
        await me.SendSprites(me.Uid, CHEST_BED, 0);
        for (var i = 0; i < 7; i++) await Sow(me, free: 0);
        // The division i / 4 gives 0 four times and then 1, so only the fifth free sowing skips
        // its advert.
        for (var i = 0; i < 5; i++) await Sow(me, free: 1, without_advert: i / 4);
        Assert.Equal((ResultCode.Reject, 1000 - 550 - 50), (await Sow(me, free: 1), await me.Money(MoneyType.Diamond)));
        // The wood bed kept its crop through all twelve sowings, because a sprite was at work
        // there.
        Assert.True((await me.Look()).farm_get_result!.farm_crop_list[0] is { crop_type: CropType.CROP_TYPE_WOOD, crop_level: 1 });
        town.Clock.Advance(DAY);
        // Midnight brings back the free sowing and the low price: 400 diamonds become 350, where
        // the day before took 600.
        Assert.Equal((ResultCode.Success, ResultCode.Success, 350), (await Sow(me, free: 1), await Sow(me, free: 0), await me.Money(MoneyType.Diamond)));
    }

    [Fact]
    public async Task Farm_beds_and_sprites_grow_within_their_limits_and_a_repeat_costs_nothing()
    {
        await using var town = await Town.Open();
        var me = await Settler(town);
        // At the first farm level a bed cannot be improved and bed 4 cannot be cleared yet.
        Assert.Equal((ResultCode.Reject, ResultCode.InvalidParam), (await me.Do(MANURE, ("farm_land_index", 1)), await me.Do(CLEAR, ("farm_land_index", 4))));
        Assert.Equal((ResultCode.Success, ResultCode.Reject), (await me.Do(HIRE), await me.Do(HIRE)));
        // The second request finds the upgrade running and answers with its state, without
        // starting or charging it again.
        for (var i = 0; i < 2; i++) Assert.Equal(FarmUpgradeState.UPGRADING, (await me.Ask<MsgUserFarmInfo>(GROW)).upgrade_state);
        town.Clock.Advance(30);
        Assert.True(await me.FarmRecord() is { farm_level: 2, upgrade_state: FarmUpgradeState.NONE, finish_upgrade_time: 0, elf_count: 3, elf_vacancy: 0 });
        await me.Do(MANURE, ("farm_land_index", 1));
        // Clearing bed 4 again returns the same crop, so the repeat neither sows anew nor costs
        // anything.
        var (cleared, again) = (await me.Ask<MsgUserFarmLandWithCrop>(CLEAR, ("farm_land_index", 4)), await me.Ask<MsgUserFarmLandWithCrop>(CLEAR, ("farm_land_index", 4)));
        Assert.Equal((cleared.land_crop!.crop_type, cleared.land_crop.crop_level), (again.land_crop!.crop_type, again.land_crop.crop_level));
        Assert.Equal([64, 10, 0], await me.Supplies());
        // Entries read bed#level: bed 1 was raised to 2, while beds 2 and 4 stand at 1.
        Assert.Equal("1#2|2#1|4#1", me.Hero.farm_base_info!.farm_land_info);

        await me.Do(GROW); // eight minutes
        // A guild's help takes 60 seconds off, and the advert then covers the rest, so level 3 is
        // reached without moving the clock.
        Assert.True(await me.Act(player => TimedGrowth.Of(player, GuildAccelerateType.FARM_UPGRADE)!.Help(player, 60)));
        Assert.Equal(3, (await me.Ask<MsgUserFarmInfo>(ServerApi.SERVER_API_FARM_UPGRADE_ADVERTISEMENT)).farm_level);
        await me.Do(GROW);
        // The cooldown holds across upgrades: the advert used for level 3 blocks the one for level
        // 4.
        Assert.Equal(ResultCode.AdvertisementInCooldown, await me.Do(ServerApi.SERVER_API_FARM_UPGRADE_ADVERTISEMENT));
        town.Clock.Advance(DAY);
        Assert.Equal((4, ResultCode.FarmResourceNotEnough), ((await me.FarmRecord()).farm_level, await me.Do(GROW)));
    }

    [Fact]
    public async Task Neighbours_are_players_first_then_townsfolk_who_work_and_grow_nothing_rare()
    {
        await using var town = await Town.Open(grown: 7);
        var (me, friend) = (await town.Enter(), await town.Enter("friend"));
        var list = (await Neighbours(me)).neighbor_list;
        // The one other player comes first and townsfolk fill the list up to six; asking again
        // must give the same order.
        Assert.Equal((6, friend.Uid), (list.DistinctBy(x => x.uid).Count(), list[0].uid));
        Assert.Equal(list.Select(x => x.uid), (await Neighbours(me)).neighbor_list.Select(x => x.uid));
        foreach (var folk in list.Skip(1))
        {
            var farm = await me.Ask<MsgUserFarmAllInfo>(ServerApi.SERVER_API_VISIT_OTHER_FARM, ("target_uid", folk.uid));
            // Townsfolk have a fixed power of 40, and all their working sprites are on their own
            // beds.
            Assert.Equal((40, farm.farm_collect_list.Sum(x => x.self_elf_count)), (farm.farm_get_result!.farm_info!.power, farm.working_elf_count));
            Assert.InRange(farm.farm_collect_list.Count, 1, 2);
            Assert.All(folk.land_list, x => Assert.Contains((int)x.crop_type, new[] { 1, 3, 4, 5, 6 }));
        }
        // A player's own farm cannot be visited through this request.
        Assert.Equal(ResultCode.UserNotExist, await me.Do(ServerApi.SERVER_API_VISIT_OTHER_FARM, ("target_uid", me.Uid)));
        const string REFRESH = ServerApi.SERVER_API_FARM_REFRESH_NEIGHBOR_LIST;
        Assert.Equal((ResultCode.Success, ResultCode.FarmNeighborRefreshTimeError), (await me.Do(REFRESH), await me.Do(REFRESH)));
        town.Clock.Advance(300);
        Assert.Equal(ResultCode.Success, await me.Do(REFRESH));
    }

    /// <summary>
    /// Both rows send the same requests at the same times; the open channel alone decides between
    /// two raids and none.
    /// </summary>
    [Theory, InlineData(true, 2), InlineData(false, 0)]
    public async Task Townsfolk_come_twice_a_day_and_only_while_he_plays(bool connected, int raids)
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        // Moves to midnight, so that the count of raids belongs to a fresh day.
        town.Clock.Advance(await me.Act(_ => Period.Today.End - Clock.Now));
        Channel? channel = null;
        // The rounds last 150 times 55 seconds, a little under two hours and twenty minutes.
        for (var minute = 0; minute < 150; minute++)
        {
            // The old channel is closed at the end of the round, after its successor has opened.
            // Without a connection it is null, which using accepts.
            using var before = channel; // never a moment without one: wakes come between the requests
            channel = connected ? await Channel.Open(town, me) : null;
            town.Clock.Advance(55);
            await me.Do(ServerApi.SERVER_API_AUTO_REFRESH_CROP);
        }
        channel?.Dispose();
        // Gives raids under way an hour to end, since the diary is written when a pick is over.
        town.Clock.Advance(3600);
        Assert.Equal(raids, (await me.Ask<MsgUserFarmLogList>(ServerApi.SERVER_API_GET_FARM_LOG)).farm_log_list.Count);
    }
}
