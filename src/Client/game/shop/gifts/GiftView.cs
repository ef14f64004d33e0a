using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>What all gift packs show alike.</summary>
static class GiftView
{
    /// <summary>Empty for a product that nobody knows.</summary>
    internal static string Price(int iap_id) => IapProductConfig.Get(iap_id)?.GetPriceText() ?? "";

    /// <summary>One cell for each item, in place of the cells before.</summary>
    internal static void ShowItems(Transform parent, List<CommonItemUITpl> cells, List<ThingBase> things)
    {
        CommonItemUITplPool.Instance.Despawn(cells);
        foreach (var thing in things)
        {
            if (CommonItemUITplPool.Instance.Spawn(parent) is not { } cell) return;
            cell.Transform.ToLast();
            cell.GameObject.Name = $"CommonItemUITpl_{cells.Count}";
            cell.UpdateView(thing);
            cells.Add(cell);
        }
    }
}
