using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Sells more claims for this week's guild tasks.</summary>
public sealed partial class GuildBuyTaskTimeUIDialog : GuildBuyTaskTimeUIDialogGen
{
    int _chosen;

    static int Left => int.Max(0, GuildConst.GUILD_DAY_BUY_TASK_MAX_NUM - GuildManager.Instance.Today_Buy_Task_Times);

    Price Price => field ??= Price.On(c_btn_buy, c_text_diamond_amount, too_dear: Price.Red);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_BUY_TASK_REWARD_TIME, _ => CloseDialog());
        c_txt_remaintimes.Text = Lang.Get("GUILD_BUY_TASK_TIPS", "{param}", Left);
        Show(int.Min(1, Left));
    }

    protected override void _OnClickBtn_add()
    {
        if (_chosen < Left) Choose(_chosen + 1);
    }

    protected override void _OnClickBtn_sub()
    {
        if (_chosen > 1) Choose(_chosen - 1);
    }

    protected override void _OnClickBtn_clear() => Choose(int.Min(1, Left));

    protected override void _OnClickBtn_max() => Choose(Left);

    protected override void _OnClickBtn_Buy()
    {
        if (_chosen <= 0) return;
        PlayClick();
        Price.Pay(() => GuildManager.Instance.BuyGuildTaskRewardTimes(_chosen));
    }

    void Choose(int times)
    {
        PlayClick();
        Show(times);
    }

    void Show(int times)
    {
        c_txt_buytimes.Text = NumberText.Of(_chosen = times);
        if (times < 1) UIGray.SetUIGrayAll(c_btn_buy.Transform);
        else UIGray.RecoveryAll(c_btn_buy.Transform);
        Price.Show(MoneyType.Diamond, times * GuildConst.GUILD_DAY_BUY_TASK_REWARD_TIMES_CONSUME);
    }
}
