using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>What each pack needs, directly and indirectly.</summary>
public sealed class PackManifest : Asset
{
    public IReadOnlyList<string> DependenciesOf(string pack) => throw new NotImplementedException();
}

public sealed class PendingAsset<T> : Pending where T : class
{
    /// <summary>Read early, it completes the load on the spot.</summary>
    public T? Result => throw new NotImplementedException();
}

/// <summary>One zip file of assets, named by their lower-case full paths.</summary>
public sealed class AssetPack : EngineObject
{
    /// <summary>The game's own file endings, each with one of ours.</summary>
    public static Dictionary<string, string> Endings { get; } = [];

    public static AssetPack? Open(string file) => throw new NotImplementedException();
    public static PendingAsset<AssetPack> OpenLater(string file) => throw new NotImplementedException();

    public EngineObject? Load(string path, Type? type = null) => throw new NotImplementedException();
    public T? Load<T>(string path) where T : EngineObject => Load(path, typeof(T)) as T;
    public PendingAsset<EngineObject> LoadLater(string path, Type? type = null) => throw new NotImplementedException();
    public void Close(bool withAssets) => throw new NotImplementedException();
}

/// <summary>Assets shipped with the program itself.</summary>
public static class BuiltIn
{
    public static T? Load<T>(string name) where T : EngineObject => throw new NotImplementedException();
}
