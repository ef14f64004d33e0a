using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>Tells about an item, in a bubble beside what was tapped. Some kinds have dialogs of their own.</summary>
public sealed class CommonItemInfoUITpl : CommonItemInfoUITplGen
{
    ThingBase? _thing;
    bool _click_close;

    public static CommonItemInfoUITpl? Instance => Single<CommonItemInfoUITpl>();

    /// <param name="anchor">The bubble lies beside it; without one beside the button just tapped.</param>
    /// <param name="click_close">A touch elsewhere hides it; else it goes with the finger, whatever has become of the button.</param>
    public void ShowInfoTips(ThingBase? thing, Button? anchor, bool click_close)
    {
        if (thing is null) return;
        _thing = thing;
        if (thing.ShowDialog()) return;
        if (thing.Type != ThingType.STAGE_PROPERTY || PopUpManager.Instance.IsShow(typeof(CommonItemInfoUIDialog))) ShowBubble(thing, anchor, click_close); // no box in a box
        else PopUpManager.Instance.AddPopUp(CommonItemInfoUIDialog.Instance, thing);
    }

    public void HideInfoTips() => FlowManager.Instance.RemoveFlow(this, false);

    protected override void EachFrame()
    {
        if (IsShow() && (_click_close ? Input.Pressed && UiTouch.Selected != c_btn_contentbg.GameObject : Input.Touches.Count == 0)) HideInfoTips();
    }

    void ShowBubble(ThingBase thing, Button? anchor, bool click_close)
    {
        if (IsShow()) HideInfoTips();
        _click_close = click_close;
        FlowManager.Instance.AddFlow(this);
        c_text_name.Text = thing.GetName();
        c_text_name.Color = thing.GetQualityColor();
        c_text_amount.GameObject.SetActiveIfNeeded(thing.Count >= 1);
        if (thing.Count >= 1) c_text_count.Text = NumberText.Of(thing.Count);
        c_text_description.Text = thing.GetDesc();
        c_image_icon.SetImage(thing.GetIcon());
        c_item_blue.SetImage(thing.GetQualityBg());
        c_image_prompt.GameObject.SetActiveIfNeeded(thing.GetPromptImage() is not null);
        c_image_prompt.SetImage(thing.GetPromptImage());
        BubblePlace.Beside(c_btn_contentbg.RectTransform, c_tail.RectTransform, anchor, LayerManager.Instance.GetCamera(LayerType.TIPS));
    }
}
