/*
 * Shows the weekly milestones, the player's activation, the time left and the paid upgrade.
 * WeeklyTaskManager supplies the state, each milestone row draws itself, and completing a task
 * refreshes the rows and the upgrade. The dialog closes itself when the countdown reaches the
 * weekly refresh.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The week's milestones, and the upgrade that gives each a second prize.</summary>
public sealed partial class WeeklyRewardUIDialog : WeeklyRewardUIDialogGen
{
    Countdown _countdown = null!;

    static WeeklyTaskManager Week => WeeklyTaskManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _countdown = new("WEEKLY_TASK_LEFT_TIME_SCHEDULE", c_text_left_time, TimeUtil.FormatTimeToLocalDDHHMMSS);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.WEEKLY_TASK_COMPLETE_TASK, Refresh);
        if (IapWeeklyTaskUpgradeConfig.Get(0) is not { } upgrade) return;
        if (upgrade.GetRewardThing() is { } gift) c_text_buy_reward.Text = NumberText.Of(gift.Count);
        c_image_bg.SetImage(Week.GetBgImage());
        var milestones = Week.GetRewardIdList();
        c_scrollview_list.Show(milestones, WeeklyRewardUITplPrefabSource.Instance);
        // Brings up the first milestone that can be claimed; the index is -1 when there is none.
        c_scrollview_list.ShowRow(milestones.FindIndex(Week.CanClaim));
        c_text_activation.Text = Lang.Get("WEEKLY_TASK_ACTIVATION", "{value}", Week.GetActivation());
        c_image_activation.SetImage(Week.GetActivationImage());
        _countdown.Start(Week.GetRefreshTime(), CloseDialog);
        DrawUpgrade();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _countdown.Stop();
        c_scrollview_list.Clear();
    }

    protected override void _OnClickbutton_unlock()
    {
        PlayClick();
        Week.UpgradeUnlock();
    }

    void Refresh(object? data)
    {
        c_scrollview_list.Refresh();
        DrawUpgrade();
    }

    void DrawUpgrade()
    {
        // A missing upgrade row, product or price each falls through to an empty text.
        c_text_price.Text = IapProductConfig.Get(IapWeeklyTaskUpgradeConfig.Get(0)?.iap_id ?? 0)?.GetPriceText() ?? "";
        // The button and the sign for an owned upgrade exclude each other.
        c_button_unlock.GameObject.SetActiveIfNeeded(!Week.GetIsUnlocked());
        c_image_already_unlock.GameObject.SetActiveIfNeeded(Week.GetIsUnlocked());
    }
}
