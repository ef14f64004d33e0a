using UIBinderGenerator;

public sealed class FishTankHelpInfoUIDialog : FishTankHelpInfoUIDialogGen
{
    public static FishTankHelpInfoUIDialog? Instance => Single<FishTankHelpInfoUIDialog>();
}

public sealed class FishTankDetailHelpInfoUIDialog : FishTankDetailHelpInfoUIDialogGen
{
    public static FishTankDetailHelpInfoUIDialog? Instance => Single<FishTankDetailHelpInfoUIDialog>();
}

public sealed class FishFeedHelpInfoUIDialog : FishFeedHelpInfoUIDialogGen
{
    public static FishFeedHelpInfoUIDialog? Instance => Single<FishFeedHelpInfoUIDialog>();
}
