using System;

namespace Engine;

/// <summary>
/// While nobody plays, what the game has let go of goes back to the machine. A resting page allocates nothing, so that no
/// collection would come by itself.
/// </summary>
static class Idleness
{
    /// <summary>Seconds without a touch or a key.</summary>
    const double Patience = 150;

    static double since;

    internal static void Reset() => since = 0;

    internal static void Step()
    {
        if (Input.Touches.Count > 0 || Input.Keys.Count > 0) since = Clock.Real;
        if (Clock.Real - since < Patience || !App.Platform.Renderer.Shows) return;
        since = Clock.Real;
        PicturesAtRest.LetGo(0);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }
}
