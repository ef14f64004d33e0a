/*
 * Plays the mounts through the server's requests: training, advancing, unlocking and riding, from
 * the closed function to the top level. Most tests start from Rider, which opens the function and
 * leaves a known purse, then compare result codes with what Pull, the deeds or the player's view
 * show afterwards. Training gains vary, so the tests add up what the server reports or accept a
 * range.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ResultCode;

namespace Server.Tests;

public sealed class MountTests
{
    const string TRAIN = ServerApi.SERVER_API_MOUNT_TRAIN, A_LEVEL = ServerApi.SERVER_API_MOUNT_ONE_KEY_TRAIN, ADVANCE = ServerApi.SERVER_API_MOUNT_ADVANCE;
    const string UNLOCK = ServerApi.SERVER_API_MOUNT_UNLOCK, RIDE = ServerApi.SERVER_API_MOUNT_RIDE;
    const int PONY = 1, GOOSE = 2, CARP = 6;

    /// <summary>
    /// The diamonds are spent before the things are given, so what a test hands over in diamonds is
    /// all there is. Things are written kind#id#count and joined by a bar.
    /// </summary>
    static async Task<Guest> Rider(Town town, string things = "")
    {
        var me = await town.Enter();
        await me.Act(player =>
        {
            player.Open(FunctionType.MOUNT);
            player.Spend(MoneyType.Diamond, player.Money(MoneyType.Diamond));
            player.GiveSilently(things);
        });
        return me;
    }

    static Task<MsgMountAndInfo> Pull(Guest me) => me.Ask<MsgMountAndInfo>(ServerApi.SERVER_API_MOUNT_BASE_INFO);

    static Task<ResultCode> Do(Guest me, string path, int mount) => me.Do(path, ("mount_id", mount));

    [Fact]
    public async Task Before_the_opening_only_the_pull_answers()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var stable = await Pull(me);
        Assert.True(stable.mount is { level: 1, stage: 1, ride_id: PONY });
        // The pony alone, first of the eight, is in state 3 because it is the one ridden.
        Assert.Equal([3, 1, 1, 1, 1, 1, 1, 1], stable.mount_infos!.mount_info_list.Select(x => (int)x.state));
        foreach (var path in new[] { TRAIN, A_LEVEL, ADVANCE, UNLOCK, RIDE }) Assert.Equal(FuncLock, await Do(me, path, PONY));
        // The pony is there from the start but adds no attack while the function is closed.
        Assert.Equal(0, await me.Act(player => Strength.Of(player).ShareOf(PropertyAddSystem.Mount)[GameProperty.ATTACK]));
    }

    [Fact]
    public async Task Training_carries_over_stops_at_each_cap_and_ends_at_the_top()
    {
        await using var town = await Town.Open();
        var me = await Rider(town, "1#23#100000");
        var (gains, carried) = (new List<int>(), 0);
        for (var level = 2; level <= 150; level++)
        {
            var result = await me.Ask<MsgMountAndOneKeyTrainResult>(A_LEVEL);
            gains.AddRange(result.add_progresses);
            // A level takes 100 progress and the rest is carried: gains of 120 from nothing leave
            // 20, so the next level needs 80. At each tenth level the rest is dropped.
            carried = level % 10 == 0 ? 0 : carried + result.add_progresses.Sum() - 100;
            Assert.Equal((level, carried), (result.mount!.level, result.mount.progress));
            // Levels 10 to 140 in tens are caps that need an advance. 150 is the end and is
            // checked after the loop.
            if (level % 10 != 0 || level == 150) continue;
            // The left call runs first: training is blocked by the cap, then the advance by the
            // lack of horns.
            Assert.Equal((MountUpgradeNeedAdvance, MountAdvanceResourceNotEnough), (await me.Do(TRAIN), await me.Do(ADVANCE)));
            // Twice the level in horns, 20 at level 10 and 280 at 140. One advance uses up the
            // cap, so the second is refused for that and not for its price.
            await me.Act(player => player.GiveSilently([Thing.Of(MoneyType.Horn, 2 * level)]));
            Assert.Equal((Success, MountCannotAdvance), (await me.Do(ADVANCE), await me.Do(ADVANCE)));
        }
        Assert.Equal((MountMaxLevel, MountCannotAdvance), (await me.Do(TRAIN), await me.Do(ADVANCE)));
        // The gains must be these three alone, with 10 the most frequent and 50 the rarest. Their
        // number equals the trainings counted, so refused calls count for nothing.
        Assert.Equal([10, 20, 50], gains.CountBy(x => x).OrderByDescending(x => x.Value).Select(x => x.Key));
        Assert.Equal(gains.Count, await me.Act(player => player.Deeds.Total(Deed.TrainMount)));
    }

    [Fact]
    public async Task The_opening_gift_lasts_for_the_third_level_and_then_the_feed_ends()
    {
        await using var town = await Town.Open();
        var me = await Rider(town);
        // Ends only because the gift is finite. The level has a lower bound and no exact value, as
        // the gains differ from run to run.
        var code = Success;
        while (code == Success) code = await me.Do(A_LEVEL);
        Assert.Equal((MountTrainResourceNotEnough, true), (code, (await Pull(me)).mount!.level >= 3));
    }

    [Fact]
    public async Task A_mount_comes_for_its_condition_and_price_or_as_a_gift()
    {
        await using var town = await Town.Open();
        var me = await Rider(town, "1#23#1000");
        // In order: no such mount, one he has, two whose condition is not met, riding nothing,
        // riding one he lacks.
        Assert.Equal(
            [MountNotExist, MountUnLocked, MountCanNotUnLock, MountCanNotUnLock, MountNotExist, MountLock],
            [await Do(me, UNLOCK, 99), await Do(me, UNLOCK, PONY), await Do(me, UNLOCK, GOOSE), await Do(me, UNLOCK, CARP), await Do(me, RIDE, 0), await Do(me, RIDE, GOOSE)]);
        // Level 10 meets the goose's condition, so only the price is missing next.
        for (var level = 2; level <= 10; level++) await me.Do(A_LEVEL);
        Assert.Equal(MountUnlockResourceNotEnough, await Do(me, UNLOCK, GOOSE));

        // The second carp must not count as another mount: with pony and goose unlock_num is 3
        // below.
        await me.Act(player => player.GiveSilently($"1#2#250|10#{CARP}#1|10#{CARP}#1"));
        // The goose costs 100 of the 250 diamonds, and the refused repeat takes none.
        Assert.Equal((Success, MountUnLocked, 150), (await Do(me, UNLOCK, GOOSE), await Do(me, UNLOCK, GOOSE), await me.Money(MoneyType.Diamond)));
        // Riding the same mount again succeeds but is no change, hence the single ChangeMount
        // below.
        Assert.Equal((Success, Success), (await Do(me, RIDE, CARP), await Do(me, RIDE, CARP)));
        await town.Restart();
        me = await town.Enter();
        Assert.True(await me.Act(player => People.View(player).mount_data) is { level: 10, ride_id: CARP, unlock_num: 3, provider: { crit: 30, dodge: 60, suck_blood: 180 } });
        Assert.Equal(1, await me.Act(player => player.Deeds.Total(Deed.ChangeMount)));
    }

    /// <summary>
    /// Both bounds matter: too low means income left unspent, too high means more spent than such a
    /// hero could have.
    /// </summary>
    [Theory]
    [InlineData(7, 30, 42, 20, 30)]
    [InlineData(30, 75, 90, 50, 60)]
    public async Task A_grown_hero_has_spent_his_income(int days, int least_step, int most_step, int least_level, int most_level)
    {
        await using var town = await Town.Open(grown: days);
        var me = await town.Enter();
        Assert.InRange(await me.Act(player => player.Deeds.Total(Deed.WingsLevel)), least_step, most_step);
        Assert.InRange((await Pull(me)).mount!.level, least_level, most_level);
    }
}
