using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;

namespace Corvel;

public sealed class AssetBundleInfo
{
    public long size { get; set; }
    public string md5 { get; set; } = "";
}

/// <summary>The contents of "assets_version_info.txt": a version and its packs by file name.</summary>
public sealed class AssetsVersionInfo
{
    public string version { get; set; } = "";
    public Dictionary<string, AssetBundleInfo> assets { get; set; } = [];

    public static AssetsVersionInfo? CreateFromString(string jsonString) => JsonSerializer.Deserialize<AssetsVersionInfo>(jsonString);

    public override string ToString() => JsonSerializer.Serialize(this);
}

/// <summary>One pack to fetch or to delete.</summary>
public sealed class DownloadUnit
{
    public string name { get; set; } = "";
    public string md5 { get; set; } = "";
    public long size { get; set; }
}

/// <summary>Which packs a version of the game's assets consists of, and what changed between two versions.</summary>
public sealed class AssetResManifest
{
    AssetResManifest(AssetsVersionInfo info) => (assets_version_info, version) = (info, new Version(info.version));

    public Version version { get; }
    public AssetsVersionInfo assets_version_info { get; }

    /// <summary>Null when the text is no manifest.</summary>
    public static AssetResManifest? parseFile(string? text)
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        try
        {
            return AssetsVersionInfo.CreateFromString(text) is { version: not null, assets: not null } info ? new AssetResManifest(info) : null;
        }
        catch (Exception e) when (e is JsonException or FormatException or OverflowException)
        {
            return null;
        }
    }

    public static AssetResManifest? parseFile(byte[] datas) => parseFile(Encoding.UTF8.GetString(datas));

    public bool versionEquals(AssetResManifest b) => version.isEqual(b.version);
    public bool versionGreater(AssetResManifest b) => version.isNewerThan(b.version);
    public bool versionGreaterOrEquals(AssetResManifest b) => !version.isOlderThan(b.version);

    /// <summary>All of them: there is no older manifest.</summary>
    public void getNeedUpdateAssetBundle(Dictionary<string, DownloadUnit> update_map)
    {
        foreach (var (name, pack) in assets_version_info.assets) Put(update_map, name, pack);
    }

    /// <summary>This is the local manifest, <paramref name="b"/> the remote one.</summary>
    public void getNeedUpdateOrDeleteAssetBundle(AssetResManifest b, Dictionary<string, DownloadUnit> update_map, Dictionary<string, DownloadUnit> delete_map)
    {
        var remote = b.assets_version_info.assets;
        var local = assets_version_info.assets;
        foreach (var (name, pack) in local)
        {
            if (!remote.TryGetValue(name, out var newer)) Put(delete_map, name, pack);
            else if (newer?.md5 != pack?.md5) Put(update_map, name, newer);
        }
        foreach (var (name, pack) in remote)
            if (!local.ContainsKey(name)) Put(update_map, name, pack);
    }

    /// <summary>A pack is a plain file in a flat folder; a name that leads elsewhere is left out.</summary>
    static void Put(Dictionary<string, DownloadUnit> map, string name, AssetBundleInfo? pack)
    {
        if (pack is null || name is "" or "." or ".." || name.AsSpan().ContainsAny('/', '\\')) return;
        map[name] = new DownloadUnit { name = name, md5 = pack.md5, size = pack.size };
    }
}
