using System;
using Engine;

namespace Corvel;

public enum AssetLoadType { COMMON = 1, SCENE = 2, UI = 3 }

/// <summary>Hears of requests that take several frames.</summary>
public interface IAssetLoaderReceiver
{
    /// <summary>Once for each request; without an asset when there is none to be had.</summary>
    void OnAssetLoadReceive(string url, EngineObject? asset_data, object? info);
    void OnAssetLoadError(string url, object? info) { }
    void OnAssetLoadProgress(string url, object? info, float progress, int bytesLoaded, int bytesTotal) { }
}

/// <summary>One wish for an asset or, by its name, for a scene.</summary>
public sealed class AssetLoadInfo(string assetPath, object? info, IAssetLoaderReceiver? receiver, AssetLoadType type, Type? assetObjectType)
{
    public string assetPath = assetPath;
    /// <summary>The caller's own, handed back with every report.</summary>
    public object? info = info;
    public IAssetLoaderReceiver? receiver = receiver;
    public AssetLoadType type = type;
    /// <summary>None takes whatever bears the name.</summary>
    public Type? assetObjectType = assetObjectType;

    public AssetLoadInfo(string assetPath, object? info, IAssetLoaderReceiver? receiver, Type? assetObjectType)
        : this(assetPath, info, receiver, AssetLoadType.COMMON, assetObjectType) { }

    /// <summary>The file's name without folders and ending.</summary>
    public string GetPrefabName()
    {
        if (assetPath.Length == 0) return "PrefabUnknown";
        var name = assetPath[(assetPath.LastIndexOf('/') + 1)..];
        return name.LastIndexOf('.') is >= 0 and var dot ? name[..dot] : name;
    }
}
