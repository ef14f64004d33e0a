using System;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>Shorthands for the elements of a layout.</summary>
public static class UIElementEx
{
    public static void SetWidth(this RectTransform rect_transform, float width) =>
        rect_transform.ExtraSize = new Vector2(width, rect_transform.ExtraSize.Y);

    public static void SetHeight(this RectTransform rect_transform, float height) =>
        rect_transform.ExtraSize = new Vector2(rect_transform.ExtraSize.X, height);

    /// <summary>Without a sprite the image is switched off: it would be a plain box.</summary>
    public static void SetImage(this Image? image, Sprite? sprite, bool set_native_size = false)
    {
        if (image is null) return;
        image.Enabled = sprite is not null;
        image.Sprite = sprite;
        if (set_native_size) image.ToNativeSize();
    }

    public static void SetAlpha(this Image image, float a) => SetAlphaIfOther(image, a);

    /// <summary>From 0 to 255. A plain 0 comes here, and so does a plain 1: write 1f for an opaque picture.</summary>
    public static void SetAlpha(this Image image, byte byte_alpha)
    {
        if (image.Alpha * 255 != byte_alpha) image.Alpha = byte_alpha / 255f;
    }

    public static void SetAlpha(this Label ui_text, float a) => SetAlphaIfOther(ui_text, a);

    /// <summary>Each from 0 to 255.</summary>
    public static void SetColor(this Image image, float r, float g, float b) => image.Color = new Color(r / 255, g / 255, b / 255);

    /// <summary>From "RRGGBB".</summary>
    public static void SetColor(this Image image, string s16)
    {
        image.SetColor(Part(0), Part(2), Part(4));

        int Part(int at) => int.Parse(s16.AsSpan(at, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
    }

    /// <summary>Without an action the element no longer answers.</summary>
    public static void OnClick(this Image image, Action? on_click) => SetClick(image, on_click);

    public static void OnClick(this RawImage image, Action? on_click) => SetClick(image, on_click);

    /// <summary>Texts of tables write a line break as "\n".</summary>
    public static void setText(this Label ui_text, string text) => ui_text.Text = text.Replace("\\n", "\n");

    public static void setText(this Label ui_text, long number) => ui_text.Text = number.ToString(CultureInfo.InvariantCulture);

    public static void setText(this Label ui_text, float number) => ui_text.Text = NumberText.Of(number);

    public static void setTextRich(this Label ui_text, string text)
    {
        ui_text.Markup = true;
        ui_text.setText(text);
    }

    public static void enableRichText(this Label ui_text, bool enabled) => ui_text.Markup = enabled;

    /// <summary>Switches it without telling anybody.</summary>
    public static void isOnNoEvent(this Toggle toggle, bool is_on) => toggle.SetQuietly(is_on);

    static void SetAlphaIfOther(Graphic graphic, float a)
    {
        if (!Floats.AreClose(graphic.Alpha, a)) graphic.Alpha = a;
    }

    static void SetClick(Graphic element, Action? on_click)
    {
        if (on_click is null) element.Get<UIElementClickEvent>()?.DestroyNow();
        else element.GameObject.GetOrAdd<UIElementClickEvent>().SetClickCallback(on_click);
    }
}

static class Floats
{
    /// <summary>Equal but for rounding.</summary>
    internal static bool AreClose(float a, float b) =>
        Math.Abs(b - a) < Math.Max(0.000001f * Math.Max(Math.Abs(a), Math.Abs(b)), float.Epsilon * 8);
}
