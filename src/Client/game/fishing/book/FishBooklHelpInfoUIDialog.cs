using UIBinderGenerator;

public sealed partial class FishBooklHelpInfoUIDialog : FishBooklHelpInfoUIDialogGen;
