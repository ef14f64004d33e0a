using UIBinderGenerator;

public sealed class FishEquipHelpInfoUIDialog : FishEquipHelpInfoUIDialogGen
{
    public static FishEquipHelpInfoUIDialog? Instance => Single<FishEquipHelpInfoUIDialog>();
}

public sealed class FishChangeBaitHelpInfoUIDialog : FishChangeBaitHelpInfoUIDialogGen
{
    public static FishChangeBaitHelpInfoUIDialog? Instance => Single<FishChangeBaitHelpInfoUIDialog>();
}
