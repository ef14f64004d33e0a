using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// Takes assets out of the packs. A pack opens with all that it needs, counts who uses it, and closes in the frame after its
/// last user let go. Loads that take several frames stand in AssetLoader.Later.cs.
/// </summary>
public sealed partial class AssetLoader : Component
{
    const string MANIFEST_ASSET = "AssetBundleManifest.packs.json";

    /// <summary>Assets whose absence the log knows.</summary>
    static readonly HashSet<string> _missing = [];
    /// <summary>Packs that this process has opened. What was taken from them may live on after they closed.</summary>
    static readonly HashSet<string> _read = [];

    readonly Dictionary<string, AssetBundleObject> _asset_bundle_map = [];
    readonly Dictionary<string, AssetBundleObject> _asset_bundle_loading_dic = [];
    /// <summary>Packs that somebody let go of.</summary>
    readonly HashSet<string> assetBundleUnloading = [];
    readonly Dictionary<string, string[]> _dependencies = [];
    readonly List<string> _temp = [];
    readonly List<AssetLoadInfo> spawnedDatas = [], despawnedDatas = [];
    PackManifest? m_Manifest;
    int _manifest_update;

    static AssetLoader() => FreshStart.Join(() =>
    {
        _missing.Clear();
        _read.Clear();
    });

    /// <summary>Whether a new copy of this pack needs a new start.</summary>
    public static bool HasRead(string pack) => _read.Contains(pack);

    /// <summary>The open packs by name.</summary>
    public IReadOnlyDictionary<string, AssetBundleObject> GetBundleMap() => _asset_bundle_map;

    public EngineObject? loadSync(AssetLoadInfo info)
    {
        var (pack, name) = AssetPlace.Of(info.assetPath);
        return Use(pack) is { } bundle ? Take(bundle, name, info.assetObjectType) : null;
    }

    public EngineObject? loadSync(string path) => loadSync(path, null);

    public T? loadSync<T>(string path) where T : EngineObject => loadSync(path, typeof(T)) as T;

    /// <summary>A copy of an object's template. Nobody counts it.</summary>
    public T? Instantiate<T>(string path) where T : EngineObject => (loadSync<T>(path) as GameObject)?.Clone() as T;

    /// <summary>The whole picture.</summary>
    public Sprite? GetSprite(string path) => GameObjectEx.CreateSprite(loadSync<Texture>(path));

    /// <summary>From what is shipped inside the program.</summary>
    public EngineObject? LoadFromResourcesSync(AssetLoadInfo info)
    {
        var path = info.assetPath.StartsWith("Assets/", StringComparison.Ordinal) ? info.assetPath["Assets/".Length..] : info.assetPath;
        if (path.LastIndexOf('.') is >= 0 and var dot) path = path[..dot];
        var asset = BuiltIn.Load<EngineObject>(path);
        return info.assetObjectType?.IsInstanceOfType(asset) == false ? null : asset;
    }

    /// <summary>Opens a pack with all that it needs and takes a reference.</summary>
    public AssetBundleObject? LoadAB(string name)
    {
        if (!LoadManifest()) return null;
        foreach (var needed in DependenciesOf(name)) Open(needed); // without a damaged one the rest still shows
        if (Open(name) is not { } bundle) return null;
        _AddRef(bundle);
        return bundle;
    }

    /// <summary>Gives one reference back. Nothing closes before the next frame.</summary>
    public void Unload(string path)
    {
        if (_asset_bundle_map.TryGetValue(AssetPlace.Of(path).Pack, out var bundle)) Unload(bundle);
    }

    public void Unload(AssetBundleObject bundle)
    {
        Release(bundle);
        if (bundle.uses == 0) return; // given back more often than taken: what it needs is not to suffer
        bundle.uses--;
        foreach (var needed in bundle.depends) Release(needed);
    }

    /// <summary>Closes the path's pack at once, whoever uses it.</summary>
    /// <param name="path">Of any asset in it.</param>
    /// <param name="unload_all">Its assets vanish from the screen too.</param>
    public void UnloadAssetBundle(string path, bool unload_all)
    {
        if (_asset_bundle_map.TryGetValue(AssetPlace.Of(path).Pack, out var bundle)) Close(bundle, unload_all);
    }

    /// <summary>The list of what each pack needs. An update brings a new one.</summary>
    public bool LoadManifest()
    {
        if (m_Manifest is not null && _manifest_update == FilePathHelper.UpdateCount) return true;
        var pack = AssetPack.Open(FilePathHelper.GetManifestAssetBundleFullPath());
        _read.Add(FilePathHelper.MANIFEST);
        m_Manifest = pack?.Load<PackManifest>(MANIFEST_ASSET);
        pack?.Close(withAssets: false);
        _manifest_update = FilePathHelper.UpdateCount;
        _dependencies.Clear();
        return m_Manifest is not null;
    }

    protected override void EachFrame()
    {
        if (waitingAssetBundleAssetsList.Count > 0) TakeUpWaiting();
        if (assetBundleUnloading.Count > 0) HandleUnloadList();
    }

    protected override void WhenDestroyed()
    {
        foreach (var bundle in _asset_bundle_map.Values) bundle.ab?.Close(withAssets: true);
        _asset_bundle_map.Clear();
    }

    EngineObject? loadSync(string path, Type? type)
    {
        var info = Spawn(path, null, null, AssetLoadType.COMMON, type);
        var asset = loadSync(info);
        Despawn(info);
        return asset;
    }

    AssetBundleObject? Use(string pack)
    {
        if (!_asset_bundle_map.TryGetValue(pack, out var bundle)) return LoadAB(pack);
        _AddRef(bundle);
        return bundle;
    }

    static EngineObject? Take(AssetBundleObject bundle, string name, Type? type) => Checked(bundle.ab?.Load(name, type), name, type);

    static EngineObject? Checked(EngineObject? asset, string name, Type? type)
    {
        if (asset is null && _missing.Add(name)) Log.Write(LogKind.Error, $"There is no {type?.Name ?? "asset"} {name}");
        return asset;
    }

    /// <summary>From the table or from its file. An open under way ends on the spot, and whoever waits for it finds the pack in the table.</summary>
    AssetBundleObject? Open(string name)
    {
        if (_asset_bundle_map.TryGetValue(name, out var bundle)) return bundle;
        return _asset_bundle_loading_dic.TryGetValue(name, out bundle)
            ? Enter(bundle, bundle.request?.Result)
            : Enter(new(name), AssetPack.Open(FilePathHelper.GetFilePathAbsolute(name)));
    }

    AssetBundleObject? Enter(AssetBundleObject bundle, AssetPack? pack)
    {
        _asset_bundle_loading_dic.Remove(bundle.ab_name);
        _read.Add(bundle.ab_name);
        (bundle.ab, bundle.request) = (pack, null);
        return pack is null ? null : _asset_bundle_map[bundle.ab_name] = bundle;
    }

    /// <summary>Counts one on the pack and one on each that it needs. Its first user sees to it that those stand.</summary>
    void _AddRef(AssetBundleObject bundle)
    {
        if (bundle.uses++ == 0) AddDependenceAB(bundle.ab_name, bundle);
        bundle.ref_count++;
        foreach (var needed in bundle.depends) needed.ref_count++;
    }

    void AddDependenceAB(string name, AssetBundleObject bundle)
    {
        bundle.depends.Clear();
        foreach (var needed in DependenciesOf(name))
            if (Open(needed) is { } other) bundle.depends.Add(other);
    }

    /// <summary>The manifest writes every "_" as "/".</summary>
    string[] DependenciesOf(string name)
    {
        if (!LoadManifest()) return [];
        if (_dependencies.TryGetValue(name, out var needed)) return needed;
        var listed = m_Manifest!.DependenciesOf(name.Replace('_', '/'));
        needed = new string[listed.Count];
        for (var i = 0; i < needed.Length; i++) needed[i] = listed[i].Replace('/', '_').ToLowerInvariant();
        return _dependencies[name] = needed;
    }

    void Release(AssetBundleObject bundle)
    {
        if (--bundle.ref_count < 1) assetBundleUnloading.Add(bundle.ab_name);
    }

    /// <summary>Closes what is still unused. Who took something again in the meantime keeps it.</summary>
    void HandleUnloadList()
    {
        _temp.AddRange(assetBundleUnloading);
        assetBundleUnloading.Clear();
        foreach (var name in _temp)
            if (_asset_bundle_map.TryGetValue(name, out var bundle) && bundle.ref_count < 1) Close(bundle, with_assets: true);
        _temp.Clear();
    }

    void Close(AssetBundleObject bundle, bool with_assets)
    {
        _asset_bundle_map.Remove(bundle.ab_name);
        for (; bundle.uses > 0; bundle.uses--)
            foreach (var needed in bundle.depends) Release(needed);
        bundle.ab?.Close(with_assets);
        bundle.ab = null;
    }

    public static AssetLoadInfo CreateNewData() => new("", null, null, null);

    public AssetLoadInfo Spawn(string path, object? info, IAssetLoaderReceiver? receiver, AssetLoadType type, Type? asset_type)
    {
        AssetLoadInfo record;
        if (despawnedDatas.Count == 0) record = CreateNewData();
        else
        {
            record = despawnedDatas[^1];
            despawnedDatas.RemoveAt(despawnedDatas.Count - 1);
        }
        spawnedDatas.Add(record);
        (record.assetPath, record.info, record.receiver, record.type, record.assetObjectType) = (path, info, receiver, type, asset_type);
        return record;
    }

    /// <summary>Records that callers made themselves stay theirs.</summary>
    public void Despawn(AssetLoadInfo record)
    {
        if (spawnedDatas.Remove(record)) despawnedDatas.Add(record);
    }
}
