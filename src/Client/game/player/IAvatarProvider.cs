using ServerCommon;

/// <summary>Whoever has a hero's look: the player, other players, previews.</summary>
public interface IAvatarProvider
{
    /// <summary>Below the folder of worn parts, without an ending.</summary>
    string GetEquipAvatarPath(EquipType equip_type);

    /// <summary>Wings are named by the resistance that they raise. NONE: without wings.</summary>
    GameProperty GetWingsType();

    /// <summary>0: none.</summary>
    int GetFashionAttireId();

    /// <summary>The number of the portrait that he is known by; empty for who looks like the hero.</summary>
    string GetFace() => "";
}
