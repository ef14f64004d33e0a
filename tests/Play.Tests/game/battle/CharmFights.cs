/*
 * Has the server's battle code compute fights with relics and the goddess, and plays their reports
 * on the screen of a game without a server. Replay steps through a report and gathers its events,
 * and the tests compare the final hit points, the number of skills or the order of events with
 * what the battle returned. The seeds are fixed, so a failing fight can be repeated exactly.
 */
using System;
using System.Linq;
using Server.Fights;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>The server's fights with relics and the goddess, on the screen.</summary>
public sealed class CharmFights : IDisposable
{
    readonly Game _game = new Game(server: false).Home();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1, 1, "13 19 10 20")]
    [InlineData(2, 2, "1 2 3 4")]
    [InlineData(3, 1, "5 6 7 8")]
    [InlineData(4, 2, "9 11 12 14")]
    [InlineData(5, 1, "15 16 17 18")]
    [InlineData(5, 2, "21 22 23 24")]
    [InlineData(3, 2, "19 20 13 10")]
    public void All_replay_on_both_sides_to_the_servers_hit_points(int skill, int speed, string relics)
    {
        var (report, hit_points) = Teams.Duel(skill, [.. relics.Split(' ').Select(int.Parse)], seed: skill);
        // Skills are reported in two places, in the list of the fight itself and on single actions
        // within the rounds. Both must show up as played skills, or a cast has been dropped on the
        // way to the screen.
        var casts = report.skill_actions.Count + report.wave_list[0].round_list.SelectMany(x => x.action_list).Count(x => x.skill_action is not null);
        // Small fixed steps make the replay the same on each run, also at double speed.
        var replay = new Replay(_game, report, speed, step: 1 / 30f).ToEnd();
        Assert.Equal(hit_points, Replay.HitPoints);
        Assert.Equal(casts, replay.Count(FightEventType.PLAY_SKILL));
        replay.Close();
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    public void They_go_along_from_wave_to_wave_beside_partners(int skill)
    {
        // The side carries its relics, goddess and partners through three waves, two small
        // monsters and then a boss that stomps. Anything lost or reset between waves would show in
        // the final hit points.
        var side = Server.PartnerArms.WithPartners(Teams.Charmed(Teams.Hero(5000), skill, [13, 14, 19, 8]), 15, [13], _ => 0);
        var boss = Teams.Hero(6000).WithHero(x => x with { Kind = FightUnitType.MONSTER, Look = SampleFights.MOSSBACK, Skills = [new Stomp(600)] });
        var small = Teams.Hero(1500).WithHero(x => x with { Kind = FightUnitType.MONSTER, Look = SampleFights.THISTLEWING });
        var (report, hit_points) = Battle.Fight(ModuleType.FB, side, [small, small, boss], seed: 1);
        var replay = new Replay(_game, report, step: 1 / 30f).ToEnd();
        Assert.Equal(hit_points, Replay.HitPoints);
        replay.Close();
    }

    /// <summary>The sleeper is the faster one: his lost turn is the first of the round.</summary>
    [Fact]
    public void What_begins_a_round_comes_before_its_first_turn()
    {
        var (report, _) = Battle.Fight(ModuleType.ARENA, Teams.Hero(5000), [Teams.Charmed(Teams.Hero(4999), 3, [19])], seed: 1);
        // Stops when the third round starts, so the first two are complete. Skipping the two
        // events of the first round leaves the second: two skills at its beginning, then the lost
        // turn as an action.
        var replay = new Replay(_game, report).Until(FightEventType.ROUND_START, 3);
        var second = replay.Events.Select(x => x.Type).Where(x => x is FightEventType.ACTION or FightEventType.PLAY_SKILL).Skip(2).Take(3);
        Assert.Equal([FightEventType.PLAY_SKILL, FightEventType.PLAY_SKILL, FightEventType.ACTION], second);
        replay.Close();
    }

    [Fact]
    public void Her_skills_have_banners_and_every_relic_marks_the_side_it_acts_on()
    {
        Assert.All(GoddessSkillLevelConfig.ConfigMap.Values.SelectMany(x => x.Fight_Skill_Ids), x => Assert.NotEqual("", FightSkillConfig.Get(x)!.GetSkillName()));
        // A relic that increases something must aim at its own hero or side, and one that does not
        // must aim elsewhere. Each is worn alone, so it is the first charm.
        Assert.All(RelicInfoConfig.ConfigMap.Values, x =>
            Assert.Equal(x.increase > 0, Teams.Charmed(Teams.Hero(1), 0, [x.skill]).Fighters[0].Charms[0].Aim is Aim.HERO or Aim.SIDE));
    }
}
