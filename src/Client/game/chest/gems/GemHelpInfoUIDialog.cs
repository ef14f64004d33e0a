using UIBinderGenerator;

/// <summary>How gems are found, worn and merged.</summary>
public sealed class GemHelpInfoUIDialog : GemHelpInfoUIDialogGen
{
    public static GemHelpInfoUIDialog? Instance => Single<GemHelpInfoUIDialog>();
}
