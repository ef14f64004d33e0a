using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Cells for long lists, by the name of their class. Lists with the same cell share them.</summary>
public static class LoopScrollPrefabSourcePool
{
    static readonly Dictionary<string, GameObject> _templates = [];

    static LoopScrollPrefabSourcePool() => FreshStart.Join(_templates.Clear);

    /// <summary>Null for a class without a layout.</summary>
    public static ICellSource? Get(string name, int poolSize)
    {
        if (!_templates.TryGetValue(name, out var template) || !template.IsAlive())
        {
            if (ClosedList.Find(name) is not { } cell || CommonAssetLoaderManager.Instance.GetUIPrefabPath(cell) is not { } path) return null;
            if (AssetManager.Instance?.loadSync<GameObject>(path) is not { } loaded) return null;
            loaded.AddComponentIfNeeded(cell);
            _templates[name] = template = loaded;
        }
        return CellPools.Named(name, template, poolSize);
    }
}
