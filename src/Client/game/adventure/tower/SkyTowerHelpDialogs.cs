using UIBinderGenerator;

public sealed partial class SkyTowerMainHelpInfoUIDialog : SkyTowerMainHelpInfoUIDialogGen;

public sealed partial class SkyTowerRuneHelpInfoUIDialog : SkyTowerRuneHelpInfoUIDialogGen;
