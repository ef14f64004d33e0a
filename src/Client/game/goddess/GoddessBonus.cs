using System;
using Corvel;
using Engine;

/// <summary>Four bars and two rows that tell what she adds to the hero.</summary>
sealed class GoddessBonus(UIBinder attack, UIBinder defense, UIBinder hp, UIBinder speed, UIBinder ignore, UIBinder prob)
{
    readonly MainPropertyBarUITpl _attack_bar = Bar(attack), _defense_bar = Bar(defense), _hp_bar = Bar(hp), _speed_bar = Bar(speed);
    readonly FashionAttributeUITpl _ignore_attr = Row(ignore), _prob_attr = Row(prob);

    /// <param name="row">Without one nothing changes.</param>
    /// <param name="before">What she gives already, if only the gain is to be shown.</param>
    public void Show(GoddessActivePowerConfig? row, GoddessActivePowerConfig? before = null)
    {
        if (row is null) return;
        _attack_bar.UpdateValue(Gain(x => x.add_attack), true);
        _defense_bar.UpdateValue(Gain(x => x.add_defend), true);
        _hp_bar.UpdateValue(Gain(x => x.add_hp), true);
        _speed_bar.UpdateValue(Gain(x => x.add_speed), true);
        _ignore_attr.InitIgnore(Gain(x => x.add_ignore) / GoddessManager.EXTRA_PROPERTY_MUL, true);
        _prob_attr.InitExtra(Gain(x => x.add_prob) / GoddessManager.EXTRA_PROPERTY_MUL, true);

        int Gain(Func<GoddessActivePowerConfig, int> column) => column(row) - (before is null ? 0 : column(before));
    }

    static MainPropertyBarUITpl Bar(UIBinder place) => place.GameObject.AddComponentIfNeeded<MainPropertyBarUITpl>();

    static FashionAttributeUITpl Row(UIBinder place) => place.GameObject.AddComponentIfNeeded<FashionAttributeUITpl>();
}
