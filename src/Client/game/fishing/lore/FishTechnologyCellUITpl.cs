/*
 * Draws one lore unit: its steps, icon, time, red dot and selection frame. UpdateView must come
 * first, as it stores the unit and the two flags that DrawTime, DrawSelection and the click read
 * later. With is_unit set the cell can be chosen; the detail passes false and asks for the length
 * of the next step instead of the time left. A click only tells FishManager, and the frame is
 * redrawn on the selection event.
 */
using Corvel;
using Engine;
using Fish;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The picture of a unit with its steps, in the tree or in the detail below it.</summary>
public sealed class FishTechnologyCellUITpl : FishTechnologyCellUITplGen
{
    FishTechUnit? _unit;
    bool _is_unit, _show_max_upgrade_time;

    /// <param name="is_unit">It stands in the tree, and can be chosen.</param>
    /// <param name="show_max_upgrade_time">It shows how long the next step takes, and not what is left of the running one.</param>
    public void UpdateView(FishTechUnit unit, bool is_unit, bool show_max_upgrade_time)
    {
        (_unit, _is_unit, _show_max_upgrade_time) = (unit, is_unit, show_max_upgrade_time);
        c_text_progress.Text = $"{unit.Progress}/{unit.Config.upgrade_count}";
        c_text_progress.GameObject.SetActiveIfNeeded(!unit.IsFinished());
        c_text_max.GameObject.SetActiveIfNeeded(unit.IsFinished());
        c_panel_progress.GameObject.SetActiveIfNeeded(unit.IsUnlock());
        c_cover_progress.FillAmount = unit.Progress_Percent;
        c_ui_reddot.GameObject.SetActiveIfNeeded(unit.CanUpgrade());
        DrawIcon(unit);
        DrawTime();
        DrawSelection(null);
    }

    public void DrawTime()
    {
        // Null hides the panel; 0 does not, so a step that has run out still shows its time until
        // it ends.
        var seconds = _unit is null ? null : _show_max_upgrade_time ? TimeOfNextStep(_unit) : TimeLeft(_unit);
        c_panel_left_time.GameObject.SetActiveIfNeeded(seconds is not null);
        if (seconds is not null) c_text_left_time.Text = TimeUtil.FormatLeftTime(seconds.Value, true);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.FISH_TECH_UNIT_UPDATE_SELECT, DrawSelection);
    }

    protected override void _OnClickButton_click()
    {
        if (!_is_unit || _unit is null) return;
        PlayClick();
        FishManager.Instance.SetSelectFishUnit(_unit.Id);
    }

    /// <summary>
    /// An end passed 5 seconds ago gives 0, not -5.
    /// </summary>
    static int? TimeLeft(FishTechUnit unit) => unit.Is_Upgrading ? int.Max(0, unit.GetUpgradeLeftTime()) : null;

    /// <summary>
    /// Null for a finished unit, or when its technology has no further level.
    /// </summary>
    static int? TimeOfNextStep(FishTechUnit unit) => !unit.IsFinished() && unit.Next_Level is { } next
        ? FishConst.LearningTime(next.upgrade_time, FishManager.Instance.GetTechEffect(FishTechEffectType.ADD_UPGRADE_SPEED, 1)) : null;

    void DrawIcon(FishTechUnit unit)
    {
        c_cell_bg1.GameObject.SetActiveIfNeeded(unit.Config.bg_type == 1);
        c_cell_bg2.GameObject.SetActiveIfNeeded(unit.Config.bg_type == 2);
        c_image_icon.SetImage(IconManager.Instance.GetFishTechnology(unit.Config.icon));
        foreach (var image in new[] { c_image_icon, c_cell_bg1, c_cell_bg2 })
            if (unit.IsUnlock()) UIGray.Recovery(image);
            else UIGray.SetUIGray(image);
    }

    /// <summary>
    /// Until UpdateView has run, _is_unit is false, so a null unit does not match an empty
    /// selection.
    /// </summary>
    void DrawSelection(object? data) => c_image_select.GameObject.SetActiveIfNeeded(_is_unit && FishManager.Instance.Select_Fish_Unit == _unit);
}
