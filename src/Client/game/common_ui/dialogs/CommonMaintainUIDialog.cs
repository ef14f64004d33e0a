using System;
using Corvel;
using UIBinderGenerator;

/// <summary>The server is closed. Nothing closes this notice but a restart.</summary>
public sealed class CommonMaintainUIDialog : CommonMaintainUIDialogGen
{
    Action? _confirmAction;
    string? _annc_content;

    public static CommonMaintainUIDialog? Instance => Single<CommonMaintainUIDialog>();

    public static void Show(string content, Action? confirmAction = null)
    {
        if (Instance is not { } dialog) return;
        dialog._confirmAction = confirmAction;
        PopUpManager.Instance.AddPopUp(dialog, content);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _annc_content = param as string;
        c_text_content.Text = _annc_content ?? "";
    }

    protected override void _OnClickButton_ok()
    {
        PlayClick();
        _confirmAction?.Invoke();
    }
}
