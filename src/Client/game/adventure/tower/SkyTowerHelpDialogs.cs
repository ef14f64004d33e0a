using UIBinderGenerator;

public sealed class SkyTowerMainHelpInfoUIDialog : SkyTowerMainHelpInfoUIDialogGen
{
    public static SkyTowerMainHelpInfoUIDialog? Instance => Single<SkyTowerMainHelpInfoUIDialog>();
}

public sealed class SkyTowerRuneHelpInfoUIDialog : SkyTowerRuneHelpInfoUIDialogGen
{
    public static SkyTowerRuneHelpInfoUIDialog? Instance => Single<SkyTowerRuneHelpInfoUIDialog>();
}
