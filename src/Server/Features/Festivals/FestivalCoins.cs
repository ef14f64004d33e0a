/*
 * Keeps the festival coins of a player, takes and spends them, and sets the terms of the shop that
 * exchanges them. A coin is good only while the festival of its stall runs. At the end of a round
 * Festival.Settle has HandIn empty the purse and passes the coins through CashIn, which makes
 * chests of them. Count settles before it reads a balance, and Set pushes each new balance to the
 * client.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("Festivity/cfg_festivity_coin")]
sealed class FestivalCoinRow : Row<FestivalCoinRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sub_festivity_id { get; set; }
}

/// <summary>Each festival has its coin, and an exchange for it. Once the festival is over its coins are worth chests.</summary>
static class FestivalCoins
{
    const int FOR_A_CHEST = 10;

    sealed class FestivalPurse
    {
        public Dictionary<int, long> Coins { get; init; } = [];
    }

    /// <summary>The same items, with chests in place of all coins.</summary>
    public static List<Thing> CashIn(IEnumerable<Thing> things)
    {
        var by_kind = things.ToLookup(x => x.Type == ThingType.FESTIVITY_COIN);
        // Rounds up, so that a few left-over coins still bring a chest: 1 to 10 coins give 1, 11
        // give 2, none give none. All coins are summed before the division, so the rounding
        // happens once.
        var chests = (by_kind[true].Sum(x => x.Count) + FOR_A_CHEST - 1) / FOR_A_CHEST;
        return [.. by_kind[false], .. chests > 0 ? [Thing.Of(MoneyType.Box, chests)] : (Thing[])[]];
    }

    [Answers(ServerApi.SERVER_API_GET_FESTIVITY_COIN_DATA)]
    static List<MsgUserFestivityCoin> Pull(Player player) => [.. FestivalCoinRow.All.Select(x => new MsgUserFestivityCoin { id = x.id, count = Count(player, x.id) })];

    [Takes(ThingType.FESTIVITY_COIN)]
    static void Take(Player player, int id, long count)
    {
        // A coin whose festival is not running never enters the purse; it becomes chests at once.
        if (IsGood(player, id)) Set(player, id, Count(player, id) + count);
        else player.GiveSilently(CashIn([new(ThingType.FESTIVITY_COIN, id, count)]));
    }

    [Spends(ThingType.FESTIVITY_COIN)]
    static bool Spend(Player player, int id, long count)
    {
        // Count settles first, so coins of an ended round are gone before they could pay. A
        // refusal leaves the purse as it was.
        if (Count(player, id) < count) return false;
        Set(player, id, Count(player, id) - count);
        return true;
    }

    /// <summary>The goods of both festivals are always listed.</summary>
    [RulesShop(ShopProductType.FESTIVITY_SHOP)]
    static ShopRule Exchange(Player player) => new()
    {
        IsOnSale = row => Festival.Admits(player) && IsGood(player, Thing.Parse(row.cost).Id),
        Total_Period = Festival.Round(player),
        Not_On_Sale = ResultCode.SubFestivityNotIntime,
        Poor = ResultCode.FestivityCoinNotEnough,
    };

    [AtFestivalEnd]
    static IEnumerable<string> HandIn(Player player, Period round)
    {
        // The list must be made before the loop: Set writes to the same dictionary, and a query
        // run afterwards would find only zeros. The purse is read directly because Count would
        // call Settle from within Settle.
        var held = player.State<FestivalPurse>().Coins.Where(x => x.Value > 0).ToList();
        foreach (var coin in held) Set(player, coin.Key, 0);
        return held.Select(x => new Thing(ThingType.FESTIVITY_COIN, x.Key, x.Value).ToString());
    }

    [Grows(Festival.FUNCTION, Order = 300)]
    static void Grow(Player player, Age age)
    {
        const int COINS_A_DAY = 30;
        if (!Festival.Admits(player)) return;
        // On day 5 of the round, 3 days after reaching the level, this comes to 30 * 3 = 90. The
        // larger of this and the present balance is kept, so growing again neither piles up coins
        // nor takes any away.
        var coins = (long)(COINS_A_DAY * double.Min(Festival.Round(player).Day, age.DaysSince(Festival.LEVEL)));
        foreach (var coin in FestivalCoinRow.All.Where(x => IsGood(player, x.id))) Set(player, coin.id, long.Max(coins, Count(player, coin.id)));
    }

    /// <summary>
    /// An id that is not in the table is not good either.
    /// </summary>
    static bool IsGood(Player player, int id) => FestivalCoinRow.Find(id) is { } coin && Festival.Runs(player, coin.sub_festivity_id);

    static long Count(Player player, int id)
    {
        Festival.Settle(player);
        return player.State<FestivalPurse>().Coins.GetValueOrDefault(id);
    }

    static void Set(Player player, int id, long count)
    {
        player.State<FestivalPurse>().Coins[id] = count;
        player.Push(ProcDefination.Festivity_Coin_Update, new MsgUserFestivityCoin { id = id, count = count });
    }
}
