/*
 * Keeps a player's wishes for fish of the current day and answers the requests to show, claim,
 * swap and renew them. Everything goes through Present, which opens the day's state, mails the
 * unclaimed prizes of a day that ended and fills the list up, so no caller has to prepare it. Want
 * and HandIn let other features ask about a fish and count it. A wish moves from open to done by
 * Given reaching the row's count, and to claimed by Rewarded.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Three wishes for fish a day. They count what is handed in, not what is caught, so each keeps its own progress.</summary>
public static class FishingTasks
{
    sealed class Wish
    {
        public int Id { get; set; }
        public int Given { get; set; }
        public bool Rewarded { get; set; }
    }

    sealed class FishingTaskDay : PeriodState
    {
        public List<Wish> Wishes { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_FISH_PULL_TASK_DATA)]
    public static MsgUserFishTask Describe(Player player)
    {
        var wishes = Present(player);
        // Packs each wish as id, number given and a claimed flag: "12#3#1|15#0#0" is a claimed
        // wish 12 and an untouched wish 15.
        var list = string.Join('|', wishes.Select(x => $"{x.Id}#{x.Given}#{(x.Rewarded ? 1 : 0)}"));
        return new() { task_list = list, rewarded_num = wishes.Count(x => x.Rewarded), refresh_time = Period.Today.Start };
    }

    public static bool PrizeWaits(Player player) => Present(player).Exists(IsOwed);

    public static bool Want(Player player, FishRow fish) => Wanting(player, fish).Any();

    /// <summary>
    /// One fish counts for every unfinished wish that it suits, not just for the first.
    /// </summary>
    public static void HandIn(Player player, FishRow fish)
    {
        foreach (var wish in Wanting(player, fish)) wish.Given++;
    }

    [AtNewDay]
    static void SendLeftovers(Player player)
    {
        // Calling Present is enough: opening the new day's state settles the old one and mails
        // what is owed.
        if (player.Has(FunctionType.FISH)) Present(player);
    }

    [Answers(ServerApi.SERVER_API_FISH_GET_TASK_REWARD, Needs = FunctionType.FISH)]
    static MsgUserFishTask Claim(Player player, Form form)
    {
        var wish = Unclaimed(player, form);
        if (!IsDone(wish)) throw new ResultCodeException(ResultCode.FishTaskNotFinished);
        wish.Rewarded = true;
        player.Give(RowOf(wish).reward_list, ReasonId.FISH_TASK_REWARD);
        player.Did(Deed.FinishFishingTask);
        return Describe(player);
    }

    /// <summary>One that was finished while the player was asked stays, and costs nothing.</summary>
    [Answers(ServerApi.SERVER_API_FISH_REFRESH_ONE_TASK, Needs = FunctionType.FISH)]
    static MsgUserFishTask Swap(Player player, Form form)
    {
        // Throws for a claimed wish, so a prize that was already paid cannot be swapped for a
        // fresh wish.
        var wish = Unclaimed(player, form);
        if (IsDone(wish)) return Describe(player);
        player.Spend(MoneyType.TaskRefreshTicket, 1);
        (wish.Id, wish.Given) = (DrawBeside(player, Present(player)), 0);
        player.Did(Deed.SwapFishingTask);
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_FISH_RESET_TASK, Needs = FunctionType.FISH)]
    static MsgUserFishTask Renew(Player player)
    {
        var wishes = Present(player);
        // All wishes must be claimed first; a finished but unclaimed one also bars the renewal, so
        // no prize is lost by the clearing below.
        if (wishes.Exists(x => !x.Rewarded)) throw new ResultCodeException(ResultCode.FishTaskRemain);
        player.Spend(MoneyType.TaskResetTicket, 1);
        // The list is only emptied here; Describe calls Present, which draws the new wishes.
        wishes.Clear();
        return Describe(player);
    }

    static List<Wish> Present(Player player)
    {
        var wishes = player.State<FishingTaskDay>(Period.Today, ended =>
            Leftovers.Send(player, "MAIL_FISHING_TASKS", "MAIL_FISHING_TASKS_TEXT", ended.Wishes.Where(IsOwed).Select(x => RowOf(x).reward_list))).Wishes;
        while (wishes.Count < FishTaskConst.FishTaskRewardNum) wishes.Add(new() { Id = DrawBeside(player, wishes) });
        return wishes;
    }

    /// <summary>
    /// Draws among the tasks that at least one fish of the player's open pools can fulfil and that
    /// are not in the list yet. In a swap the old wish is still listed, so it cannot be drawn
    /// again.
    /// </summary>
    static int DrawBeside(Player player, List<Wish> taken)
    {
        var fish = player.State<AnglerState>().Open_Pools.SelectMany(x => FishPoolRow.Get(x).Fish).ToList();
        return Dice.OneOf([.. FishTaskRow.All.Where(x => fish.Exists(x.Wants) && !taken.Exists(y => y.Id == x.id))]).id;
    }

    static Wish Unclaimed(Player player, Form form)
    {
        var id = form.Int("task_id");
        var wish = Present(player).Find(x => x.Id == id) ?? throw new ResultCodeException(ResultCode.FishTaskInvalid);
        return wish.Rewarded ? throw new ResultCodeException(ResultCode.FishTaskIsRewarded) : wish;
    }

    /// <summary>
    /// Finished wishes are left out, so Given stops at the wanted count.
    /// </summary>
    static IEnumerable<Wish> Wanting(Player player, FishRow fish) => Present(player).Where(x => !IsDone(x) && RowOf(x).Wants(fish));

    static FishTaskRow RowOf(Wish wish) => FishTaskRow.Get(wish.Id);

    static bool IsDone(Wish wish) => wish.Given >= RowOf(wish).Count;

    static bool IsOwed(Wish wish) => IsDone(wish) && !wish.Rewarded;
}
