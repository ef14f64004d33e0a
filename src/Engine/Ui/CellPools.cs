/*
 * Keeps named stocks of cloned cells, so that lists can reuse objects instead of making new ones.
 * Named finds or makes a pool; Take hands out a cell and Return puts it back under the pool's
 * inactive home object. A pool works only while both its home and its template are alive.
 */
using System;
using System.Collections.Generic;

namespace Engine;

public interface ICellSource
{
    GameObject? Take();
    void Return(GameObject cell);
    void DestroyPool();
}

public static class CellPools
{
    static readonly Dictionary<string, Pool> pools = [];

    /// <summary>The ready source of that name, made on first use: cells are doubled when they run out.</summary>
    public static ICellSource Named(string name, GameObject template, int size)
    {
        // While the existing pool is ready, template and size are ignored. A pool that is no
        // longer ready is replaced under its name.
        if (!pools.TryGetValue(name, out var pool) || !pool.IsReady) pools[name] = pool = new Pool(name, template, size);
        return pool;
    }

    sealed class Pool : ICellSource
    {
        static readonly Action<ICell> tell = static x => x.ScrollCellReturn();

        readonly Stack<GameObject> free = [];
        readonly string name;
        readonly GameObject template, home;
        int made;

        internal Pool(string name, GameObject template, int size)
        {
            (this.name, this.template) = (name, template);
            home = new GameObject($"cells of {name}", null, ui: true) { Active = false };
            home.KeepForever();
            // At least one, since doubling from zero would never yield a cell.
            Make(Math.Max(1, size));
        }

        internal bool IsReady => home.IsAlive() && template.IsAlive();

        public GameObject? Take()
        {
            while (IsReady)
            {
                // Makes as many as were ever made: 4 become 8, then 16.
                if (free.Count == 0) Make(made);
                // Cells destroyed while waiting are dropped and the next one is tried.
                if (free.Pop() is var cell && cell.IsAlive()) return cell;
            }
            return null;
        }

        public void Return(GameObject cell)
        {
            if (!cell.IsAlive()) return;
            cell.Send(tell);
            if (!home.IsAlive()) cell.Destroy();
            else
            {
                cell.Transform.SetParent(home.Transform);
                free.Push(cell);
            }
        }

        public void DestroyPool()
        {
            free.Clear();
            home.Destroy();
            // The name may already belong to a newer pool, which must stay.
            if (pools.TryGetValue(name, out var current) && current == this) pools.Remove(name);
        }

        void Make(int count)
        {
            made += count;
            for (var i = 0; i < count; i++) free.Push(template.Clone(home.Transform));
        }
    }
}
