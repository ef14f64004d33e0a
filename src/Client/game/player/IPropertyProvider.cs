/*
 * Gives attributes ready for calculation: the four base ones as whole numbers, the rest as
 * fractions, so that 5% is 0.05. The extension method below picks a getter by GameProperty and
 * widens the base numbers to float, so that one return type serves both kinds. Its numbers don't
 * mix with those of IPropertyLoader, where the same rate is 500.
 */
using ServerCommon;

namespace Vantrel;

/// <summary>Whoever has attributes: the player, units of a fight, monsters in tables. Rates are fractions.</summary>
public interface IPropertyProvider
{
    int GetSpeed();
    int GetHp();
    int GetAttack();
    int GetDefense();
    float GetSuckBlood();
    float GetHitBack();
    float GetContinuesHit();
    float GetDodge();
    float GetCrit();
    float GetStun();
    float GetIgnoreSuckBlood();
    float GetIgnoreHitBack();
    float GetIgnoreContinuesHit();
    float GetIgnoreDodge();
    float GetIgnoreCrit();
    float GetIgnoreStun();
    float GetAttackEnhance();
    float GetAttackReduce();
    float GetCritEnhance();
    float GetCritReduce();
    float GetPartnerAttackEnhance();
    float GetPartnerAttackReduce();
}

/// <summary>
/// The six enhance and reduce attributes have getters but no arm in the switch, so they fall to the
/// last one and give 0 even when the provider holds a value. Who needs them must call the getter
/// itself.
/// </summary>
public static class IPropertyProviderHelper
{
    /// <summary>0 for all behind the resistances: they never count towards fight power.</summary>
    public static float GetProperty(this IPropertyProvider provider, GameProperty property) => property switch
    {
        GameProperty.SPEED => provider.GetSpeed(),
        GameProperty.HP => provider.GetHp(),
        GameProperty.ATTACK => provider.GetAttack(),
        GameProperty.DEFENSE => provider.GetDefense(),
        GameProperty.SUCK_BLOOD => provider.GetSuckBlood(),
        GameProperty.HIT_BACK => provider.GetHitBack(),
        GameProperty.CONTINUES_HIT => provider.GetContinuesHit(),
        GameProperty.DODGE => provider.GetDodge(),
        GameProperty.CRIT => provider.GetCrit(),
        GameProperty.STUN => provider.GetStun(),
        GameProperty.IGNORE_SUCK_BLOOD => provider.GetIgnoreSuckBlood(),
        GameProperty.IGNORE_HIT_BACK => provider.GetIgnoreHitBack(),
        GameProperty.IGNORE_CONTINUES_HIT => provider.GetIgnoreContinuesHit(),
        GameProperty.IGNORE_DODGE => provider.GetIgnoreDodge(),
        GameProperty.IGNORE_CRIT => provider.GetIgnoreCrit(),
        GameProperty.IGNORE_STUN => provider.GetIgnoreStun(),
        _ => 0,
    };
}
