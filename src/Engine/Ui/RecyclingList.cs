using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Shows any number of rows in as many cells as fit.</summary>
public sealed partial class RecyclingList : ScrollView
{
    /// <summary>Rows that overlap the window by no more than this are not shown.</summary>
    const float Least = 0.01f;

    /// <summary>Cells of the rows in view, in order, and the length of each of their lines.</summary>
    readonly List<GameObject> cells = [];
    readonly List<float> lengths = [];
    readonly Queue<GameObject> leaving = [];

    int first, fillStart;
    /// <summary>From the window's start to that of the first line in view. All else follows from it.</summary>
    float edge;
    float measured;
    int measuredLines;
    /// <summary>Grows with every refill, refresh and clear: one that began before another stops.</summary>
    int pass;
    bool filling, firstFill, filled;
    Vector2 seen;

    // What the group on the content says, read before each pass.
    LayoutGroup? group;
    int along = 1, perLine = 1;
    float spacing, before, after;

    public ICellSource? Source { get; set; }
    public int Count { get; set; }
    public IList? Records { get; set; }
    public string CellName { get; set; } = "";
    public int PoolSize { get; set; }
    /// <summary>Sees each cell that comes from the source before it is filled.</summary>
    public Action<GameObject>? Taken { get; set; }

    /// <summary>-1 when empty.</summary>
    public int FirstShown => cells.Count > 0 ? first : -1;
    public int LastShown => cells.Count > 0 ? first + cells.Count - 1 : -1;

    /// <summary>Along the list 0 is the first row and 1 the last.</summary>
    public override Vector2 Position
    {
        get
        {
            if (Content is null) return default;
            if (!filled) ReadGroup();
            return along == 1 ? new Vector2(Part(0), Part(1)) : new Vector2(Part(0), 1 - Part(1));
        }
        set
        {
            if (Content is null) return;
            LayoutQueue.SettleAbove(Content);
            if (!filled) ReadGroup();
            ScrollTo(along == 1 ? value : new Vector2(value.X, 1 - value.Y));
        }
    }

    float View => ViewSize(along);
    float Average => measuredLines > 0 ? measured / measuredLines : group is GridLayout grid ? grid.Cell[along] : 100;
    float End => edge + ShownLength;
    int NextRow => first + cells.Count;

    float ShownLength
    {
        get
        {
            var sum = spacing * Math.Max(0, lengths.Count - 1);
            foreach (var length in lengths) sum += length;
            return sum;
        }
    }

    public GameObject? CellOf(int index) => index >= first && index < NextRow ? cells[index - first] : null;

    /// <summary>Row first stands at the start, unless too few rows follow it.</summary>
    public void Refill(int first = 0)
    {
        if (!Begin(out var mine)) return;
        this.first = Math.Clamp(first, 0, Count - 1) / perLine * perLine;
        edge = this.first == 0 ? before : 0;
        fillStart = this.first;
        firstFill = true;
        Complete(mine);
    }

    /// <summary>The last row stands at the far edge.</summary>
    public void RefillFromEnd()
    {
        if (!Begin(out var mine)) return;
        FillFromEnd(mine);
    }

    /// <summary>Fills the rows in view again, each in its cell. A list that stood at its end stays there, whatever grows.</summary>
    public void Refresh()
    {
        if (cells.Count == 0 || filling)
        {
            Refill(cells.Count == 0 ? 0 : first);
            return;
        }
        var mine = ++pass;
        Prepare();
        while (cells.Count > 0 && NextRow > Count) DropCell(cells.Count - 1);
        ReturnLeaving();
        if (mine != pass) return;
        if (Count <= 0) Release();
        else if (cells.Count == 0) FillFromEnd(mine);
        else
        {
            var ended = NextRow >= Count && End <= View - after + Least;
            if (!FillAgain(mine)) return;
            if (ended) edge += View - after - End;
            Complete(mine);
        }
    }

    /// <summary>Gives all cells back and forgets the rows.</summary>
    public void Clear()
    {
        pass++;
        Halt();
        DropAll();
        (Count, Records) = (0, null);
        Release();
    }

    // ---- passes ----

    /// <summary>Gives all back. False when there is nothing to fill.</summary>
    bool Begin(out int mine)
    {
        mine = ++pass;
        Halt();
        DropAll();
        if (mine != pass || Content is null) return false;
        if (Count <= 0)
        {
            Release();
            return false;
        }
        Prepare();
        return true;
    }

    /// <summary>From here on the list does the placing.</summary>
    void Prepare()
    {
        group = Content.Layout?.Group;
        if (group is not null) group.Suspended = Count > 0;
        LayoutQueue.SettleAbove(Content);
        ReadGroup();
        (measured, measuredLines) = (0, 0);
        filled = true;
    }

    /// <summary>Without rows the content is that of a plain view.</summary>
    void Release()
    {
        if (Content is null) return;
        if (!filled) return;
        filled = false;
        if (group is not null) group.Suspended = false;
        SetLength(View);
        Scroll(along, -Scrolled(along));
        Tell();
    }

    void ReadGroup()
    {
        group = Content.Layout?.Group;
        along = group is HorizontalLayout || group is not VerticalLayout && Horizontal && !Vertical ? 0 : 1;
        (spacing, before, after, perLine) = (0, 0, 0, 1);
        if (group is null) return;
        before = group.PaddingBefore(along);
        after = group.PaddingOf(along) - before;
        if (group is LineLayout line) spacing = line.Spacing;
        if (group is not GridLayout grid) return;
        spacing = grid.Spacing[along];
        var room = (along == 1 ? Content.Width : Content.Height) - grid.PaddingOf(1 - along);
        var cell = grid.Cell[1 - along] + grid.Spacing[1 - along];
        perLine = grid.Columns > 0 ? grid.Columns : Math.Max(1, (int)((room + grid.Spacing[1 - along] + Least) / Math.Max(1, cell)));
    }

    void FillFromEnd(int mine)
    {
        first = (Count - 1) / perLine * perLine;
        fillStart = first;
        firstFill = true;
        // At first the last line alone: where it begins follows from its length.
        edge = 0;
        if (!Extend(mine) || lengths.Count == 0) return;
        edge = View - after - lengths[^1];
        Complete(mine);
    }

    bool FillAgain(int mine)
    {
        var outer = filling;
        filling = true;
        try
        {
            for (var i = 0; i < cells.Count; i++)
            {
                Fill(cells[i], first + i);
                if (mine != pass) return false;
            }
            for (var line = 0; line < lengths.Count; line++) MeasureLine(line);
        }
        finally
        {
            filling = outer;
        }
        return true;
    }

    /// <summary>Fills the window, and leaves no gap at the end while rows are left before.</summary>
    void Complete(int mine)
    {
        if (!Extend(mine)) return;
        if (NextRow >= Count && End < View - after)
        {
            edge += View - after - End;
            if (!Extend(mine)) return;
        }
        if (first == 0 && edge > before)
        {
            edge = before;
            if (!Extend(mine)) return;
        }
        firstFill = false;
        DropHidden();
        Arrange();
        Tell();
    }

    /// <summary>A window of another size shows other rows.</summary>
    private protected override void Look()
    {
        if (!filled || filling || seen == new Vector2(ViewSize(0), ViewSize(1))) return;
        var old = perLine;
        ReadGroup();
        if (old != perLine) Refill(first);
        else Complete(pass);
    }

    private protected override void Scroll(int axis, float way)
    {
        base.Scroll(axis, way);
        if (axis != along || cells.Count == 0 || way == 0) return;
        edge -= way;
        if (filling) return;
        var mine = pass;
        var scrolled = Before(first) - edge;
        DropHidden();
        if (mine != pass) return;
        if (cells.Count == 0)
        {
            var line = (int)((scrolled - before + Least) / Math.Max(1, Average + spacing));
            first = Math.Clamp(line, 0, Math.Max(0, Count - 1) / perLine) * perLine;
            edge = Before(first) - scrolled;
        }
        if (Extend(mine)) Arrange();
    }

    /// <summary>Adds lines on both sides until the window is full. False when another pass took over.</summary>
    bool Extend(int mine)
    {
        var outer = filling;
        filling = true;
        try
        {
            while (NextRow < Count && (cells.Count == 0 || cells.Count % perLine != 0 || End + spacing < View - Least))
                if (!AddAtEnd(mine)) return mine == pass;
            while (first > 0 && edge - spacing > Least)
                if (!AddAtStart(mine)) return mine == pass;
            return true;
        }
        finally
        {
            filling = outer;
        }
    }

    bool AddAtEnd(int mine)
    {
        if (cells.Count % perLine == 0) lengths.Add(Average);
        for (var last = Math.Min(Count, (NextRow / perLine + 1) * perLine); NextRow < last;)
            if (!AddCell(NextRow, cells.Count, mine)) return false;
        MeasureLine(lengths.Count - 1);
        PlaceLine(lengths.Count - 1);
        for (var row = (lengths.Count - 1) * perLine; row < cells.Count; row++)
        {
            Show(cells[row], first + row);
            if (mine != pass) return false;
        }
        return true;
    }

    bool AddAtStart(int mine)
    {
        lengths.Insert(0, Average);
        var old = first;
        // From the last one backwards, so that the rows in view are without a gap at any time.
        for (var row = old - 1; row >= old - perLine; row--)
        {
            first = row;
            if (AddCell(row, 0, mine)) continue;
            if (mine != pass) return false;
            DropLine(0, old - 1 - row);
            first = old;
            ReturnLeaving();
            return false;
        }
        MeasureLine(0);
        edge -= lengths[0] + spacing;
        return true;
    }

    /// <summary>False when there is no cell, or another pass took over.</summary>
    bool AddCell(int row, int at, int mine)
    {
        var cell = Take();
        if (mine != pass)
        {
            if (cell is not null) leaving.Enqueue(cell);
            ReturnLeaving();
            return false;
        }
        if (cell is null)
        {
            if (at > 0 || cells.Count == 0) TrimLengths();
            return false;
        }
        cells.Insert(at, cell);
        cell.Transform.SetParent(Content);
        if (mine != pass) return false;
        if (at + 1 < cells.Count) cell.Transform.Index = cells[at + 1].Transform.Index;
        Fill(cell, row);
        return mine == pass;
    }

    void TrimLengths()
    {
        while (lengths.Count > (cells.Count + perLine - 1) / perLine) lengths.RemoveAt(lengths.Count - 1);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (RecyclingList)source;
        (Source, Count, Records, CellName, PoolSize) = (other.Source, other.Count, other.Records, other.CellName, other.PoolSize);
    }
}
