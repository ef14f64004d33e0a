using System.Collections.Generic;

namespace Corvel;

/// <summary>Free objects for reuse, nothing more.</summary>
public sealed class ObjectPool<T> where T : class, new()
{
    readonly Stack<T> _stack = new();

    public T Pop() => _stack.TryPop(out var element) ? element : new T();

    public void Push(T? element)
    {
        if (element is not null && !_stack.Contains(element)) _stack.Push(element);
    }
}
