using System;
using System.Numerics;
using Engine;
using ServerCommon;

/// <summary>Lets the numbers and words of a fight rise over its units.</summary>
/// <param name="place_of">Where a point of a unit is seen on the panel.</param>
sealed class FightNumbers(Transform panel, Func<FightUnit, BindPointType, Vector2> place_of)
{
    /// <summary>From one to the next of the numbers that rise from one place in one frame: they would cover each other.</summary>
    static readonly Vector2 _number_step = new(-28, 52);

    (int Frame, Vector2 Place) _last_number;
    int _numbers_below;

    /// <summary>For the fight's bus.</summary>
    public (FightEventType Type, Action<FightEvent> Listener)[] Listeners =>
        [(FightEventType.CAUSE_DAMAGE, OnCauseDamage), (FightEventType.SUCK_BLOOD, OnSuckBlood), (FightEventType.DODGE, OnUnitDodge)];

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
        var place = place_of(unit, numbers.GetBindPointType(type));
        numbers.PopNumber(type, panel, true, number, number == 0 ? place : FreePlace(place)); // words stand aside by their layouts
    }

    Vector2 FreePlace(Vector2 place)
    {
        _numbers_below = _last_number == (Clock.Frame, place) ? _numbers_below + 1 : 0;
        _last_number = (Clock.Frame, place);
        return place + _number_step * _numbers_below;
    }
}
