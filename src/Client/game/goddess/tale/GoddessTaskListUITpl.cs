/*
 * Shows a chapter task with its condition, progress and rewards, and lets the player claim it or
 * go where it is done. The text and rewards come from the table row, while progress and state come
 * from the record in GoddessChapterManager. Cells are pooled: UpdateView gives one a task and
 * makes it visible, and hiding it returns its reward items.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>One task of a chapter.</summary>
public sealed class GoddessTaskListUITpl : GoddessTaskListUITplGen
{
    readonly List<CommonItemUITpl> _reward_items = [];
    int _task_id;

    GoddessChapterTaskConfig? Row => GoddessChapterTaskConfig.Get(_task_id);
    /// <summary>
    /// Looked up at each read, because a pull replaces the records. Null when the manager holds
    /// none for this id.
    /// </summary>
    GoddessChapterTaskData? Task => GoddessChapterManager.Instance.Id_2_Chapter_Task_Dic.GetValueOrDefault(_task_id);

    public void UpdateView(int task_id)
    {
        SetVisible(true);
        _task_id = task_id;
        ShowItems(c_content_reward.RectTransform, _reward_items, Row?.Rewards ?? []);
        c_text_condition.Text = Row?.des ?? "";
        DrawProgress();
    }

    /// <summary>
    /// Does not read the record: the chapter page calls this when the manager may already hold the
    /// next chapter's tasks.
    /// </summary>
    public void SetRewardState() => (c_button_claim.GameObject.Active, c_text_rewarded.GameObject.Active) = (false, true);

    /// <summary>
    /// Also serves the chapter's prize row. The rebuild has to follow the fill, as it is the new
    /// cells that need laying out.
    /// </summary>
    internal static void ShowItems(RectTransform row, List<CommonItemUITpl> cells, List<ThingBase> things)
    {
        CommonItemUITplPool.Instance.Fill(cells, row, things, (cell, thing) => cell.UpdateView(thing));
        row.RebuildNow();
    }

    protected override void OnShow()
    {
        base.OnShow();
        ListenWhileShown(ClientEventDef.GODDESS_GET_CHAPTER_TASK_REWARD, _ => DrawProgress());
    }

    protected override void OnHide()
    {
        base.OnHide();
        CommonItemUITplPool.Instance.Despawn(_reward_items);
    }

    protected override void _OnClickButton_Claim()
    {
        // Comparing with true also turns away a task without a record.
        if (Task?.CanGetReward() != true) return;
        PlayClick();
        GoddessChapterManager.Instance.GetChapterTaskReward(_task_id);
    }

    protected override void _OnClickButton_Go()
    {
        if (Row is not { } row) return;
        PlayClick();
        UINavigationManager.Instance.Navigation(row.navigaiton_id, true);
    }

    /// <summary>Blank without a record. Stages are counted by their ids, which would read as nonsense: such a task is 0/1 or 1/1.</summary>
    void DrawProgress()
    {
        var task = Task;
        var (progress, target) = task is null ? (0, 1)
            : Row is { Is_Check_State: true, check_type: (int)CheckConditionType.Condition_Adventure_Pass } ? (task.IsFinsh() ? 1 : 0, 1)
            : (task.GetShowProgress(), task.Target);
        c_text_progress.Text = task is null ? "" : $"{NumberText.Of(progress)}/{NumberText.Of(target)}";
        // The cast keeps the fraction: 3 of 10 gives 0.3, where whole numbers would give 0.
        // Without a record the pair is (0, 1), so the bar is empty and nothing is divided by zero.
        c_img_progress.FillAmount = progress / (float)target;
        c_button_claim.GameObject.Active = task?.CanGetReward() == true;
        // Needs a record that is not finished and a link id above 0. A missing record or row makes
        // its comparison false and hides the button.
        c_button_go.GameObject.Active = task?.IsFinsh() == false && Row?.navigaiton_id > 0;
        c_text_rewarded.GameObject.Active = task?.IsRewarded() == true;
    }
}

public sealed class GoddessTaskListUITplPool : CellPool<GoddessTaskListUITpl, GoddessTaskListUITplPool>
{
    /// <summary>
    /// Hides the cell before the base takes it back; UpdateView makes it visible again at its next
    /// use. A null component skips the hiding.
    /// </summary>
    public override void Despawn(GoddessTaskListUITpl? component, Transform? pool_parent = null)
    {
        component.OrNull()?.SetVisible(false);
        base.Despawn(component, pool_parent);
    }
}
