using System;
using Corvel;
using UIBinderGenerator;

/// <summary>Asks before an item is spent.</summary>
public sealed partial class CommonItemUseConfirmUIDialog : CommonItemUseConfirmUIDialogGen
{
    Action? _confirm_action;

    /// <summary>The button keeps the words of the layout, whatever the confirm text says.</summary>
    public void Show(ThingBase thing, string content, Action? confirm_action, string confirm_text = "")
    {
        PopUpManager.Instance.AddPopUp(this);
        t_common_item.UpdateView(thing);
        c_text_count.Text = NumberText.Of(thing.Count);
        _confirm_action = confirm_action;
        c_text_content.Text = Common.RecoveryWhiteSpaceLineBreakIfNeed(content);
    }

    protected override void _OnClickButton_confirm()
    {
        _OnClickclose_btn();
        var action = _confirm_action;
        _confirm_action = null;
        action?.Invoke();
    }
}
