using UIBinderGenerator;

/// <summary>How wings grow, and what the six pairs are for.</summary>
public sealed partial class WingsHelpInfoUIDialog : WingsHelpInfoUIDialogGen;
