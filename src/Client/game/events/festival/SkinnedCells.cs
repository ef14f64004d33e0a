/*
 * Fills and empties a list of pooled cells through the caller's own take and despawn functions;
 * filling appends, so a caller that redraws must return the old cells first.
 */
using System;
using System.Collections.Generic;
using Engine;

/// <summary>For lists whose cells come from the pool of a festival's skin.</summary>
static class SkinnedCells
{
    public static void AddCells<TCell, T>(this List<TCell> shown, IEnumerable<T> records, Func<TCell?> take, Action<TCell, T> draw) where TCell : Component
    {
        foreach (var record in records)
        {
            // An empty-handed pool ends the fill, and the remaining records go undrawn.
            if (take() is not { } cell) return;
            // A reused cell may stand anywhere among its siblings; moving it last keeps the order
            // of the records.
            cell.Transform.ToLast();
            shown.Add(cell);
            draw(cell, record);
        }
    }

    public static void ReturnCells<TCell>(this List<TCell> shown, Action<GameObject> despawn) where TCell : Component
    {
        foreach (var cell in shown) despawn(cell.GameObject);
        shown.Clear();
    }
}
