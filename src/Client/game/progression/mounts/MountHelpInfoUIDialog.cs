using UIBinderGenerator;

/// <summary>How mounts are trained and won.</summary>
public sealed partial class MountHelpInfoUIDialog : MountHelpInfoUIDialogGen;
