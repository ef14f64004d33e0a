/*
 * Plays battles with Battle.Fight and holds their reports against ReportChecker.Check, which works
 * out the final hit points from the report and the small tables below. Random teams show that
 * engine and checker agree, while small duels with fixed attributes pin the arithmetic of damage,
 * turn order and the round limit. The checker itself is tested by taking one known report,
 * breaking a single thing in it and looking for the matching message. In the duels the attacker is
 * unit 1 and the defender unit 2, and the expected numbers rest on that.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Xunit;
using static ServerCommon.GameProperty;

namespace Server.Tests;

public sealed class FightTests
{
    const int LOOK = 101, STOMP = 1, AT_ROUND_START = 2, BEFORE_DEATH = 3, AT_ATTACK = 4, SAVING = 7, ENDLESS = 8;

    /// <summary>
    /// A small world for the checker, in place of the shipped tables. The rows are chosen so that
    /// the broken reports below can step outside them: model 9 and buff 9 are absent, while model
    /// 101 and buff 1 exist. The list 100, 100, 500 adds up to the 700 hit points that the boss
    /// test at the end expects.
    /// </summary>
    static readonly FightTables _tables = new(new HashSet<int> { 0, LOOK }, new Dictionary<int, int>(),
        new Dictionary<int, FightTables.SkillRow>
        {
            [STOMP] = new(FightEventType.NONE, true),
            [AT_ROUND_START] = new(FightEventType.ROUND_START, false),
            [BEFORE_DEATH] = new(FightEventType.PRE_DIE, false),
            [AT_ATTACK] = new(FightEventType.ATTACK, true),
        },
        new Dictionary<int, FightTables.EffectRow> { [SAVING] = new(1, "0.4#SKILL_EFFECT"), [ENDLESS] = new(0, "") }, [100, 100, 500], new HashSet<int> { 1 });

    /// <summary>
    /// ToDictionary throws on a repeated key, so the extra properties must not contain HP, ATTACK
    /// or the same property twice.
    /// </summary>
    static Fighter Monster(int hp, int attack, params (GameProperty Property, int Value)[] more) =>
        new(FightUnitType.MONSTER, LOOK, more.Append((HP, hp)).Append((ATTACK, attack)).ToDictionary());

    static Outcome Duel(Fighter attacker, Fighter defender, int seed = 1) => Battle.Fight(ModuleType.FB, new("", attacker), [new("", defender)], seed);

    /// <summary>
    /// Flattens waves and rounds into one list in the order of play. Hit backs and continued hits
    /// hang inside their action and do not appear as entries of their own, so an index counts
    /// turns, not blows.
    /// </summary>
    static List<MsgFightAction> Turns(MsgFightReport report) => [.. report.wave_list.SelectMany(x => x.round_list).SelectMany(x => x.action_list)];

    [Fact]
    public void Any_fight_is_sound_and_replays_to_its_own_hit_points()
    {
        var luck = new Random(5);
        var results = new HashSet<(FightResult, int Waves)>();
        for (var seed = 0; seed < 1500; seed++)
        {
            // ToList fixes the waves here. Left lazy, the query would draw new teams from luck at
            // each enumeration, and the second fight with the same seed would meet other foes.
            var (attackers, waves) = (AnyTeam(3000), Enumerable.Range(0, luck.Next(1, 4)).Select(_ => AnyTeam(1000)).ToList());
            var (report, hit_points) = Battle.Fight(ModuleType.FB, attackers, waves, seed);
            var verdict = ReportChecker.Check(report, _tables);
            Assert.Empty(verdict.Faults);
            Assert.Equal(hit_points, verdict.HitPoints);
            // The second run must give the same bytes, so a fight may depend on nothing but its
            // arguments, and the first run may leave nothing behind in the teams that changes the
            // next.
            Assert.Equal(ProtobufHelper.ToBase64String(report), ProtobufHelper.ToBase64String(Battle.Fight(ModuleType.FB, attackers, waves, seed).Report));
            results.Add((report.result, report.wave_list.Count));
        }
        // WIN and FAIL, each with one, two or three waves in the report, make six pairs. This
        // guards the test itself: if the random teams became too strong or too weak, some pair
        // would be missing.
        Assert.Equal(6, results.Count);

        Team AnyTeam(int hp) => new("", [.. Enumerable.Range(0, luck.Next(1, 4)).Select(_ => AnyFighter(hp))]);

        Fighter AnyFighter(int hp)
        {
            // The first factor is 0 in a third of the draws, so many rates are absent; otherwise
            // they reach up to 2 * 3999 = 7998. The range starts at SUCK_BLOOD and must not touch
            // the properties that are set by hand, or the dictionary gets a key twice.
            var rates = Enumerable.Range((int)SUCK_BLOOD, 20).Select(x => ((GameProperty)x, luck.Next(3) * luck.Next(4000)));
            var fighter = Monster(luck.Next(1, hp), luck.Next(400), [(SPEED, luck.Next(3)), (DEFENSE, luck.Next(200)), .. rates]);
            return luck.Next(4) == 0 ? fighter with { Skills = [new Stomp(130)] } : fighter;
        }
    }

    /// <summary>
    /// Rates count in ten-thousandths, and a rate is lowered by its counterpart. CRIT 5000 less
    /// IGNORE_CRIT 1000 leaves 40 % of blows with half as much again: 1000 * (1 + 0.4 * 0.5) =
    /// 1200. A defence of 5000 against an attack of 1000 still lets a tenth through. CONTINUES_HIT
    /// at 50 % gives 1 + 0.5 + 0.25 + 0.125 = 1.875 blows, so the chain ends after three further
    /// hits.
    /// </summary>
    [Theory]
    [InlineData(NONE, 0, NONE, 0, 1000)]
    [InlineData(NONE, 0, DEFENSE, 400, 600)]
    [InlineData(NONE, 0, DEFENSE, 5000, 100)]
    [InlineData(ATTACK_ENHANCE, 3000, ATTACK_REDUCE, 1000, 1200)]
    [InlineData(CRIT, 5000, IGNORE_CRIT, 1000, 1200)]
    [InlineData(CRIT, 20000, CRIT_REDUCE, 2500, 1150)]
    [InlineData(IGNORE_DODGE, 1000, DODGE, 4000, 700)]
    [InlineData(CONTINUES_HIT, 5000, NONE, 0, 1875)]
    public void A_turn_does_what_the_attributes_promise(GameProperty mine, int my_value, GameProperty his, int his_value, int mean)
    {
        // The defender's hit points are out of reach and his attack is 1, so neither side falls
        // and the 400 fights give enough turns for a margin of 3 %.
        var turns = Enumerable.Range(0, 400)
            .SelectMany(seed => Turns(Duel(Monster(1000, 1000, (mine, my_value)), Monster(int.MaxValue, 1, (his, his_value)), seed).Report));
        Assert.InRange(turns.Where(x => x.attacker_id == 1).Average(Dealt), mean * 0.97, mean * 1.03);

        // Follows the chain of continued hits to its end, so a turn counts with all its blows. A
        // dodged blow counts as 0 and pulls the mean down.
        static int Dealt(MsgFightAction? action) => action is null ? 0 : action.attack_action!.damage + Dealt(action.continues_hit);
    }

    /// <summary>
    /// Both have a single hit point, so whoever strikes first wins and the result reveals the
    /// order.
    /// </summary>
    [Theory]
    [InlineData(5, 5, FightResult.WIN)]
    [InlineData(5, 6, FightResult.FAIL)]
    public void The_faster_strikes_first_and_the_attacker_on_a_tie(int mine, int his, FightResult result) =>
        Assert.Equal(result, Duel(Monster(1, 9, (SPEED, mine)), Monster(1, 9, (SPEED, his))).Report.result);

    [Fact]
    public void Fifteen_rounds_without_an_end_are_lost_and_a_boss_stomps_in_every_third()
    {
        var wall = Monster(100_000, 100) with { Skills = [new Stomp(300)] };
        var report = Battle.Fight(ModuleType.FB, new("", Monster(100_000, 1)), [new("", wall), new("", wall)], 1).Report;
        // Two waves were sent, but the first is never beaten, so the report holds that wave alone.
        Assert.Equal((FightResult.FAIL, 15), (report.result, Assert.Single(report.wave_list).round_list.Count));
        var stomps = Turns(report).Where(x => x.action_type == FightActionType.SKILL).ToList();
        // Each round has two actions and the boss, equal in speed, comes second. His turn in round
        // 3 is therefore action 6, in round 6 action 12, and so on up to 30.
        Assert.Equal([6, 12, 18, 24, 30], stomps.Select(x => x.action_id));
        // Stomp(300) makes 300 of his attack of 100, give or take a tenth. The number before the
        // first # is the damage.
        Assert.All(stomps, x => Assert.InRange(int.Parse(x.skill_action!.extra_actions[0].extra_param.Split('#')[0]), 270, 330));
    }

    /// <summary>Unit 1 fells unit 2 with the fifth action, in round 3.</summary>
    static MsgFightReport Plain() => Duel(Monster(1000, 100), Monster(250, 100)).Report;

    static MsgFightUnit Unit(MsgFightReport report) => report.defender_wave!.unit_groups[0].fight_units[0];

    /// <summary>
    /// Carries no damage, so a hit that is hung onto the report adds a broken rule without moving
    /// hit points.
    /// </summary>
    static MsgFightAction Hit(int id, int by, int at, FightActionFlag flag = 0) =>
        new() { action_id = id, attacker_id = by, defender_id = at, attack_action = new() { victim_id = at, action_flag = flag } };

    /// <summary>
    /// Puts a helper beside unit 1 and returns his id, so that a caller can add him and use him in
    /// one expression. Place 0 belongs to round 1, which makes a helper in place 1 wrong for the
    /// first turn.
    /// </summary>
    static int Help(MsgFightReport report, int place)
    {
        var helper = new MsgFightUnit { unit_id = 3, group_id = 1, unit_type = FightUnitType.PARTNER_ASSIST, template_id = LOOK, assist_pos = place };
        report.attacker_wave!.unit_groups[0].fight_assist_units.Add(helper);
        return helper.unit_id;
    }

    /// <summary>
    /// Changes the action in place and takes the caster from it as it is now. An attacker_id that
    /// is set afterwards leaves caster_id behind.
    /// </summary>
    static MsgFightAction Cast(MsgFightAction action)
    {
        (action.action_type, action.skill_action) = (FightActionType.SKILL, new() { skill_id = STOMP, caster_id = action.attacker_id });
        return action;
    }

    static void Trigger(MsgFightReport report, int row, int from_action, ExtraActionType type, int unit, string numbers, int event_unit = 0) =>
        report.skill_actions.Add(new()
        {
            skill_id = row,
            caster_id = 1,
            action_id = from_action,
            event_unit = event_unit,
            extra_actions = [new() { action_type = type, unit_id = unit, extra_param = numbers }],
        });

    /// <summary>
    /// The key is part of the message that the checker must give, and the value breaks the report
    /// of Plain. There, actions 1 and 2 form round 1, 3 and 4 round 2, and 5 kills unit 2 in round
    /// 3. That is why Turns(x)[4] is the killing blow, and why a round-start skill tied to action 5
    /// never fires: no round follows.
    /// </summary>
    static readonly Dictionary<string, Action<MsgFightReport>> _faults = new()
    {
        ["has no id of its own"] = x => Unit(x).unit_id = 1,
        ["starts dead"] = x => Unit(x).properties.Clear(),
        ["has no model"] = x => Unit(x).template_id = 9,
        ["positions are 0 to 2"] = x => Unit(x).position = 3,
        ["is a BOSS outside"] = x => Unit(x).unit_type = FightUnitType.BOSS,
        ["the victim is an assist unit"] = x => Unit(x).unit_type = FightUnitType.PARTNER_ASSIST,
        ["without relics"] = x => x.attacker_wave!.fight_relic = new(),
        ["a group is unknown"] = x => x.wave_list[0].defender_group_id = 9,
        ["a round begins after"] = x => x.wave_list[0].round_list.Add(new()),
        ["the result is not"] = x => x.result = FightResult.FAIL,
        ["wave 1, round 2, action 2: action ids"] = x => Turns(x)[2].action_id = 2,
        ["the attacker is dead"] = x => Turns(x)[4].hit_back = Hit(6, 2, 1),
        ["does not swap"] = x => Turns(x)[0].hit_back = Hit(2, 1, 2),
        ["a hit back stuns"] = x => Turns(x)[0].hit_back = Hit(2, 2, 1, FightActionFlag.STUN),
        ["a dodged strike hurts"] = x => Turns(x)[1].attack_action!.action_flag = FightActionFlag.DODGE,
        ["a stunned unit acts"] = x => Turns(x)[0].attack_action!.action_flag = FightActionFlag.STUN,
        ["the dead are stunned"] = x => Turns(x)[4].attack_action!.action_flag = FightActionFlag.STUN,
        ["above the maximum"] = x => Turns(x)[0].attack_action!.suck_blood = 1,
        ["a skill has no row"] = x => Turns(x)[1].action_type = FightActionType.SKILL,
        ["the dead are healed"] = x => Trigger(x, BEFORE_DEATH, 0, ExtraActionType.HEAL, 2, "5"),
        ["a buff has no row"] = x => Trigger(x, AT_ROUND_START, 0, ExtraActionType.TRIGGER_BUFF, 1, "9"),
        ["the dead gets a buff"] = x => Trigger(x, BEFORE_DEATH, 0, ExtraActionType.TRIGGER_BUFF, 2, "1"),
        ["a helper is healed"] = x => Trigger(x, AT_ROUND_START, 0, ExtraActionType.HEAL, Help(x, 0), "5"),
        ["a helper is stunned"] = x => Trigger(x, AT_ROUND_START, 0, ExtraActionType.TRIGGER_STUN, Help(x, 0), "1"),
        ["outside his round"] = x => Turns(x)[0].attacker_id = Help(x, 1),
        ["twice in a round"] = x => Turns(x)[0].attacker_id = Turns(x)[1].attacker_id = Help(x, 0),
        ["aimed at a helper"] = x => Cast(Turns(x)[1]).defender_id = Help(x, 0),
        ["has no banner"] = x => Cast(Turns(x)[0]).attacker_id = Help(x, 0),
        ["a skill is hit back"] = x => Cast(Turns(x)[0]).hit_back = Hit(2, 2, 1),
        ["never fires"] = x => Trigger(x, AT_ROUND_START, 5, ExtraActionType.HEAL, 1, "5"),
        ["an event without one"] = x => Trigger(x, AT_ROUND_START, 2, ExtraActionType.HEAL, 1, "5", event_unit: 1),
        ["its caster's attack"] = x => Trigger(x, AT_ATTACK, 3, ExtraActionType.HEAL, 1, "5"),
        ["does not raise ATTACK_HURT"] = x => Trigger(x, AT_ROUND_START, 4, ExtraActionType.KILL, 2, $"1#{SAVING}#9"),
        ["without a lifetime"] = x => Trigger(x, AT_ROUND_START, 0, ExtraActionType.PLAY_EFFECT, 2, $"{ENDLESS}#0.5#1"),
    };

    public static TheoryData<string> Faults => [.. _faults.Keys];

    [Theory, MemberData(nameof(Faults))]
    public void The_checker_names_what_is_broken(string fault)
    {
        // A fresh report for each case, since the edit changes it in place. Other faults may turn
        // up as well; the test asks for the named one.
        var report = Plain();
        _faults[fault](report);
        Assert.Contains(ReportChecker.Check(report, _tables).Faults, x => x.Contains(fault));
    }

    [Fact]
    public void The_checker_counts_triggered_skills_and_the_levels_of_a_boss()
    {
        var report = Plain();
        var before = ReportChecker.Check(report, _tables).HitPoints;
        // The rescue below keeps unit 2 alive, so a WIN would now be a fault.
        report.result = FightResult.FAIL;
        // Action 2 is the blow that unit 1 takes in round 1, so there is a wound for the 40 to
        // heal.
        Trigger(report, AT_ROUND_START, 2, ExtraActionType.HEAL, 1, "40");
        Trigger(report, BEFORE_DEATH, 5, ExtraActionType.IMMUNE_DIE, 2, $"30#{SAVING}", event_unit: 2);
        var verdict = ReportChecker.Check(report, _tables);
        Assert.Empty(verdict.Faults);
        Assert.Equal([before[1] + 40, 30], verdict.HitPoints.Values);

        report.skill_actions.Clear();
        (report.module_type, Unit(report).unit_type) = (ModuleType.SPACE_RIFT, FightUnitType.BOSS);
        // The damage that unit 2 took is 250 - before[2], and the boss has 100 + 100 + 500 = 700
        // to lose. After 290 damage he would stand at 410.
        Assert.Equal(before[2] - 250 + 700, ReportChecker.Check(report, _tables).HitPoints[2]);
    }
}
