using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Packs that are sold once in a lifetime. There is one: the wings gift, with all six pairs and the diamonds paid for some.</summary>
static class OnceGifts
{
    sealed class OnceGiftState
    {
        public SortedSet<int> Bought { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_ONCE_SPECIAL_GIFT_PULL_DATA)]
    static MsgOnceSpecialGift Describe(Player player) => new() { buy_record = string.Join('|', player.State<OnceGiftState>().Bought) };

    [Sells(PayType.PAY_TYPE_ONCE_SPECIFAL_GIFT)]
    static string Sell(Player player, Order order)
    {
        player.Needs(FunctionType.WINGS);
        var pack = OnceGiftRow.Find(order.Gift_Id);
        order.MustBe(pack?.iap_id);
        if (!player.State<OnceGiftState>().Bought.Add(pack!.type)) throw new ResultCodeException(ResultCode.Reject, "GIFT_PACK_BOUGHT");
        var paid = Thing.Of(MoneyType.Diamond, Wings.GiveAll(player));
        player.Give(Thing.ParseList(pack.rewards).Append(paid).Where(x => x.Count > 0).ToList(), ReasonId.BUY_ONCE_SPECIAL_WINGS_GIFT);
        return Thing.Text(pack.type);
    }
}
