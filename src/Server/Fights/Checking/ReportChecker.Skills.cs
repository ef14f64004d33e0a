/*
 * Replays the skills of a report on the checker's own units and notes through Need what could not
 * be played. CheckTriggers queues the skills that stand outside the rounds, and Raise takes them
 * from the queue when a fitting event happens. PlaySkill handles a skill cast as an action; both
 * ways meet in TakeEffect, which works through the extra actions in their order. Effects change
 * hit points and raise further events, so the order of the calls decides which waiting skill acts
 * when. CheckTriggers must run before the events it serves are raised.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

// Skills of the rounds, skills that wait for an event, and what both can do.
public sealed partial class ReportChecker
{
    /// <summary>
    /// In report order, and only skills with a row, so the lookups in Raise and TakeWaiting can
    /// index Skills directly.
    /// </summary>
    readonly List<MsgSkillAction> _waiting = [];

    void CheckTriggers()
    {
        foreach (var skill in _report.skill_actions)
        {
            var name = $"the triggered skill {skill.skill_id}";
            if (!Need(_tables.Skills.TryGetValue(skill.skill_id, out var row), $"{name} has no row")) continue;
            if (!Need(_units.ContainsKey(skill.caster_id), $"{name} has no caster")) continue;
            // An event without a unit is matched as unit 0, so a skill that names a unit there
            // would wait in vain.
            Need(skill.event_unit < 1 || row!.Trigger is not (FightEventType.START_FIGHT or FightEventType.ROUND_START or FightEventType.ACTION_COMPLETE),
                $"{name} names a unit for an event without one");
            _waiting.Add(skill);
        }
    }

    /// <summary>Something happens on the field: the skills that wait for it have their effect.</summary>
    void Raise(FightEventType type, Unit? unit = null)
    {
        // TakeWaiting removes the skill before it acts. That ends the loop and also the recursion,
        // since the effects below raise events themselves.
        while (_waiting.Count > 0 && TakeWaiting(type, unit?.Id ?? 0) is { } skill)
        {
            // A skill whose caster is not on the field is used up without effect, and the next one
            // gets its chance.
            if (OnField(skill.caster_id, "the caster") is not { } caster) continue;
            Need(!(type == FightEventType.ATTACK && unit == caster && _tables.Skills[skill.skill_id].IsAnimated), "an animated skill cuts its caster's attack short");
            Raise(FightEventType.PLAY_SKILL, caster);
            TakeEffect(skill, caster, is_triggered: true);
        }
    }

    MsgSkillAction? TakeWaiting(FightEventType type, int unit)
    {
        // The action id is a lower bound: a skill with id 7 still fits when action 9 is running.
        // An event_unit below 1 accepts whichever unit the event concerns.
        var skill = _waiting.Find(x => _tables.Skills[x.skill_id].Trigger == type && _action_id >= x.action_id && (x.event_unit < 1 || x.event_unit == unit));
        if (skill is not null) _waiting.Remove(skill);
        return skill;
    }

    void PlaySkill(MsgFightAction action, Unit caster)
    {
        // From here on the skill and its row are known to exist, which the later lookups rely on.
        if (!Need(action.skill_action is { } cast && _tables.Skills.ContainsKey(cast.skill_id), "a skill has no row")) return;
        Need(action.skill_action!.caster_id == caster.Id, "caster and attacker differ");
        Need(caster.Record.unit_type is not (FightUnitType.PARTNER or FightUnitType.PARTNER_ASSIST) || _tables.Skills[action.skill_action.skill_id].IsOfPartner,
            "a partner's skill has no banner");
        // A helper may be the target only of his own skill.
        if (OnField(action.defender_id, "the defender") is { } defender) Need(defender == caster || !defender.IsAssist, "a skill is aimed at a helper");
        // Both events come before the effect, so skills waiting for them change the field first.
        Raise(FightEventType.PLAY_SKILL, caster);
        Raise(FightEventType.ATTACK, caster);
        TakeEffect(action.skill_action, caster, is_triggered: false);
    }

    void TakeEffect(MsgSkillAction skill, Unit caster, bool is_triggered)
    {
        // Several hits on one victim belong in a single DAMAGE entry, separated by '|'.
        Need(Differ(skill.extra_actions.Where(x => x.action_type == ExtraActionType.DAMAGE).Select(x => x.unit_id)), "a victim has two DAMAGEs");
        foreach (var id in skill.dodge_units) Raise(FightEventType.DODGE, OnField(id, "who dodges"));
        foreach (var extra in skill.extra_actions)
        {
            if (OnField(extra.unit_id, $"the unit of {extra.action_type}") is not { } unit) continue;
            // DAMAGE goes its own way because its parameter is a list of hits, while Apply expects
            // one flat list of numbers.
            if (extra.action_type == ExtraActionType.DAMAGE) Damage(extra, caster, is_triggered);
            else if (!Apply(extra.action_type, Numbers(extra.extra_param, '#'), caster, unit)) CheckShow(extra, unit);
        }
    }

    void Damage(MsgFightActionExtra extra, Unit caster, bool is_triggered)
    {
        if (Victim(extra.unit_id) is not { } victim) return;
        var hits = extra.extra_param.Split('|').Select(x => Numbers(x, '#')).ToList();
        // "120#0#15|80#0#5" is two hits that deal 200 and drain 20. The middle number is required
        // but not used. A part that is no number is dropped, so "120#x#15" fails here.
        if (!Need(hits.TrueForAll(x => x.Count >= 3), "a hit of DAMAGE lacks a number")) return;
        // Raised before the victim is hurt, so a skill waiting for it still finds him with his old
        // hit points.
        Raise(FightEventType.CAUSE_DAMAGE, caster);
        Hurt(victim, hits.Sum(x => x[0]), is_told: !is_triggered);
        if (hits.Sum(x => x[2]) is > 0 and var drained) Heal(caster, drained);
    }

    /// <summary>False for what changes neither hit points nor turns.</summary>
    bool Apply(ExtraActionType type, List<int> numbers, Unit caster, Unit unit)
    {
        // The count of numbers is part of the match. HEAL with "50#3" fits no case, returns false
        // and ends in the default branch of CheckShow, which reports it.
        switch (type, numbers)
        {
            case (ExtraActionType.HEAL, [var amount]): Heal(unit, amount); break;
            case (ExtraActionType.SUCK_BLOOD, [_, var amount, ..]): Heal(unit, amount); break;
            case (ExtraActionType.TRIGGER_STUN, [var turns]): Stun(caster, unit, turns); break;
            case (ExtraActionType.REVIVE, [var hp]): Revive(unit, hp); break;
            case (ExtraActionType.STEAL_HP, [var gain, var from, var damage, ..]): Steal(caster, unit, gain, from, damage); break;
            case (ExtraActionType.ATTACK, [var striker, var damage, var drained, _, ..]): JoinIn(striker, unit, damage, drained); break;
            case (ExtraActionType.KILL, [var killer, var effect, _, ..]): Kill(killer, unit, effect); break;
            case (ExtraActionType.IMMUNE_DIE, [var hp, var effect, ..]): Save(unit, hp, effect); break;
            default: return false;
        }
        return true;
    }

    void CheckShow(MsgFightActionExtra extra, Unit unit)
    {
        var parts = extra.extra_param.Split('#');
        switch (extra.action_type)
        {
            case ExtraActionType.TRIGGER_BUFF:
                Need(_tables.Buffs.Contains(Number(extra.extra_param)), "a buff has no row");
                Need(unit is { IsAssist: false, IsAlive: true }, "a helper or one of the dead gets a buff");
                Raise(FightEventType.BUFF_CHANGE, unit);
                break;
            case ExtraActionType.REMOVE_BUFF or ExtraActionType.SWAP_BUFF:
                Raise(FightEventType.BUFF_CHANGE, unit);
                break;
            case ExtraActionType.SWAP_POSITION:
                OnField(Number(extra.extra_param), "who is changed places with");
                break;
            case ExtraActionType.PLAY_EFFECT:
                // The parts are taken by position here. "31#0#1" waits for effect 31, which then
                // needs a row with a lifetime above 0; "31#0" does not wait, and its effect is not
                // looked up.
                var waits = parts.Length > 2 && Number(parts[2]) > 0;
                Need(!waits || _tables.Effects.GetValueOrDefault(Number(parts[0])) is { Lifetime: > 0 }, "PLAY_EFFECT waits for an effect without a lifetime");
                Raise(FightEventType.EFFECT_COMPLETE, unit);
                break;
            // Besides the harmless types, this catches those that Apply turned down for their
            // numbers.
            default:
                Need(extra.action_type is ExtraActionType.NONE or ExtraActionType.ADD_STATE or ExtraActionType.REMOVE_STATE or ExtraActionType.REPLACE_ATTACK,
                    $"{extra.action_type} lacks a number");
                break;
        }
    }

    void Revive(Unit unit, int hp)
    {
        Need(!unit.IsAlive, "the living are revived");
        Restore(unit, hp);
        // Comes after Restore, so skills waiting for it meet a unit that has its hit points back.
        Raise(FightEventType.REVIVE, unit);
    }

    void Steal(Unit caster, Unit thief, int gain, int from, int damage)
    {
        // Gain and damage are separate numbers and need not agree. The thief is healed even when
        // Victim finds nobody to take from.
        if (Victim(from) is { } victim) Hurt(victim, damage);
        Heal(thief, gain);
        Raise(FightEventType.CAUSE_DAMAGE, caster);
    }

    void JoinIn(int striker_id, Unit victim, int damage, int drained)
    {
        if (Living(striker_id, "who joins in") is not { } striker) return;
        // The drain comes before the look at the victim, so the striker is healed even if the
        // victim has already fallen.
        if (drained > 0) Heal(striker, drained);
        // the replay swings at nobody when the skill itself has felled him
        if (!victim.IsAlive || damage < 1 || Victim(victim.Id) is null) return;
        Raise(FightEventType.CAUSE_DAMAGE, striker);
        Hurt(victim, damage);
    }

    void Kill(int killer_id, Unit victim, int effect)
    {
        Need(Raises(effect, "ATTACK_HURT"), "the effect of KILL does not raise ATTACK_HURT");
        if (OnField(killer_id, "the killer") is not { } killer || Victim(victim.Id) is null) return;
        Raise(FightEventType.CAUSE_DAMAGE, killer);
        // Sets the hit points directly, since KILL names no amount, and leaves the rest to Settle.
        victim.Hp = 0;
        Settle(victim);
    }

    void Save(Unit unit, int hp, int effect)
    {
        Need(Raises(effect, "SKILL_EFFECT"), "the effect of IMMUNE_DIE does not raise SKILL_EFFECT");
        // Unlike Revive, this neither asks for a fallen unit nor raises REVIVE.
        Restore(unit, hp);
    }

    /// <summary>
    /// An effect without a row raises nothing.
    /// </summary>
    bool Raises(int effect, string name) => _tables.Effects.GetValueOrDefault(effect)?.Raises(name) == true;

    /// <summary>
    /// The first part that is a number, or 0 if there is none: "x#5" gives 5.
    /// </summary>
    static int Number(string text) => Numbers(text, '#').FirstOrDefault();

    /// <summary>What is no number is left out, as the replay does it.</summary>
    static List<int> Numbers(string text, char between)
    {
        // Leaving parts out moves the later ones forward: "4##7" gives 4 and 7, so an index here
        // is not a position in the text.
        var numbers = new List<int>();
        foreach (var part in text.Split(between))
            if (int.TryParse(part, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
        return numbers;
    }
}
