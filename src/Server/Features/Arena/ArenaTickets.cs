using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Tickets come with each morning, and now and then out of a chest.</summary>
public static class ArenaTickets
{
    public const int CHESTS_A_TICKET = 1500;

    sealed class TicketState
    {
        /// <summary>How many chests he had opened with the last ticket, or when the arena opened.</summary>
        public long Chests { get; set; }
    }

    static int CapOf(Player player) => GameConst.ARENA_MAX_CHALLENGE_TICKET
        + (player.Holds(Card.Month) ? GameConst.MONTH_CARD_ADD_ARENA_MAX_CHALLENGE_TICKET : 0)
        + (player.Holds(Card.Year) ? GameConst.YEAR_CARD_ADD_ARENA_MAX_CHALLENGE_TICKET : 0);

    [AtOpening(FunctionType.ARENA)]
    static void Open(Player player)
    {
        if (player.IsTownsfolk) return;
        player.State<TicketState>().Chests = player.Deeds.Total(Deed.OpenChest);
        Fill(player);
    }

    /// <summary>One below the cap: full tickets can hold the automatic opening, and no morning is to begin so.</summary>
    [AtNewDay]
    static void Fill(Player player)
    {
        if (player.Has(FunctionType.ARENA)) player.TopUp(MoneyType.ArenaTicket, CapOf(player) - 1);
    }

    [AtDeed(Deed.OpenChest)]
    static void Find(Player player)
    {
        if (!player.Has(FunctionType.ARENA)) return;
        var state = player.State<TicketState>();
        var found = (player.Deeds.Total(Deed.OpenChest) - state.Chests) / CHESTS_A_TICKET;
        if (found <= 0) return;
        state.Chests += found * CHESTS_A_TICKET;
        var kept = long.Min(found, CapOf(player) - player.Money(MoneyType.ArenaTicket));
        if (kept > 0) player.Give([Thing.Of(MoneyType.ArenaTicket, kept)], ReasonId.CHEST_RANDOM_ITEM);
    }

    /// <summary>After the chest has recalled how often it was opened.</summary>
    [Grows(FunctionType.ARENA, Order = 200)]
    static void Grow(Player player, Age _) => Open(player);
}
