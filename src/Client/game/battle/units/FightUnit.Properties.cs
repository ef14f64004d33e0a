/*
 * Gives out a unit's attributes, which one PropertyHolder keeps. Init fills it through
 * UnpackProperties and then reads GetHp for the starting hit points, so that order must stay.
 * Apart from the despotic pair and GetRate the getters are virtual, and a subclass may answer from
 * elsewhere; other code should therefore ask the getters and not the holder.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

/// <summary>A unit's attributes. A replay reads only the hit points and the speed; the bounty hunt works with the others.</summary>
public partial class FightUnit
{
    protected readonly PropertyHolder _properties = new();

    public virtual int GetSpeed() => _properties.GetAsInt(GameProperty.SPEED);
    /// <summary>
    /// The maximum, while Current_Hp is what is left. Hp_Share divides by it, so 50 of 200 gives
    /// 0.25, and a maximum of 0 gives 0.
    /// </summary>
    public virtual int GetHp() => _properties.GetAsInt(GameProperty.HP);
    public virtual int GetAttack() => _properties.GetAsInt(GameProperty.ATTACK);
    public virtual int GetDefense() => _properties.GetAsInt(GameProperty.DEFENSE);
    /// <summary>
    /// Read by the same call as in GetRate, so this is a fraction and must not be rounded to a
    /// whole number.
    /// </summary>
    public virtual float GetSuckBlood() => _properties.Get(GameProperty.SUCK_BLOOD);
    public virtual float GetHitBack() => _properties.Get(GameProperty.HIT_BACK);
    public virtual float GetContinuesHit() => _properties.Get(GameProperty.CONTINUES_HIT);
    public virtual float GetDodge() => _properties.Get(GameProperty.DODGE);
    public virtual float GetCrit() => _properties.Get(GameProperty.CRIT);
    public virtual float GetStun() => _properties.Get(GameProperty.STUN);
    /// <summary>
    /// Handed out as it is: nothing here takes it off the value it works against, so that is left
    /// to the caller.
    /// </summary>
    public virtual float GetIgnoreSuckBlood() => _properties.Get(GameProperty.IGNORE_SUCK_BLOOD);
    public virtual float GetIgnoreHitBack() => _properties.Get(GameProperty.IGNORE_HIT_BACK);
    public virtual float GetIgnoreContinuesHit() => _properties.Get(GameProperty.IGNORE_CONTINUES_HIT);
    public virtual float GetIgnoreDodge() => _properties.Get(GameProperty.IGNORE_DODGE);
    public virtual float GetIgnoreCrit() => _properties.Get(GameProperty.IGNORE_CRIT);
    public virtual float GetIgnoreStun() => _properties.Get(GameProperty.IGNORE_STUN);
    public virtual float GetAttackEnhance() => _properties.Get(GameProperty.ATTACK_ENHANCE);
    public virtual float GetAttackReduce() => _properties.Get(GameProperty.ATTACK_REDUCE);
    public virtual float GetCritEnhance() => _properties.Get(GameProperty.CRIT_ENHANCE);
    public virtual float GetCritReduce() => _properties.Get(GameProperty.CRIT_REDUCE);
    public virtual float GetPartnerAttackEnhance() => _properties.Get(GameProperty.PARTNER_ATTACK_ENHANCE);
    public virtual float GetPartnerAttackReduce() => _properties.Get(GameProperty.PARTNER_ATTACK_REDUCE);
    public float GetDespotic() => _properties.Get(GameProperty.DESPOTIC);
    public float GetIgnoreDespotic() => _properties.Get(GameProperty.IGNORE_DESPOTIC);

    /// <summary>As a fraction.</summary>
    public float GetRate(GameProperty property) => _properties.Get(property);

    /// <summary>
    /// The list may be null and goes to the holder unchanged. An override must have the hit points
    /// ready when it returns.
    /// </summary>
    public virtual void UnpackProperties(List<MsgGameProperty>? properties) => _properties.Unpack(properties);
}
