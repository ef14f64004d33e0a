/*
 * Adds up from the game's tables what repeated purchases bring in 30 days, and prints it by
 * source. Sources yields a name, a list of things as text and how often it comes in that time;
 * Count picks one kind of money out of the text, and Print sums the products by name.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Server;
using Server.Tests;
using Vantrel;

namespace Bench;

/// <summary>"Bench month": what a player gets in 30 days who buys all that can be bought again and again, out of the tables.</summary>
static class Month
{
    /// <summary>
    /// Doubles, so that parts of a period count: 30 / 7 is about 4.29 weeks.
    /// </summary>
    const double DAYS = 30, WEEKS = DAYS / 7, TURNS = DAYS / 14;

    /// <summary>
    /// The order has to match the headings in Print.
    /// </summary>
    static readonly MoneyType[] _shown = [MoneyType.Diamond, MoneyType.Box, MoneyType.Accelerated];

    internal static void Print()
    {
        var sources = Sources().GroupBy(x => x.Name).Select(x => (x.Key, Sums: Array.ConvertAll(_shown, money => x.Sum(y => y.Times * Count(y.Things, money))))).ToList();
        // The sums are complete before the row is added, so the total does not count itself.
        sources.Add(("in all", [.. _shown.Select((_, i) => sources.Sum(x => x.Sums[i]))]));
        Console.WriteLine($"{"",-16}{"diamonds",10}{"chests",10}{"speed-ups",10}");
        foreach (var (name, sums) in sources) Console.WriteLine($"{name,-16}{sums[0],10:N0}{sums[1],10:N0}{sums[2],10:N0}");
    }

    static IEnumerable<(string Name, string Things, double Times)> Sources()
    {
        foreach (var row in ShopRow.All.Where(x => x.type == ServerCommon.ShopProductType.DIAMOND)) yield return ("diamond tab", row.goods, WEEKS);
        // The switch gives the days between two purchases: type "3" comes 30 / 28, about 1.07
        // times.
        foreach (var row in PrizeLadder.Rows("server/special_gift"))
            yield return ("special gifts", row["rewards"], DAYS / row["type"] switch { "1" => 7, "3" => 28, _ => 1 });
        foreach (var (table, daily) in new[] { ("cfg_card_privilege", "everyday_reward"), ("cfg_card_common", "daily_reward"), ("cfg_card_ironsmith_weekly", "everyday_reward") })
            foreach (var row in PrizeLadder.Rows(table))
            {
                yield return ("cards", row["purcharse_reward"], DAYS / (table, row["id"]) switch { ("cfg_card_privilege", "2") => 365, ("cfg_card_ironsmith_weekly", _) => 7, _ => 30 });
                yield return ("cards", row[daily], DAYS);
            }
        var groups = PrizeLadder.Rows("ChargeAddition/cfg_charge_addition_group");
        // The groups share the month evenly: with three of them, each would count ten times.
        foreach (var row in groups) yield return ("loyalty bonus", row["reward"], DAYS / groups.Count);
        foreach (var row in PrizeLadder.Rows("ChargeAddition/cfg_charge_addition_item")) yield return ("loyalty bonus", row["rewards"], TURNS / groups.Count);
        foreach (var row in PrizeLadder.Rows("ChargeNum/cfg_charge_num_reward")) yield return ("loyalty bonus", row["rewards"], TURNS);
    }

    /// <summary>
    /// With both counts at 0, the comparison looks at everything but the count.
    /// </summary>
    static long Count(string things, MoneyType money) => Thing.ParseList(things).Where(x => x with { Count = 0 } == Thing.Of(money, 0)).Sum(x => x.Count);
}
