/*
 * Dictionaries that hold a list or a set of values for a key. Adding creates the collection with
 * the first value and removing the last value drops the key, so these methods leave no key with an
 * empty collection. The members marked new hide those of Dictionary only for callers that use the
 * derived type; through a Dictionary reference the base versions run.
 */
using System.Collections.Generic;

namespace Corvel;

/// <summary>Several values for a key, in the order in which they came.</summary>
public class UnOrderMultiMap<K, T> : Dictionary<K, List<T>> where K : notnull
{
    /// <summary>Stands for every missing key: never change it.</summary>
    public readonly List<T> Empty = [];

    public new List<T> this[K k] => GetValueOrNull(k) ?? Empty;

    public void Add(K k, T t)
    {
        if (GetValueOrNull(k) is not { } list) Add(k, list = []);
        list.Add(t);
    }

    public bool Remove(K k, T t)
    {
        if (GetValueOrNull(k) is not { } list || !list.Remove(t)) return false;
        if (list.Count == 0) Remove(k);
        return true;
    }

    public new bool Remove(K k)
    {
        // Empties the list before letting it go, so whoever still holds it sees no values; GetAll
        // hands out a copy that keeps them.
        GetValueOrNull(k)?.Clear();
        return base.Remove(k);
    }

    public T[] GetAll(K k) => [.. this[k]];

    public bool Contains(K k, T t) => this[k].Contains(t);

    List<T>? GetValueOrNull(K k) => TryGetValue(k, out var list) ? list : null;
}

/// <summary>Several different values for a key.</summary>
[Spare]
public class UnOrderMultiMapSet<K, T> : Dictionary<K, HashSet<T>> where K : notnull
{
    /// <summary>
    /// A missing key yields a fresh set that is not stored: values added to it are lost, so go
    /// through Add.
    /// </summary>
    public new HashSet<T> this[K k] => TryGetValue(k, out var set) ? set : [];

    /// <summary>Of all values, not of keys.</summary>
    public new int Count
    {
        get
        {
            var count = 0;
            foreach (var set in Values) count += set.Count;
            return count;
        }
    }

    public void Add(K k, T t)
    {
        if (!TryGetValue(k, out var set)) Add(k, set = []);
        set.Add(t);
    }

    public bool Remove(K k, T t)
    {
        if (!TryGetValue(k, out var set) || !set.Remove(t)) return false;
        if (set.Count == 0) Remove(k);
        return true;
    }

    public new bool Remove(K k)
    {
        if (TryGetValue(k, out var set)) set.Clear();
        return base.Remove(k);
    }

    public bool Contains(K k, T t) => TryGetValue(k, out var set) && set.Contains(t);
}
