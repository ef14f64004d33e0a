/*
 * Draws one land of the level-up window and passes on its unlocking and level-up. InitView has to
 * run first, since it sets the land index that both buttons use, and it runs again at each update
 * of the window. A level below 0 means a locked land, which decides between the unlock button and
 * the level-up panel; UpdateCost then sets the price and the red dot.
 */
using System;
using System.Numerics;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A land in the level-up window: what it gives the hero, and the manure for more.</summary>
public sealed class FarmLandUITpl : FarmLandUITplGen
{
    int _farm_land_index = -1;

    static FarmManager Farm => FarmManager.Instance;

    Price Price => field ??= Price.On(c_button_level_up, c_text_cost, too_dear: CommonColor.COLOR_NOT_ENOUGH);

    public void InitView(int farm_land_index)
    {
        _farm_land_index = farm_land_index;
        var (level, can_open) = (Farm.GetFarmLandLevel(farm_land_index), Farm.IsFarmlandCanbeUnlocked(farm_land_index));
        // Has to come before UpdateCost, which may gray the level-up panel alone; in the other
        // order RecoveryAll would undo that.
        if (can_open) UIGray.RecoveryAll(Transform);
        else UIGray.SetUIGrayAll(Transform);
        c_button_unlock.Interactable = can_open;
        if (FarmLandLevelPropConfig.Get(farm_land_index) is not { } row) return;
        var (attribute, is_locked) = (Lang.Get(((GameProperty)row.prop_type).ToString()), level < 0);
        c_text_level.Text = is_locked ? Lang.Get("FARM_WASTE_LAND") : $"Lv{level}";
        // prop_value counts hundredths of a percent per level: 25 at level 3 gives 0.75%. The
        // decimal 100m matters, as a division of whole numbers would cut that to 0.
        c_text_attribute.Text = is_locked ? $"{attribute} +0" : $"{attribute} +{NumberText.Of((float)Math.Round(level * row.prop_value / 100m, 2))}%";
        c_button_unlock.GameObject.SetActiveIfNeeded(is_locked);
        c_image_red_dot.GameObject.SetActiveIfNeeded(is_locked && can_open);
        // At the highest level the panel is hidden. A land below it that IsFarmlandMaxLevel
        // reports as capped keeps the panel, grayed by UpdateCost.
        var rises = !is_locked && level < FarmLevelConfigManager.Instance.GetMaxLevel();
        c_panel_level_up.GameObject.SetActiveIfNeeded(rises);
        if (rises) UpdateCost(level);
    }

    protected override void _OnClickButton_unlock()
    {
        PlayClick();
        Farm.UnlockFarmLand(_farm_land_index);
    }

    /// <summary>It sparkles before the answer.</summary>
    protected override void _OnClickButton_level_up()
    {
        PlayClick();
        if (Farm.IsFarmlandMaxLevel(_farm_land_index)) Prompt.AutoAlert(Lang.Get("THIS_FARM_LAND_ALREADY_MAX_LEVEL"));
        else Price.Pay(LevelUp, shows_way: true);

        void LevelUp()
        {
            Farm.UpgradeFarmLand(_farm_land_index);
            FarmField.Sound(SoundNameConfig.Instance.FARM_LAND_LEVEL_UP);
            ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.UINongChang02, c_particle_level_up, Vector3.Zero);
        }
    }

    void UpdateCost(int level)
    {
        var is_capped = Farm.IsFarmlandMaxLevel(_farm_land_index);
        if (FarmLandLevelConfigManager.Instance.GetCostThing(level) is { } cost) Price.Show(cost);
        c_image_red_dot.GameObject.SetActiveIfNeeded(Price.Is_Affordable && !is_capped);
        if (is_capped) UIGray.SetUIGrayAll(c_panel_level_up);
    }
}
