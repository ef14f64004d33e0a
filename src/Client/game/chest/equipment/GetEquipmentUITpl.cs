/*
 * Shows and hides the panel around an EquipmentDecision, which fills it and calls HideGetEquipment
 * once no piece waits.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The same decision as in the dialog, as a panel of another screen.</summary>
[Spare]
public sealed class GetEquipmentUITpl : GetEquipmentUITplGen
{
    const string CLOSE_ANIMATION = "close_dialog";

    EquipmentDecision _decision = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _decision = new(this, HideGetEquipment);
    }

    public void ShowGetEquipment()
    {
        SetVisible(true);
        // Starts before Begin, which may hide the panel at once; the closing animation must come
        // last.
        _decision.Animator.Play("UIDialogAnimation", 0f, 0);
        _decision.Begin();
    }

    public void HideGetEquipment()
    {
        // The panel stays visible while it closes, so listening ends first; otherwise a change
        // could still refill it or start the closing again.
        StopListeningWhileShown();
        _decision.Animator.PlayAgain(CLOSE_ANIMATION, () => SetVisible(false), 1, 0);
    }

    protected override void _OnClickButton_change() => EquipmentDecision.Wear();

    protected override void _OnClickButton_sell() => UserEquipmentManager.Instance.ManualSellEquipment();

    protected override void _OnClickButton_close() => HideGetEquipment();

    protected override void _OnClickToggle_auto_sell(bool is_on)
    {
        base._OnClickToggle_auto_sell(is_on);
        UserEquipmentManager.Instance.ChangeChangeAutoSell();
    }
}
