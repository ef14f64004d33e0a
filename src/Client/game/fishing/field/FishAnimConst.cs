/*
 * Lists the states of the rod and the animations of its fish, and maps them to the names their
 * animators know. FishViewHook plays a rod state by its clip name and also measures each clip by
 * it, while FishView fires a trigger for the fish. Both look a name up by index, so a new enum
 * member needs its entry here, or playing it throws.
 */
using System.Collections.Generic;

/// <summary>What the rod does.</summary>
public enum FishAnimState
{
    /// <summary>The hook is out of the water.</summary>
    IDLE_SKY = 0,
    KAN_GOU_IDLE_1 = 1,
    KAN_GOU_IDLE_2 = 2,
    /// <summary>The throw.</summary>
    SHUAI_GAN = 3,
    /// <summary>The line comes in.</summary>
    LA_GOU = 4,
    TUO_GOU = 5,
    /// <summary>The two phases of the fight.</summary>
    LIU_YU_1 = 6,
    LIU_YU_2 = 7,
    /// <summary>The fish breaks free.</summary>
    ZHENG_TUO = 8,
}

public enum FishViewAnim { LAYU = 0, IDLE_IN_SKY = 1, SWIM = 2 }

/// <summary>
/// FISH_START_EFFECT_SHOW goes from a cue in the clip through the rod to the scene, which then
/// starts the effect of the throw.
/// </summary>
public enum FishAnimEventType { FISH_ANIM_START = 1, FISH_ANIM_END = 2, FISH_CURSOR_SHOW = 3, FISH_START_EFFECT_SHOW = 4 }

public static class FishAnimConst
{
    /// <summary>
    /// TUO_GOU and ZHENG_TUO share a clip, so a clip name does not tell the state; the water effect
    /// differs between them.
    /// </summary>
    public static readonly IReadOnlyDictionary<FishAnimState, string> Animation_Names = new Dictionary<FishAnimState, string>
    {
        [FishAnimState.IDLE_SKY] = "YuGan_konggoudaiji",
        [FishAnimState.KAN_GOU_IDLE_1] = "YuGan_idle",
        [FishAnimState.KAN_GOU_IDLE_2] = "YuGan_idle_02",
        [FishAnimState.SHUAI_GAN] = "YuGan_xiagan",
        [FishAnimState.LA_GOU] = "YuGan_layu",
        [FishAnimState.TUO_GOU] = "YuGan_tuogou",
        [FishAnimState.LIU_YU_1] = "YuGan_liuyu_1",
        [FishAnimState.LIU_YU_2] = "YuGan_liuyu_2",
        [FishAnimState.ZHENG_TUO] = "YuGan_tuogou",
    };

    public static readonly IReadOnlyDictionary<FishViewAnim, string> Fish_View_Anims = new Dictionary<FishViewAnim, string>
    {
        [FishViewAnim.LAYU] = "Trigger_Layu",
        [FishViewAnim.IDLE_IN_SKY] = "Trigger_Idle_In_Sky",
        [FishViewAnim.SWIM] = "Trigger_Swim",
    };
}
