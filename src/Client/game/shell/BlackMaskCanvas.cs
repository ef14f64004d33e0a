/*
 * Sizes and shows the black bars that fill what the game's area leaves free. It runs on waking and
 * on each screen change, and begins by hiding all bars. Pads get bars left and right, very tall
 * screens top and bottom, others none. The bar size is also stored in SceneBlackMaskUtils for use
 * elsewhere.
 */
using Corvel;
using Engine;

/// <summary>The black bars beside the game on pads, above and below it on very tall screens.</summary>
public sealed class BlackMaskCanvas : Component, IOnScreenChange
{
    static readonly string[] _names = ["mask_left", "mask_right", "mask_top", "mask_down"];

    protected override void WhenWoken()
    {
        this.RegisterScreenChange();
        UpdateView();
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();

    public void OnScreenChange() => UpdateView();

    public void UpdateView()
    {
        // Hidden first, so that a change of screen shape leaves no old bar behind.
        foreach (var name in _names) Transform.FindDeep(name)?.GameObject.SetActiveIfNeeded(false);
        if (Get<CanvasScaler>() is not { } scaler) return;
        DeviceUtils.Canvas_Resolution = scaler.Reference;
        scaler.Enabled = false;
        if (DeviceUtils.IsPadDevice())
        {
            // The match is set before the scaler is turned on again, and the rectangle read after
            // that, because its size depends on the scaling.
            scaler.Match = DeviceUtils.MATCH_VALUE;
            scaler.Enabled = true;
            var size = RectTransform.Rect;
            // Half the surplus width goes to each side: a canvas 1000 wide with a reference of 750
            // gives 125.
            var width = SceneBlackMaskUtils.Mask_Width = (size.Width - DeviceUtils.Canvas_Resolution.X) * 0.5f;
            Show("mask_left", width, size.Height);
            Show("mask_right", width, size.Height);
        }
        else if (DeviceUtils.IsSuperHeightDevice())
        {
            scaler.Match = 0;
            scaler.Enabled = true;
            var size = RectTransform.Rect;
            // Width divided by the ratio is the height of the game's area. At width 750 and a
            // ratio of 0.5 that is 1500, so a height of 1700 leaves 100 for each bar.
            var height = SceneBlackMaskUtils.Mask_Height = (size.Height - size.Width / DeviceUtils.ASPECT_RADIO) * 0.5f;
            Show("mask_top", size.Width, height);
            Show("mask_down", size.Width, height);
        }
    }

    void Show(string name, float width, float height)
    {
        if (Transform.FindDeep(name) is not RectTransform mask) return;
        Size(mask, width, height);
        mask.GameObject.SetActiveIfNeeded(true);
        // The first child gets the same size as its bar; a bar without children is fine.
        if (mask.ChildCount > 0 && mask.Child(0) is RectTransform inner) Size(inner, width, height);
    }

    static void Size(RectTransform rect, float width, float height) => (rect.Width, rect.Height) = (width, height);
}
