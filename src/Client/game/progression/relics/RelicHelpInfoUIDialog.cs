using UIBinderGenerator;

/// <summary>How relics are found, raised and placed.</summary>
public sealed class RelicHelpInfoUIDialog : RelicHelpInfoUIDialogGen
{
    public static RelicHelpInfoUIDialog? Instance => Single<RelicHelpInfoUIDialog>();
}
