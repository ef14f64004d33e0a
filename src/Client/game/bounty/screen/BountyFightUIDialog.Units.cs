/*
 * Ties the units of the field to what is drawn over them. The dictionary _hp_bars, keyed by unit
 * id, records which units have a bar; AttachNewBars fills it and the other half of the class hands
 * it back to the pool on hiding. Fight_Listeners reads _numbers, so OnAwake has to have run first.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>What hangs over the hunters and their boss: bars, names and the numbers that rise.</summary>
public sealed partial class BountyFightUIDialog
{
    const string SKILL_EFFECT_PATH_ATTACKER = "UIEffect/fx_UI_skill";

    /// <summary>From the boss's head, in turn.</summary>
    static readonly Vector2[] _number_spots = [new(-105, -310), new(95, -460), new(105, -300), new(-95, -470), new(105, -380), new(-105, -390)];

    readonly Dictionary<int, IFightUnitHpBar> _hp_bars = [];
    FightNumbers _numbers = null!;
    SkillNameEffect? _skill_name_attacker;
    int _next_spot;

    (FightEventType Type, Action<FightEvent> Listener)[] Fight_Listeners =>
        [.. _numbers.Listeners, (FightEventType.HP_CHANGE, OnHpChange), (FightEventType.REVIVE, OnRevive), (FightEventType.PLAY_SKILL, OnPlaySkill)];

    void AttachNewBars()
    {
        foreach (var driver in Fight_Field?.GetAllFightUnitBaseList() ?? [])
        {
            // Runs again for each drawn snapshot, so units that have a bar are skipped. When the
            // pool gives none, nothing is recorded and the next call tries again.
            if (_hp_bars.ContainsKey(driver.Unit_id) || FightUnitHpBarPool.Instance.Attach(c_panel_field.Transform, driver.Fight_Unit) is not { } bar) continue;
            if (driver is BountyFightPlayerUnit hunter) (bar as FightBountyPlayerHpBarUITpl)?.SetName(hunter.Uid);
            _hp_bars[driver.Unit_id] = bar;
        }
    }

    void OnHpChange(FightEvent e) => _hp_bars.GetValueOrDefault(e.Unit_Id)?.UpdateHp();

    void OnRevive(FightEvent e)
    {
        // The old entry has to go first, since AttachNewBars passes over ids still in the
        // dictionary.
        if (_hp_bars.Remove(e.Unit_Id, out var bar)) FightUnitHpBarPool.Instance.Despawn(bar);
        AttachNewBars();
    }

    void OnPlaySkill(FightEvent e)
    {
        // Only skills of the player's own hero are announced, and only those with a name.
        if (e.Unit_Id != Fight_Field?.User_Fight_Unit_Id || ((FightEventPlaySkill)e).Skill_Config is not { } skill || skill.GetSkillName() == "") return;
        _skill_name_attacker ??= LoadAsset<GameObject>(PathUtils.GetPrefabPath(SKILL_EFFECT_PATH_ATTACKER))?.Clone(c_panel_field.Transform).GetOrAdd<SkillNameEffect>();
        _skill_name_attacker?.PlaySkill(skill);
    }

    /// <summary>All hunters hit the same head: their numbers are strewn over the body, clear of each other and of the bar.</summary>
    Vector2 NumberPlace(FightUnit unit, BindPointType point)
    {
        var place = WorldPointToAnchoredPosition(unit.GetPosition(point));
        // The index moves before it is used: from 0 the first number takes spot 1, and after spot
        // 5 comes spot 0.
        if (!unit.Is_Attacker) place += _number_spots[_next_spot = (_next_spot + 1) % _number_spots.Length];
        // Undoes the panel's own scale: at 0.5 a point at 100 becomes 200, which the panel shows
        // at 100.
        return place / c_panel_numbers.Transform.LocalScale.X;
    }
}
