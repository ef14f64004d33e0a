using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The one task after the other that leads through the game.</summary>
public static class MainTasks
{
    internal sealed class MainTaskBook : TaskBook
    {
        public int Task { get; set; }

        /// <summary>What it counts. An update may have changed that.</summary>
        public Deed Asked { get; set; }

        /// <summary>The progress that the player has last heard of.</summary>
        public long Shown { get; set; }

        /// <summary>Finished without its deed: the task that a grown character finds waiting.</summary>
        public bool Granted { get; set; }
    }

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) => reply.main_task_info = Describe(player);

    [Answers(ServerApi.SERVER_API_MAIN_TASK_INFO_GET)]
    static MsgMainTask Describe(Player player)
    {
        var (row, book) = (Present(player), player.State<MainTaskBook>());
        var is_claimed = book.Claimed.Contains(row.task_id);
        var progress = book.Granted ? row.Goal.Target : book.Progress(player, row.Goal);
        var is_done = progress >= row.Goal.Target;
        book.Shown = !row.IsMark ? progress : is_done ? row.target_param1 : 0;
        var state = is_claimed ? MainTaskState.TASK_REWARDED : is_done ? MainTaskState.TASK_FINISH : MainTaskState.TASK_NORMAL;
        return new() { task_id = row.task_id, progress = book.Shown, state = state };
    }

    /// <summary>With nothing due it only answers the present task: the answer to the real claim may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET)]
    static MsgMainTask Claim(Player player)
    {
        if (Describe(player) is { state: not MainTaskState.TASK_FINISH } present) return present;
        var row = Present(player);
        player.Give(row.task_rewards, ReasonId.MAIN_TASK);
        player.State<MainTaskBook>().Claimed.Add(row.task_id);
        return Describe(player);
    }

    [AtDeed]
    static void Tell(Player player)
    {
        if (player.IsTownsfolk || !player.Deeds.News.Contains(Present(player).Goal.Deed)) return;
        var shown = player.State<MainTaskBook>().Shown;
        if (Describe(player) is var task && task.progress != shown) player.Push(ProcDefination.MainTaskPush, task);
    }

    [Measures(Deed.MainTask)]
    static long Id(Player player, int of) => Present(player).task_id;

    [Grows(Order = GrowsAttribute.FUNCTIONS - 1)]
    static void Grow(Player player, Age age)
    {
        Take(player, MainTaskRow.All[(int)age.Along(0, 25, 134, 310, 320, 327, 369, 474, MainTaskRow.All.Count - 1)]);
        Grant(player);
    }

    /// <summary>Finishes the present task without its deed.</summary>
    public static void Grant(Player player) => player.State<MainTaskBook>().Granted = true;

    /// <summary>A task that is claimed, or gone from the table, gives way to the next one. The last one stays.</summary>
    static MainTaskRow Present(Player player)
    {
        var book = player.State<MainTaskBook>();
        var row = MainTaskRow.Find(book.Task);
        if (row != null && (row == MainTaskRow.All[^1] || !book.Claimed.Contains(book.Task))) return book.Asked == row.Goal.Deed || book.Claimed.Contains(book.Task) ? row : Take(player, row);
        return Take(player, MainTaskRow.All.FirstOrDefault(x => x.task_id > book.Task) ?? MainTaskRow.All[^1]);
    }

    static MainTaskRow Take(Player player, MainTaskRow row)
    {
        var book = player.State<MainTaskBook>();
        book.Drop(book.Task);
        book.Take(player, row.Goal);
        (book.Task, book.Asked, book.Shown, book.Granted) = (row.task_id, row.Goal.Deed, 0, false);
        player.Did(Deed.MainTask);
        return row;
    }
}
