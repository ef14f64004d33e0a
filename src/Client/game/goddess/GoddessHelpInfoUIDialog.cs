using UIBinderGenerator;

/// <summary>What chains, ranks, stars and skills are.</summary>
public sealed class GoddessHelpInfoUIDialog : GoddessHelpInfoUIDialogGen
{
    public static GoddessHelpInfoUIDialog? Instance => Single<GoddessHelpInfoUIDialog>();

    protected override void _OnClickButton_close()
    {
        PlayClick();
        CloseDialog();
    }
}
