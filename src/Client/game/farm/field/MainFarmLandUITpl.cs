/*
 * Shows one land of a farm and handles taps on it. UpdateView must come first, because it stores
 * the index by which Crop, Sprout and the click look the land up; UpdateCollect then draws the
 * contest over it. Land data is read through the virtual Farm, so a subclass can show another
 * player's land with the same code.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A land: locked, empty, or with its plant and the sprites that pull at it.</summary>
public class MainFarmLandUITpl : MainFarmLandUITplGen
{
    int _land_index;
    FarmPlant _plant = null!;

    protected virtual IFarmUser Farm => FarmManager.Instance;

    /// <summary>While it can still be picked.</summary>
    FarmCrop? Crop => Farm.GetLandCollect(_land_index)?.IsFinished() == true ? null : Farm.GetLandCrop(_land_index);

    protected override void OnAwake()
    {
        base.OnAwake();
        _plant = c_image_crop.Get<FarmPlant>()!;
    }

    public void UpdateView(int land_index)
    {
        _land_index = land_index;
        // Level 0 and below counts as locked, which covers the -1 that a visited farm gives for a
        // land it does not list.
        var is_open = Farm.GetFarmLandLevel(land_index) > 0;
        var crop = is_open ? Crop : null;
        c_image_lock.GameObject.SetActiveIfNeeded(!is_open);
        // A locked land shows the lock, an open one without a pickable crop the leaf, and one with
        // a crop the star and the panel.
        c_fx_ui_farmleaf.GameObject.SetActiveIfNeeded(is_open && crop is null);
        c_fx_ui_farm_star.GameObject.SetActiveIfNeeded(crop is not null);
        c_panel_crop.GameObject.SetActiveIfNeeded(crop is not null);
        if (crop is null) return;
        if (crop.GetThing() is { } thing) t_item_reward.UpdateView(thing, false);
        c_text_level.Text = $"Lv.{crop.Crop_Level}";
        _plant.Show(crop);
    }

    /// <summary>Only the leading side runs.</summary>
    public void UpdateCollect(FarmLandCollect? collect)
    {
        // No contest, an inactive one and a finished one look alike: Show hides a side with fewer
        // than one sprite, so the default sides clear both figures.
        if (collect is not { Is_Active: true } || collect.IsFinished())
        {
            t_farmsprite_left.Show(default, "", false);
            t_farmsprite_right.Show(default, "", false);
            _plant.Lean(CropBelongUser.NONE);
            return;
        }
        t_farmsprite_left.Show(collect.Self, NameOf(collect.Owner_Uid, collect.Owner_Name), !collect.Enemy_Leads);
        t_farmsprite_right.Show(collect.Enemy, NameOf(collect.Enemy_Uid, collect.Enemy_Name), collect.Enemy_Leads);
        // SELF means the land's owner on the left and VISITOR the enemy on the right, even when
        // the player himself is the visitor.
        _plant.Lean(collect.Enemy_Leads ? CropBelongUser.VISITOR : CropBelongUser.SELF);
    }

    /// <summary>Its crop is new, unless sprites are at it.</summary>
    public void Sprout(float delay)
    {
        if (Crop is not null && Farm.GetLandCollect(_land_index) is not { Is_Active: true }) _plant.Grow(delay);
    }

    /// <summary>The plant comes loose.</summary>
    public void Burst()
    {
        FarmField.Sound("farm_harvest.opus");
        c_particle_picked.Play();
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        // Unlocking goes straight to FarmManager and not through Farm, so a subclass for another
        // player's land has to override this click.
        if (Farm.GetFarmLandLevel(_land_index) > 0) _OpenHarvestUIDialog();
        else FarmManager.Instance.UnlockFarmLand(_land_index);
    }

    protected void _OpenHarvestUIDialog()
    {
        // An empty land, or one whose collect has finished, opens nothing.
        if (Crop is not null) PopUpManager.Instance.AddPopUp(FarmCropHarvestUIDialog.Instance, new FarmHarvestParam(_land_index, Farm));
    }

    static string NameOf(string uid, string name) => uid == User.Instance.Uid ? User.Instance.Name : name;
}
