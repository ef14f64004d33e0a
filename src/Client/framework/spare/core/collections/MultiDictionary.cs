/*
 * Stores values under a pair of keys, as a dictionary of dictionaries that inherits the outer one.
 * The two-key Add makes an inner dictionary when the first key is new, and the two-key Remove
 * drops it with its last value, so these two leave no empty ones behind. TryGetDic and the
 * inherited members hand out the inner dictionaries themselves, and changes made there bypass that
 * rule.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;

namespace Corvel;

/// <summary>A value for two keys.</summary>
public class MultiDictionary<K1, K2, V> : Dictionary<K1, Dictionary<K2, V>> where K1 : notnull where K2 : notnull
{
    /// <summary>
    /// A missing pair gives the default: with int values, 0 may be stored or absent, and only
    /// TryGetValue tells which.
    /// </summary>
    public V? this[K1 k1, K2 k2] => TryGetValue(k1, k2, out var v) ? v : default;

    public bool TryGetDic(K1 k1, [MaybeNullWhen(false)] out Dictionary<K2, V> dic) => TryGetValue(k1, out dic);

    public bool TryGetValue(K1 k1, K2 k2, [MaybeNullWhen(false)] out V v)
    {
        // Needed because a missing first key ends the next line before the inner lookup assigns v.
        v = default;
        return TryGetValue(k1, out var dic) && dic.TryGetValue(k2, out v);
    }

    public bool ContainsKey(K1 k1, K2 k2) => TryGetValue(k1, out var dic) && dic.ContainsKey(k2);

    public bool ContainsValue(K1 k1, V v) => TryGetValue(k1, out var dic) && dic.ContainsValue(v);

    /// <summary>The value may stand under any second key, as long as this one exists.</summary>
    public bool ContainsValue(K1 k1, K2 k2, V v) => TryGetValue(k1, out var dic) && dic.ContainsKey(k2) && dic.ContainsValue(v);

    /// <summary>A value that is there stays.</summary>
    public void Add(K1 k1, K2 k2, V v)
    {
        if (!TryGetValue(k1, out var dic)) Add(k1, dic = []);
        dic.TryAdd(k2, v);
    }

    public bool Remove(K1 k1, K2 k2)
    {
        if (!TryGetValue(k1, out var dic) || !dic.Remove(k2)) return false;
        if (dic.Count == 0) Remove(k1);
        return true;
    }

    public void ForEach(Action<V>? action)
    {
        if (action is null) return;
        foreach (var dic in Values)
            foreach (var v in dic.Values) action(v);
    }

    /// <summary>
    /// Runs lazily, as the caller enumerates; adding a first key meanwhile makes it throw. A second
    /// key that stands under two first keys comes twice.
    /// </summary>
    public IEnumerable<K2> ForEach(Func<K1, bool>? filter1)
    {
        foreach (var (k1, dic) in this)
        {
            // A missing filter gives null, which is not false, so it lets everything through.
            if (filter1?.Invoke(k1) == false) continue;
            foreach (var k2 in dic.Keys) yield return k2;
        }
    }

    public IEnumerable<V> ForEach(Func<K1, bool>? filter1, Func<K2, bool>? filter2)
    {
        foreach (var (k1, dic) in this)
        {
            if (filter1?.Invoke(k1) == false) continue;
            foreach (var (k2, v) in dic)
                if (filter2?.Invoke(k2) != false) yield return v;
        }
    }
}
