using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Xunit;
using static ServerCommon.FightEventType;
using static Testing.FightScript;
using static Testing.SampleFights;

namespace Play.Tests;

/// <summary>Reports are played to their own end, and in the right order.</summary>
public sealed class Replays : IDisposable
{
    const float FRAME = 1 / 60f;

    readonly Game _game = new Game(server: false).Home();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1, FRAME)]
    [InlineData(2, FRAME)]
    [InlineData(1, 0.1f)]
    [InlineData(2, 0.1f)]
    public void Every_sample_ends_with_the_hit_points_of_its_report(int speed, float step)
    {
        Assert.All(All, sample =>
        {
            var verdict = ReportChecker.Check(sample.Value(), FightTables.Shipped);
            Assert.Empty(verdict.Faults);
            var replay = new Replay(_game, sample.Value(), speed, step).ToEnd();
            var (hit_points, astray) = (Replay.HitPoints, Replay.Field.GetAllUnits().Values.Where(IsAstray).Select(x => x.Unit_Id).ToList());
            replay.Close();
            Assert.Equal(verdict.HitPoints, hit_points);
            Assert.Empty(astray);
        });

        // the dead are hidden, and the living stand in their places
        static bool IsAstray(FightUnit unit) => unit is { Fight_View: { } view } and not FightAssistUnit
            && (unit.IsAlive() != unit.Is_Shown || (unit.IsAlive() && Vector3.Distance(view.Transform.Position, unit.GetFightPosition()) > 0.11f));
    }

    [Fact]
    public void Generated_fights_with_every_figure_end_as_the_server_fought_them()
    {
        var luck = new Random(3);
        var looks = new Queue<int>(Enumerable.Repeat(AvatarConfig.ConfigMap.Keys.Where(x => x >= 99), 20).SelectMany(x => x));
        for (var seed = 0; seed < 16; seed++)
        {
            var heroes = new Team("", [Any(FightUnitType.HERO, seed % 2, 4000), .. Monsters(luck.Next(3), 2000)]);
            var waves = Enumerable.Range(0, 1 + seed % 3).Select(_ => new Team("", Monsters(luck.Next(1, 4), 900)));
            var (report, hit_points) = Battle.Fight(ModuleType.FB, heroes, [.. waves], seed);
            var replay = new Replay(_game, report, 2, seed % 4 == 0 ? 0.1f : 1 / 30f).ToEnd();
            Assert.Equal(hit_points, Replay.HitPoints);
            replay.Close();
        }

        Fighter[] Monsters(int count, int hp) => [.. Enumerable.Range(0, count).Select(_ => Any(FightUnitType.MONSTER, looks.Dequeue(), hp))];

        Fighter Any(FightUnitType kind, int look, int hp)
        {
            var attributes = new Dictionary<GameProperty, int> { [GameProperty.HP] = hp, [GameProperty.ATTACK] = luck.Next(200, 400) };
            attributes[GameProperty.SPEED] = luck.Next(9);
            for (var rate = GameProperty.SUCK_BLOOD; rate <= GameProperty.STUN; rate++) attributes[rate] = luck.Next(3500);
            return new(kind, look, attributes) { Skills = luck.Next(3) == 0 ? [new Stomp(130)] : [] };
        }
    }

    [Fact]
    public void One_strike_keeps_its_times()
    {
        var replay = new Replay(_game, Duel().Round(Strike(2, 1, 300)).Round(Strike(1, 2, 200), Strike(2, 1, 900, FightActionFlag.CRIT, drain: 50)).Lost()).ToEnd();
        var strikes = replay.Events.Where(x => x.Type is not (EFFECT_COMPLETE or ROUND_START or START_FIGHT)).ToList();

        // up 0.1, the blow at 0.3 of a clip of 0.6, a recoil of 0.35, then 0.1 each of pause, way home and delay
        Keeps(strikes[..8], (ACTION, 2, 0), (ATTACK, 2, 0.1), (CAUSE_DAMAGE, 2, 0.4), (ATTACK_HURT, 1, 0.4), (HP_CHANGE, 1, 0.4),
            (HURT_COMPLETE, 1, 0.75), (ACTION_COMPLETE, 0, 0.95), (ATTACK_END, 2, 1.05));
        // a fall takes 0.8
        Keeps(strikes[16..], (ACTION, 2, 0), (ATTACK, 2, 0.1), (CAUSE_DAMAGE, 2, 0.4), (CRIT, 2, 0.4), (SUCK_BLOOD, 2, 0.4), (HP_CHANGE, 2, 0.4),
            (ATTACK_HURT, 1, 0.4), (HP_CHANGE, 1, 0.4), (PRE_DIE, 1, 0.4), (BUFF_CHANGE, 1, 0.4), (DIE, 1, 0.4), (DEAD, 1, 1.2),
            (ACTION_COMPLETE, 0, 1.4), (ATTACK_END, 2, 1.5));

        static void Keeps(List<(FightEventType Type, int Unit, double Time)> seen, params (FightEventType Type, int Unit, double Time)[] due)
        {
            Assert.Equal(due.Select(x => (x.Type, x.Unit)), seen.Select(x => (x.Type, x.Unit)));
            Assert.All(due.Zip(seen), x => Assert.Equal(x.First.Time, x.Second.Time - seen[0].Time, 2.5 * FRAME));
        }
    }

    [Fact]
    public void A_hit_back_comes_before_the_chain_and_the_hero_changes_his_swing()
    {
        var replay = new Replay(_game, All["chains"]());
        var states = new List<string>();
        Replay.Unit(1).Fight_View!.GameObject.GetBelow<Animator>()!.Entered += x => states.AddRange(x.Tag == "attack" ? [x.Name] : []);
        replay.Until(ATTACK_END);
        Assert.Equal([ATTACK, HIT_BACK, ACTION_COMPLETE, CONTINUES_HIT, CONTINUES_HIT, DODGE, CONTINUES_HIT, .. Enumerable.Repeat(ACTION_COMPLETE, 4), ATTACK_END],
            replay.Events.Select(x => x.Type).Where(x => x is ATTACK or HIT_BACK or CONTINUES_HIT or DODGE or ACTION_COMPLETE or ATTACK_END));
        Assert.Equal((4, 3, states[2]), (states.Count, states.Distinct().Count(), states[3]));
    }

    [Fact]
    public void A_stun_lasts_through_further_hits_until_the_lost_turn()
    {
        var replay = new Replay(_game, All["stun"]()).Until(ATTACK_END);
        var view = Replay.Unit(2).Fight_View!.GameObject;
        Assert.Equal("stun", view.GetBelow<Animator>()!.State.Name, ignoreCase: true);
        Assert.NotNull(view.GetBelow<ParticleEffect>());
        replay.Until(ROUND_START, 2);
        Assert.Null(view.GetBelow<ParticleEffect>());
    }

    [Fact]
    public void Buffs_show_their_signs_change_hands_and_run_out()
    {
        var replay = new Replay(_game, All["buffs"]()).Until(ROUND_START, 2);
        Assert.Equal(["FightBuffUITpl_1", "FightBuffUITpl_5", "FightBuffUITpl_3", "FightBuffUITpl_2"], Signs());
        replay.Until(ATTACK_END, 3);
        Assert.Equal([[1, 5, 2], [4]], [Buffs(1), Buffs(2)]);
        replay.Until(ROUND_START, 3);
        Assert.Equal([[5], [4]], [Buffs(1), Buffs(2)]);
        Assert.Equal(["FightBuffUITpl_5"], Signs());

        static int[] Buffs(int unit) => [.. Replay.Unit(unit).Buff_Map.Keys];

        static IEnumerable<string> Signs()
        {
            var cells = new List<FightBuffUITpl>();
            Replay.Screen.GameObject.GetAllBelow(cells);
            return cells.Select(x => x.GameObject.Name);
        }
    }

    [Fact]
    public void Who_fell_to_a_counter_before_his_foe_is_raised_at_his_own_place()
    {
        _ = new Replay(_game, All["teamwork"]()).Until(REVIVE);
        Assert.Equal(Replay.Unit(2).GetFightPosition(), Replay.Unit(2).Fight_View!.Transform.Position);
    }

    [Fact]
    public void Only_a_blocking_skill_holds_up_the_round()
    {
        var replay = new Replay(_game, All["triggers"]()).ToEnd();
        var casts = replay.Events.FindAll(x => x.Type == PLAY_SKILL).ConvertAll(x => x.Time);
        var waits = casts.ConvertAll(cast => replay.Events.Find(x => x.Type == ACTION && x.Time >= cast).Time - cast);
        Assert.Equal((0, true), (waits[0], waits[1] > 0.9));
    }

    [Fact]
    public void Assist_units_take_turns_by_their_slots()
    {
        var replay = new Replay(_game, All["assists"]());
        int[] assists = [2, 3, 4, 5, 7];
        int[][] due = [[2, 7], [3], [4], [5], [2, 7]];
        for (var round = 1; round <= due.Length; round++)
        {
            replay.Until(ROUND_START, round);
            Assert.Equal(due[round - 1], assists.Where(x => Replay.Unit(x).Fight_View!.Transform.LocalScale.Y > 1.5f));
        }
    }

    [Fact]
    public void The_levelling_boss_carries_damage_over_and_his_bar_follows()
    {
        var final_level = 0;
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_SPACE_RIFT_BOSS_LEVEL, x => final_level = (int)x!);
        var replay = new Replay(_game, All["rift"]()).ToEnd();
        var bar = Game.Element(Replay.Screen, "Top_view").Child(0);
        Assert.Equal((4, 2, "Lv.4", "9,375/15,625"), (final_level, replay.Count(LEVEL_UP), Game.TextOf(bar, "Text_level"), Game.TextOf(bar, "Text_value")));
        Assert.Equal([0, 0, 0, 0.6f, 1], Enumerable.Range(0, 5).Select(x => MathF.Round(Game.Element(bar, $"Image_hp_bar_{x}").Get<Image>()!.FillAmount, 3)));
    }

    [Fact]
    public void Effects_find_their_targets_from_where_they_are_played()
    {
        // unit 4 assists; 5 to 7 defend, and 8 waits for the next wave
        _ = new Replay(_game, ThreeAgainstThree(Assist()).Round().Wave(Monster(GRUMPOT)).Won());
        Replay.Unit(5).Current_Hp = 0;
        (FightTargetType Type, int[] Units)[] cases =
        [
            (FightTargetType.FRIEND, [1, 3]), (FightTargetType.TARGET, [6]), (FightTargetType.GROUP_ENEMY, [5, 6, 7]),
            (FightTargetType.GROUP_SELF_FRONT, [1]), (FightTargetType.GROUP_ENEMY_BACK, [6]), (FightTargetType.EXCLUDE_SELF, [1, 3, 4, 5, 6, 7, 8]),
            (FightTargetType.ALL_FRONT, [1, 5, 8]), (FightTargetType.ENEMY_ANY_ONE, []),
        ];
        Assert.All(cases, each =>
        {
            var found = new List<int>();
            TargetSelector.ForeachTargets(each.Type, Replay.Unit(2), x => found.Add(x.Unit_Id));
            Assert.Equal(each.Units, found);
        });
    }

    [Fact]
    public void Broken_reports_reach_their_result()
    {
        AvatarConfig.Get(THISTLEWING)!.bullet_id = 77;
        AvatarConfig.Get(HUMHIVE)!.prefab = "Monster/nobody";
        _game.Expect("nobody");
        SpaceRiftBossConfig.Get(2)!.hp = 0;
        var (no_blow, no_group) = (Strike(1, 2, 5), Duel().Round(Strike(1, 2, 1000)).Wave(Monster(GRUMPOT)).Won());
        no_blow.attack_action = null;
        no_group.wave_list[1].defender_group_id = 77;
        var nobody = Enum.GetValues<ExtraActionType>().SelectMany(x => new[] { Extra(x, 77, "77#7#77#77"), Extra(x, 77, "") }).ToArray();

        (string Name, MsgFightReport Report, int HeroHp)[] cases =
        [
            ("unknown units, skill and blow", Duel().Round(Strike(77, 1, 5), Strike(2, 77, 5), no_blow, Cast(2, 1, 77), Strike(2, 1, 10)).Lost(), 990),
            ("results for nobody", Duel().Round(Cast(2, 1, RAM, nobody), Strike(2, 1, 10)).Lost(), 990),
            ("blows at the dead", Duel().Round(Strike(2, 1, 1000), Strike(2, 1, 10), Cast(2, 1, RAM, Extra(ExtraActionType.DAMAGE, 1, "10#0#0")),
                Cast(2, 1, RAM, Extra(ExtraActionType.KILL, 1, "2#7#1")), Strike(1, 2, 5), Strike(2, 1, 30)).Lost(), -30),
            ("no figure", Duel(777).Round(Strike(2, 1, 10), Strike(1, 2, 1000)).Won(), 990),
            ("a figure that does not load", Duel(HUMHIVE).Round(Strike(2, 1, 10), Strike(1, 2, 1000)).Won(), 990),
            ("no bullet", Duel(THISTLEWING).Round(Strike(2, 1, 10)).Lost(), 990),
            ("unknown group", no_group, 1000),
            ("a level without hit points", new FightScript(ModuleType.SPACE_RIFT).Attackers(Hero()).Wave(Unit(FightUnitType.BOSS, GLOOMSHADE))
                .Round(Strike(1, 2, 5000)).Won(), 1000),
        ];
        Assert.All(cases, each =>
        {
            var replay = new Replay(_game, each.Report, 2).ToEnd();
            var hp = Replay.Unit(1).Current_Hp;
            replay.Close();
            Assert.Equal((each.Name, each.HeroHp), (each.Name, hp));
        });
    }

    [Fact]
    public void Skills_that_set_each_other_off_play_once_each()
    {
        FightSkillConfig.Get(REVENGE)!.game_event = (int)ATTACK;
        FightSkillConfig.Get(REVENGE)!.animation = "";
        FightSkillConfig.Get(BLOOM)!.game_event = (int)HP_CHANGE;
        // the first hits the attacker in mid-swing; the two heals wait for the same event and raise it again
        var replay = new Replay(_game, Duel()
            .Trigger(1, REVENGE, 2, Extra(ExtraActionType.DAMAGE, 2, "100#0#0"))
            .Trigger(2, BLOOM, 0, Extra(ExtraActionType.HEAL, 2, "10")).Trigger(1, BLOOM, 0, Extra(ExtraActionType.HEAL, 2, "20"))
            .Round(Strike(2, 1, 300)).Round(Strike(1, 2, 30)).Lost()).ToEnd();
        Assert.Equal((3, 700, 900), (replay.Count(PLAY_SKILL), Replay.Unit(1).Current_Hp, Replay.Unit(2).Current_Hp));
    }

    [Fact]
    public void A_skill_whose_caster_is_struck_before_it_lands_works_all_the_same()
    {
        FightSkillConfig.Get(REVENGE)!.game_event = (int)CAUSE_DAMAGE; // comes just before the blow that cuts the cast short
        var replay = new Replay(_game, Duel()
            .Trigger(1, REVENGE, 2, Extra(ExtraActionType.DAMAGE, 2, "100#0#0")).Round(Strike(2, 1, 300))
            .Trigger(1, REVENGE, 2, Extra(ExtraActionType.DAMAGE, 2, "200#0#0")).Round(Strike(2, 1, 900)).Lost()).ToEnd();
        Assert.Equal((2, 700), (replay.Count(PLAY_SKILL), Replay.Unit(2).Current_Hp));
    }

    [Fact]
    public void An_event_raised_inside_its_own_kind_robs_nobody()
    {
        var (bus, heard) = (new FightEventDispatcher(), new List<int>());
        bus.AddListener(CRIT, e =>
        {
            if (e.Unit_Id == 1) bus.Dispatch(new FightEventCrit { Unit_Id = 2 });
        });
        bus.AddListener(CRIT, e => heard.Add(e.Unit_Id));
        bus.Dispatch(new FightEventCrit { Unit_Id = 1 });
        Assert.Equal([2, 1], heard);
    }
}
