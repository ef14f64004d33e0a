using UIBinderGenerator;

public sealed partial class FishTankHelpInfoUIDialog : FishTankHelpInfoUIDialogGen;

public sealed partial class FishTankDetailHelpInfoUIDialog : FishTankDetailHelpInfoUIDialogGen;

[Spare]
public sealed partial class FishFeedHelpInfoUIDialog : FishFeedHelpInfoUIDialogGen;
