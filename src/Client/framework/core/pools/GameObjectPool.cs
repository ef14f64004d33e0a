using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// Copies of one template for lists, rows and effects: handed out by <see cref="Spawn"/>, parked by Despawn and used again.
/// A cell's pool derives from it, names its loader and keeps one static instance.
/// </summary>
public class GameObjectPool<T> : IDestroyPool where T : Component
{
    readonly LinkedList<T> activedList = new(), deactiveList = new();
    readonly Transform? root;
    readonly bool _registers;
    T? template;
    bool _if_template_set;
    int _guid;
    string _named_after = "", _group_name = "";

    /// <summary>Of a template that the owner holds; the owner also lets the pool go.</summary>
    public GameObjectPool(GameObject template_object, Action<T>? on_instance = null)
    {
        OnInstance = on_instance;
        Prepare(template_object);
    }

    /// <summary>Loads its template when it is first needed. A restart destroys its objects.</summary>
    public GameObjectPool(Action<T>? on_instance = null)
    {
        OnInstance = on_instance;
        _registers = true;
        Register();
        FreshStart.Join(Forget);
    }

    /// <summary>Begins with some copies made. A restart destroys its objects.</summary>
    public GameObjectPool(Transform? root, GameObject template_object, int defaultAllocSize, Action<T>? on_instance = null)
    {
        (this.root, OnInstance, _registers) = (root, on_instance, true);
        Prepare(template_object);
        Register();
        for (var i = 0; i < defaultAllocSize; i++)
            if (Instance(false) is { } made) deactiveList.AddLast(made);
    }

    /// <summary>Hears of each object that <see cref="Spawn"/> had to make.</summary>
    public Action<T>? OnInstance { get; set; }

    public int activeCount => activedList.Count;

    public LinkedList<T> ActivedListCopy() => new(activedList);

    public virtual void DestroyPool()
    {
        DespawnAll(true);
        if (template.IsAlive()) template.GameObject.Destroy();
        template = null;
        _if_template_set = false;
    }

    public void DestroyUnused()
    {
        if (GetAssetLoader() is null) return;
        foreach (var used in activedList)
            if (used.IsAlive()) return;
        DestroyPool();
    }

    /// <summary>Cell pools name the loader that knows their layout.</summary>
    public virtual AssetLoaderManagerBase? GetAssetLoader() => null;

    public virtual void LoadTemplate()
    {
        if (GetAssetLoader()?.LoadUI(typeof(T)) is { } loaded) SetTemplatePrefab(loaded.GameObject);
    }

    /// <summary>Null when no template can be had.</summary>
    public virtual T? Spawn(Transform? parent = null)
    {
        while (deactiveList.First is { } parked)
        {
            deactiveList.Remove(parked);
            if (!parked.Value.IsAlive()) continue;
            activedList.AddLast(parked);
            // under its parent first: it is switched on once and in place
            if (parent is not null) parked.Value.Transform.SetParent(parent);
            parked.Value.GameObject.Active = true;
            return parked.Value;
        }
        if (Instance(true, parent) is not { } made) return null;
        activedList.AddLast(made);
        OnInstance?.Invoke(made);
        return made;
    }

    /// <summary>Parks it below the given parent, else on the hidden layer. A second time does nothing.</summary>
    public virtual void Despawn(T? component, Transform? pool_parent = null)
    {
        if (!component.IsAlive()) return;
        var place = activedList.Find(component);
        if (place is null && deactiveList.Contains(component)) return;
        if (place is not null) activedList.Remove(place);
        deactiveList.AddLast(place ?? new LinkedListNode<T>(component));
        component.GameObject.Active = false;
        if (pool_parent is not null) component.Transform.SetParent(pool_parent);
        else LayerManager.Instance.AddToHideLayerCollapse(component.Transform, GroupName(component));
    }

    public void Despawn(GameObject? game_object) => Despawn(game_object?.Get<T>());

    /// <summary>Parks them all and empties the collection.</summary>
    public void Despawn(ICollection<T> components, Transform? pool_parent = null)
    {
        if (components is IList<T> list)
            for (var i = 0; i < list.Count; i++) Despawn(list[i], pool_parent);
        else
            foreach (var component in components) Despawn(component, pool_parent);
        if (!components.IsReadOnly) components.Clear();
    }

    public void Despawn<TKey>(IDictionary<TKey, T> components, Transform? pool_parent = null)
    {
        foreach (var component in components.Values) Despawn(component, pool_parent);
        components.Clear();
    }

    public void DespawnToHideLayer(T? component) => Despawn(component, LayerManager.Instance.GetLayer(LayerType.HIDE));

    public void DespawnToHideLayer(ICollection<T> components) => Despawn(components, LayerManager.Instance.GetLayer(LayerType.HIDE));

    /// <summary>Destroys every object, or only switches off what is handed out, which then keeps its place.</summary>
    public void DespawnAll(bool destroy)
    {
        if (destroy)
        {
            // one by one: a hook may give something back meanwhile
            while ((deactiveList.First ?? activedList.First) is { } next)
            {
                next.List!.Remove(next);
                if (next.Value.IsAlive()) next.Value.GameObject.Destroy();
            }
            return;
        }
        while (activedList.First is { } place)
        {
            activedList.Remove(place);
            if (!place.Value.IsAlive()) continue;
            deactiveList.AddLast(place);
            place.Value.GameObject.Active = false;
        }
    }

    public T? GetTemplate()
    {
        if (template.IsAlive()) return template;
        _if_template_set = false; // else the new one would be refused
        template = null;
        Register();
        LoadTemplate();
        return template;
    }

    /// <summary>Only the first one counts.</summary>
    public void SetTemplatePrefab(GameObject template_object)
    {
        if (_if_template_set) return;
        _if_template_set = true;
        template = template_object.Get<T>();
    }

    /// <summary>One more copy, which belongs to the caller.</summary>
    public T? Instance(bool active) => Instance(active, null);

    T? Instance(bool active, Transform? parent)
    {
        if (GetTemplate() is not { } original) return null;
        var made = original.GameObject.Clone(parent);
        if (parent is null && root is not null) made.Transform.SetParent(root, keepWorld: true);
        made.Active = active;
        return made.Get<T>();
    }

    void Prepare(GameObject template_object)
    {
        template = template_object.Get<T>();
        template_object.Name += "(template)";
        template_object.Active = false;
    }

    /// <summary>Static pools outlive a fresh start and join the new manager when they are next used.</summary>
    void Register()
    {
        if (!_registers || _guid != 0) return;
        _guid = GameObjectPoolManager.Instance.NewGuid();
        GameObjectPoolManager.Instance.RegisterDestroyPool(_guid, this);
    }

    void Forget()
    {
        activedList.Clear();
        deactiveList.Clear();
        (template, _if_template_set, _guid) = (null, false, 0);
    }

    string GroupName(T component)
    {
        var name = (template.OrNull() ?? component).GameObject.Name;
        if (name != _named_after) (_named_after, _group_name) = (name, name + "Pool");
        return _group_name;
    }
}
