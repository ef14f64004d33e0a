/*
 * Turns a target type into units and calls a visitor on each. Select starts from the unit itself,
 * its attack target, a group or the whole field, and Without and InRow narrow the choice. The
 * enemy side is the group of the unit's attack target, so without a target the enemy choices are
 * empty.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;

/// <summary>On whom an effect plays, seen from one unit. The dead count like the living; groups are without their assist units.</summary>
public static class TargetSelector
{
    /// <summary>
    /// Compared with Position; a unit with another value belongs to neither row.
    /// </summary>
    const int FRONT = 0, BACK = 1;

    static IEnumerable<FightUnit> All => FightManager.Instance.FightField?.GetAllUnits().Values ?? [];

    public static void ForeachTargets(FightTargetType type, FightUnit unit, Action<FightUnit>? visitor)
    {
        if (visitor is null || FightManager.Instance.FightField is null) return;
        // The group choices read Fight_Units while the visitor runs, so a visitor must not add
        // units to it or remove them.
        foreach (var target in Select(type, unit)) visitor(target);
    }

    /// <summary>
    /// In a group of units 1, 2 and 3, FRIEND seen from 2 gives 1 and 3, while GROUP_SELF gives all
    /// three. A type without an arm selects nobody.
    /// </summary>
    static IEnumerable<FightUnit> Select(FightTargetType type, FightUnit unit) => type switch
    {
        FightTargetType.SELF => [unit],
        FightTargetType.FRIEND => GroupOf(unit).Without(unit),
        FightTargetType.GROUP_SELF => GroupOf(unit),
        FightTargetType.TARGET => unit.GetAttackTarget() is { } target ? [target] : [],
        FightTargetType.GROUP_ENEMY => GroupOf(unit.GetAttackTarget()),
        FightTargetType.GROUP_SELF_FRONT => GroupOf(unit).InRow(FRONT),
        FightTargetType.GROUP_SELF_BACK => GroupOf(unit).InRow(BACK),
        FightTargetType.GROUP_ENEMY_FRONT => GroupOf(unit.GetAttackTarget()).InRow(FRONT),
        FightTargetType.GROUP_ENEMY_BACK => GroupOf(unit.GetAttackTarget()).InRow(BACK),
        FightTargetType.ALL => All,
        FightTargetType.EXCLUDE_SELF => All.Without(unit),
        FightTargetType.ALL_FRONT => All.InRow(FRONT),
        FightTargetType.ALL_BACK => All.InRow(BACK),
        _ => [],
    };

    /// <summary>
    /// Empty for a null unit, without a field, or when the field has no such group, so callers can
    /// chain filters without checks.
    /// </summary>
    static IEnumerable<FightUnit> GroupOf(FightUnit? unit) =>
        unit is not null && FightManager.Instance.FightField?.GetGroup(unit.Group_Id) is { } group ? group.Fight_Units.Values : [];

    static IEnumerable<FightUnit> Without(this IEnumerable<FightUnit> units, FightUnit unit) => units.Where(x => x.Unit_Id != unit.Unit_Id);

    static IEnumerable<FightUnit> InRow(this IEnumerable<FightUnit> units, int position) => units.Where(x => x.Position == position);
}
