using System.Collections.Generic;

namespace Engine;

/// <summary>The dirty layout groups. What is clean is never arranged.</summary>
static class LayoutQueue
{
    /// <summary>Sizes that follow sizes that follow sizes: more rounds than this come from elements that contradict each other.</summary>
    const int MostRounds = 10;

    static readonly List<LayoutNode> marked = [];
    static readonly List<LayoutNode> tops = [];
    static int round;

    /// <summary>The element whose new size comes from the layout itself.</summary>
    internal static LayoutNode? Writing { get; set; }

    /// <summary>Groups solved since the start. Tests see by it that a resting page rests.</summary>
    internal static int Solved { get; private set; }

    internal static void Reset()
    {
        marked.Clear();
        tops.Clear();
        Writing = null;
        Solved = 0;
    }

    /// <summary>Children of this place came, went, changed their order or activity.</summary>
    internal static void ChildrenChanged(Transform parent)
    {
        if (parent is RectTransform { Layout: { Group: not null } node }) Mark(node, LayoutFlags.Dirty | LayoutFlags.Stale | LayoutFlags.Kids);
    }

    /// <summary>A rect has another size.</summary>
    internal static void SizeChanged(RectTransform rect)
    {
        if (rect.Layout is not { } node) return;
        node.View?.SizeChanged();
        if (node == Writing) return;
        if (node.Group is null && node.Fitter is null && node.Above is null) return;
        Mark(node, LayoutFlags.Stale);
    }

    /// <summary>A text, picture or layout value has another preferred size.</summary>
    internal static void PreferredChanged(RectTransform rect)
    {
        if (rect.Layout is { } node) Mark(node, LayoutFlags.Stale | LayoutFlags.Contents);
    }

    internal static void Mark(LayoutNode node, LayoutFlags flags)
    {
        node.Flags |= flags;
        if (node.Queued) return;
        node.Queued = true;
        marked.Add(node);
    }

    /// <summary>Phase 10, second half.</summary>
    internal static void Settle()
    {
        for (var i = 0; i < MostRounds && (marked.Count > 0 || tops.Count > 0); i++)
        {
            FindTops();
            if (tops.Count > 1) tops.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
            // Solving marks, but never adds tops.
            foreach (var top in tops)
                if (top.Rect.IsAlive()) Solve(top);
            tops.Clear();
        }
    }

    /// <summary>Settles this rect and all below it, hidden or not.</summary>
    internal static void SettleBelow(RectTransform rect)
    {
        FindTops();
        SolveBelow(rect);
    }

    /// <summary>Settles what decides the size of this rect, hidden or not.</summary>
    internal static void SettleAbove(RectTransform rect)
    {
        Settle();
        if (!rect.GameObject.ActiveInTree) SolveAbove(rect);
    }

    /// <summary>Measured anew with the contents of this moment.</summary>
    internal static float Preferred(RectTransform rect, int axis)
    {
        var node = LayoutNode.Of(rect);
        node.Forget(0);
        node.Measure(0);
        if (axis == 0) return node.Preferred.X;
        node.Give(0, node.Start.X, rect.Width);
        node.Place(0);
        node.Forget(1);
        node.Measure(1);
        return node.Preferred.Y;
    }

    /// <summary>From every change up to the outermost group that may feel it.</summary>
    static void FindTops()
    {
        round++;
        foreach (var node in marked)
        {
            node.Queued = false;
            if (node.Round == round || !node.Rect.IsAlive()) continue;
            node.Round = round;
            if (TopOf(node) is { } top && top.Rect.GameObject.ActiveInTree) AddTop(top);
        }
        marked.Clear();
    }

    /// <summary>Null when another change has led there already.</summary>
    static LayoutNode? TopOf(LayoutNode node)
    {
        while (node.Above is { } above)
        {
            above.Flags |= LayoutFlags.Stale | LayoutFlags.Below;
            if (above.Round == round) return null;
            above.Round = round;
            node = above;
        }
        return node;
    }

    static void AddTop(LayoutNode top)
    {
        top.Depth = 0;
        for (Transform? at = top.Rect; at is not null; at = at.Parent) top.Depth++;
        tops.Add(top);
    }

    /// <summary>Widths up and down, then heights.</summary>
    internal static void Solve(LayoutNode top)
    {
        Solved++;
        for (var axis = 0; axis < 2; axis++)
        {
            top.Measure(axis);
            if (top.Fits(axis)) Fit(top, axis);
            top.Give(axis, top.Start[axis], axis == 0 ? top.Rect.Width : top.Rect.Height);
            top.Place(axis);
        }
    }

    static void Fit(LayoutNode node, int axis)
    {
        var size = node.Preferred[axis];
        if (size == (axis == 0 ? node.Rect.Width : node.Rect.Height)) return;
        Writing = node;
        if (axis == 0) node.Rect.Width = size;
        else node.Rect.Height = size;
        Writing = null;
        if (node.Above is { } above) Mark(above, LayoutFlags.Dirty);
    }

    static void SolveBelow(Transform place)
    {
        if (place is RectTransform { Layout: { Waits: true } node }) Solve(node);
        for (int i = 0, count = place.ChildCount; i < count; i++) SolveBelow(place.Child(i));
    }

    static void SolveAbove(Transform? place)
    {
        if (place is null) return;
        SolveAbove(place.Parent);
        if (place is RectTransform { Layout: { Waits: true } node }) Solve(node);
    }
}
