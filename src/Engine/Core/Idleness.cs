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
    static bool hasTidied;

    internal static void Reset() => (since, hasTidied) = (0, false);

    /// <summary>Once after the last touch: the game may be playing by itself, and somebody watching it.</summary>
    internal static void Step()
    {
        if (Input.Touches.Count > 0 || Input.Keys.Count > 0) (since, hasTidied) = (Clock.Real, false);
        if (hasTidied || Clock.Real - since < Patience || !App.Platform.Renderer.Shows) return;
        hasTidied = true;
        PicturesAtRest.LetGo(0);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }
}
