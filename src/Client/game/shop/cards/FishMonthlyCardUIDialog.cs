/*
 * Draws the fishing card from its shared model in CardCommonManager. Record updates and purchase
 * steps arrive as the events in _news, and any of them redraws the whole dialog. Buying goes
 * through BuyManager and claiming through the manager, so the clicks change nothing on screen
 * themselves.
 */
using ServerCommon;
using UIBinderGenerator;

/// <summary>Sells the fishing card and hands out its daily gift.</summary>
public sealed partial class FishMonthlyCardUIDialog : FishMonthlyCardUIDialogGen
{
    static readonly string[] _news =
        [ClientEventDef.COMMON_CARD_UPDATE, ClientEventDef.BUY_COMMON_CARD_START, ClientEventDef.BUY_COMMON_CARD_SUCC, ClientEventDef.BUY_COMMON_CARD_FAIL];

    static UserCardCommonModel Card => CardCommonManager.Instance.GetOrCreateCard(UserCardType.FISH_MONTHLY);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        foreach (var key in _news) ListenWhileShown(key, _ => UpdateView());
        UpdateView();
    }

    protected override void _OnClickBtn_CardBuy()
    {
        PlayClick();
        if (CardCommonConfig.Get(Card.Card_Id) is { } row) BuyManager.Instance.buy(row.iap_id, false, row.id);
    }

    protected override void _OnClickBtn_CardClaim()
    {
        PlayClick();
        CardCommonManager.Instance.GetdailyReward(Card.Card_Type);
    }

    void UpdateView()
    {
        new CardButtons(c_btn_cardbuy, c_btn_cardclaim, c_btn_cardclaimed, c_txt_active_tips, c_txt_card_left_day).Show(Card.IsValid(), Card.CanGetDailyReward(), Card.GetLeftDay());
        c_txt_btnbuy.Text = Card.GetPriceText();
        // The buy button is dead while a purchase runs; the START and the SUCC or FAIL events
        // bring the redraw that switches it.
        UIGray.SetUsable(c_btn_cardbuy, Card.Can_Buy);
    }
}
