using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Cells for long lists, by the name of their class. All lists with the same cell share them.</summary>
public sealed class ScrollCellSourcePool : Singleton<ScrollCellSourcePool>
{
    readonly Dictionary<string, CommonScrollCellSource> _sources = [];

    /// <summary>The first size counts.</summary>
    public static CommonScrollCellSource Get(string name, int pool_size)
    {
        var sources = Instance._sources;
        if (!sources.TryGetValue(name, out var source)) sources[name] = source = new(name, pool_size);
        return source;
    }

    public void DestroyUnused()
    {
        foreach (var source in _sources.Values) source.DestroyUnused();
    }

    /// <summary>Makes its cells when the first one is wanted, and more when they run out.</summary>
    public sealed class CommonScrollCellSource(string name, int pool_size) : ICellSource
    {
        readonly HashSet<GameObject> _used = [];
        GameObject? _template;
        ICellSource? _cells;

        public int Pool_Size => pool_size;

        public GameObject? Take()
        {
            if (!_template.IsAlive()) Load();
            var cell = _cells?.Take();
            if (cell is not null) _used.Add(cell);
            return cell;
        }

        public void Return(GameObject cell)
        {
            _used.Remove(cell);
            if (_cells is not null) _cells.Return(cell);
            else cell.Destroy();
        }

        public void DestroyPool() { }

        /// <summary>The next cell loads the template again.</summary>
        internal void DestroyUnused()
        {
            _used.RemoveWhere(x => !x.IsAlive());
            if (_used.Count > 0) return;
            _cells?.DestroyPool();
            _template?.Destroy();
            _cells = null;
        }

        /// <summary>Again after a restart, which destroys the template.</summary>
        void Load()
        {
            _cells = null;
            _template = ClosedList.Find(name) is { } cell ? CommonAssetLoaderManager.Instance.LoadUI(cell)?.GameObject : null;
            if (_template is not null) _cells = CellPools.Named(name, _template, pool_size);
            else Log.Write(LogKind.Error, $"Lists cannot show {name}: it is no cell");
        }
    }
}
