/*
 * Connects the dialog to EquipmentDecision, which fills it at each showing and closes it once no
 * piece waits.
 */
using UIBinderGenerator;

/// <summary>What the chest gave, beside what the hero wears: wear it or sell it.</summary>
public sealed partial class GetEquipmentUIDialog : GetEquipmentUIDialogGen
{
    EquipmentDecision _decision = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _decision = new(this, CloseDialog);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _decision.Begin();
    }

    protected override void _OnClickButton_change() => EquipmentDecision.Wear();

    protected override void _OnClickButton_sell() => UserEquipmentManager.Instance.ManualSellEquipment();

    protected override void _OnClickToggle_auto_sell(bool is_on)
    {
        base._OnClickToggle_auto_sell(is_on);
        // Flips the stored setting without using is_on, so the toggle must start at the stored
        // value, which Begin gives it.
        UserEquipmentManager.Instance.ChangeChangeAutoSell();
    }
}
