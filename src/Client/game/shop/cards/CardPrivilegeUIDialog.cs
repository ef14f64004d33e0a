/*
 * Shows the month and the year card with their offers, claims and red dots. Both halves are
 * redrawn from CardPrivilegeManager on show and on YEAR_CARD_CHARGE, which despite its name covers
 * both cards. Clicks pass is_month down to the shared Buy and Claim, which leave redrawing to that
 * event.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The month and the year card, side by side.</summary>
public sealed partial class CardPrivilegeUIDialog : CardPrivilegeUIDialogGen
{
    static CardPrivilegeManager Cards => CardPrivilegeManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.YEAR_CARD_CHARGE, _ => ShowBoth());
        ShowBoth();
    }

    protected override void _OnClickBtn_MonthBuy() => Buy(true);
    protected override void _OnClickBtn_YearBuy() => Buy(false);
    protected override void _OnClickBtn_MonthClaim() => Claim(true);
    protected override void _OnClickBtn_YearClaim() => Claim(false);

    static void Buy(bool is_month)
    {
        PlayClick();
        if (CardPrivilegeManager.RowOf(is_month) is { } row) BuyManager.Instance.buy(row.iap_id, false, row.id);
    }

    static void Claim(bool is_month)
    {
        PlayClick();
        Cards.GetEverydayReward(is_month);
    }

    static void ShowOffer(bool is_month, TextGraphic reward, TextGraphic price)
    {
        // Needs a row with at least one purchase reward; without it neither the reward nor the
        // price text is touched. The first reward alone is named.
        if (CardPrivilegeManager.RowOf(is_month) is not { Purchase_Rewards: [var first, ..] } row) return;
        reward.Text = Lang.Get("CARD_PRIVILEGE_PURCHASE_TEXT", "{thing_name}", first.GetName(), "{count}", first.Count);
        price.Text = IapProductConfig.Get(row.iap_id)?.GetPriceText() ?? "";
    }

    void ShowBoth()
    {
        ShowMonth();
        ShowYear();
    }

    void ShowMonth()
    {
        new CardButtons(c_btn_monthbuy, c_btn_monthclaim, c_btn_monthclaimed, c_txt_monthtimetips, c_txt_month_left_day)
            .Show(Cards.IsMonthCard(), Cards.CanClaimMonthEverydayReward(), Cards.GetMonthCardRemainDay());
        // The dot agrees with the claim button: both need a held card with a reward waiting.
        c_month_reddot.GameObject.SetActiveIfNeeded(Cards.CanClaimMonthEverydayReward());
        ShowOffer(true, c_txt_monthpurchasereward, c_txt_btnmonthbuy);
    }

    void ShowYear()
    {
        new CardButtons(c_btn_yearbuy, c_btn_yearclaim, c_btn_yearclaimed, c_txt_yeartimetips, c_txt_year_left_day)
            .Show(Cards.IsYearCard(), Cards.CanClaimYearEverydayReward(), Cards.GetYearCardRemainDay());
        // While the month card's reward can be claimed, buying the year card steps back to
        // secondary weight; otherwise it is primary. The year button must carry a ButtonWeight.
        c_btn_yearbuy.Get<ButtonWeight>()!.Show(Cards.CanClaimMonthEverydayReward() ? ButtonWeight.Kind.Secondary : ButtonWeight.Kind.Primary);
        c_year_reddot.GameObject.SetActiveIfNeeded(Cards.CanClaimYearEverydayReward());
        ShowOffer(false, c_txt_yearpurchasereward, c_txt_btnyearbuy);
    }
}
