using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Server.Fights;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>"Bench errands": how the trip, the burrows and the nest fit the grown heroes they are made for, and what they bring.</summary>
static class Excursions
{
    internal static async Task Weigh()
    {
        Console.WriteLine("wins, the factor on the monsters at which he would win two of three, and the turns of a fight");
        foreach (var level in Errands.Levels)
        {
            var sides = await Errands.GrownTo(level, 16);
            Console.Write($"{level,4}");
            foreach (var (name, waves) in Errands.MadeFor(level))
            {
                var factor = Teams.Even(0.2, 5, x => Errands.Chance(sides, waves.ConvertAll(wave => Scaled(wave, x))) < 2 / 3.0);
                var turns = Errands.Fights(sides, waves).Average(x => x.wave_list.Sum(wave => wave.round_list.Sum(round => round.action_list.Count)));
                Console.Write($"   {name} {Errands.Chance(sides, waves),5:P0} x{factor:0.00} {turns,3:0}");
            }
            Console.WriteLine();
        }
        foreach (var (type, count) in (await Errands.Income()).Where(x => x.Value != 0)) Console.WriteLine($"{type,-28}{count,10:N1} a day");
    }

    static Team Scaled(Team wave, double factor) => wave with
    {
        Fighters = [.. wave.Fighters.Select(x => x with { Attributes = x.Attributes.ToDictionary(y => y.Key, y => Scaled(y, factor)) })],
    };

    static int Scaled(KeyValuePair<GameProperty, int> attribute, double factor) => attribute.Key <= GameProperty.DEFENSE ? (int)(factor * attribute.Value) : attribute.Value;
}
