using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Wakes a beaten boss before his time, for speed-ups or diamonds.</summary>
public sealed class BountyAccelerateUIDialog : BountyAccelerateUIDialogGen
{
    CommonItemCostUITpl _accelerate_cost_ui_tpl = null!, _diamond_cost_ui_tpl = null!;
    int _boss_id, _refresh_time = int.MaxValue, _left;

    public static BountyAccelerateUIDialog? Instance => Single<BountyAccelerateUIDialog>();

    protected override void OnAwake()
    {
        base.OnAwake();
        _accelerate_cost_ui_tpl = c_accelerate_cost.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>();
        _diamond_cost_ui_tpl = c_diamond_cost.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>();
    }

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
        if (!IsShow() || _left == _refresh_time - TimeUtil.Now) return;
        Draw();
        if (_left < 0) CloseDialog();
    }

    protected override void _OnClickButton_Itemspeed() => Wake(BountyBossRefreshType.Accelerated, MoneyType.Accelerated, BountyRules.WakingItems(_left));

    protected override void _OnClickButton_Diamond_Speed() => Wake(BountyBossRefreshType.Diamond, MoneyType.Diamond, BountyRules.WakingDiamonds(_left));

    void Draw()
    {
        _left = _refresh_time - TimeUtil.Now;
        if (TimeUtil.GetTimeStrHHMMSS(_left).Split(':') is [var hours, var minutes, var seconds]) (c_text_hh.Text, c_text_mm.Text, c_text_ss.Text) = (hours, minutes, seconds);
        _accelerate_cost_ui_tpl.InitView(MoneyType.Accelerated, BountyRules.WakingItems(_left), false, true);
        _diamond_cost_ui_tpl.InitView(MoneyType.Diamond, BountyRules.WakingDiamonds(_left), false, false);
    }

    void Wake(BountyBossRefreshType way, MoneyType currency, int price)
    {
        PlayClick();
        if (UserMoneyManager.Instance.GetMoney(currency) < price) UserMoneyManager.Instance.NotEnoughAlert(currency);
        else BountyManager.Instance.RefreshBoss(_boss_id, way, OnWoken);
    }

    void OnWoken()
    {
        ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOSS_VIEW);
        CloseDialog();
    }
}
