/*
 * Shows the stage that AdventureManager holds as current and starts its fight. The button only
 * posts the request; the answer comes back as WORLD_ADVENTURE_FIGHT_RESULT, on which OnFought
 * queues the battle with its prize and GoOn then closes the dialog or draws the stage that is
 * current by now. A fresh pull of the trip goes straight to GoOn. Draw renews the progress on each
 * call, but leaves the picture, leader and rewards to DrawStage, which runs only when the stage
 * differs from _current_stage_id.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The next stage of the world trip: its land, its leader, its prize, and how many waves are beaten.</summary>
public sealed partial class WorldAdventureChallengeUIDialog : WorldAdventureChallengeUIDialogGen
{
    readonly List<CommonItemUITpl> _common_item_list = [];
    int _current_stage_id;

    static AdventureManager Trip => AdventureManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.WORLD_ADVENTURE_FIGHT_RESULT, OnFought);
        ListenWhileShown(ClientEventDef.WORLD_ADVENTURE_INFO_GET, GoOn);
        // Forces DrawStage on the next Draw: hiding cleared the reward cells, and an id kept from
        // the last showing would let an unchanged stage skip the refill.
        _current_stage_id = 0;
        Draw();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_common_item_list);
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        Trip.WorldAdventureFight();
    }

    protected override void _OnClickButton_switch_wings()
    {
        PlayClick();
        UserWingsManager.Instance.OpenSwitchWingUIDialog();
    }

    void OnFought(object? data)
    {
        // The manager sets this id before it raises the event. A win that moves the current stage
        // from 5 to 6 leaves 5 here, so title, scene and prize belong to the stage that was
        // fought.
        if (data is not MsgFightReport report || WorldAdventureConfig.Get(Trip.Last_World_Adventure_ID) is not { } fought) return;
        var prize = report.result == FightResult.WIN ? fought.GetPassRewardList() : null;
        // Has to come after the lookup above, since it overwrites the id with the current stage.
        Trip.UpdateLastWorldAdventureID();
        PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam { Title = fought.name, Report = report, Scene_Id = fought.fight_bg, Reward = prize });
        GoOn(null);
    }

    /// <summary>It stays open only for a stage that can be fought.</summary>
    void GoOn(object? _)
    {
        // Without a row for the current stage the comparison with null is false, so the dialog
        // stays open and Draw returns at once.
        if (Trip.WorldAdventureAllPassed() || User.Instance.Level < WorldAdventureConfig.Get(Trip.World_Adventure_Current_ID)?.open_level) CloseDialog();
        else Draw();
    }

    void Draw()
    {
        if (WorldAdventureConfig.Get(Trip.World_Adventure_Current_ID) is not { } stage) return;
        if (stage.id != _current_stage_id) DrawStage(stage);
        var (beaten, waves) = (Trip.World_Adventure_History_Progress, stage.Monster_Dictionary.Count);
        c_text_adventure_progress.Text = Lang.Get("WORLD_ADVENTURE_PROGRESS", "{now}", beaten, "{total}", waves);
        // The cast keeps the fraction: 2 of 5 waves fill 0.4, where whole numbers would give 0.
        c_image_progress.FillAmount = (float)beaten / waves;
    }

    void DrawStage(WorldAdventureConfig stage)
    {
        _current_stage_id = stage.id;
        c_text_name.Text = stage.name;
        c_text_land.Text = Lang.Get("TRIP_LAND_" + stage.fight_bg);
        c_image_adventure.SetImage(IconManager.Instance.GetAdventureIcon(stage.preview_bg));
        if (WorldAdventureMonsterConfig.Get(stage.Boss_Id) is { } leader) c_avatar_root.GameObject.GetOrAdd<WaitingMonster>().Show(leader.monster_avatar);
        AwardGrid.Fill(c_panel_reward, _common_item_list, stage.GetPassRewardList());
    }
}
