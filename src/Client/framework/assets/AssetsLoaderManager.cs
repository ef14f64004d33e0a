/*
 * Maps each owner to the assets it has loaded, so a repeated request by the same owner is answered
 * from the map without another load. LoadAsset looks there first, then goes through AssetManager
 * and records what it got. UnLoadAll gives each recorded path back once, and the owner has to call
 * it, since nothing here notices its end.
 */
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Keeps assets for owners that are no components, one reference for each path, until the owner lets go of them.</summary>
public class AssetsLoaderManager : Singleton<AssetsLoaderManager>
{
    /// <summary>
    /// Two owners that compare equal still keep separate assets; an owner stays referenced until
    /// UnLoadAll.
    /// </summary>
    readonly Dictionary<object, Dictionary<string, EngineObject>> _cache_hash_map = new(ReferenceEqualityComparer.Instance);

    public virtual void CacheLoad(object owner, string asset_path, EngineObject asset)
    {
        if (!_cache_hash_map.TryGetValue(owner, out var cache)) _cache_hash_map[owner] = cache = [];
        cache.TryAdd(asset_path, asset);
    }

    public T? GetFromCache<T>(object owner, string asset_path) where T : EngineObject =>
        _cache_hash_map.GetValueOrDefault(owner)?.GetValueOrDefault(asset_path) as T;

    public T? LoadAsset<T>(object owner, string asset_path) where T : EngineObject
    {
        if (GetFromCache<T>(owner, asset_path) is { } cached) return cached;
        if (AssetManager.Instance is not { } manager) return null;
        var asset = manager.loadSync<T>(asset_path);
        // The failed try has counted on the pack, and nothing is cached, so the next call tries
        // again.
        if (asset is null) manager.UnloadAsset(asset_path);
        else CacheLoad(owner, asset_path, asset);
        return asset;
    }

    public Sprite? LoadAtlasAsset(object owner, string atlas_path, string sprite_name) => LoadAsset<Atlas>(owner, atlas_path)?.Find(sprite_name);

    public void UnLoadAll(object owner)
    {
        if (!_cache_hash_map.Remove(owner, out var cache)) return;
        foreach (var path in cache.Keys) AssetManager.Instance?.UnloadAsset(path);
    }
}
