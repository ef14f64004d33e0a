/*
 * Fills one pooled cell of the weekly dialog with a task and passes its clicks on. InitView must
 * run each time the cell is handed out, since the claim button uses the task stored there; TaskRow
 * draws the common parts and carries out Go.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The present step of one of the week's chains.</summary>
public sealed class WeeklyTaskActivationUITpl : WeeklyTaskActivationUITplGen
{
    MsgWeeklyTaskInfo? _weekly_task_info;
    TaskRow _row = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _row = new(c_text_taskname, c_text_value, c_img_cover, c_button_claim, c_button_go, c_button_finish);
    }

    public void InitView(MsgWeeklyTaskInfo task)
    {
        (_weekly_task_info, GameObject.Name) = (task, $"Task_{task.id}");
        // A task id without a config row still gets a cell: its points stay blank and the row is
        // shown without a condition.
        var row = WeeklyTaskConfig.Get(task.id);
        _row.Show(row?.Condition, (GameTaskState)task.state, task.progress, task.target);
        c_text_activation_value.Text = row is null ? "" : NumberText.Of(row.activation);
        c_image_activation.SetImage(WeeklyTaskManager.Instance.GetActivationImage());
    }

    protected override void _OnClickButton_Claim()
    {
        PlayClick();
        // Before the first InitView there is no task, and a click only makes its sound.
        if (_weekly_task_info is { } task) WeeklyTaskManager.Instance.GetCompleteActivation(task.id);
    }

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        _row.Go();
    }
}

public sealed class WeeklyTaskActivationUITplPool : CellPool<WeeklyTaskActivationUITpl, WeeklyTaskActivationUITplPool>;
