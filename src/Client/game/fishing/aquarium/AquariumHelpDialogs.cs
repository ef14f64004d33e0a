using UIBinderGenerator;

public sealed class FishTankHelpInfoUIDialog : FishTankHelpInfoUIDialogGen
{
    public static FishTankHelpInfoUIDialog? Instance => Single<FishTankHelpInfoUIDialog>();

    protected override void _OnClickButton_close()
    {
        PlayClick();
        CloseDialog();
    }
}

public sealed class FishTankDetailHelpInfoUIDialog : FishTankDetailHelpInfoUIDialogGen
{
    public static FishTankDetailHelpInfoUIDialog? Instance => Single<FishTankDetailHelpInfoUIDialog>();

    protected override void _OnClickButton_close()
    {
        PlayClick();
        CloseDialog();
    }
}

public sealed class FishFeedHelpInfoUIDialog : FishFeedHelpInfoUIDialogGen
{
    public static FishFeedHelpInfoUIDialog? Instance => Single<FishFeedHelpInfoUIDialog>();

    protected override void _OnClickButton_close() => CloseDialog();
}
