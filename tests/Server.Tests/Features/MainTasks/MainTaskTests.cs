using System;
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

    static (int, long, MainTaskState) Of(MsgMainTask? task) => (task!.task_id, task.progress, task.state);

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
        await me.Act(x => x.Did(Deed.WearPiece, 2));
        await me.Act(x => x.Did(Deed.OpenChest, 5));
        Assert.Equal((101010, 1, MainTaskState.TASK_FINISH), Of(await NextPush(channel)));
        await me.Act(x => x.Did(Deed.OpenChest));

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
        for (var tap = 0; tap < 2; tap++) Assert.Equal((last.task_id, last.target_param1, MainTaskState.TASK_REWARDED), Of(await me.Ask<MsgMainTask>(CLAIM)));
        Assert.Equal(chests + 25, await me.Money(MoneyType.Box));
    }

    /// <summary>It would be done before it is read.</summary>
    [Fact]
    public void No_task_asks_for_what_an_earlier_one_has_asked()
    {
        foreach (var type in (MainTaskType[])[MainTaskType.MainTask_Adventure_Pass, MainTaskType.MainTask_Upgrade_User, MainTaskType.MainTask_Box_StarUp])
        {
            var asked = MainTaskRow.All.Where(x => x.task_type == type).Select(x => x.Goal.Target).ToList();
            Assert.Equal(asked.Distinct().Order(), asked);
        }
    }

    /// <summary>Such a task would end the line for everybody, or stand in a list for ever.</summary>
    [Fact]
    public void No_task_asks_for_a_deed_that_nobody_counts()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(root.FullName, "src", "Server"))) root = root.Parent!;
        var counting = Directory.EnumerateFiles(Path.Combine(root.FullName, "src", "Server"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(File.ReadLines).Where(x => x.Contains("Did(")).ToList();
        var goals = MainTaskRow.All.Select(x => x.Goal).Concat(DailyTaskRow.Goals).Concat(WeekRow.All.SelectMany(x => x.Goals)).Concat(TrailTaskRow.Offered.Select(x => x.Goal));
        Assert.All(goals.Select(x => x.Deed).Distinct(), deed => Assert.Contains(counting, x => x.Contains($"Deed.{deed})") || x.Contains($"Deed.{deed},")));
    }
}
