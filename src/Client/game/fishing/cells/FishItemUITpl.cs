using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A fish in the frame of its quality. One that was never caught is a shadow.</summary>
public sealed class FishItemUITpl : FishItemUITplGen
{
    static readonly Color _shadow = new(0, 0, 0, 200 / 255f);

    public void UpdateView(FishModel fish) => UpdateView(FishConfig.Get(fish.Id), true, false);

    public void UpdateView(FishConfig? row, bool is_unlocked, bool gray_frame)
    {
        if (row is null || c_button_bg.Get<Image>() is not { } frame) return;
        c_image_icon.SetImage(IconManager.Instance.GetFishIcon(row.icon));
        c_image_icon.Color = is_unlocked ? Color.White : _shadow;
        frame.SetImage(IconManager.Instance.GetQualityItem((QualityType)row.quality));
        if (!is_unlocked && gray_frame) UIGray.SetUIGray(frame);
        else UIGray.Recovery(frame);
    }
}
