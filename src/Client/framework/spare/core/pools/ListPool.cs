using System.Collections.Generic;

namespace Corvel;

/// <summary>Empty lists for reuse.</summary>
public static class ListPool<T>
{
    static readonly ObjectPoolImpl<List<T>> _list_pool = new(on_release: x => x.Clear());

    static ListPool() => FreshStart.Join(() => _list_pool.Clear());

    public static List<T> Get() => _list_pool.Get();
    public static void Release(List<T> list) => _list_pool.Release(list);
}

/// <summary>Empty dictionaries for reuse.</summary>
public static class DictionaryPool<TKey, TValue> where TKey : notnull
{
    static readonly ObjectPoolImpl<Dictionary<TKey, TValue>> _dictionary_pool = new(on_release: x => x.Clear());

    static DictionaryPool() => FreshStart.Join(() => _dictionary_pool.Clear());

    public static Dictionary<TKey, TValue> Get() => _dictionary_pool.Get();
    public static void Release(Dictionary<TKey, TValue> dictionary) => _dictionary_pool.Release(dictionary);
}

/// <summary>Empty linked lists for reuse.</summary>
public static class LinkedListPool<T>
{
    static readonly ObjectPoolImpl<LinkedList<T>> _linked_list_pool = new(on_release: x => x.Clear());

    static LinkedListPool() => FreshStart.Join(() => _linked_list_pool.Clear());

    public static LinkedList<T> Get() => _linked_list_pool.Get();
    public static void Release(LinkedList<T> list) => _linked_list_pool.Release(list);
}
