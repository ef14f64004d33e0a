using UIBinderGenerator;

public sealed class SkyTowerMainHelpInfoUIDialog : SkyTowerMainHelpInfoUIDialogGen
{
    public static SkyTowerMainHelpInfoUIDialog? Instance => Single<SkyTowerMainHelpInfoUIDialog>();

    protected override void _OnClickButton_close() => CloseDialog();
}

public sealed class SkyTowerRuneHelpInfoUIDialog : SkyTowerRuneHelpInfoUIDialogGen
{
    public static SkyTowerRuneHelpInfoUIDialog? Instance => Single<SkyTowerRuneHelpInfoUIDialog>();

    protected override void _OnClickButton_close() => CloseDialog();
}
