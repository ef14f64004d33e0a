using System;
using Corvel;
using UIBinderGenerator;

/// <summary>Asks before wonder shards fill the gap to a relic's next level.</summary>
public sealed partial class RelicConfirmUIDialog : RelicConfirmUIDialogGen
{
    Action? _action;

    /// <summary>Opens it.</summary>
    public void InitView(int count, Action action)
    {
        PopUpManager.Instance.AddPopUp(this);
        (c_text_content.Text, _action) = (Lang.Get("RELIC_CONFIRM", "{param}", count), action);
    }

    protected override void _OnClickButton_confirm()
    {
        PlayClick();
        _action?.Invoke();
        CloseDialog();
    }

    protected override void _OnClickButton_cancel()
    {
        PlayClick();
        CloseDialog();
    }
}
