/*
 * Shows details of an item, choosing by its type between a full dialog and a small bubble.
 * ShowInfoTips is the way in; for types without their own case it calls ShowBubble, which fills
 * the texts and pictures and then has PlaceBeside and PointAt set the bubble and its tail.
 * EachFrame closes the bubble on a touch outside it, if the caller wished so.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>Tells about an item, in a bubble beside what was tapped. Some kinds have dialogs of their own.</summary>
public sealed class CommonItemInfoUITpl : CommonItemInfoUITplGen
{
    const float ASIDE = 5, CORNER = 56, TAIL = 7;

    ThingBase? _thing;
    bool _click_close;

    public static CommonItemInfoUITpl? Instance => Single<CommonItemInfoUITpl>();

    RectTransform Panel => c_btn_contentbg.RectTransform;

    /// <param name="anchor">The bubble lies beside it; without one beside the button just tapped.</param>
    /// <param name="click_close">A touch elsewhere hides it.</param>
    public void ShowInfoTips(ThingBase? thing, Button? anchor, bool click_close)
    {
        if (thing is null) return;
        _thing = thing;
        switch (thing.Type)
        {
            case ThingType.PARTNER:
                // A partner without a config row opens nothing.
                if (PartnerConfig.Get(thing.Id) is { } partner) PopUpManager.Instance.AddPopUp(PartnerInfoUIDialog.Instance, new PartnerInfoParam(true, partner));
                break;
            case ThingType.STAGE_PROPERTY:
                PopUpManager.Instance.AddPopUp(CommonItemInfoUIDialog.Instance, thing);
                break;
            case ThingType.SPECIAL_EQUIPMENT:
                PopUpManager.Instance.AddPopUp(EquipmentThingInfoUIDialog.Instance, thing.Id);
                break;
            default:
                ShowBubble(thing, anchor, click_close);
                break;
        }
    }

    public void HideInfoTips() => FlowManager.Instance.RemoveFlow(this, false);

    protected override void EachFrame()
    {
        // Only ShowBubble sets _click_close, so the dialogs opened for other types are not
        // affected. A touch on the bubble itself leaves it open.
        if (_click_close && IsShow() && Input.Pressed && UiTouch.Selected != c_btn_contentbg.GameObject) HideInfoTips();
    }

    void ShowBubble(ThingBase thing, Button? anchor, bool click_close)
    {
        if (IsShow()) HideInfoTips();
        _click_close = click_close;
        FlowManager.Instance.AddFlow(this);
        c_text_name.Text = thing.GetName();
        c_text_name.Color = thing.GetQualityColor();
        c_text_amount.GameObject.SetActiveIfNeeded(thing.Count >= 1);
        if (thing.Count >= 1) c_text_count.Text = $"{thing.Count}";
        c_text_description.Text = thing.GetDesc();
        c_image_icon.SetImage(thing.GetIcon());
        c_item_blue.SetImage(thing.GetQualityBg());
        c_image_prompt.GameObject.SetActiveIfNeeded(thing.GetPromptImage() is not null);
        c_image_prompt.SetImage(thing.GetPromptImage());
        // Hidden until PointAt has found its place; if no button or camera is found, the bubble
        // stays without a tail.
        c_tail.GameObject.SetActiveIfNeeded(false);
        if ((anchor ?? UiTouch.Selected?.GetBelow<Button>()) is { } beside) PlaceBeside(beside.RectTransform);
    }

    /// <summary>On top of the anchor, or below it where the screen ends, and never beyond its sides.</summary>
    void PlaceBeside(RectTransform anchor)
    {
        if (Canvas.Of(anchor) is not { } canvas || canvas.Root.Camera is not { } camera || LayerManager.Instance.GetCamera(LayerType.TIPS) is not { } own) return;
        // Half the button's size in canvas units: its scale is divided by that of the canvas.
        var half = new Vector2(anchor.Rect.Width, anchor.Rect.Height) / 2
            * new Vector2(anchor.WorldScale.X / canvas.Transform.WorldScale.X, anchor.WorldScale.Y / canvas.Transform.WorldScale.Y);
        // The texts have just changed, so the layout must be rebuilt before the height is read.
        Panel.RebuildNow();
        var (width, height) = (Panel.Width, Panel.PreferredHeight);
        var found = Rect_Transform.ToLocal(camera.WorldToScreen(MiddleOf(anchor)), own, out var middle);
        // With the button's middle at (0, 0), its half size (40, 20) and a bubble of 300 by 100,
        // this gives (115, 70): the bubble's left edge is at -35, 5 inside the button's, and its
        // lower edge touches the button's top.
        var point = found ? middle + new Vector2(width / 2 + ASIDE - half.X, half.Y + height / 2) : middle;
        Rect_Transform.ToLocal(new Vector2(Device.ScreenWidth, Device.ScreenHeight), own, out var top_right);
        Rect_Transform.ToLocal(Vector2.Zero, own, out var bottom_left);
        // The left limit is applied last, so it wins if the bubble is wider than the screen.
        point.X = Math.Max(bottom_left.X + width / 2, Math.Min(point.X, top_right.X - width / 2));
        var below = point.Y > top_right.Y - height / 2;
        // In the example above, 70 becomes 70 - (40 + 100) = -70, which puts the bubble's top at
        // the button's lower edge, -20.
        if (below) point.Y -= 2 * half.Y + height;
        Panel.LocalPosition = new Vector3(point, 0);
        if (found) PointAt(middle.X - point.X, below);
    }

    void PointAt(float x, bool upwards)
    {
        // Keeps the tail off the corners: at width 300 it may go 94 to either side, so an x of
        // -115 becomes -94. The panel must be at least 112 wide, as Math.Clamp throws when its
        // limits are crossed.
        var (tail, side) = (c_tail.RectTransform, Panel.Width / 2 - CORNER);
        tail.Pivot = new Vector2(0.5f);
        tail.AnchorLow = tail.AnchorHigh = new Vector2(0.5f, upwards ? 1 : 0);
        tail.AnchoredPosition = new Vector2(Math.Clamp(x, -side, side), upwards ? TAIL : -TAIL);
        tail.LocalAngles = new Vector3(0, 0, upwards ? 0 : 180);
        tail.GameObject.Active = true;
    }

    static Vector3 MiddleOf(RectTransform rect) => rect.ToWorld(new Vector3(rect.Rect.X + rect.Rect.Width / 2, rect.Rect.Y + rect.Rect.Height / 2, 0));
}
