/*
 * Stores a duration and a velocity for each kind of camera shake, which FishFieldManager.Shake
 * looks up by type.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

public enum FishShakeType { Break_Out = 0, Escape_Start = 1, Escape_Loop = 2 }

public sealed class FishShake
{
    public FishShakeType shake_type { get; set; }
    public float duration { get; set; }
    public Vector3 velocity { get; set; }
}

/// <summary>On the field's camera: how the rarest fish shake it.</summary>
public sealed class FishShakeConfig : Component
{
    [Stored] public List<FishShake> Fish_Shake_List = [];

    /// <summary>
    /// The first entry of a type wins; null if there is none.
    /// </summary>
    public FishShake? GetFishShakeConfig(FishShakeType type) => Fish_Shake_List.Find(x => x.shake_type == type);
}
