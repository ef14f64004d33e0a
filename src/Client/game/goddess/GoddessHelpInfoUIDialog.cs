using UIBinderGenerator;

/// <summary>What chains, ranks, stars and skills are.</summary>
public sealed class GoddessHelpInfoUIDialog : GoddessHelpInfoUIDialogGen
{
    public static GoddessHelpInfoUIDialog? Instance => Single<GoddessHelpInfoUIDialog>();
}
