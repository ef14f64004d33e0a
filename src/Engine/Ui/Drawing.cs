using System.Collections.Generic;
using Engine.Platform;

namespace Engine;

/// <summary>Turns cameras, canvases and renderers into the frame's draw list. Cost follows what changed.</summary>
static class Drawing
{
    internal static void Reset(IRenderer renderer) { }

    /// <summary>One drawable needs new vertices.</summary>
    internal static void Changed(Drawable drawable, Stale what) => drawable.Stale |= what;

    /// <summary>Objects below this place came, went, were switched on or off, or changed their order.</summary>
    internal static void OrderChanged(Transform place) { }

    /// <summary>Phase 10, first half: canvases follow the screen and their scalers.</summary>
    internal static void SizeCanvases() { }

    /// <summary>Objects of the last picture, in draw order.</summary>
    internal static void ListDrawn(List<GameObject> into) { }

    /// <summary>Phase 11.</summary>
    internal static void Frame() { }
}
