using System.Collections.Generic;
using System.Numerics;
using Engine;
using ServerCommon;

/// <summary>What hangs over the units: their bars, and the numbers that rise.</summary>
public sealed partial class FightUIDialog
{
    /// <summary>From one to the next of the numbers that rise from one place in one frame: they would cover each other.</summary>
    static readonly Vector2 _number_step = new(-28, 52);

    readonly Dictionary<int, IFightUnitHpBar> _hp_bars = [];
    (int Frame, Vector2 Place) _last_number;
    int _numbers_below;

    void InitHpBar(object? data)
    {
        if (data is not FightUnitGroup group) return;
        foreach (var unit in group.Fight_Units.Values) AttachBar(unit, unit.Unit_Type == FightUnitType.BOSS ? c_top_view.Transform : c_panel_field.Transform);
    }

    void AttachBar(FightUnit unit, Transform parent)
    {
        RemoveBar(unit.Unit_Id);
        if (FightUnitHpBarPool.Instance.Attach(parent, unit) is { } bar) _hp_bars[unit.Unit_Id] = bar;
    }

    void RemoveBar(int unit_id)
    {
        if (_hp_bars.Remove(unit_id, out var bar)) FightUnitHpBarPool.Instance.Despawn(bar);
    }

    /// <summary>A skill that waited for the same event may have revived the unit already.</summary>
    void OnUnitDie(FightEvent e)
    {
        if (FightManager.FindUnit(e.Unit_Id)?.IsAlive() != true) RemoveBar(e.Unit_Id);
    }

    void OnUnitRevive(FightEvent e)
    {
        if (FightManager.FindUnit(e.Unit_Id) is { } unit) AttachBar(unit, c_panel_field.Transform);
    }

    void OnUnitHpChange(FightEvent e) => _hp_bars.GetValueOrDefault(e.Unit_Id)?.UpdateHp();

    void OnCauseDamage(FightEvent e)
    {
        var blow = (FightEventCauseDamage)e;
        if (blow.Damage_Type != DamageNumberType.NORMAL) PopDamageNumber(blow.Damage_Type, blow.Unit_Id);
        if (blow.Is_Dodge) return;
        if (blow.Is_Stun && FightManager.FindUnit(blow.Target_Id)?.Current_Hp > 0) PopDamageNumber(DamageNumberType.STUN, blow.Target_Id);
        PopDamageNumber(blow.Is_Crit ? DamageNumberType.CRIT : DamageNumberType.NORMAL, blow.Target_Id, blow.Damage);
    }

    void OnSuckBlood(FightEvent e) => PopDamageNumber(DamageNumberType.SUCK_BLOOD, e.Unit_Id, ((FightEventSuckBlood)e).Suck_Blood);

    void OnUnitDodge(FightEvent e) => PopDamageNumber(DamageNumberType.DODGE, e.Unit_Id);

    void PopDamageNumber(DamageNumberType type, int unit_id, int number = 0)
    {
        if (FightManager.FindUnit(unit_id) is not { } unit) return;
        var numbers = DamageNumberManager.Instance;
        var place = WorldPointToAnchoredPosition(unit.GetPosition(numbers.GetBindPointType(type)));
        numbers.PopNumber(type, c_panel_field.Transform, true, number, number == 0 ? place : FreePlace(place)); // words stand aside by their layouts
    }

    Vector2 FreePlace(Vector2 place)
    {
        _numbers_below = _last_number == (Clock.Frame, place) ? _numbers_below + 1 : 0;
        _last_number = (Clock.Frame, place);
        return place + _number_step * _numbers_below;
    }
}
