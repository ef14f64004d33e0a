using Engine;
using UIBinderGenerator;

/// <summary>This version is too old to play: the player can fetch the new one or leave.</summary>
public sealed partial class ForceUpgradeUIDialog : ForceUpgradeUIDialogGen
{
    string _Upgrade_Url = "";

    /// <param name="param">Where the new version is found.</param>
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is string address) _Upgrade_Url = address;
    }

    protected override void _OnClickButton_ok()
    {
        PlayClick();
        Device.OpenAddress(_Upgrade_Url);
    }

    protected override void _OnClickButton_quit()
    {
        PlayClick();
        PlatformHelper.ExitApplication();
    }

    protected override void _OnClickButton_close()
    {
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.MAIN_UI_CLOSE, false, 1, 0);
        PlatformHelper.ExitApplication();
    }
}
