/*
 * Writes the lore tree, drawn in Rows, as two sheets: Units gives each place in the tree a row,
 * and Levels gives each kind of lore its run of levels. StepsOf ties them together, so that a kind
 * has just as many levels as all its units have steps. Before finds the units that a unit hangs
 * from, and IdOf numbers them by row and place, so a change to Rows shifts ids and may lengthen or
 * shorten the levels.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using static Balance.FishingLore.Lore;

namespace Balance;

/// <summary>The tree of fishing lore.</summary>
static class FishingLore
{
    /// <summary>Each has the row of its number in cfg_fish_technology_effect.</summary>
    internal enum Lore { Place = 1, Attack, Health, Defence, Price, Learning, Recovery, Idle, Cap }

    const int STEPS_TO_GO_ON = 2, LAST_CHEAP = 4;

    /// <summary>No row is as wide as the one above it, or its units would lie under none.</summary>
    static readonly Lore[][] Rows =
    [
        [Place], [Attack, Price], [Health, Idle, Defence], [Place], [Learning, Recovery, Cap], [Price, Idle],
        [Place], [Attack, Health, Defence], [Place], [Learning, Recovery, Cap], [Place],
        [Attack, Health, Defence], [Price, Idle], [Learning, Recovery, Cap],
    ];

    public static IEnumerable<Sheet> Sheets() => [Levels(), Units()];

    static int StepsOf(Lore lore) => lore == Place ? 4 : 5;

    static int GainOf(Lore lore) => lore switch { Place or Cap => 1, Attack or Health or Defence => 20, Idle => 1000, _ => 300 };

    static Sheet Levels()
    {
        var sheet = new Sheet("Fish/cfg_fish_technology_level", "id,tech_id,level,upgrade_cost,upgrade_time,effect");
        // Place has five units of 4 steps and so 20 levels, Attack three of 5 and so 15. The
        // effect is the whole gain so far, not that of one step: Attack ends at 2#300.
        foreach (var lore in Enum.GetValues<Lore>())
            foreach (var level in Enumerable.Range(1, StepsOf(lore) * Rows.Sum(x => x.Count(y => y == lore))))
                sheet.Add(100 * (int)lore + level, (int)lore, level, $"1#14#{Shells(level)}", 300 * level * level, $"{(int)lore}#{GainOf(lore) * level}");
        return sheet;
    }

    /// <summary>The upper levels last for months: anglers earn more and more.</summary>
    static int Shells(int level)
    {
        const double LAST_USUAL = 8;
        var dearer = Math.Pow(Math.Max(1, level / LAST_USUAL), 2.2);
        // Rounding comes before the last factor, so prices are whole tens. Level 4 costs 1600 and
        // level 5 already 3500; dearer stays 1 up to level 8 and brings level 16 to 164680.
        return (int)Math.Round((level <= LAST_CHEAP ? 10 : 14) * level * level * dearer) * 10;
    }

    static Sheet Units()
    {
        var sheet = new Sheet("Fish/cfg_fish_technology_unit", "id,tech_id,upgrade_count,name,bg_type,icon,pre_id,unlock_condition");
        foreach (var (row, units) in Rows.Index())
            foreach (var (place, lore) in units.Index())
            {
                var before = Before(row, place).ToList();
                // The same neighbours fill both last columns: Idle in the third row gets 21#22 and
                // 21#2|22#2. The topmost unit has none, which leaves both blank.
                sheet.Add(IdOf(row, place), (int)lore, StepsOf(lore), $"LORE_{lore}".ToUpperInvariant(), lore == Place ? 2 : 1, $"lore/{lore}".ToLowerInvariant(),
                    string.Join('#', before), string.Join('|', before.Select(x => $"{x}#{STEPS_TO_GO_ON}")));
            }
        return sheet;
    }

    static int IdOf(int row, int place) => 10 * (row + 1) + place + 1;

    /// <summary>The neighbours in the row above. A single unit is the neighbour of all.</summary>
    static IEnumerable<int> Before(int row, int place)
    {
        if (row == 0) return [];
        var (above, here) = (Rows[row - 1].Length, Rows[row].Length);
        // Twice the place less the width measures from the middle of a centred row, so touching
        // units differ by exactly 1. Under a row of two, the first of three stands at -3 and
        // touches only the unit at -2, while the second, at -1, touches those at -2 and 0. Rows of
        // equal width differ by even numbers and would never match.
        return Enumerable.Range(0, above).Where(x => above == 1 || here == 1 || Math.Abs(2 * x - above - (2 * place - here)) == 1).Select(x => IdOf(row - 1, x));
    }
}
