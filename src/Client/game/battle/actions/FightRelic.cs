using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The relics that one side brings.</summary>
public sealed class FightRelic(bool is_attacker)
{
    int _speed;

    public List<int> Equip_Relic_Ids { get; } = [];
    public Dictionary<GameProperty, float> Property_2_Value_Dic { get; } = [];
    public bool Is_Attacker { get; } = is_attacker;

    /// <summary>The faster hero's relics show first; on a tie the attacker's.</summary>
    public static int SortBySpeed(FightRelic a, FightRelic b) => (b._speed, b.Is_Attacker).CompareTo((a._speed, a.Is_Attacker));

    public void Unpack(MsgFightRelic message)
    {
        Equip_Relic_Ids.AddRange(Utils.SplitInt(message.equip_relic_ids, '|'));
        foreach (var entry in message.game_propertys) Property_2_Value_Dic[entry.property] = entry.value;
    }

    public void SetSpeed(int speed) => _speed = speed;
}
