using System;

/// <summary>SPECIAL: a hit back or a chained hit is playing.</summary>
public enum FightState { NONE = 0, ATTACK = 1, SPECIAL = 2, COMPLETE = 3 }

/// <summary>What of a strike has been seen so far.</summary>
[Flags]
public enum FightAttackStage { NONE = 0, ATTACK_TAKE_EFFECT = 1, HURT_COMPLETE = 2, ANIMATION_COMPLETE = 4, EXTRA_ACTION_COMPLETE = 8 }

public static class FightConst
{
    /// <summary>The breath between two moves, in seconds.</summary>
    public const float DELAY_TIME = 0.1f;
}
