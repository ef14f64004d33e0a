/*
 * Checks the forecast given before a stage against fights that are really played. For each age in
 * days it opens a town and enters a few heroes, and each hero meets the stages around his own,
 * once with his whole side and once alone. The results gather in cells keyed by partners, boss and
 * forecast, and each cell becomes one printed row.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Threading.Tasks;
using Server;
using Server.Fights;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>"Bench outlooks": what players are told before a stage, how many of 200 fights they then win, and how their power compares with the one shown for the foe.</summary>
static class Outlooks
{
    const int HEROES = 3, FIGHTS = 200;

    /// <summary>
    /// Indexed by the Said part of a cell, so the order must match the choice made there.
    /// </summary>
    static readonly string[] _said = ["stronger", "close", "weaker"];

    internal static async Task Compare()
    {
        Console.WriteLine("days   partners  foe      said       stages  won: mean  least  most  power: least  most");
        // The first two are 20 minutes and 3 hours.
        foreach (var days in (double[])[1 / 72.0, 1 / 8.0, 1, 3, 7, 14, 30, 60, 90])
        {
            var cells = new Dictionary<(bool Partners, bool Boss, int Said), List<(double Won, double Power)>>();
            await using var town = await Town.Open(days);
            var (asked, spent, dice) = (0, Stopwatch.StartNew(), new Random(2));
            for (var i = 0; i < HEROES; i++)
            {
                var me = await town.Enter($"somebody {i}");
                var (whole, power) = await me.Act(x => (Fighting.SideOf(x), Strength.Of(x).Fight_Power));
                // Counts the stages before the hero's current one. The window below then runs from
                // 14 before it to 9 after it; near the start Skip takes a negative number as zero,
                // so the first 24 are used.
                var next = StageMonsterRow.All.TakeWhile(x => x.adventure_id < me.Hero.adventure!.msg_adventure!.cur_adventure).Count();
                foreach (var side in new[] { whole, whole with { Fighters = [.. whole.Fighters.Where(x => x.Kind == FightUnitType.HERO)], Helpers = [] } })
                {
                    foreach (var stage in StageMonsterRow.All.Skip(next - 14).Take(24))
                    {
                        var foe = stage.ToTeam();
                        spent.Start();
                        var chance = Fighting.WinsOfHundred(ModuleType.FB, side, foe);
                        spent.Stop();
                        asked++;
                        var won = Enumerable.Range(0, FIGHTS).Count(_ => Battle.Fight(ModuleType.FB, side, [foe], dice.Next()).Report.result == FightResult.WIN) / (double)FIGHTS;
                        // Partners are read from the side itself, so a hero who has none lands
                        // under "without" both times. A chance of 90 or more is "stronger", 40 to
                        // 89 "close", less "weaker".
                        var cell = (side.Fighters.Count > 1 || side.Helpers.Count > 0, stage.stomp > 0, chance >= 90 ? 0 : chance >= 40 ? 1 : 2);
                        if (!cells.TryGetValue(cell, out var shares)) cells[cell] = shares = [];
                        // The hero's power is the same figure for both sides; it is divided by
                        // that of the foe's first fighter, whose attributes are scaled down before
                        // they are summed up.
                        shares.Add((won, power / FightPower.Of(foe.Fighters[0].Attributes, static (all, x) => all.GetValueOrDefault(x) / (float)GameConst.GetScale(x))));
                    }
                }
            }
            // False sorts before true, so rows without partners and rows of monsters come first.
            foreach (var (cell, shares) in cells.OrderBy(x => x.Key))
                Console.WriteLine($"{days,5:0.##}  {(cell.Partners ? "with" : "without"),-8}  {(cell.Boss ? "boss" : "monster"),-7}  {_said[cell.Said],-9}  {shares.Count,6}  {shares.Average(x => x.Won),9:P0}  {shares.Min(x => x.Won),5:P0}  {shares.Max(x => x.Won),5:P0}  {shares.Min(x => x.Power),12:P0}  {shares.Max(x => x.Power),4:P0}");
            Console.WriteLine($"       {spent.Elapsed.TotalMilliseconds / asked:0.0} ms for an answer");
        }
    }
}
