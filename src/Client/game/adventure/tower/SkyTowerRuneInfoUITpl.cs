/*
 * Fills one shared bubble with a rune's name, level, effect and icon, and sets it beside the
 * button that was touched. ShowInfoTips puts it into the flow, and HideInfoTips takes it out,
 * called either by EachFrame or by the next ShowInfoTips.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>What a rune gives, in a bubble beside it. A touch elsewhere hides it.</summary>
public sealed class SkyTowerRuneInfoUITpl : SkyTowerRuneInfoUITplGen
{
    public static SkyTowerRuneInfoUITpl? Instance => Single<SkyTowerRuneInfoUITpl>();

    public void ShowInfoTips(SkyTowerRune rune, Button anchor)
    {
        // A bubble still open for another rune leaves the flow first, so that it is not added a
        // second time.
        if (IsShow()) HideInfoTips();
        FlowManager.Instance.AddFlow(this);
        c_text_name.Text = Lang.Get("SKY_TOWER_RUNE_INFO_NAME", "{name}", rune.Name);
        c_text_level.Text = Lang.Get("SKY_TOWER_RUNE_INFO_LEVEL", "{level}", rune.Level);
        c_text_description.Text = Lang.Get("SKY_TOWER_RUNE_INFO_DESC", "{type}", rune.Name, "{value}", rune.Value_Text);
        c_image_icon.SetImage(rune.Sprite);
        BubblePlace.Beside(c_btn_contentbg.RectTransform, c_tail.RectTransform, anchor, LayerManager.Instance.GetCamera(LayerType.TIPS));
    }

    public void HideInfoTips() => FlowManager.Instance.RemoveFlow(this, false);

    protected override void EachFrame()
    {
        if (IsShow() && Input.Pressed && UiTouch.Selected != c_btn_contentbg.GameObject) HideInfoTips();
    }
}
