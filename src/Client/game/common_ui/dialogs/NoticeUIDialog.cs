using System;
using Corvel;
using UIBinderGenerator;

/// <summary>A text from the makers of the game under one button.</summary>
public abstract class NoticeUIDialog : NoticeUIDialogGen
{
    string? _annc_content;

    protected Action? _confirmAction { get; private set; }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _annc_content = param as string;
        c_text_content.Text = _annc_content ?? "";
    }

    protected static void Show(NoticeUIDialog? dialog, string content, Action? confirmAction)
    {
        if (dialog is null) return;
        PopUpManager.Instance.AddPopUp(dialog, content); // ends a closing that is under way, and that calls back first
        dialog._confirmAction = confirmAction;
    }
}
