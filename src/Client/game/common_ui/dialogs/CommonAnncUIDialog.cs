using System;
using Corvel;
using UIBinderGenerator;

/// <summary>News from the makers of the game. However it is closed, the callback follows.</summary>
public sealed class CommonAnncUIDialog : CommonAnncUIDialogGen
{
    Action? _confirmAction;
    string? _annc_content;

    public static CommonAnncUIDialog? Instance => Single<CommonAnncUIDialog>();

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

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _confirmAction?.Invoke();
    }

    protected override void _OnClickButton_ok()
    {
        PlayClick();
        CloseDialog();
    }
}
