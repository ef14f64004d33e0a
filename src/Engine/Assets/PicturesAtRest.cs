using System.Collections.Generic;
using System.Runtime.InteropServices;
using Engine.Platform;

namespace Engine;

/// <summary>
/// When there are too many pictures on the renderer, those out of packs that have not been drawn for the longest time leave. They
/// are decoded again when they are next needed.
/// </summary>
static class PicturesAtRest
{
    const long Room = 256L << 20;
    /// <summary>Seconds.</summary>
    const double LookEvery = 5, Patience = 30;

    static readonly Dictionary<int, Texture> onRenderer = [];
    static readonly List<Texture> resting = [];
    static double nextLook;
    static long bytes;

    internal static void Reset()
    {
        onRenderer.Clear();
        (nextLook, bytes) = (0, 0);
    }

    internal static void Came(Texture picture)
    {
        onRenderer[picture.Handle] = picture;
        bytes += picture.Bytes;
    }

    internal static void Went(Texture picture)
    {
        if (onRenderer.Remove(picture.Handle)) bytes -= picture.Bytes;
    }

    /// <summary>Once a frame, with what it draws.</summary>
    internal static void Look(DrawList drawn)
    {
        if (Clock.Real < nextLook) return;
        nextLook = Clock.Real + LookEvery;
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(drawn.Items))
            if (onRenderer.TryGetValue(item.Texture, out var picture)) picture.LastDrawn = Clock.Real;
        if (bytes > Room) LetGo(Room);
    }

    /// <summary>Until no more than so many bytes are left, or all are in use.</summary>
    internal static void LetGo(long most)
    {
        foreach (var picture in onRenderer.Values)
            if (Clock.Real - picture.LastDrawn > Patience) resting.Add(picture);
        resting.Sort(static (a, b) => a.LastDrawn.CompareTo(b.LastDrawn));
        foreach (var picture in resting)
            if (bytes > most) picture.Leave();
        resting.Clear();
    }
}
