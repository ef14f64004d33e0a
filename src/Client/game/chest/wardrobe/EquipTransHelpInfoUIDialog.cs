using UIBinderGenerator;

/// <summary>How looks are found and worn.</summary>
public sealed class EquipTransHelpInfoUIDialog : EquipTransHelpInfoUIDialogGen
{
    public static EquipTransHelpInfoUIDialog? Instance => Single<EquipTransHelpInfoUIDialog>();
}
