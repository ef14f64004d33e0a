/*
 * Draws one stage of the album as a card, and opens the fight or sweep dialog from its buttons.
 * The list hands ScrollCellContent a stage id; StateOf compares that id with the highest passed
 * stage and the player's level, and DrawState turns the result into panels, buttons, progress and
 * tint. The buttons pass no stage along, because both dialogs read theirs from AdventureManager.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The postcard of a stage: stamped, to be swept, to be fought, or still grey.</summary>
public sealed class WorldAdventureSingleStageUITpl : WorldAdventureSingleStageUITplGen, ICell<int>
{
    enum State { PASSED, SWEEP, FIGHT, LOCKED }

    const float PALE = 217 / 255f;

    static AdventureManager Trip => AdventureManager.Instance;

    public void ScrollCellContent(int record)
    {
        // Without the stage's row or its boss's row the cell keeps what it showed before.
        if (WorldAdventureConfig.Get(record) is not { } stage || WorldAdventureMonsterConfig.Get(stage.Boss_Id) is not { } leader) return;
        c_text_stage_id.Text = $"{stage.id}";
        c_text_name.Text = stage.name;
        c_text_level.Text = $"LV. {stage.open_level}";
        c_image_monster.SetImage(IconManager.Instance.GetMonsterIcon(leader.icon));
        c_image_land.SetImage(IconManager.Instance.GetAdventureIcon(stage.preview_bg));
        DrawState(StateOf(stage), stage.Monster_Dictionary.Count);
    }

    protected override void _OnClickButton_fight()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(WorldAdventureChallengeUIDialog.Instance);
    }

    protected override void _OnClickButton_sweep()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(WorldAdventureSweepUIDialog.Instance);
    }

    /// <summary>
    /// With stage 4 as the highest passed, stage 3 gives -1 and is PASSED, 4 gives 0 and is SWEEP,
    /// 5 gives 1 and is FIGHT. If the player's level is too low for 5, the guard fails and it drops
    /// to LOCKED, as 6 does.
    /// </summary>
    static State StateOf(WorldAdventureConfig stage) => (stage.id - Trip.Sweep_Stage_Id) switch
    {
        < 0 => State.PASSED,
        0 => State.SWEEP,
        1 when User.Instance.Level >= stage.open_level => State.FIGHT,
        _ => State.LOCKED,
    };

    void DrawState(State state, int waves)
    {
        var is_locked = state == State.LOCKED;
        c_panel_already_pass.GameObject.SetActiveIfNeeded(state == State.PASSED);
        c_panel_lock.GameObject.SetActiveIfNeeded(is_locked);
        c_button_fight.GameObject.SetActiveIfNeeded(state == State.FIGHT);
        c_button_sweep.GameObject.SetActiveIfNeeded(state == State.SWEEP);
        c_image_red_dot.GameObject.SetActiveIfNeeded(Trip.ShowWorldAdventureReddot());
        // Only the stage to be fought has partial progress; passed and sweepable ones show all
        // waves, such as 5/5.
        c_text_progress.Text = $"{state switch { State.LOCKED => 0, State.FIGHT => Trip.World_Adventure_History_Progress, _ => waves }}/{waves}";
        // Both cases are assigned, so a cell that last drew a locked stage loses its grey when it
        // gets an open one.
        c_ige_head.Material = c_image_monster.Material = c_image_land.Material = is_locked ? UIGray.GetGrayMat() : null;
        c_ige_bg.Color = is_locked ? new(PALE, PALE, PALE) : new(1, 1, 1);
    }
}

public sealed class WorldAdventureSingleStageUITplPool : CellPool<WorldAdventureSingleStageUITpl, WorldAdventureSingleStageUITplPool>;

public sealed class WorldAdventureSingleStageUITplPrefabSource
    : CellSource<WorldAdventureSingleStageUITpl, WorldAdventureSingleStageUITplPool, WorldAdventureSingleStageUITplPrefabSource>;
