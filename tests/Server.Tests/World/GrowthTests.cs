/*
 * Tests timed growth, weighted draws and the opening of functions with small helpers of its own.
 * Study is a growth that only counts its ends, and Listener counts growth ends and openings in the
 * player's state, where the tests read them back. Time passes only as the tests advance the town's
 * clock, so finishing times can be checked to the second.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Server.Tests;

/// <summary>What the chest's own tests leave of timed growth, draws and functions.</summary>
public class GrowthTests
{
    sealed class Study : TimedGrowth
    {
        public int Steps { get; set; }

        /// <summary>
        /// With no wake, the growth stays unfinished after its time until Settle is called.
        /// </summary>
        protected override string? Wake => null;

        protected override void Finish(Player owner) => Steps++;

        protected override void Tell(Player owner)
        {
        }
    }

    static class Listener
    {
        public sealed class Noticed
        {
            public int Ends { get; set; }
            public int Openings { get; set; }
        }

        /// <summary>
        /// Takes any TimedGrowth and counts a change only when the growth has stopped running, so a
        /// mere shortening adds nothing.
        /// </summary>
        [AtGrowthChange]
        static void End(Player player, TimedGrowth growth) => player.State<Noticed>().Ends += growth.IsRunning ? 0 : 1;

        [AtOpening(FunctionType.CHEST_DELEGATE)]
        static void Open(Player player) => player.State<Noticed>().Openings++;

        /// <summary>
        /// The body is empty, so the result code depends on the needed function alone.
        /// </summary>
        [Answers(ServerApi.SERVER_API_DEV_RETURN_VOID, Needs = FunctionType.CHEST_DELEGATE)]
        static void Guarded()
        {
        }
    }

    [Fact]
    public async Task Another_s_help_shortens_the_chest_and_its_owner_hears_of_it()
    {
        await using var town = await Town.Open(grown: 1 / 96.0); // the next level takes 1,200 seconds
        var (me, friend) = (await town.Enter(), await town.Enter("friend"));
        Assert.False(await Help());
        for (var i = 0; i < 3; i++) await me.Do(ServerApi.SERVER_API_CHEST_STAR_UP);
        var begun = await me.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_LEVEL_UP);
        me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        // 1,200 seconds less 600 leaves 600, and the second help ends the growth. The third finds
        // nothing running and returns false, as did the help before the start.
        Assert.Equal((true, true, false), (await Help(), await Help(), await Help()));
        // Pushes are read in order: the first chest update shows the time shortened by 600, the
        // next one the new level.
        Assert.Equal(begun.level_up_finish_time - 600, (await Told()).level_up_finish_time);
        Assert.Equal((6, 1), ((await Told()).chest_level, await me.Act(x => x.State<Listener.Noticed>().Ends)));

        // The friend acts, but the chest's owner is the one handed to Help.
        Task<bool> Help() => friend.Act(x => TimedGrowth.Of(People.Named(x, me.Uid), GuildAccelerateType.BOX_UPGRADE)!.Help(People.Named(x, me.Uid), 600));

        // Drops pushes of other kinds, and each call uses up one chest update.
        async Task<MsgUserChest> Told()
        {
            while (true)
                if (await channel.Next() is { Process: (int)ProcDefination.UserChestLevel } push) return push.Read<MsgUserChest>();
        }
    }

    [Fact]
    public async Task A_growth_without_a_wake_ends_only_when_its_owner_asks()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Act(x => x.State<Study>().Start(x, 500));
        await me.Act(x => x.State<Study>().Help(x, 600));
        town.Clock.Advance(1000);
        // Help of 600 exceeds the 500 needed and 1,000 seconds have passed, yet Steps stays 0
        // until Ask settles the growth.
        Assert.Equal((0, 1), (await me.Act(x => x.State<Study>().Steps), await Ask()));
        await me.Act(x => x.State<Study>().Start(x, 500));
        town.Clock.Advance(497);
        // Three seconds are left, one more than the tolerance, so nothing ends.
        Assert.Equal(1, await Ask());
        town.Clock.Advance(1); // his clock may be two seconds ahead
        // The second Ask shows that settling again does not finish the growth twice.
        Assert.Equal((2, 2), (await Ask(), await Ask()));

        Task<int> Ask() => me.Act(x =>
        {
            x.State<Study>().Settle(x);
            return x.State<Study>().Steps;
        });
    }

    [Fact]
    public async Task Draws_follow_their_weights_and_bad_luck_ends_with_the_tenth()
    {
        await using var town = await Town.Open();
        var weights = new Dictionary<char, int> { ['a'] = 75, ['b'] = 24, ['-'] = 0, ['!'] = 1 };
        // One Guarantee serves all the draws, since it has to carry the run of misses from one to
        // the next.
        var luck = new Guarantee();
        var drawn = await (await town.Enter()).Act(_ =>
            string.Concat(Enumerable.Range(0, 5000).Select(_ => luck.Draw(weights.Keys, x => weights[x], x => x == '!', within: 10))));
        // The pieces between the prizes are the runs of misses. Nine is the longest possible
        // because the tenth draw is forced, and with a weight of 1 in 100 such runs are common.
        Assert.Equal(9, drawn.Split('!').Max(x => x.Length));
        // The last piece is left out because the end of the draws may have cut it short. A shorter
        // run proves that the prize also comes by chance.
        Assert.Contains(drawn.Split('!')[..^1], x => x.Length < 9);
        Assert.DoesNotContain('-', drawn);
        // The weights give 75 / 24 = 3.125, and forced prizes do not shift that ratio.
        Assert.InRange(drawn.Count(x => x == 'a') / (double)drawn.Count(x => x == 'b'), 2.8, 3.5);
    }

    [Fact]
    public async Task A_closed_function_refuses_and_its_opening_is_heard_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal(ResultCode.FuncLock, await me.Do(ServerApi.SERVER_API_DEV_RETURN_VOID));
        // These gifts open the function. Several gifts and a new entry give the opening chances to
        // be announced again, but the count must stay 1.
        for (var i = 0; i < 3; i++) await me.Act(x => x.GiveSilently("2#0#500"));
        Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_DEV_RETURN_VOID));
        Assert.Equal(1, await (await town.Enter()).Act(x => x.State<Listener.Noticed>().Openings));
    }
}
