/*
 * Draws the tab of one day, open or locked, with a red dot while a task of that day waits to be
 * claimed. The dialog passes in the callback that a tap on an open day runs; a locked day answers
 * with a notice instead.
 */
using System;
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>The stepping stone of one day. Each lies a little higher than the one before.</summary>
public sealed class SevenDayTaskDayUITpl : SevenDayTaskDayUITplGen
{
    const float RISE = 11, WOBBLE = 12;

    int _day;
    Action<int>? _change_show_day;

    bool IsOpen => SevenDayTaskManager.Instance.Now_Day >= _day;

    public void UpdateView(int day, Action<int> change_show_day)
    {
        (_day, _change_show_day, GameObject.Name) = (day, change_show_day, $"Day_{day}");
        // Even days get the extra wobble: day 1 sits at 0, day 2 at 11 + 12 = 23, day 3 at 22 and
        // day 4 at 33 + 12 = 45.
        c_btn_click.RectTransform.AnchoredPosition = new(0, (day - 1) * RISE + (day % 2 == 0 ? WOBBLE : 0));
        c_text_is_days.Text = c_text_no_days.Text = NumberText.Of(day);
        c_panel_unlock.GameObject.SetActiveIfNeeded(IsOpen);
        c_panel_lock.GameObject.SetActiveIfNeeded(!IsOpen);
        if (!IsOpen) UIGray.SetUIGrayAll(c_panel_lock);
        // A day without tasks gives an empty list, which leaves the dot off.
        var tasks = SevenDayTaskManager.Instance.SevenDayTaskInfoDic.GetValueOrDefault(day) ?? [];
        c_ui_reddot.GameObject.SetActiveIfNeeded(tasks.Exists(x => x.State == SevenDayTaskState.COMPLETE));
    }

    public void Choose(int day) => c_img_select.GameObject.SetActiveIfNeeded(day == _day);

    protected override void _OnClickbtn_click()
    {
        PlayClick();
        if (IsOpen) _change_show_day?.Invoke(_day);
        else Prompt.AutoAlert(Lang.Format("SEVEN_DAY_TASK_OPEN_TIME", _day));
    }
}

public sealed class SevenDayTaskDayUITplPool : CellPool<SevenDayTaskDayUITpl, SevenDayTaskDayUITplPool>;
