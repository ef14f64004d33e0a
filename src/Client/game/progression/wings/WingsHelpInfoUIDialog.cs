using UIBinderGenerator;

/// <summary>How wings grow, and what the six pairs are for.</summary>
public sealed class WingsHelpInfoUIDialog : WingsHelpInfoUIDialogGen
{
    public static WingsHelpInfoUIDialog? Instance => Single<WingsHelpInfoUIDialog>();
}
