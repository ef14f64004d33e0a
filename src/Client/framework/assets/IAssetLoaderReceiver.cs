using Engine;

namespace Corvel;

/// <summary>An asset, a scene, or a layout to be made into an object.</summary>
public enum AssetLoadType { COMMON = 1, SCENE = 2, UI = 3 }

/// <summary>Hears of what it has asked for.</summary>
public interface IAssetLoaderReceiver
{
    /// <summary>The end of a load; without an asset when it failed.</summary>
    void OnAssetLoadReceive(string url, EngineObject? asset_data, object? info);
    void OnAssetLoadError(string url, object? info) { }
    void OnAssetLoadProgress(string url, object? info, float progress, int bytesLoaded, int bytesTotal) { }
}
