using UIBinderGenerator;

public sealed class FishBooklHelpInfoUIDialog : FishBooklHelpInfoUIDialogGen
{
    public static FishBooklHelpInfoUIDialog? Instance => Single<FishBooklHelpInfoUIDialog>();

    protected override void _OnClickButton_close()
    {
        PlayClick();
        CloseDialog();
    }
}
