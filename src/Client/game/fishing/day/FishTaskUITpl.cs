/*
 * Draws one task of the day with its target, progress and prizes, and sends its clicks on.
 * UpdateView stores the task and the go action for the button handlers, then shows the buttons
 * that fit the task's state. Claim and refresh pass Sparkle along as a callback; since UpdateView
 * puts that effect out, it stays visible only if no refill comes after it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>A fishing task with its prize: go, swap or claim.</summary>
public sealed class FishTaskUITpl : FishTaskUITplGen
{
    FishTask.FishSingleTask? _task_model;
    Action? _click_action;

    public void UpdateView(FishTask.FishSingleTask task, Action go)
    {
        ShowRefreshEffect(false);
        (_task_model, _click_action) = (task, go);
        // The task is stored before this check, so the buttons already mean the new one even if no
        // row is found. A target of at least 1 also keeps the division for the fill bar from
        // meeting zero.
        if (FishTaskConfig.Get(task.Id) is not { Task_Target: { Target_Num: >= 1 } target } row) return;
        var progress = int.Min(task.Progress, target.Target_Num);
        FishUtils.SetQualityFont(c_text_condition, row.quality);
        if (FishTaskTargetUITpl.NameOf(target) is { } name) c_text_condition.Text = row.desc.Replace("{param1}", name).Replace("{param2}", $"{target.Target_Num}");
        t_target.ShowWanted(row);
        (c_value_progress.Text, c_cover_progress.FillAmount) = ($"{progress}/{target.Target_Num}", (float)progress / target.Target_Num);
        ShowRewards(ThingFactory.ParseList(row.reward_list));
        c_text_rewarded.GameObject.Active = task.Is_Rewarded;
        // Progress is capped above, so equality means done. At 3 of 3 unclaimed, claim shows
        // alone; at 2 of 3, go and refresh show; once rewarded, none of them.
        c_button_claim.GameObject.Active = !task.Is_Rewarded && progress == target.Target_Num;
        c_button_go.GameObject.Active = c_btn_refresh.GameObject.Active = !task.Is_Rewarded && progress < target.Target_Num;
    }

    public void ShowRefreshEffect(bool is_shown) => c_fx_ui_refresh3.GameObject.Active = is_shown;

    protected override void _OnClickButton_Claim()
    {
        PlayClick();
        if (_task_model is not null && !FishManager.Instance.Fish_Task.IsAllRewarded) FishManager.Instance.GetFishTaskReward(_task_model.Id, Sparkle);
    }

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        _click_action?.Invoke();
    }

    protected override void _OnClickbtn_refresh()
    {
        PlayClick();
        // Takes hold of the present task, so the confirmed request names this one even if the row
        // has been refilled in the meantime.
        if (_task_model is not { Is_Rewarded: false } task) return;
        FishTaskUIDialog.SpendTicket(MoneyType.TaskRefreshTicket, Lang.Get("FISH_REFRESH_THIS_TASK"), () => FishManager.Instance.RefreshOneFishTask(task.Id, Sparkle));
    }

    void Sparkle() => ShowRefreshEffect(true);

    void ShowRewards(List<ThingBase> things)
    {
        foreach (var (i, cell) in new[] { t_reward_item1, t_reward_item2 }.Index())
        {
            // Cells past the end of the list are hidden, and a third reward would find no cell.
            cell.GameObject.Active = i < things.Count;
            if (i < things.Count) cell.UpdateView(things[i]);
        }
    }
}
