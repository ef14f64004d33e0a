/*
 * Hands out the packs of a festival's gift stall: free ones on request, paid ones for an order.
 * PacksBought counts them per pack, and the StallBook starts a new one for each round of a stall,
 * so the limits begin afresh. Both ways must pass TryBuy before anything is given. A free pack
 * needs an open stall, while an order may also arrive after the round.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

[Table("server/festival_packs")]
sealed class FestivalPackRow : Row<FestivalPackRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sub_festivity_id { get; set; }

    /// <summary>0 for a free pack.</summary>
    [Col(2)] public int iap_id { get; set; }
    [Col(3)] public int limit { get; set; }
    [Col(4)] public string reward { get; set; } = "";
}

/// <summary>The packs of a festival, each up to its limit in a round.</summary>
static class FestivalPacks
{
    sealed class PacksBought : PeriodState
    {
        public Dictionary<int, int> Counts { get; init; } = [];

        /// <summary>
        /// Checks and counts in one step. With a limit of 2, the first two calls return true; the
        /// third returns false and leaves the count alone.
        /// </summary>
        public bool TryBuy(FestivalPackRow pack)
        {
            var count = Counts.GetValueOrDefault(pack.id);
            if (count >= pack.limit) return false;
            Counts[pack.id] = count + 1;
            return true;
        }
    }

    sealed class FestivalPackBook : StallBook<PacksBought>;

    [Answers(ServerApi.SERVER_API_GET_FESTIVITY_GIFT_DATA)]
    static MsgUserFestivityGift Pull(Player player, Form form) => Describe(player, Festival.Asked(form, FestivityType.Gift));

    [Answers(ServerApi.SERVER_API_BUY_FESTIVITY_FREE_GIFT)]
    static MsgUserFestivityGift TakeFree(Player player, Form form)
    {
        var stall = Festival.Asked(form, FestivityType.Gift);
        Festival.MustBeOpenTo(player, stall);
        // The pattern lets only free packs through, so a paid pack cannot be had by sending its id
        // here. The stall is compared too, since only the stall in the request was checked to be
        // open.
        if (FestivalPackRow.Find(form.Int("gift_id")) is not { iap_id: 0 } pack || pack.sub_festivity_id != stall) throw new ResultCodeException(ResultCode.FestivityGiftNotExist);
        // At the limit nothing is given and no error is raised; the reply shows the unchanged
        // count.
        if (player.State<FestivalPackBook>().Present(player, stall).TryBuy(pack)) player.Give(pack.reward, ReasonId.BUY_FESTIVITY_GIFT);
        return Describe(player, stall);
    }

    /// <summary>The confirmation names the stall. An order that arrives after the end is delivered by letter.</summary>
    [Sells(PayType.PAY_TYPE_FESTIVITY_GIFT)]
    static string Sell(Player player, Order order)
    {
        var pack = FestivalPackRow.Find(order.Gift_Id);
        // An unknown pack passes null to MustBe. The lines below use the pack without a further
        // check, so they depend on null being refused here.
        order.MustBe(pack?.iap_id);
        // While the festival runs this is the present round, afterwards the stall's last one, so a
        // late order counts against the limit of that last round.
        var bought = player.State<FestivalPackBook>().ForOrder(player, pack!.sub_festivity_id);
        if (!bought.TryBuy(pack)) throw new ResultCodeException(ResultCode.FestivityGiftNotExist);
        // The festival of a late pack is over, so any coins in its reward go into the letter as
        // chests.
        if (bought.Period.IsOver) Mail.Send(player, "MAIL_LATE_PACK_TITLE", "MAIL_LATE_PACK_TEXT", [], FestivalCoins.CashIn(Thing.ParseList(pack.reward)));
        else player.Give(pack.reward, ReasonId.BUY_FESTIVITY_GIFT);
        return Thing.Text(pack.sub_festivity_id);
    }

    /// <summary>No festival has a stall of this kind.</summary>
    [Answers(ServerApi.SERVER_API_GET_FESTIVITY_SUPER_SHOP_DATA)]
    static MsgUserFestivitySuperShop PullBargains(Player player, Form form) => new() { sub_festivity_id = form.Int("sub_festivity_id") };

    /// <summary>
    /// Refuses each request, whatever it names.
    /// </summary>
    [Answers(ServerApi.SERVER_API_BUY_FESTIVITY_SUPER_SHOP_ITEM)]
    static MsgUserFestivitySuperShop BuyBargain(Player player) => throw new ResultCodeException(ResultCode.SubFestivityNotIntime);

    static MsgUserFestivityGift Describe(Player player, int stall)
    {
        // A closed stall is answered without packs, and no counts are looked up for it.
        if (!Festival.IsOpenTo(player, stall)) return new() { sub_festivity_id = stall };
        var counts = player.State<FestivalPackBook>().Present(player, stall).Counts;
        var packs = FestivalPackRow.All.Where(x => x.sub_festivity_id == stall)
            .Select(x => new MsgFestivityGift { Id = x.id, Award_Thing = x.reward, Iap_Id = x.iap_id, Buy_Num = counts.GetValueOrDefault(x.id), Buy_Limit_Num = x.limit });
        return new() { sub_festivity_id = stall, festivity_gifts = [.. packs] };
    }
}
