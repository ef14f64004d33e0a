/*
 * Lays the products of one type out in rows: Fill gives the list one pair of index and type per
 * row, and each row fetches its own slice from ShopManager when it is filled. The product cells
 * are borrowed from a pool and handed back when the row is refilled or returned.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One shelf with up to three products, in any shop.</summary>
public sealed class ShopSingleListUITpl : ShopSingleListUITplGen, ICell<(int Index, ShopProductType Type)>
{
    public List<ShopItemUITpl> Products_List { get; } = [];

    public void ScrollCellContent((int Index, ShopProductType Type) row)
    {
        ShopItemUITplPool.Instance.Despawn(Products_List);
        foreach (var product in ShopManager.Instance.GetProductDetailsViewList(row.Type, row.Index) ?? [])
        {
            if (ShopItemUITplPool.Instance.Spawn(c_panel_list.Transform) is not { } cell) return;
            // The panel's order of children must follow that of the products, wherever the pool's
            // cell stood before.
            cell.Transform.ToLast();
            cell.GameObject.Name = $"product_{row.Index}_{Products_List.Count}";
            cell.InitView(product);
            Products_List.Add(cell);
        }
    }

    public void ScrollCellReturn() => ShopItemUITplPool.Instance.Despawn(Products_List);
}

public sealed class ShopSingleListUITplPool : CellPool<ShopSingleListUITpl, ShopSingleListUITplPool>;

public sealed class ShopSingleListUITplPrefabSource : CellSource<ShopSingleListUITpl, ShopSingleListUITplPool, ShopSingleListUITplPrefabSource>
{
    /// <summary>Puts all products of a type on shelves, from the top.</summary>
    public static void Fill(RecyclingList list, ShopProductType type)
    {
        var products = ShopManager.Instance.GetProductSortList(type)?.Count ?? 0;
        // Rounds up, so a part of a row gets its own: 7 products give 9 / 3 = 3 rows, 6 give 2,
        // none gives 0.
        var rows = (products + ShopManager.PRODUCTS_IN_A_ROW - 1) / ShopManager.PRODUCTS_IN_A_ROW;
        list.Show(Enumerable.Range(0, rows).Select(x => (x, type)).ToList(), Instance);
    }
}
