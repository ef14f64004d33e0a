using System.Collections.Generic;
using System.Linq;

namespace ServerCommon;

/// <summary>Which attributes are rates, and which resistance answers to which of them.</summary>
public static partial class GameConst
{
    static readonly HashSet<GameProperty> _scale_properties = [.. Range(GameProperty.SUCK_BLOOD, GameProperty.PARTNER_ATTACK_REDUCE)];

    /// <summary>The six special attributes of an attacker.</summary>
    public static readonly IReadOnlyList<GameProperty> Extra_Property_Map = [.. Range(GameProperty.SUCK_BLOOD, GameProperty.STUN)];

    /// <summary>Their six resistances, in the same order.</summary>
    public static readonly IReadOnlyList<GameProperty> Ignore_Property_Map = [.. Range(GameProperty.IGNORE_SUCK_BLOOD, GameProperty.IGNORE_STUN)];

    static readonly Dictionary<GameProperty, GameProperty> _opposite_properties = Extra_Property_Map.Zip(Ignore_Property_Map).ToDictionary(x => x.First, x => x.Second);

    /// <summary>Stored amounts are so many times the real ones.</summary>
    public static int GetScale(GameProperty property) => _scale_properties.Contains(property) ? PROPERTY_SCALE : 1;

    /// <summary>NONE for all but the six special attributes.</summary>
    public static GameProperty GetOppositeProperty(GameProperty property) => _opposite_properties.GetValueOrDefault(property);

    static IEnumerable<GameProperty> Range(GameProperty first, GameProperty last) => Enumerable.Range((int)first, last - first + 1).Select(x => (GameProperty)x);
}
