using System;
using System.Numerics;
using Engine;

/// <summary>How a cell follows the pointer along the row of the helpers' places, above its neighbours.</summary>
static class PlaceDrag
{
    const float LEFTMOST = -20, RIGHTMOST = 500;

    /// <param name="home">Where the cell stood when the drag began.</param>
    public static void Follow(Transform cell, Vector3 home, PointerEvent e)
    {
        var canvas = cell.GameObject.GetOrAdd<Canvas>();
        (canvas.OwnOrder, canvas.Order) = (e.Step != PointerStep.DragEnd, 1);
        if (cell.Parent is RectTransform row && row.ToLocal(e.Position, e.Camera, out var now) && row.ToLocal(e.PressPosition, e.Camera, out var start))
            cell.LocalPosition = home with { X = Math.Clamp(home.X + now.X - start.X, LEFTMOST, RIGHTMOST) };
    }

    /// <summary>For a cell that is drawn anew: what it was may still hang on the pointer.</summary>
    public static void Drop(Transform cell) => cell.Get<Canvas>()?.OwnOrder = false;
}
