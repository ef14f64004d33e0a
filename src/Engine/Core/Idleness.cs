using System;

namespace Engine;

/// <summary>
/// While nobody plays, what the game has let go of goes back to the machine. A resting page allocates nothing, so that no
/// collection would come by itself.
/// </summary>
static class Idleness
{
    /// <summary>Seconds without a touch or a key. What is closed is often kept for some minutes: then there is more to give back.</summary>
    static readonly double[] Moments = [150, 330];

    static double since;
    static int tidied;
    static bool hasTold;

    internal static void Reset() => (since, tidied, hasTold) = (0, 0, false);

    /// <summary>Not more often: the game may be playing by itself, and somebody watching it.</summary>
    internal static void Step()
    {
        if (Input.Touches.Count > 0 || Input.Keys.Count > 0) (since, tidied, hasTold) = (Clock.Real, 0, false);
        if (tidied == Moments.Length || Clock.Real - since < Moments[tidied] || !App.Platform.Renderer.Shows) return;
        if (!hasTold)
        {
            hasTold = true;
            Listeners.Call(App.Resting);
            return; // what the game lets go of now is gone in the next frame
        }
        (tidied, hasTold) = (tidied + 1, false);
        PicturesAtRest.LetGo(0);
        TextEngine.ForgetTheDead();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }
}
