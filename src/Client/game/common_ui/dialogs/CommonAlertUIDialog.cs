using System;
using Corvel;
using UIBinderGenerator;

/// <summary>A message that wants an answer. One that comes while another is open takes its place.</summary>
public sealed partial class CommonAlertUIDialog : CommonAlertUIDialogGen
{
    Action? _confirm_action, _cancel_action;

    /// <summary>A button closes first and acts then, once.</summary>
    bool Is_Open => PopUpManager.Instance.IsShow(typeof(CommonAlertUIDialog));

    /// <param name="confirm_text">Empty: "OK".</param>
    /// <param name="show_cancel">Whether there is a cross.</param>
    public static void ShowAlert(string content, string? confirm_text = null, Action? confirm_action = null, bool show_cancel = false, Action? cancel_action = null)
    {
        if (Instance is not { } dialog) return;
        PopUpManager.Instance.AddPopUp(dialog);
        dialog.c_text_dialog.Text = content;
        dialog.c_text_ok.Text = string.IsNullOrEmpty(confirm_text) ? Lang.Get("ALERT_CONFIRM") : confirm_text;
        (dialog._confirm_action, dialog._cancel_action) = (confirm_action, cancel_action);
        dialog.c_button_close.GameObject.SetActiveIfNeeded(show_cancel);
    }

    /// <summary>Closes the alert without an answer, if it still is the one with this action.</summary>
    public static void Withdraw(Action confirm_action)
    {
        if (Standing<CommonAlertUIDialog>() is { Is_Open: true } dialog && dialog._confirm_action == confirm_action) dialog.CloseDialog();
    }

    protected override void _OnClickButton_ok()
    {
        if (!Is_Open) return;
        PlayClick();
        CloseDialog();
        _confirm_action?.Invoke();
    }

    protected override void _OnClickButton_close()
    {
        if (!Is_Open) return;
        CloseDialog();
        _cancel_action?.Invoke();
    }
}
