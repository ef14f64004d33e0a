/*
 * Plays a fight to its end in memory and writes each step into a MsgFightReport. Fight builds the
 * Battle, FightWaves enlists the teams and runs the rounds of each wave, FightRound orders the
 * units by speed, and TakeTurn picks a stunned pause, a due skill or a strike. Hits, dodges, stuns
 * and chains draw from the one seeded Luck, so a draw that is added, dropped or moved changes
 * everything after it. Unit, group and action ids run on through the waves, and charms and level
 * events carry the current action id as their place in the replay.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

/// <param name="HitPoints">Of every unit at the end, by its id.</param>
public sealed record Outcome(MsgFightReport Report, IReadOnlyDictionary<int, int> HitPoints)
{
    /// <summary>By the BOSS, where there is one.</summary>
    public int Levels_Left { get; init; }
    public long Boss_Damage { get; init; }
}

/// <summary>A whole fight, fought in advance and written down for the replay. The same sides and the same seed give the same report.</summary>
public sealed partial class Battle
{
    /// <summary>
    /// The rounds are counted per wave. The chain counts the strikes after the first: depth goes
    /// from 0 to 3, so one turn holds at most four, and Blow.MeanTurn sums LONGEST_CHAIN + 1 links
    /// to match.
    /// </summary>
    public const int MOST_ROUNDS = 15, LONGEST_CHAIN = 3;

    readonly MsgFightReport _report;
    /// <summary>
    /// Holds both sides and the teams of every wave, the fallen included. Nobody is taken out,
    /// because Enlist numbers a new unit by Count + 1.
    /// </summary>
    readonly List<Combatant> _everybody = [];
    List<Combatant> _attackers = [], _defenders = [];
    /// <summary>
    /// Both are raised before use, so ids start at 1. Charms cast before the first action of the
    /// fight carry action id 0.
    /// </summary>
    int _action_id, _group_id;

    Battle(ModuleType mode, int seed)
    {
        _report = new() { module_type = mode, attacker_wave = new(), defender_wave = new() };
        Luck = new(seed);
    }

    public Random Luck { get; }

    /// <summary>From 1 in every wave.</summary>
    public int Round { get; private set; }

    bool IsDecided => !Stands(_attackers) || !Stands(_defenders);

    /// <summary>The attackers meet one team after the other, and take their wounds and stuns along.</summary>
    public static Outcome Fight(ModuleType mode, Team attackers, IReadOnlyList<Team> waves, int seed)
    {
        var battle = new Battle(mode, seed);
        battle._report.result = battle.FightWaves(attackers, waves) ? FightResult.WIN : FightResult.FAIL;
        var boss = battle._everybody.Find(x => x.Fighter.Kind == FightUnitType.BOSS);
        return new(battle._report, battle._everybody.ToDictionary(x => x.Id, x => x.Hp)) { Levels_Left = boss?.Levels_Left ?? 0, Boss_Damage = boss?.Suffered ?? 0 };
    }

    /// <summary>Those who still stand, the foremost first.</summary>
    public IEnumerable<Combatant> FoesOf(Combatant unit) => (unit.IsAttacker ? _defenders : _attackers).Where(CanBeHit);

    /// <summary>His side's formation with himself and the fallen, and without the helpers.</summary>
    public IEnumerable<Combatant> SideOf(Combatant unit) => (unit.IsAttacker ? _attackers : _defenders).Where(x => !x.IsHelper);

    static bool CanBeHit(Combatant unit) => unit is { IsHelper: false, IsAlive: true };

    static bool Stands(List<Combatant> side) => side.Exists(CanBeHit);

    /// <summary>
    /// True only when no wave ends with defenders standing, so running out of rounds is a defeat.
    /// </summary>
    bool FightWaves(Team attackers, IReadOnlyList<Team> waves)
    {
        (var attacker_group, _attackers) = Enlist(attackers, is_attacker: true);
        // ToList enlists every wave before the first blow, so the report and the final hit points
        // also cover teams that are never reached.
        foreach (var (group, units) in waves.Select(x => Enlist(x, is_attacker: false)).ToList())
        {
            _defenders = units;
            GatherCharms();
            var wave = new MsgFightWave { attacker_group_id = attacker_group, defender_group_id = group };
            _report.wave_list.Add(wave);
            for (Round = 1; Round <= MOST_ROUNDS && !IsDecided; Round++) wave.round_list.Add(FightRound());
            if (Stands(_defenders)) return false;
        }
        return true;
    }

    (int Group, List<Combatant> Units) Enlist(Team team, bool is_attacker)
    {
        var group = new MsgFightUnitGroup { group_id = ++_group_id, name = team.Name };
        var units = new List<Combatant>();
        // Fighters and helpers are each counted from place 0. A null keeps its place empty: [A,
        // null, B] gives places 0 and 2, while the unit ids follow without a gap.
        foreach (var (place, fighter) in team.Fighters.Index<Fighter?>().Concat(team.Helpers.Index()))
        {
            if (fighter is null) continue;
            var unit = new Combatant(_everybody.Count + 1, fighter, is_attacker) { Place = place, WhenFelled = Rescue, Rises = NoteLevel };
            _everybody.Add(unit);
            units.Add(unit);
            (unit.IsHelper ? group.fight_assist_units : group.fight_units).Add(unit.ToMessage(group.group_id));
        }
        var side = (is_attacker ? _report.attacker_wave : _report.defender_wave)!;
        side.unit_groups.Add(group);
        // The side has one relic entry for all its teams, so the first enlisted team that has
        // relics fills it.
        side.fight_relic ??= team.Relics;
        return (group.group_id, units);
    }

    /// <summary>One event for the running action, however many of its blows raise him.</summary>
    void NoteLevel(Combatant boss)
    {
        // Drops the earlier event of the same action: if its blows raise him to level 4 and then
        // 5, only "5" is left.
        _report.event_actions.RemoveAll(x => x.action_type == EventActionType.LEVEL_UP && x.action_id == _action_id);
        _report.event_actions.Add(new() { action_type = EventActionType.LEVEL_UP, action_id = _action_id, unit_id = boss.Id, extra_param = $"{boss.Level}" });
    }

    /// <summary>
    /// A helper acts only in the round that matches his place: place 0 in round 1, and again
    /// Team.PLACES rounds later.
    /// </summary>
    MsgFightRound FightRound()
    {
        var round = new MsgFightRound();
        // The charms act before the order is drawn up, so it is sorted by the speed they leave
        // behind.
        BeginRound();
        // the sort is stable: of two who are equally fast the attacker is first
        var present = _attackers.Concat(_defenders).Where(x => !x.IsHelper || x.Place == (Round - 1) % Team.PLACES)
            .OrderByDescending(x => x[GameProperty.SPEED]).ToList();
        foreach (var unit in present)
            if (unit.IsAlive && !IsDecided) round.action_list.Add(TakeTurn(unit));
        // Also reaches those who fell or got no turn, but not the helpers who sat this round out.
        foreach (var unit in present) unit.EndRound();
        return round;
    }

    MsgFightAction TakeTurn(Combatant unit)
    {
        if (unit.IsStunned)
        {
            // One lost turn uses up the stun. It is recorded as an action, but not counted in
            // Turns.
            unit.IsStunned = false;
            return Begin(FightActionType.NONE, unit);
        }
        unit.Turns++;
        // First finds somebody because FightRound checks IsDecided before each turn.
        return unit.Fighter.Skills.FirstOrDefault(x => x.IsDue(unit, this)) is { } skill ? Cast(unit, skill) : Strike(unit, FoesOf(unit).First());
    }

    MsgFightAction Cast(Combatant caster, Skill skill)
    {
        var action = Begin(FightActionType.SKILL, caster);
        action.skill_action = new() { action_id = action.action_id, skill_id = skill.RowOf(caster), caster_id = caster.Id };
        skill.Cast(caster, this, action);
        // Comes last, since RowOf and IsDue may ask for an earlier cast, as Charm does with
        // LastCast.
        caster.NoteCast(skill);
        return action;
    }

    /// <summary>A strike with all that follows from it: first the victim's answer, then the striker's next one.</summary>
    MsgFightAction Strike(Combatant striker, Combatant victim, int depth = 0)
    {
        var action = Hit(striker, victim, may_stun: true);
        // The cheap conditions come first, so no number is drawn when an answer is ruled out. The
        // answer is a plain Hit: it neither stuns nor chains.
        if (!striker.IsHelper && victim is { IsAlive: true, IsStunned: false } && Happens(GameProperty.HIT_BACK, victim, striker))
            action.hit_back = Hit(victim, striker, may_stun: false);
        if (striker.IsAlive && victim.IsAlive && depth < LONGEST_CHAIN && Happens(GameProperty.CONTINUES_HIT, striker, victim))
            action.continues_hit = Strike(striker, victim, depth + 1);
        return action;
    }

    MsgFightAction Hit(Combatant striker, Combatant victim, bool may_stun)
    {
        var action = Begin(FightActionType.ATTACK, striker);
        action.defender_id = victim.Id;
        var hit = action.attack_action = new() { victim_id = victim.Id };
        // Dodging belongs to the victim, so he is the owner here. A dodged hit ends after this
        // single draw, without damage, healing or stun.
        if (Happens(GameProperty.DODGE, victim, striker))
        {
            hit.action_flag = FightActionFlag.DODGE;
            return action;
        }

        var blow = Blow.Roll(striker, victim, Luck);
        hit.damage = blow.Damage;
        // The striker regains a share of the full damage, but no more than he lacks: 200 damage at
        // odds of 0.25 gives 50, or 30 if his wounds are only 30.
        hit.suck_blood = (int)Math.Clamp(striker.IsHelper ? 0 : striker.Wounds, 0, blow.Damage * Blow.Odds(GameProperty.SUCK_BLOOD, striker, victim));
        striker.Hp += hit.suck_blood;
        victim.Suffer(hit.damage);
        if (blow.IsCritical) hit.action_flag |= FightActionFlag.CRIT;
        if (may_stun && victim.IsAlive && Happens(GameProperty.STUN, striker, victim))
        {
            hit.action_flag |= FightActionFlag.STUN;
            victim.IsStunned = true;
        }
        return action;
    }

    /// <summary>
    /// Ids follow the order of beginning: a strike with id 7 has its answer at 8 and its next
    /// strike at 9.
    /// </summary>
    MsgFightAction Begin(FightActionType type, Combatant actor) => new() { action_id = ++_action_id, action_type = type, attacker_id = actor.Id };

    /// <summary>
    /// Takes one draw even when the odds are 0, and then never succeeds.
    /// </summary>
    bool Happens(GameProperty special, Combatant owner, Combatant other) => Luck.NextDouble() < Blow.Odds(special, owner, other);
}
