/*
 * Measures win shares over many seeded fights and holds them within bounds, so that a change to
 * stage rows or fight rules shows up as lost balance. Two tests build heroes from a plain attack
 * value through Teams, and the last takes its sides from guests grown in a town. The fights drawn
 * here use seeds from 0 up, so equal sides give equal shares.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Server.Fights;
using ServerCommon;
using Xunit;

namespace Server.Tests;

/// <summary>The stages against the real fight library.</summary>
public sealed class BalanceTests
{
    /// <summary>Stages, and the attack of the hero that they are made for.</summary>
    static readonly (int Stage, int Attack)[] _heroes = [(101, 110), (105, 420), (110, 1000), (210, 2400)];

    /// <summary>
    /// The stage is passed as a single wave, so wave_list[0] holds the rounds of the whole fight.
    /// </summary>
    static List<(bool Won, int Rounds)> Fights(int stage, Team side) => [.. Enumerable.Range(0, 400).Select(seed =>
    {
        var report = Battle.Fight(ModuleType.FB, side, [StageMonsterRow.Get(stage).ToTeam()], seed).Report;
        return (report.result == FightResult.WIN, report.wave_list[0].round_list.Count);
    })];

    static double Share(List<(bool Won, int Rounds)> fights) => fights.Average(x => x.Won ? 1 : 0);

    [Fact]
    public void The_hero_that_a_stage_is_made_for_wins_it_and_a_weaker_one_fears_the_boss()
    {
        // from 2-1 to 2-10 he grows by equal factors
        var chapter = Enumerable.Range(1, 9).Select(x => (Stage: 200 + x, Attack: (int)(1000 * Math.Pow(2.4, x / 10.0))));
        // At 205 he has 1000 * 2.4^0.5 = 1549 attack. The range stops at 209 because 210, with the
        // full 2400, is already in _heroes.
        foreach (var (stage, attack) in _heroes.Concat(chapter))
        {
            var (fights, weaker) = (Fights(stage, Teams.Hero(attack)), Fights(stage, Teams.Hero(0.9 * attack)));
            var (rounds, is_boss) = (fights.Average(x => x.Rounds), StageMonsterRow.Get(stage).stomp > 0);
            Assert.True(Share(fights) > 0.95, $"{stage}: he wins {Share(fights):P0}");
            // A stomp marks the boss, whose fights must last longer. There a tenth less attack has
            // to cost between 18 and 32 fights of a hundred; elsewhere it may cost nothing.
            Assert.InRange(rounds, is_boss ? 7 : 4, is_boss ? 8.5 : 6.2);
            Assert.InRange(Share(weaker), 0.68, is_boss ? 0.82 : 1);
        }
    }

    [Theory]
    [InlineData(410, 0, new[] { 10, 7, 9, 6 })]
    [InlineData(1010, 2, new[] { 14, 10, 11, 12, 7 })]
    [InlineData(2010, 8, new[] { 15, 16, 13, 14, 10 })]
    public void Partners_count_against_a_boss_but_do_not_replace_the_hero(int stage, int stars, int[] team)
    {
        var with_them = Teams.EvenAttack(stage, x => Teams.Hero(x).WithPartners(team[0], team[1..], _ => stars));
        // The ratio tells how much more attack he needs alone: 1300 against 1000 with partners
        // gives 1.3. Near 1 they would hardly matter, and above 1.6 they would outweigh him.
        Assert.InRange(Teams.EvenAttack(stage, Teams.Hero) / with_them, 1.04, 1.6);
    }

    [Theory]
    [InlineData(1 / 24.0)]
    [InlineData(3)]
    [InlineData(30)]
    [InlineData(80)]
    public async Task A_grown_hero_has_a_chance_at_his_next_stage(double days)
    {
        await using var town = await Town.Open(grown: days);
        var shares = new List<double>();
        for (var i = 0; i < 8; i++)
        {
            var me = await town.Enter($"somebody {i}");
            var (hero, monster) = (await me.Act(Fighting.SideOf), StageMonsterRow.Get(me.Hero.adventure!.msg_adventure!.cur_adventure).ToTeam());
            shares.Add(Enumerable.Range(0, 100).Average(seed => Battle.Fight(ModuleType.FB, hero, [monster], seed).Report.result == FightResult.WIN ? 1 : 0));
        }
        // Averaged over eight heroes, since one of them may stand before a stage that is still too
        // hard; the message lists their shares.
        Assert.True(shares.Average() > 0.15, string.Join(' ', shares));
    }
}
