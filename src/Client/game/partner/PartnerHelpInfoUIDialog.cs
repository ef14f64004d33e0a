using UIBinderGenerator;

/// <summary>What leader, rows, helpers, level and book do.</summary>
public sealed partial class PartnerHelpInfoUIDialog : PartnerHelpInfoUIDialogGen;
