using System;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>
/// The pool of a cell class: <c>class XUITplPool : CellPool&lt;XUITpl, XUITplPool&gt;</c> is all it takes. The layout loads with the
/// first cell.
/// </summary>
public abstract class CellPool<TCell, TPool> : GameObjectPool<TCell> where TCell : Component where TPool : CellPool<TCell, TPool>, new()
{
    public static new TPool Instance { get; } = new();

    public override AssetLoaderManagerBase GetAssetLoader() => CommonAssetLoaderManager.Instance;

    /// <summary>For short lists: takes back the cells that are shown, and draws one for each record, in order.</summary>
    public void Fill<T>(List<TCell> shown, Transform parent, IEnumerable<T> records, Action<TCell, T> draw)
    {
        Despawn(shown);
        foreach (var record in records)
        {
            if (Spawn(parent) is not { } cell) return;
            cell.Transform.ToLast();
            shown.Add(cell);
            draw(cell, record);
        }
    }
}

/// <summary>Gives the cells of a pool to long lists.</summary>
public abstract class CellSource<TCell, TPool, TSource> : ICellSource
    where TCell : Component where TPool : CellPool<TCell, TPool>, new() where TSource : CellSource<TCell, TPool, TSource>, new()
{
    public static TSource Instance { get; } = new();

    public GameObject? Take() => CellPool<TCell, TPool>.Instance.Spawn()?.GameObject;

    public void Return(GameObject cell)
    {
        cell.Send<ICell>(static x => x.ScrollCellReturn());
        CellPool<TCell, TPool>.Instance.Despawn(cell);
    }

    public void DestroyPool() => CellPool<TCell, TPool>.Instance.DestroyPool();
}
