using System;
using System.Collections.Generic;

namespace Corvel;

/// <summary>Free objects of any class, kept by their exact class.</summary>
public sealed class MonoPool : IDisposable
{
    readonly Dictionary<Type, Queue<object>> pool = [];

    static MonoPool() => FreshStart.Join(() => Instance.Dispose());

    public static MonoPool Instance { get; } = new();

    public object Fetch(Type type) => pool.TryGetValue(type, out var free) && free.TryDequeue(out var found) ? found : Activator.CreateInstance(type)!;

    public T Fetch<T>() where T : class => (T)Fetch(typeof(T));

    public void Recycle(object obj)
    {
        var type = obj.GetType();
        if (!pool.TryGetValue(type, out var free)) pool[type] = free = new Queue<object>();
        if (!free.Contains(obj)) free.Enqueue(obj);
    }

    public void Dispose() => pool.Clear();
}

/// <summary>A borrowed list: dispose of it, and don't touch it afterwards.</summary>
public class ListComponent<T> : List<T>, IDisposable
{
    public static ListComponent<T> Create() => MonoPool.Instance.Fetch<ListComponent<T>>();

    public static ListComponent<T> Create(ref List<T> list)
    {
        var created = Create();
        created.AddRange(list);
        return created;
    }

    public virtual void Dispose()
    {
        Clear();
        MonoPool.Instance.Recycle(this);
        GC.SuppressFinalize(this);
    }
}

/// <summary>A borrowed set: dispose of it, and don't touch it afterwards.</summary>
public sealed class HashSetComponent<T> : HashSet<T>, IDisposable
{
    public static HashSetComponent<T> Create() => MonoPool.Instance.Fetch<HashSetComponent<T>>();

    public static HashSetComponent<T> Create(ref HashSet<T> set)
    {
        var created = Create();
        created.UnionWith(set);
        return created;
    }

    public void Dispose()
    {
        Clear();
        MonoPool.Instance.Recycle(this);
    }
}
