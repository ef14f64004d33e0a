/*
 * Shows a monster's attributes, one bar for each. Waking binds every property to its bar in a
 * dictionary, and each showing fills those bars from the provider given as param: the four basic
 * values through their own getters, the others by property. The help button opens the help dialog
 * at its attributes topic.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;
using static ServerCommon.GameProperty;

/// <summary>What a monster can do. Takes an <see cref="IPropertyProvider"/>.</summary>
public sealed partial class AdventureMonsterPropertyDetailUIDialog : AdventureMonsterPropertyDetailUIDialogGen
{
    Dictionary<GameProperty, MainPropertyUITpl> _property_bars = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        (GameProperty Property, MainPropertyUITpl Place)[] rows =
        [
            (SPEED, t_property_speed), (HP, t_property_hp), (ATTACK, t_property_attack), (DEFENSE, t_property_defense),
            (SUCK_BLOOD, t_property_suck_blood), (IGNORE_SUCK_BLOOD, t_property_ignore_suck_blood),
            (HIT_BACK, t_property_hit_back), (IGNORE_HIT_BACK, t_property_ignore_hit_back),
            (CONTINUES_HIT, t_property_continues_hit), (IGNORE_CONTINUES_HIT, t_property_ignore_continues_hit),
            (DODGE, t_property_dodge), (IGNORE_DODGE, t_property_ignore_dodge),
            (CRIT, t_property_crit), (IGNORE_CRIT, t_property_ignore_crit),
            (STUN, t_property_stun), (IGNORE_STUN, t_property_ignore_stun),
        ];
        // Throws if a property stands in two rows, so each may have one bar only.
        _property_bars = rows.ToDictionary(x => x.Property, x => x.Place);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Any other param, null included, leaves the bars as they were.
        if (param is not IPropertyProvider monster) return;
        foreach (var (property, value) in new[] { (SPEED, monster.GetSpeed()), (HP, monster.GetHp()), (ATTACK, monster.GetAttack()), (DEFENSE, monster.GetDefense()) })
            _property_bars[property].UpdateView(property, value, 0);
        // The indexer throws on a missing key, so a property added to either map needs a row in
        // OnAwake too.
        foreach (var property in GameConst.Extra_Property_Map.Concat(GameConst.Ignore_Property_Map))
            _property_bars[property].UpdateView(property, monster.GetProperty(property), false, 0);
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(AdventureHelpInfoUIDialog.Instance, AdventureHelpInfoUIDialog.Topic.Attributes);
    }
}
