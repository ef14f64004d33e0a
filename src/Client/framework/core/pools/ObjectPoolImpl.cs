using System;
using System.Collections.Generic;

namespace Corvel;

/// <summary>Free objects for reuse, with calls when one is made, handed out or given back.</summary>
public sealed class ObjectPoolImpl<T>(Action<T>? on_get = null, Action<T>? on_release = null, Action<T>? on_new = null) where T : class, new()
{
    readonly Stack<T> _stack = new();

    public T Get()
    {
        if (!_stack.TryPop(out var element))
        {
            element = new T();
            on_new?.Invoke(element);
        }
        on_get?.Invoke(element);
        return element;
    }

    /// <summary>Giving the same object back twice does nothing.</summary>
    public void Release(T element)
    {
        if (_stack.Contains(element)) return;
        on_release?.Invoke(element);
        _stack.Push(element);
    }

    public void Clear() => _stack.Clear();
}
