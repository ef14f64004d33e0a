/*
 * Draws one contest as a cell, with both groups of sprites, the reward, and a countdown for the
 * side that leads. UpdateView fills the cell and starts CountDown on the shared CoroutineRunner,
 * so the cell has to stop that routine itself when it is hidden or filled again. When the time is
 * up, or the player has called his sprites home, FARM_SPRITE_COLLECT_OVER is raised for whoever
 * lists the contests.
 */
using System.Collections;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A contest in which the player's sprites work, at home or abroad.</summary>
public sealed class FarmSpriteBattleUITpl : FarmSpriteBattleUITplGen
{
    static readonly Wait _wait_one_second = Wait.Seconds(1);

    FarmLandCollect? _collect_data;
    Routine? _clock;

    public void UpdateView(FarmLandCollect collect)
    {
        _collect_data = collect;
        SetVisible(true);
        c_obj_progressarealeft.GameObject.SetActiveIfNeeded(!collect.Enemy_Leads);
        c_obj_progressarearight.GameObject.SetActiveIfNeeded(collect.Enemy_Leads);
        DrawSide(c_sprite_left, c_txt_spritenumber_left, collect.Self_Sprites, !collect.Enemy_Leads);
        DrawSide(c_sprite_right, c_txt_spritenumber_right, collect.Enemy_Sprites, collect.Enemy_Leads);
        c_txt_mine.GameObject.SetActiveIfNeeded(collect.Is_At_Home);
        c_txt_playername.GameObject.SetActiveIfNeeded(!collect.Is_At_Home);
        c_txt_playername.Text = collect.Owner_Name;
        c_txt_corplevel.Text = $"Lv.{collect.Crop_Level}";
        c_button_go.GameObject.SetActiveIfNeeded(!collect.Is_At_Home);
        if (FarmCropConfig.YieldOf(collect.Crop_Type, collect.Crop_Level) is { } thing)
        {
            c_button_cropbg.Get<Image>().SetImage(thing.GetQualityBg());
            c_image_cropicon.SetImage(thing.GetIcon());
            c_text_rewardcount.Text = NumberText.Of(thing.Count);
        }
        // The cell may be filled again while a countdown runs; without this, two routines would
        // write to the same texts.
        _clock?.Stop();
        _clock = CoroutineRunner.Instance?.StartRoutine(CountDown(collect));
    }

    protected override void OnHide()
    {
        _clock?.Stop();
        base.OnHide();
    }

    protected override void _OnClickbutton_Cancel()
    {
        PlayClick();
        // The 0 is the new total on that land, so it withdraws all his sprites. The cell does not
        // redraw itself here; the event follows from the callback.
        if (_collect_data is { } work) FarmManager.Instance.CollectCrop(work.Owner_Uid, work.Land_Index, 0, _OnCollectOver);
    }

    protected override void _OnClickbutton_go()
    {
        PlayClick();
        if (_collect_data is { } work) FarmNeighborManager.Instance.VisitNeighbor(work.Owner_Uid, work.Owner_Name);
    }

    static void _OnCollectOver() => ClientEventManager.Instance.Update(ClientEventDef.FARM_SPRITE_COLLECT_OVER);

    static void DrawSide(Transform group, Label number, int sprites, bool leads)
    {
        group.GameObject.SetActiveIfNeeded(sprites >= 1);
        number.Text = $"{sprites}";
        if (sprites >= 1) MainFarmSpriteUITpl.Pose(group, leads);
    }

    IEnumerator CountDown(FarmLandCollect collect)
    {
        // Draws before it tests, so a contest that is already over is still drawn once and
        // reported a second later. The record is read anew in each round, so a later finish time
        // from the server prolongs the countdown.
        do
        {
            (collect.Enemy_Leads ? c_txt_time_right : c_txt_time_left).Text = TimeUtil.GetTimeStrHHMMSS(collect.Leader.Left);
            (collect.Enemy_Leads ? c_ige_progress_right : c_ige_progress_left).FillAmount = collect.Leader.Progress_Now;
            yield return _wait_one_second;
        }
        while (collect.Leader.Left > 0);
        // Reached only when the time has run out; a routine that was stopped raises no event.
        _OnCollectOver();
    }
}

public sealed class FarmSpriteBattleUITplPool : CellPool<FarmSpriteBattleUITpl, FarmSpriteBattleUITplPool>;
