/*
 * Moves cells between the source and the rows in view, and measures and places them. Extend takes
 * and fills cells line by line; DropHidden then lets go of lines outside the window, and Arrange
 * sets the content's length and places the rest. The cells stand for consecutive rows from first
 * on, perLine to a line, with one entry in lengths for each line, so both lists must change
 * together. Leaving cells wait in a queue until the lists agree, because the source's code may
 * start another pass.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>How cells come, are measured, stand and go.</summary>
public sealed partial class RecyclingList
{
    // ---- leaving ----

    void DropHidden()
    {
        while (lengths.Count > 0 && edge + lengths[0] <= Least)
        {
            // Must come before DropLine, which removes lengths[0]. With edge -60, length 50 and
            // spacing 5, the next line starts at -5.
            edge += lengths[0] + spacing;
            var count = Math.Min(perLine, cells.Count);
            DropLine(0, count);
            first += perLine;
        }
        // The last line goes once it begins at the window's end or beyond; it may hold fewer than
        // perLine cells.
        while (lengths.Count > 0 && End - lengths[^1] >= View - Least)
            DropLine(lengths.Count - 1, cells.Count - (lengths.Count - 1) * perLine);
        ReturnLeaving();
    }

    void DropLine(int line, int count)
    {
        for (var i = 0; i < count; i++) leaving.Enqueue(cells[line * perLine + i]);
        cells.RemoveRange(line * perLine, count);
        lengths.RemoveAt(line);
    }

    void DropCell(int index)
    {
        leaving.Enqueue(cells[index]);
        cells.RemoveAt(index);
        // With perLine 3, going from 7 cells to 6 also removes the third length.
        TrimLengths();
    }

    void DropAll()
    {
        foreach (var cell in cells) leaving.Enqueue(cell);
        cells.Clear();
        lengths.Clear();
        first = 0;
        ReturnLeaving();
    }

    void ReturnLeaving()
    {
        // A cell leaves the queue before the source sees it, so a nested call cannot return it
        // twice. An exception does not keep the others back.
        while (leaving.TryDequeue(out var cell))
        {
            try
            {
                Source?.Return(cell);
            }
            catch (Exception error)
            {
                Log.Write(error, this);
            }
        }
    }

    // ---- cells ----

    GameObject? Take()
    {
        try
        {
            var cell = Source?.Take().OrNull();
            if (cell is not null) Taken?.Invoke(cell);
            return cell;
        }
        catch (Exception error)
        {
            Log.Write(error, this);
            return null;
        }
    }

    void Fill(GameObject cell, int row)
    {
        // Records may be shorter than Count; rows beyond it are filled with null.
        var record = Records is not null && row < Records.Count ? Records[row] : null;
        foreach (var part in cell.Parts)
        {
            if (part is not ICell listener) continue;
            try
            {
                listener.Fill(record, row);
            }
            catch (Exception error)
            {
                Log.Write(error, part);
            }
        }
    }

    /// <summary>
    /// Runs only for lines added at the end, once they are measured and placed.
    /// </summary>
    void Show(GameObject cell, int row)
    {
        foreach (var part in cell.Parts)
        {
            if (part is not ICellEntrance listener) continue;
            try
            {
                listener.Display(row, firstFill, fillStart);
            }
            catch (Exception error)
            {
                Log.Write(error, part);
            }
        }
    }

    void MeasureLine(int line)
    {
        var length = 0f;
        for (var i = line * perLine; i < Math.Min(cells.Count, (line + 1) * perLine); i++)
            length = Math.Max(length, SizeOf((RectTransform)cells[i].Transform)[along]);
        lengths[line] = length;
        // Feeds Average; dropped lines stay counted until Prepare clears the sums.
        measured += length;
        measuredLines++;
    }

    /// <summary>As its group would size it: across by the group's rules, along by its content.</summary>
    Vector2 SizeOf(RectTransform cell)
    {
        if (group is GridLayout grid) return grid.Cell;
        var node = LayoutNode.Of(cell);
        for (var axis = 0; axis < 2; axis++)
        {
            float size;
            if (axis == along)
            {
                if (!node.HasParts) continue;
                size = LayoutQueue.Preferred(cell, axis);
            }
            else
            {
                if (group is not LineLayout line || !line.Sets(axis)) continue;
                var room = (axis == 0 ? Content.Width : Content.Height) - group.PaddingOf(axis);
                // A cell with a share takes the whole room, another its preferred size up to that
                // room.
                size = line.ShareOf(node, axis) > 0 ? room : Math.Min(room, LayoutQueue.Preferred(cell, axis));
            }
            if (axis == 0) cell.Width = size;
            else cell.Height = size;
        }
        return new Vector2(cell.Width, cell.Height);
    }

    // ---- places ----

    /// <summary>From the content's start to a line; unseen lines count with the average.</summary>
    float Before(int row) => before + row / perLine * (Average + spacing);

    void Arrange()
    {
        seen = new Vector2(ViewSize(0), ViewSize(1));
        if (cells.Count == 0) return;
        // Lines after the shown ones: 10 rows by 3 make 4 lines; with first 3 and 2 lines shown, 1
        // is left.
        var unseen = (Count + perLine - 1) / perLine - first / perLine - lengths.Count;
        SetLength(Before(first) + ShownLength + Math.Max(0, unseen) * (Average + spacing) + after);
        // Before(first) shifts as the average changes, so the content moves along to keep the
        // first line at edge. The override would change edge itself.
        base.Scroll(along, Before(first) - edge - Scrolled(along));
        for (var line = 0; line < lengths.Count; line++) PlaceLine(line);
    }

    void SetLength(float length)
    {
        if (along == 0) Content.Width = length;
        else Content.Height = length;
    }

    void PlaceLine(int line)
    {
        var at = Before(first);
        for (var i = 0; i < line; i++) at += lengths[i] + spacing;
        var across = 1 - along;
        var room = (across == 0 ? Content.Width : Content.Height) - (group?.PaddingOf(across) ?? 0);
        var grid = group as GridLayout;
        // Counts a full line even when the last is short, so its cells stay in their columns.
        var used = grid is null ? 0 : perLine * grid.Cell[across] + (perLine - 1) * grid.Spacing[across];
        for (var i = 0; i < perLine && line * perLine + i < cells.Count; i++)
        {
            var cell = (RectTransform)cells[line * perLine + i].Transform;
            var size = grid?.Cell ?? new Vector2(cell.Width, cell.Height);
            var start = default(Vector2);
            start[along] = at;
            start[across] = (group?.PaddingBefore(across) ?? 0) + (room - (grid is null ? size[across] : used)) * (group?.AlignOf(across) ?? 0)
                + (grid is null ? 0 : i * (size[across] + grid.Spacing[across]));
            LayoutNode.Put(cell, start, size);
        }
    }
}
