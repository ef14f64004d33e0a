using UIBinderGenerator;

public sealed class FishBooklHelpInfoUIDialog : FishBooklHelpInfoUIDialogGen
{
    public static FishBooklHelpInfoUIDialog? Instance => Single<FishBooklHelpInfoUIDialog>();
}
