using System;

/// <summary>
/// Listeners in the order of their coming, each once. A change makes a new array, so every delivery keeps the listeners of its
/// own beginning, also one that starts inside another.
/// </summary>
public class ListenerSet<T> where T : class
{
    public T[] Snapshot { get; private set; } = [];

    public void Add(T listener)
    {
        if (Array.IndexOf(Snapshot, listener) < 0) Snapshot = [.. Snapshot, listener];
    }

    public void Remove(T listener)
    {
        if (Array.IndexOf(Snapshot, listener) is >= 0 and var at) Snapshot = [.. Snapshot.AsSpan(0, at), .. Snapshot.AsSpan(at + 1)];
    }

    public void Clear() => Snapshot = [];
}
