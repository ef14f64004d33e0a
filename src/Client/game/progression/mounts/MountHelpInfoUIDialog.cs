using UIBinderGenerator;

/// <summary>How mounts are trained and won.</summary>
public sealed class MountHelpInfoUIDialog : MountHelpInfoUIDialogGen
{
    public static MountHelpInfoUIDialog? Instance => Single<MountHelpInfoUIDialog>();

    protected override void _OnClickButton_close()
    {
        PlayClick();
        CloseDialog();
    }
}
