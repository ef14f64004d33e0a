/*
 * Runs the chest level fund's dialog by wiring its controls to a FundView, which fills the list
 * and switches the buttons.
 */
using ServerCommon;
using UIBinderGenerator;

/// <summary>The fund that pays for levels of the chest.</summary>
public sealed class FundChestLevelUIDialog : FundChestLevelUIDialogGen
{
    const LevelFundType TYPE = LevelFundType.Box_Level;

    public static FundChestLevelUIDialog? Instance => Single<FundChestLevelUIDialog>();

    FundView View => field ??= new(TYPE, c_scrollview_list, c_button_purcharse, c_button_alreadypurcharse);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        foreach (var key in FundView.News) ListenWhileShown(key, View.Refresh);
        View.ShowOffer(c_txt_purcharse_reward_count, c_price_txt);
        // Open also sets the manager's current type, which the list's cells read; OnHideDialog
        // must reach Close to reset it.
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
        LevelFundManager.Instance.UnlockAdvance(TYPE);
    }
}
