/*
 * Keeps children in an array that is copied only when a walk would notice a change. ChildWalk
 * borrows the array through BeginWalk and gives it back through EndWalk; Remove and Move call Own
 * first, which swaps in a clone while a walk runs. Each child's Place is a hint that IndexOf
 * checks and corrects.
 */
using System;

namespace Engine;

/// <summary>Transforms in sibling order. A running walk keeps its own picture: changes then go to a new array.</summary>
sealed class ChildList
{
    Transform[] items = new Transform[4];
    /// <summary>
    /// Counts walks over the present array only; a new array starts at 0.
    /// </summary>
    int walks;

    internal int Count { get; private set; }

    internal Transform this[int index] => items[index];

    internal ReadOnlySpan<Transform> All => items.AsSpan(0, Count);

    internal void Add(Transform child)
    {
        // Needs no Own: a running walk has its own count and never reaches the new slot.
        if (Count == items.Length)
        {
            Array.Resize(ref items, Count * 2);
            walks = 0;
        }
        child.Place = Count;
        items[Count++] = child;
    }

    internal void Remove(Transform child)
    {
        var at = IndexOf(child);
        if (at < 0) return;
        Own();
        Array.Copy(items, at + 1, items, at, Count - at - 1);
        items[--Count] = null!;
    }

    internal void Move(int from, int to)
    {
        Own();
        var child = items[from];
        // Moving B from 1 to 3 in A B C D shifts C and D down: A C D B.
        if (from < to) Array.Copy(items, from + 1, items, from, to - from);
        else Array.Copy(items, to, items, to + 1, from - to);
        items[to] = child;
        child.Place = to;
    }

    /// <summary>The child remembers its last place; siblings that left or moved may have shifted it.</summary>
    internal int IndexOf(Transform child)
    {
        if (child.Place < Count && ReferenceEquals(items[child.Place], child)) return child.Place;
        return child.Place = Array.IndexOf(items, child, 0, Count);
    }

    internal Transform[] BeginWalk()
    {
        walks++;
        return items;
    }

    internal void EndWalk(Transform[] walked)
    {
        // Walks over an array that was replaced are no longer counted.
        if (ReferenceEquals(walked, items) && walks > 0) walks--;
    }

    void Own()
    {
        if (walks == 0) return;
        items = (Transform[])items.Clone();
        walks = 0;
    }
}

/// <summary>Walks the children as they were when the walk began.</summary>
public struct ChildWalk : IDisposable
{
    readonly ChildList? list;
    Transform[]? items;
    int count, next;

    internal ChildWalk(ChildList? list) => this.list = list;

    public readonly Transform Current => items![next - 1];

    public readonly ChildWalk GetEnumerator()
    {
        var walk = this;
        if (list is null) return walk;
        walk.items = list.BeginWalk();
        walk.count = list.Count;
        return walk;
    }

    public bool MoveNext() => next++ < count;

    /// <summary>
    /// A foreach calls this also when it is left early.
    /// </summary>
    public readonly void Dispose()
    {
        if (items is not null) list!.EndWalk(items);
    }
}
