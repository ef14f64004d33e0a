/*
 * Holds the vocabulary between fight logic and figures: states to play, their broad kinds, and the
 * events that come back. FightViewBase.Play finds a state's trigger in Animation_States, and
 * AnimatorEventProxy sends AnimatorEventType values to its listeners. FightEffectEvent also reads
 * those event names from config text, so renaming one makes entries with the old name unreadable.
 */
using System.Collections.Generic;
using Engine;

/// <summary>What a figure of a fight can be doing.</summary>
public enum AnimationState
{
    /// <summary>
    /// Each state needs its entry in Animation_States, or FightViewBase.Play silently does nothing
    /// for it.
    /// </summary>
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
    /// <summary>
    /// Skills are a kind of their own and conflict with ATTACK, although their states, when tagged
    /// "attack", also report ATTACK_END on leaving.
    /// </summary>
    SKILL = 10,
    SKILL_2 = 11,
    SKILL_3 = 12,
    SKILL_4 = 13,
    /// <summary>
    /// From here on the states have a trigger but no entry in Animation_Types. A lookup there must
    /// allow for the missing key; a plain index would throw.
    /// </summary>
    HURT_CA = 14,
    ATTACK_CA = 15,
    ATTACK_CRIT = 16,
    ATTACK_CONTINUE_1 = 17,
    ATTACK_CONTINUE_2 = 18,
    ATTACK_CONTINUE_3 = 19,
}

/// <summary>
/// NONE is 0, so a lookup that falls back to the default yields it, and IsConflict then lets the
/// state go with everything.
/// </summary>
public enum AnimationType { NONE = 0, IDLE = 1, WALK = 2, ATTACK = 3, HURT = 4, STUN = 5, DIE = 6, SKILL = 7 }

/// <summary>What figures report while they move.</summary>
public enum AnimatorEventType { NONE = 0, ATTACK_HURT = 1, ATTACK_END = 2, BEGIN_DIE = 3, DIE_HURT = 4, DIE_END = 5, HURT_END = 6, SKILL_EFFECT = 7 }

/// <summary>
/// Both tables are filled once, when the class is first used, so trigger names are turned into ids
/// only then. IDLE and IDLE_2 share a kind and do not conflict; IDLE and ATTACK do. EndsHurt can
/// hold many times for one fall, because DieStateBehaviour publishes DIE_END at every step after
/// the clip's end, so whoever counts on it must bear repeats.
/// </summary>
public static class AnimationConst
{
    /// <summary>The trigger that leads to a state.</summary>
    public static readonly IReadOnlyDictionary<AnimationState, int> Animation_States = new Dictionary<AnimationState, int>
    {
        [AnimationState.IDLE] = Animator.TriggerId("Trigger_Idle"),
        [AnimationState.IDLE_2] = Animator.TriggerId("Trigger_Idle_2"),
        [AnimationState.IDLE_3] = Animator.TriggerId("Trigger_Idle_3"),
        [AnimationState.IDLE_4] = Animator.TriggerId("Trigger_Idle_4"),
        [AnimationState.WALK] = Animator.TriggerId("Trigger_Walk"),
        [AnimationState.ATTACK] = Animator.TriggerId("Trigger_Attack"),
        [AnimationState.HURT] = Animator.TriggerId("Trigger_Hurt"),
        [AnimationState.STUN] = Animator.TriggerId("Trigger_Stun"),
        [AnimationState.DIE] = Animator.TriggerId("Trigger_Die"),
        [AnimationState.DIE_2] = Animator.TriggerId("Trigger_Die_2"),
        [AnimationState.SKILL] = Animator.TriggerId("Trigger_Skill"),
        [AnimationState.SKILL_2] = Animator.TriggerId("Trigger_Skill_2"),
        [AnimationState.SKILL_3] = Animator.TriggerId("Trigger_Skill_3"),
        [AnimationState.SKILL_4] = Animator.TriggerId("Trigger_Skill_4"),
        [AnimationState.HURT_CA] = Animator.TriggerId("Trigger_Hurt_Ca"),
        [AnimationState.ATTACK_CA] = Animator.TriggerId("Trigger_Attack_Ca"),
        [AnimationState.ATTACK_CRIT] = Animator.TriggerId("Trigger_Attack_Crit"),
        [AnimationState.ATTACK_CONTINUE_1] = Animator.TriggerId("Trigger_Attack_Continue1"),
        [AnimationState.ATTACK_CONTINUE_2] = Animator.TriggerId("Trigger_Attack_Continue2"),
        [AnimationState.ATTACK_CONTINUE_3] = Animator.TriggerId("Trigger_Attack_Continue3"),
    };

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

    /// <summary>Whoever was struck has recoiled or fallen.</summary>
    public static bool EndsHurt(this AnimatorEventType type) => type is AnimatorEventType.HURT_END or AnimatorEventType.DIE_END;

    /// <summary>One figure cannot show both at once.</summary>
    public static bool IsConflict(AnimationType a, AnimationType b) => a != AnimationType.NONE && b != AnimationType.NONE && a != b;
}
