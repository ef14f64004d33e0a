using System;
using System.Collections.Generic;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Corvel;

public sealed class AssetBundleInfo
{
    public long size { get; set; }
    public string md5 { get; set; } = "";

    /// <summary>The file holds exactly this pack.</summary>
    public bool IsIn(string file)
    {
        try
        {
            using var contents = File.OpenRead(file);
            return contents.Length == size && Convert.ToHexString(MD5.HashData(contents)).Equals(md5, StringComparison.OrdinalIgnoreCase);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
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
public sealed partial class AssetResManifest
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

    /// <summary>The version of the packs in a folder, which is that of the program they came with; "0" without a manifest.</summary>
    public static string VersionIn(string folder) =>
        parseFile(FileUtil.getInstance().loadFileString($"{folder}/{FilePathHelper.VERSION_INFO}"))?.version.ver_str ?? "0";

    /// <summary>Names one ordinary file in a flat folder on every system, and none that an update keeps there for itself.</summary>
    public static bool IsPlainName(string name) =>
        !NotPlain().IsMatch(name) && !name.Equals(FilePathHelper.VERSION_INFO, StringComparison.OrdinalIgnoreCase)
        && !name.Equals(PatchInstaller.MARK, StringComparison.OrdinalIgnoreCase);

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
        if (pack is null || !IsPlainName(name)) return;
        map[name] = new DownloadUnit { name = name, md5 = pack.md5, size = pack.size };
    }

    /// <summary>Nothing; signs of paths; an end that some systems cut off; a file that is being written; a device.</summary>
    [GeneratedRegex(@"^$|[/\\:*?""<>|\x00-\x1F]|[. ]$|\.new$|^(CON|PRN|AUX|NUL|CONIN\$|CONOUT\$|(COM|LPT)[0-9¹²³]) *(\.|$)", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex NotPlain();
}
