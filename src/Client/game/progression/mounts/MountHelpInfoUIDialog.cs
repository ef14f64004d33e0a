using UIBinderGenerator;

/// <summary>How mounts are trained and won.</summary>
public sealed class MountHelpInfoUIDialog : MountHelpInfoUIDialogGen
{
    public static MountHelpInfoUIDialog? Instance => Single<MountHelpInfoUIDialog>();
}
