using System;
using System.Collections.Generic;

namespace Packer.Art;

/// <summary>Finds places for boxes on one page: always the lowest spot, and there the leftmost.</summary>
sealed class Shelf(int width, int height)
{
    /// <summary>The outline of what is filled: from X on, the page is taken up to Y.</summary>
    readonly List<(int X, int Y)> _outline = [(0, 0)];

    public int Width { get; private set; }
    public int Height { get; private set; }

    public (int X, int Y)? Place(int w, int h)
    {
        int best = -1, lowest = height - h + 1;
        for (int i = 0; i < _outline.Count; i++)
        {
            if (_outline[i].X + w > width) break;
            int y = Floor(i, w);
            if (y < lowest) (best, lowest) = (i, y);
        }
        if (best < 0) return null;
        int x = _outline[best].X;
        Fill(best, x, x + w, lowest + h);
        Width = Math.Max(Width, x + w);
        Height = Math.Max(Height, lowest + h);
        return (x, lowest);
    }

    int Floor(int first, int w)
    {
        int y = 0;
        for (int i = first; i < _outline.Count && _outline[i].X < _outline[first].X + w; i++) y = Math.Max(y, _outline[i].Y);
        return y;
    }

    void Fill(int first, int from, int to, int top)
    {
        int last = first;
        while (last + 1 < _outline.Count && _outline[last + 1].X <= to) last++;
        int behind = _outline[last].Y;
        bool ends = _outline[last].X == to;
        _outline.RemoveRange(first, last - first + (ends ? 0 : 1));
        _outline.Insert(first, (from, top));
        if (!ends && to < width) _outline.Insert(first + 1, (to, behind));
    }
}
