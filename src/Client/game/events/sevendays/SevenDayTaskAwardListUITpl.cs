/*
 * Draws one task of the seven-day event with its prizes, progress and buttons. UpdateView keeps
 * the task id, a claim click sends that id to SevenDayTaskManager, and on the reply Claimed reads
 * the task back, redraws the row and raises the event on which the dialog redraws its day tabs.
 * The prize cells are borrowed from a pool and go back when the row is disabled.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>One task of the trail.</summary>
public sealed class SevenDayTaskAwardListUITpl : SevenDayTaskAwardListUITplGen
{
    readonly List<CommonItemUITpl> _common_item_ui_tpls = [];

    int _task_id;
    TaskRow _row = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_reward.Transform.DestroyChildren();
        _row = new(c_text_condition, c_text_progress, c_img_progress, c_button_claim, c_button_go, c_text_rewarded);
    }

    public void UpdateView(SevenDayTaskInfo task)
    {
        (_task_id, GameObject.Name) = (task.Id, $"Task_{task.Id}");
        if (SevenDayTaskConfig.Get(task.Id) is not { } row) return;
        var is_claimed = task.State == SevenDayTaskState.REWARDED;
        CommonItemUITplPool.Instance.Fill(_common_item_ui_tpls, c_content_reward.Transform, ThingFactory.ParseList(row.award_thing), (cell, thing) =>
        {
            cell.UpdateView(thing);
            cell.SetRewardedState(is_claimed, false);
        });
        // The cast goes by number, so SevenDayTaskState and GameTaskState must keep matching
        // values.
        _row.Show(SevenDayTaskUnlockConfig.Get(row.unlock_id), (GameTaskState)task.State, task.Progress, task.Target);
        c_panel_progress.GameObject.SetActiveIfNeeded(!is_claimed);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        CommonItemUITplPool.Instance.Despawn(_common_item_ui_tpls);
    }

    protected override void _OnClickButton_Claim()
    {
        PlayClick();
        SevenDayTaskManager.Instance.GetTaskReward(_task_id, Claimed);
    }

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        _row.Go();
    }

    void Claimed()
    {
        // The reply may arrive after the row was hidden; filling it then would borrow cells after
        // WhenDisabled had returned them.
        if (GameObject.ActiveInTree && SevenDayTaskManager.Instance.GetSevenDayTaskInfoById(_task_id) is { } task) UpdateView(task);
        ClientEventManager.Instance.Update(ClientEventDef.SEVEN_DAY_TASK_DAY_VIEW);
    }
}

public sealed class SevenDayTaskAwardListUITplPool : CellPool<SevenDayTaskAwardListUITpl, SevenDayTaskAwardListUITplPool>;
