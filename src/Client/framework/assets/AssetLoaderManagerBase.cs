using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// What is loaded before the game begins, and the layout of every interface class. Subclasses list both in their constructor.
/// </summary>
public abstract class AssetLoaderManagerBase : IAssetLoaderReceiver
{
    readonly List<AssetLoadInfo> _load_info_list = [];
    /// <summary>Layouts that are built when their class is first asked for.</summary>
    readonly List<AssetLoadInfo> _load_info_deferred_list = [];
    readonly List<string> _loaded_asset_path_list = [];
    bool _is_loading, _is_loaded;

    public Action? OnLoadFinishedDelegate { get; set; }
    /// <summary>Hears the share that is done.</summary>
    public Action<float>? OnLoadOneDelegate { get; set; }

    public void AddCommonRes(string path) => _load_info_list.Add(new(path, null, this, null));

    public void AddPrefab(string name) => AddCommonRes(PathUtils.GetPrefabPath(name));

    public void AddUIPrefab(string name, Type? ui_class, bool deferred) => (deferred ? _load_info_deferred_list : _load_info_list)
        .Add(new(PathUtils.GetUIPrefabPath(name), ui_class, this, ui_class is null ? AssetLoadType.COMMON : AssetLoadType.UI, null));

    public void AddSceneRes(string scene) => _load_info_list.Add(new(scene, null, this, AssetLoadType.SCENE, null));

    /// <summary>Loads the main rows over several frames. While that runs, a second call only takes over the reports.</summary>
    public virtual void LoadModules(Action? on_load_finish, Action<float>? on_load_one)
    {
        (OnLoadFinishedDelegate, OnLoadOneDelegate) = (on_load_finish, on_load_one);
        if (_is_loaded || _loaded_asset_path_list.Count == _load_info_list.Count) OnLoadFinished();
        else if (!_is_loading)
        {
            _is_loading = true;
            AssetManager.Instance?.loadAsync(_load_info_list);
        }
    }

    /// <summary>A new instance of the class's layout, parked on the hidden layer; null without one.</summary>
    public virtual UITemplate? LoadUI(Type ui_class)
    {
        if (GetUIPrefabPath(ui_class) is not { } path)
        {
            Log.Write(LogKind.Error, $"{ui_class.Name} has no layout");
            return null;
        }
        return Build(path, ui_class.Name, ui_class) as UITemplate;
    }

    /// <summary>The first row of a class counts.</summary>
    public string? GetUIPrefabPath(Type ui_class) =>
        (_load_info_deferred_list.Find(x => Equals(x.info, ui_class)) ?? _load_info_list.Find(x => Equals(x.info, ui_class)))?.assetPath;

    public void ReleaseAsset(string asset_path)
    {
        if (_loaded_asset_path_list.Remove(asset_path)) _is_loaded = false;
        AssetManager.Instance?.UnloadAsset(asset_path);
    }

    public void PostProcessWhenAllLoaded()
    {
        InitUIBatch(_load_info_list);
        (_is_loading, _is_loaded) = (false, true);
    }

    public virtual void OnAssetLoadReceive(string url, EngineObject? asset_data, object? info)
    {
        _loaded_asset_path_list.Add(url);
        OnOneAssetLoaded(url, _loaded_asset_path_list.Count, _load_info_list.Count);
        if (_loaded_asset_path_list.Count < _load_info_list.Count) return;
        PostProcessWhenAllLoaded();
        OnLoadFinished();
    }

    public virtual void OnAssetLoadError(string url, object? info) { }

    public virtual void OnAssetLoadProgress(string url, object? info, float progress, int bytesLoaded, int bytesTotal) { }

    protected virtual void OnOneAssetLoaded(string path, int count, int total) => OnLoadOneDelegate?.Invoke((float)count / total);

    protected virtual void OnLoadFinished()
    {
        var finished = OnLoadFinishedDelegate;
        (OnLoadFinishedDelegate, OnLoadOneDelegate) = (null, null);
        finished?.Invoke();
    }

    /// <summary>Builds the layouts among the rows, except those whose class stands already.</summary>
    static void InitUIBatch(List<AssetLoadInfo> rows)
    {
        foreach (var row in rows)
            if (row is { type: AssetLoadType.UI, info: Type ui_class } && UITemplate.Standing(ui_class) is null) Build(row.assetPath, row.GetPrefabName(), ui_class);
    }

    /// <summary>Nothing half-built stays behind when a step fails.</summary>
    static Component? Build(string path, string name, Type ui_class)
    {
        GameObject? built = null;
        try
        {
            built = PrefabLoadManager.Instance.LoadSync(path, LayerManager.Instance.GetLayer(LayerType.HIDE) ?? throw new InvalidOperationException("There are no layers yet"));
            if (built is null)
            {
                Log.Write(LogKind.Error, $"{ui_class.Name} cannot be built: no layout at {path}");
                return null;
            }
            built.Name = name;
            return built.AddComponentIfNeeded(ui_class);
        }
        catch (Exception e)
        {
            Log.Write(LogKind.Error, $"{ui_class.Name} cannot be built from {path}");
            Log.Write(e);
            built?.Destroy();
            return null;
        }
    }
}
