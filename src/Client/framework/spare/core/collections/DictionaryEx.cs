using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;

namespace Corvel;

public static class DictionaryEx
{
    public static void ForEach<TKey, TValue>(this IDictionary<TKey, TValue> dic, Action<KeyValuePair<TKey, TValue>> action)
    {
        foreach (var pair in dic) action(pair);
    }
}

/// <summary>Whether a reference is set. A destroyed object still is: ask it with IsAlive.</summary>
public static class ObjectEx
{
    public static bool IsNull([NotNullWhen(false)] this object? obj) => obj is null;

    public static bool IsNotNull([NotNullWhen(true)] this object? obj) => obj is not null;
}
