using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;

/// <summary>The level of the farm and of its lands, for the hero's attributes.</summary>
public sealed class UserBaseFarmInfoManager : Vantrel.GameSingleton<UserBaseFarmInfoManager>, Vantrel.IGameSingleton
{
    readonly Dictionary<int, int> _farm_land_level_dic = [];

    public int Farm_Level { get; internal set; }

    public void Initialize(MsgUserFarmBaseInfo? msg)
    {
        Clear();
        _Unpack(msg);
    }

    public void UpdateInfo(MsgUserFarmBaseInfo? msg)
    {
        _Unpack(msg);
        ClientEventManager.Instance.Update(ClientEventDef.FARM_BASE_INFO_UPDATE);
    }

    /// <summary>0 for a land that is not open.</summary>
    public int GetFarmLandLevel(int farm_land_index) => _farm_land_level_dic.GetValueOrDefault(farm_land_index);

    public void Clear()
    {
        Farm_Level = 0;
        _farm_land_level_dic.Clear();
    }

    void _Unpack(MsgUserFarmBaseInfo? msg)
    {
        if (msg is null) return;
        Farm_Level = msg.farm_level;
        _InitLandLevel(msg.farm_land_info);
    }

    /// <summary>"land#level", joined by "|". An empty text changes nothing.</summary>
    void _InitLandLevel(string farm_land_info)
    {
        if (string.IsNullOrWhiteSpace(farm_land_info)) return;
        _farm_land_level_dic.Clear();
        foreach (var entry in farm_land_info.Split('|'))
            if (entry.Split('#') is [var first, var second] && int.TryParse(first, out var land) && int.TryParse(second, out var level))
                _farm_land_level_dic[land] = level;
    }
}
