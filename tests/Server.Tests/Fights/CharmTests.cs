/*
 * Checks the skills of relics and goddess by fighting with fixed seeds and reading the reports.
 * Somebody, Hero and Monster build plain sides, With arms them, and the local Fight runs the
 * battle. Because that helper also has ReportChecker replay the report and compare hit points,
 * each fight here tests the report as well, even where a test asserts nothing further. Rounds
 * turns the casts of a report into round numbers for the tests about timing.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Xunit;
using static ServerCommon.GameProperty;

namespace Server.Tests;

/// <summary>Relics and the goddess in the fight library. Here her skills are numbered from 101, behind the relics.</summary>
public sealed class CharmTests
{
    const int AMBER_BEE = 1, BUTTON = 5, CANDLE = 8, KITE = 9, CUP = 10, DRUM = 13, LYRE = 14, SWORD = 15, TEAPOT = 19, SUNDIAL = 20, HOURGLASS = 23;
    const int HERS = 100, DEW = 101, SUNBEAM = 102, LULLABY = 103, BLOOM = 104, SPRING = 105;

    static readonly (GameProperty, int)[] _rates = [(CRIT, 2000), (HIT_BACK, 2000), (SUCK_BLOOD, 500), (STUN, 1000), (DODGE, 1000), (CONTINUES_HIT, 2000)];

    /// <summary>
    /// ToDictionary throws on a repeated key, so the extra attributes must not name HP, ATTACK,
    /// DEFENSE or SPEED again.
    /// </summary>
    static Team Somebody(FightUnitType kind, int hp, int attack, int speed = 100, params (GameProperty, int)[] more) =>
        new("", new Fighter(kind, kind == FightUnitType.HERO ? 0 : 101, more.Concat([(HP, hp), (ATTACK, attack), (DEFENSE, 100), (SPEED, speed)]).ToDictionary()));

    static Team Hero(int hp = 100_000, int speed = 100, params (GameProperty, int)[] more) => Somebody(FightUnitType.HERO, hp, 1000, speed, more);

    static Team Monster(int hp = 1_000_000, int attack = 3000) => Somebody(FightUnitType.MONSTER, hp, attack, 50);

    /// <summary>
    /// Arms the side with one skill after another, all at the same level. Numbers above HERS lose
    /// the 100 again, so 103 becomes the goddess's skill 3.
    /// </summary>
    static Team With(Team side, int level, params int[] skills) =>
        skills.Aggregate(side, (armed, x) => x > HERS ? armed.WithGoddessSkill(x - HERS, level) : armed.WithRelicSkill(x, level));

    static Outcome Fight(Team side, int seed, params Team[] waves)
    {
        var outcome = Battle.Fight(ModuleType.ARENA, side, waves, seed);
        var verdict = ReportChecker.Check(outcome.Report, FightTables.Shipped);
        Assert.Empty(verdict.Faults);
        Assert.Equal(outcome.HitPoints, verdict.HitPoints);
        return outcome;
    }

    /// <summary>The rounds of a one-wave fight in which a skill was cast.</summary>
    static IEnumerable<int> Rounds(MsgFightReport report)
    {
        var rounds = report.wave_list[0].round_list;
        // A cast counts for the first round that opens with a higher action id. One made before
        // round 1 gives index 0 and so 1, while one made in the midst of round 4 counts for 5.
        var triggered = report.skill_actions.Select(x => 1 + rounds.FindIndex(y => y.action_list[0].action_id > x.action_id));
        // Casts that are actions of their own sit inside a round, so its index plus one is enough;
        // several in one round count once.
        return triggered.Concat(rounds.Index().Where(x => x.Item.action_list.Exists(y => y.skill_action != null)).Select(x => x.Index + 1));
    }

    public static TheoryData<int> All => [.. Enumerable.Range(1, 24), .. Enumerable.Range(DEW, 5)];

    [Theory, MemberData(nameof(All))]
    public void Each_changes_a_seeded_fight_for_either_side_and_the_report_holds(int skill)
    {
        Team Plain(int speed) => Hero(7000, speed, _rates);
        // Same seed and same foe on both sides of the comparison, so a difference in the final hit
        // points can only come from the skill.
        bool Differs(Outcome one, Outcome other) => !one.HitPoints.Values.SequenceEqual(other.HitPoints.Values);
        foreach (var level in (int[])[1, 10])
        {
            var (armed, seeds) = (With(Plain(100), level, skill), Enumerable.Range(0, 40).ToList());
            // Armed as the attacker here and as the defender in the next line. One differing seed
            // of the 40 is enough, since a skill need not matter in each fight.
            Assert.NotEqual(0, seeds.Count(x => Differs(Fight(armed, x, Plain(102)), Fight(Plain(100), x, Plain(102)))));
            Assert.NotEqual(0, seeds.Count(x => Differs(Fight(Plain(102), x, armed), Fight(Plain(102), x, Plain(100)))));
        }
    }

    [Fact]
    public void Any_mixture_holds_with_partners_and_over_waves()
    {
        for (var seed = 0; seed < 600; seed++)
        {
            var luck = new System.Random(seed);
            // Four different relics from a shuffled list and one goddess skill; the upper bounds
            // of Next are exclusive, hence 11 and SPRING + 1. Each call draws on from the same
            // luck, so the sides differ, yet a failing seed can be repeated.
            Team Any() => With(Hero(9000, 100, _rates), luck.Next(1, 11), [.. Enumerable.Range(1, 24).OrderBy(_ => luck.Next()).Take(4), luck.Next(DEW, SPRING + 1)])
                .WithPartners(luck.Next(17), [luck.Next(17), luck.Next(17)], _ => 4);
            Fight(Any(), seed, Any());
            Fight(Any(), seed, Monster(900, 2000), Monster(3000, 2500), Monster(5000, 2500));
        }
    }

    /// <summary>
    /// The monster has far more hit points than fifteen rounds of blows can take, so the whole
    /// pattern shows. The candle stays unlit because this foe does not bring the hero below a
    /// third.
    /// </summary>
    [Theory]
    [InlineData(AMBER_BEE, "1")]
    [InlineData(KITE, "1")]
    [InlineData(BUTTON, "1")]
    [InlineData(HOURGLASS, "4")]
    [InlineData(SUNDIAL, "3")]
    [InlineData(DRUM, "3 6 9 12 15")]
    [InlineData(TEAPOT, "2 4 6 8 10 12 14")]
    [InlineData(CUP, "2 4 6 8 10 12 14")]
    [InlineData(CANDLE, "")]
    [InlineData(DEW, "2 5 8 11 14")]
    [InlineData(SUNBEAM, "2 5 8 11 14")]
    [InlineData(LULLABY, "2")]
    [InlineData(BLOOM, "1 4 7 10 13")]
    public void It_acts_in_its_rounds(int skill, string rounds) =>
        Assert.Equal(rounds, string.Join(' ', Rounds(Fight(With(Hero(), 10, skill), 1, Monster()).Report)));

    [Theory]
    [InlineData(TEAPOT, 1, "120#0#0")]
    [InlineData(TEAPOT, 10, "240#0#0")]
    [InlineData(CUP, 1, "2000")]
    [InlineData(DEW, 4, "6700")]
    public void Its_number_is_that_of_its_description(int skill, int level, string result) =>
        Assert.Equal(result, Fight(With(Hero(), level, skill), 1, Monster(attack: 9000)).Report.skill_actions[0].extra_actions[0].extra_param);

    [Fact]
    public void A_blessing_comes_once_and_a_curse_with_every_wave()
    {
        var casts = Fight(With(Hero(), 1, SWORD, LYRE), 1, Monster(500), Monster(500), Monster(500)).Report.skill_actions;
        // Unit 1 is the hero, blessed once for all three waves, and units 2 to 4 are the monsters,
        // cursed one by one as they arrive. Assert.Single also makes sure that a cast touches one
        // unit only.
        Assert.Equal([1, 2, 3, 4], casts.Select(x => Assert.Single(x.extra_actions).unit_id));
    }

    [Fact]
    public void A_relic_leaves_the_last_hit_point_to_a_blow()
    {
        var foe = Somebody(FightUnitType.MONSTER, 200, 1, 50);
        // The lowered attack leaves the hero blows of a single point. The foe has 199 left when
        // the teapot acts in round 2, and instead of its full 240 it takes 198. The blow that
        // follows takes the last point.
        var (report, hit_points) = Fight(With(Hero(more: (ATTACK_ENHANCE, -10_000)), 10, TEAPOT), 1, foe);
        Assert.Equal("198#0#0", report.skill_actions.Single().extra_actions[0].extra_param);
        Assert.Equal((FightResult.WIN, 0, 2), (report.result, hit_points[2], report.wave_list[0].round_list.Count));
    }

    /// <summary>
    /// Taking the blows at about 19,000, three leave some 43,000 of 100,000 and the fourth some
    /// 24,000. The third is crossed in round 4, so the cast counts for round 5.
    /// </summary>
    [Fact]
    public void The_candle_burns_once_below_a_third() => Assert.Equal([5], Rounds(Fight(With(Hero(), 1, CANDLE), 1, Monster(attack: 19_000)).Report));

    [Fact]
    public void Second_spring_turns_one_felling_strike_aside()
    {
        var report = Fight(With(Hero(), 1, SPRING), 1, Monster(attack: 500_000)).Report;
        var (rescue, rounds) = (report.skill_actions[^1], report.wave_list[0].round_list);
        // The rescue hangs on the second action of round 1, the strike of the slower monster. That
        // the fight ends in round 2 shows the next such strike is not turned aside.
        Assert.Equal((rounds[0].action_list[1].action_id, 1, 2), (rescue.action_id, rescue.event_unit, rounds.Count));
        Assert.Equal((ExtraActionType.IMMUNE_DIE, "12000#345"), (rescue.extra_actions.Single().action_type, rescue.extra_actions[0].extra_param));
    }

    [Fact]
    public void Only_an_attackers_first_cast_stops_the_fight()
    {
        var casts = Fight(With(Hero(), 1, BLOOM), 1, With(Hero(), 1, BLOOM)).Report.skill_actions;
        // Both sides cast the same skill, yet only the attacker's first cast has the id 4041. The
        // defender's first and the later ones carry 4040.
        Assert.Equal([4041, 4040, 4040, 4040], casts.Take(4).Select(x => x.skill_id));
    }
}
