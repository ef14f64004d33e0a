/*
 * Tests what partners do in a fight, as leader beside the hero or as helpers who act in set
 * rounds. Side and Monster build teams with round numbers, Fight plays them and has the checker
 * approve the report against the shipped tables, and Turns picks out one unit's actions with their
 * rounds. The expected values follow from the hero's 10,000 attack, 1,000 defence and 1,000,000
 * hit points, so a change to these defaults moves many of them. Means over many seeds are used
 * where luck spreads the damage. The last test leaves the arena and checks that a player's saved
 * team reaches the fight.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Xunit;
using static ServerCommon.GameProperty;

namespace Server.Tests;

public sealed class PartnerFightTests
{
    const int ACORNTAIL = 2, POSTHARE = 3, LODGESNAIL = 4, BERRYHOG = 5, SKYLARK = 6, LAMPMOLE = 8, BUMBLEPOT = 9, CLOUDLAMB = 10, MOONMOTH = 12;
    const int LEAFDRAKE = 15, SUNPLUME = 16;

    static Fighter Somebody(FightUnitType kind, int look, int hp, int attack, int defence, int speed, params (GameProperty, int)[] more) =>
        new(kind, look, more.Concat([(HP, hp), (ATTACK, attack), (DEFENSE, defence), (SPEED, speed)]).ToDictionary());

    /// <summary>
    /// A leader of 0 means none, and a 0 among the helpers leaves that place empty. The index in
    /// helpers is the helper's place, which decides his rounds. The extra properties go to the
    /// hero.
    /// </summary>
    static Team Side(int leader, int[] helpers, int stars = 0, params (GameProperty, int)[] more) =>
        new Team("", Somebody(FightUnitType.HERO, 0, 1_000_000, 10_000, 1000, 100, more)).WithPartners(leader, helpers, _ => stars);

    static Team Monster(int hp = 10_000_000, int attack = 5000, int speed = 50, params (GameProperty, int)[] more) =>
        new("", Somebody(FightUnitType.MONSTER, 101, hp, attack, 5000, speed, more));

    /// <summary>
    /// Every fight that is played through here must also pass the checker without a fault and end
    /// with the same hit points, whatever else the test asks.
    /// </summary>
    static MsgFightReport Fight(Team side, int seed, params Team[] waves)
    {
        var (report, hit_points) = Battle.Fight(ModuleType.FB, side, waves, seed);
        var verdict = ReportChecker.Check(report, FightTables.Shipped);
        Assert.Empty(verdict.Faults);
        Assert.Equal(hit_points, verdict.HitPoints);
        return report;
    }

    /// <summary>
    /// Rounds count from 1 and start again in each wave, because Index runs over one wave's round
    /// list at a time.
    /// </summary>
    static List<(int Round, MsgFightAction Action)> Turns(MsgFightReport report, int unit) =>
        [.. report.wave_list.SelectMany(x => x.round_list.Index()).SelectMany(x => x.Item.action_list.Select(y => (Round: x.Index + 1, Action: y)))
            .Where(x => x.Action.attacker_id == unit)];

    static int First(MsgFightActionExtra result) => int.Parse(result.extra_param.Split('#')[0]);

    public static TheoryData<int> Everybody => [.. Enumerable.Range(1, 16)];

    [Theory, MemberData(nameof(Everybody))]
    public void Each_uses_his_skill_at_every_star_as_leader_and_as_helper_on_either_side(int id)
    {
        (GameProperty, int)[] rates = [(CRIT, 4000), (HIT_BACK, 4000), (SUCK_BLOOD, 2000), (STUN, 1000), (DODGE, 2000), (CONTINUES_HIT, 3000)];
        var row = PartnerRow.Get(id);
        // The star count also serves as the seed, so each step brings other luck.
        for (var stars = 0; stars <= PartnerStarRow.TopOf(row.quality); stars++)
            foreach (var side in (Team[])[Side(id, [], stars, rates), Side(0, [0, id], stars, rates)])
            {
                var foe = Monster(attack: 30_000, speed: 200, more: rates);
                var casts = Fight(side, stars, foe).wave_list[0].round_list.SelectMany(x => x.action_list).Select(x => x.skill_action).OfType<MsgSkillAction>();
                // The foe has no skills, so the casts belong to the partner. Those without a
                // result are left out, and the rest must carry the one skill of this star level.
                Assert.Equal([row.SkillsAt(stars).First().id], casts.Where(x => x.extra_actions.Count > 0).Select(x => x.skill_id).Distinct());
                // No further assertion is needed, as Fight checks the report. The weak first wave
                // leads into a change of waves, and the second strikes hard enough to bring deaths
                // into play.
                Fight(side, stars, Monster(hp: 9000), Monster(hp: 200_000, attack: 150_000, more: rates));
                // Here the partner's team is the defender. The opposing leader is 17 - id, so 1
                // meets 16 and 2 meets 15.
                Fight(Side(17 - id, [1, 8, 13, 9], stars, rates), stars, side);
            }
    }

    /// <summary>
    /// The shares are of the hero's values: 1200 is 12 % of 10,000 and 180,000 is 18 % of
    /// 1,000,000. Posthare stands in front as unit 1, Acorntail behind the hero as unit 2.
    /// </summary>
    [Theory]
    [InlineData(POSTHARE, 1, 1200, 180_000)]
    [InlineData(ACORNTAIL, 2, 1700, 100_000)]
    public void A_leader_stands_by_his_row_with_his_shares_and_casts_in_every_third_turn(int id, int unit, int attack, int hp)
    {
        var report = Fight(Side(id, []), 1, Monster());
        var leader = report.attacker_wave!.unit_groups[0].fight_units[unit - 1];
        Assert.Equal((FightUnitType.PARTNER, unit - 1), (leader.unit_type, leader.position));
        // The integer division drops the last bit of the speed, so 104 and 105 both pass as 104.
        Assert.Equal([104, hp, attack, 1000], leader.properties.Select(x => x.property == SPEED ? x.value / 2 * 2 : x.value));
        Assert.Equal([1, 4, 7, 10, 13], Turns(report, unit).Where(x => x.Action.skill_action != null).Select(x => x.Round));
        // The monster is unit 3 and keeps striking at whoever stands in front, be it the hero or
        // the leader.
        Assert.All(Turns(report, 3), x => Assert.Equal(1, x.Action.defender_id));
    }

    [Fact]
    public void A_helper_acts_in_the_rounds_of_his_place_anew_in_each_wave()
    {
        var report = Fight(Side(0, [0, 0, ACORNTAIL, 0]), 1, Monster(hp: 18_000), Monster());
        Assert.Equal(2, Assert.Single(report.attacker_wave!.unit_groups[0].fight_assist_units).assist_pos);
        // Place 2 acts in round 3 and then in every fourth. The hero's blows of about 5,000 need a
        // fourth round to bring down 18,000, so the first wave sees round 3 once. The second lasts
        // all fifteen rounds and adds 3, 7, 11 and 15.
        Assert.Equal([3, 3, 7, 11, 15], Turns(report, 2).Select(x => x.Round));
    }

    /// <summary>Acorntail has 17 % of the attack and meets 17 % of the defence: a blow of 850.</summary>
    [Theory]
    [InlineData(false, 0, 0, 0, 1275)]
    [InlineData(true, 0, 0, 0, 637)]
    [InlineData(false, 2, 0, 0, 1470)]
    [InlineData(false, 0, 3000, 1000, 1530)]
    public void A_skill_hits_as_its_description_says(bool helps, int stars, int enhance, int reduce, int mean)
    {
        var side = Side(helps ? 0 : ACORNTAIL, helps ? [ACORNTAIL] : [], stars, (PARTNER_ATTACK_ENHANCE, enhance));
        // Acorntail is unit 2 in both roles: as leader he stands behind the hero, as helper he is
        // numbered after him. The monster's dodge of 60 % must not lower the mean.
        var casts = Enumerable.Range(0, 50).SelectMany(x => Turns(Fight(side, x, Monster(more: [(PARTNER_ATTACK_REDUCE, reduce), (DODGE, 6000)])), 2));
        // The skill makes 1.5 times the blow, 850 * 1.5 = 1275, and a helper gives half of it. An
        // enhancement of 3000 against a reduction of 1000 leaves 20 %: 1275 * 1.2 = 1530.
        Assert.InRange(casts.Select(x => x.Action.skill_action).OfType<MsgSkillAction>().Average(x => First(x.extra_actions[0])), mean * 0.98, mean * 1.02);
    }

    /// <summary>Without a buff the hero's blow is 5,000 and the monster's 4,000. The helper's half lasts for rounds 1 and 2.</summary>
    [Theory]
    [InlineData(MOONMOTH, 1, 5750, 5000)]
    [InlineData(CLOUDLAMB, 1, 6000, 5000)]
    [InlineData(LODGESNAIL, 3, 3500, 4000)]
    [InlineData(BUMBLEPOT, 3, 3800, 4000)]
    public void A_buff_counts_at_once_and_ends_with_the_next_round(int helper, int striker, int buffed, int plain)
    {
        // The helper is unit 2, so striker 1 is the hero and striker 3 the monster.
        var blows = Enumerable.Range(0, 300).SelectMany(x => Turns(Fight(Side(0, [helper]), x, Monster()), striker)).ToLookup(x => x.Round, x => x.Action);
        // The helper in place 0 casts in rounds 1 and 5. Round 1 already shows the changed blow,
        // so he must act before both the hero and the monster; rounds 3 and 4 are plain again.
        foreach (var (round, mean) in new[] { buffed, buffed, plain, plain, buffed }.Index())
            Assert.InRange(blows[round + 1].Average(x => x.attack_action!.damage), mean * 0.985, mean * 1.015);
    }

    [Fact]
    public void A_buff_that_is_cast_again_does_not_stack()
    {
        // Works on a Combatant directly, because no helper casts often enough in a fight to
        // overlap his own buff.
        var hero = new Combatant(1, Side(0, []).Fighters[0], true);
        hero.Receive(new(1, ATTACK, 15));
        hero.EndRound();
        hero.Receive(new(1, ATTACK, 15));
        hero.Receive(new(6, HIT_BACK, 10));
        hero.EndRound();
        // The buff outlasts one EndRound and ends with the second. The repeated cast renews it, so
        // it is still there now, but as 15 % and not 30 %: 11,500 instead of 13,000.
        Assert.Equal((11_500, 1000), (hero[ATTACK], hero[HIT_BACK]));
        hero.EndRound();
        Assert.Equal((10_000, 0), (hero[ATTACK], hero[HIT_BACK]));
    }

    [Fact]
    public void A_heal_waits_for_a_wound_and_is_sung_at_home()
    {
        var turns = Turns(Fight(Side(SKYLARK, []), 1, Monster(attack: 20_000)), 2).Select(x => x.Action).ToList();
        // The monster is slower, so in round 1 nobody is hurt yet and the skill is held back. It
        // comes in round 2, and the wait of three turns counts from there to round 5.
        Assert.Equal([false, true, false, false, true], turns.Take(5).Select(x => x.skill_action != null));
        var heal = turns[1].skill_action!.extra_actions[0];
        // The action is aimed at the singer himself, unit 2, while its result heals unit 1. The
        // wound of about 19,000 is larger than the heal, so all 6,000 count.
        Assert.Equal((2, ExtraActionType.HEAL, 1, "6000"), (turns[1].defender_id, heal.action_type, heal.unit_id, heal.extra_param));
    }

    [Theory]
    [InlineData(LAMPMOLE, ExtraActionType.TRIGGER_STUN, 0.25)]
    [InlineData(BERRYHOG, ExtraActionType.TRIGGER_BUFF, 1)]
    [InlineData(LEAFDRAKE, ExtraActionType.HEAL, 1)]
    public void A_knack_comes_with_the_hit(int leader, ExtraActionType knack, double share)
    {
        // These leaders stand in front as unit 1. The monster's speed of 200 lets it strike first,
        // so a healing knack finds a wound from the first cast on.
        var casts = Enumerable.Range(0, 200).SelectMany(x => Turns(Fight(Side(leader, []), x, Monster(speed: 200)), 1)).Select(x => x.Action.skill_action);
        Assert.Equal(share, casts.OfType<MsgSkillAction>().Average(x => x.extra_actions.Exists(y => y.action_type == knack) ? 1 : 0), 0.04);
    }

    [Theory]
    [InlineData(true, new[] { "150000" })]
    [InlineData(false, new string[0])]
    public void Sunplume_raises_the_hero_once_and_only_as_leader(bool leads, string[] raised)
    {
        // Blows of about 299,000 fell the hero within a few rounds, and again after he is raised.
        // The 150,000 are 15 % of his full hit points.
        var report = Fight(leads ? Side(SUNPLUME, []) : Side(ACORNTAIL, [SUNPLUME, 0, 0, 0]), 1, Monster(attack: 300_000));
        var results = report.wave_list[0].round_list.SelectMany(x => x.action_list).SelectMany(x => x.skill_action?.extra_actions ?? []);
        Assert.Equal(raised, results.Where(x => x.action_type == ExtraActionType.REVIVE).Select(x => x.extra_param));
        Assert.Equal(FightResult.FAIL, report.result);
    }

    [Fact]
    public async Task A_grown_hero_takes_his_team_along()
    {
        await using var town = await Town.Open(grown: 30);
        var me = await town.Enter();
        var (side, state) = (await me.Act(Fighting.SideOf), await me.Act(x => x.State<PartnerState>()));
        Assert.Equal(PartnerRow.Get(state.Leader).model_prefab, Assert.Single(side.Fighters, x => x.IsPartner).Look);
        // Compared place by place: an empty place has no row and must stay null in the team, or
        // the helpers behind it would move to other rounds.
        Assert.Equal(state.Helpers.Select(x => PartnerRow.Find(x)?.model_prefab), side.Helpers.Select(x => x?.Look));
    }
}
