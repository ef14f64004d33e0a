/*
 * Hands out prizes for reached levels from two funds, the hero's and the chest's. Named turns the
 * request into a fund type, which then selects the state, the level that counts and the function
 * that must be open. Claim offers the reached steps to both tracks and gives what they yield; Sell
 * opens the advanced track by giving a LEVEL_FUND thing, which arrives in Take.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Prizes for levels of the hero and of the chest, each on a free and a bought track.</summary>
static class Funds
{
    sealed class Fund
    {
        /// <summary>
        /// Held from the start, while the advanced track waits for Take.
        /// </summary>
        public PrizeTrack Free { get; set; } = new() { Held = true };
        public PrizeTrack Advanced { get; set; } = new();
    }

    sealed class FundState
    {
        public Fund Hero { get; set; } = new();
        public Fund Chest { get; set; } = new();
    }

    [Answers(ServerApi.SERVER_API_LEVEL_FUND_PULL)]
    static MsgLevelFund Pull(Player player, Form form) => Describe(player, Named(form));

    [Answers(ServerApi.SERVER_API_LEVEL_FUND_GET_AWARD)]
    static MsgLevelFundPickAward Claim(Player player, Form form)
    {
        var type = Named(form);
        // Checked in the body and not in the attribute, because the function depends on the type
        // asked for.
        player.Needs(FunctionOf(type));
        var (fund, steps) = (Of(player, type), Reached(player, type));
        var things = Thing.Merge([.. fund.Free.Claim(steps.Select(x => (x.id, x.free_reward))), .. fund.Advanced.Claim(steps.Select(x => (x.id, x.advance_reward)))]);
        player.Give(things, type == LevelFundType.Role_Level ? ReasonId.GET_ROLE_LEVEL_FUND_AWARD : ReasonId.GET_BOX_LEVEL_FUND_AWARD);
        // Describe runs after both claims, so the answer shows the tracks as they stand now.
        return new() { fund_pick_info = Describe(player, type), pick_thing_res = string.Join('|', things) };
    }

    [Sells(PayType.LEVEL_FUND)]
    static string Sell(Player player, Order order)
    {
        // Gift_Id serves twice: as the key of FundRow and as the number of the fund type.
        order.MustBe(FundRow.Find(order.Gift_Id)?.iap_id);
        var type = (LevelFundType)order.Gift_Id;
        player.Needs(FunctionOf(type));
        // Held is a mere flag, so a second purchase would add nothing to the track.
        if (Of(player, type).Advanced.Held) throw new ResultCodeException(ResultCode.Reject, "FUND_ALREADY_HELD");
        player.GiveSilently([new Thing(ThingType.LEVEL_FUND, order.Gift_Id, 1)]);
        player.Give(FundRow.Get(order.Gift_Id).buy_reward, ReasonId.LEVEL_FUND_UNLOCK_ADVANCE);
        return Thing.Text(order.Gift_Id);
    }

    [Takes(ThingType.LEVEL_FUND)]
    static void Take(Player player, int id, long count)
    {
        // The count plays no part, since the track is either held or not.
        Of(player, (LevelFundType)id).Advanced.Held = true;
        player.Sync(Describe(player, (LevelFundType)id));
    }

    [Grows(Order = 1)]
    static void Grow(Player player, Age age)
    {
        // Marks the free prizes reached so far as picked without giving them: with steps 1 to 3
        // reached, Picked becomes 3, and with none it is 0.
        foreach (var type in new[] { LevelFundType.Role_Level, LevelFundType.Box_Level })
            if (player.Has(FunctionOf(type))) Of(player, type).Free.Picked = Reached(player, type).LastOrDefault()?.id ?? 0;
    }

    /// <summary>
    /// The type may come by name or by number, and anything else is refused.
    /// </summary>
    static LevelFundType Named(Form form) => form.Text("type") switch
    {
        nameof(LevelFundType.Role_Level) or "1" => LevelFundType.Role_Level,
        nameof(LevelFundType.Box_Level) or "2" => LevelFundType.Box_Level,
        _ => throw new ResultCodeException(ResultCode.InvalidParam),
    };

    static FunctionType FunctionOf(LevelFundType type) => type == LevelFundType.Role_Level ? FunctionType.ROLE_LEVEL_FUND : FunctionType.BOX_LEVEL_FUND;

    /// <summary>
    /// All but Role_Level means the chest, here as in FunctionOf and Reached; a third type would
    /// need its own case in all three.
    /// </summary>
    static Fund Of(Player player, LevelFundType type) => type == LevelFundType.Role_Level ? player.State<FundState>().Hero : player.State<FundState>().Chest;

    static List<FundStepRow> Reached(Player player, LevelFundType type)
    {
        var level = type == LevelFundType.Role_Level ? player.Level : player.Deeds.Total(Deed.ChestLevel);
        // Ordered by id because Grow takes the last one as the furthest step. With steps at levels
        // 10, 20 and 30, level 25 reaches the first two.
        return [.. FundStepRow.All.Where(x => x.type == type && x.level <= level).OrderBy(x => x.id)];
    }

    static MsgLevelFund Describe(Player player, LevelFundType type)
    {
        var fund = Of(player, type);
        return new() { type = (int)type, is_unlock_advance = fund.Advanced.Held ? 1 : 0, free_picked = fund.Free.Picked, advance_picked = fund.Advanced.Picked };
    }
}
