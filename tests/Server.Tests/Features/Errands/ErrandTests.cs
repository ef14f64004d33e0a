/*
 * Tests the daily list, the weekly milestones, the seven-day gifts and the seven-day trail by
 * playing them through requests. A test opens a town, enters a player, records deeds directly on
 * him with Act, and then claims rewards with the small request helpers. The town's clock is moved
 * by hand to cross days and weeks, after which Sent reads the letters that carry what was left
 * unclaimed. Many claims are made twice on purpose, with the diamond balance taken before and
 * after to show that the repeat pays nothing.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class ErrandTests
{
    const int CHEST_TASK = 1, STAGE_TASK = 2, UPGRADE = 1401;

    static Task<MsgUserDailyTask> Day(Guest me) => me.Ask<MsgUserDailyTask>(ServerApi.SERVER_API_DAILY_TASK_DATA);

    static Task<MsgUserWeeklyTask> Week(Guest me) => me.Ask<MsgUserWeeklyTask>(ServerApi.SERVER_API_WEEKLY_TASK_PULL_INFO);

    static Task<MsgSevenDayTask> Trail(Guest me) => me.Ask<MsgSevenDayTask>(ServerApi.SERVER_API_SEVEN_DAY_TASK_BASE_INFO);

    static Task<ResultCode> TrailTask(Guest me, int id) => me.Do(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_REWARD, ("task_id", id));

    /// <summary>
    /// Milestone ids are the week type times 100 plus a step, so 201 is the first step of type 2;
    /// is_upgrade picks the bought reward of that step instead of the normal one.
    /// </summary>
    static Task<ResultCode> Milestone(Guest me, int id, bool is_upgrade) =>
        me.Do(ServerApi.SERVER_API_WEEKLY_TASK_GET_ACTIVATION_REWARD, ("id", id), ("is_upgrade", is_upgrade));

    static Task<ResultCode> Gift(Guest me, int day) => me.Do(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_GET_AWARD, ("day_id", day));

    /// <summary>
    /// Returns one reward string per letter with this title, so the length of the list also tells
    /// how many letters came.
    /// </summary>
    static async Task<List<string>> Sent(Guest me, string title) =>
        [.. (await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list.Where(x => x.title == "#" + title).Select(x => x.reward)];

    [Fact]
    public async Task What_was_done_before_the_daily_list_opened_counts_and_is_paid_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // Both deeds are recorded while the daily list is still locked; the 500 chests later read
        // as a progress of 300, because progress stops at the task's goal.
        await me.Act(x => x.Did(Deed.OpenChest, 500));
        await me.Act(x => x.Did(Deed.FightStage, 3));
        Assert.Equal(ResultCode.FuncLock, await me.Do(ServerApi.SERVER_API_GET_DAILY_TASK_REWARD));
        await me.Act(x => x.Open(FunctionType.DAILY_TASK));
        Assert.Equal(ResultCode.DailyTaskActivationNotEnough, await me.Do(ServerApi.SERVER_API_GET_DAILY_TASK_ACTIVATION_REWARD));
        Assert.Equal(300, (await Day(me)).daily_task_info.Single(x => x.id == CHEST_TASK).progress);

        var diamonds = await me.Money(MoneyType.Diamond);
        Assert.Equal(20, (await me.Ask<MsgUserDailyTaskReward>(ServerApi.SERVER_API_GET_DAILY_TASK_REWARD)).reward_activation);
        // The first call collected what was finished, so a second one finds no finished task left
        // and is refused.
        Assert.Equal(ResultCode.DailyTaskNotCompelete, await me.Do(ServerApi.SERVER_API_GET_DAILY_TASK_REWARD));
        // Asking for the chest again is no error: it answers with the same list. The balance below
        // shows that the repeat paid nothing.
        for (var i = 0; i < 2; i++) Assert.Equal([1], (await me.Ask<MsgUserDailyTask>(ServerApi.SERVER_API_GET_DAILY_TASK_ACTIVATION_REWARD)).acitivation_chest_info);
        Assert.Equal(diamonds + 5 + 15, await me.Money(MoneyType.Diamond));

        town.Clock.Advance(Clock.DAY);
        Assert.All((await Day(me)).daily_task_info, x => Assert.Equal(0, x.progress));
        // Everything finished was claimed by hand, so the change of day has nothing to send.
        Assert.Empty(await Sent(me, "MAIL_DAILY_TITLE"));
    }

    [Fact]
    public async Task Only_a_finished_task_is_pushed_and_a_month_later_it_comes_in_one_letter_with_its_chest()
    {
        await using var town = await Town.Open(12);
        var me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        // One chest short of the goal of 300, so that the push must name the stage task alone.
        await me.Act(x => x.Did(Deed.OpenChest, 299));
        await me.Act(x => x.Did(Deed.FightStage, 3));
        // Other messages may arrive first, so they are skipped until the one about daily tasks
        // comes.
        var push = await channel.Next();
        while (push.Process != (int)ProcDefination.DailyTaskComplete) push = await channel.Next();
        Assert.Equal([STAGE_TASK], push.Read<MsgUserDailyTask>().daily_task_info.Where(x => x.state == DailyTaskState.COMPLETE).Select(x => x.id));
        // The 300th chest finishes the second task. Neither is claimed, which leaves both for the
        // letter.
        await me.Act(x => x.Did(Deed.OpenChest));

        town.Clock.Advance(30 * Clock.DAY);
        await me.Act(x => x.Did(Deed.PolishStone, 3));
        // A list with one string means one letter for the whole month, not one for each day that
        // passed.
        Assert.Equal(["1#3#10|1#2#20|1#4#2"], await Sent(me, "MAIL_DAILY_TITLE"));
    }

    [Fact]
    public async Task A_week_pays_each_milestone_once_and_sends_what_its_points_had_reached()
    {
        await using var town = await Town.Open(12);
        var me = await town.Enter();
        await me.Act(x => x.Did(Deed.OpenChest, 12000));
        var week = await Week(me);
        var (first, steps) = (week.week_type * 100 + 1, week.task_info.FindAll(x => x.state == WeeklyTaskState.COMPLETE));
        // Four steps are finished, yet the milestone is refused: points come from claiming a step,
        // not from finishing it.
        Assert.Equal((4, ResultCode.WeeklyTaskNotCompelete), (steps.Count, await Milestone(me, first, false)));
        // Claims three steps and then the first once more; the total of 60 shows that the repeat
        // adds no points.
        foreach (var step in steps.Take(3).Append(steps[0])) await me.Do(ServerApi.SERVER_API_WEEKLY_TASK_GET_COMPLETE_ACTIVATION, ("task_id", step.id));
        Assert.Equal(60, (await Week(me)).activation);
        // The bought reward is refused before the purchase. The second id belongs to another week
        // type: 101 becomes 201, 201 becomes 301 and 301 becomes 101.
        Assert.Equal((ResultCode.WeeklyTaskNotCompelete, ResultCode.WeeklyTaskNotExist), (await Milestone(me, first, true), await Milestone(me, first % 300 + 100, false)));

        var diamonds = await me.Money(MoneyType.Diamond);
        Assert.True((await me.Buy(UPGRADE, 0)).IsSuccess());
        // The upgrade sells once a week; the purchase after the clock moves seven days succeeds
        // again.
        Assert.False((await me.Buy(UPGRADE, 0)).IsSuccess());
        foreach (var is_upgrade in new[] { false, true, true }) await Milestone(me, first, is_upgrade);
        Assert.Equal(diamonds + 100 + 15, await me.Money(MoneyType.Diamond));

        town.Clock.Advance(7 * Clock.DAY);
        // Bought before anything else is asked in the new week, and it must unlock that week, as
        // upgrade_unlock shows below.
        Assert.True((await me.Buy(UPGRADE, 0)).IsSuccess());
        var next = await Week(me);
        Assert.Equal((true, 0, 1), (next.week_type != week.week_type, next.activation, next.upgrade_unlock));
        var second = MilestoneRow.Get(first + 1);
        // The first milestone was taken by hand, so the letter holds just the second, with its
        // normal and bought rewards merged into one string.
        Assert.Equal([string.Join('|', Thing.Merge(Thing.ParseList($"{second.normal_reward}|{second.upgrade_reward}")))], await Sent(me, "MAIL_WEEKLY_TITLE"));
    }

    [Fact]
    public async Task A_missed_day_costs_no_gift()
    {
        await using var town = await Town.Open(0.05);
        var me = await town.Enter();
        // On the first day neither a day 0 nor the coming day 2 can be claimed.
        Assert.Equal((ResultCode.InvalidParam, ResultCode.InvalidParam), (await Gift(me, 0), await Gift(me, 2)));
        var diamonds = await me.Money(MoneyType.Diamond);
        // Five days pass unseen, yet total_count is 2 afterwards: the gifts count days on which he
        // plays, not days of the calendar.
        town.Clock.Advance(5 * Clock.DAY);
        await Gift(me, 2);
        await Gift(me, 2);
        var gifts = await me.Ask<MsgUserSevenDaysGift>(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_PULL_INFO);
        Assert.Equal((2, "2", diamonds + 100), (gifts.total_count, gifts.already_picked, await me.Money(MoneyType.Diamond)));
    }

    [Fact]
    public async Task The_trail_opens_a_day_at_a_time_and_sends_what_is_left_after_ten()
    {
        await using var town = await Town.Open(0.9);
        var me = await town.Enter();
        var trail = await Trail(me);
        // The tens of a task id are its day: 11 belongs to day 1, 21 to day 2. This hero has met
        // the first day's tasks and no others.
        Assert.All(trail.task_info, x => Assert.Equal(x.id < 20 ? SevenDayTaskState.COMPLETE : SevenDayTaskState.UNCOMPLETE, x.state));
        // Id 9 falls before the first day and does not exist, while 21 exists but its day has not
        // opened.
        Assert.Equal((ResultCode.SevenDayTaskNotExist, ResultCode.SevenDayTaskLock), (await TrailTask(me, 9), await TrailTask(me, 21)));
        Assert.Equal(ResultCode.SevenDayTaskFinalDayNotEnough, await me.Do(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_FINAL_REWARD));
        var diamonds = await me.Money(MoneyType.Diamond);
        await TrailTask(me, 11);
        await TrailTask(me, 11);
        Assert.Equal(diamonds + 20, await me.Money(MoneyType.Diamond));

        town.Clock.Advance(9 * Clock.DAY);
        // The day stays at 7 although more have passed, and the trail is still open; one day later
        // it is finished and claims are refused with another code.
        Assert.Equal((7, 0, ResultCode.SevenDayTaskNotCompelete), ((await Trail(me)).now_day, (await Trail(me)).finish, await TrailTask(me, 71)));
        Assert.Equal(ResultCode.SevenDayTaskNotCompelete, await me.Do(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_FINAL_REWARD));
        town.Clock.Advance(Clock.DAY);
        Assert.Equal((1, ResultCode.SevenDayTaskFinish), ((await Trail(me)).finish, await TrailTask(me, 12)));
        town.Clock.Advance(Clock.DAY);
        Assert.Single(await Sent(me, "MAIL_TRAIL_TITLE"));
    }

    /// <summary>Each day's tasks are met by the hero of its evening, so that the grand prize is in everybody's reach.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7)]
    public async Task An_ordinary_player_keeps_up_with_the_trail(int day)
    {
        // Day 3 opens the town at 2.6 days, which is the evening of the third day.
        await using var town = await Town.Open(day - 0.4);
        var me = await town.Enter();
        var today = (await Trail(me)).task_info.FindAll(x => x.id / 10 == day);
        Assert.DoesNotContain(today, x => x.state != SevenDayTaskState.COMPLETE);
        if (day < 7) return;
        // Claims the seventh day's tasks alone before asking for the grand prize, so unclaimed
        // tasks of earlier days must not stand in its way.
        foreach (var task in today) await TrailTask(me, task.id);
        Assert.Equal(1, (await me.Ask<MsgSevenDayTask>(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_FINAL_REWARD)).finish);
    }
}
