using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One condition with its count: green and ticked, or red.</summary>
public sealed class GoddessConditionUITpl : GoddessConditionUITplGen
{
    static readonly Color _finsh_color = new(59 / 255f, 167 / 255f, 33 / 255f), _unfinsh_color = new(236 / 255f, 52 / 255f, 17 / 255f);

    public void UpdateView(string content, int progress, int target)
    {
        c_text_des.Text = content;
        c_ige_ok.GameObject.Active = progress >= target;
        c_txt_progress.Text = $"{NumberText.Of(int.Min(progress, target))}/{NumberText.Of(target)}";
        c_text_des.Color = c_txt_progress.Color = progress >= target ? _finsh_color : _unfinsh_color;
    }

    /// <summary>A condition of the next star.</summary>
    public void UpdateView(int condition_id)
    {
        if (GoddessGodpowerConditionCheckConfig.Get(condition_id) is { } row) c_text_des.Text = row.description;
        if (GoddessManager.Instance.GetGodpowerTaskData(condition_id) is { } task) UpdateView(c_text_des.Text, task.Current_Progress, task.Target);
    }
}
