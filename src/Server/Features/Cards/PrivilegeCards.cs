/*
 * Sells the month and year cards, pays their daily rewards and lends the year card's attack and
 * speed to the player's strength. The terms are kept by Cards. Sell gives a CARD_PRIVILEGE thing
 * whose id is the ordered gift, and Take maps that id back to a card through CardOf and extends
 * it.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("cfg_card_privilege")]
sealed class PrivilegeCardRow : Row<PrivilegeCardRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(3)] public string purcharse_reward { get; set; } = "";
    [Col(4)] public string everyday_reward { get; set; } = "";
    [Col(5)] public int attack { get; set; }
    [Col(6)] public int speed { get; set; }
}

/// <summary>The month and the year card.</summary>
static class PrivilegeCards
{
    const int MONTH_DAYS = 30, YEAR_DAYS = 365;

    /// <summary>Never refused: the client holds fight power back until it has this.</summary>
    [Answers(ServerApi.SERVER_API_CARD_PRIVILEGE_PULL_DATA_V104)]
    static MsgUserCardPrivilegeInfoV104 Describe(Player player)
    {
        var (month, year) = (Cards.Of(player, Card.Month), Cards.Of(player, Card.Year));
        return new()
        {
            month_card_remain_day = month.Days_Left,
            year_card_remain_day = year.Days_Left,
            can_get_month_card_reward = month.Gift_Waits ? 1 : 0,
            can_get_year_card_reward = year.Gift_Waits ? 1 : 0,
        };
    }

    [Answers(ServerApi.SERVER_API_CARD_PRIVILEGE_GET_EVERYDAY_REWARD_V104, Needs = FunctionType.MONTH_CARD)]
    static MsgUserCardPrivilegeInfoV104 Claim(Player player, Form form)
    {
        // The request carries only a flag, 1 for the month card and 0 for the year card. It picks
        // card and reason together, so that the two cannot disagree.
        var (card, reason) = form.Int("is_month", 0, 1) == 1
            ? (Card.Month, ReasonId.CARD_PRIVILEGE_MONTH_EVERYDAY_REWARD) : (Card.Year, ReasonId.CARD_PRIVILEGE_YEAR_EVERYDAY_REWARD);
        Cards.Claim(player, card, PrivilegeCardRow.Get((int)card).everyday_reward, reason);
        return Describe(player);
    }

    [Sells(PayType.PAY_TYPE_MONTHLY_CARD)]
    static string Sell(Player player, Order order)
    {
        player.Needs(FunctionType.MONTH_CARD);
        // Stands before CardOf, which would take an unknown gift id for the year card. For an id
        // without a row, null is compared with the order.
        order.MustBe(PrivilegeCardRow.Find(order.Gift_Id)?.iap_id);
        Cards.MustLack(player, CardOf(order.Gift_Id));
        player.GiveSilently([new Thing(ThingType.CARD_PRIVILEGE, order.Gift_Id, 1)]);
        player.Give(PrivilegeCardRow.Get(order.Gift_Id).purcharse_reward, ReasonId.CARD_PRIVILEGE_PURCHARSE);
        return Thing.Text(order.Gift_Id);
    }

    [Takes(ThingType.CARD_PRIVILEGE)]
    static void Take(Player player, int id, long count)
    {
        // Comes before the extension, so that the basket is banked while the old term still
        // stands.
        Basket.Bank(player);
        // Days depend on the card and multiply with the count: two month cards add 60, one year
        // card 365.
        Cards.Extend(player, CardOf(id), count * (CardOf(id) == Card.Month ? MONTH_DAYS : YEAR_DAYS));
        player.Sync(Describe(player));
    }

    [Strengthens(PropertyAddSystem.YearCard)]
    static void Strengthen(Player player, Share share)
    {
        // Only the year card strengthens. The month card's attack and speed are not read here, and
        // without a year card nothing is added.
        if (!player.Holds(Card.Year)) return;
        var row = PrivilegeCardRow.Get((int)Card.Year);
        share.Add(speed: row.speed, attack: row.attack);
    }

    /// <summary>
    /// Whatever is not the month card's id counts as the year card, so callers have to pass an id
    /// that is one of the two.
    /// </summary>
    static Card CardOf(int id) => id == (int)CardPrivilegeType.MONTH_CARD ? Card.Month : Card.Year;
}
