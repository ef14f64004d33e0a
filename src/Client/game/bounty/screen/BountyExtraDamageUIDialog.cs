/*
 * Sells double damage on behalf of whoever opens it: the opener passes an Offer, the boss id goes
 * out with the purchase, and the Offer's Action runs before the dialog closes.
 */
using System;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Offers double damage for the rest of a hunt.</summary>
public sealed partial class BountyExtraDamageUIDialog : BountyExtraDamageUIDialogGen
{
    /// <param name="Action">When it is bought.</param>
    public sealed record Offer(int Boss_Id, Action? Action = null);

    Offer _offer = new(0);

    Price Price => field ??= Price.On(c_button_use_diamond, t_currency_tpl);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // A missing or foreign parameter becomes an offer for boss 0 with nothing to run, so no
        // offer from an earlier showing lingers.
        _offer = param as Offer ?? new(0);
        Price.Show(MoneyType.Diamond, GameConst.BOUNTY_EXTRA_DAMAGE_COST_DIAMOND);
    }

    protected override void _OnClickButton_use_diamond()
    {
        PlayClick();
        BountyManager.Instance.ExtraDamage(_offer.Boss_Id, () =>
        {
            _offer.Action?.Invoke();
            CloseDialog();
        });
    }

    protected override void _OnClickButton_cancel() => _OnClickButton_close();
}
