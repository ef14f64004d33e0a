/*
 * Holds components and objects between the moment something happens to them and the point in the
 * frame where it takes effect. Enter files a component by its hooks, StartNew starts the new ones,
 * and EachFrame and LateFrame step only those marked as started. Destruction is reported through
 * FinishLater, Orphaned and DestroyAt, and carried through by FinishDestruction. The lists are
 * static and have no lock, so calls must come from one thread.
 */
using System.Collections.Generic;

namespace Engine;

/// <summary>The frame lists of all components: who starts, steps, and is destroyed when.</summary>
static class Life
{
    static readonly FrameList Each = new(late: false), Late = new(late: true);
    static readonly List<Component> ToStart = [];
    static readonly List<EngineObject> Ended = [];
    static readonly List<GameObject> Orphans = [];
    static readonly List<(double Due, GameObject Object)> Timed = [];
    static readonly Stack<List<Component>> Spare = [];

    /// <summary>All live objects without a parent.</summary>
    internal static ChildList Roots { get; private set; } = new();

    internal static void Reset()
    {
        Roots = new ChildList();
        Each.Clear();
        Late.Clear();
        ToStart.Clear();
        Ended.Clear();
        Orphans.Clear();
        Timed.Clear();
    }

    /// <summary>A component was switched on.</summary>
    internal static void Enter(Component component)
    {
        var hooks = component.Kind.Hooks;
        if ((hooks & Hooks.EachFrame) != 0) Each.Add(component);
        if ((hooks & Hooks.LateFrame) != 0) Late.Add(component);
        if (!component.Started && (hooks & (Hooks.Started | Hooks.EachFrame | Hooks.LateFrame)) != 0) ToStart.Add(component);
    }

    internal static void Leave(Component component)
    {
        Each.Remove(component);
        Late.Remove(component);
    }

    internal static void StartNew()
    {
        // Count is read anew on every turn, so a component that enters while another starts is
        // still started in this pass.
        for (var i = 0; i < ToStart.Count; i++) ToStart[i].Start();
        ToStart.Clear();
    }

    internal static void EachFrame() => Each.Step();

    internal static void LateFrame() => Late.Step();

    internal static void FinishLater(EngineObject ended) => Ended.Add(ended);

    /// <summary>What was put into something destroyed goes with it at the end of the frame.</summary>
    internal static void Orphaned(GameObject child) => Orphans.Add(child);

    internal static void DestroyAt(double due, GameObject target) => Timed.Add((due, target));

    internal static void FinishDestruction()
    {
        DestroyTimed();
        // Ends told here may queue more, so both lists are read by index and cleared only once
        // both are used up. Waiting orphans go before the next end.
        for (int orphan = 0, ended = 0; orphan < Orphans.Count || ended < Ended.Count;)
        {
            if (orphan < Orphans.Count)
            {
                var child = Orphans[orphan++];
                // A child that was moved to a living parent meanwhile is spared.
                if (child.Transform.Parent is { GameObject.Gone: true }) child.Destroy();
            }
            else if (Ended[ended++] is GameObject tree) tree.HearEnd();
            else ((Component)Ended[ended - 1]).HearEnd();
        }
        Orphans.Clear();
        Ended.Clear();
    }

    internal static void DestroyAll()
    {
        // a hook may make new objects while all goes down; after a few rounds they are left alone
        for (var round = 0; round < 10 && Roots.Count > 0; round++)
            foreach (var root in new ChildWalk(Roots)) root.GameObject.DestroyNow();
        FinishDestruction();
    }

    /// <summary>
    /// The caller owns the list until Return empties it; using it afterwards would disturb the next
    /// one to rent it.
    /// </summary>
    internal static List<Component> Rent() => Spare.TryPop(out var list) ? list : [];

    internal static void Return(List<Component> list)
    {
        list.Clear();
        Spare.Push(list);
    }

    static void DestroyTimed()
    {
        // The list is unsorted, so all of it is checked. After a removal the next entry slides
        // into i: with due times 3, 1, 2 at time 2, the first is passed and the others both go at
        // index 1.
        for (var i = 0; i < Timed.Count;)
        {
            var (due, target) = Timed[i];
            if (due > Clock.Time)
            {
                i++;
                continue;
            }
            Timed.RemoveAt(i);
            target.Destroy();
        }
    }

    /// <summary>Components in the order in which they were switched on. Leaving makes a hole, so a running step is not disturbed.</summary>
    sealed class FrameList(bool late)
    {
        Component?[] items = new Component?[64];
        /// <summary>
        /// The used length counts holes too: A, null, C has count 3 and holes 1.
        /// </summary>
        int count, holes;

        internal void Add(Component component)
        {
            if (count == items.Length) System.Array.Resize(ref items, count * 2);
            Slot(component) = count;
            items[count++] = component;
        }

        internal void Remove(Component component)
        {
            ref var slot = ref Slot(component);
            // Below zero means not in this list, so Leave can ask both lists without looking at
            // hooks.
            if (slot < 0) return;
            items[slot] = null;
            slot = -1;
            holes++;
        }

        internal void Step()
        {
            // Closing shifts components to lower indexes; done inside the loop, it could make the
            // step skip one.
            if (holes > 0) Close();
            var end = count; // what is switched on meanwhile waits for the next frame
            for (var i = 0; i < end; i++)
            {
                if (items[i] is not { Started: true } component) continue;
                if (late) component.StepLate();
                else component.StepEach();
            }
        }

        internal void Clear()
        {
            System.Array.Clear(items);
            count = holes = 0;
        }

        void Close()
        {
            var to = 0;
            for (var i = 0; i < count; i++)
            {
                if (items[i] is not { } component) continue;
                // For A, null, C the slot of C goes from 2 to 1, so that a later Remove still hits
                // the right entry.
                Slot(component) = to;
                items[to++] = component;
            }
            System.Array.Clear(items, to, count - to);
            count = to;
            holes = 0;
        }

        ref int Slot(Component component) => ref late ? ref component.LateSlot : ref component.EachSlot;
    }
}
