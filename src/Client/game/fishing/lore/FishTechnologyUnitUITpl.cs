/*
 * Draws the technology tree of fishing, one scroll row of up to three units at a time. The row
 * hands each unit to a cell and hides the cells left over; a cell keeps its unit and draws it with
 * the lines to the units that it needs. While enabled, a cell redraws on each upgrade event and
 * hangs on FishManager's timer, so that the time of a running upgrade moves on.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using Fish;
using UIBinderGenerator;

public sealed class FishTechnologyRowUITpl : FishTechnologyRowUITplGen, ICell<List<FishTechUnit>>
{
    FishTechnologyUnitUITpl[] _unit_ui_tpls = [];

    public void ScrollCellContent(List<FishTechUnit> units)
    {
        // Goes over the cells, not the units: with two units the third cell is switched off, so
        // nothing of an earlier row stays behind in it.
        for (var i = 0; i < _unit_ui_tpls.Length; i++)
        {
            _unit_ui_tpls[i].GameObject.SetActiveIfNeeded(i < units.Count);
            if (i < units.Count) _unit_ui_tpls[i].UpdateView(units[i]);
        }
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _unit_ui_tpls = [t_unit_tpl1, t_unit_tpl2, t_unit_tpl3];
    }
}

/// <summary>A unit in the tree, with the lines up to those that it needs.</summary>
public sealed class FishTechnologyUnitUITpl : FishTechnologyUnitUITplGen, IFishTimer
{
    /// <summary>The gap keeps the lines apart that leave one unit.</summary>
    const int COLUMN_WIDTH = 100, GAP = 10;

    FishTechUnit? _unit;
    int _timer_id;

    public void UpdateView(FishTechUnit unit)
    {
        _unit = unit;
        c_node_line.GameObject.SetActiveIfNeeded(!unit.IsRoot);
        // DrawLine only switches lines on, so those of the unit shown before must go first.
        foreach (var line in new[] { c_image_root, c_image_row1, c_image_row2, c_image_col1, c_image_col2, c_image_col3 }) line.GameObject.SetActiveIfNeeded(false);
        foreach (var id in unit.Pre_Unit_List)
            if (FishManager.Instance.GetFishTechUnit(id) is { } before) DrawLine(unit, before);
        t_cell_tpl.UpdateView(unit, true, false);
        c_fx_learned.GameObject.SetActiveIfNeeded(false);
    }

    public void OnSecond()
    {
        if (_unit is { Is_Upgrading: true }) t_cell_tpl.DrawTime();
    }

    public void SetTimerId(int id) => _timer_id = id;

    public int GetTimerId() => _timer_id;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.FISH_TECH_UNIT_UPGRADE, OnStep);
        FishManager.Instance.AttachTimer(this);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        FishManager.Instance.DetachTimer(this);
    }

    static void Show(Image line, bool is_lit)
    {
        line.GameObject.SetActiveIfNeeded(true);
        if (is_lit) UIGray.Recovery(line);
        else UIGray.SetUIGray(line);
    }

    /// <summary>
    /// Redraws whichever unit the news is about, because a step in one unit can light the lines of
    /// another. The effect comes after UpdateView, which switches it off.
    /// </summary>
    void OnStep(object? data)
    {
        if (_unit is null) return;
        UpdateView(_unit);
        c_fx_learned.GameObject.SetActiveIfNeeded(data is FishTechUnitNews { is_upgrade: true } news && news.unit_id == _unit.Id);
    }

    void DrawLine(FishTechUnit unit, FishTechUnit before)
    {
        var (is_lit, columns) = (before.Progress >= unit.Config.GetUnlockCondition(before.Id).Level, before.Col - unit.Col);
        Show(c_image_root, is_lit);
        if (columns == 0)
        {
            Show(c_image_col2, is_lit);
            return;
        }
        // The gap is needed where several lines leave the earlier unit, or where a unit stands at
        // the corner: in this row, in the earlier unit's column.
        var is_crowded = before.Next_Unit_List.Count > 1 || FishManager.Instance.GetFishUnitByRowCol(unit.Row, before.Col) is not null;
        // Two columns apart gives 200, or 190 when crowded.
        var width = int.Abs(columns) * COLUMN_WIDTH - (is_crowded ? GAP : 0);
        var (across, up) = columns > 0 ? (c_image_row2, c_image_col3) : (c_image_row1, c_image_col1);
        across.Get<RectTransform>()!.SetWidth(width);
        // Puts the upright line at the far end of the one across: two columns to the left and
        // crowded gives X = -190. Y and Z stay.
        up.Transform.LocalPosition = up.Transform.LocalPosition with { X = int.Sign(columns) * width };
        Show(across, is_lit);
        Show(up, is_lit);
    }
}
