/*
 * Draws the present main task from MainTaskManager and reminds an idle beginner of it. InitView
 * sets the card up for one task and starts the reminder's timer. UpdateView answers each update
 * event: it redraws the progress of the same task, or pops the old reward and calls InitView for
 * the next. RegisterEvent has to be called from outside for those events to arrive. Remind counts
 * the idle seconds, and EachFrame sets the count back at a touch.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The task card of the hero page. A tap pays a finished task; else it points at the place where the task is done.</summary>
public sealed class MainTaskEntryUITpl : MainTaskEntryUITplGen
{
    public const string MAIN_TASK_BIGINNER_REMINDER = "MAIN_TASK_BIGINNER_REMINDER";
    const string DONE_SOUND = "task_done.opus";
    const float POP_PAUSE = 0.5f;
    /// <summary>Two numbers of this length fill the line without the bar.</summary>
    const int LONG_TARGET = 1000;

    /// <summary>Where the finger covers no word of the card.</summary>
    static readonly Vector3 _lower_rim = new(-24, -38, 0);

    /// <summary>
    /// Kept from InitView, since the manager already holds the next task by the time UpdateView
    /// pops this.
    /// </summary>
    List<ThingBase> _reward = [];
    int _last_task_id, _time_count;
    long _total_target;
    /// <summary>The second: the press that is still down has hidden the reminder, and may yet end as a tap on the card.</summary>
    bool _reminder_active, _press_hid_reminder;

    static MainTaskManager Tasks => MainTaskManager.Instance;

    public void RegisterEvent() => ListenWhileEnabled(ClientEventDef.UPDATE_MAIN_TASK, UpdateView);

    public void InitView()
    {
        var row = Tasks.IsAllDone() ? null : MainTaskConfig.Get(Tasks.Task_Id);
        // _last_task_id still holds the task drawn before, so a missing row is logged once and not
        // at each redraw.
        if (row is null && !Tasks.IsAllDone() && Tasks.Task_Id != _last_task_id)
            Log.Write(LogKind.Warning, $"The main task {Tasks.Task_Id} has no row.");
        (_last_task_id, _reward) = (Tasks.Task_Id, row?.GetRewards() ?? []);
        c_panel_task.GameObject.SetActiveIfNeeded(row is not null);
        StopReminder();
        if (row is null) return;
        if (User.Instance.Level <= GameConst.MAIN_TASK_REMINDER_LEVEL) Scheduler.Instance?.RegisterSecond(MAIN_TASK_BIGINNER_REMINDER, Remind);
        (c_text_name.Text, _total_target) = (MainTaskText.Of(row), row.target_param1);
        t_rewarditem_task.GameObject.SetActiveIfNeeded(_reward.Count > 0);
        if (_reward is [var first, ..]) t_rewarditem_task.UpdateView(first);
        DrawProgress();
    }

    public void UpdateView(object? data)
    {
        if (Tasks.IsAllDone() || Tasks.Task_Id != _last_task_id)
        {
            // Pop must get the old list before InitView puts a new one in _reward. Once all is
            // done that new list is empty, so later updates pop nothing.
            StartRoutine(Pop(_reward));
            InitView();
            return;
        }
        // Where the particle hangs tells whether the finished state is already drawn, so the sound
        // does not repeat. DrawProgress moves the particle and has to come after.
        if (Tasks.State == MainTaskState.TASK_FINISH && c_complete_particle.Parent != c_panel_particle) SoundManager.Instance.PlaySound(DONE_SOUND, false, 1, 0);
        DrawProgress();
    }

    /// <summary>
    /// Only InitView registers the timer again, so a card that is merely enabled again reminds
    /// nobody.
    /// </summary>
    protected override void WhenDisabled() => StopReminder();

    protected override void EachFrame()
    {
        if (Input.Touches.Count == 0)
        {
            _press_hid_reminder = false;
            return;
        }
        // Has to be read before HideReminder clears the flag; it then lasts until no finger is
        // down.
        _press_hid_reminder |= _reminder_active;
        HideReminder();
    }

    protected override void _OnClickButton_task()
    {
        base._OnClickButton_task();
        if (_reminder_active || _press_hid_reminder) StopReminder();
        if (Tasks.State == MainTaskState.TASK_FINISH) Tasks.GetMainTaskReward();
        else if (MainTaskConfig.Get(Tasks.Task_Id) is { } row && FuncUnlockManager.Instance.GetFunctionFirstRoot(row.Function_Cursor) is { } place)
            MainTaskCursorUITpl.Instance?.Show(place.Transform, true);
    }

    void DrawProgress()
    {
        var progress = long.Min(Tasks.Progress, _total_target);
        // Progress 25 of 20 is drawn as 20 / 20 with a full bar. With 0 of 0 this is false, so
        // nothing is divided by the target.
        var is_open = progress < _total_target;
        c_text_progress.Text = $"( {NumberText.Of(progress)} / {NumberText.Of(_total_target)} )";
        c_text_progress.Color = is_open ? CommonColor.COLOR_UNCOMPLETE : CommonColor.COLOR_COMPLETE;
        c_panel_bar.GameObject.SetActiveIfNeeded(_total_target < LONG_TARGET);
        c_image_bar.FillAmount = is_open ? (float)progress / _total_target : 1;
        if (is_open) t_rewarditem_task.SetCanBeClicked();
        else t_rewarditem_task.SetCannotBeClicked();
        var place = Tasks.State == MainTaskState.TASK_FINISH ? c_panel_particle : c_panel_hide;
        if (c_complete_particle.Parent != place) c_complete_particle.SetParent(place, false);
    }

    IEnumerator Pop(List<ThingBase> rewards)
    {
        foreach (var thing in rewards)
        {
            DamageNumberManager.Instance?.PopThing(thing, c_panel_award);
            yield return Wait.Seconds(POP_PAUSE);
        }
    }

    /// <summary>A beginner who does nothing for a while is shown the card.</summary>
    void Remind()
    {
        if (GuideManager.Instance.IsGuiding) return;
        if (User.Instance.Level > GameConst.MAIN_TASK_REMINDER_LEVEL)
        {
            StopReminder();
            return;
        }
        // Returns without counting, as during a guide, but the seconds gathered so far stay.
        if (_reminder_active || UserChestManager.Instance.Is_Auto_Openning || PopUpManager.Instance.GetPopCount() > 0) return;
        // With a limit of 5, four calls would return here and the fifth show the finger.
        if (++_time_count < GameConst.MAIN_TASK_REMINDER_TIME) return;
        MainTaskCursorUITpl.Instance?.Show(c_panel_task, false, _lower_rim);
        _reminder_active = true;
    }

    void HideReminder()
    {
        // Hides the finger only if the reminder has put it up; one shown by a tap on the card
        // stays.
        if (_reminder_active) Standing<MainTaskCursorUITpl>()?.Hide();
        (_reminder_active, _time_count) = (false, 0);
    }

    void StopReminder()
    {
        Scheduler.Instance?.Remove(MAIN_TASK_BIGINNER_REMINDER);
        HideReminder();
    }
}
