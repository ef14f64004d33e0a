using UIBinderGenerator;

/// <summary>How looks are found and worn.</summary>
public sealed class EquipTransHelpInfoUIDialog : EquipTransHelpInfoUIDialogGen
{
    public static EquipTransHelpInfoUIDialog? Instance => Single<EquipTransHelpInfoUIDialog>();

    protected override void _OnClickButton_close() => CloseDialog();
}
