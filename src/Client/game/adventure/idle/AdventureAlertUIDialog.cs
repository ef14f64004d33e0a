/*
 * Shows how many days are left on a privilege card when the dialog opens, and closes on either of
 * its buttons.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>Tells the holder of a card that he needs no booster.</summary>
public sealed partial class AdventureAlertUIDialog : AdventureAlertUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var cards = CardPrivilegeManager.Instance;
        // The year card is asked first, so it wins when both are held. With neither, the text
        // stays as it was.
        if (cards.IsYearCard()) ShowDays(cards.GetYearCardRemainDay());
        else if (cards.IsMonthCard()) ShowDays(cards.GetMonthCardRemainDay());
    }

    protected override void _OnClickButton_ok()
    {
        PlayClick();
        CloseDialog();
    }

    protected override void _OnClickButton_close() => _OnClickButton_ok();

    void ShowDays(int days) => c_text_lefttime.Text = Lang.Get("CARD_PRIVILEGE_REMAIN_TEXT", "{day}", days);
}
