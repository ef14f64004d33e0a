/*
 * Builds the units of one side from its report record: the constructor makes each through
 * FightUnitFactory, initialises it and files it by Unit_Id, fighters apart from assistants. Round
 * ends and time steps go to both kinds through All_Units. Whether the side still stands is asked
 * of the fighters alone.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;

/// <summary>One side of one wave. Its units keep the order of the report.</summary>
public sealed class FightUnitGroup
{
    public FightUnitGroup(MsgFightUnitGroup record, bool is_attacker)
    {
        (Group_Id, Name) = (record.group_id, record.name);
        foreach (var entry in record.fight_units)
        {
            var unit = FightUnitFactory.Create(entry.unit_type);
            unit.Init(entry, is_attacker, Name);
            Fight_Units[unit.Unit_Id] = unit;
        }
        foreach (var entry in record.fight_assist_units)
        {
            // An entry whose type the factory does not turn into a FightAssistUnit is left out
            // without notice.
            if (FightUnitFactory.Create(entry.unit_type) is not FightAssistUnit unit) continue;
            unit.Init(entry, is_attacker, Name);
            unit.SetAssistPos(entry.assist_pos);
            Assist_Fight_Units[unit.Unit_Id] = unit;
        }
        // Copied once, so it must come after both loops: later changes to the dictionaries do not
        // reach it.
        All_Units = [.. Fight_Units.Values, .. Assist_Fight_Units.Values];
    }

    public int Group_Id { get; }
    public string Name { get; }
    public OrderedDictionary<int, FightUnit> Fight_Units { get; } = [];
    public OrderedDictionary<int, FightAssistUnit> Assist_Fight_Units { get; } = [];

    /// <summary>Those who fight, then those who assist.</summary>
    public FightUnit[] All_Units { get; }

    public bool IsAllDead() => GetHeadAliveUnit() is null;

    /// <summary>
    /// The first living one in report order. An empty group has none, so it also counts as all
    /// dead.
    /// </summary>
    public FightUnit? GetHeadAliveUnit() => Fight_Units.Values.FirstOrDefault(x => x.IsAlive());

    public void OnEveryRoundEnd()
    {
        foreach (var unit in All_Units) unit.OnEveryRoundEnd();
    }

    public void OnUpdate(float dt)
    {
        foreach (var unit in All_Units) unit.OnUpdate(dt);
    }
}
