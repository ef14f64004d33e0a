/*
 * Lets the player choose how many challenges to buy and pays for them in diamonds. Each change of
 * the number goes through Choose, which keeps it in range and redraws number and price together.
 * The cost is worked out anew at each reading from what was bought already, so a refresh event is
 * enough to correct the price.
 */
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>Sells more challenges for today, each dearer than the one before.</summary>
public sealed partial class BountyBuyChallengeUIDialog : BountyBuyChallengeUIDialogGen
{
    int _buy_num = 1;

    Price Price => field ??= Price.On(c_button_confirm, t_currency_tpl);

    static BountyManager Bounty => BountyManager.Instance;

    ThingBase? Cost => BountyChallengeCostConfigManager.Instance.GetCostThing(Bounty.Buy_Challenge_Num, _buy_num);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // after a lost answer the next one is dearer
        ListenWhileShown(ClientEventDef.REFRESH_BOUNTY_INFO_VIEW, _ => Choose(1));
        Choose(1);
    }

    protected override void _OnClickButton_plus()
    {
        PlayClick();
        Choose(_buy_num + 1);
    }

    protected override void _OnClickButton_sub()
    {
        PlayClick();
        Choose(_buy_num - 1);
    }

    protected override void _OnClickButton_confirm()
    {
        PlayClick();
        if (Cost is not null) Price.Pay(() => Bounty.BuyChallengeNum(_buy_num, OnBought));
    }

    void Choose(int count)
    {
        // With 3 left, asking for 5 gives 3 and asking for 0 gives 1. With none left it is still
        // 1, because the lower bound is applied last.
        _buy_num = int.Max(1, int.Min(count, Bounty.Left_To_Buy));
        c_text_buy_times.Text = Lang.Format("BOUNTY_BUY_CHALLENGE_NUM", Bounty.Left_To_Buy);
        c_text_count.Text = NumberText.Of(_buy_num);
        Price.Show(MoneyType.Diamond, Cost?.Count ?? 0, Cost is null ? "" : null);
    }

    void OnBought()
    {
        ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOUNTY_INFO_VIEW);
        CloseDialog();
    }
}
