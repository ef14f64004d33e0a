/*
 * Sells the smith's weekly card and claims its daily reward. The dialog keeps no card state of its
 * own: it redraws from the manager when shown and whenever CARD_IRONSMITH_INFO_CHANGE arrives.
 * Claims go through the manager and purchases through BuyManager, so neither click touches the
 * labels itself.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The smith at his anvil, to be hired for a week.</summary>
public sealed partial class BlackSmithCardUIDialog : BlackSmithCardUIDialogGen
{
    static CardIronsmithWeeklyManager Smith => CardIronsmithWeeklyManager.Instance;
    static CardIronsmithWeeklyConfig? Row => CardIronsmithWeeklyConfig.Get(1);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.CARD_IRONSMITH_INFO_CHANGE, _ => UpdateView());
        UpdateView();
    }

    protected override void _OnClickBtn_CardBuy()
    {
        PlayClick();
        if (Row is { } row) BuyManager.Instance.buy(row.iap_id, false, row.id);
    }

    protected override void _OnClickBtn_CardClaim()
    {
        if (!Smith.CanGetReward()) return;
        PlayClick();
        Smith.GetEverydayReward();
    }

    void UpdateView()
    {
        new CardButtons(c_btn_cardbuy, c_btn_cardclaim, c_btn_cardclaimed, c_txt_timetips, c_txt_card_left_day).Show(Smith.IsIronsmithCard(), Smith.CanGetReward(), Smith.LeftDay());
        c_text_hire.GameObject.SetActiveIfNeeded(!Smith.IsIronsmithCard());
        // A missing row leaves the old price text standing; a row without a known product blanks
        // it.
        if (Row is { } row) c_txt_btnbuy.Text = IapProductConfig.Get(row.iap_id)?.GetPriceText() ?? "";
    }
}
