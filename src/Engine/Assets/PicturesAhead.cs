using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>
/// Pictures that will soon be shown. They are decoded in the background, a few at a time, and go to the renderer when they are
/// ready, a few milliseconds' worth in each frame, so that the first frame with them is like any other.
/// </summary>
public sealed class PicturesAhead : Pending
{
    static readonly TimeSpan Share = TimeSpan.FromMilliseconds(3);
    static readonly List<PicturesAhead> Open = [];

    readonly List<Texture> waiting = [];
    readonly Queue<Texture> decoding = [];
    readonly int all, atOnce;

    PicturesAhead(GameObject below, int atOnce)
    {
        this.atOnce = atOnce;
        var shown = new List<Drawable>();
        below.GetAllBelow(shown);
        var known = new HashSet<Texture>();
        foreach (var drawable in shown)
            if (drawable.Shows) drawable.NamePictures(known);
        foreach (var texture in known)
            if (texture.IsWaiting) waiting.Add(texture);
        all = waiting.Count;
    }

    public override float Progress => Done ? 1 : 1 - (waiting.Count + decoding.Count) / (float)all;

    /// <summary>All that is switched on from there downwards, whether the object itself is shown yet or not.</summary>
    /// <param name="atOnce">How many are decoded side by side. Each takes some megabytes until it is drawn.</param>
    public static PicturesAhead Prepare(GameObject below, int atOnce = 3)
    {
        var pictures = new PicturesAhead(below, atOnce);
        if (!App.Platform.Renderer.Shows || pictures.all == 0)
        {
            pictures.Done = true;
            return pictures;
        }
        Open.Add(pictures);
        pictures.Decode();
        return pictures;
    }

    /// <summary>Something that shall be in sight cannot be drawn yet.</summary>
    public static bool IsBusy => Open.Count > 0 || Drawing.IsAwaitingPictures;

    /// <summary>What this frame has spent on giving pictures to the renderer.</summary>
    internal static TimeSpan Spent { get; set; }

    internal static bool HasTime => Spent < Share;

    internal static void Reset() => Open.Clear();

    /// <summary>Once a frame, before drawing.</summary>
    internal static void Step()
    {
        Spent = default;
        if (Open.Count == 0) return;
        Open[0].Advance();
        if (Open[0].Done) Open.RemoveAt(0);
    }

    void Advance()
    {
        Decode();
        while (HasTime && decoding.TryPeek(out var first) && first.IsDecoded)
        {
            decoding.Dequeue();
            if (first.IsAlive()) _ = first.Handle;
            Decode();
        }
        Done = waiting.Count + decoding.Count == 0;
    }

    void Decode()
    {
        while (decoding.Count < atOnce && waiting.Count > 0)
        {
            var next = waiting[^1];
            waiting.RemoveAt(waiting.Count - 1);
            if (!next.IsWaiting) continue;
            next.DecodeAhead();
            decoding.Enqueue(next);
        }
    }
}
