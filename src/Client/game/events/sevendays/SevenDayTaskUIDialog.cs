/*
 * Shows the seven-day event: day tabs, the tasks of the chosen day, overall progress and the grand
 * prize button. Draw builds it from SevenDayTaskManager on opening and again on the manager's view
 * event, while a claim redraws just the tabs. The chosen day is kept in local storage, so it
 * outlasts the dialog. Tabs and task rows are pooled and handed back on hiding.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>Seven stepping stones up to the grand prize, and below them the tasks of the chosen one.</summary>
public sealed partial class SevenDayTaskUIDialog : SevenDayTaskUIDialogGen
{
    readonly List<SevenDayTaskDayUITpl> _day_task_day_ui_tpls = [];
    readonly List<SevenDayTaskAwardListUITpl> _day_task_award_list_ui_tpls = [];

    Vector3 _content_pos;
    Countdown _countdown = null!;

    static SevenDayTaskManager Trail => SevenDayTaskManager.Instance;

    static string SaveDayKey => User.Instance.Uid + "_seven_day_show_day";

    /// <summary>
    /// Without a saved choice the first loaded day is taken, or day 1 when none is loaded.
    /// </summary>
    static int ChosenDay => LocalSave.GetInt(SaveDayKey, Trail.SevenDayTaskInfoDic.Keys.FirstOrDefault(1));

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_day.Transform.DestroyChildren();
        c_content_list.Transform.DestroyChildren();
        // The position from the layout is kept here, so that _ChangeShowDay can bring a scrolled
        // list back to its start.
        _content_pos = c_content_list.Transform.LocalPosition;
        _countdown = new("SEVEN_DAY_TASK_LEFT_TIME", c_text_left_times, Countdown.WholeDaysOrClock);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        Draw();
        // A claim turns COMPLETE into REWARDED, and DrawProgress counts both as done, so the tabs
        // are enough to redraw here. The claimed row redraws itself.
        ListenWhileShown(ClientEventDef.SEVEN_DAY_TASK_DAY_VIEW, _ => DrawDays());
        ListenWhileShown(ClientEventDef.SEVEN_DAY_TASK_VIEW, _ =>
        {
            if (!Trail.Finish) Draw(); // else it is closing
        });
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        SevenDayTaskDayUITplPool.Instance.Despawn(_day_task_day_ui_tpls);
        SevenDayTaskAwardListUITplPool.Instance.Despawn(_day_task_award_list_ui_tpls);
        _countdown.Stop();
    }

    protected override void _OnResume()
    {
        base._OnResume();
        Trail.PullData(null);
    }

    protected override void _OnClickbtn_can_get_final_reward()
    {
        PlayClick();
        if (!Trail.Finish) Trail.GetFinalReward();
    }

    protected override void _OnClickbotton_show_final_reward()
    {
        PlayClick();
        if (SevenDayTaskFinalRewardConfig.ConfigMap.Values.FirstOrDefault() is { } prize) DailyTaskAwardInfoUIDialog.Show(prize.award_thing);
    }

    void Draw()
    {
        // The tabs must exist before _ChangeShowDay, which loops over them to mark the chosen one.
        DrawDays();
        _ChangeShowDay(ChosenDay);
        DrawProgress();
        _countdown.Start(Trail.Finish_Time);
    }

    void DrawDays() => SevenDayTaskDayUITplPool.Instance.Fill(_day_task_day_ui_tpls, c_content_day.Transform, Trail.SevenDayTaskInfoDic.Keys, (tab, day) =>
    {
        tab.UpdateView(day, _ChangeShowDay);
        tab.Choose(ChosenDay);
    });

    void _ChangeShowDay(int day)
    {
        foreach (var tab in _day_task_day_ui_tpls) tab.Choose(day);
        // Saved before any later DrawDays, which marks the tab by reading ChosenDay back.
        LocalSave.SetInt(SaveDayKey, day);
        c_content_list.Transform.LocalPosition = _content_pos;
        var tasks = Trail.SevenDayTaskInfoDic.GetValueOrDefault(day) ?? [];
        SevenDayTaskAwardListUITplPool.Instance.Fill(_day_task_award_list_ui_tpls, c_content_list.Transform, tasks, (row, task) => row.UpdateView(task));
    }

    void DrawProgress()
    {
        // Claimable tasks count as done too: with 3 rewarded, 2 complete and 5 uncompleted the
        // text reads 5/10.
        var (done, all) = (Trail.All.Count(x => x.State != SevenDayTaskState.UNCOMPLETE), Trail.All.Count());
        c_text_task_progress.Text = $"{done}/{all}";
        // The two buttons exclude each other, and both vanish once the grand prize is taken.
        c_btn_can_get_final_reward.GameObject.SetActiveIfNeeded(done >= all && !Trail.Get_Final_Reward);
        c_btn_can_not_get_final_reward.GameObject.SetActiveIfNeeded(done < all && !Trail.Get_Final_Reward);
    }
}
