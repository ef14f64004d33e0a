/*
 * Copies object trees and wakes the copies. Cloning.Clone first builds all objects and empty
 * components, noting each pair in Copies, and only then copies the values, so that references
 * within the trees can be led to the copies. Copies beneath a template become templates and stay
 * asleep; others join a WakeGroup, enter their parent and wake, and Release then settles them.
 * Copies and groups are kept in Spare stacks for reuse, and a clone that starts within another
 * takes a different one.
 */
using System;
using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>During a clone: which original became which copy.</summary>
sealed class Copies
{
    readonly Dictionary<EngineObject, EngineObject> copies = [];

    /// <summary>The copy of a thing inside the cloned tree; things outside stay themselves.</summary>
    internal T? Of<T>(T? original) where T : EngineObject =>
        original is not null && copies.TryGetValue(original, out var copy) ? (T)copy : original;

    /// <summary>
    /// Throws if the original is there already, so the trees given to one Clone must not overlap.
    /// </summary>
    internal void Add(EngineObject original, EngineObject copy) => copies.Add(original, copy);

    internal void Clear() => copies.Clear();

    internal void Copy(StoredMember member, Component from, Component to)
    {
        var value = member.Get(from);
        // A member without a setter keeps its own list or dictionary, which is refilled in place.
        if (member.CanSet) member.Set(to, CopyOf(value));
        else Refill(value, member.Get(to));
    }

    /// <summary>Lists and dictionaries are copied with what they hold; plain values stay.</summary>
    internal object? CopyOf(object? value)
    {
        // A struct is passed on whole: references in its fields are not led to the copies.
        if (value is null or string or ValueType) return value;
        if (value is EngineObject thing) return Of(thing);
        if (value is StoredRecord record) return record.CopyWith(this);
        if (value is Array { Rank: 1 } array)
        {
            var copy = (Array)array.Clone();
            // For primitive items Clone has done all the work; others may hold references or lists
            // that need copies of their own.
            if (!value.GetType().GetElementType()!.IsPrimitive)
                for (var i = 0; i < copy.Length; i++) copy.SetValue(CopyOf(copy.GetValue(i)), i);
            return copy;
        }
        if (value is IList or IDictionary && value.GetType().GetConstructor(Type.EmptyTypes) is not null)
        {
            var copy = Activator.CreateInstance(value.GetType());
            Refill(value, copy);
            return copy;
        }
        // What no case above takes is shared by original and copy, such as a list without a public
        // empty constructor.
        return value;
    }

    void Refill(object? from, object? to)
    {
        if (from is IDictionary pairs && to is IDictionary map)
        {
            // The target may already hold entries from its constructor.
            map.Clear();
            foreach (DictionaryEntry pair in pairs) map.Add(CopyOf(pair.Key)!, CopyOf(pair.Value));
        }
        else if (from is IList items && to is IList list)
        {
            list.Clear();
            foreach (var item in items) list.Add(CopyOf(item));
        }
    }
}

/// <summary>Objects that wake together: none of their on and off hooks runs before the last has woken.</summary>
sealed class WakeGroup
{
    static readonly Stack<WakeGroup> Spare = [];

    readonly List<GameObject> members = [];

    /// <summary>Objects or components came in while it woke.</summary>
    internal bool Grown;

    internal static WakeGroup Rent() => Spare.TryPop(out var group) ? group : new WakeGroup();

    internal void Join(GameObject member)
    {
        member.Waking = this;
        members.Add(member);
        Grown = true;
    }

    internal void JoinTree(GameObject tree)
    {
        Join(tree);
        for (var i = 0; i < tree.Transform.ChildCount; i++) JoinTree(tree.Transform.Child(i).GameObject);
    }

    internal void Release(ReadOnlySpan<GameObject> roots, List<Component> woken)
    {
        // Comes before Settle, so that what the hooks clone there is not added to this finished
        // group.
        foreach (var member in members) member.Waking = null;
        // If nothing came in, woken is still the complete list from Clone. Otherwise it is
        // gathered anew from the roots, with members that now stand elsewhere added after them.
        if (Grown)
        {
            woken.Clear();
            foreach (var root in roots) Collect(root, woken);
            foreach (var member in members) // those that a hook moved elsewhere
                if (!IsBelow(member, roots))
                    foreach (var part in member.Parts) woken.Add(part);
        }
        // The group is emptied and handed back before the hooks run, as they may clone and rent it
        // again; from here on only woken is used.
        members.Clear();
        Spare.Push(this);
        Cloning.InWakeOrder(woken, component => component.Settle());
    }

    static void Collect(GameObject tree, List<Component> into)
    {
        foreach (var part in tree.Parts) into.Add(part);
        for (var i = 0; i < tree.Transform.ChildCount; i++) Collect(tree.Transform.Child(i).GameObject, into);
    }

    static bool IsBelow(GameObject member, ReadOnlySpan<GameObject> roots)
    {
        foreach (var root in roots)
            if (member == root || member.Transform.IsBelow(root.Transform)) return true;
        return false;
    }
}

static class Cloning
{
    static readonly Stack<Copies> Spare = [];

    /// <summary>Copies several trees as one: references between them lead to the copies, and all wake together.</summary>
    internal static GameObject[] Clone(ReadOnlySpan<GameObject> originals, Transform? parent)
    {
        var copies = Spare.TryPop(out var spare) ? spare : new Copies();
        List<Component> from = Life.Rent(), to = Life.Rent();
        var roots = new GameObject[originals.Length];
        for (var i = 0; i < roots.Length; i++) roots[i] = Build(originals[i], null, copies, from, to);
        // Build added to both lists together, so equal indexes belong together. A component whose
        // copying fails is logged, and the others go on.
        for (var i = 0; i < to.Count; i++)
        {
            try { to[i].CopyFrom(from[i], copies); }
            catch (Exception e) { Log.Write(e, to[i]); }
        }
        copies.Clear();
        Spare.Push(copies);

        // A template's part must not wake, so its copies are only marked and put in place.
        if (parent is { GameObject.IsTemplate: true })
            foreach (var root in roots)
            {
                root.IsTemplate = true;
                root.Transform.Enter(parent);
            }
        else Wake(roots, parent, to);
        Life.Return(from);
        Life.Return(to);
        return roots;
    }

    /// <summary>Runs an action for all components, lower wake orders first, equal ones as they stand.</summary>
    internal static void InWakeOrder(List<Component> components, Action<Component> action)
    {
        // Each round finds the lowest order above the last one and runs its components, without
        // sorting the list: orders 5, -1, 5 run as -1, then both 5 as they stand. The action must
        // not change the list, or the foreach throws.
        for (int? last = null; ;)
        {
            int? next = null;
            foreach (var component in components)
            {
                var order = component.Kind.WakeOrder;
                if ((last is null || order > last) && (next is null || order < next)) next = order;
            }
            if (next is null) return;
            foreach (var component in components)
                if (component.Kind.WakeOrder == next) action(component);
            last = next;
        }
    }

    static void Wake(GameObject[] roots, Transform? parent, List<Component> components)
    {
        // Beneath a parent that is still waking, the roots join its group and are not released
        // here: whoever rented that group does so after the last of all has woken.
        var outer = parent?.GameObject.Waking;
        var group = outer ?? WakeGroup.Rent();
        // Joined first, so that Waking is set on the whole tree before Enter or any Wake runs.
        foreach (var root in roots) group.JoinTree(root);
        // Joining the group's own trees set this too; from here on it tells only of later
        // arrivals.
        if (outer is null) group.Grown = false;
        foreach (var root in roots) root.Transform.Enter(parent);
        InWakeOrder(components, component => component.Wake());
        if (outer is null) group.Release(roots, components);
    }

    static GameObject Build(GameObject original, GameObject? parent, Copies copies, List<Component> from, List<Component> to)
    {
        var copy = new GameObject(original);
        copies.Add(original, copy);
        foreach (var part in original.Parts)
        {
            // A new object has its transform already, so that one is paired with the original's;
            // other parts are created and attached.
            var twin = part is Transform ? copy.Transform : part.Kind.Create();
            if (part is not Transform) copy.Attach(twin);
            copies.Add(part, twin);
            from.Add(part);
            to.Add(twin);
        }
        parent?.Transform.Hold(copy.Transform);
        // Going by index keeps the siblings in their order.
        for (var i = 0; i < original.Transform.ChildCount; i++) Build(original.Transform.Child(i).GameObject, copy, copies, from, to);
        return copy;
    }
}
