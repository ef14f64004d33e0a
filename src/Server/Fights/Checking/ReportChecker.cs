/*
 * Replays a fight report step by step on its own copy of the hit points and collects each broken
 * rule as text. Check makes a new checker, registers the units, plays the waves in order and
 * compares the outcome with the stated result. PlayWave leads to PlayTurn and on to Play, which
 * calls itself for hit backs and chained hits. Need notes a fault and hands the condition back, so
 * that a caller stops only where it cannot go on. Wave, round and action numbers are shared state
 * that gives each fault its place.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

/// <param name="Faults">Every broken rule with its place. None: the replay plays it to its end.</param>
/// <param name="HitPoints">What the replay will end with, by unit id.</param>
public sealed record Verdict(IReadOnlyList<string> Faults, IReadOnlyDictionary<int, int> HitPoints);

/// <summary>
/// Goes through a report in the order and with the arithmetic of the replay, and says what could not be played or would look wrong.
/// A new rule is a method that calls <see cref="Need"/>, at the step where it holds.
/// </summary>
public sealed partial class ReportChecker
{
    readonly MsgFightReport _report;
    readonly FightTables _tables;
    readonly List<string> _faults = [];
    readonly Dictionary<int, Unit> _units = [];
    /// <summary>
    /// An empty wave to begin with, so that its group ids can be read before a wave is played.
    /// </summary>
    MsgFightWave _wave = new();
    /// <summary>
    /// All start at 0. Wave number 0 means that no wave has begun, and Need then leaves out the
    /// place.
    /// </summary>
    int _wave_number, _round, _action_id;

    ReportChecker(MsgFightReport report, FightTables tables) => (_report, _tables) = (report, tables);

    public static Verdict Check(MsgFightReport report, FightTables tables)
    {
        var checker = new ReportChecker(report, tables);
        // Must come first: the later steps look units up in _units, which this fills.
        checker.CheckSides();
        checker.CheckTriggers();
        foreach (var wave in report.wave_list) checker.PlayWave(wave);
        checker.CheckEnd();
        return new(checker._faults, checker._units.ToDictionary(x => x.Key, x => x.Value.Hp));
    }

    bool IsDecided => !Stands(_wave.attacker_group_id) || !Stands(_wave.defender_group_id);

    /// <summary>
    /// Helpers are left out because they count as alive for ever and would keep a beaten group
    /// standing.
    /// </summary>
    bool Stands(int group) => _units.Values.Any(x => x.Record.group_id == group && x is { IsAssist: false, IsAlive: true });

    bool Need(bool holds, string rule)
    {
        if (!holds) _faults.Add(_wave_number == 0 ? rule : $"wave {_wave_number}, round {_round}, action {_action_id}: {rule}");
        return holds;
    }

    void PlayWave(MsgFightWave wave)
    {
        (_wave_number, _round) = (_wave_number + 1, 0);
        // These rules look at the wave before, so they must run while _wave still holds it. Hit
        // points carry over from wave to wave.
        if (_wave_number > 1)
        {
            Need(wave.attacker_group_id == _wave.attacker_group_id, "the player's group changes");
            Need(Stands(_wave.attacker_group_id) && !Stands(_wave.defender_group_id), "the wave before was not won");
        }
        _wave = wave;
        // Each group must be on its own side of the report. If one is unknown, the wave's rounds
        // are skipped, but it stays in _wave for the checks that follow.
        if (!Need(Has(_report.attacker_wave, wave.attacker_group_id) && Has(_report.defender_wave, wave.defender_group_id), "a group is unknown")) return;
        Need(wave.round_list.Count is >= 1 and <= Battle.MOST_ROUNDS, "a wave has 1 to 15 rounds");
        Raise(FightEventType.START_FIGHT);
        foreach (var round in wave.round_list)
        {
            _round++;
            Need(!IsDecided, "a round begins after the deciding blow");
            Raise(FightEventType.ROUND_START);
            foreach (var action in round.action_list) PlayTurn(action);
        }

        static bool Has(MsgFightUnitWave? side, int group) => side?.unit_groups.Exists(x => x.group_id == group) == true;
    }

    void PlayTurn(MsgFightAction action)
    {
        // Read before Begin raises ACTION, so that it tells how the field stood when the turn
        // came.
        var was_decided = IsDecided;
        if (Begin(action) is not { } actor) return;
        Need(!was_decided, "a turn follows the deciding blow");
        CheckHelpersTurn(actor);
        var is_lost = action.action_type is not (FightActionType.ATTACK or FightActionType.SKILL);
        // Both must agree: any type but ATTACK and SKILL is a lost turn and needs a stun, and a
        // stunned unit must lose its turn.
        Need(is_lost == actor.StunnedTurns > 0, is_lost ? "a turn is lost without a stun" : "a stunned unit acts");
        if (!is_lost)
        {
            Play(action, actor, FightEventType.ATTACK, depth: 0);
            Raise(FightEventType.ATTACK_END, actor);
        }
        // Counts down at the end of the unit's own turn. After a stun of 1 the next turn must be
        // lost, and the one after it is free again.
        if (actor.StunnedTurns > 0) actor.StunnedTurns--;
    }

    /// <summary>In any other round he waits at the rim, at half his size.</summary>
    void CheckHelpersTurn(Unit actor)
    {
        if (!actor.IsAssist) return;
        // With 4 places, the helper at place 0 acts in rounds 1, 5 and 9, the one at place 3 in
        // rounds 4, 8 and 12.
        Need((_round - 1) % Team.PLACES == actor.Record.assist_pos, "a helper acts outside his round");
        // The wave is part of the mark, or round 1 of a second wave would look like round 1 of the
        // first.
        Need(actor.LastTurn != (_wave_number, _round), "a helper acts twice in a round");
        actor.LastTurn = (_wave_number, _round);
    }

    /// <summary>Who acts; nobody when the action cannot be played.</summary>
    Unit? Begin(MsgFightAction action)
    {
        var before = _action_id;
        // Set before the check, so that the fault names this action. The number is not reset
        // between waves: ids must rise through the whole report, from above 0.
        _action_id = action.action_id;
        Need(action.action_id > before, "action ids do not rise in the order of play");
        if (Living(action.attacker_id, "the attacker") is not { } actor) return null;
        Raise(FightEventType.ACTION, actor);
        return actor;
    }

    /// <summary>
    /// Order matters for ids and events: the blow, then the hit back with all that hangs on it,
    /// then the chained hit, and ACTION_COMPLETE last. A blow with id 5 may have a hit back 6 and a
    /// chained hit 7, and both complete before 5 does.
    /// </summary>
    void Play(MsgFightAction action, Unit actor, FightEventType kind, int depth)
    {
        if (action.action_type == FightActionType.SKILL) PlaySkill(action, actor);
        else PlayStrike(action, actor, kind);

        if (action.hit_back is { } answer && Begin(answer) is { } answerer)
        {
            Need(kind != FightEventType.HIT_BACK, "a hit back is hit back");
            Need(action.action_type != FightActionType.SKILL, "a skill is hit back");
            Need(answer.attacker_id == action.defender_id && answer.defender_id == action.attacker_id, "a hit back does not swap the two");
            Need(answerer.StunnedTurns == 0, "a stunned unit hits back");
            // Depth starts again at 0, so a chain that hangs on a hit back is counted by itself.
            Play(answer, answerer, FightEventType.HIT_BACK, depth: 0);
        }
        if (action.continues_hit is { } next && Begin(next) is { } striker)
        {
            Need(next.attacker_id == action.attacker_id && next.defender_id == action.defender_id, "a chained hit does not keep the two");
            // The depth is that of the action before: the first chained hit is tested with 0, the
            // third with 2, and a fourth with 3 breaks the rule.
            Need(depth < Battle.LONGEST_CHAIN, "a chain is more than three deep");
            Play(next, striker, FightEventType.CONTINUES_HIT, depth + 1);
        }
        Raise(FightEventType.ACTION_COMPLETE);
    }

    void PlayStrike(MsgFightAction action, Unit striker, FightEventType kind)
    {
        // Without a hit the victim is not looked up, so one gap gives one fault. Hit backs and
        // chained hits are still tried by Play.
        if (!Need(action.attack_action is not null, "a strike has no hit") || Victim(action.defender_id) is not { } victim) return;
        var hit = action.attack_action!;
        Need(hit.victim_id == action.defender_id, "victim and defender differ");
        Raise(kind, striker);
        Raise(FightEventType.CAUSE_DAMAGE, striker);
        if (hit.action_flag.HasFlag(FightActionFlag.CRIT)) Raise(FightEventType.CRIT, striker);
        // The striker drains before the victim is hurt, so his events come before the victim's.
        if (hit.suck_blood > 0) Heal(striker, hit.suck_blood);
        if (hit.action_flag.HasFlag(FightActionFlag.DODGE))
        {
            Need(hit is { damage: 0, suck_blood: 0 }, "a dodged strike hurts or drains");
            Raise(FightEventType.DODGE, victim);
        }
        else Hurt(victim, hit.damage);

        if (!hit.action_flag.HasFlag(FightActionFlag.STUN)) return;
        Need(kind != FightEventType.HIT_BACK, "a hit back stuns");
        // Comes after Hurt, so a stun on a victim whom this blow has felled is noted as a fault.
        Stun(striker, victim, 1);
    }

    void CheckEnd()
    {
        if (_report.wave_list.Count == 0) return;
        // Judged by the last wave alone. If its defenders still stand when the rounds run out, the
        // result must be FAIL, even if the attackers stand too.
        var is_won = !Stands(_wave.defender_group_id);
        Need(_report.result == (is_won ? FightResult.WIN : FightResult.FAIL), $"the result is not {_report.result}");
        foreach (var skill in _waiting) Need(false, $"the triggered skill {skill.skill_id} of unit {skill.caster_id} never fires");
    }
}
