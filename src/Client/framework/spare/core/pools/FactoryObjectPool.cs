using System.Collections.Generic;

namespace Corvel;

public interface IObjectPoolItem<TKey>
{
    TKey Key_Type { get; }
}

/// <summary>Free objects kept by the key they were made for.</summary>
public abstract class FactoryObjectPool<TKey, TValue> where TKey : notnull where TValue : class, IObjectPoolItem<TKey>
{
    readonly Dictionary<TKey, Stack<TValue>> _pool = [];

    public TValue Pop(TKey type) => _pool.TryGetValue(type, out var free) && free.TryPop(out var value) ? value : Create(type);

    protected abstract TValue Create(TKey type);

    public virtual void Push(TValue value)
    {
        if (!_pool.TryGetValue(value.Key_Type, out var free)) _pool[value.Key_Type] = free = new Stack<TValue>();
        if (!free.Contains(value)) free.Push(value);
    }
}
