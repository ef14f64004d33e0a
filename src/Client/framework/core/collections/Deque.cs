using System.Collections.Generic;

namespace Corvel;

/// <summary>A list that grows and shrinks at both ends; the front is index 0.</summary>
public class Deque<T> : List<T>
{
    public void push(T t) => Add(t);

    public T? pop() => Take(Count - 1);

    public T? shift() => Take(0);

    public void unshift(T t) => Insert(0, t);

    T? Take(int index)
    {
        if (Count == 0) return default;
        var taken = this[index];
        RemoveAt(index);
        return taken;
    }
}
