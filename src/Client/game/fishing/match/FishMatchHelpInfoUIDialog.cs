using UIBinderGenerator;

public sealed partial class FishMatchHelpInfoUIDialog : FishMatchHelpInfoUIDialogGen;
