/*
 * Shows the daily tasks, the chests and the gold vine that measures the points. Opening sets the
 * vine at once and fills the lists from DailyTaskManager; each DAILY_TASK_VIEW event then fills
 * them again. Growth waits while another dialog covers this one: _UpdateView skips Grow when
 * paused, and _OnResume catches up. Hiding returns the cells and stops the countdown and the
 * tween.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Today's tasks, below a vine that fills with gold past five chests.</summary>
public sealed partial class DailyTaskUIDialog : DailyTaskUIDialogGen
{
    const string DAILY_TASK_REFRESH_TIME = "DAILY_TASK_REFRESH_TIME";
    const float GROWING_SECONDS = 0.6f;

    readonly List<DailyTaskSingleUITpl> _daily_task_single_ui_tpls = [];
    readonly List<DailyTaskAwardUITpl> _daily_task_award_ui_tpls = [];

    Vector3 _content_pos;
    Countdown _countdown = null!;
    Tween? _growing;
    /// <summary>
    /// The share the vine shows or is moving to. It is set when a tween starts, so a second Grow
    /// with the same points does not start it again.
    /// </summary>
    float _shown_share;

    static DailyTaskManager Tasks => DailyTaskManager.Instance;

    /// <summary>
    /// From 0 to 1: 60 points of 150 give 0.4, and 180 are capped at 1. A maximum of 0 gives 0
    /// instead of a division by zero, and the cast avoids integer division.
    /// </summary>
    static float Share => DailyActivationChestConfig.Manager.Max_Activation is > 0 and var most ? float.Min(1, (float)Tasks.Activation / most) : 0;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_activation_chest.Transform.DestroyChildren();
        c_content_list.Transform.DestroyChildren();
        // Kept so that each opening can put the list back where it began, however far it was
        // scrolled.
        _content_pos = c_content_list.Transform.LocalPosition;
        _countdown = new(DAILY_TASK_REFRESH_TIME, c_text_times, Countdown.UntilReset);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Set before _UpdateView, whose call to Grow then finds no difference, so opening plays
        // neither tween nor sound.
        c_img_cover.FillAmount = _shown_share = Share;
        _UpdateView();
        ListenWhileShown(ClientEventDef.DAILY_TASK_VIEW, _ => _UpdateView());
        c_content_list.Transform.LocalPosition = _content_pos;
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        DailyTaskAwardUITplPool.Instance.Despawn(_daily_task_award_ui_tpls);
        DailyTaskSingleUITplPool.Instance.Despawn(_daily_task_single_ui_tpls);
        _countdown.Stop();
        // Otherwise the tween could go on moving the fill after the dialog is hidden.
        _growing?.Kill();
    }

    /// <summary>The vine grows when the award has gone, where the player sees it.</summary>
    protected override void _OnResume()
    {
        base._OnResume();
        // Shows the points that came in while the dialog was covered; the pull after it may bring
        // newer ones.
        Grow();
        Tasks.PullData(null);
    }

    protected override void _OnClickbtn_activation_icon()
    {
        PlayClick();
        DailyTaskSingleUITpl.ExplainPoints();
    }

    void _UpdateView()
    {
        DailyTaskSingleUITplPool.Instance.Fill(_daily_task_single_ui_tpls, c_content_list.Transform, Tasks.Daily_Task_Info_List, (row, task) => row.UpdateView(task));
        DailyTaskAwardUITplPool.Instance.Fill(_daily_task_award_ui_tpls, c_content_activation_chest.Transform, DailyActivationChestConfig.ConfigMap.Keys,
            (chest, id) => chest.UpdateView(id));
        c_text_progress.Text = NumberText.Of(Tasks.Activation);
        // When the time runs out the record is pulled anew, and the event that follows redraws the
        // dialog.
        _countdown.Start(Tasks.Refresh_Time, () => Tasks.PullData(null), patience: 1);
        if (!IsPause()) Grow();
    }

    void Grow()
    {
        if (Share == _shown_share) return;
        // Only a rise is heard. When the points drop, as at a daily reset, the vine shrinks in
        // silence.
        if (Share > _shown_share) SoundManager.Instance.PlaySound("count_up.opus", false, 1, 0);
        // Ends a tween still under way, so that two of them never drive the same fill.
        _growing?.Kill();
        _growing = Tween.Fill(c_img_cover, _shown_share = Share, GROWING_SECONDS).With(Ease.OutCubic);
    }
}
