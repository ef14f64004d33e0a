using UIBinderGenerator;

public sealed class FishWeatherHelpInfoUIDialog : FishWeatherHelpInfoUIDialogGen
{
    public static FishWeatherHelpInfoUIDialog? Instance => Single<FishWeatherHelpInfoUIDialog>();
}
