using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

/// <summary>A fighter in the middle of a fight.</summary>
public sealed class Combatant(int id, Fighter fighter, bool is_attacker)
{
    readonly Dictionary<GameProperty, int> _attributes = new(fighter.Attributes);

    public int Id => id;
    public Fighter Fighter => fighter;
    public bool IsAttacker => is_attacker;

    /// <summary>Falls below 0 as it does in the replay.</summary>
    public int Hp { get; set; } = fighter.Attributes.GetValueOrDefault(GameProperty.HP);

    public bool IsAlive => Hp > 0;
    public bool IsStunned { get; set; }

    /// <summary>The turns that he has had, with the present one and without the lost ones.</summary>
    public int Turns { get; set; }

    /// <summary>Read anew for every blow and every round, so whatever changes one here counts at once.</summary>
    public int this[GameProperty property]
    {
        get => _attributes.GetValueOrDefault(property);
        set => _attributes[property] = value;
    }

    public double Rate(GameProperty property) => this[property] / (double)GameConst.PROPERTY_SCALE;

    public MsgFightUnit ToMessage(int group_id, int position) => new()
    {
        unit_id = id,
        unit_type = fighter.Kind,
        group_id = group_id,
        template_id = fighter.Look,
        position = position,
        properties = [.. fighter.Attributes.Where(x => x.Value != 0).OrderBy(x => x.Key).Select(x => new MsgGameProperty { property = x.Key, value = x.Value })],
        equipments = [.. fighter.Worn],
        wings_type = fighter.Wings,
    };
}
