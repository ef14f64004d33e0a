/*
 * Checks the main task line in two ways. The async tests open a town, let a guest do deeds through
 * the server, and read his task from the hero, from answers and from pushes on his channel. The
 * others start no server: they walk the task tables in order and fail on a row that would break
 * the line for a player.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class MainTaskTests
{
    const string CLAIM = ServerApi.SERVER_API_MAIN_TASK_REWARD_GET;

    /// <summary>
    /// The null mark only quiets the compiler: a missing task throws here and so fails the test.
    /// </summary>
    static (int, long, MainTaskState) Of(MsgMainTask? task) => (task!.task_id, task.progress, task.state);

    /// <summary>
    /// Takes packets off the channel until a task push comes and drops the others, so it yields the
    /// oldest push not yet read. A push nobody expected therefore shows up in the next comparison.
    /// </summary>
    static async Task<MsgMainTask> NextPush(Channel channel)
    {
        while (true)
            if (await channel.Next() is { Process: (int)ProcDefination.MainTaskPush } push) return push.Read<MsgMainTask>();
    }

    [Fact]
    public async Task A_task_counts_from_when_it_is_taken_and_pays_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        await channel.Next();
        var chests = await me.Money(MoneyType.Box);
        Assert.Equal((101010, 0, MainTaskState.TASK_NORMAL), Of(me.Hero.main_task_info));
        // Worn before task 101020 is taken. Its progress is 0 at the claim and 1 after one more
        // piece, where 3 would mean that these two had counted.
        await me.Act(x => x.Did(Deed.WearPiece, 2));
        // Five chests against a target of one: progress stops at 1.
        await me.Act(x => x.Did(Deed.OpenChest, 5));
        Assert.Equal((101010, 1, MainTaskState.TASK_FINISH), Of(await NextPush(channel)));
        // The task is finished already, so this chest must push nothing.
        await me.Act(x => x.Did(Deed.OpenChest));

        // The first claim pays and moves on to 101020. The second meets an unfinished task, gets
        // the same answer and adds nothing to the 12 chests below.
        for (var tap = 0; tap < 2; tap++) Assert.Equal((101020, 0, MainTaskState.TASK_NORMAL), Of(await me.Ask<MsgMainTask>(CLAIM)));
        Assert.Equal(chests + 12, await me.Money(MoneyType.Box));
        await me.Act(x => x.Did(Deed.WearPiece));
        Assert.Equal((101020, 1, MainTaskState.TASK_NORMAL), Of(await NextPush(channel))); // and none in between
        await town.Restart();
        await me.Login(4);
        Assert.Equal((101020, 1, MainTaskState.TASK_NORMAL), Of(me.Hero.main_task_info));
    }

    [Fact]
    public async Task The_last_task_stays_when_it_is_claimed()
    {
        await using var town = await Town.Open(grown: 240);
        var me = await town.Enter();
        var (last, chests) = (MainTaskRow.All[^1], await me.Money(MoneyType.Box));
        // With no task to follow, the claimed one is returned as rewarded with its progress at the
        // target. The second tap pays no further 25.
        for (var tap = 0; tap < 2; tap++) Assert.Equal((last.task_id, last.target_param1, MainTaskState.TASK_REWARDED), Of(await me.Ask<MsgMainTask>(CLAIM)));
        Assert.Equal(chests + 25, await me.Money(MoneyType.Box));
    }

    /// <summary>It would be done before it is read.</summary>
    [Fact]
    public void No_task_asks_for_what_an_earlier_one_has_asked()
    {
        // Only goals whose progress may exist before the task is taken matter here. They are
        // compared within one deed.
        foreach (var tasks in MainTaskRow.All.Where(x => x.Goal.In_Total || x.IsMark || x.task_type == MainTaskType.MainTask_Upgrade_User).GroupBy(x => x.Goal.Deed))
        {
            var asked = tasks.Select(x => (x.Goal.Of, x.Goal.Target)).ToList();
            // Equal only if the pairs rise strictly, by Of and then by Target. For the same Of,
            // targets 5 and 10 pass, while 10 and 5, or 5 twice, fail.
            Assert.Equal(asked.Distinct().Order(), asked);
        }
    }

    /// <summary>Chests, sales, levels and stages are his daily bread. Something else leads on, and so does whatever he is asked for the first time.</summary>
    [Fact]
    public void No_more_than_two_everyday_tasks_follow_each_other()
    {
        HashSet<MainTaskType> known = [];
        var everyday = 0;
        foreach (var task in MainTaskRow.All)
        {
            // Add has to stand first: it records the kind and is true at its first appearance,
            // which skips the switch. Wearing pieces is everyday only while target_param2 is at
            // most 1.
            var leads_on = known.Add(task.task_type) || task.task_type switch
            {
                MainTaskType.MainTask_Open_Box or MainTaskType.MainTask_Sell_Equipment or MainTaskType.MainTask_Get_Coin_By_Sell_Equipment => false,
                MainTaskType.MainTask_Upgrade_User or MainTaskType.MainTask_Adventure_Pass or MainTaskType.MainTask_Box_StarUp => false,
                MainTaskType.MainTask_Wear_Equipment => task.target_param2 > 1,
                _ => true,
            };
            everyday = leads_on ? 0 : everyday + 1;
            Assert.True(everyday <= 2, $"{task.task_id} is the third of its kind");
        }
    }

    /// <summary>The line waits for nobody: what it leads to has opened for everybody who has done all that came before.</summary>
    [Fact]
    public void No_task_leads_to_what_is_still_closed()
    {
        var functions = PrizeLadder.Rows("cfg_function_unlock").ToDictionary(x => int.Parse(x["function_type"]));
        var level = 1L;
        // Pairs raw rows with parsed tasks by position, so both must keep the same order.
        foreach (var (row, task) in PrizeLadder.Rows("cfg_main_task").Zip(MainTaskRow.All))
        {
            var function = functions[(int)Enum.Parse<FunctionType>(row["function_cursor"])];
            // A function opened by a task needs an earlier one: for task 101020 a param of 101010
            // passes and 101020 fails against 101019. Other functions are measured by level.
            var reached = (FunctionOpenType)int.Parse(function["unlock_type"]) == FunctionOpenType.MAIN_TASK ? task.task_id - 1 : level;
            Assert.True(int.Parse(function["param"]) <= reached, $"{task.task_id} leads to {row["function_cursor"]} too early");
            // Raised after the check, since the level a task asks for is not yet reached when it
            // is shown.
            if (task.task_type == MainTaskType.MainTask_Upgrade_User) level = task.target_param1;
        }
    }

    [Fact]
    public async Task A_task_whose_kind_an_update_has_changed_begins_anew()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        var counting = MainTaskRow.All.Last(x => x.task_type == MainTaskType.MainTask_Open_Box).task_id;
        // Forges a book whose Asked does not fit the chest task it stands at, with a huge Taken
        // mark. The pattern is there to make the assignments one expression.
        await me.Act(x => x.State<MainTasks.MainTaskBook>() is var book ? (book.Task, book.Asked, book.Granted, book.Taken[counting]) = (counting, Deed.FindPiece, false, 1_000_000) : default);
        Assert.Equal(0, (await me.Ask<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_INFO_GET)).progress);
        // The zero is half the proof: one deed of the current goal must move it as well.
        await me.Act(x => x.Did(MainTaskRow.Get(x.State<MainTasks.MainTaskBook>().Task).Goal.Deed, 1));
        Assert.NotEqual(0, (await me.Ask<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_INFO_GET)).progress);
    }

    /// <summary>Such a task would end the line for everybody, or stand in a list for ever.</summary>
    [Fact]
    public void No_task_asks_for_a_deed_that_nobody_counts()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(root.FullName, "src", "Server"))) root = root.Parent!;
        // A search in the source text: a deed is found only if its name stands on the same line as
        // the call.
        var counting = Directory.EnumerateFiles(Path.Combine(root.FullName, "src", "Server"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(File.ReadLines).Where(x => x.Contains("Did(")).ToList();
        var goals = MainTaskRow.All.Select(x => x.Goal).Concat(DailyTaskRow.Goals).Concat(WeekRow.All.SelectMany(x => x.Goals)).Concat(TrailTaskRow.Offered.Select(x => x.Goal));
        // The bracket or comma after the name keeps a deed from matching a longer one that begins
        // alike.
        Assert.All(goals.Select(x => x.Deed).Distinct(), deed => Assert.Contains(counting, x => x.Contains($"Deed.{deed})") || x.Contains($"Deed.{deed},")));
    }
}
