using System.Collections.Generic;
using Engine;
using Vantrel;

/// <summary>The items that there are to win, one cell each and at rest.</summary>
static class PrizeCells
{
    internal static void Fill(Transform parent, List<CommonItemUITpl> cells, List<ThingBase> things)
    {
        CommonItemUITplPool.Instance.Despawn(cells);
        foreach (var thing in things)
        {
            if (CommonItemUITplPool.Instance.Spawn(parent) is not { } cell) return;
            cell.Transform.ToLast();
            cell.GameObject.Name = $"Reward{cells.Count}";
            cell.UpdateView(thing);
            cells.Add(cell);
        }
    }
}
