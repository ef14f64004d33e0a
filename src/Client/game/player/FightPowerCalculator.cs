/*
 * Copies the attributes of a provider so that equipment can be tried on without touching the
 * provider. FightPowerUtil takes the power of the copy, removes one piece and adds another through
 * WearEquipment, and compares the power again. The copy is an IPropertyProvider itself, so its
 * power is worked out by the same formula as that of its source. Trying on changes the four base
 * attributes and the twelve rates.
 */
using ServerCommon;
using Vantrel;

/// <summary>Somebody's attributes at one moment, to try equipment on.</summary>
public sealed class FightPowerCalculator(IPropertyProvider provider) : IPropertyProvider
{
    /// <summary>
    /// Read once, when the object is made; later changes of the provider do not show here.
    /// </summary>
    int _speed = provider.GetSpeed(), _hp = provider.GetHp(), _attack = provider.GetAttack(), _defense = provider.GetDefense();

    /// <summary>From SUCK_BLOOD to IGNORE_STUN.</summary>
    readonly float[] _rates =
    [
        provider.GetSuckBlood(), provider.GetHitBack(), provider.GetContinuesHit(), provider.GetDodge(), provider.GetCrit(), provider.GetStun(),
        provider.GetIgnoreSuckBlood(), provider.GetIgnoreHitBack(), provider.GetIgnoreContinuesHit(), provider.GetIgnoreDodge(), provider.GetIgnoreCrit(), provider.GetIgnoreStun(),
    ];
    /// <summary>
    /// Equipment does not alter these six in WearEquipment, so they stay as copied.
    /// </summary>
    readonly float _attack_enhance = provider.GetAttackEnhance(), _attack_reduce = provider.GetAttackReduce();
    readonly float _crit_enhance = provider.GetCritEnhance(), _crit_reduce = provider.GetCritReduce();
    readonly float _partner_attack_enhance = provider.GetPartnerAttackEnhance(), _partner_attack_reduce = provider.GetPartnerAttackReduce();

    public int GetSpeed() => _speed;
    public int GetHp() => _hp;
    public int GetAttack() => _attack;
    public int GetDefense() => _defense;
    public float GetSuckBlood() => Rate(GameProperty.SUCK_BLOOD);
    public float GetHitBack() => Rate(GameProperty.HIT_BACK);
    public float GetContinuesHit() => Rate(GameProperty.CONTINUES_HIT);
    public float GetDodge() => Rate(GameProperty.DODGE);
    public float GetCrit() => Rate(GameProperty.CRIT);
    public float GetStun() => Rate(GameProperty.STUN);
    public float GetIgnoreSuckBlood() => Rate(GameProperty.IGNORE_SUCK_BLOOD);
    public float GetIgnoreHitBack() => Rate(GameProperty.IGNORE_HIT_BACK);
    public float GetIgnoreContinuesHit() => Rate(GameProperty.IGNORE_CONTINUES_HIT);
    public float GetIgnoreDodge() => Rate(GameProperty.IGNORE_DODGE);
    public float GetIgnoreCrit() => Rate(GameProperty.IGNORE_CRIT);
    public float GetIgnoreStun() => Rate(GameProperty.IGNORE_STUN);
    public float GetAttackEnhance() => _attack_enhance;
    public float GetAttackReduce() => _attack_reduce;
    public float GetCritEnhance() => _crit_enhance;
    public float GetCritReduce() => _crit_reduce;
    public float GetPartnerAttackEnhance() => _partner_attack_enhance;
    public float GetPartnerAttackReduce() => _partner_attack_reduce;

    public long CalcFightPower() => FightPowerUtil.CalcFightPower(this);

    /// <summary>What the player's percentages make of a base attribute: 1.05 for 5 %.</summary>
    public float GetBasePropertyPercent(GameProperty property) => User.Instance.Property_Manager?.GetBasePropertyPercent(property) ?? 1;

    /// <summary>Adds the piece or takes it away. Each piece is rounded by itself, so the sum may differ from a real change by a point or two.</summary>
    public void WearEquipment(Equipment? equipment, bool is_put_on)
    {
        // An empty slot comes as null and changes nothing, so a caller can replace nothing with a
        // piece or a piece with nothing.
        if (equipment is null) return;
        var sign = is_put_on ? 1 : -1;
        _speed += Part(GameProperty.SPEED);
        _hp += Part(GameProperty.HP);
        _attack += Part(GameProperty.ATTACK);
        _defense += Part(GameProperty.DEFENSE);
        // Index i stands for the property i places after SUCK_BLOOD. Rates are added as they are,
        // without the percentage and the cutting to whole numbers that base attributes get.
        for (var i = 0; i < _rates.Length; i++) _rates[i] += equipment.GetExtraProperty(GameProperty.SUCK_BLOOD + i) * sign;

        // The product is cut to a whole number before the sign is applied, so taking a piece off
        // removes exactly what putting it on added, as long as the percentage stays the same. A
        // base of 50 at 1.05 gives 52, added or subtracted.
        int Part(GameProperty property) => sign * (int)(GetBasePropertyPercent(property) * equipment.GetBaseProperty(property));
    }

    /// <summary>
    /// Relies on the enum values from SUCK_BLOOD to IGNORE_STUN being consecutive and in the order
    /// of the array: the first is index 0, the last index 11. A property outside that range throws.
    /// </summary>
    float Rate(GameProperty property) => _rates[property - GameProperty.SUCK_BLOOD];
}
