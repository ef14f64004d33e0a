using System.Collections.Generic;
using ServerCommon;
using Vantrel;

/// <summary>What the player wears.</summary>
public sealed class UserEquipmentManager : GameSingleton<UserEquipmentManager>, IGameSingleton
{
    /// <summary>A slot without an entry is empty.</summary>
    public Dictionary<EquipType, Equipment> _equipment_map { get; } = [];

    public bool Is_Initialized => true;

    /// <summary>The model of the worn piece, or of the empty slot.</summary>
    public string GetEquipAvatarPath(EquipType equip_type) =>
        _equipment_map.GetValueOrDefault(equip_type)?.GetIconConfig()?.avatar_path ?? EquipmentAvatarConfigManager.Instance.GetConfig(equip_type, QualityType.NONE)?.avatar_path ?? "";

    public void Clear() => _equipment_map.Clear();
}
