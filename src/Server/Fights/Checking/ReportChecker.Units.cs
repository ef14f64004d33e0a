/*
 * Sets up the units of a fight and carries out what is done to them. CheckSides runs before the
 * first wave and fills _units; from then on the play finds a unit by id through OnField, Living or
 * Victim, which note a fault and give null if it cannot take part. Hurt, Heal and Stun then change
 * its state and raise the events in a fixed order. Most broken rules are noted without stopping
 * the play.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

// Who takes part, and what blows, heals and stuns do to him.
public sealed partial class ReportChecker
{
    const int POSITIONS = 3;

    sealed class Unit(MsgFightUnit record, int hp)
    {
        public MsgFightUnit Record => record;
        public int Id => record.unit_id;
        public int Hp { get; set; } = hp;
        public int MaxHp { get; set; } = hp;
        public int Level { get; set; } = 1;
        public int StunnedTurns { get; set; }
        /// <summary>
        /// Starts as (0, 0), which no turn can equal, since waves and rounds count from 1.
        /// </summary>
        public (int Wave, int Round) LastTurn { get; set; }
        public bool IsAssist => record.unit_type == FightUnitType.PARTNER_ASSIST;
        /// <summary>
        /// An assist unit counts as alive whatever its Hp, so it may come without an HP attribute.
        /// </summary>
        public bool IsAlive => IsAssist || Hp > 0;
    }

    void CheckSides()
    {
        MsgFightUnitWave[] sides = [_report.attacker_wave ?? new(), _report.defender_wave ?? new()];
        var groups = sides.SelectMany(x => x.unit_groups).ToList();
        Need(Differ(groups.Select(x => x.group_id)), "two groups share an id");
        foreach (var group in groups) CheckGroup(group);
        foreach (var side in sides)
            Need(side.fight_relic is null || Numbers(side.fight_relic.equip_relic_ids, '|').Exists(x => x > 0), "a side without relics has them staged");
    }

    void CheckGroup(MsgFightUnitGroup group)
    {
        Need(ArePlaces(group.fight_units.Select(x => x.position), POSITIONS), $"group {group.group_id}: positions are 0 to 2, each once");
        Need(ArePlaces(group.fight_assist_units.Select(x => x.assist_pos), Team.PLACES), $"group {group.group_id}: assist slots are 0 to 3, each once");
        foreach (var record in group.fight_units) CheckUnit(record, group, is_assist: false);
        foreach (var record in group.fight_assist_units) CheckUnit(record, group, is_assist: true);

        // Gaps are allowed: with a count of 3, places 0 and 2 pass, while 1 and 1 or a single 3
        // fail.
        static bool ArePlaces(IEnumerable<int> places, int count) => Differ(places) && places.All(x => x >= 0 && x < count);
    }

    void CheckUnit(MsgFightUnit record, MsgFightUnitGroup group, bool is_assist)
    {
        var is_boss = record.unit_type == FightUnitType.BOSS;
        // A BOSS takes his hit points from the table for level 1, not from his record. For others
        // the last HP entry counts, and none gives 0, which is noted below as starting dead unless
        // the unit assists.
        var unit = new Unit(record, is_boss ? BossHp(1) : record.properties.FindLast(x => x.property == GameProperty.HP)?.value ?? 0);
        // On a duplicate id the first unit stays in _units, and later actions with that id reach
        // it.
        Holds(unit.Id >= 1 && _units.TryAdd(unit.Id, unit), "has no id of its own");
        Holds(record.group_id == group.group_id, "names another group");
        Holds(unit.IsAlive, "starts dead");
        Holds(_tables.HasModel(record.unit_type, record.template_id), "has no model");
        Holds(Differ(record.equipments.Select(x => (int)x.equip_type)), "wears two pieces in one slot");
        Holds(Differ(record.properties.Select(x => (int)x.property)), "has an attribute twice");
        Holds(unit.IsAssist == is_assist, "stands in the wrong list for its kind");
        Holds(!is_boss || _report.module_type == ModuleType.SPACE_RIFT, "is a BOSS outside the space rift");

        void Holds(bool holds, string rule) => Need(holds, $"unit {unit.Id} {rule}");
    }

    /// <summary>
    /// Knowing the id is not enough: the unit's group must be one of the two in the present wave.
    /// </summary>
    Unit? OnField(int id, string role) =>
        Need(_units.TryGetValue(id, out var unit) && (unit.Record.group_id == _wave.attacker_group_id || unit.Record.group_id == _wave.defender_group_id),
            $"{role} is not on the field") ? unit : null;

    Unit? Living(int id, string role) => OnField(id, role) is { } unit && Need(unit.IsAlive, $"{role} is dead") ? unit : null;

    /// <summary>A blow at an assist unit would wait for ever for it to flinch.</summary>
    Unit? Victim(int id) => Living(id, "the victim") is { } unit && Need(!unit.IsAssist, "the victim is an assist unit") ? unit : null;

    /// <summary>
    /// A negative damage is noted but still subtracted. Levels must rise before Settle, or a BOSS
    /// with levels to go would raise the events of death.
    /// </summary>
    void Hurt(Unit unit, int damage, bool is_told = true)
    {
        Need(damage >= 0, "a blow heals");
        if (is_told) Raise(FightEventType.ATTACK_HURT, unit);
        unit.Hp -= damage;
        if (unit.Record.unit_type == FightUnitType.BOSS && unit.Hp <= 0) RaiseLevel(unit);
        Settle(unit);
    }

    void Settle(Unit unit)
    {
        Raise(FightEventType.HP_CHANGE, unit);
        // a skill that waits for this may still save him
        if (!unit.IsAlive) Raise(FightEventType.PRE_DIE, unit);
        // IsAlive is read again after each event: a unit saved at PRE_DIE gets HURT_COMPLETE, and
        // one saved at DIE is spared DEAD.
        if (unit.IsAlive) Raise(FightEventType.HURT_COMPLETE, unit);
        else Raise(FightEventType.DIE, unit);
        if (!unit.IsAlive) Raise(FightEventType.DEAD, unit);
    }

    void RaiseLevel(Unit boss)
    {
        // The rest of the blow eats into the next levels. At -130, with 120 for level 2 and 150
        // for level 3, he goes to -10 and then to 140, with one LEVEL_UP for both. The test of
        // MaxHp ends the loop when the table gives 0.
        do
        {
            boss.MaxHp = BossHp(++boss.Level);
            boss.Hp += boss.MaxHp;
        }
        while (boss is { Hp: <= 0, MaxHp: > 0 });
        Raise(FightEventType.LEVEL_UP, boss);
    }

    /// <summary>
    /// Levels past the table's end repeat its last entry: with 5 entries, level 7 reads index 4. An
    /// empty table gives index -1 and so 0.
    /// </summary>
    int BossHp(int level) => _tables.BossHp.ElementAtOrDefault(Math.Min(level, _tables.BossHp.Count) - 1);

    void Heal(Unit unit, int amount)
    {
        if (Need(!unit.IsAssist, "a helper is healed") && Need(unit.IsAlive, "the dead are healed")) Restore(unit, unit.Hp + amount);
    }

    void Restore(Unit unit, int hp)
    {
        // Too high a value is noted and set all the same, without a cap.
        Need(hp <= unit.MaxHp, "healed above the maximum");
        unit.Hp = hp;
        Raise(FightEventType.SUCK_BLOOD, unit);
        Raise(FightEventType.HP_CHANGE, unit);
    }

    void Stun(Unit by, Unit unit, int turns)
    {
        if (!Need(unit.IsAlive, "the dead are stunned") || !Need(!unit.IsAssist, "a helper is stunned")) return;
        Raise(FightEventType.STUN, by);
        Raise(FightEventType.STUN, unit);
        // Stuns do not add up: the longer one counts, so 1 turn on top of 1 stays 1.
        unit.StunnedTurns = Math.Max(unit.StunnedTurns, turns);
    }

    /// <summary>
    /// Walks the sequence twice, so it must be repeatable. An empty one passes.
    /// </summary>
    static bool Differ(IEnumerable<int> values) => values.Distinct().Count() == values.Count();
}
