using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The welcome gift: a few packs, sold one after the other.</summary>
static class WelcomePacks
{
    sealed class WelcomeState
    {
        /// <summary>The last pack bought, else 0.</summary>
        public int Bought { get; set; }
    }

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) =>
        reply.newbie_gift = new() { gift_info = Progress(player), Min_Gift_Id = WelcomePackRow.All[0].id, Max_Gift_Id = WelcomePackRow.All[^1].id };

    [Answers(ServerApi.SERVER_API_GIFT_GET_NEWBIE_INFO)]
    static MsgNewbieGiftResult Describe(Player player) => new()
    {
        gift_info = Progress(player),
        config_list = [.. WelcomePackRow.All.Select(x => new MsgNewbieGiftConfig { id = x.id, iap_id = x.iap_id, rewards = x.For(player) })],
    };

    /// <summary>Asks for no level: a lost fight offers it before its button is there.</summary>
    [Sells(PayType.PAY_TYPE_NEWBIE_GIFT)]
    static string Sell(Player player, Order order)
    {
        var pack = WelcomePackRow.Find(order.Gift_Id);
        order.MustBe(pack?.iap_id);
        var state = player.State<WelcomeState>();
        if (pack!.id != state.Bought + 1) throw new ResultCodeException(ResultCode.Reject, pack.id <= state.Bought ? "GIFT_PACK_BOUGHT" : "GIFT_PACK_NOT_NEXT");
        state.Bought = pack.id;
        player.Give(pack.For(player), ReasonId.Purchase);
        return Thing.Text(pack.id);
    }

    static MsgNewbieGift Progress(Player player) => new() { gift_id = player.State<WelcomeState>().Bought };
}
