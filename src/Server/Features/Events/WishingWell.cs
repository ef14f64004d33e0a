/*
 * Runs the wishing event on three states with different lifetimes: WellDay for tasks and packs,
 * WellWeek for wishes, capped prizes and milestones, and WellLuck, which has no period. Client
 * requests reach them through Asked, which checks the act and calls Present; the other hooks call
 * Present directly. Present also collects what expired days and weeks still owe and mails it, so
 * merely fetching the state settles the past. Wish spends coins, lets Draw update the week and the
 * luck, and then gives the prizes it has recorded in Latest.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Every second week daily tasks bring coins, and each coin a wish. The coins and the way to the great prize outlast the week.</summary>
static class WishingWell
{
    const MoneyType COIN = MoneyType.RelicWishCoin;
    const int ACT = (int)NewServerActId.RELIC_WISH, MANY = 10;

    /// <summary>
    /// Kept apart from WellWeek because that one is replaced with the week, and the misses would go
    /// with it.
    /// </summary>
    sealed class WellLuck
    {
        public Guarantee Great_Prize { get; init; } = new();
    }

    sealed class WellWeek : PeriodState
    {
        public int Wishes { get; set; }

        /// <summary>Of the prizes that have a cap.</summary>
        public Dictionary<int, int> Won { get; init; } = [];
        /// <summary>
        /// Ids of the milestones already claimed.
        /// </summary>
        public HashSet<int> Milestones { get; init; } = [];

        /// <summary>The prizes of his latest wishes.</summary>
        public List<int> Latest { get; set; } = [];

        /// <summary>
        /// Reached but not yet claimed: after 30 wishes a milestone at 30 is due, one at 31 is not.
        /// Both the badge and the letter for an ended week rely on it.
        /// </summary>
        public IEnumerable<WishMilestoneRow> Due() => WishMilestoneRow.All.Where(x => x.progress <= Wishes && !Milestones.Contains(x.id));
    }

    sealed class WellDay : TaskBook
    {
        /// <summary>
        /// Ids of the packs he has had today; they lapse with the day, as the tasks do.
        /// </summary>
        public HashSet<int> Packs { get; init; } = [];
    }

    static ActRow Act => ActRow.Get(ACT);

    static WellRow Well => WellRow.Get(ACT);

    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_REDDOT_DATA)]
    static MsgCommonSummonActivityRedDot Badges(Player player, Form form)
    {
        // Fetched before the check for an open act, so that a closed well still settles what is
        // owed.
        var (week, day) = Asked(player, form);
        return !Act.IsOpenTo(player) ? new() { act_id = ACT } : new()
        {
            act_id = ACT,
            show_task_red_dot = WishTaskRow.Tasks.AreDue(player, day) ? 1 : 0,
            show_gift_red_dot = Packs(day).HasFreeOne ? 1 : 0,
            show_summon_red_dot = player.Money(COIN) >= Well.once_consume || week.Due().Any() ? 1 : 0,
        };
    }

    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_DATA)]
    static MsgCommonSummonActivityDatas Pull(Player player, Form form)
    {
        // Tasks and Gifts read the same form again, so pull_cfg counts in this request too. The
        // last result is rebuilt from Latest, without a new draw.
        var week = Asked(player, form).Week;
        return new() { summon_data = Describe(player, week), task_data = Tasks(player, form), gift_data = Gifts(player, form), last_summon = Result(player, week) };
    }

    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON)]
    static MsgCommonSummonActivitySummonResult Wish(Player player, Form form)
    {
        var (week, count) = (Asked(player, form).Week, form.Int("count"));
        Act.MustBeOpenTo(player);
        if (count is not (1 or MANY)) throw new ResultCodeException(ResultCode.InvalidParam);
        player.Spend(COIN, Well.once_consume * count);
        // The draws run one after another and each updates the week, so a cap reached at the third
        // of ten wishes already binds the other seven. Latest must be filled before the next step,
        // because Won reads the prizes from it.
        week.Latest = [.. Enumerable.Range(0, count).Select(_ => Draw(player, week).id)];
        player.Give(Won(week), ReasonId.COMMON_SUMMON_ACTIVITY_SUMMON_REWARDS_RELIC);
        player.Did(Deed.Wish, count);
        return Result(player, week);
    }

    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_PROGRESS_REWARD)]
    static MsgCommonSummonActivity ClaimMilestone(Player player, Form form)
    {
        var (week, row) = (Asked(player, form).Week, WishMilestoneRow.Get(form.Int("progress_id")));
        Act.MustBeOpenTo(player);
        if (week.Wishes < row.progress) throw new ResultCodeException(ResultCode.NewServerActTaskNotReached);
        // Add is false for a milestone already claimed: a repeated request gives nothing and
        // simply gets the current state.
        if (week.Milestones.Add(row.id)) player.Give(row.rewards, ReasonId.GET_SUMMON_ACTIVITY_PROGRESS_REWARDS_RELIC);
        return Describe(player, week);
    }

    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_TASK_DATA)]
    static MsgCommonSummonActivityTask Tasks(Player player, Form form)
    {
        var day = Asked(player, form).Day;
        // While the well is closed the task text is empty, but the end of the day is still sent.
        return new() { act_id = ACT, refresh_time = day.Period.End, task_info = Act.IsOpenTo(player) ? WishTaskRow.Tasks.Describe(player, day) : "" };
    }

    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_TASK_REWARD)]
    static MsgCommonSummonActivityTask ClaimTask(Player player, Form form)
    {
        Act.MustBeOpenTo(player);
        WishTaskRow.Tasks.Claim(player, Asked(player, form).Day, form.Int("task_id"), ReasonId.COMMON_SUMMON_ACTIVITY_SUMMON_TASK_GET_REWARD);
        return Tasks(player, form);
    }

    /// <summary>
    /// Packs taken are sent as ids, such as "3|5". The pack list itself goes along only when
    /// pull_cfg is 1.
    /// </summary>
    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_GIFT_DATA)]
    static MsgCommonSummonActivityGift Gifts(Player player, Form form) => new()
    {
        act_id = ACT,
        buy_record_infos = string.Join('|', Asked(player, form).Day.Packs),
        gift_cfgs = form.Int("pull_cfg", 0, 1) == 0 ? [] : [.. WishPackRow.All.Select(x => new MsgCommonSummonActivityGiftConfig { id = x.id, iap_id = x.iap_id, rewards = x.reward })],
    };

    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_BUY_FREE_GIFT)]
    static MsgCommonSummonActivityGift TakeFreeGift(Player player, Form form)
    {
        var day = Asked(player, form).Day;
        Packs(day).TakeFree(player, form.Int("gift_id"), ReasonId.COMMON_SUMMON_ACTIVITY_RELIC_BUY_FREE_GIFT);
        return new() { act_id = ACT, buy_record_infos = string.Join('|', day.Packs) };
    }

    /// <summary>Comes again and again while the well is closed to him. Looking at his state is all that an ended week needs.</summary>
    [Answers(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_CHECK_OVER)]
    static void CheckOver(Player player, Form form) => Asked(player, form);

    [Sells(PayType.COMMON_SUMMON_ACTIVITY_RELIC_WISH_GIFT)]
    static string Sell(Player player, Order order) => Packs(Present(player).Day).Sell(player, order, ReasonId.COMMON_SUMMON_ACTIVITY_RELIC_BUY_GIFT);

    [AtNewDay]
    static void Settle(Player player)
    {
        // Asks whether the function is unlocked, not whether the act is open: the leftovers of an
        // ended week fall due just when it is closed.
        if (player.Has(Act.function_unlock_type)) Present(player);
    }

    [AtOpening(FunctionType.RELICS)]
    static void CountEarlierDeeds(Player player)
    {
        // Goals already met when relics open are noted without a push.
        if (Act.IsOpenTo(player)) Present(player).Day.NoteFinished(player, WishTaskRow.Tasks.Goals);
    }

    [AtDeed]
    static void Tell(Player player)
    {
        // One push without content, however many tasks the deed finished.
        if (Act.IsOpenTo(player) && Present(player).Day.NewlyFinished(player, WishTaskRow.Tasks.Goals).Count > 0)
            player.Push(ProcDefination.CommonSummonActivityRelicWishTaskFinish, new MsgCommonSummonActivityTaskFinish());
    }

    [Grows(FunctionType.RELICS, Order = 300)]
    static void Grow(Player player, Age age)
    {
        const int WISHES_A_DAY = 8, COINS = 12;
        if (!Act.IsOpenTo(player)) return;
        var week = Present(player).Week;
        // Counts 8 wishes for each day before this one: on day 4 that is 8 * 3 = 24. Max keeps a
        // higher count he already has. The misses are set from the result, so they must follow it.
        week.Wishes = int.Max(week.Wishes, WISHES_A_DAY * (week.Period.Day - 1));
        player.State<WellLuck>().Great_Prize.Misses = week.Wishes;
        player.TopUp(COIN, COINS);
    }

    static WishPrizeRow Draw(Player player, WellWeek week)
    {
        // A prize stays in the draw while it is below its cap: with a cap of 2 it is still there
        // after one win and gone after two. Prizes without a cap fall back to int.MaxValue.
        var left = WishPrizeRow.All.Where(x => week.Won.GetValueOrDefault(x.id) < Well.Caps.GetValueOrDefault(x.id, int.MaxValue));
        var prize = player.State<WellLuck>().Great_Prize.Draw(left, x => x.weight, x => x.pool_id == Well.protect_pools, CommonSummonActivityConst.RELIC_WISH_SUMMON_PROTECT_COUNT);
        // Only capped prizes are counted, as Won is also what the client gets as the record of
        // limits.
        if (Well.Caps.ContainsKey(prize.id)) week.Won[prize.id] = week.Won.GetValueOrDefault(prize.id) + 1;
        week.Wishes++;
        return prize;
    }

    /// <summary>
    /// Worked out from the ids in Latest for the gift and for the answer alike, so both name the
    /// same things.
    /// </summary>
    static List<Thing> Won(WellWeek week) => Thing.Merge(week.Latest.SelectMany(x => Thing.ParseList(WishPrizeRow.Get(x).things)));

    static MsgCommonSummonActivitySummonResult Result(Player player, WellWeek week) =>
        new() { info = Describe(player, week), get_rewards_id = week.Latest, rewards_thing = string.Join('|', Won(week)) };

    /// <summary>
    /// Won prizes are written as id#count: prize 7 won twice and prize 9 once give "7#2|9#1".
    /// </summary>
    static MsgCommonSummonActivity Describe(Player player, WellWeek week) => new()
    {
        act_id = ACT,
        progress_count = week.Wishes,
        protect_count = player.State<WellLuck>().Great_Prize.Misses,
        limit_item_get_record = string.Join('|', week.Won.Select(x => $"{x.Key}#{x.Value}")),
        got_progress_rewards = string.Join('|', week.Milestones),
    };

    static ActPacks Packs(WellDay day) => new(Act, WishPackRow.All, day.Packs);

    /// <summary>
    /// Another act's id is refused before any state is touched.
    /// </summary>
    static (WellWeek Week, WellDay Day) Asked(Player player, Form form) => form.Int("act_id") == ACT ? Present(player) : throw new ResultCodeException(ResultCode.InvalidParam);

    /// <summary>His state, with all that past days and weeks owe him in one letter.</summary>
    static (WellWeek Week, WellDay Day) Present(Player player)
    {
        // Both callbacks get the expired state and add to this one list, so the letter can go out
        // only after day and week have been fetched.
        List<string> owed = [];
        var day = player.State<WellDay>(Period.Today, old => owed.AddRange(WishTaskRow.Tasks.TakeLeftovers(old)));
        var week = player.State<WellWeek>(ActRow.Week(player), old => owed.AddRange(old.Due().Select(x => x.rewards)));
        Leftovers.Send(player, "MAIL_WELL_TITLE", "MAIL_EVENT_LEFTOVERS_TEXT", owed);
        return (week, day);
    }
}
