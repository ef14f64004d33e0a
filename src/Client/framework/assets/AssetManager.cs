using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// The one way to an asset. Whoever loads by a path gives it back with <see cref="UnloadAsset"/>: its pack closes when nobody
/// is left. The first loader does all the work, whatever thread is named.
/// </summary>
public sealed class AssetManager : SingletonBehaviour<AssetManager>
{
    public const int MAX_THREAD = 4;

    public readonly AssetLoader[] loaders = new AssetLoader[MAX_THREAD];

    AssetLoader Loader => loaders[0];

    protected override void WhenWoken()
    {
        base.WhenWoken();
        for (var i = 0; i < MAX_THREAD; i++) loaders[i] = GameObject.Add<AssetLoader>();
    }

    public void load(IAssetLoaderReceiver? receiver, string asset_path, object? info = null, AssetLoadType type = AssetLoadType.COMMON, int thread_index = 0, Type? asset_type = null) =>
        Loader.load(receiver, asset_path, info, type, asset_type);

    public void load(AssetLoadInfo info, int thread_index = 0) => Loader.load(info);

    public EngineObject? loadSync(string asset_path, int thread_index = 0) => Loader.loadSync(asset_path);

    public EngineObject? loadSync(AssetLoadInfo info, int thread_index = 0) => Loader.loadSync(info);

    public T? loadSync<T>(string asset_path, int thread_index = 0) where T : EngineObject => Loader.loadSync<T>(asset_path);

    public void loadAsync(IReadOnlyList<AssetLoadInfo> infos, int thread_index = 0) => Loader.loadAsync(infos);

    public void loadAsync<T>(string asset_path, int thread_index, IAssetLoaderReceiver? receiver) where T : EngineObject => Loader.loadAsync<T>(asset_path, receiver);

    public T? Instantiate<T>(string asset_path) where T : EngineObject => Loader.Instantiate<T>(asset_path);

    public Sprite? GetSprite(string asset_path) => Loader.GetSprite(asset_path);

    public void UnloadAsset(string asset_path, bool check = false, bool unload_all = false) => Loader.Unload(asset_path);

    public void UnloadAssetDeferred(string asset_path, bool release = false) => Loader.UnloadAssetBundleDeferred(asset_path);

    public void UnloadSceneAsync(string scene_name) => Loader.UnloadSceneAsync(scene_name);

    public IReadOnlyDictionary<string, AssetBundleObject> GetAssetBundleObjectDic(int thread_index = 0) => Loader.GetBundleMap();

    /// <summary>By the loader of that number.</summary>
    public AssetPack? LoadAB(string name, int thread_index = 0) => loaders[thread_index].LoadAB(name)?.ab;

    /// <summary>Ends the last list of the loader of that number.</summary>
    public void StopLoad(int thread_index = 0) => loaders[thread_index].StopLoadAsync();
}
