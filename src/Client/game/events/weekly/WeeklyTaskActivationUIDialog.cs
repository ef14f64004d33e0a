/*
 * Shows the running week: a cell for each task chain, the activation points, the week's pictures
 * and a countdown to its end. All the values come from WeeklyTaskManager, so the dialog holds no
 * week data of its own. Draw runs when the dialog opens and again at each
 * WEEKLY_TASK_COMPLETE_TASK event. The cells are borrowed from a pool and go back when the dialog
 * hides, which also stops the countdown. When the countdown runs out, EndWeek closes the dialog
 * and pulls the data anew.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The week's five chains, below a picture of its place.</summary>
public sealed partial class WeeklyTaskActivationUIDialog : WeeklyTaskActivationUIDialogGen
{
    const int PATIENCE = 1;

    readonly List<WeeklyTaskActivationUITpl> _task_list = [];

    Countdown _countdown = null!;

    static WeeklyTaskManager Week => WeeklyTaskManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _countdown = new("WEEKLY_TASK_ACTIVATION_LEFT_TIME_SCHEDULE", c_text_left_time, TimeUtil.FormatTimeToLocalDDHHMMSS);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.WEEKLY_TASK_COMPLETE_TASK, _ => Draw());
        Draw();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _countdown.Stop();
        WeeklyTaskActivationUITplPool.Instance.Despawn(_task_list);
    }

    protected override void _OnResume()
    {
        base._OnResume();
        if (TimeUtil.Now < Week.GetRefreshTime()) Week.PullData(null); // else it is about to close
    }

    protected override void _OnClickbutton_reward()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(WeeklyRewardUIDialog.Instance);
    }

    void Draw()
    {
        WeeklyTaskActivationUITplPool.Instance.Fill(_task_list, c_content_list.Transform, Week.GetWeeklyInfoDic().Values, (cell, task) => cell.InitView(task));
        c_content_list.RectTransform.AnchoredPosition = Vector2.Zero;
        c_text_activation.Text = Lang.Get("WEEKLY_TASK_ACTIVATION", "{value}", Week.GetActivation());
        DrawName();
        c_image_week.SetImage(Week.GetBgImage());
        c_image_activation_small.SetImage(Week.GetActivationImage());
        c_button_reward.Get<Image>().SetImage(Week.GetActivationImage());
        c_image_red_dot.GameObject.SetActiveIfNeeded(Week.Reward_Red_Dot);
        // Started again at each drawing, because a pull may have brought another refresh time.
        _countdown.Start(Week.GetRefreshTime(), EndWeek, PATIENCE);
    }

    /// <summary>A week may have its name painted.</summary>
    void DrawName()
    {
        // A null picture name counts as an empty one. Either the picture or the written name is
        // shown: with a picture the text is emptied, without one the image is hidden.
        var picture = Week.GetTypeImageString() ?? "";
        c_text_week.Text = picture == "" ? Week.GetWeeklyTaskName() ?? "" : "";
        c_image_weektype.GameObject.SetActiveIfNeeded(picture != "");
        if (picture != "") c_image_weektype.GameObject.GetOrAdd<MultiLangImage>().SetImage(picture);
    }

    void EndWeek()
    {
        CloseDialog();
        Week.PullData(null);
    }
}
