using System;
using System.Collections;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Loads that take several frames. Each request is answered exactly once, whatever goes wrong.</summary>
public sealed partial class AssetLoader
{
    const float SCENE_SETTLES = 0.1f;

    readonly Deque<AssetLoadInfo> _load_info_deque = [];
    /// <summary>Queued requests whose pack is just being opened for somebody else.</summary>
    readonly List<AssetLoadInfo> waitingAssetBundleAssetsList = [];
    bool _startLoad;
    Routine? _enumerator;

    /// <summary>Queues a request. It is answered in the next frame at the earliest.</summary>
    public void load(AssetLoadInfo info)
    {
        _load_info_deque.push(info);
        if (_startLoad) return;
        _startLoad = true;
        StartRoutine(startLoad());
    }

    public void load(IAssetLoaderReceiver? receiver, string path, object? info, AssetLoadType type, Type? asset_type) =>
        load(Spawn(path, info, receiver, type, asset_type));

    /// <summary>Serves the entries one after another and opens their packs in the background, so that frames go on smoothly.</summary>
    public Routine loadAsync(IReadOnlyList<AssetLoadInfo> infos) => _enumerator = StartRoutine(startLoadList(infos));

    public Routine loadAsync<T>(string path, IAssetLoaderReceiver? receiver) where T : EngineObject =>
        loadAsync([Spawn(path, null, receiver, AssetLoadType.COMMON, typeof(T))]);

    /// <summary>Ends the last list. The entry being served is still answered, the others never are.</summary>
    public void StopLoadAsync()
    {
        _enumerator?.Stop();
        _enumerator = null;
    }

    /// <summary>In two frames the path's pack closes, whoever uses it. What was taken from it stays on the screen.</summary>
    public void UnloadAssetBundleDeferred(string path) => StartRoutine(UnloadAssetBundleRoutine(path));

    public void UnloadSceneAsync(string scene_name) => App.UnloadScene(scene_name);

    IEnumerator UnloadAssetBundleRoutine(string path)
    {
        yield return null;
        yield return null;
        UnloadAssetBundle(path, unload_all: false);
    }

    IEnumerator startLoad()
    {
        yield return null;
        var max_deque_count = _load_info_deque.Count;
        while (_load_info_deque.shift() is { } info)
        {
            var (pack, name) = AssetPlace.Of(info.assetPath);
            EngineObject? asset = null;
            if (_asset_bundle_map.ContainsKey(pack)) asset = loadSync(info);
            else if (info.type == AssetLoadType.SCENE) yield return StartRoutine(LoadGameScene(info, max_deque_count));
            else if (_asset_bundle_loading_dic.ContainsKey(pack))
            {
                waitingAssetBundleAssetsList.Add(info);
                continue;
            }
            else if (LoadAB(pack) is { } bundle)
            {
                asset = Take(bundle, name, info.assetObjectType);
                yield return Wait.FrameEnd;
            }
            Deliver(info, asset);
        }
        _startLoad = false;
    }

    void TakeUpWaiting()
    {
        for (var i = 0; i < waitingAssetBundleAssetsList.Count;)
        {
            var info = waitingAssetBundleAssetsList[i];
            if (_asset_bundle_loading_dic.ContainsKey(AssetPlace.Of(info.assetPath).Pack))
            {
                i++;
                continue;
            }
            waitingAssetBundleAssetsList.RemoveAt(i);
            load(info);
        }
    }

    IEnumerator startLoadList(IReadOnlyList<AssetLoadInfo> infos)
    {
        yield return Wait.FrameEnd;
        for (var i = 0; i < infos.Count; i++) yield return StartRoutine(LoadAsync(infos[i], infos.Count));
    }

    IEnumerator LoadAsync(AssetLoadInfo info, int max_deque_count)
    {
        var (pack, name) = AssetPlace.Of(info.assetPath);
        EngineObject? asset = null;
        if (_asset_bundle_map.TryGetValue(pack, out var bundle))
        {
            _AddRef(bundle);
            asset = Take(bundle, name, null);
        }
        else if (info.type == AssetLoadType.SCENE) yield return StartRoutine(LoadGameScene(info, max_deque_count));
        else
        {
            yield return StartRoutine(LoadABAsync(pack, opened => bundle = opened));
            if (bundle?.ab is { } source)
            {
                var request = source.LoadLater(name);
                yield return request;
                asset = Checked(request.Result, name, null);
            }
        }
        Deliver(info, asset);
    }

    /// <summary>Opens a pack and what it needs in the background, one a frame, and takes a reference.</summary>
    IEnumerator LoadABAsync(string name, Action<AssetBundleObject?> callback)
    {
        if (!LoadManifest())
        {
            callback(null);
            yield break;
        }
        foreach (var pack in (string[])[.. DependenciesOf(name), name])
        {
            assetBundleUnloading.Remove(pack); // else it closes before it is counted
            if (_asset_bundle_map.ContainsKey(pack)) continue;
            if (!_asset_bundle_loading_dic.ContainsKey(pack))
            {
                var opening = new AssetBundleObject(pack) { request = AssetPack.OpenLater(FilePathHelper.GetFilePathAbsolute(pack)) };
                _asset_bundle_loading_dic.Add(pack, opening);
                yield return null;
                if (opening.request is { } request) Enter(opening, request.Result); // unless somebody needed it sooner
            }
            while (_asset_bundle_loading_dic.ContainsKey(pack)) yield return Wait.FrameEnd;
        }
        var bundle = Open(name); // again, if somebody used it and let go of it meanwhile
        if (bundle is not null) _AddRef(bundle);
        callback(bundle);
    }

    static IEnumerator LoadGameScene(AssetLoadInfo info, int max_deque_count)
    {
        var scene = App.LoadScene(info.assetPath);
        while (!scene.Done)
        {
            yield return null;
            info.receiver?.OnAssetLoadProgress(info.assetPath, info.info, scene.Progress / max_deque_count, 1, 1);
        }
        yield return Wait.Seconds(SCENE_SETTLES);
    }

    void Deliver(AssetLoadInfo info, EngineObject? asset)
    {
        try
        {
            info.receiver?.OnAssetLoadProgress(info.assetPath, info.info, 1, 1, 1);
            info.receiver?.OnAssetLoadReceive(info.assetPath, asset, info.info);
        }
        catch (Exception e)
        {
            Log.Write(e, this); // the requests behind it are waiting
        }
        Despawn(info);
    }
}
