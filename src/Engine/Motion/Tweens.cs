using System.Collections.Generic;

namespace Engine;

/// <summary>Phase 7: all running tweens, in the order of their making.</summary>
static class Tweens
{
    static readonly List<Tween> running = [];

    internal static void Reset() => running.Clear();

    internal static void Add(Tween tween) => running.Add(tween);

    /// <summary>Those that callbacks begin move from the next frame on.</summary>
    internal static void Step()
    {
        var count = running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (tween.Owner is null) tween.Advance(Clock.Delta);
            if (tween is { Done: false, Owner: null }) running[kept++] = tween;
        }
        if (kept < count) running.RemoveRange(kept, count - kept);
    }

    internal static int Kill(object targetOrId)
    {
        var count = 0;
        foreach (var tween in running)
        {
            if (tween.Owner is null) count += tween.KillBy(targetOrId);
        }
        return count;
    }
}
