/*
 * Gives daily, item and points prizes within turns of equal length. TurnOf is the single way to
 * the current turn, and it hands over SendUnclaimed so that what was earned but not collected in
 * the last turn is mailed. A turn records only what has been collected; progress is counted from
 * the player's deeds by Count each time it is needed. The number of the turn chooses the group of
 * items, while the points prizes are the same in all turns.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Prizes for days with a purchase and for points, in turns. Both are counted in the ledger, also before the function opens.</summary>
static class Recharge
{
    sealed class RechargeTurn : PeriodState
    {
        /// <summary>
        /// Clock time of the last daily prize, 0 until the first one in a turn.
        /// </summary>
        public int Last_Reward_Time { get; set; }
        public HashSet<int> Items { get; set; } = [];
        public HashSet<int> Prizes { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_CHARGE_ADDITION_PULL_DATA)]
    static MsgUserChargeAdditionPull Pull(Player player) => new()
    {
        charge_addition = new() { base_data = BaseOf(player), info_list = ItemsOf(player) },
        charge_num = PointsOf(player),
    };

    [Answers(ServerApi.SERVER_API_CHARGE_ADDITION_GET_DAY_REWARD, Needs = FunctionType.CHARGE_ADDITION)]
    static MsgUserChargeAdditionBase ClaimDay(Player player)
    {
        var turn = TurnOf(player);
        // One prize a day: a second request on the same day gives nothing and is answered with the
        // unchanged base rather than an error.
        if (turn.Last_Reward_Time < Period.Today.Start)
        {
            turn.Last_Reward_Time = Clock.Now;
            player.Give(GroupOf(player, turn).reward, ReasonId.CHARGE_ADDTION_DAY_REWARD);
        }
        return BaseOf(player);
    }

    /// <summary>An item of the last turn has come by mail: the new base closes the client's dialog.</summary>
    [Answers(ServerApi.SERVER_API_CHARGE_ADDITION_GET_ITEM_REWARD, Needs = FunctionType.CHARGE_ADDITION)]
    static MsgUserChargeAdditionItem ClaimItem(Player player, Form form)
    {
        var (item, turn) = (BonusItemRow.Get(form.Int("item_id")), TurnOf(player));
        if (!GroupOf(player, turn).items.Contains(item.id)) return new() { base_data = BaseOf(player) };
        if (!turn.Items.Add(item.id)) throw new ResultCodeException(ResultCode.ChargeAdditionItemRewarded);
        if (Count(player, turn, Deed.PayDay) < item.Target) throw new ResultCodeException(ResultCode.ChargeAdditionCondition);
        player.Give(item.rewards, ReasonId.CHARGE_ADDTION_ITEM_REWARD);
        return new() { base_data = BaseOf(player), item_info = Describe(player, turn, item) };
    }

    [Answers(ServerApi.SERVER_API_CHARGE_NUM_GET_REWARD, Needs = FunctionType.CHARGE_ADDITION)]
    static MsgUserChargeNum ClaimPrize(Player player, Form form)
    {
        var (prize, turn) = (PointsPrizeRow.Get(form.Int("reward_id")), TurnOf(player));
        if (!turn.Prizes.Add(prize.id)) throw new ResultCodeException(ResultCode.ChargeNumRewarded);
        if (Count(player, turn, Deed.EarnPurchasePoints) < prize.vip_score) throw new ResultCodeException(ResultCode.ChargeNumNotReachChargePrice);
        player.Give(prize.rewards, ReasonId.CHARGE_NUM_REWARD);
        return PointsOf(player);
    }

    /// <summary>
    /// A purchase can complete a day of payment, so the client gets fresh progress for the items.
    /// </summary>
    [AtDeed(Deed.Purchase)]
    static void TellProgress(Player player) => player.Push(ProcDefination.ChargeAdditionUpdate, ItemsOf(player));

    /// <summary>
    /// The result is not needed. Asking for the turn is what closes an expired one, so its mail
    /// does not have to wait until the client opens the page.
    /// </summary>
    [AtNewDay]
    static void EndTurn(Player player) => TurnOf(player);

    /// <summary>
    /// The length comes from the first group alone, so it applies to every turn, whichever group
    /// that turn shows.
    /// </summary>
    static RechargeTurn TurnOf(Player player) => player.State<RechargeTurn>(Period.Turn(player, BonusGroupRow.All[0].days), x => SendUnclaimed(player, x));

    static void SendUnclaimed(Player player, RechargeTurn turn)
    {
        // Counted for the turn passed in, which may be over; Count then leaves out what came after
        // its end.
        var (days, points) = (Count(player, turn, Deed.PayDay), Count(player, turn, Deed.EarnPurchasePoints));
        // Reached but not collected. With 3 days paid, items at 1, 2 and 3 days and the first one
        // collected, the second and third are due.
        List<string> due =
        [
            .. GroupOf(player, turn).Items.Where(x => x.Target <= days && !turn.Items.Contains(x.id)).Select(x => x.rewards),
            .. PointsPrizeRow.All.Where(x => x.vip_score <= points && !turn.Prizes.Contains(x.id)).Select(x => x.rewards),
        ];
        if (due.Count > 0) Mail.Send(player, "MAIL_CHARGE_TITLE", "MAIL_CHARGE_TEXT", [], string.Join('|', due));
    }

    /// <summary>
    /// Since counts from the start of a period up to now, so for a finished turn the part that
    /// belongs to the next must come off: 9 points since its start and 4 since the next began leave
    /// 5.
    /// </summary>
    static long Count(Player player, RechargeTurn turn, Deed deed) => player.Deeds.Since(turn.Period, deed) - (turn.Period.IsOver ? player.Deeds.Since(turn.Period.Next, deed) : 0);

    static BonusGroupRow GroupOf(Player player, RechargeTurn turn) => BonusGroupRow.OfTurn(turn.Period.Number(player));

    static MsgUserChargeAdditionBase BaseOf(Player player)
    {
        // The turn number is sent one higher than the one GroupOf uses.
        var turn = TurnOf(player);
        return new()
        {
            group = GroupOf(player, turn).id,
            turn = turn.Period.Number(player) + 1,
            last_reward_time = turn.Last_Reward_Time,
            activity_start_time = turn.Period.Start,
        };
    }

    static MsgUserChargeAdditionInfoList ItemsOf(Player player)
    {
        var turn = TurnOf(player);
        return new() { info_list = [.. GroupOf(player, turn).Items.Select(x => Describe(player, turn, x))] };
    }

    static MsgUserChargeAdditionInfo Describe(Player player, RechargeTurn turn, BonusItemRow item)
    {
        var days = Count(player, turn, Deed.PayDay);
        // Progress stops at the target, so 5 days on an item of 3 show as 3 of 3. An item stays
        // unlocked after it is collected; rewarded tells the two apart.
        return new() { id = item.id, rewarded = turn.Items.Contains(item.id), unlocked = days >= item.Target, progress = long.Min(days, item.Target), target = item.Target };
    }

    static MsgUserChargeNum PointsOf(Player player)
    {
        var turn = TurnOf(player);
        return new()
        {
            start_time = turn.Period.Start,
            end_time = turn.Period.End - 1,
            rewarded_str = string.Join('|', turn.Prizes),
            vip_score = (int)Count(player, turn, Deed.EarnPurchasePoints),
        };
    }
}
