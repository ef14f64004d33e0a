/*
 * Lets the player set a number of speed-ups and spends it through UserChestManager on confirming.
 * SpeedUpCount holds the number and the seconds it is worth.
 */
using UIBinderGenerator;

/// <summary>Asks how many speed-ups to spend on the growing chest.</summary>
[Spare]
public sealed partial class ChestCostThingUIDialog : ChestCostThingUIDialogGen
{
    SpeedUpCount _use;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Made anew at each showing from the seconds left at that moment, and before Draw, which
        // reads it.
        _use = new(UserChestManager.Instance.GetLevelupFinishTime() - TimeUtil.Now);
        Draw();
    }

    protected override void _OnClickButton_sub() => Change(-1);

    protected override void _OnClickButton_plus() => Change(1);

    protected override void _OnClickButton_confirm()
    {
        PlayClick();
        UserChestManager.Instance.AccelerateUpdate(_use.Count);
        CloseDialog();
    }

    void Change(int step)
    {
        PlayClick();
        _use.Add(step);
        Draw();
    }

    void Draw()
    {
        _use.Show(c_text_count, c_button_sub, c_button_plus);
        t_speed_up_time.InitView(_use.Seconds, false, null);
    }
}
