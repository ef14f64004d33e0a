/*
 * Gives attributes as whole numbers, one getter for each, and lets a caller that only holds a
 * GameProperty value reach the matching getter through the extension method below. Nothing is
 * scaled on the way: a rate of 5% is held as 500 and comes back as 500, while speed, health,
 * attack and defense are plain amounts. Who needs fractions must divide by 10000 himself.
 */
using ServerCommon;

namespace Vantrel;

/// <summary>Attributes as tables hold them: rates are ten-thousandths.</summary>
public interface IPropertyLoader
{
    int GetSpeed();
    int GetHp();
    int GetAttack();
    int GetDefense();
    int GetSuckBlood();
    int GetHitBack();
    int GetContinuesHit();
    int GetDodge();
    int GetCrit();
    int GetStun();
    int GetIgnoreSuckBlood();
    int GetIgnoreHitBack();
    int GetIgnoreContinuesHit();
    int GetIgnoreDodge();
    int GetIgnoreCrit();
    int GetIgnoreStun();
    int GetAttackEnhance();
    int GetAttackReduce();
    int GetCritEnhance();
    int GetCritReduce();
    int GetPartnerAttackEnhance();
    int GetPartnerAttackReduce();
}

public static class IPropertyLoaderHelper
{
    /// <summary>
    /// The arms are written by hand, so a new attribute needs both a getter and an arm here.
    /// Without the arm it reads as 0 and nothing reports it. The six enhance and reduce attributes
    /// are answered here too.
    /// </summary>
    public static int GetProperty(this IPropertyLoader loader, GameProperty property) => property switch
    {
        GameProperty.SPEED => loader.GetSpeed(),
        GameProperty.HP => loader.GetHp(),
        GameProperty.ATTACK => loader.GetAttack(),
        GameProperty.DEFENSE => loader.GetDefense(),
        GameProperty.SUCK_BLOOD => loader.GetSuckBlood(),
        GameProperty.HIT_BACK => loader.GetHitBack(),
        GameProperty.CONTINUES_HIT => loader.GetContinuesHit(),
        GameProperty.DODGE => loader.GetDodge(),
        GameProperty.CRIT => loader.GetCrit(),
        GameProperty.STUN => loader.GetStun(),
        GameProperty.IGNORE_SUCK_BLOOD => loader.GetIgnoreSuckBlood(),
        GameProperty.IGNORE_HIT_BACK => loader.GetIgnoreHitBack(),
        GameProperty.IGNORE_CONTINUES_HIT => loader.GetIgnoreContinuesHit(),
        GameProperty.IGNORE_DODGE => loader.GetIgnoreDodge(),
        GameProperty.IGNORE_CRIT => loader.GetIgnoreCrit(),
        GameProperty.IGNORE_STUN => loader.GetIgnoreStun(),
        GameProperty.ATTACK_ENHANCE => loader.GetAttackEnhance(),
        GameProperty.ATTACK_REDUCE => loader.GetAttackReduce(),
        GameProperty.CRIT_ENHANCE => loader.GetCritEnhance(),
        GameProperty.CRIT_REDUCE => loader.GetCritReduce(),
        GameProperty.PARTNER_ATTACK_ENHANCE => loader.GetPartnerAttackEnhance(),
        GameProperty.PARTNER_ATTACK_REDUCE => loader.GetPartnerAttackReduce(),
        _ => 0,
    };
}
