/*
 * Draws one condition as text, count and tick, all judged by whether progress has reached the
 * target. The overload with an id looks up the description and the task's count, then hands both
 * to the general one.
 */
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>One condition with its count: green and ticked, or red.</summary>
public sealed class GoddessConditionUITpl : GoddessConditionUITplGen
{
    public void UpdateView(string content, int progress, int target)
    {
        c_text_des.Text = content;
        c_ige_ok.GameObject.Active = progress >= target;
        // Progress is capped at the target, so 7 of 5 reads 5/5.
        c_txt_progress.Text = $"{NumberText.Of(int.Min(progress, target))}/{NumberText.Of(target)}";
        c_text_des.Color = c_txt_progress.Color = progress >= target ? CommonColor.Common_Green : CommonColor.COLOR_UNMET;
    }

    /// <summary>A condition of the next star.</summary>
    public void UpdateView(int condition_id)
    {
        if (GoddessGodpowerConditionCheckConfig.Get(condition_id) is { } row) c_text_des.Text = row.description;
        // Without task data the count, tick and colours stay as they were.
        if (GoddessManager.Instance.GetGodpowerTaskData(condition_id) is { } task) UpdateView(c_text_des.Text, task.Current_Progress, task.Target);
    }
}
