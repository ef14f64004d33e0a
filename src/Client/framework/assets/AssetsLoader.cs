using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>A piece of the interface. The assets that it loads are given back when it is destroyed.</summary>
public abstract class AssetsLoader : Component
{
    readonly List<string> _loaded_asset = [];
    readonly Dictionary<string, EngineObject> _asset_dic = [];

    public T? LoadAsset<T>(string asset_path) where T : EngineObject
    {
        if (AssetManager.Instance is not { } manager) return null;
        if (manager.loadSync<T>(asset_path) is not { } asset)
        {
            manager.UnloadAsset(asset_path); // its pack has counted the try
            return null;
        }
        _asset_dic.TryAdd(asset_path, asset);
        CacheLoad(asset_path);
        return asset;
    }

    /// <summary>Gives back with the others what was loaded elsewhere.</summary>
    public virtual void CacheLoad(string asset_path) => _loaded_asset.Add(asset_path);

    public void UnLoadAll() => ClearAsset();

    protected void ClearAsset()
    {
        foreach (var path in _loaded_asset) AssetManager.Instance?.UnloadAsset(path);
        _loaded_asset.Clear();
        _asset_dic.Clear();
    }

    protected override void WhenDestroyed() => ClearAsset();
}
