/*
 * Keeps the components of one tree node and brings their on and off state in line with the tree,
 * whose parent and child links lie in Transform. The constructor attaches the transform before
 * anything else. A change of Active goes through SettleActive: Spread first renews the cached
 * inTree flags of the subtree and collects components, and only then do their hooks run.
 * Destruction switches the subtree off, takes it out of the tree and marks it Gone; HearEnd
 * follows later, or at once with DestroyNow.
 */
using System;
using System.Collections.Generic;
using System.Text;

namespace Engine;

/// <summary>A named thing in the tree. What it is comes from its components.</summary>
public sealed class GameObject : EngineObject
{
    /// <summary>Set while the clone to which this belongs has not woken whole: its on and off hooks wait.</summary>
    internal WakeGroup? Waking;
    internal bool Kept;

    /// <summary>
    /// Only the first count entries are filled; Parts shows just those, in order of attachment.
    /// </summary>
    Component[] parts = new Component[4];
    int count;
    int layer;
    /// <summary>
    /// active is the object's own switch, inTree the cached outcome with the parents counted in.
    /// dying is set before Gone, so that the object already counts as off while its last hooks run.
    /// </summary>
    bool active = true, inTree, dying;

    public GameObject(string name, Transform? parent = null, bool ui = false) : this(ui, name)
    {
        // Set before the transform enters the tree, because IsActiveUnder reads it: a child of a
        // template must not count as active.
        IsTemplate = parent is { GameObject.IsTemplate: true };
        Transform.Enter(parent);
        if (parent?.GameObject.Waking is { } group) group.Join(this);
    }

    /// <summary>Stands nowhere yet.</summary>
    GameObject(bool ui, string name)
    {
        Name = name;
        Transform = ui ? new RectTransform() : new Transform();
        // The transform does not go through Wake, yet Settle and HearEnd pass over components that
        // are not awake.
        Transform.Awake = true;
        Attach(Transform);
    }

    /// <summary>A twin without components, standing nowhere yet.</summary>
    internal GameObject(GameObject original) : this(original.Transform is RectTransform, original.Name)
    {
        (Tag, layer, active) = (original.Tag, original.layer, original.active);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public Transform Transform { get; }

    /// <summary>"root/child/name".</summary>
    public string Path
    {
        get
        {
            if (Transform.Parent is null) return Name;
            var path = new StringBuilder(Name);
            // Goes upwards and inserts in front, the slash before the name: "c" becomes "b/c",
            // then "a/b/c".
            for (var up = Transform.Parent; up is not null; up = up.Parent) path.Insert(0, '/').Insert(0, up.GameObject.Name);
            return path.ToString();
        }
    }

    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            // Here only the flag is recorded; no hook runs.
            if (Gone || IsTemplate) return;
            Transform.TellOrder();
            SettleActive();
        }
    }

    public bool ActiveInTree => inTree;

    /// <summary>A loaded asset: never wakes, steps, draws or is found.</summary>
    public bool IsTemplate
    {
        get;
        internal set
        {
            if (field == value) return;
            field = value;
            if (value) Life.Roots.Remove(Transform);
            // Cleared without settling, so no off hooks run. Taking the template flag away leaves
            // it false too, until SettleActive is called.
            inTree = false;
            for (var i = 0; i < Transform.ChildCount; i++) Transform.Child(i).GameObject.IsTemplate = value;
        }
    }

    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            if (Transform.FirstDrawable is not null) Drawing.OrderChanged(Transform);
        }
    }

    /// <summary>
    /// A span keeps its array and length: a component added during a walk is not visited, and one
    /// removed meanwhile still is. Walkers that call out must therefore test Gone, as Send does.
    /// </summary>
    internal ReadOnlySpan<Component> Parts => parts.AsSpan(0, count);

    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        for (var i = 0; i < Transform.ChildCount; i++) Transform.Child(i).GameObject.SetLayerBelow(layer);
    }

    public T Add<T>() where T : Component => (T)Add(typeof(T));

    public Component Add(Type type)
    {
        if (Gone) throw new InvalidOperationException($"{Name} is destroyed: no {type.Name} can be added");
        if (typeof(Transform).IsAssignableFrom(type)) throw new ArgumentException($"{Path} has its transform already");
        var component = ComponentKind.Of(type).Create();
        Attach(component);
        if (component is Drawable) Drawing.OrderChanged(Transform);
        if (IsTemplate) return component;
        // Waking comes before settling, because Settle ignores a component that is not awake.
        // While the clone group waits, Settle returns early and the on hooks come later.
        component.Wake();
        if (Waking is not null) Waking.Grown = true;
        component.Settle();
        return component;
    }

    public T GetOrAdd<T>() where T : Component => Get<T>() ?? Add<T>();

    public T? Get<T>() where T : class
    {
        foreach (var part in Parts)
            if (part is T found) return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var part in Parts)
            if (type.IsInstanceOfType(part)) return part;
        return null;
    }

    public T? GetAbove<T>() where T : class
    {
        // Starts at this object itself and does not look at active flags.
        for (var at = Transform; at is not null; at = at.Parent)
            if (at.GameObject.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Here and then below, in tree order. Skips what is switched off between here and there.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (Get<T>() is { } here) return here;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Child(i).GameObject;
            // Tests the child's own switch, not ActiveInTree, so the search also works inside
            // templates and below an object that is off. The object it starts from is not tested.
            if ((inactive || child.active) && child.GetBelow<T>(inactive) is { } found) return found;
        }
        return null;
    }

    /// <summary>
    /// Appends to the list without clearing it.
    /// </summary>
    public void GetAllBelow<T>(List<T> into, bool inactive = false) where T : class
    {
        foreach (var part in Parts)
            if (part is T found) into.Add(found);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Child(i).GameObject;
            if (inactive || child.active) child.GetAllBelow(into, inactive);
        }
    }

    /// <summary>Calls every component of this object that implements the interface; gives their number.</summary>
    public int Send<T>(Action<T> message) where T : class
    {
        var heard = 0;
        foreach (var part in Parts)
        {
            if (part.Gone || part is not T listener) continue;
            // Counted before the call: of three listeners of which one throws, the result is still
            // 3.
            heard++;
            try { message(listener); }
            catch (Exception e) { Log.Write(e, part); }
        }
        return heard;
    }

    /// <summary>A copy of this object and all below, live and awake when it returns.</summary>
    public GameObject Clone(Transform? parent = null) => Cloning.Clone([this], parent)[0];

    /// <summary>Out of the world at once; WhenDestroyed follows at the end of the frame.</summary>
    public void Destroy()
    {
        // TakeOut gives true once at most, so a second call, even from a hook during the first,
        // queues nothing.
        if (TakeOut()) Life.FinishLater(this);
    }

    public void DestroyNow()
    {
        // The result is ignored on purpose of the test below: after an earlier Destroy the object
        // is Gone already, and its end is heard now. Each component remembers that it heard it, so
        // the later round does not repeat it.
        TakeOut();
        if (Gone) HearEnd();
    }

    /// <summary>In game time.</summary>
    public void DestroyAfter(float seconds) => Life.DestroyAt(Clock.Time + seconds - Wait.Tolerance, this);

    /// <summary>Survives the unloading of its scene. For roots only.</summary>
    public void KeepForever()
    {
        if (Transform.Parent is null) Kept = true;
        else Log.Write(LogKind.Warning, "Only an object without a parent can be kept", this);
    }

    /// <summary>From the live roots on, active objects only.</summary>
    public static GameObject? Find(string path)
    {
        foreach (var root in Life.Roots.All)
        {
            if (!root.GameObject.active) continue;
            if (root.GameObject.Name == path) return root.GameObject;
            // For "Menu/Ok" the root "Menu" matches, since path[4] is the slash, and "Ok" is
            // searched below it. A root "Men" fails, as path[3] is 'u'. When nothing is found, the
            // next root is tried.
            if (path.StartsWith(root.GameObject.Name, StringComparison.Ordinal) && path.Length > root.GameObject.Name.Length
                && path[root.GameObject.Name.Length] == '/' && root.Find(path.AsSpan(root.GameObject.Name.Length + 1), activeOnly: true) is { } found)
                return found.GameObject;
        }
        return null;
    }

    /// <summary>The first active one anywhere.</summary>
    public static T? FindAny<T>() where T : class
    {
        foreach (var root in Life.Roots.All)
            if (root.GameObject.active && root.GameObject.GetBelow<T>() is { } found) return found;
        return null;
    }

    internal void Attach(Component component)
    {
        (component.GameObject, component.Transform) = (this, Transform);
        if (count == parts.Length) Array.Resize(ref parts, count * 2);
        parts[count++] = component;
        if (component is not Drawable drawable) return;
        if (Transform.FirstDrawable is null) Transform.FirstDrawable = drawable;
        else
        {
            // Drawables of one object form a chain in order of attachment; the new one goes to its
            // end.
            var last = Transform.FirstDrawable;
            while (last.NextHere is not null) last = last.NextHere;
            last.NextHere = drawable;
        }
    }

    internal void Remove(Component component)
    {
        var at = Array.IndexOf(parts, component, 0, count);
        if (at < 0) return;
        // a new array: whoever walks the old one is not disturbed
        var left = new Component[parts.Length];
        Array.Copy(parts, left, at);
        // Closes the gap: with count 4 and at 1, one entry is copied before it and 4 - 1 - 1 = 2
        // after it.
        Array.Copy(parts, at + 1, left, at, count - at - 1);
        (parts, count) = (left, count - 1);
        if (component is not Drawable drawable) return;
        if (Transform.FirstDrawable == drawable) Transform.FirstDrawable = drawable.NextHere;
        // The removed drawable keeps its own NextHere, so a walk standing on it can still go on.
        for (var before = Transform.FirstDrawable; before is not null; before = before.NextHere)
            if (before.NextHere == drawable) before.NextHere = drawable.NextHere;
        Drawing.OrderChanged(Transform);
    }

    /// <summary>Brings this object and all below in line with the flags above them, hooks included.</summary>
    internal void SettleActive()
    {
        // Nothing to do when the outcome is unchanged, for example when Active is set below a
        // parent that is off.
        if (IsActiveUnder(Transform.Parent) == inTree) return;
        var changed = Life.Rent();
        // The flags of the whole subtree change before the first hook runs, so no hook sees it
        // half switched.
        Spread(!inTree, changed);
        // Routines end before the off hooks are called.
        if (!inTree)
            foreach (var component in changed)
                if (component.RoutineCount > 0) Routines.End(component);
        // A hook may switch things again. Settle compares the present state with what the
        // component last heard, so an outdated entry in the list does no harm.
        foreach (var component in changed) component.Settle();
        Life.Return(changed);
    }

    bool TakeOut()
    {
        if (Gone || dying) return false;
        dying = true;
        // With dying set the object counts as off, so the off hooks run here while it still stands
        // in the tree and is not Gone. Afterwards Settle would find no way to its parents.
        if (!IsTemplate) SettleActive();
        Transform.Leave();
        MarkGone();
        // False for a template, whose components were not woken by Add and have no end to wait
        // for.
        return !IsTemplate;
    }

    internal void HearEnd()
    {
        foreach (var part in Parts) part.HearEnd();
        for (var i = 0; i < Transform.ChildCount; i++) Transform.Child(i).GameObject.HearEnd();
    }

    /// <summary>
    /// Reads the parent's cached flag, so the parent must be settled first; Spread sets its own
    /// flag before it looks at the children.
    /// </summary>
    bool IsActiveUnder(Transform? parent) => active && !dying && !Gone && !IsTemplate && (parent is null || parent.GameObject.inTree);

    void Spread(bool on, List<Component> changed)
    {
        inTree = on;
        // Components without hooks or running routines have nothing to hear and are left out.
        foreach (var part in Parts)
            if (part.Kind.Hooks != Hooks.None || part.RoutineCount > 0) changed.Add(part);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Child(i).GameObject;
            // A child that is off by its own switch stays false on both sides, and everything
            // below it is skipped.
            if (child.IsActiveUnder(Transform) != child.inTree) child.Spread(on, changed);
        }
    }

    void MarkGone()
    {
        Gone = true;
        foreach (var part in Parts) part.Gone = true;
        for (var i = 0; i < Transform.ChildCount; i++) Transform.Child(i).GameObject.MarkGone();
    }
}
