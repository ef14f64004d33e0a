using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

// AWAITS(lore): the tree, its requests and its badge
public sealed partial class FishManager
{
    readonly Dictionary<(FishTechEffectType Type, int Id), FishTechEffect> _tech_effect_map = [];

    public int GetTechEffect(FishTechEffectType effect_type, int id) => _tech_effect_map.GetValueOrDefault((effect_type, id))?.GetValue() ?? 0;

    /// <summary>In ten-thousandths.</summary>
    public int GetFishTechBasePercentProperty(GameProperty property) => GetTechEffect(FishTechEffectType.ADD_PROPERTY_PERCENT, (int)property);

    /// <summary>A fraction.</summary>
    public float GetFishTechExtraProperty(GameProperty property) => GetFishTechBasePercentProperty(property) / (float)GameConst.GetScale(property);

    internal void _UnpackFishTechModel(List<MsgUserFishTech> list)
    {
        ClearTech();
        foreach (var tech in list)
            foreach (var effect in FishTechnologyLevelConfigManager.Instance.GetTechLevelConfig(tech.tech_id, tech.level)?.Effect_List ?? [])
                if (!_tech_effect_map.TryAdd(effect.Effect_Key, new(effect))) _tech_effect_map[effect.Effect_Key].AddValue(effect.GetValue());
    }

    void InitializeTech() { }

    void ClearTech() => _tech_effect_map.Clear();

    void _CheckTechReddot() { }
}
