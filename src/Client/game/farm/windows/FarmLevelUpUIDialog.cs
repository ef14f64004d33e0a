/*
 * Shows the farm's level, what the farm and its lands add to the hero, and the ways to raise them.
 * Opening the window registers _UpdateView for three events, and each of these redraws everything
 * from FarmManager, so the buttons only send their request and draw nothing themselves.
 * _old_farm_level keeps the level last drawn; if an update finds another one, the celebration
 * starts.
 */
using System;
using System.Collections;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>What the farm and its lands give the hero, and their next levels.</summary>
public sealed partial class FarmLevelUpUIDialog : FarmLevelUpUIDialogGen
{
    static readonly Wait _before_wait = Wait.Seconds(0.5f);

    FarmLandUITpl[] _lands = [];
    int _old_farm_level;

    static FarmManager Farm => FarmManager.Instance;

    Price Price => field ??= Price.On(c_button_farm_level_up, t_cost_wood, CommonColor.COLOR_NOT_ENOUGH);

    protected override void OnAwake()
    {
        base.OnAwake();
        // The position decides the land, because _UpdateView passes i + 1: t_ignore_crit is land 1
        // and t_ignore_suck_blood is land 6.
        _lands = [t_ignore_crit, t_ignore_dodge, t_ignore_continue_hit, t_ignore_hit_back, t_ignore_stun, t_ignore_suck_blood];
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FARM_SINGLE_LAND_UPDATE, _UpdateView);
        ListenWhileShown(ClientEventDef.FARM_LEVEL_UPDATE, _UpdateView);
        ListenWhileShown(ClientEventDef.UPDATE_USER_FARM_RESOURCE, _UpdateView);
        // Set before the first draw, so that a level gained while the window was shut is not
        // celebrated on opening.
        _old_farm_level = Farm.GetFarmLevel();
        _UpdateView(null);
    }

    protected override void _OnClickButton_farm_level_up()
    {
        PlayClick();
        Price.Pay(Farm.UpgradeFarm, shows_way: true);
    }

    protected override void _OnClickButton_Speed()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FarmUpgradeAccelerateUIDialog.Instance);
    }

    void _UpdateView(object? data)
    {
        // Has to come before _InitMainFarm, which overwrites _old_farm_level; after it the two
        // levels would be equal and nothing would be celebrated.
        if (_old_farm_level != Farm.GetFarmLevel()) StartRoutine(Celebrate());
        _InitMainFarm();
        t_material_wood.UpdateView(FarmResourceType.FARM_RESOURCE_WOOD, false);
        t_material_manure.UpdateView(FarmResourceType.FARM_RESOURCE_MANURE, false);
        for (var i = 0; i < _lands.Length; i++) _lands[i].InitView(i + 1);
    }

    void _InitMainFarm()
    {
        var level = _old_farm_level = Farm.GetFarmLevel();
        c_text_farmlevel.Text = Lang.Get("FARM_MAIN_LEVEL", "{level}", level);
        if (FarmLevelConfig.Get(level) is not { } row) return;
        var (next, left) = (FarmLevelConfig.Get(level + 1), Farm.GetUpgradeLeftTime());
        t_attribute_attack.InitView(row.attack, next?.attack);
        t_attribute_defense.InitView(row.defense, next?.defense);
        t_attribute_health.InitView(row.hp, next?.hp);
        // Of the three groups just one is shown: the maximum without a next level, the countdown
        // while an upgrade has a second or more left, and otherwise the cost with its button.
        Show(next is null, c_image_maxlevel, c_text_maxlevel);
        Show(next is not null && left >= 1, c_count_down_level_up, c_button_speed);
        Show(next is not null && left < 1, c_cost_wood, c_button_farm_level_up);
        if (left >= 1) t_count_down_level_up.InitView(left, true, null);
        else if (row.Cost_Thing is { } cost)
        {
            Price.Show(cost);
            c_image_red_dot.GameObject.SetActiveIfNeeded(cost.Is_Affordable);
        }

        static void Show(bool shown, params Component[] parts) => Array.ForEach(parts, x => x.GameObject.SetActiveIfNeeded(shown));
    }

    IEnumerator Celebrate()
    {
        yield return _before_wait;
        FarmField.Sound(SoundNameConfig.Instance.FARM_LEVEL_UP);
        ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.UINongChang01, c_particle_level_up, Vector3.Zero);
    }
}

/// <summary>What the farm adds to an attribute, and how much more at the next level.</summary>
public sealed class FarmAttributeUITpl : FarmAttributeUITplGen
{
    public void InitView(int current, int? next)
    {
        c_text_current.Text = NumberText.Of(current);
        c_text_increase.GameObject.SetActiveIfNeeded(next is not null);
        // A current 120 and a next 150 give +30. Without a next level the difference is null, and
        // the label has been hidden above.
        c_text_increase.Text = $"+{NumberText.Of(next - current)}";
    }
}
