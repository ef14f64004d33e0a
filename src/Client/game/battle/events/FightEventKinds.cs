/*
 * Names what can happen in a fight, one class for each event type, with the data that listeners
 * need. The dispatcher chooses listeners by the type passed to the base class, and a listener
 * casts the event to its class, as ExtraActionPlayEffect does. A type must therefore stay tied to
 * one class. The empty parameter lists give the constructor without arguments that
 * FightEvent.Raise asks for. Raise fills in the unit alone, so a sender has to set any further
 * fields itself before dispatching.
 */
using ServerCommon;

// Of the field: they name no unit, but for the action.

public sealed class FightEventStartFight() : FightEvent(FightEventType.START_FIGHT);

public sealed class FightEventRoundStart() : FightEvent(FightEventType.ROUND_START)
{
    public int Round_Id;
}

public sealed class FightEventAction() : FightEvent(FightEventType.ACTION);

public sealed class FightEventActionComplete() : FightEvent(FightEventType.ACTION_COMPLETE)
{
    public int Action_Id { get; set; }
}

// Of the unit that strikes or casts.

public sealed class FightEventAttack() : FightEvent(FightEventType.ATTACK);

public sealed class FightEventContinuesHit() : FightEvent(FightEventType.CONTINUES_HIT);

public sealed class FightEventHitBack() : FightEvent(FightEventType.HIT_BACK);

public sealed class FightEventCrit() : FightEvent(FightEventType.CRIT);

public sealed class FightEventAttackEnd() : FightEvent(FightEventType.ATTACK_END);

public sealed class FightEventPlaySkill() : FightEvent(FightEventType.PLAY_SKILL)
{
    /// <summary>
    /// PlaySkill sets it before dispatching; it is null if a sender leaves it out.
    /// </summary>
    public FightSkillConfig? Skill_Config { get; set; }
}

public sealed class FightEventCauseDamage() : FightEvent(FightEventType.CAUSE_DAMAGE)
{
    public int Target_Id, Damage;
    public bool Is_Crit, Is_Dodge, Is_Stun;
    /// <summary>
    /// The overload that takes units and a number leaves this and the three flags as the sender set
    /// them; the other two overwrite all four.
    /// </summary>
    public DamageNumberType Damage_Type = DamageNumberType.NORMAL;

    public void Dispatch(BountyStrike strike)
    {
        (Is_Crit, Is_Dodge, Is_Stun, Damage_Type) = (strike.Is_Crit, strike.Is_Dodge, strike.Is_Stun, strike.Damage_Type);
        Dispatch(strike.Attacker, strike.Defender, strike.Damage);
    }

    public void Dispatch(AttackAction action)
    {
        (Is_Crit, Is_Dodge, Is_Stun, Damage_Type) = (action.Is_Crit, action.Is_Dodge, action.Is_Stun, action.Damage_Type);
        Dispatch(action.Attacker, action.Defender, action.Damage);
    }

    public void Dispatch(FightUnit attacker, FightUnit target, int damage)
    {
        (Target_Id, Damage) = (target.Unit_Id, damage);
        // Sent through the attacker, so the one who is hit is known by Target_Id.
        attacker.Dispatch(this);
    }
}

// Of the unit to which it happens.

public sealed class FightEventDodge() : FightEvent(FightEventType.DODGE);

/// <summary>Comes twice: for who stuns, then for who is stunned.</summary>
public sealed class FightEventStun() : FightEvent(FightEventType.STUN);

public sealed class FightEventAttackHurt() : FightEvent(FightEventType.ATTACK_HURT)
{
    public int Attacker_Id;
}

public sealed class FightEventHurtComplete() : FightEvent(FightEventType.HURT_COMPLETE);

public sealed class FightEventHpChange() : FightEvent(FightEventType.HP_CHANGE)
{
    /// <summary>
    /// Nothing here works out the change from the old and new values, so a sender has to fill in
    /// all four.
    /// </summary>
    public int Max_Hp, Old_Hp, New_Hp, Change_Hp;
}

/// <summary>Any gain of hit points.</summary>
public sealed class FightEventSuckBlood() : FightEvent(FightEventType.SUCK_BLOOD)
{
    public int Suck_Blood;
}

/// <summary>No hit points are left; the unit has not begun to fall.</summary>
public sealed class FightEventPreDie() : FightEvent(FightEventType.PRE_DIE);

/// <summary>It begins to fall.</summary>
public sealed class FightEventDie() : FightEvent(FightEventType.DIE);

/// <summary>It has fallen and is hidden.</summary>
public sealed class FightEventDead() : FightEvent(FightEventType.DEAD);

public sealed class FightEventRevive() : FightEvent(FightEventType.REVIVE);

/// <summary>
/// Says that something changed but not which buff, so a listener has to look at the unit.
/// </summary>
public sealed class FightEventBuffChange() : FightEvent(FightEventType.BUFF_CHANGE);

public sealed class FightEventLevelUp() : FightEvent(FightEventType.LEVEL_UP);

public sealed class FightEventEffectComplete() : FightEvent(FightEventType.EFFECT_COMPLETE)
{
    /// <summary>
    /// ExtraActionPlayEffect compares it with the id of its effect row to know that its wait is
    /// over.
    /// </summary>
    public int Effect_Id;
}

// Of the bounty hunt alone.

public sealed class FightEventRepel() : FightEvent(FightEventType.REPEL)
{
    public int Boss_Skill_Id { get; set; }
}

public sealed class FightEventBountyPlayerDead() : FightEvent(FightEventType.BOUNTY_DEAD);

public sealed class FightEventBountyPlayerApproach() : FightEvent(FightEventType.BOUNTY_APPROACH);

public sealed class FightEventBountySetCameraGray() : FightEvent(FightEventType.BOUNTY_CAMERA_GRAY)
{
    public bool Set_Gray;
}
