using UIBinderGenerator;

/// <summary>What leader, rows, helpers, level and book do.</summary>
public sealed class PartnerHelpInfoUIDialog : PartnerHelpInfoUIDialogGen
{
    public static PartnerHelpInfoUIDialog? Instance => Single<PartnerHelpInfoUIDialog>();
}
