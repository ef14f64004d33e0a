/*
 * Gives the hero level fund its dialog and leaves the list and the buttons to a FundView built for
 * Role_Level.
 */
using ServerCommon;
using UIBinderGenerator;

/// <summary>The fund that pays for levels of the hero.</summary>
public sealed class FundRoleLevelUIDialog : FundRoleLevelUIDialogGen
{
    const LevelFundType TYPE = LevelFundType.Role_Level;

    public static FundRoleLevelUIDialog? Instance => Single<FundRoleLevelUIDialog>();

    FundView View => field ??= new(TYPE, c_scrollview_list, c_button_purcharse, c_button_alreadypurcharse);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Refresh, unlike Open, does not scroll to the reached step.
        foreach (var key in FundView.News) ListenWhileShown(key, View.Refresh);
        View.ShowOffer(c_txt_purcharse_reward_count, c_price_txt);
        View.Open();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        View.Close();
    }

    protected override void _OnClickButton_Purcharse()
    {
        PlayClick();
        // UnlockAdvance opens a confirmation first; the button itself buys nothing.
        LevelFundManager.Instance.UnlockAdvance(TYPE);
    }
}
