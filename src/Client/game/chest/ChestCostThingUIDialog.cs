using Corvel;
using UIBinderGenerator;

/// <summary>Asks how many speed-ups to spend on the growing chest.</summary>
public sealed class ChestCostThingUIDialog : ChestCostThingUIDialogGen
{
    CommonCountDownUITpl _accelerated_time = null!;
    SpeedUpCount _use;

    public static ChestCostThingUIDialog? Instance => Single<ChestCostThingUIDialog>();

    protected override void OnAwake()
    {
        base.OnAwake();
        _accelerated_time = c_speed_up_time.GameObject.AddComponentIfNeeded<CommonCountDownUITpl>();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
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
        _accelerated_time.InitView(_use.Seconds, false, null);
    }
}
