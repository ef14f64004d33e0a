using UIBinderGenerator;

/// <summary>The rules of the world trip.</summary>
public sealed partial class WorldAdventureHelpInfoUIDialog : WorldAdventureHelpInfoUIDialogGen;
