using System.Collections.Generic;
using System.Numerics;
using Engine;
using ServerCommon;

/// <summary>What hangs over the units: their bars, and the numbers that rise.</summary>
public sealed partial class FightUIDialog
{
    readonly Dictionary<int, IFightUnitHpBar> _hp_bars = [];

    FightNumbers Numbers => field ??= new(c_panel_field.Transform, NumberPlace);

    /// <summary>How far below the upper edge numbers begin: as they rise, a giant's would vanish behind the ribbon, or the rift's bar.</summary>
    float Headroom => c_panel_title.GameObject.Active ? 400 : 540;

    Vector2 NumberPlace(FightUnit unit, BindPointType point)
    {
        var place = WorldPointToAnchoredPosition(unit.GetPosition(point));
        return place with { Y = float.Min(place.Y, c_panel_field.RectTransform.Height / 2 - Headroom) };
    }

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
}
