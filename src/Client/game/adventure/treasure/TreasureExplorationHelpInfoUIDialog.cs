using UIBinderGenerator;

/// <summary>The rules of the treasure hunt.</summary>
public sealed class TreasureExplorationHelpInfoUIDialog : TreasureExplorationHelpInfoUIDialogGen
{
    public static TreasureExplorationHelpInfoUIDialog? Instance => Single<TreasureExplorationHelpInfoUIDialog>();
}
