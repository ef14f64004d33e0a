using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A named thing in the tree. What it is comes from its components.</summary>
public sealed class GameObject : EngineObject
{
    public GameObject(string name, Transform? parent = null, bool ui = false) => throw new NotImplementedException();

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>"root/child/name".</summary>
    public string Path => throw new NotImplementedException();
    public bool Active { get; set; }
    public bool ActiveInTree => throw new NotImplementedException();
    public bool IsTemplate { get; internal set; }
    public int Layer { get; set; }
    public Transform Transform { get; }

    public void SetLayerBelow(int layer) => throw new NotImplementedException();

    public T Add<T>() where T : Component => throw new NotImplementedException();
    public Component Add(Type type) => throw new NotImplementedException();
    public T GetOrAdd<T>() where T : Component => throw new NotImplementedException();
    public T? Get<T>() where T : class => throw new NotImplementedException();
    public Component? Get(Type type) => throw new NotImplementedException();
    public T? GetAbove<T>() where T : class => throw new NotImplementedException();
    public T? GetBelow<T>(bool inactive = false) where T : class => throw new NotImplementedException();
    public void GetAllBelow<T>(List<T> into, bool inactive = false) where T : class => throw new NotImplementedException();

    /// <summary>Calls every component of this object that implements the interface; gives their number.</summary>
    public int Send<T>(Action<T> message) where T : class => throw new NotImplementedException();

    public GameObject Clone(Transform? parent = null) => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
    public void DestroyNow() => throw new NotImplementedException();
    public void DestroyAfter(float seconds) => throw new NotImplementedException();
    /// <summary>Survives the unloading of its scene. For roots only.</summary>
    public void KeepForever() => throw new NotImplementedException();

    public static GameObject? Find(string path) => throw new NotImplementedException();
    public static T? FindAny<T>() where T : class => throw new NotImplementedException();
}
