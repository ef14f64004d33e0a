using System.Collections.Generic;
using Corvel;
using Engine;

public static class NestedCells
{
    /// <summary>Gives every nested layout below an element this class, in the order of the layout.</summary>
    public static List<T> CellsBelow<T>(this Component root) where T : UITemplate, new()
    {
        List<UIBinder> binders = [];
        root.GameObject.GetAllBelow(binders, inactive: true);
        return binders.ConvertAll(x => x.GameObject.AddComponentIfNeeded<T>());
    }

    /// <summary>For cells that hold nested layouts themselves: each child gets the class.</summary>
    public static List<T> ChildCells<T>(this Component root) where T : UITemplate, new()
    {
        List<T> cells = [];
        foreach (var child in root.Transform.Children) cells.Add(child.GameObject.AddComponentIfNeeded<T>());
        return cells;
    }
}
