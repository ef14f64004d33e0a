/*
 * Shows how long a beaten boss still sleeps and what it costs to wake him now. OnShowDialog finds
 * the boss, EachFrame redraws the countdown and both prices, and either button leads through Wake
 * to RefreshBoss, whose action closes the dialog.
 */
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Wakes a beaten boss before his time, for speed-ups or diamonds.</summary>
public sealed partial class BountyAccelerateUIDialog : BountyAccelerateUIDialogGen
{
    /// <summary>
    /// The high start value keeps the remaining time far above zero until a boss has been found.
    /// </summary>
    int _boss_id, _refresh_time = int.MaxValue, _left;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _boss_id = param as int? ?? 0;
        if (BountyManager.Instance.GetMsgBountyBoss(_boss_id)?.msg_bounty_boss is not { } boss) return;
        _refresh_time = boss.refresh_time;
        if (BountyBossConfig.Get(_boss_id) is { } row) BossWindow.Show(c_boss_window.Transform, row, asleep: true);
        Draw();
    }

    protected override void EachFrame()
    {
        // Time is in whole seconds, so this redraws once a second rather than in each frame.
        if (!IsShow() || _left == _refresh_time - TimeUtil.Now) return;
        Draw();
        // Draw has just renewed _left; at 0 the dialog still stands, and it closes at -1.
        if (_left < 0) CloseDialog();
    }

    Price Price_In_Items => field ??= Price.On(c_button_itemspeed, t_accelerate_cost, Price.Red);
    Price Price_In_Diamonds => field ??= Price.On(c_button_diamond_speed, t_diamond_cost);

    protected override void _OnClickButton_Itemspeed() => Wake(BountyBossRefreshType.Accelerated, Price_In_Items);

    protected override void _OnClickButton_Diamond_Speed() => Wake(BountyBossRefreshType.Diamond, Price_In_Diamonds);

    void Draw()
    {
        _left = _refresh_time - TimeUtil.Now;
        // Text that does not split into exactly three parts leaves the old digits in place.
        if (TimeUtil.GetTimeStrHHMMSS(_left).Split(':') is [var hours, var minutes, var seconds]) (c_text_hh.Text, c_text_mm.Text, c_text_ss.Text) = (hours, minutes, seconds);
        // Both prices are worked out from the remaining seconds, so they have to be renewed with
        // the clock.
        Price_In_Items.ShowOwn(MoneyType.Accelerated, BountyRules.WakingItems(_left));
        Price_In_Diamonds.Show(MoneyType.Diamond, BountyRules.WakingDiamonds(_left));
    }

    void Wake(BountyBossRefreshType way, Price price)
    {
        PlayClick();
        price.Pay(() => BountyManager.Instance.RefreshBoss(_boss_id, way, OnWoken));
    }

    /// <summary>
    /// Runs after the manager has taken in the boss's new data, so the views that hear the event
    /// can draw from it.
    /// </summary>
    void OnWoken()
    {
        ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOSS_VIEW);
        CloseDialog();
    }
}
