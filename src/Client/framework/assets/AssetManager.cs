using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>The one way to an asset: its path names the pack that holds it.</summary>
public sealed class AssetManager : SingletonBehaviour<AssetManager>
{
    /// <summary>Null marks a pack that can't be opened.</summary>
    readonly Dictionary<string, AssetPack?> _packs = [];

    public EngineObject? loadSync(string asset_path) => PackOf(asset_path)?.Load(NameInPack(asset_path));

    public T? loadSync<T>(string asset_path) where T : EngineObject => PackOf(asset_path)?.Load<T>(NameInPack(asset_path));

    public void UnloadAsset(string asset_path) { }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        foreach (var pack in _packs.Values) pack?.Close(withAssets: true);
        _packs.Clear();
    }

    AssetPack? PackOf(string asset_path)
    {
        var name = FilePathHelper.AssetBundlePathToName(asset_path);
        if (!_packs.TryGetValue(name, out var pack)) _packs[name] = pack = AssetPack.Open(FilePathHelper.GetFilePathAbsolute(name));
        return pack;
    }

    /// <summary>Some folders are written with two slashes; the pack knows one.</summary>
    static string NameInPack(string asset_path)
    {
        while (asset_path.Contains("//")) asset_path = asset_path.Replace("//", "/");
        return asset_path.ToLowerInvariant();
    }
}
