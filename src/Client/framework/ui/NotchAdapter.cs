/*
 * Moves the upper edge of its rect down on screens tall enough to have a notch, and back to 0 on
 * others. It does so on start, on enabling and, while enabled, at each screen change.
 */
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>Keeps a top bar below the notch of the screen.</summary>
public sealed class NotchAdapter : Component, IOnScreenChange
{
    public const float NOTCH_HEIGHT = 40;
    /// <summary>Screens taller than this, measured in widths, have a notch.</summary>
    public const float NOTCH_HW = 2.001f;

    [Stored] public bool useCustomNotchHeight;
    [Stored] public float customNotchHeight = NOTCH_HEIGHT;

    /// <summary>
    /// The cast keeps the fraction: 2340 by 1080 gives 2.17 and counts, where whole numbers would
    /// give 2 and fail. Exactly 2 to 1 does not count.
    /// </summary>
    public static bool HasNotch() => (float)Device.ScreenHeight / Device.ScreenWidth > NOTCH_HW;

    protected override void WhenStarted() => Adapt();

    protected override void WhenEnabled()
    {
        Adapt();
        this.RegisterScreenChange();
    }

    protected override void WhenDisabled() => this.UnRegisterScreenChange();

    public void OnScreenChange() => Adapt();

    public void Adapt()
    {
        if (Transform is not RectTransform rect) return;
        var inset = !HasNotch() ? 0 : useCustomNotchHeight ? -customNotchHeight : -NOTCH_HEIGHT;
        rect.CornerHigh = new Vector2(rect.CornerHigh.X, inset);
    }
}
