using System;
using System.Collections.Generic;
using System.Linq;
using Server;
using Server.Fights;
using ServerCommon;

namespace Testing;

/// <summary>Heroes by the book, with and without partners.</summary>
static class Teams
{
    /// <summary>Alone, in the proportions that the stages are made for.</summary>
    public static Team Hero(double attack) => new("", new Fighter(FightUnitType.HERO, 0, new Dictionary<GameProperty, int>
    {
        [GameProperty.ATTACK] = (int)attack,
        [GameProperty.HP] = (int)(8.7 * attack),
        [GameProperty.DEFENSE] = (int)(0.17 * attack),
        [GameProperty.SPEED] = (int)(0.09 * attack),
    }));

    /// <summary>Against a stage's monster, with a hero who is a little stronger than he must be, as after a lost try.</summary>
    /// <param name="partners">The leader, then the helpers.</param>
    public static Outcome Fight(int stage, IReadOnlyList<int> partners, int stars, int seed)
    {
        Team Side(double attack) => Hero(attack).WithPartners(partners[0], partners.Skip(1), _ => stars);
        return Battle.Fight(ModuleType.FB, Side(1.1 * EvenAttack(stage, Side)), [StageMonsterRow.Get(stage).ToTeam()], seed);
    }

    /// <summary>With a skill of the goddess (0: none) and relics, all at level 5.</summary>
    public static Team Charmed(Team side, int skill, IReadOnlyList<int> relics) => relics.Aggregate(
        side.WithGoddessSkill(skill, 5) with { Relics = relics.Count == 0 ? null : new() { equip_relic_ids = string.Join('|', relics) } },
        (armed, relic) => armed.WithRelicSkill(relic, 5));

    /// <summary>Two equal heroes who carry the same.</summary>
    public static Outcome Duel(int skill, IReadOnlyList<int> relics, int seed) =>
        Battle.Fight(ModuleType.ARENA, Charmed(Hero(5000), skill, relics), [Charmed(Hero(5000), skill, relics)], seed);

    /// <summary>The hero's attack at which his side wins every second fight.</summary>
    public static double EvenAttack(int stage, Func<double, Team> side)
    {
        var monster = StageMonsterRow.Get(stage).ToTeam();
        return Even(10, 1e7, attack => MostlyWins(side(attack), monster));
    }

    public static bool MostlyWins(Team side, Team monster)
    {
        const int FIGHTS = 60;
        return 2 * Enumerable.Range(0, FIGHTS).Count(seed => Battle.Fight(ModuleType.FB, side, [monster], seed).Report.result == FightResult.WIN) >= FIGHTS;
    }

    /// <summary>The least strength between two bounds that is enough.</summary>
    public static double Even(double weak, double strong, Func<double, bool> is_enough)
    {
        while (strong / weak > 1.003)
        {
            var middle = double.Sqrt(weak * strong);
            (weak, strong) = is_enough(middle) ? (weak, middle) : (middle, strong);
        }
        return strong;
    }
}
