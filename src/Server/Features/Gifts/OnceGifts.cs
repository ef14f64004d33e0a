using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Packs that are sold once in a lifetime. There is one: the wings gift.</summary>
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
        // AWAITS(wings): the gift's effect on them, and in this same award the diamonds that they have cost, which its dialog promises
        player.Give(pack.rewards, ReasonId.BUY_ONCE_SPECIAL_WINGS_GIFT);
        return Thing.Text(pack.type);
    }
}
