/*
 * Stores each attribute as an integer multiplied by its scale from GameConst. Unpack takes report
 * values as they are, since they come scaled already, while Fill and both forms of Set multiply
 * plain values first. Get and GetAsInt divide again, and GetStorage gives the stored number
 * itself.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A unit's attributes as reports carry them: rates in ten-thousandths. What is missing is 0.</summary>
public sealed class PropertyHolder
{
    readonly Dictionary<GameProperty, int> _property_map = [];

    public void Unpack(List<MsgGameProperty>? properties)
    {
        // Merges into what is there: attributes absent from the list keep their value, a repeated
        // one takes the last, and null changes nothing.
        foreach (var entry in properties ?? []) _property_map[entry.property] = entry.value;
    }

    /// <summary>The two despotic attributes stay as they are: providers know nothing of them.</summary>
    public void Fill(IPropertyProvider provider)
    {
        Set(GameProperty.SPEED, provider.GetSpeed());
        Set(GameProperty.HP, provider.GetHp());
        Set(GameProperty.ATTACK, provider.GetAttack());
        Set(GameProperty.DEFENSE, provider.GetDefense());
        // Walks the enum by number, both ends included, so the order of its members decides which
        // rates are copied.
        for (var rate = GameProperty.SUCK_BLOOD; rate <= GameProperty.IGNORE_STUN; rate++) Set(rate, provider.GetProperty(rate));
        Set(GameProperty.ATTACK_ENHANCE, provider.GetAttackEnhance());
        Set(GameProperty.ATTACK_REDUCE, provider.GetAttackReduce());
        Set(GameProperty.CRIT_ENHANCE, provider.GetCritEnhance());
        Set(GameProperty.CRIT_REDUCE, provider.GetCritReduce());
        Set(GameProperty.PARTNER_ATTACK_ENHANCE, provider.GetPartnerAttackEnhance());
        Set(GameProperty.PARTNER_ATTACK_REDUCE, provider.GetPartnerAttackReduce());
    }

    public void Set(GameProperty property, int value) => _property_map[property] = value * GameConst.GetScale(property);

    /// <summary>
    /// The cast cuts towards zero: at a scale of 10000, 0.00019 is stored as 1.
    /// </summary>
    public void Set(GameProperty property, float value) => _property_map[property] = (int)(value * GameConst.GetScale(property));

    public float Get(GameProperty property) => GetStorage(property) / (float)GameConst.GetScale(property);

    /// <summary>
    /// Integer division drops the fraction: 12500 at a scale of 10000 gives 1, where Get gives
    /// 1.25.
    /// </summary>
    public int GetAsInt(GameProperty property) => GetStorage(property) / GameConst.GetScale(property);

    public int GetStorage(GameProperty property) => _property_map.GetValueOrDefault(property);
}
