using UIBinderGenerator;

/// <summary>The rules of the treasure hunt.</summary>
public sealed partial class TreasureExplorationHelpInfoUIDialog : TreasureExplorationHelpInfoUIDialogGen;
