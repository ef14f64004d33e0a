/*
 * Names the states, kinds and events of fight animation, and maps detailed states to their broad
 * kind. Several states share one kind: SKILL to SKILL_4 all map to SKILL, for instance.
 */
using System.Collections.Generic;

/// <summary>What a figure of a fight can be doing.</summary>
public enum AnimationState
{
    IDLE = 0,
    IDLE_2 = 1,
    IDLE_3 = 2,
    IDLE_4 = 3,
    WALK = 4,
    ATTACK = 5,
    HURT = 6,
    STUN = 7,
    DIE = 8,
    DIE_2 = 9,
    SKILL = 10,
    SKILL_2 = 11,
    SKILL_3 = 12,
    SKILL_4 = 13,
    /// <summary>
    /// From here to the end of the enum no state has an entry in Animation_Types. Indexing the map
    /// with one throws, so look it up with TryGetValue.
    /// </summary>
    HURT_CA = 14,
    ATTACK_CA = 15,
    ATTACK_CRIT = 16,
    ATTACK_CONTINUE_1 = 17,
    ATTACK_CONTINUE_2 = 18,
    ATTACK_CONTINUE_3 = 19,
}

/// <summary>
/// Not interchangeable with AnimationState by a cast: ATTACK is 3 here and 5 there. NONE is the
/// default value, so it is also what a failed TryGetValue hands back.
/// </summary>
public enum AnimationType { NONE = 0, IDLE = 1, WALK = 2, ATTACK = 3, HURT = 4, STUN = 5, DIE = 6, SKILL = 7 }

/// <summary>What figures report while they move.</summary>
public enum AnimatorEventType { NONE = 0, ATTACK_HURT = 1, ATTACK_END = 2, BEGIN_DIE = 3, DIE_HURT = 4, DIE_END = 5, HURT_END = 6, SKILL_EFFECT = 7 }

public static class AnimationConst
{
    /// <summary>The broad kind of a state. Those without one go with everything.</summary>
    public static readonly IReadOnlyDictionary<AnimationState, AnimationType> Animation_Types = new Dictionary<AnimationState, AnimationType>
    {
        [AnimationState.IDLE] = AnimationType.IDLE,
        [AnimationState.IDLE_2] = AnimationType.IDLE,
        [AnimationState.IDLE_3] = AnimationType.IDLE,
        [AnimationState.IDLE_4] = AnimationType.IDLE,
        [AnimationState.WALK] = AnimationType.WALK,
        [AnimationState.ATTACK] = AnimationType.ATTACK,
        [AnimationState.HURT] = AnimationType.HURT,
        [AnimationState.STUN] = AnimationType.STUN,
        [AnimationState.DIE] = AnimationType.DIE,
        [AnimationState.DIE_2] = AnimationType.DIE,
        [AnimationState.SKILL] = AnimationType.SKILL,
        [AnimationState.SKILL_2] = AnimationType.SKILL,
        [AnimationState.SKILL_3] = AnimationType.SKILL,
        [AnimationState.SKILL_4] = AnimationType.SKILL,
    };
}
