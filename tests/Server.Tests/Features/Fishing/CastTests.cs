/*
 * Drives the ordinary fishing feature through its server requests and checks that early, repeated
 * and refused requests neither charge nor pay twice. Tests that need a player open a town of their
 * own, get a levelled player from Angler, and then send requests through Cast, Stop, Fetch or Do.
 * Act reaches straight into the player's state where requests would be slow or random, as Hang
 * does to put a chosen fish on the hook. Order matters: a cast precedes its stop, and a landed
 * fish must leave the hook before the next cast. Waiting is done by advancing the town's clock.
 */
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

public sealed class CastTests
{
    /// <summary>
    /// The fish and bait ids refer to rows of the game's tables, so editing those rows can break
    /// expectations below. RED is an int because requests carry the colour as a number.
    /// </summary>
    const int MINNOW = 101, PERCH = 104, HONEYKOI = 108, PIKE = 207, WORM = 1, RED = (int)CursorColorType.Red;

    /// <summary>
    /// Grants what the player still needs for the level plus the extra things, then opens FISH
    /// directly, which skips the unlocking conditions that have their own test. With no extra
    /// things the list ends in a bare bar, so the server has to tolerate an empty last entry.
    /// </summary>
    static async Task<Guest> Angler(Town town, string things = "", int level = 40)
    {
        var me = await town.Enter();
        await Give(me, $"{await me.Act(player => LevelCost.UpTo(player, level))}|{things}");
        await me.Act(player => player.Open(FunctionType.FISH));
        return me;
    }

    /// <summary>
    /// Things are written as type#id#count and joined by bars: 16#3#1 is one bait with id 3.
    /// </summary>
    static Task Give(Guest me, string things) => me.Do(SERVER_API_DEV_TEST_ADD_THING, ("things", things), ("reason", ReasonId.GM));

    static Task<MsgUserFishMain> Fetch(Guest me) => me.Ask<MsgUserFishMain>(SERVER_API_FISH_FETCH_DATA);

    static async Task<int> Power(Guest me) => (await Fetch(me)).fish_info!.power;

    static Task<MsgUserFishStartResult> Cast(Guest me, int pool = 1) => me.Ask<MsgUserFishStartResult>(SERVER_API_FISH_START, ("pool_id", pool));

    static Task<MsgUserFishOverResult> Stop(Guest me, int colour = RED) => me.Ask<MsgUserFishOverResult>(SERVER_API_FISH_OVER, ("cursor_id", colour));

    /// <summary>
    /// Replaces the whole line on the server, so no power, bait or luck is spent and whatever hung
    /// there before is lost. The price is fixed at 7, which lets the pool test work out its sales
    /// total in advance.
    /// </summary>
    static Task Hang(Guest me, int fish, float percent = 0.5f) => me.Act(player =>
    {
        player.State<AnglerState>().Line = new() { State = FishHookState.FISH_FINISH, Pool = 1, Fish = fish, Percent = percent, Price = 7 };
    });

    /// <summary>
    /// Splits the task list into rows of numbers: cell 0 is the task id, cell 1 the progress, cell
    /// 2 whether it was rewarded. A fresh task therefore reads [id, 0, 0].
    /// </summary>
    static async Task<List<int[]>> Tasks(Guest me) => Cells.Entries((await Fetch(me)).fish_task!.task_list);

    /// <summary>
    /// Completes a task without claiming it. It takes the first fish the task accepts and commits
    /// it as often as the task demands; a new one is hung in every round because a commit uses up
    /// the fish on the hook.
    /// </summary>
    static async Task Finish(Guest me, int task)
    {
        var row = FishTaskRow.Find(task)!;
        for (var i = 0; i < row.Count; i++)
        {
            await Hang(me, FishRow.All.First(row.Wants).id);
            await me.Do(SERVER_API_FISH_COMMIT_HOOK_FISH);
        }
    }

    [Fact]
    public async Task Before_the_opening_only_fetches_answer()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var data = await Fetch(me);
        Assert.All(new object?[] { data.hook_info, data.fish_tank?.fish_tank, data.fish_task, data.fish_weather, data.fish_record, data.fish_card }, Assert.NotNull);
        // Pool 101 is listed from the start, yet the tests below show that an ordinary cast there
        // and a switch to it are both refused.
        Assert.Equal(("1#101", 5), (data.fish_info!.pool_list, data.fish_opr_list.Count));
        Assert.Equal(4, (await me.Ask<MsgUserFishEquipResult>(SERVER_API_FISH_FETCH_EQUIP_DATA)).equip_list.Count);
        foreach (var path in new[] { SERVER_API_FISH_START, SERVER_API_AUTO_FISH, SERVER_API_FISH_UPGRADE_EQUIP, SERVER_API_FISH_REFRESH_WEATHER })
            Assert.Equal(FuncLock, await me.Do(path));

        // The same town now gets a player with FISH open, whose starting stock of 30 power, 1400
        // shells and 60 pearls is the base for the sums in later tests.
        me = await Angler(town);
        Assert.Equal((30, 1400, 60), (await Power(me), await me.Money(MoneyType.FishShell), await me.Money(MoneyType.FishPearl)));
        Assert.True(((FishReddotType)(await Fetch(me)).fish_reddot).HasFlag(FishReddotType.EQUIP));
    }

    /// <summary>
    /// Two conditions must meet: level 40 alone leaves FISH shut, and it is found open once HOME is
    /// open and level 41 is reached. The second grant is computed afresh, so it covers only the
    /// step from 40 to 41.
    /// </summary>
    [Fact]
    public async Task The_water_waits_for_level_40_and_for_the_page_that_leads_there()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await Give(me, await me.Act(player => LevelCost.UpTo(player, 40)));
        Assert.False(await me.Act(player => player.Has(FunctionType.FISH)));
        await me.Act(player => player.Open(FunctionType.HOME));
        await Give(me, await me.Act(player => LevelCost.UpTo(player, 41)));
        Assert.True(await me.Act(player => player.Has(FunctionType.FISH)));
    }

    /// <summary>
    /// Clients may resend a request when an answer is lost, so a repeated cast, stop or sale must
    /// return the first outcome instead of acting again. The refused requests in between must leave
    /// no trace either.
    /// </summary>
    [Fact]
    public async Task Every_step_asked_twice_is_one_power_one_fish_and_one_price()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        await me.Do(SERVER_API_FISH_CHANGE_BAIT, ("bait_id", WORM));
        // A stop without a cast before it is an error state inside a normal answer, not a result
        // code.
        Assert.Equal(FishOverState.POWER_HOOK_STATE_ERROR, (await Stop(me)).state);
        Assert.Equal(FishStartState.POOL_NOT_UNLOCK, (await Cast(me, 101)).state);
        await Cast(me);
        var again = await Cast(me);
        // Two casts cost one power (30 to 29) and one worm (10 to 9). The fish id is still 0
        // because the catch is not shown until the line is stopped.
        Assert.Equal((FishStartState.SUCC, 29, 9, 0), (again.state, again.fish_info!.power, again.bait_info!.count, again.fish_hook!.fish_id));
        Assert.Equal(InvalidParam, await me.Do(SERVER_API_FISH_OVER, ("cursor_id", 6)));

        // The second stop names another colour on purpose: it must not roll again, so weight,
        // new-fish flag and book count stay those of the first.
        var (first, second) = (await Stop(me), await Stop(me, 1));
        Assert.Equal((first.fish_hook!.weight, true, 1), (second.fish_hook!.weight, second.is_new_fish, second.fish_book!.gain_num));
        Assert.Equal("2#1|3#1|4#1", second.fish_opr!.opr_record);
        // The landed fish still occupies the hook, which blocks a new cast until it is dealt with.
        Assert.Equal(FishStartState.POWER_HOOK_STATE_ERROR, (await Cast(me)).state);

        // The restart shows that the hooked fish is saved with the player. Selling it twice
        // afterwards pays its price once, and the two early casts count as a single deed.
        await town.Restart();
        await me.Do(SERVER_API_FISH_SELL_HOOK_FISH);
        var sold = await me.Ask<MsgUserFishSellHook>(SERVER_API_FISH_SELL_HOOK_FISH);
        Assert.Equal((first.fish_hook.price, 1400 + first.fish_hook.price), (sold.fish_record!.sell_fish_gain_shell, await me.Money(MoneyType.FishShell)));
        Assert.Equal(1, await me.Act(player => player.Deeds.Total(Deed.Cast)));
    }

    /// <summary>
    /// Calls Bite.Decide directly 20,000 times for each colour and compares the shares with the
    /// expected odds. The no-bite share is taken of all casts, the escape share only of hooked
    /// fish: for Green about 3,360 casts bring no bite, and 0.145 of the remaining 16,640 escape.
    /// The statistical error of such a share is at most about 0.0035, so the tolerance of 0.02
    /// leaves ample room for chance.
    /// </summary>
    [Theory]
    [InlineData(CursorColorType.Under_Green, 0.385, 0.18, 4, 0.205)]
    [InlineData(CursorColorType.Green, 0.168, 0.145, 5, 0.255)]
    [InlineData(CursorColorType.Red, 0, 0.037, 6, 0.405)]
    public async Task A_better_stop_brings_more_and_better_fish(CursorColorType stop, double no_bite, double escapes, int best, double lightest)
    {
        await using var town = await Town.Open();
        // ToLookup runs the draws at once, while still inside Act, and answers with an empty group
        // for a missing result. That matters for Red, where no cast may end as NOT_HOOK.
        var lines = await (await Angler(town)).Act(player => Enumerable.Range(0, 20_000).Select(_ =>
        {
            var line = new FishingLine { Pool = 1 };
            Bite.Decide(player, line, stop, new Forecast());
            return line;
        }).ToLookup(x => x.Result));
        var (caught, escaped) = (lines[FishResultState.SUCC].ToList(), lines[FishResultState.SHAKE_OFF].ToList());
        Assert.Equal(no_bite, lines[FishResultState.NOT_HOOK].Count() / 20_000.0, 0.02);
        Assert.Equal(escapes, escaped.Count / (double)(escaped.Count + caught.Count), 0.02);
        Assert.Equal(best, caught.Max(x => FishRow.Find(x.Fish)!.quality));
        Assert.Equal(lightest, caught.Min(x => x.Percent), 0.005);
        // An escaped fish keeps its id so that it can be named to the player, but the line's state
        // is NONE, so nothing is left to sell.
        Assert.All(escaped, x => Assert.True(x is { State: FishHookState.NONE, Fish: > 0 }));
    }

    /// <summary>
    /// Stops on the colour Other and still expects three catches, which shows that the first casts
    /// are guaranteed. Selling after each one frees the hook.
    /// </summary>
    [Fact]
    public async Task The_first_three_casts_land_and_the_eightieth_catch_is_the_rarest()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        // With 77 misses stored, the first two catches raise the count to 78 and 79 and the third
        // is the eightieth, so HONEYKOI must appear at index 2. The counter then returns to 0.
        await me.Act(player => { player.State<AnglerState>().SpotAt(1).Misses = 77; });
        var caught = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            await Cast(me);
            var result = await Stop(me, (int)CursorColorType.Other);
            Assert.Equal(FishResultState.SUCC, result.result_state);
            caught.Add(result.fish_hook!.fish_id);
            await me.Do(SERVER_API_FISH_SELL_HOOK_FISH);
        }
        Assert.Equal(2, caught.IndexOf(HONEYKOI));
        Assert.Equal((0, 1L), await me.Act(player => (player.State<AnglerState>().SpotAt(1).Misses, player.Deeds.Total(Deed.CatchFiveStarFish))));
    }

    /// <summary>
    /// Walks the clock through all the ways power rises. A point takes 1800 seconds, a new day
    /// fills it up, and a gift may lift it above the cap, where it stays.
    /// </summary>
    [Fact]
    public async Task Power_comes_back_by_the_half_hour_is_filled_at_midnight_and_soup_exceeds_the_cap()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        // Starting a minute after midnight keeps the next hour and a half inside one day, so the
        // midnight refill can't disturb the count.
        town.Clock.Advance(await me.Act(_ => Period.Today.End - Clock.Now) + 60);
        await me.Act(player => { while (FishingPower.UseOne(player)) { } });
        Assert.Equal(FishStartState.POWER_NOT_ENOUGH, (await Cast(me)).state);
        // 5380 seconds hold two full half hours and stop 20 seconds short of the third, so the
        // power is 2.
        town.Clock.Advance(2 * 1800 + 1780);
        Assert.Equal(2, await Power(me));

        using var channel = await Channel.Open(town, me);
        await channel.Next();
        // These 25 seconds pass the 5400 mark. The third point must reach the client by push
        // without a request, and since other packets may arrive first, the loop reads on until one
        // reports power 3.
        town.Clock.Advance(25);
        for (var is_told = false; !is_told;)
            is_told = await channel.Next() is { Process: (int)ProcDefination.UserDataSync } packet && packet.Records.Exists(x => x is MsgUserFishInfo { power: 3 });

        // After this day the power is full at 30 and the gift makes it 40. The second day must
        // neither cut it back to 30 nor add to it.
        town.Clock.Advance(Clock.DAY);
        await Give(me, "19#0#10");
        town.Clock.Advance(Clock.DAY);
        Assert.Equal(40, await Power(me));
    }

    /// <summary>
    /// Automatic fishing needs the monthly card, and a bait can be chosen only if the player owns
    /// one.
    /// </summary>
    [Fact]
    public async Task The_rod_fishes_alone_only_with_a_card_and_goes_on_with_bread()
    {
        await using var town = await Town.Open();
        var me = await Angler(town, "16#3#1");
        Assert.Equal(FishCanNotAutoFishing, await me.Do(SERVER_API_AUTO_FISH, ("pool_id", 1)));
        Assert.Equal(FishBaitNotEnough, await me.Do(SERVER_API_FISH_CHANGE_BAIT, ("bait_id", 2)));
        await me.Do(SERVER_API_FISH_CHANGE_BAIT, ("bait_id", 3));
        await me.Act(player => player.GiveSilently([new Thing(ThingType.CARD_COMMON, (int)UserCardType.FISH_MONTHLY, 1)]));
        // This manual cast is left unfinished, and the automatic run must complete it instead of
        // paying again: the power ends at 29, not 28. It used the only bait 3, so its count is 0
        // and the chosen bait falls back to id 0.
        await Cast(me);
        var result = await me.Ask<MsgUserAutoFishResult>(SERVER_API_AUTO_FISH, ("pool_id", 1));
        Assert.Equal((FishResultState.SUCC, 29, 0), (result.result_state, result.fish_info!.power, result.fish_info.bait_id));
        Assert.Equal((3, 0), (result.bait_info!.id, result.bait_info.count));
    }

    /// <summary>
    /// Keeping puts the hooked fish in the tank, where it adds to strength. Replacing works only if
    /// the same kind already lives there, and keeping a second of that kind is refused.
    /// </summary>
    [Fact]
    public async Task A_kept_fish_strengthens_and_a_refused_one_stays_on_the_hook()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        await Hang(me, PERCH);
        Assert.Equal(FishNotExist, await me.Do(SERVER_API_FISH_REPLACE_FISH));
        await me.Do(SERVER_API_FISH_BREED_HOOK_FISH);
        // The repeated request answers with the fish already kept, although the hook is empty by
        // now.
        Assert.Equal(400, (await me.Ask<MsgUserFish>(SERVER_API_FISH_BREED_HOOK_FISH)).weight);

        await Hang(me, PERCH, 1);
        Assert.Equal(FishTankHaveFish, await me.Do(SERVER_API_FISH_BREED_HOOK_FISH));
        await me.Do(SERVER_API_FISH_REPLACE_FISH);
        await me.Do(SERVER_API_FISH_REPLACE_FISH);
        // Two replace requests bring 30 shells in total, unlike the price of 7 on the hook, so the
        // repeat neither pays again nor fails.
        Assert.Equal((1430, 26), (await me.Money(MoneyType.FishShell), await me.Act(x => Strength.Of(x).ShareOf(PropertyAddSystem.Fish)[GameProperty.ATTACK])));

        // PERCH already takes one place, so three more fish fill the tank at four. The fifth is
        // refused and must still be on the hook afterwards.
        foreach (var (fish, answer) in new[] { (101, Success), (102, Success), (103, Success), (105, FishTankIsFull) })
        {
            await Hang(me, fish);
            Assert.Equal(answer, await me.Do(SERVER_API_FISH_BREED_HOOK_FISH));
        }
        Assert.Equal(105, (await Fetch(me)).hook_info!.fish_id);
    }

    /// <summary>
    /// The granted 1#19#1 pays for exactly one swap, so the next swap fails for lack of money.
    /// </summary>
    [Fact]
    public async Task Tasks_are_claimed_once_swapped_in_place_and_renewed_when_all_are_paid()
    {
        await using var town = await Town.Open();
        var me = await Angler(town, "1#19#1");
        var old = await Tasks(me);
        await me.Do(SERVER_API_FISH_REFRESH_ONE_TASK, ("task_id", old[1][0]));
        var ids = (await Tasks(me)).ConvertAll(x => x[0]);
        // Only the middle task may differ: the new one takes the place of the old one, and its
        // neighbours keep their positions.
        Assert.Equal([true, false, true], ids.Select(id => old.Exists(x => x[0] == id)));
        Assert.Equal(FishTaskInvalid, await me.Do(SERVER_API_FISH_GET_TASK_REWARD, ("task_id", old[1][0])));
        Assert.Equal(MoneyNotEnough, await me.Do(SERVER_API_FISH_REFRESH_ONE_TASK, ("task_id", ids[0])));
        Assert.Equal(FishTaskNotFinished, await me.Do(SERVER_API_FISH_GET_TASK_REWARD, ("task_id", ids[0])));
        foreach (var id in ids)
        {
            // Renewal is asked for before every claim, as it must be refused while even one task
            // is unpaid.
            Assert.Equal(FishTaskRemain, await me.Do(SERVER_API_FISH_RESET_TASK));
            await Finish(me, id);
            Assert.Equal(Success, await me.Do(SERVER_API_FISH_GET_TASK_REWARD, ("task_id", id)));
            Assert.Equal(FishTaskIsRewarded, await me.Do(SERVER_API_FISH_GET_TASK_REWARD, ("task_id", id)));
        }
        var renewed = await me.Ask<MsgUserFishTask>(SERVER_API_FISH_RESET_TASK);
        Assert.Equal((0, 3), (renewed.rewarded_num, Cells.Entries(renewed.task_list).Count(x => x is [_, 0, 0])));
    }

    /// <summary>
    /// A finished but unclaimed reward must not be lost when the tasks are renewed. After three
    /// days the progress is back to 0 and exactly one letter carries the reward.
    /// </summary>
    [Fact]
    public async Task A_finished_task_that_was_left_lying_comes_by_mail()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        await Finish(me, (await Tasks(me))[0][0]);
        town.Clock.Advance(3 * Clock.DAY);
        Assert.All(await Tasks(me), x => Assert.Equal(0, x[1]));
        var letter = Assert.Single((await me.Ask<MsgUserMailResult>(SERVER_API_MAIL_LOAD)).mail_list, x => x.title == "#MAIL_FISHING_TASKS");
        Assert.Contains("1#15#", letter.reward);
    }

    /// <summary>
    /// Prepares a player just short of several goals, then runs requests whose order is part of the
    /// test: each answer depends on the steps before it.
    /// </summary>
    [Fact]
    public async Task Pools_spots_book_and_gear_pay_and_open_only_what_is_earned()
    {
        await using var town = await Town.Open();
        var me = await Angler(town, level: 50);
        await me.Act(player =>
        {
            // Sales of 2995 shells are not enough for pool 2, but the PIKE hung below sells for 7
            // and brings them to 3002, which is. The fifteen counted stops let the spot be
            // upgraded once; a second upgrade is rejected.
            var angler = player.State<AnglerState>();
            (angler.Shells_From_Sales, angler.Book[MINNOW], angler.Gear[FishEquipType.HOOK]) = (2995, new() { Catches = 1 }, 30);
            for (var i = 0; i < 15; i++) Pools.CountStop(angler.SpotAt(1), CursorColorType.Blue);
        });
        await Hang(me, PIKE);
        (string Path, string Field, object Value, ResultCode Answer)[] steps =
        [
            (SERVER_API_FISH_SWITCH_POOL, "pool_id", 2, FishPoolIsNotUnlocked), (SERVER_API_FISH_SWITCH_POOL, "pool_id", 101, FishPoolIdError),
            (SERVER_API_FISH_UNLOCK_POOL, "pool_id", 2, FishPoolUnlockConditionNotReach), (SERVER_API_FISH_SELL_HOOK_FISH, "", "", Success),
            (SERVER_API_FISH_UNLOCK_POOL, "pool_id", 2, Success), (SERVER_API_FISH_UNLOCK_POOL, "pool_id", 2, Success),
            (SERVER_API_FISH_UPGRADE_FISH_OPR, "pool_id", 1, Success), (SERVER_API_FISH_UPGRADE_FISH_OPR, "pool_id", 1, Reject),
            (SERVER_API_FISH_GET_UNLOCK_FISH_REWARD, "fish_id", MINNOW, Success), (SERVER_API_FISH_GET_UNLOCK_FISH_REWARD, "fish_id", MINNOW, Success),
            (SERVER_API_FISH_GET_UNLOCK_FISH_REWARD, "fish_id", PERCH, FishNotExist), (SERVER_API_FISH_UPGRADE_EQUIP, "equip_id", 1, Success),
            (SERVER_API_FISH_UPGRADE_EQUIP, "equip_id", 4, FishEquipLevelError), (SERVER_API_FISH_UPGRADE_EQUIP, "equip_id", 5, FishEquipNotExist),
            (SERVER_API_FISH_REFRESH_SETTING, "record", "3#7", Success), (SERVER_API_FISH_REFRESH_SETTING, "record", "4#0", InvalidParam),
        ];
        // Path and value stand on both sides of the comparison only so that a failure tells which
        // step went wrong.
        foreach (var (path, field, value, answer) in steps) Assert.Equal((path, value, answer), (path, value, await me.Do(path, (field, value))));
        var info = (await Fetch(me)).fish_info!;
        // No switch succeeded, so pool 2 became the current one by being unlocked. The pearls
        // start at 60, gain 50 and 10 and lose 16; a repeated unlock or reward that paid twice
        // would show here, and the refused setting leaves 3#7 in place.
        Assert.Equal((2, "1#2#101", "3#7", 60 + 50 + 10 - 16), (info.pool_id, info.pool_list, info.setting_record, await me.Money(MoneyType.FishPearl)));
    }

    /// <summary>
    /// A refresh costs 50 diamonds and must bring a different weather, while a plain fetch repeats
    /// today's.
    /// </summary>
    [Fact]
    public async Task The_weather_holds_for_the_day_unless_diamonds_change_it()
    {
        await using var town = await Town.Open();
        var me = await Angler(town);
        var (today, diamonds) = ((await Fetch(me)).fish_weather!, await me.Money(MoneyType.Diamond));
        // The pattern asks for exactly two favoured fish types, with weights from 3000 to 6900 in
        // steps of 100.
        Assert.Matches("""^\{("\d":\{"Fish_Type":\d,"Weight":[3-6]\d00\},?){2}\}$""", today.fish_weight_add_list);
        Assert.Equal(today.fish_weight_add_list, (await me.Ask<MsgUserFishWeather>(SERVER_API_FISH_FETCH_WEATHER)).fish_weight_add_list);
        Assert.NotEqual(today.id, (await me.Ask<MsgUserFishWeather>(SERVER_API_FISH_REFRESH_WEATHER)).id);
        Assert.Equal(diamonds - 50, await me.Money(MoneyType.Diamond));
    }

    /// <summary>
    /// Reads only the tables and needs no town. It guards every pool, locked ones included, against
    /// an edit that removes the last fish of a type.
    /// </summary>
    [Fact]
    public void Every_pool_has_all_nine_types() =>
        Assert.All(FishPoolRow.All, pool => Assert.All(Enumerable.Range(1, 9), type => Assert.Contains(pool.Fish, x => x.Is(type))));
}
