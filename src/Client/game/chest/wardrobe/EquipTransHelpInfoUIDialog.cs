using UIBinderGenerator;

/// <summary>How looks are found and worn.</summary>
public sealed partial class EquipTransHelpInfoUIDialog : EquipTransHelpInfoUIDialogGen;
