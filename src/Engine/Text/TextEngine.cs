using System.Collections.Generic;

namespace Engine;

/// <summary>What all texts share: the fonts of last resort, and the drawn letters, which follow the window's scale.</summary>
static class TextEngine
{
    static readonly List<TextGraphic> Drawn = [];
    static int sweepAt = 256;
    static (float, int, int) screen;

    internal static FontFace DefaultFont => Font.Fallbacks.Count > 0 ? Font.Fallbacks[0].Face : SystemFonts.Default;

    internal static void Reset()
    {
        foreach (var text in Drawn) text.Kept = false;
        Drawn.Clear();
        Font.Fallbacks.Clear();
        GlyphPages.Reset();
        screen = ScreenNow;
    }

    static (float, int, int) ScreenNow => (Device.PixelScale, Device.ScreenWidth, Device.ScreenHeight);

    internal static void Missing(int code) => Log.Once(LogKind.Warning, $"No font shows U+{code:X4}");

    /// <summary>Window pixels for one unit of this text.</summary>
    internal static float ScaleOf(TextGraphic text)
    {
        var canvas = Canvas.Of(text.Transform)?.Root;
        return canvas?.Transform is RectTransform { Width: > 0 } rect ? Device.PixelScale * Device.ScreenWidth / rect.Width : Device.PixelScale;
    }

    /// <summary>Phase 10, before the layout: when the window has another scale, or the pages are full, all letters are drawn anew.</summary>
    internal static void FollowScale()
    {
        if (screen == ScreenNow && !GlyphPages.Overfull) return;
        screen = ScreenNow;
        GlyphPages.Drop();
        ForgetTheDead();
        foreach (var text in Drawn) text.MarkStale(Stale.Mesh);
    }

    /// <summary>Remembers a text that shows letters of the pages.</summary>
    internal static void Keep(TextGraphic text)
    {
        if (text.Kept) return;
        text.Kept = true;
        Drawn.Add(text);
        if (Drawn.Count >= sweepAt) ForgetTheDead();
    }

    /// <summary>Each of them holds all that it was destroyed with.</summary>
    internal static void ForgetTheDead()
    {
        Drawn.RemoveAll(static x => !(x.Kept = x.IsAlive()));
        sweepAt = Drawn.Count * 2 + 256;
    }
}
