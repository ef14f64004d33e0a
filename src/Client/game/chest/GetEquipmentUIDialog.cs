/*
 * Handles the taps in the dialog that sets the worn piece beside the new one. OnAwake ties the
 * button inside either piece to one shared handler, which shows where to get more chests; the
 * dialog's own buttons close it.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>What the chest gave, beside what the hero wears: wear it or sell it.</summary>
public sealed class GetEquipmentUIDialog : GetEquipmentUIDialogGen
{
    public static GetEquipmentUIDialog? Instance => Single<GetEquipmentUIDialog>();

    protected override void OnAwake()
    {
        base.OnAwake();
        // The button sits in a nested binder and is looked up by name; a piece that lacks either
        // is passed over.
        foreach (var piece in new[] { c_equipment_wearing, c_equipment_candidate })
            if (piece.GetUIComponent<UIBinder>("EquipmentItemUITpl", true)?.GetUIComponent<Button>("Button_bg", true) is { } button) button.Clicked += OnClickPiece;
    }

    static void OnClickPiece()
    {
        PlayClick();
        ThingUtils.ShowGetWay(Vantrel.MoneyType.Box);
    }

    protected override void _OnClickButton_close() => CloseDialog();

    protected override void _OnClickButton_change()
    {
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.EQUIP_CHANGE, false, 1, 0);
        CloseDialog();
    }

    protected override void _OnClickButton_sell()
    {
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.EQUIP_SELL, false, 1, 0);
        CloseDialog();
    }
}
