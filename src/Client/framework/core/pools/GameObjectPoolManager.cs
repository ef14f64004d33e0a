using System.Collections.Generic;

namespace Corvel;

public interface IDestroyPool
{
    void DestroyPool();
    /// <summary>When none of its objects is in use and it can load its template again.</summary>
    void DestroyUnused();
}

/// <summary>Knows the pools whose objects a restart destroys. They stay known and load their templates again.</summary>
public sealed class GameObjectPoolManager : Singleton<GameObjectPoolManager>
{
    readonly OrderedDictionary<int, IDestroyPool> _all_pools_dic = [];
    int _last_guid;

    /// <summary>A number that no other pool has.</summary>
    public int NewGuid() => ++_last_guid;

    public bool RegisterDestroyPool(int guid, IDestroyPool pool) => _all_pools_dic.TryAdd(guid, pool);

    public void DestroyAllPool()
    {
        for (var i = 0; i < _all_pools_dic.Count; i++) _all_pools_dic.GetAt(i).Value.DestroyPool();
    }

    public void DestroyUnused()
    {
        for (var i = 0; i < _all_pools_dic.Count; i++) _all_pools_dic.GetAt(i).Value.DestroyUnused();
    }
}
