using UIBinderGenerator;

/// <summary>The rules of the world trip.</summary>
public sealed class WorldAdventureHelpInfoUIDialog : WorldAdventureHelpInfoUIDialogGen
{
    public static WorldAdventureHelpInfoUIDialog? Instance => Single<WorldAdventureHelpInfoUIDialog>();
}
