/*
 * Covers what guild members do for each other and for themselves: speeding up growths, daily
 * tasks, the stall, gifts left by deeds, and the separate rewards for sharing. Member prepares a
 * grown guest in the guild, and the small helpers wrap one request or one look into the player
 * each. Limits by day and week are tested by moving the town's clock, so a test first brings it to
 * a suitable point and then counts. Merits and other balances show whether something was really
 * paid, since some repeated requests are answered with success but change nothing.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>Help, tasks, the stall and gifts, for members of the townsfolk's Clover Club.</summary>
public sealed class GuildPerkTests
{
    const int GROWN = 20, CHEST = (int)GuildAccelerateType.BOX_UPGRADE, FREE_WARE = 1, FEED = 2;

    static async Task<Guest> Member(Town town, string passport = "somebody")
    {
        var me = await town.Enter(passport);
        await me.Act(x =>
        {
            x.Open(FunctionType.GUILD);
            Growing.To(x, new(GROWN));
            Guild.All(x);
        });
        return me;
    }

    /// <summary>
    /// Starts the chest growth directly, without its price or conditions; a request for help needs
    /// one that is running.
    /// </summary>
    static Task Grow(Guest me, int seconds) => me.Act(x => TimedGrowth.Of(x, GuildAccelerateType.BOX_UPGRADE)!.Start(x, seconds));

    /// <summary>
    /// Seconds until the growth ends, which is how the tests see what a help or an item took off.
    /// </summary>
    static Task<int> Left(Guest me) => me.Act(x => TimedGrowth.Of(x, GuildAccelerateType.BOX_UPGRADE)!.Finish_Time - Clock.Now);

    static Task<ResultCode> Ask(Guest me) => me.Do(ServerApi.SERVER_API_GUILD_REQUEST_ACCELERATE_EACHOTHER, ("accelerate_type", CHEST));

    static Task<ResultCode> Help(Guest me, string uid, int kind = CHEST) =>
        me.Do(ServerApi.SERVER_API_GUILD_HANDLE_ACCELERATE_EACHOTHER, ("request_uid", uid), ("accelerate_type", kind));

    static Task<List<MsgGuildAccelerateEachother>> Requests(Guest me) => me.Ask<List<MsgGuildAccelerateEachother>>(ServerApi.SERVER_API_GUILD_GET_ACCELERATE_EACHOTHER_INFOS);

    static Task<MsgGuildTaskInfo> Board(Guest me) => me.Ask<MsgGuildTaskInfo>(ServerApi.SERVER_API_GUILD_PULL_TASK_DATA);

    static Task<ResultCode> Claim(Guest me, int id) => me.Do(ServerApi.SERVER_API_GUILD_GET_TASK_REWARD, ("task_id", id));

    static Task<List<MsgGuildWelfare>> Gifts(Guest me) => me.Ask<List<MsgGuildWelfare>>(ServerApi.SERVER_API_GUILD_PULL_WELFARE_DATA);

    /// <summary>
    /// Does fourteen kinds of deed 6000 times each, enough to fulfil whichever five tasks the board
    /// has drawn.
    /// </summary>
    static Task DoEverything(Guest me) => me.Act(x =>
    {
        foreach (var deed in new[] { Deed.OpenChest, Deed.SellPiece, Deed.FightStage, Deed.FightArena, Deed.SummonPartner, Deed.Help, Deed.RaiseWings, Deed.TravelWorld })
            x.Did(deed, 6000);
        foreach (var deed in new[] { Deed.TrainMount, Deed.PolishStone, Deed.RollForTreasure, Deed.HuntBoss, Deed.PickCrop, Deed.PickNeighboursCrop }) x.Did(deed, 6000);
    });

    [Fact]
    public async Task A_help_counts_once_and_the_request_ends_with_its_growth()
    {
        await using var town = await Town.Open(GROWN);
        var (a, b) = (await Member(town), await Member(town, "another"));
        Assert.Equal(ResultCode.GuildAccelerateInvalid, await Ask(a));
        await Grow(a, 1000);
        // Asking again is accepted but must not add a second request to the list.
        Assert.True((await Ask(a)).IsSuccess() && (await Ask(a)).IsSuccess());
        Assert.Single(await Requests(b), x => x.uid == a.Uid);

        var merits = await b.Money(MoneyType.GuildCtr);
        Assert.True((await Help(b, a.Uid)).IsSuccess());
        // The second help is answered with success although it has no effect; nobody can help
        // himself.
        Assert.Equal((true, ResultCode.GuildAccelerateInvalid), ((await Help(b, a.Uid)).IsSuccess(), await Help(a, a.Uid)));
        // One help takes 600 seconds off, 1000 down to 400, and pays 5 merits. A counted second
        // one would show in both figures.
        Assert.Equal((400, merits + 5), (await Left(a), await b.Money(MoneyType.GuildCtr)));

        // Opened before the item is used, because the new finish time is pushed to the other
        // members and b has to hear it.
        using var channel = await Channel.Open(town, b);
        await a.Act(x => TimedGrowth.Of(x, GuildAccelerateType.BOX_UPGRADE)!.HurryByItems(x, 1));
        while ((await channel.Next()).Process != (int)ProcDefination.Guild_Sync_Accelerate_Finsh_Time) { }
        // One item takes off 300 seconds; the nine below therefore more than finish the growth,
        // and its request goes with it.
        Assert.Equal(100, await Left(a));
        await a.Act(x => TimedGrowth.Of(x, GuildAccelerateType.BOX_UPGRADE)!.HurryByItems(x, 9));
        Assert.DoesNotContain(await Requests(b), x => x.uid == a.Uid);
        // A growth of 500 seconds is shorter than one help, so the help itself ends it and removes
        // the request.
        await Grow(a, 500);
        Assert.True((await Ask(a)).IsSuccess() && (await Help(b, a.Uid)).IsSuccess());
        Assert.DoesNotContain(await Requests(b), x => x.uid == a.Uid);
    }

    [Fact]
    public async Task Townsfolk_help_thrice_in_ten_minutes_and_ten_times_in_the_hour()
    {
        await using var town = await Town.Open(GROWN);
        var me = await Member(town);
        // The member himself is not counted among those who can help.
        var folk = await me.Act(x => Guild.Of(x)!.Member_Count - 1);
        await Grow(me, Clock.DAY);
        await Ask(me);
        foreach (var (seconds, least) in new[] { (600, 3), (3000, int.Min(10, folk)) })
        {
            town.Clock.Advance(seconds);
            // Helps arrive as the clock ticks, so it ticks until enough have come, 200 times at
            // most. Ticks must not add seconds, or the exact sum at the end would be off.
            for (var tries = 0; tries < 200 && (await Requests(me)).Single(x => x.uid == me.Uid).progress < least; tries++) town.Clock.Tick();
            Assert.InRange((await Requests(me)).Single(x => x.uid == me.Uid).progress, least, 10);
        }
        // The waiting took 3600 seconds and each help 600: with ten helpers and a day of 86400
        // seconds, 76800 are left.
        Assert.Equal(Clock.DAY - 3600 - int.Min(10, folk) * 600, await Left(me));
    }

    [Fact]
    public async Task Only_four_helps_a_day_are_paid()
    {
        await using var town = await Town.Open(GROWN);
        var me = await Member(town);
        var merits = await me.Money(MoneyType.GuildCtr);
        // Each round meets at least two requests, so six or more helps are given, but only four
        // times 5 merits are paid. The 75 minutes between rounds let new requests appear.
        for (var round = 0; round < 3; round++, town.Clock.Advance(75 * 60))
        {
            var requests = await Requests(me);
            Assert.InRange(requests.Count, 2, 3);
            foreach (var request in requests) Assert.True((await Help(me, request.uid, (int)request.accelerate_type)).IsSuccess());
        }
        Assert.Equal(merits + 20, await me.Money(MoneyType.GuildCtr));
    }

    [Fact]
    public async Task Claimed_tasks_give_way_next_day_and_the_week_pays_ten_and_what_was_bought()
    {
        await using var town = await Town.Open(GROWN);
        var me = await Member(town);
        // Goes to the turn of the week, so that both days and the following one count towards the
        // same fresh week.
        town.Clock.Advance(await me.Act(_ => Period.Week.End - Clock.Now));
        for (var day = 0; day < 2; day++, town.Clock.Advance(Clock.DAY))
        {
            var tasks = (await Board(me)).tasks;
            Assert.Equal((5, 0), (tasks.DistinctBy(x => x.guild_task_id).Count(), tasks.Sum(x => x.current_progress + x.is_rewarded)));
            Assert.False((await Claim(me, tasks[0].guild_task_id)).IsSuccess());
            await DoEverything(me);
            // The first task is claimed twice. The second claim succeeds too, but must not count,
            // or the week would show more than ten.
            foreach (var task in tasks.Append(tasks[0])) Assert.True((await Claim(me, task.guild_task_id)).IsSuccess());
        }
        var board = await Board(me);
        await DoEverything(me);
        Assert.Equal((10, ResultCode.Reject), (board.base_info!.week_reward_times, await Claim(me, board.tasks[0].guild_task_id)));
        // Seven more claims can be bought; another four, eleven in all, are refused.
        Assert.True((await me.Do(ServerApi.SERVER_API_GUILD_BUY_TASK_REWARD_TIMES, ("times", 7))).IsSuccess());
        Assert.Equal(ResultCode.Reject, await me.Do(ServerApi.SERVER_API_GUILD_BUY_TASK_REWARD_TIMES, ("times", 4)));
        Assert.True((await Claim(me, board.tasks[0].guild_task_id)).IsSuccess());

        town.Clock.Advance(7 * Clock.DAY);
        // The new week starts at ten again, so bought claims left unused do not carry over.
        Assert.Equal((10, 0), ((await Board(me)).base_info!.week_sum_times, (await Board(me)).base_info!.week_reward_times));
    }

    [Fact]
    public async Task The_stall_sells_what_is_on_display_once_and_its_free_ware_only_daily()
    {
        await using var town = await Town.Open(GROWN);
        var me = await Member(town);
        var shop = await me.Ask<MsgGuildShop>(ServerApi.SERVER_API_GUILD_PULL_SHOP_DATA, ("pack_cfg", 1));
        var shown = shop.base_info!.shop_items.Split('|').Select(int.Parse).ToList();
        Assert.Equal((30, 11), (shop.shop_cfgs.Count, shown.Distinct().Count()));
        Assert.Equal(ResultCode.Reject, await me.Do(ServerApi.SERVER_API_GUILD_BUY_SHOP_ITEM, ("item_id", shop.shop_cfgs.First(x => !shown.Contains(x.id)).id)));
        var merits = await me.Money(MoneyType.GuildCtr);
        // The answers are ignored because the balance tells: the second feed is not sold, so 50
        // merits are paid once and the free ware costs nothing.
        foreach (var id in new[] { FREE_WARE, FEED, FEED }) await me.Do(ServerApi.SERVER_API_GUILD_BUY_SHOP_ITEM, ("item_id", id));
        Assert.Equal(merits - 50, await me.Money(MoneyType.GuildCtr));
        // A bought refresh makes the feed available again but keeps ware 1 marked, so the free
        // ware cannot be had twice this way.
        Assert.Equal("1", (await me.Ask<MsgGuildShopBaseInfo>(ServerApi.SERVER_API_GUILD_BUY_REFRESH_SHOP)).bought_items);

        // Two seconds before the day's end the check already offers the free ware again.
        town.Clock.Advance(await me.Act(_ => Period.Today.End - Clock.Now - 2));
        Assert.Equal(1, (await me.Ask<MsgGuildShopBaseInfo>(ServerApi.SERVER_API_GUILD_CHECK_REFRESH_SHOP)).can_buy_shop_free_product);
    }

    [Fact]
    public async Task A_member_leaves_three_gifts_a_day_at_most_and_each_is_taken_once()
    {
        await using var town = await Town.Open(GROWN);
        var (a, b) = (await Member(town), await Member(town, "another"));
        // Three days fill the list with 20 gifts; the members' own come behind them, which is why
        // the new ones are found after skipping 20.
        town.Clock.Advance(3 * Clock.DAY);
        Assert.Equal(20, (await Gifts(b)).Count);
        await a.Act(x => x.Did(Deed.PassStage, 2));
        Assert.Equal(20, (await Gifts(b)).Count);
        foreach (var deed in new[] { Deed.PassStage, Deed.PassStage, Deed.WinTrip, Deed.ChangeMount, Deed.RaisePartnerStar }) await a.Act(x => x.Did(deed));
        // Five deeds were done, but just three gifts are added.
        Assert.Equal([5, 6, 13], (await Gifts(b)).Skip(20).Select(x => x.welfare_id));

        Assert.Equal(ResultCode.Reject, await b.Do(ServerApi.SERVER_API_GUILD_GET_WELFARE_REWARD, ("index", (await Gifts(b))[0].index)));
        // Of the 23 gifts listed, 13 are paid in one go; the oldest was refused on its own just
        // before.
        Assert.Equal(13, (await b.Ask<List<MsgGuildWelfare>>(ServerApi.SERVER_API_GUILD_ONE_KEY_GET_WELFARE_REWARD)).Count);
        var speed_ups = await b.Money(MoneyType.Accelerated);
        await b.Do(ServerApi.SERVER_API_GUILD_ONE_KEY_GET_WELFARE_REWARD);
        await b.Do(ServerApi.SERVER_API_GUILD_GET_WELFARE_REWARD, ("index", (await Gifts(b))[^1].index));
        // Neither a second sweep nor taking the last gift singly may pay again.
        Assert.Equal(speed_ups, await b.Money(MoneyType.Accelerated));
        // What b has taken stays untaken for a, so the mark is kept for each member.
        Assert.DoesNotContain(await Gifts(a), x => x.is_rewarded);
    }

    [Fact]
    public async Task Sharing_pays_daily_and_linking_and_praise_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        string[] paths = [ServerApi.SERVER_API_SOCIAL_GET_BIND_REWARD, ServerApi.SERVER_API_SOCIAL_GET_DAILY_SHARE_REWARD, ServerApi.SERVER_API_SOCIAL_GET_PRAISE_REWARD];
        foreach (var path in paths) Assert.True((await me.Do(path)).IsSuccess());
        Assert.Equal(ResultCode.SocialDailyShareRewarded, await me.Do(paths[1]));
        town.Clock.Advance(Clock.DAY);
        // After a day only the sharing reward, the second path, is open again; the other two stay
        // spent.
        Assert.Equal((ResultCode.SocialBindRewarded, true, ResultCode.SocialPraiseRewarded), (await me.Do(paths[0]), (await me.Do(paths[1])).IsSuccess(), await me.Do(paths[2])));
    }
}
