using UIBinderGenerator;

/// <summary>What chains, ranks, stars and skills are.</summary>
public sealed partial class GoddessHelpInfoUIDialog : GoddessHelpInfoUIDialogGen;
