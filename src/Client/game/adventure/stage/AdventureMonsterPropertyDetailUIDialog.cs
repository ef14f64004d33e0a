using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;
using static ServerCommon.GameProperty;

/// <summary>What a monster can do. Takes an <see cref="IPropertyProvider"/>.</summary>
public sealed class AdventureMonsterPropertyDetailUIDialog : AdventureMonsterPropertyDetailUIDialogGen
{
    Dictionary<GameProperty, MainPropertyUITpl> _property_bars = [];

    public static AdventureMonsterPropertyDetailUIDialog? Instance => Single<AdventureMonsterPropertyDetailUIDialog>();

    protected override void OnAwake()
    {
        base.OnAwake();
        (GameProperty Property, UIBinder Place)[] rows =
        [
            (SPEED, c_property_speed), (HP, c_property_hp), (ATTACK, c_property_attack), (DEFENSE, c_property_defense),
            (SUCK_BLOOD, c_property_suck_blood), (IGNORE_SUCK_BLOOD, c_property_ignore_suck_blood),
            (HIT_BACK, c_property_hit_back), (IGNORE_HIT_BACK, c_property_ignore_hit_back),
            (CONTINUES_HIT, c_property_continues_hit), (IGNORE_CONTINUES_HIT, c_property_ignore_continues_hit),
            (DODGE, c_property_dodge), (IGNORE_DODGE, c_property_ignore_dodge),
            (CRIT, c_property_crit), (IGNORE_CRIT, c_property_ignore_crit),
            (STUN, c_property_stun), (IGNORE_STUN, c_property_ignore_stun),
        ];
        _property_bars = rows.ToDictionary(x => x.Property, x => x.Place.GameObject.AddComponentIfNeeded<MainPropertyUITpl>());
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not IPropertyProvider monster) return;
        foreach (var (property, value) in new[] { (SPEED, monster.GetSpeed()), (HP, monster.GetHp()), (ATTACK, monster.GetAttack()), (DEFENSE, monster.GetDefense()) })
            _property_bars[property].UpdateView(property, value, 0);
        foreach (var property in GameConst.Extra_Property_Map.Concat(GameConst.Ignore_Property_Map))
            _property_bars[property].UpdateView(property, monster.GetProperty(property), false, 0);
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(AdventureHelpInfoUIDialog.Instance, AdventureHelpInfoUIDialog.Topic.Attributes);
    }
}
