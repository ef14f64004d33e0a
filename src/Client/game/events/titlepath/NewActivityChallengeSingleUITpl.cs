/*
 * Draws one title of the path with its prizes, as locked, claimable or claimed, and sends the
 * claim. It keeps the task from the last UpdateView, and the festivity id that the claim needs is
 * asked of the standing dialog, or is 0 without one.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;
using Vantrel;

/// <summary>A title on the path, with its prizes.</summary>
public sealed class NewActivityChallengeSingleUITpl : NewActivityChallengeSingleUITplGen
{
    List<CommonItemUITpl> _common_item_ui_tpls = [];
    NewMsgActivityChallengeTaskInfo? _msg_activity_challenge_task_info;
    int _sub_festivity_id;

    public void UpdateView(NewMsgActivityChallengeTaskInfo task)
    {
        (_msg_activity_challenge_task_info, _sub_festivity_id) = (task, Standing<NewActivityChallengeUIDialog>()?.GetSubfestivityId() ?? 0);
        // This leans on the order of the enum: a state below COMPLETE means the title is not
        // reached, and is drawn as locked.
        var (is_due, is_open) = (task.state == ActivityChallengeTaskState.COMPLETE, task.state < ActivityChallengeTaskState.COMPLETE);
        // Zip stops at the shorter list, so prizes beyond the number of cells in the prefab are
        // not shown. An unknown task gives no prizes.
        foreach (var (cell, thing) in _common_item_ui_tpls.Zip(ThingFactory.ParseList(NewActivityChallengeConfig.Get(task.id)?.reward ?? "") ?? []))
        {
            cell.UpdateView(thing);
            cell.SetRewardedState(task.state == ActivityChallengeTaskState.REWARDED, true);
            cell.SetReddot(is_due);
        }
        c_btn_claim.GameObject.SetActiveIfNeeded(is_due);
        c_lock_root.GameObject.SetActiveIfNeeded(is_open);
        c_icon_unactive_di.GameObject.SetActiveIfNeeded(is_open);
        c_icon_active_di.GameObject.SetActiveIfNeeded(!is_open);
        if (NewActivityChallengeManager.GetTitleId(task) is not { } id || TitleConfig.Get(id) is not { } title) return;
        (c_title_name_active.Text, c_title_name_unactive.Text) = is_open ? ("", title.name) : (title.name, "");
        c_ige_titleicon.SetImage(IconManager.Instance.GetTitleIcon(title.icon_name));
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // These cells belong to the prefab, not to a pool, so there is nothing to hand back.
        _common_item_ui_tpls = c_item_root.CellsBelow<CommonItemUITpl>();
    }

    protected override void _OnClickbtn_claim()
    {
        PlayClick();
        if (_msg_activity_challenge_task_info is { } task) NewActivityChallengeManager.Instance.GetReward(_sub_festivity_id, task.id);
    }
}
