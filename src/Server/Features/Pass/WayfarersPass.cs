/*
 * Keeps three prize tracks for each player and pays out the steps that his stage count has
 * unlocked. Claim collects from all the tracks in one go. A purchase runs through Sell, which
 * hands over the pass as a thing; Take receives that thing and marks the track as held, so a pass
 * given in any other way as a thing works the same.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The Wayfarer's Pass: prizes along the stages, on a free track and two bought ones.</summary>
static class WayfarersPass
{
    sealed class PassState
    {
        public PrizeTrack Free { get; set; } = new() { Held = true };
        public PrizeTrack Silver { get; set; } = new();
        public PrizeTrack Gold { get; set; } = new();
    }

    [Answers(ServerApi.SERVER_API_BATTLE_PASS_PULL_INFO)]
    static MsgBattlePass Describe(Player player)
    {
        var pass = player.State<PassState>();
        return new()
        {
            silver_unlock = pass.Silver.Held ? 1 : 0,
            gold_unlock = pass.Gold.Held ? 1 : 0,
            free_picked = pass.Free.Picked,
            silver_picked = pass.Silver.Picked,
            gold_picked = pass.Gold.Picked,
        };
    }

    [Answers(ServerApi.SERVER_API_BATTLE_PASS_PICK_AWARD, Needs = FunctionType.BATTLE_PASS)]
    static MsgBattlePickAward Claim(Player player)
    {
        // The steps are worked out once and offered to each track with its own prize column; the
        // track decides what is still to be given.
        var (pass, steps) = (player.State<PassState>(), Reached(player));
        var things = Thing.Merge(
        [
            .. pass.Free.Claim(steps.Select(x => (x.id, x.free_award))),
            .. pass.Silver.Claim(steps.Select(x => (x.id, x.silver_award))),
            .. pass.Gold.Claim(steps.Select(x => (x.id, x.gold_award))),
        ]);
        player.Give(things, ReasonId.GET_BATTLE_PASS_AWARD);
        return new() { battle_pick_info = Describe(player), pick_thing_res = string.Join('|', things) };
    }

    [Sells(PayType.PAY_TYPE_BATTLE_PASS)]
    static string Sell(Player player, Order order)
    {
        player.Needs(FunctionType.BATTLE_PASS);
        order.MustBe(PassProductRow.Find(order.Gift_Id)?.iap_id);
        // Has to be asked before the pass is given below, because giving it sets Held through
        // Take.
        if (Track(player, order.Gift_Id).Held) throw new ResultCodeException(ResultCode.Reject, "PASS_ALREADY_HELD");
        player.GiveSilently([new Thing(ThingType.BATTLE_PASS, order.Gift_Id, 1)]);
        var reason = order.Gift_Id == (int)BattlePassType.GOLD ? ReasonId.BATTLE_PASS_BUY_GOLD : ReasonId.BATTLE_PASS_BUY_SILVER;
        player.Give(PassRow.Get(order.Gift_Id).buy_rewards, reason);
        return Thing.Text(order.Gift_Id);
    }

    /// <summary>A client that is given a pass pulls the record by itself.</summary>
    [Takes(ThingType.BATTLE_PASS)]
    static void Take(Player player, int id, long count) => Track(player, id).Held = true;

    /// <summary>
    /// Steps already reached count as collected on the free track, so a grown player does not start
    /// with a pile of old prizes. With no step reached it is 0.
    /// </summary>
    [Grows(FunctionType.BATTLE_PASS, Order = 1)]
    static void Grow(Player player, Age age) => player.State<PassState>().Free.Picked = Reached(player).LastOrDefault()?.id ?? 0;

    /// <summary>
    /// Any id other than GOLD means the silver track.
    /// </summary>
    static PrizeTrack Track(Player player, int id) => id == (int)BattlePassType.GOLD ? player.State<PassState>().Gold : player.State<PassState>().Silver;

    static List<PassStepRow> Reached(Player player)
    {
        var stage = player.Deeds.Total(Deed.Stage);
        // Kept in table order, on which Grow relies when it takes the last step as the furthest.
        return [.. PassStepRow.All.Where(x => x.unlock_adventure_id <= stage)];
    }
}
