/*
 * Fills a fixed set of rows with the properties that a partner would fight with, walking Rows and
 * the GameProperty values in step. The first four rows get base amounts, the other twelve get
 * rates, and both come from the config passed in. A param of another type leaves the rows
 * untouched.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>All that a partner would fight with now. Opens with his row.</summary>
public sealed partial class PartnerPropertyDetailUIDialog : PartnerPropertyDetailUIDialogGen
{
    /// <summary>In the order of <see cref="GameProperty"/>, from SPEED on.</summary>
    UIBinder[] Rows =>
    [
        c_property_speed, c_property_hp, c_property_attack, c_property_defense, c_property_suck_blood, c_property_hit_back, c_property_continues_hit,
        c_property_dodge, c_property_crit, c_property_stun, c_property_ignore_suck_blood, c_property_ignore_hit_back, c_property_ignore_continues_hit,
        c_property_ignore_dodge, c_property_ignore_crit, c_property_ignore_stun,
    ];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not PartnerConfig partner) return;
        var property = GameProperty.NONE;
        foreach (var place in Rows)
        {
            var row = place.GameObject.AddComponentIfNeeded<MainPropertyUITpl>();
            // Counts up before it compares, so the first row gets SPEED and not NONE. A row moved
            // within Rows would show another property's number.
            if (++property <= GameProperty.DEFENSE) row.UpdateView(property, partner.InheritedBase(property), 0);
            else row.UpdateView(property, partner.InheritedRate(property), false, 0);
        }
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PropertyInfoUIDialog.Instance);
    }
}
