/*
 * Fills the pouch afresh whenever it is shown. Places ties each property to two widgets: the cell
 * that draws its rune and the bar that shows its sum. OnShowDialog walks that table, builds a rune
 * from the level that SkyTowerManager holds, and hands it to both. A new property needs a row in
 * Places and both widgets in the layout.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using static ServerCommon.GameProperty;

/// <summary>The pouch: all sixteen runes with their levels, and what they add up to.</summary>
public sealed partial class SkyTowerRuneUIDialog : SkyTowerRuneUIDialogGen
{
    (GameProperty Property, UIBinder Cell, UIBinder Sum)[] Places =>
    [
        (HP, c_rune_hp, c_mainpropertybar_hp), (ATTACK, c_rune_attack, c_mainpropertybar_attack),
        (DEFENSE, c_rune_defense, c_mainpropertybar_defense), (SPEED, c_rune_speed, c_mainpropertybar_speed),
        (CRIT, c_rune_crit, c_property_crit), (IGNORE_CRIT, c_rune_ignore_crit, c_property_ignore_crit),
        (DODGE, c_rune_dodge, c_property_dodge), (IGNORE_DODGE, c_rune_ignore_dodge, c_property_ignore_dodge),
        (HIT_BACK, c_rune_hit_back, c_property_hit_back), (IGNORE_HIT_BACK, c_rune_ignore_hit_back, c_property_ignore_hit_back),
        (CONTINUES_HIT, c_rune_continues_hit, c_property_continues_hit), (IGNORE_CONTINUES_HIT, c_rune_ignore_continues_hit, c_property_ignore_continues_hit),
        (STUN, c_rune_stun, c_property_stun), (IGNORE_STUN, c_rune_ignore_stun, c_property_ignore_stun),
        (SUCK_BLOOD, c_rune_suck_blood, c_property_suck_blood), (IGNORE_SUCK_BLOOD, c_rune_ignore_suck_blood, c_property_ignore_suck_blood),
    ];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        foreach (var (property, cell, sum) in Places)
        {
            var rune = new SkyTowerRune(property, SkyTowerManager.Instance.GetRuneLevel(property));
            cell.GameObject.AddComponentIfNeeded<SkyTowerRuneUITpl>().InitView(rune);
            // Basic properties are shown as whole values. The others are kept in units of
            // PROPERTY_SCALE and divided as floats, so that a value below one full unit keeps its
            // fraction and does not become 0.
            if (rune.Is_Basic) sum.GameObject.AddComponentIfNeeded<MainPropertyBarUITpl>().UpdateValue(rune.Value, show_sign: false);
            else sum.GameObject.AddComponentIfNeeded<MainPropertyUITpl>().UpdateView(property, rune.Value / (float)GameConst.PROPERTY_SCALE, false, 0);
        }
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(SkyTowerRuneHelpInfoUIDialog.Instance);
    }
}
