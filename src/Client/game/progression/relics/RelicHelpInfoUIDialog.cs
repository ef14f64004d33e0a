using UIBinderGenerator;

/// <summary>How relics are found, raised and placed.</summary>
public sealed partial class RelicHelpInfoUIDialog : RelicHelpInfoUIDialogGen;
