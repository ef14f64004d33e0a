using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Can be stored as two lists. The engine copies dictionaries by itself and needs neither call.</summary>
public class SerializableDictionary<K, V> : Dictionary<K, V> where K : notnull
{
    public List<K> keys = [];
    public List<V> values = [];

    public virtual void OnBeforeSerialize()
    {
        keys.Clear();
        values.Clear();
        foreach (var (key, value) in this)
        {
            keys.Add(key);
            values.Add(value);
        }
    }

    /// <summary>The first of two equal keys counts; a key without a value is dropped.</summary>
    public virtual void OnAfterDeserialize()
    {
        Clear();
        for (var i = 0; i < Math.Min(keys.Count, values.Count); i++) TryAdd(keys[i], values[i]);
        keys.Clear();
        values.Clear();
    }
}

/// <summary>Elements of a layout by name.</summary>
public sealed class SerializeableDictionaryStringAndUIComp : SerializableDictionary<string, Component>;
