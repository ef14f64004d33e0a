using UIBinderGenerator;

public sealed class FishMatchHelpInfoUIDialog : FishMatchHelpInfoUIDialogGen
{
    public static FishMatchHelpInfoUIDialog? Instance => Single<FishMatchHelpInfoUIDialog>();
}
