using System;
using System.Collections;

namespace Engine;

/// <summary>Lower numbers wake first when a tree is cloned; 0 where nothing is said.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class WakeOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>A member of a game component that templates store and clones copy.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StoredAttribute : Attribute;

/// <summary>Behaviour on an object. Wakes once, at once, active or not.</summary>
public abstract class Component : EngineObject
{
    public GameObject GameObject { get; internal set; } = null!;
    public Transform Transform => GameObject.Transform;
    public RectTransform RectTransform => Transform as RectTransform ?? throw new InvalidOperationException($"{GameObject.Path} is no interface element");
    public bool Enabled { get; set; } = true;
    public bool IsOn => throw new NotImplementedException();

    public T? Get<T>() where T : class => GameObject.Get<T>();

    /// <summary>Destroys this component alone.</summary>
    public void Destroy() => throw new NotImplementedException();
    public void DestroyNow() => throw new NotImplementedException();

    public Routine StartRoutine(IEnumerator steps) => throw new NotImplementedException();
    public void StopRoutine(Routine? routine) => routine?.Stop();
    public void StopRoutines() => throw new NotImplementedException();

    protected virtual void WhenWoken() { }
    protected virtual void WhenEnabled() { }
    protected virtual void WhenStarted() { }
    protected virtual void EachFrame() { }
    protected virtual void LateFrame() { }
    protected virtual void WhenDisabled() { }
    protected virtual void WhenDestroyed() { }

    /// <summary>
    /// Takes over the stored values of another component of the same type. Engine components override it and copy every
    /// settable value; for game components the [Stored] members are copied.
    /// </summary>
    internal virtual void CopyFrom(Component source, Copies copies) { }
}

/// <summary>During a clone: which original became which copy.</summary>
sealed class Copies
{
    /// <summary>The copy of a thing inside the cloned tree; things outside stay themselves.</summary>
    internal T? Of<T>(T? original) where T : EngineObject => throw new NotImplementedException();
}
