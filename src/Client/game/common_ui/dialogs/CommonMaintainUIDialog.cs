/*
 * Shows a maintenance notice that stays up: the mask doesn't close it, the close button is
 * switched off, and OK only runs the action passed to Show. The action is kept, so each click runs
 * it again.
 */
using System;
using Corvel;

/// <summary>The server is closed. Nothing closes this notice but a restart.</summary>
public sealed partial class CommonMaintainUIDialog : NoticeUIDialog
{
    public override bool Click_Mask_Close => false;

    public static void Show(string content, Action? confirmAction = null) => Show(Instance, content, confirmAction);

    protected override void OnAwake()
    {
        base.OnAwake();
        (c_text_title.Text, c_text_ok.Text) = (Lang.Get("UI_MAINTENANCE"), Lang.Get("ALERT_CONFIRM"));
        c_button_close.GameObject.Active = false;
    }

    protected override void _OnClickButton_ok()
    {
        PlayClick();
        _confirmAction?.Invoke();
    }
}
