/*
 * Draws one guild task as a row and passes its button clicks on. The dialog calls UpdateView with
 * each task, which works out the state from progress and claim and leaves the common widgets to a
 * TaskRow. Claims go to GuildManager, and the row changes only when the dialog fills it again.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One guild task. A claimed one says when the next takes its place.</summary>
public sealed class GuildTaskUITpl : GuildTaskUITplGen
{
    /// <summary>A guild task points no finger.</summary>
    sealed record Condition(string desc, int navigaiton_id) : ITaskCondition
    {
        public FunctionType Function_Cursor => FunctionType.NONE;
    }

    GuildTaskData? _task;
    TaskRow _row = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _row = new(c_txt_desc, c_txt_progress, c_ige_progress, c_button_getreward, c_button_go, c_ige_rewardedsign, c_txt_countdown);
    }

    public void UpdateView(GuildTaskData task)
    {
        var row = GuildTaskConfig.Get(task.Guild_Task_Id);
        // Cells are reused, so a known task must also switch on a cell that an unknown one had
        // hidden.
        GameObject.SetActiveIfNeeded(row is not null);
        if (row is null) return;
        (_task, GameObject.Name) = (task, $"Task_{task.Index}");
        // With a target of 5, progress 3 is normal; at 5 the claim decides between rewarded and
        // finished.
        var state = task.Current_Progress < row.param ? GameTaskState.TASK_NORMAL : task.Is_Rewarded ? GameTaskState.TASK_REWARDED : GameTaskState.TASK_FINISH;
        // Progress is capped at the target, so 7 of 5 shows as 5 of 5, and a negative nav_id is
        // passed as 0.
        _row.Show(new Condition(row.Desc, int.Max(0, row.nav_id)), state, int.Min(task.Current_Progress, row.param), row.param);
        if (row.Reward_Thing is { } reward) t_thing_ctr.UpdateView(reward);
        c_ige_reddot.GameObject.SetActiveIfNeeded(task.CanGetReward() && GuildManager.Instance.HasRewardTimes());
    }

    public void CountDown(string text) => c_txt_countdown.Text = text;

    protected override void _OnClickButton_GetReward()
    {
        // Nothing has been shown in this cell yet, so there is no task to claim.
        if (_task is null) return;
        PlayClick();
        GuildManager.Instance.GetGuildTaskReward(_task.Guild_Task_Id);
    }

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        _row.Go();
    }
}

public sealed class GuildTaskUITplPool : CellPool<GuildTaskUITpl, GuildTaskUITplPool>;
