using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Effects or bullets that rest on the hidden layer until they are needed again.</summary>
sealed class FightObjectPool<TKey, T> where TKey : notnull where T : Component
{
    readonly Dictionary<TKey, Stack<T>> _idle = [];

    static Transform? Hidden => LayerManager.Instance.GetLayer(LayerType.HIDE);

    /// <summary>The templates are few, and the next fight needs the same: they stay loaded.</summary>
    public GameObject? GetPrefab(string path) => AssetsLoaderManager.Instance.LoadAsset<GameObject>(this, path);

    /// <summary>Made out of sight, so that it begins to play where it is put. Null without its template.</summary>
    public T? Make(string prefab) => GetPrefab(PathUtils.GetPrefabPath(prefab))?.Clone(Hidden).GetOrAdd<T>();

    /// <summary>Passes over what a restart has destroyed.</summary>
    public T? Take(TKey key)
    {
        if (!_idle.TryGetValue(key, out var stack)) return null;
        while (stack.TryPop(out var idle))
            if (idle.IsAlive()) return idle;
        return null;
    }

    public void Park(TKey key, T item)
    {
        if (!item.IsAlive()) return;
        if (Hidden is { } hidden) item.Transform.SetParent(hidden);
        if (!_idle.TryGetValue(key, out var stack)) _idle[key] = stack = [];
        stack.Push(item);
    }

    public void Clear()
    {
        foreach (var stack in _idle.Values)
            while (stack.TryPop(out var idle)) idle.GameObject.DestroyNow();
    }
}
