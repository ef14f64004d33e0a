using System;
using Corvel;
using UIBinderGenerator;

/// <summary>Asks before something better than the worn piece is sold. The player may switch the question off until the next start.</summary>
public sealed partial class EquipSellConfirmUIDialog : CommonConfirmUIDialogGen
{
    Action<bool>? _remember_action;
    bool _remember_tips;

    /// <summary>The safe answer is the loud one.</summary>
    protected override void OnAwake()
    {
        base.OnAwake();
        c_button_cancel.Get<ButtonWeight>()!.Show(ButtonWeight.Kind.Primary);
        c_button_confirm.Get<ButtonWeight>()!.Show(ButtonWeight.Kind.Danger);
    }

    public void Show(Action<bool> callback)
    {
        PopUpManager.Instance.AddPopUp(this);
        c_toggle_tip.SetQuietly(_remember_tips = false);
        _remember_action = callback;
        c_text_content.Text = Lang.Get("EQUIP_SELL_CONFIRM");
    }

    protected override void _OnClickToggle_tip(bool is_on)
    {
        base._OnClickToggle_tip(is_on);
        _remember_tips = is_on;
    }

    protected override void _OnClickButton_confirm()
    {
        base._OnClickButton_confirm();
        _remember_action?.Invoke(_remember_tips);
        UserEquipmentManager.Instance.ConfirmSellEquipment();
        PopUpManager.Instance.RemoveAllPopUp();
    }

    protected override void _OnClickButton_cancel()
    {
        base._OnClickButton_cancel();
        _remember_tips = false;
        CloseDialog();
    }
}
