using UIBinderGenerator;

public sealed class FishWeatherHelpInfoUIDialog : FishWeatherHelpInfoUIDialogGen
{
    public static FishWeatherHelpInfoUIDialog? Instance => Single<FishWeatherHelpInfoUIDialog>();

    protected override void _OnClickButton_close()
    {
        PlayClick();
        CloseDialog();
    }
}
