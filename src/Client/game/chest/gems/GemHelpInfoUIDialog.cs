using UIBinderGenerator;

/// <summary>How gems are found, worn and merged.</summary>
public sealed partial class GemHelpInfoUIDialog : GemHelpInfoUIDialogGen;
