using System;
using Corvel;

/// <summary>News. However it is closed, the callback follows.</summary>
public sealed partial class CommonAnncUIDialog : NoticeUIDialog
{
    public override bool Close_Go_Die => true;

    public static void Show(string content, Action? confirmAction = null) => Show(Instance, content, confirmAction);

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        if (!PopUpManager.Instance.Is_Restarting) _confirmAction?.Invoke(); // the sign-in that waits for it is over
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        (c_text_title.Text, c_text_ok.Text) = (Lang.Get("UI_NEWS"), Lang.Get("UI_GOT_IT"));
    }

    protected override void _OnClickButton_ok()
    {
        PlayClick();
        CloseDialog();
    }
}
