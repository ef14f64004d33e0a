using Corvel;
using UIBinderGenerator;

/// <summary>The gift for many summons, and the chances of the spring.</summary>
public sealed class RelicSummonInfoUIDialog : RelicSummonInfoUIDialogGen
{
    CommonItemUITpl _guarantee_item = null!;

    public static RelicSummonInfoUIDialog? Instance => Single<RelicSummonInfoUIDialog>();

    protected override void OnAwake()
    {
        base.OnAwake();
        _guarantee_item = c_guarantee_reward.GameObject.AddComponentIfNeeded<CommonItemUITpl>();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        RelicLook.ShowProgress(c_image_progress, c_text_progress);
        RelicLook.ShowGift(_guarantee_item);
    }
}
