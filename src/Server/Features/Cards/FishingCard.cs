/*
 * Sells the fishing card, pays its daily reward and reports its term, which Cards keeps under
 * Card.Fishing. A sale hands the player a CARD_COMMON thing, and Take, the handler for that kind
 * of thing, turns it into days. Every reply and push is built by Describe, so it must run after
 * the term has changed.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("cfg_card_common")]
sealed class CommonCardRow : Row<CommonCardRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(3)] public int duration_day { get; set; }
    [Col(5)] public string purcharse_reward { get; set; } = "";
    [Col(6)] public string daily_reward { get; set; } = "";
}

/// <summary>The only one of the common cards.</summary>
static class FishingCard
{
    const UserCardType TYPE = UserCardType.FISH_MONTHLY;

    /// <summary>
    /// Found by the number of the enum value, so the table's id for this card must equal it.
    /// </summary>
    static CommonCardRow Row => CommonCardRow.Get((int)TYPE);

    /// <summary>The type is set also without a card: the client passes over a record that has none.</summary>
    public static MsgUserCardCommon Describe(Player player)
    {
        var term = Cards.Of(player, Card.Fishing);
        return new() { card_type = TYPE, charge_time = term.Got, end_time = term.End, reward_time = term.Claimed };
    }

    [Answers(ServerApi.SERVER_API_COMMON_CARD_PULL_DATA)]
    static MsgUserCardCommon Pull(Player player) => Describe(player);

    [Answers(ServerApi.SERVER_API_COMMON_CARD_GET_DAILY_REWARD, Needs = FunctionType.FISH)]
    static MsgUserCardCommon Claim(Player player, Form form)
    {
        // The request names a card type, but this class serves just one, so any other is refused
        // before a reward is touched.
        if (form.Enum<UserCardType>("card_type") != TYPE) throw new ResultCodeException(ResultCode.InvalidParam);
        Cards.Claim(player, Card.Fishing, Row.daily_reward, ReasonId.USER_CARD_DAILY_REAWRD_10001);
        return Describe(player);
    }

    [Sells(PayType.PAY_TYPE_FISH_MONTHLY_CARD)]
    static string Sell(Player player, Order order)
    {
        // All three checks stand before the first gift, so a refused order leaves the player
        // without card or reward.
        player.Needs(FunctionType.FISH);
        order.MustBe(CommonCardRow.Find(order.Gift_Id)?.iap_id);
        Cards.MustLack(player, Card.Fishing);
        player.GiveSilently([new Thing(ThingType.CARD_COMMON, Row.id, 1)]);
        player.Give(Row.purcharse_reward, ReasonId.USER_CARD_PURCHASE_REAWRD_10001);
        player.Push(ProcDefination.CardCommonUpdate, Describe(player)); // no pull follows the confirmation
        return Thing.Text(Row.id);
    }

    [Takes(ThingType.CARD_COMMON)]
    static void Take(Player player, int id, long count)
    {
        // The term grows by days per card times the count: two cards of 30 days add 60.
        Cards.Extend(player, Card.Fishing, count * Row.duration_day);
        player.Sync(Describe(player));
    }
}
