/*
 * Weighs how much the tracks add to heroes of five ages, from three hours to 80 days. For each age
 * a town is opened and six heroes enter; each is taken once with all his attributes and once with
 * the shares of the plain systems only. Their attack and the strength of an evenly matched monster
 * are compared, and the averages become one line of a CSV file, which is also printed.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Server;
using Server.Fights;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>"Bench tracks", in the folder of the repository: weighs grown heroes against themselves without their tracks, for build/Balance.</summary>
static class Tracks
{
    /// <summary>
    /// Relative to the working directory, hence the need to run in the repository's folder.
    /// </summary>
    const string FILE = "build/Balance/tracks.csv";
    const int HEROES = 6;

    /// <summary>What the plain hero of the formulas has.</summary>
    static readonly PropertyAddSystem[] _plain = [PropertyAddSystem.User, PropertyAddSystem.Equip, PropertyAddSystem.Title, PropertyAddSystem.Gem];

    internal static async Task Weigh()
    {
        List<string> lines = ["stage,attack,field"];
        foreach (var days in (double[])[1 / 8.0, 3, 7, 30, 80]) lines.Add(await Weigh(days));
        File.WriteAllLines(FILE, lines);
        lines.ForEach(Console.WriteLine);
    }

    static async Task<string> Weigh(double days)
    {
        await using var town = await Town.Open(days);
        var (attack, worth, next) = (new List<double>(), new List<double>(), 0);
        for (var i = 0; i < HEROES; i++)
        {
            var me = await town.Enter($"somebody {i}");
            var (whole, plain) = (await me.Act(Fighting.SideOf), await me.Act(PlainSideOf));
            next = me.Hero.adventure!.msg_adventure!.cur_adventure;
            attack.Add(AttackOf(whole) / AttackOf(plain));
            // A hero at 305 is tried against stages 301 to 310, as 305 / 100 * 100 + 1 = 301. Six
            // heroes give 60 ratios for a line.
            worth.AddRange(Enumerable.Range(next / 100 * 100 + 1, 10).Select(stage => EvenMonster(stage, whole) / EvenMonster(stage, plain)));
        }
        // Turns the stage into a running number: 305 becomes (3 - 1) * 10 + 5 = 25. It is the
        // stage of the hero who entered last. The third column is the gain against monsters
        // divided by the gain in attack. Invariant formatting keeps decimal commas out of the
        // columns.
        return FormattableString.Invariant($"{(next / 100 - 1) * 10 + next % 100},{attack.Average():0.00},{worth.Average() / attack.Average():0.00}");
    }

    static Team PlainSideOf(Player player)
    {
        var strength = Strength.Of(player);
        // Leaves out the two marker values at the ends. Distinct is there because enum names may
        // share a value, and a repeated key would make ToDictionary throw.
        var attributes = Enum.GetValues<GameProperty>().Where(x => x is > GameProperty.NONE and < GameProperty.GAME_PROPERTY_MAX).Distinct();
        return new("", new Fighter(FightUnitType.HERO, 0, attributes.ToDictionary(x => x, x => _plain.Sum(system => strength.ShareOf(system)[x]))));
    }

    static double AttackOf(Team side) => side.Fighters.First(x => x.Kind == FightUnitType.HERO).Attributes[GameProperty.ATTACK];

    /// <summary>How many times as strong a stage's monster must be to win every second fight against this side.</summary>
    static double EvenMonster(int stage, Team side)
    {
        var monster = StageMonsterRow.Get(stage).ToTeam().Fighters[0];
        // The test turns true once the side no longer mostly wins, which is the point that Even
        // looks for.
        return Teams.Even(0.02, 50, factor => !Teams.MostlyWins(side, new("", monster with { Attributes = Scaled(factor) })));

        // Scales only the properties up to and including DEFENSE and leaves the rest as they are.
        // The cast cuts off fractions: 1.5 times 101 gives 151.
        Dictionary<GameProperty, int> Scaled(double factor) =>
            monster.Attributes.ToDictionary(x => x.Key, x => x.Key <= GameProperty.DEFENSE ? (int)(factor * x.Value) : x.Value);
    }
}
