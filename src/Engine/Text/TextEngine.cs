using System.Collections.Generic;

namespace Engine;

/// <summary>What all texts share: the fonts of last resort, and the drawn letters, which follow the window's scale.</summary>
static class TextEngine
{
    static readonly List<TextGraphic> Drawn = [];
    static int sweepAt = 256;
    static bool renewing;

    internal static FontFace DefaultFont => Font.Fallbacks.Count > 0 ? Font.Fallbacks[0].Face : SystemFonts.Default;

    internal static void Reset()
    {
        foreach (var text in Drawn) text.Kept = false;
        Drawn.Clear();
        Font.Fallbacks.Clear();
        GlyphPages.Reset();
        renewing = false;
    }

    internal static void Missing(int code) => Log.Once(LogKind.Warning, $"No font shows U+{code:X4}");

    /// <summary>Window pixels for one unit of this text.</summary>
    internal static float ScaleOf(TextGraphic text) => Device.PixelScale;

    /// <summary>The window has another scale, so all letters are drawn for it.</summary>
    internal static void ScaleChanged()
    {
        GlyphPages.Drop();
        RedrawAll();
    }

    /// <summary>Remembers a text that shows letters of the pages.</summary>
    internal static void Keep(TextGraphic text)
    {
        if (GlyphPages.Overfull && !renewing)
        {
            renewing = true;
            MainThread.Post(Renew); // this frame still shows the old pages
        }
        if (text.Kept) return;
        text.Kept = true;
        Drawn.Add(text);
        if (Drawn.Count < sweepAt) return;
        Drawn.RemoveAll(Forget);
        sweepAt = Drawn.Count * 2 + 256;
    }

    static void Renew()
    {
        renewing = false;
        ScaleChanged();
    }

    static bool Forget(TextGraphic text) => !(text.Kept = text.IsAlive());

    static void RedrawAll()
    {
        Drawn.RemoveAll(Forget);
        foreach (var text in Drawn) text.MarkStale(Stale.Mesh);
    }
}
