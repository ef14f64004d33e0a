using UIBinderGenerator;

public sealed class FishMatchHelpInfoUIDialog : FishMatchHelpInfoUIDialogGen
{
    public static FishMatchHelpInfoUIDialog? Instance => Single<FishMatchHelpInfoUIDialog>();

    protected override void _OnClickButton_close()
    {
        PlayClick();
        CloseDialog();
    }
}
