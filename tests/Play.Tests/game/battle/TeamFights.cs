/*
 * Plays fights that the server's code has reckoned and checks that the screen arrives at the same
 * hit points. The replays of a test run in one game, so each is closed before the next begins. The
 * last test needs no fight: it only reads the skill tables.
 */
using System;
using System.Linq;
using Engine;
using Server.Fights;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>The server's fights with partners, on the screen.</summary>
public sealed class TeamFights : IDisposable
{
    const int STAGE = 906, BOSS = 910, STARS = 4;

    readonly Game _game = new Game(server: false).Home();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(STAGE, 22)]
    [InlineData(BOSS, 30)]
    public void Each_of_the_sixteen_leads_and_helps_to_the_servers_hit_points_in_good_time(int stage, int seconds)
    {
        var (casts, rounds) = (0, 0);
        // ToList makes the fights run here and once. Select alone would put them off, so the sums
        // would still be zero at the first assertion, and each later use of the lengths would play
        // all the fights again.
        var lengths = Enumerable.Range(1, 16).Select(leader =>
        {
            // Steps of three around the ring of sixteen give five different partners, the leader
            // first: leader 1 brings 1, 4, 7, 10, 13, and leader 15 brings 15, 2, 5, 8, 11.
            var (report, hit_points) = Teams.Fight(stage, [.. Enumerable.Range(0, 5).Select(x => (leader - 1 + 3 * x) % 16 + 1)], STARS, leader);
            var replay = new Replay(_game, report, step: 1 / 30f);
            var begun = Clock.Time;
            replay.ToEnd();
            var length = Clock.Time - begun;
            Assert.Equal(hit_points, Replay.HitPoints);
            casts += replay.Count(FightEventType.PLAY_SKILL);
            rounds += replay.Count(FightEventType.ROUND_START);
            replay.Close();
            return length;
        }).ToList();
        Assert.True(casts >= rounds, $"{casts} skills in {rounds} rounds");
        // The limit holds for the average, so a single fight may last longer; the message lists
        // all the lengths.
        Assert.True(lengths.Average() <= seconds, string.Join(' ', lengths.Select(x => $"{x:0.0}")));
    }

    [Fact]
    public void Sunplume_raises_the_hero_where_she_stands()
    {
        const int SUNPLUME = 16;
        var side = Server.PartnerArms.WithPartners(Teams.Hero(6000), SUNPLUME, [], _ => 0);
        // The fixed seed keeps the fight the same in every run, which the count of exactly one
        // revival relies on.
        var (report, hit_points) = Battle.Fight(ModuleType.FB, side, [Server.StageMonsterRow.Get(901).ToTeam()], seed: 1);
        var replay = new Replay(_game, report).ToEnd();
        Assert.Equal(1, replay.Count(FightEventType.REVIVE));
        Assert.Equal(hit_points, Replay.HitPoints);
        replay.Close();
    }

    [Fact]
    public void Every_level_of_a_skill_has_its_banner_and_never_pauses() =>
        Assert.All(PartnerSkillLevelConfig.ConfigMap.Values.Where(x => x.skill_id is > 100 and <= 116),
            x => Assert.True(FightSkillConfig.Get(x.id) is { Need_Pause_Fight: false } row && row.GetSkillName() != "", $"{x.id}"));
}
