using UIBinderGenerator;

/// <summary>The gift for many summons, and the chances of the spring.</summary>
public sealed partial class RelicSummonInfoUIDialog : RelicSummonInfoUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        RelicLook.ShowProgress(c_image_progress, c_text_progress);
        RelicLook.ShowGift(t_guarantee_reward);
    }
}
