/*
 * Creates an instance of T on first use with double-checked locking: the volatile read serves
 * later calls without the lock, and inside the lock a second check keeps two threads from both
 * constructing. Releasing empties the field, so the next read of Instance constructs again.
 */
using System.Collections.Generic;
using System.Threading;

namespace Corvel;

public interface IReleasableInstance
{
    void ReleaseInstance();
}

/// <summary>One instance for the whole process, created on first use, from any thread.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static readonly Lock _lock = new();
    static readonly List<T> _singleton_list = [];
    static volatile T? _instance;

    static Singleton() => FreshStart.Join(() =>
    {
        _instance = null;
        _singleton_list.Clear();
    });

    public static T Instance
    {
        get
        {
            if (_instance is { } there) return there;
            lock (_lock)
            {
                if (_instance is null)
                {
                    var made = new T();
                    _instance = made;
                    _singleton_list.Add(made);
                }
                return _instance;
            }
        }
    }

    /// <summary>Forgets the instance; the next use makes a new one.</summary>
    public virtual void ReleaseInstance()
    {
        _singleton_list.Remove((T)this);
        _instance = null;
    }

    /// <summary>
    /// Static fields exist once for each T, so this reaches that T alone, and only if its class
    /// also implements IReleasableInstance. It walks a copy because ReleaseInstance shrinks the
    /// list.
    /// </summary>
    public static void ClearAllInstance()
    {
        foreach (var instance in _singleton_list.ToArray())
            if (instance is IReleasableInstance) instance.ReleaseInstance();
    }
}
