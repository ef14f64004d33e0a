/*
 * Sells the smith's weekly card, pays its daily reward and keeps the client's view of it current.
 * Sell gives the card as a thing, Take adds the days to the term in Cards, and Tell sends the new
 * state and sets the next wake-up.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("cfg_card_ironsmith_weekly")]
sealed class SmithCardRow : Row<SmithCardRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string purcharse_reward { get; set; } = "";
    [Col(3)] public string everyday_reward { get; set; } = "";
}

/// <summary>The smith, hired for a week. The automatic opening offers him long before he has a menu button.</summary>
static class SmithCard
{
    const int DAYS = 7;
    const string WAKE = "smith";

    [Answers(ServerApi.SERVER_API_IRONSMITH_PULL_DATA)]
    static MsgUserCardIronsmithWeekly Describe(Player player)
    {
        var term = Cards.Of(player, Card.Smith);
        return new() { finish_time = term.End, left_day = term.Days_Left, can_get_reward = term.Gift_Waits ? 1 : 0 };
    }

    [Answers(ServerApi.SERVER_API_IRONSMITH_GET_EVERYDAY_REWARD, Needs = FunctionType.CHEST_DELEGATE)]
    static MsgUserCardIronsmithWeekly Claim(Player player)
    {
        // The daily reward comes from the table's first row, whereas Sell takes the purchase
        // reward from the row that was ordered.
        Cards.Claim(player, Card.Smith, SmithCardRow.All[0].everyday_reward, ReasonId.CARD_IRONSMITH_EVERYDAY_REWARD);
        return Describe(player);
    }

    [Sells(PayType.CARD_IRON_SMITH_WEEKLY)]
    static string Sell(Player player, Order order)
    {
        player.Needs(FunctionType.CHEST_DELEGATE);
        order.MustBe(SmithCardRow.Find(order.Gift_Id)?.iap_id);
        Cards.MustLack(player, Card.Smith);
        // The id is 0 because Take does not look at it: there is one smith, and only the count
        // matters.
        player.GiveSilently([new Thing(ThingType.IRON_SMITH_WEEKLY_CAR, 0, 1)]);
        player.Give(SmithCardRow.Get(order.Gift_Id).purcharse_reward, ReasonId.CARD_IRONSMITH_BUY);
        return Thing.Text(order.Gift_Id);
    }

    [Takes(ThingType.IRON_SMITH_WEEKLY_CAR)]
    static void Take(Player player, int id, long count)
    {
        Cards.Extend(player, Card.Smith, count * DAYS);
        // Besides showing the new term at once, this starts the chain of midnight wake-ups.
        Tell(player);
    }

    /// <summary>Each midnight up to the last: the client has no timer for this card.</summary>
    [Wakes(WAKE)]
    static void Tell(Player player)
    {
        player.Sync(Describe(player));
        // Each call sets the next one while the card is held. At the midnight that ends the term
        // the client still gets the expired state, and then 0 is passed in place of a time.
        player.WakeAt(WAKE, player.Holds(Card.Smith) ? Period.Today.End : 0);
    }
}
