using System;
using System.Collections;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>How long an event still runs, on a label. It goes on at zero, with whatever else its page counts.</summary>
public static class ActClock
{
    public static void Start(string timer, NewServerActId act, TextGraphic label, Action? also = null)
    {
        Draw();
        Scheduler.Instance?.RegisterSecond(timer, Draw);

        void Draw()
        {
            label.Text = Countdown.DaysOrClock(NewServerActManager.Instance.GetActModel((int)act)?.GetLeftTime() ?? 0);
            also?.Invoke();
        }
    }

    public static void Stop(string timer) => Scheduler.Instance?.Remove(timer);
}

/// <summary>The daily tasks of patrol or well.</summary>
/// <param name="timers">What the names of its timers begin with.</param>
/// <param name="event_key">Says that the tasks have changed.</param>
/// <param name="cell">The class of its rows.</param>
public abstract class ActTaskPageUITpl(NewServerActId act, string timers, string event_key, string cell) : ActTaskPageUITplGen
{
    protected abstract IList Tasks { get; }
    protected abstract int Refresh_Time { get; }

    string Clock_Timer => timers + "_UI_UPDATE_TIME";
    string Refresh_Timer => timers + "_REFRESH_TIME";

    protected abstract void Pull(Action then);

    protected override void OnShow()
    {
        ListenWhileShown(event_key, _ => _RefreshTask());
        _UpdateView();
        ActClock.Start(Clock_Timer, act, c_text_left_time, () => c_text_times.Text = Countdown.UntilReset(Refresh_Time - TimeUtil.Now));
        GameService.InsistAt(Refresh_Timer, int.Max(Refresh_Time, TimeUtil.Now), () => Pull(_UpdateView));
    }

    protected override void OnHide()
    {
        ActClock.Stop(Clock_Timer);
        Scheduler.Instance?.Remove(Refresh_Timer);
        c_scrollview_task.Clear();
    }

    void _UpdateView()
    {
        if (IsShow()) c_scrollview_task.Show(Tasks, ScrollCellSourcePool.Get(cell, c_scrollview_task.PoolSize));
    }

    void _RefreshTask()
    {
        c_scrollview_task.Records = Tasks;
        c_scrollview_task.Count = c_scrollview_task.Records.Count;
        c_scrollview_task.Refresh();
    }
}
