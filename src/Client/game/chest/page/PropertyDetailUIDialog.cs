/*
 * Shows the hero's attributes in two sets of rows, one for values and one for added percentages.
 * OnAwake ties each attribute to its place in the window once, through Bind, and OnShowDialog then
 * walks both maps and fills the rows. The figures are read only on opening, so a change of the
 * hero meanwhile does not reach the rows until the dialog is shown again. The help button opens
 * the dialog that explains the attributes.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>All attributes of the hero, as they are when it opens.</summary>
public sealed partial class PropertyDetailUIDialog : PropertyDetailUIDialogGen
{
    /// <summary>
    /// Filled in OnAwake and only read afterwards. ATTACK, DEFENSE, HP and SPEED are keys in both
    /// maps, with a different row in each, which is why one map would not do.
    /// </summary>
    readonly OrderedDictionary<GameProperty, MainPropertyUITpl> _property_bars = [], _property_add_bars = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        Bind(_property_bars,
            (GameProperty.SPEED, c_property_speed), (GameProperty.HP, c_property_hp), (GameProperty.ATTACK, c_property_attack), (GameProperty.DEFENSE, c_property_defense),
            (GameProperty.SUCK_BLOOD, c_property_suck_blood), (GameProperty.HIT_BACK, c_property_hit_back), (GameProperty.CONTINUES_HIT, c_property_continues_hit),
            (GameProperty.DODGE, c_property_dodge), (GameProperty.CRIT, c_property_crit), (GameProperty.STUN, c_property_stun),
            (GameProperty.IGNORE_SUCK_BLOOD, c_property_ignore_suck_blood), (GameProperty.IGNORE_HIT_BACK, c_property_ignore_hit_back),
            (GameProperty.IGNORE_CONTINUES_HIT, c_property_ignore_continues_hit), (GameProperty.IGNORE_DODGE, c_property_ignore_dodge),
            (GameProperty.IGNORE_CRIT, c_property_ignore_crit), (GameProperty.IGNORE_STUN, c_property_ignore_stun),
            (GameProperty.ATTACK_ENHANCE, c_property_attack_enhance), (GameProperty.ATTACK_REDUCE, c_property_attack_reduce),
            (GameProperty.CRIT_ENHANCE, c_property_crit_enhance), (GameProperty.CRIT_REDUCE, c_property_crit_reduce),
            (GameProperty.PARTNER_ATTACK_ENHANCE, c_property_partner_attack_enhance), (GameProperty.PARTNER_ATTACK_REDUCE, c_property_partner_attack_reduce));
        Bind(_property_add_bars, (GameProperty.ATTACK, c_property_attack_percent), (GameProperty.DEFENSE, c_property_defense_percent),
            (GameProperty.HP, c_property_hp_percent), (GameProperty.SPEED, c_property_speed_percent));
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Without a hero's property manager the rows keep whatever they showed before.
        if (User.Instance.Property_Manager is not { } hero) return;
        // The scale decides the source: an attribute with scale 1 takes its base value, one with
        // another scale takes its extra value through the longer overload of UpdateView.
        foreach (var (property, row) in _property_bars)
            if (GameConst.GetScale(property) == 1) row.UpdateView(property, hero.GetBaseProperty(property), 0);
            else row.UpdateView(property, hero.GetExtraProperty(property), false, 0);
        foreach (var (property, row) in _property_add_bars) row.UpdateView(property, hero.GetBasePropertyAddPercent(property), true, 0);
    }

    protected override void _OnClickButton_help()
    {
        base._OnClickButton_help();
        PopUpManager.Instance.AddPopUp(PropertyInfoUIDialog.Instance);
    }

    static void Bind(IDictionary<GameProperty, MainPropertyUITpl> into, params (GameProperty Property, UIBinder Place)[] rows)
    {
        // Writing by key means that a property listed twice would keep only its last row. The
        // component is added on demand, so the places need not carry it beforehand.
        foreach (var (property, place) in rows) into[property] = place.GameObject.AddComponentIfNeeded<MainPropertyUITpl>();
    }
}
