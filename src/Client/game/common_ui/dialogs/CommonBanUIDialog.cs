using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>The account is locked: for how long, and why. Opened with the server's record; nothing closes it but a restart.</summary>
public sealed partial class CommonBanUIDialog : CommonBanUIDialogGen
{
    const string DAY = "yyyy-MM-dd";

    MsgPassportStop? _passport_stop;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _passport_stop = param as MsgPassportStop;
        c_text_ban_time.Text = _passport_stop is { } stop ? $"{TimeUtil.Shown(stop.start_time, DAY)} ~ {TimeUtil.Shown(stop.end_time, DAY)}" : "";
        c_text_content.Text = _passport_stop?.remark ?? "";
        c_button_kefu.GameObject.SetActiveIfNeeded(PlatformHelper.IsOpenConversation());
    }

    protected override void _OnClickButton_kefu()
    {
        PlayClick();
        if (PlatformHelper.isSdkInit) PlatformHelper.ShowConversation();
    }
}
