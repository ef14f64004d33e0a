using UIBinderGenerator;

public sealed partial class FishEquipHelpInfoUIDialog : FishEquipHelpInfoUIDialogGen;

public sealed partial class FishChangeBaitHelpInfoUIDialog : FishChangeBaitHelpInfoUIDialogGen;
