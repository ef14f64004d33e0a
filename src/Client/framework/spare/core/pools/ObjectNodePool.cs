using System.Collections;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Named pools of plain objects that can go home by themselves after a time.</summary>
public sealed class ObjectNodePoolManager : Singleton<ObjectNodePoolManager>
{
    readonly Dictionary<string, ObjectNodePool> m_PoolDic = [];
    readonly Transform m_RootPoolTrans = new GameObject("ObjcetNodePoolManager").Transform;

    /// <summary>The pool of that name; null when it is of another class.</summary>
    public T? CreateObjectPool<T>(string poolName) where T : ObjectNodePool, new()
    {
        if (m_PoolDic.TryGetValue(poolName, out var there)) return there as T;
        var pool = new T();
        pool.Init(poolName, new GameObject(poolName, m_RootPoolTrans).Transform);
        m_PoolDic.Add(poolName, pool);
        return pool;
    }

    public GameObject? GetGameObject(string poolName, float lifetTime) => m_PoolDic.GetValueOrDefault(poolName)?.Get(lifetTime);

    public void RemoveGameObject(string poolName, GameObject go) => m_PoolDic.GetValueOrDefault(poolName)?.Remove(go);

    public void Destroy()
    {
        m_PoolDic.Clear();
        m_RootPoolTrans.GameObject.Destroy();
    }
}

/// <summary>A queue of switched-off objects, all made from one template.</summary>
public class ObjectNodePool
{
    const int m_DefaultMaxCount = 10;

    readonly Queue<GameObject> m_PoolQueue = new();
    readonly int m_MaxCount = m_DefaultMaxCount;
    string m_PoolName = "";
    Transform? m_Parent;

    public GameObject? TemplateObject { get; set; }

    public virtual void Init(string poolName, Transform transform) => (m_PoolName, m_Parent) = (poolName, transform);

    /// <summary>Gives a switched-off object. With a lifetime above 0 it returns that many seconds after it was switched on.</summary>
    public virtual GameObject? Get(float lifetime)
    {
        if (lifetime < 0) return null;
        if (!m_PoolQueue.TryDequeue(out var found))
        {
            if (!TemplateObject.IsAlive()) return null;
            found = TemplateObject.Clone();
            found.Transform.SetParent(m_Parent, keepWorld: true);
            found.Active = false;
        }
        var info = found.GetOrAdd<ObjectInfo>();
        (info.PoolName, info.Lifetime) = (m_PoolName, lifetime);
        return found;
    }

    public virtual void Remove(GameObject obj)
    {
        if (m_PoolQueue.Contains(obj)) return;
        if (m_PoolQueue.Count > m_MaxCount)
        {
            obj.Destroy();
            return;
        }
        m_PoolQueue.Enqueue(obj);
        obj.Transform.SetParent(m_Parent, keepWorld: true);
        obj.Active = false;
    }

    public virtual void Destroy() => m_PoolQueue.Clear();
}

/// <summary>Sends its object home when its time is over.</summary>
public sealed class ObjectInfo : Component
{
    /// <summary>Seconds of game time; 0 for none.</summary>
    public float Lifetime { get; set; }
    public string PoolName { get; set; } = "";

    protected override void WhenEnabled()
    {
        if (Lifetime > 0) StartRoutine(GoHome());
    }

    IEnumerator GoHome()
    {
        yield return Wait.Seconds(Lifetime);
        ObjectNodePoolManager.Instance.RemoveGameObject(PoolName, GameObject);
    }
}
